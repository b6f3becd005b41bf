/*
 * Shows one event as a button and opens it when pressed. SetInfo stores the event, fills the texts
 * and passes its days to TryShowButton; Show and Hide then turn the outcome into one of three
 * stages for Draw. The stage is kept in m_OpenState, where OnClick reads it to choose between a
 * jump and a tip.
 */
using GameMessages;

namespace Game;

/// <summary>An event on the anniversary's page. Outside its days it stays, in grey.</summary>
public class AniversaryActivityBtn : ActivityBaseButton
{
    public enum Stage { Ahead, Running, Over }

    public UIState<Stage> m_OpenState;
    public Text m_ActivityName, m_Time;
    public Caption m_NotOpenText;

    /// <summary>Closed, and open.</summary>
    public Color[] m_TextColorState;
    public SceneObject m_RedPoint;

    /// <summary>Marks what the player's grade has opened.</summary>
    public SceneObject m_Lock;
    public Image m_Icon;

    AniversaryActivity m_Info = new();

    /// <summary>
    /// An event without a time compares as false, so a hidden one is drawn as over and not as
    /// ahead.
    /// </summary>
    bool IsAhead => UtcTimeStamp.Now < m_Info.time?.beginDate;
    /// <summary>
    /// As long as there is no PlayerInfo the comparison is false and the event counts as locked.
    /// </summary>
    bool IsUnlocked => LocalPlayerDatabase.PlayerInfo?.bestGrade >= AniversaryActivityUI.GetUnlockGrade(m_Info.type);

    public void SetInfo(AniversaryActivity? activity)
    {
        // Null leaves the button with the event it had.
        if (activity == null) return;
        m_Info = activity;
        m_ActivityName.Value = (activity.name ?? "").Replace("<br>", "\n");
        m_Time.Value = ShortDates(activity.time);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(activity.image);
        // Comes last, because drawing a stage reads m_Info.
        TryShowButton(activity.time, 0, 0);
    }

    /// <summary>Such as "4.1-4.8".</summary>
    public static string ShortDates(ActivityTime? time) => time.Written(static at => UITimeText.FormatDate(at, "{0}.{1}"));

    public override void Show() => Draw(Stage.Running);
    public override void Hide() => Draw(IsAhead ? Stage.Ahead : Stage.Over);

    public void OnClick()
    {
        // The grade is checked before the days, so a player below it is told of the grade even
        // when the event is over.
        if (!IsUnlocked)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.TeamplayGradeNotMatch,
                LocalDataCenter.GetGradeString(AniversaryActivityUI.GetUnlockGrade(m_Info.type)), m_ActivityName.Value));
        else if (m_OpenState.State == Stage.Running) AniversaryActivityUI.JumpModule(m_Info.type, AniversaryActivityUI.GetSubModule(m_Info.type));
        else UILobby.Current?.ShowTips(IsAhead ? Localization.ActivityTooEarly : Localization.ActivityTooLate);
    }

    protected override void OnDisabled() => this.CancelAll();

    void Draw(Stage stage)
    {
        bool runs = stage == Stage.Running;
        m_OpenState.State = stage;
        // The array needs two entries, as index 1 is read while the event runs and 0 otherwise.
        m_ActivityName.Color = m_Time.Color = m_TextColorState[runs ? 1 : 0];
        m_Icon.Grey = !runs;
        m_NotOpenText.Value = runs ? "" : stage == Stage.Ahead ? Localization.AdornmentUncoming : Localization.ActivityTooLate;
        // An event outside its days shows no red dot, whatever GetRedPoint would say.
        m_RedPoint.SetActive(runs && AniversaryActivityUI.GetRedPoint(m_Info.type));
        m_Lock.SetActive(runs && IsUnlocked);
    }
}
