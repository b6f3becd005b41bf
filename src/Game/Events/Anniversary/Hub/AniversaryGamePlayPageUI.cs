/*
 * Fills the page from three sources: the mode's table gives title, rules and skills, the settings
 * give the hours of play, and AniversaryData gives the days of the event, perhaps only after an
 * answer from the servers. The button for a team checks the player's grade first, then leaves the
 * hours to StartGate, which gets OpenRoom as the step to take. CheckTime joins days and hours into
 * one test and is public, so other code can use the same rule.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Tells of the anniversary's battle royale with unlimited fire, and opens a team's room for it.</summary>
public class AniversaryGamePlayPageUI : AniversaryActivityPageUI
{
    const GamePlayMode m_GameMode = GamePlayMode.BATTLEROYALE;
    const SpecialGameType m_SpecialType = SpecialGameType.UNLIMIT_FIRE;

    public UIPage m_TeamBRRoomUI;
    public SceneObject m_SkillTitle, m_Batching;
    public MessSkillItem m_SkillItemPrefab;
    public Text m_Time, openTimeText, m_Rule, m_RultTitle;

    /// <summary>A mode is open on the days of its window, each day between the window's two times of day. Without a window it always is.</summary>
    public static bool CheckTime(ActivityTime? time) => time == null || IsDuringActivity(time) && CheckHour(time);

    public void StartTeam()
    {
        // Missing settings give grade 0. While the player's info is missing the comparison with
        // null is false, so the tip isn't shown and the start goes on to the gate.
        int grade = Settings?.GetGamePlayGrade(m_GameMode, m_SpecialType) ?? 0;
        if (PlayerInfo?.bestGrade < grade)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.BoxPositionGradeUnlock, LocalResources.GetGradeInfo(grade).Name));
        else StartGate.Pass(GamePlayMode.NONE, OpenRoom,
            whyLocked: static () => CheckTime(Settings?.GetGamePlayTime(m_GameMode, m_SpecialType)) ? null : Localization.ActivityTooEarly);
    }

    protected override void OnEnabled()
    {
        // Without a row for the mode the page keeps what it showed, and the days aren't asked for
        // either.
        if (LocalResources.GetGamePlayTableInfo((int)m_GameMode, (int)m_SpecialType) is not { } mode) return;
        m_RultTitle.FillIn(mode.Title);
        if (LocalResources.HelpDescriptionTable.Find(mode.Rule) is { } rules) m_Rule.Value = rules.Description;
        m_SkillTitle.SetActive(mode.Skills.Length > 0);
        m_Batching.Fill(m_SkillItemPrefab, mode.Skills, static (item, skill) => item.SetInfo(LocalResources.SkillTable.Find(skill)));
        openTimeText.Value = Settings?.GetGamePlayTime(m_GameMode, m_SpecialType) is { } hours ? new PlayHours(hours).Text : "";
        // Cleared first, because the days may come only with a later answer.
        m_Time.FillIn("");
        AniversaryData.Inst.GetActivityTime(OpenModuleType.UnlimitGamePlayIntro,
            this.WhileShown().Guard<ActivityTime?>(time => m_Time.FillIn(time.Days())));
    }

    /// <summary>The hours may go past midnight.</summary>
    static bool CheckHour(ActivityTime time)
    {
        TimeSpan from = UtcTimeStamp.GetDate(time.beginDate).TimeOfDay, to = UtcTimeStamp.GetDate(time.endDate).TimeOfDay,
            now = UtcTimeStamp.NowDateTime.TimeOfDay;
        // From 10:00 to 14:00 the time must lie between both. From 22:00 to 02:00 either side will
        // do: 23:00 passes the first test, 01:00 the second, and 12:00 fails both. Equal times
        // take the second way, which leaves out just that moment. The bounds themselves are
        // outside.
        return from < to ? from < now && now < to : from < now || now < to;
    }

    void OpenRoom()
    {
        FriendInvitePanel.Inst?.ClearAllUnionMatchInvite();
        if (UILobby.Show<TeamBRRoomUI>(m_TeamBRRoomUI.Owner) is not { } room) return;
        room.OfflineInitialize();
        room.SetSpecialType(m_SpecialType);
    }
}
