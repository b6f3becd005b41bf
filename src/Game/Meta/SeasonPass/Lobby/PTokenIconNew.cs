using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The card of the season pass in the lobby: the player's level, the next award, and the tasks at hand.</summary>
public partial class PTokenIconNew : Component
{
    /// <summary>The medals of a day's task.</summary>
    public const int MedalTotal = 10;

    /// <summary>A season counts as closed while the servers set it up, and is warned of in its last week.</summary>
    const int c_SecondsToOpen = 120, c_WarningDays = 7;

    /// <summary>Medals come flying in; called with their number.</summary>
    [OutlivesLogin] public static IntCallback? OnMedalChange;

    /// <summary>The next award is pointed out until the page was opened from here.</summary>
    [PerLogin] public static bool ShowAwardPriview = true;

    /// <summary>The award that the page is to go to, once: its level less one, and its place in that level.</summary>
    [PerLogin] public static int PreviewIndex, PreviewDropIndex;

    public PTokenExpBar m_ExpBar;

    /// <summary>The bar, or from which grade there is one.</summary>
    public enum Bar { Progress, Locked }

    public UIState<Bar> m_ExpState;
    public UIState<PTokenReceipt.Badge> m_BoxState;
    public Text m_UnlockGradeText, m_ExpirePromptLabel;
    public SceneObject m_ExpirePromptTips, m_RedPoint, m_BuyItem;
    public PTokenIconAwardItem m_AwardItem;

    static bool IsRunning => IsDuringActivity(Settings?.pTokenTime);
    static bool IsUnlocked => PlayerInfo?.bestGrade >= Settings?.pTokenGradeNew;
    static bool IsPay => MyLobbyPTokenInfosNew?.isPay == true;
    static string UnlockGrade => LocalDataCenter.GetGradeString(Settings?.pTokenGradeNew ?? 0);
    static string WarnedKey => UITimeText.FormatYearMonthDayDate(UtcTimeStamp.Now) + "PTokenIconNew:expireDay";

    public static bool IsOpen() => PlayerInfo != null && IsRunning && Settings!.pTokenTime.beginDate + c_SecondsToOpen < UtcTimeStamp.Now;

    /// <summary>The page goes to the first award that is what the player looks for.</summary>
    public static void Preview(DropItem wanted) => (PreviewIndex, PreviewDropIndex) = PTokenAwardTableInfoNew.OfSeason
        .SelectMany(static row => row.PayAward.Select((_, index) => (Place: (row.Level - 1, index), Item: row.PayItem(index))))
        .FirstOrDefault(award => award.Item is { } item && item.Type == wanted.Type && item.TypeId == wanted.TypeId).Place;

    protected override void OnCreated()
    {
        // The day that begins a season finds the card hidden.
        new UIScope(this).Follow(ref OverDayChecker.OnOverDay, RefModuleData);
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnLobbyPTokenInfosChangedNew, MarkDirty);
        shown.Listen(ref OnPTokenRedPointChangedNew, MarkDirty);
        shown.Listen(ref OnPTokenExpChangedNew, MarkDirty);
        shown.Listen(ref OnDailyMedalNewChanged, MarkDirty);
        shown.Listen(ref OnPlayerInfoChanged, MarkDirty);
        shown.Listen(ref OnLobbyPopupFinsh, MarkDirty);
        shown.Listen(ref OnMedalChange, FlyMedal);
        MarkDirty();
    }

    public void OnButtonClick()
    {
        bool tasks = DailyMedalsInfoNew?.dmTask?.tType == TaskTypes.CanReceive || MyLobbyPTokenInfosNew?.HasAwardCanReceive() == true;
        if (MayOpen()) Open(tasks ? PTokenPanelNew.TaskTab : PTokenPanelNew.AwardTab, HideAwardPreview);
    }

    public void OnPreviewAwardClick()
    {
        if (!MayOpen()) return;
        (PreviewIndex, PreviewDropIndex) = (m_AwardItem.PreviewIndex, m_AwardItem.PreviewDropIndex);
        Open(PTokenPanelNew.AwardTab, HideAwardPreview);
    }

    public void OnTaskClick()
    {
        if (MayOpen()) Open(PTokenPanelNew.TaskTab, null);
    }

    /// <summary>The pass, or levels for a player who has it.</summary>
    public void BuyToken()
    {
        if (IsPay) PTokenOffers.BuyLevels(this.WhileShown());
        else PTokenOffers.BuyPass(isPay: false, fromLobby: true);
    }

    void RefModuleData()
    {
        if (IsRunning && IsUnlocked) RefreshDailyMedalInfoNew(static () => RefreshLobbyPTokenInfosNew());
        MarkDirty();
    }

    void MarkDirty() => this.DrawSoon(Draw);

    void Draw()
    {
        HttpResponseLobbyPTokenInfosNew? pass = IsUnlocked ? MyLobbyPTokenInfosNew : null;
        m_ExpState.State = IsUnlocked ? Bar.Progress : Bar.Locked;
        m_UnlockGradeText.Value = UnlockGrade + "段位解锁";
        if (!m_ExpChange) m_ExpBar.Show(ExpChangeQueue.ShownExp);
        m_BoxState.State = IsPay ? PTokenReceipt.Badge.Gold : PTokenReceipt.Badge.Plain;
        m_RedPoint.SetActive(IsRunning && pass is { award: > 0 });
        m_BuyItem.SetActive(pass is { isRapidly: false });
        m_AwardItem.Owner.SetActive(pass != null && ShowAwardPriview && m_AwardItem.RefreshData());
        m_TaskUI.SetActive(pass != null);
        if (pass != null) RefreshTaskItem(pass);

        int days = ((Settings?.pTokenTime?.endDate ?? 0) - UtcTimeStamp.Now) / UtcTimeStamp.DAYSECOND;
        m_ExpirePromptTips.SetActive(IsRunning && IsUnlocked && days < c_WarningDays && !GetPrefValue(WarnedKey));
        m_ExpirePromptLabel.Value = StringUtility.Format(Localization.PTokenExpirePrompt, days + 1);
    }

    bool MayOpen()
    {
        m_ExpirePromptTips.SetActive(false);
        SetPrefValue(WarnedKey, 1);
        if (!IsUnlocked) UILobby.Current?.ShowTips(StringUtility.Format(Localization.PtokenGradeUnlockNew, UnlockGrade));
        return IsUnlocked && IsRunning;
    }

    void HideAwardPreview()
    {
        ShowAwardPriview = false;
        m_AwardItem.Owner.SetActive(false);
    }

    static void Open(int tab, VoidCallback? onShow) => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.PTokenPanelNew, null, onShow, tab);
}
