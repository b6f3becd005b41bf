/*
 * Shows the day's chest and the track of chests, both drawn by UpdateStatus from GradeActivityInfo
 * and the event's table. OnEnabled listens for changes of that info and follows the change of day,
 * when BeginDay writes the dates and either requests missing info or redraws. A claim ends in a
 * new request, and the redraw then comes through the change event. The chests on the track draw
 * and claim themselves.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Stars from matches open a chest each day, and a track of chests over the week.</summary>
public class GradeActivityUI : UIEventListener
{
    /// <summary>
    /// The value of isRecive once the day's chest is opened; 1 means that it can be claimed, and
    /// any other value counts as not yet earned.
    /// </summary>
    const int c_OpenedToday = 2;

    public Text m_Date, m_StarCount, m_ProgressTxt;
    public Image m_Progress, m_DailyBox;

    /// <summary>Beside the day's chest: once it is opened, and before.</summary>
    public Text m_Tips, m_TargetTips;
    public SceneObject m_OpenBoxBtn, m_DailyEffect;

    /// <summary>Rides on the track where the stars have come to.</summary>
    public SceneObject m_Arrow;
    public SceneObject m_List;
    public GradeActivityAwardItem m_Cell;

    /// <summary>Rows of the table in use, the day's chest among them.</summary>
    public int m_AwardCount = 7;
    public int m_DailyBoxIndex;

    public void ClickBox()
    {
        if (GradeActivityInfo is not { } info) return;
        // When there is nothing to claim, the click shows the label beside the chest as a tip,
        // chosen by whether the chest is opened.
        if (GradeActivityUtility.CanReceivedDailyRewards())
            this.WhileShown().Claim(new HttpRequestGradeDailyRewards(), static answer => answer.awards, onTaken: static () => RefreshGradeActivityInfo());
        else UILobby.Current?.ShowTips(info.isRecive == c_OpenedToday ? m_Tips.Value : m_TargetTips.Value);
    }

    public void ShowGradeActivityPrompt() => ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.GradeActivityPrompt, null, null, null);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnGradeActivityInfoChanged, UpdateStatus);
        this.WhileShown().Follow(ref OverDayChecker.OnOverDay, BeginDay);
    }

    /// <summary>The lobby has forgotten the last day's state.</summary>
    void BeginDay()
    {
        if (Settings is { } set) m_Date.Value =
            $"{UITimeText.FormatDate(set.gradeActivityStartTime, false)}-{UITimeText.FormatDate(set.gradeActivityEndTime, false)}";
        // With no info held there is nothing to draw yet; UpdateStatus runs when the change event
        // comes.
        if (GradeActivityInfo == null) RefreshGradeActivityInfo();
        else UpdateStatus();
    }

    void UpdateStatus()
    {
        if (GradeActivityInfo is not { } info) return;
        GradeActivityTableInfo daily = LocalResources.m_GradeActivityTable.Get(m_DailyBoxIndex);
        bool opened = info.isRecive == c_OpenedToday;
        m_DailyBox.Sprite = BoxSprite.SpriteOf(LocalResources.BoxTable.Get(daily.BoxId), opened);
        m_OpenBoxBtn.SetActive(GradeActivityUtility.CanReceivedDailyRewards());
        m_DailyEffect.SetActive(m_OpenBoxBtn.ActiveSelf);
        m_Tips.Owner.SetActive(opened);
        m_TargetTips.Owner.SetActive(!opened);
        // Written even while the label is hidden, and ClickBox reads it back for its tip.
        m_TargetTips.Value = StringUtility.Format(Localization.GradeStarsDailyTarget, daily.Progress);

        // The first row is left out of the track. Take runs before Skip because m_AwardCount
        // includes that row, so 7 gives six chests.
        GradeActivityTableInfo[] track = [.. LocalResources.m_GradeActivityTable.Take(m_AwardCount).Skip(1)];
        m_List.Fill(m_Cell, track, static (cell, row) => cell.SetData(row));
        m_Progress.FillAmount = LadderStep.Progress(Array.ConvertAll(track, static row => row.Progress), info.count);
        // Both anchors get the same point, so the arrow sits at the filled share of the track's
        // width: a fill of 0.5 puts it in the middle.
        m_Arrow.AnchorMin = m_Arrow.AnchorMax = new(m_Progress.FillAmount, .5f);
        m_StarCount.Value = $"{info.count}";
        m_ProgressTxt.Value = m_Progress.FillAmount < 1 ? Localization.AccumulateGradeStar : Localization.AccumulateGradeStarComplete;
    }
}
