/*
 * Shows a special mode's page and turns it between a solo face and a team face by the calendar.
 * OnShown picks the face from the team days, and ChangeToTeam and ChangeToNormal each set a timer
 * for the other at the next border. Both go through SetFace, which stores IsTeam and marks the
 * page dirty; UpdateContent then draws from TeamBRInfo or MessInfo, as IsTeam says. OnJoinGame
 * checks the lock and the hours before it leads anywhere.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// A special mode's rules, skills, hours and chests, and its start. By itself it serves the battle royale, alone or, on the teams' days, in a team;
/// the other modes derive from it.
/// </summary>
public class MessRoomsUI : UIEventListener, IExample
{
    public enum Players { Alone, Team }

    const float c_AwardDelay = .5f;

    public GamePlayMode m_GameMode;
    public SceneObject m_RedPoint;
    public UIPopup m_MessAwardUI, m_BattleRoyaleMatchUI;
    public UIPage m_TeamBRRoomUI;

    /// <summary>The time is hidden together with its parent.</summary>
    public Text m_Time, m_Rule, m_Title;

    public UIState<Players>? m_Bg;
    public MessSkillItem m_SkillItemPrefab;
    public SceneObject m_Skills;
    public SceneObject? m_SkillTitle;
    public MessModeGuide m_Guide;

    public GamePlayMode GameMode => m_GameMode;
    protected virtual GameMode Mode => Game.GameMode.Find(m_GameMode, inTeam: IsTeam);
    public bool IsTeam { get; private set; }

    /// <summary>What the popup of awards is opened with.</summary>
    protected virtual int AwardPage => IsTeam ? MessAwardUI.Team : 0;

    static ActivityTime2 TeamTime => Settings?.teamBRTime ?? new();
    static ActivityTime2 SoloTime => Settings?.messTime ?? new();
    /// <summary>
    /// The face follows whole days, from the start of the first to the end of the last. The hours
    /// within a day matter only to CheckIsOpen.
    /// </summary>
    static int TeamDaysBegin => UtcTimeStamp.GetDayBegin(TeamTime.beginDate);
    static int TeamDaysEnd => UtcTimeStamp.GetDayEnd(EndOf(TeamTime));

    public static bool IsOpen(bool isTeam)
    {
        ActivityTime2 time = isTeam ? TeamTime : SoloTime;
        return CheckIsOpen(time.beginDate, EndOf(time));
    }

    /// <summary>Only the times of day count, and a window that ends at the time at which it begins never closes. If it is closed, a tip says so.</summary>
    public static bool CheckIsOpen(int beginDate, int endDate)
    {
        TimeSpan begin = TimeOfDay(beginDate), end = TimeOfDay(endDate), now = TimeOfDay(UtcTimeStamp.Now);
        // The && binds first, so there are two cases: equal times of day with a later end date, or
        // now within the window, both ends included. With hours 10 to 14, 12:00 passes, 9:00 gives
        // the tip that names 10, and at 15:00 IsCrossDay chooses between tomorrow's hour and the
        // notice that the time is over.
        if (begin == end && endDate > beginDate || begin <= now && now <= end) return true;
        UILobby.Current?.ShowTips(begin > now ? StringUtility.Format(Localization.MessWillOpenFormat, begin.Hours)
            : UtcTimeStamp.IsCrossDay(UtcTimeStamp.Now, endDate) ? StringUtility.Format(Localization.MessWillOpenTomorrowFormat, begin.Hours)
            : Localization.MessTimeOver);
        return false;
    }

    public void MarkDirty() => this.DrawSoon(UpdateContent);

    public virtual void UpdateContent()
    {
        // The title needs no fetched info, so it is set before the return that leaves the rest
        // undrawn.
        m_Title.Value = Mode.Title;
        ModePageInfo? info = IsTeam ? TeamBRInfo : MessInfo;
        if (info == null) return;
        ShowSkills(info.skills);
        CheckAward();
        if (info.rule is { Length: > 0 } rule) ShowRule(rule);
        ShowTime();
        m_Bg?.State = IsTeam ? Players.Team : Players.Alone;
    }

    public void ShowSkills(int[]? skills)
    {
        m_SkillTitle?.SetActive(skills is { Length: > 0 });
        m_Skills.SetActive(skills is { Length: > 0 });
        m_Skills.Fill(m_SkillItemPrefab, skills, static (icon, id) => icon.SetInfo(LocalResources.SkillTable.Get(id)));
    }

    public void ShowRule(string rule) => m_Rule.Value = rule.Replace("<br>", "\n", StringComparison.Ordinal);

    public virtual void CheckAward() => ShowAward(IsTeam ? CheckBRAward() : CheckMessAward());

    public virtual void ShowTime()
    {
        m_Time.Owner.Parent?.SetActive(true);
        ActivityTime2 time = IsTeam && !IsAllDay(TeamTime) ? TeamTime : SoloTime;
        m_Time.Value = IsAllDay(time) ? Localization.OpenAllDay
            : StringUtility.Format(Localization.MessOpenTimeFormat, TimeOfDay(time.beginDate).Hours, TimeOfDay(EndOf(time)).Hours);
    }

    public void HideTime() => m_Time.Owner.Parent?.SetActive(false);

    public virtual void OnJoinGame() => StartGate.Pass(GamePlayMode.NONE, Opening.Guard(() =>
    {
        // The lock is tested first, so for a locked mode IsOpen does not run and adds no tip about
        // the hours.
        if (CheckIsLock() || !IsOpen(IsTeam)) return;
        if (IsTeam) UILobby.Current?.GoToPage(m_TeamBRRoomUI);
        else UILobby.Current?.Popup(m_BattleRoyaleMatchUI);
    }));

    public bool CheckIsLock() => !GameModeElement.CheckGrade(m_GameMode, Mode.UnlockGrade, Mode.SpecialType);

    public void OnOpenAward()
    {
        // Drops the delayed opening, so that the timer does not open the popup a second time after
        // a click.
        this.Cancel(OpenWaitingAward);
        UILobby.Current?.Popup(m_MessAwardUI, AwardPage);
    }

    public void OpenGuide()
    {
        m_Guide.StartGuide();
        m_Guide.SetGuide();
    }

    public void ChangeToNormal()
    {
        SetFace(isTeam: false);
        // Once the team days have begun or passed no timer is set, so the turn back at their end
        // is the last one.
        if (UtcTimeStamp.Now < TeamDaysBegin) this.WhileShown().At(TeamDaysBegin, ChangeToTeam);
    }

    public void ChangeToTeam()
    {
        if (TeamBRInfo == null) RefreshTeamBRInfo();
        ReportClickEvent($"{(int)ClickEventParam.TEAM_BATTLE_ROYALE_ENTER}");
        SetFace(isTeam: true);
        if (UtcTimeStamp.Now < TeamDaysEnd) this.WhileShown().At(TeamDaysEnd, ChangeToNormal);
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnMessInfoChanged, MarkDirty);
        this.WhileShown().Follow(ref OverDayChecker.OnOverDay, () =>
        {
            // Without Settings the times come from a newly made ActivityTime2 and not from real
            // hours, so nothing is written here.
            if (Settings != null) ShowTime();
        });
        OnShown();
    }

    protected virtual void OnShown()
    {
        // The first moment of the team days counts and TeamDaysEnd does not, so the timer that
        // fires at that end agrees with this choice.
        if (UtcTimeStamp.Now >= TeamDaysBegin && UtcTimeStamp.Now < TeamDaysEnd) ChangeToTeam();
        else ChangeToNormal();
        // Asked for on team days too, because ChangeToNormal does not fetch it when the face turns
        // back.
        if (MessInfo == null) RefreshMessInfo(isGameOver: 0);
    }

    /// <summary>A chest that waits shows itself, unless something lies over the page.</summary>
    protected void ShowAward(bool waits)
    {
        m_RedPoint.SetActive(waits);
        // UpdateContent can run many times while the page is shown. Cancelling first restarts the
        // delay instead of piling up openings, and drops it when no chest waits any more.
        this.Cancel(OpenWaitingAward);
        if (waits) this.WhileShown().After(c_AwardDelay, OpenWaitingAward);
    }

    void OpenWaitingAward()
    {
        // Tested when the delay is over, since something may have been opened over the page in the
        // meantime.
        if (IsOnTop) OnOpenAward();
    }

    void SetFace(bool isTeam)
    {
        IsTeam = isTeam;
        m_Bg?.State = isTeam ? Players.Team : Players.Alone;
        // If the popup of awards is open just then, it turns to the same side as the page; with
        // another popup or none, nothing happens.
        UILobby.Current?.CurrentPopup()?.Owner.Get<MessAwardUI>()?.SetTeam(isTeam);
        MarkDirty();
    }

    static int EndOf(ActivityTime2 time) => time.beginDate + time.continuedTime;
    protected static TimeSpan TimeOfDay(int time) => UtcTimeStamp.GetDate(time).TimeOfDay;
    /// <summary>
    /// Whole days leave no remainder: a length of two DAYSECOND gives 0 and is all day, one and a
    /// half is not. A length of 0 counts as all day as well.
    /// </summary>
    static bool IsAllDay(ActivityTime2 time) => time.continuedTime % UtcTimeStamp.DAYSECOND == 0;

    IEnumerable<ExampleState> IExample.States => [new("alone", ChangeToNormal), new("guide", m_Guide.StartGuide)];
}
