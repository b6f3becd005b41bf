using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of a mode and variant whose texts the tables have, and whose hours and grade the settings. Modes without a page of their own share one.</summary>
public class GamePlayIntroUI : MessRoomsUI, IExample
{
    public enum TimeFormatType { DEFAULT, NO_DATE }
    public enum CheckTimeType { DEFAULT, TIMESTAMP_AND_HOUR }

    const float c_GuideDelay = .5f, c_Height = 290, c_HeightWithSkills = 510;

    /// <summary>The template's text is a format for the mode's title.</summary>
    public Text m_RultTitle;
    public SpecialGameType m_SpecialType;

    /// <summary>Holds the mode's picture, and its rules in a panel as high as they and the skills need; on the shared page.</summary>
    public SceneObject? m_Art, m_Panel;
    public TimeFormatType m_TimeFormatType;
    public CheckTimeType m_CheckTimeType;

    /// <summary>Comes by itself until the player's preference of that key is set.</summary>
    public UIPopup? m_GemBattleIntroUI;
    public string m_GuideKey = "";

    string? mRultTitleFormat;

    public SpecialGameType SpecialType => m_SpecialType;

    protected override int AwardPage => Mode.Id;

    protected override GameMode Mode => Game.GameMode.Find(m_GameMode, m_SpecialType);
    ActivityTime? Time => Mode.Hours;

    IEnumerable<ExampleState> IExample.States => [];

    void IExample.ShowExample() => Opening.Cancel(ShowGemBattleIntroUI);

    public static bool CheckGamePlayAward(GamePlayMode mode, int subMode) =>
        Array.Exists(GetGamePlayAward(mode, subMode)?.items ?? [], static award => award.status == GamePlayAwardItem.Reached);

    /// <param name="param">The mode's row, on the shared page.</param>
    public override void OnEnterUI(int param)
    {
        if (LocalResources.GamePlayTableInfo.Find(param) is { } row) (m_GameMode, m_SpecialType) = (row.PlayMode, row.SpecialType);
        if (m_Art != null)
        {
            m_Art.DestroyChildren();
            Templates.Find(Mode.Art)?.Copy(m_Art);
        }
        // A match may have earned one.
        RefreshGamePlayAward(m_GameMode, (int)m_SpecialType);
        ShowTime();
        if (!GetPrefValue(m_GuideKey)) Opening.After(c_GuideDelay, ShowGemBattleIntroUI);
        UpdateContent();
    }

    public void ShowGemBattleIntroUI()
    {
        // Who has gone on already reads it next time.
        if (m_GemBattleIntroUI != null && IsOnTop) UILobby.Current?.Popup(m_GemBattleIntroUI);
    }

    public override void UpdateContent()
    {
        GameMode mode = Mode;
        m_Title.Value = mode.Title;
        m_RultTitle.Value = StringUtility.Format(mRultTitleFormat ??= m_RultTitle.Value, mode.Title);
        ShowSkills(mode.Skills);
        m_Panel?.SizeDelta = m_Panel.SizeDelta with { Y = mode.Skills.Length > 0 ? c_HeightWithSkills : c_Height };
        CheckAward();
        if (LocalResources.HelpDescriptionTable.Find(mode.Rule) is { } rule) ShowRule(rule.Description);
    }

    public override void CheckAward() => m_RedPoint.SetActive(CheckGamePlayAward(m_GameMode, (int)m_SpecialType));

    public override void ShowTime()
    {
        if (Time is not { } time) return;
        m_Time.Owner.Parent?.SetActive(true);
        m_Time.Value = m_TimeFormatType == TimeFormatType.NO_DATE ? new PlayHours(time).Daily : new PlayHours(time).Long;
    }

    public bool CheckTime() => CheckTimeStamp() && (m_CheckTimeType != CheckTimeType.TIMESTAMP_AND_HOUR || CheckHour());

    public bool CheckTimeStamp() => Time is not { } time || IsDuringActivity(time);

    public bool CheckHour() => Time is not { } time || TimeOfDay(time.beginDate) < TimeOfDay(UtcTimeStamp.Now)
        && TimeOfDay(UtcTimeStamp.Now) < TimeOfDay(time.endDate);

    public override void OnJoinGame()
    {
        m_Guide.EndGuide();
        StartGate.Pass(GamePlayMode.NONE, Opening.Guard(() =>
        {
            if (CheckIsLock()) return;
            if (!CheckTime()) UILobby.Current?.ShowTips(Localization.ActivityTooEarly);
            else Mode.Gather();
        }));
    }

    protected override void OnShown() => CheckAward();
}
