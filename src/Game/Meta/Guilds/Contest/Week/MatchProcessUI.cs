/*
 * Draws the state of the contest and of the player's guild from stored data.
 * RefreshUnionRankAwardAndProcess sets the line of time and the buttons, has MatchProcessInfo draw
 * the three days, and then books its own next run, which keeps the countdown going.
 * RefreshMyUnionData sets the guild's court, standing and badge and leaves the figures to
 * MyUnionTexts. UnionMatchMainUI calls both when the stored data changes, and both return without
 * drawing while the data they need is null.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Where the week's contest stands, and the player's guild in it.</summary>
public class MatchProcessUI : Component
{
    public enum Standing { TakesPart, TooFew, NoGuild, NoCourt, OpenRoomTips, IsOut }
    public enum Left { MatchRankUI, MatchAwardUI }

    const int c_ChatPause = 5;

    /// <summary>The ranks, or the awards while there are none.</summary>
    public UIState<Left> m_LeftDetail;
    public MatchRankUI m_MatchRankUI;
    public MatchAwardUI m_MatchAwardUI;
    public MatchProcessInfo m_ProcessInfo;

    /// <summary>By court.</summary>
    public UIStateItem m_MyUnion;
    public UIState<Standing> m_MyText;
    public MyUnionTexts m_Figures;
    public UnionBaseItem m_Badge;
    public Text m_TimeTxt, m_SeasonTxt, m_OpenRoomTips;
    public SceneObject m_WitnessBtn, m_KnockoutButton, m_SendChatBtn, m_BtnRedPoint, m_JoinBtn, m_FindUnionBtn;

    /// <summary>
    /// -1 is no court, so the first infos count as a change even when their court is 0, and the
    /// awards get selected.
    /// </summary>
    int m_SendChatMsgTime, m_uArea = -1;

    public void RefreshUnionRankAwardAndProcess()
    {
        // Returning here books no further redraw, so the countdown rests until another call finds
        // the settings.
        if (Settings?.umTime is not { } time) return;
        int now = UtcTimeStamp.Now;
        // The first case that fits gives the line and the moment it counts down to. On a Friday
        // with matches that is umSTime before the start, umETime while they run and umNextSTime
        // afterwards. The case for a day not yet begun must stay above those for Friday and
        // Saturday, which would otherwise announce the end before the start.
        bool isDay = time.HasMatches, hasBegun = isDay && now >= time.umSTime;
        (string line, int? until) = time.Day switch
        {
            ContestDay.Ahead when now < time.time => (StringUtility.Format(Localization.UnionMatchHeraldTime, time.umSeason, LeftUntil(time.time)), time.time),
            ContestDay.Ahead => (Localization.ComingSoonBegin, null),
            _ when isDay && !hasBegun => (Localization.UnionMatchTodayStartTime + LeftUntil(time.umSTime), time.umSTime),
            ContestDay.Friday or ContestDay.Saturday when now < time.umETime => (Localization.UnionMatchTodayEndTime + LeftUntil(time.umETime), time.umETime),
            ContestDay.Friday or ContestDay.Saturday => (Localization.UnionMatchTomorrowStartTime + LeftUntil(time.umNextSTime), time.umNextSTime),
            _ => (isDay && !UnionMatchMainUI.HasChampion ? Localization.UnionMatchING2 : Localization.UnionMatchOver, (int?)null),
        };
        (m_SeasonTxt.Value, m_TimeTxt.Value) = (StringUtility.Format(Localization.UnionMatchSessions, time.umSeason), line);
        DateTime opens = UtcTimeStamp.GetDate(time.time);
        m_OpenRoomTips.Value = now < time.time ? StringUtility.Format(Localization.OpenRoomTips, opens.Month, opens.Day) : Localization.ComingSoonBegin;
        m_LeftDetail.State = isDay && UmBasicInfo?.hasRankResult == true ? Left.MatchRankUI : Left.MatchAwardUI;
        m_KnockoutButton.SetActive(time.Day == ContestDay.Sunday);
        m_SendChatBtn.SetActive(isDay && !hasBegun && LocalDataCenter.InUnion);
        // On Sunday the button goes when there is a champion, on other days when umETime is
        // reached.
        m_WitnessBtn.SetActive(hasBegun && (time.Day == ContestDay.Sunday ? !UnionMatchMainUI.HasChampion : now < time.umETime));
        m_ProcessInfo.UpdateProcess(time);
        // The pause depends on what is left: an hour from a day upwards, a minute from an hour
        // upwards, else one second. Without a moment to count to, the difference is null and the
        // pause is 5.
        RefreshWaitTime(until - now);

        string LeftUntil(int end) => UITimeText.GetFormatTime(end - now, "");
    }

    public void RefreshMyUnionData()
    {
        if (UnionMatchInfos is not { } mine) return;
        // Selects the awards only when the court has changed, so an ordinary redraw leaves the
        // selection alone. The assignment in the argument remembers the new court.
        if (mine.uArea != m_uArea) m_MatchAwardUI.SelectAreaAward(m_uArea = mine.uArea);
        m_MyUnion.State = mine.uArea;
        bool isOut = Settings?.umTime?.Day >= ContestDay.Sunday && UmBasicInfo?.status == UnionMatchMainUI.DoneForToday;
        // The order decides between reasons that hold together: a guild without a court never
        // reaches the later cases, and one that is out on Sunday shows IsOut even if its join is
        // true.
        m_MyText.State = mine switch
        {
            { uArea: 0 } => LocalDataCenter.InUnion ? Standing.NoCourt : Standing.NoGuild,
            _ when UtcTimeStamp.Now < Settings?.umTime?.time => Standing.OpenRoomTips,
            _ when isOut => Standing.IsOut,
            _ => mine.join ? Standing.TakesPart : Standing.TooFew,
        };
        m_Figures.Show(mine);
        m_Badge.SetInfo(mine.union);
        m_JoinBtn.SetActive(LocalDataCenter.InUnion && !isOut);
        m_JoinBtn.Get<Button>()?.LookOff(Settings?.umTime?.Day == ContestDay.Ahead);
        m_FindUnionBtn.SetActive(!LocalDataCenter.InUnion);
        RefreshRedPoint();
    }

    public void SendChatMsg()
    {
        // The time starts at 0, so the first message passes. After one sent at 100, a click at 104
        // brings only the tip and one at 105 sends again.
        if (UtcTimeStamp.Now - m_SendChatMsgTime < c_ChatPause) UILobby.Current?.ShowTips(Localization.TipsChatTooFrequent);
        else
        {
            m_SendChatMsgTime = UtcTimeStamp.Now;
            UnionMatchChat.SendUnionChatSomeThing(Localization.UnionMatchAutoSendChat);
        }
    }

    protected override void OnEnabled()
    {
        // The red point depends on the module's status and, through IsRoomClosed, on the closing
        // time in the basic info, so it follows both events.
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPoint);
        this.WhileShown().Listen(ref OnUnionMatchBasicInfoRef, RefreshRedPoint);
        RefreshUnionRankAwardAndProcess();
    }

    void RefreshRedPoint() => m_BtnRedPoint.SetActive(UnionMatchMainUI.HasEnergyToUse());

    /// <summary>The one redraw that is pending comes when the line can have changed.</summary>
    void RefreshWaitTime(int? left) =>
        this.RenewScope().After(left switch { null => 5, >= UITimeText.day => UITimeText.hour, >= UITimeText.hour => UITimeText.minute, _ => 1 },
        RefreshUnionRankAwardAndProcess);
}

/// <summary>The three days, and which of them is played.</summary>
public class MatchProcessInfo : Component
{
    public UIState<Day> m_FridayProcess, m_SaturdayProcess, m_SundayProcess;

    /// <summary>Marks the day on which is played now by its number, or none.</summary>
    public UIStateItem m_PlayProcess;

    public enum Day { Come, Ahead, Next }

    public void UpdateProcess(UnionMatchTimeInfo time)
    {
        int now = UtcTimeStamp.Now;
        m_FridayProcess.State = time.Day == ContestDay.Ahead ? Day.Ahead : Day.Come;
        m_SaturdayProcess.State = Later(ContestDay.Saturday);
        m_SundayProcess.State = Later(ContestDay.Sunday);
        // Sunday counts as played until there is a champion, whatever the hour; the other days go
        // by the clock, with umSTime included and umETime excluded.
        bool plays = time.Day == ContestDay.Sunday ? !UnionMatchMainUI.HasChampion : time.umSTime <= now && now < time.umETime;
        m_PlayProcess.State = plays ? time.type : 0;

        // On Friday, Saturday is Ahead until umETime has passed and then Next, while Sunday stays
        // Ahead; from Saturday on, Saturday is Come. Subtracting 1 needs the days to follow each
        // other without a gap in ContestDay.
        Day Later(ContestDay day) => time.Day >= day ? Day.Come : time.Day == day - 1 && time.umETime < now ? Day.Next : Day.Ahead;
    }
}

public class MyUnionTexts : Component
{
    public Text m_RankTxt, m_ScorceTxt, m_MCountTxt, m_ACountTxt;

    public void Show(HttpResponseUnionMatchInfos mine)
    {
        m_RankTxt.Value = UnionMatchMainUI.RankText(mine.rank);
        m_ScorceTxt.Value = $"{mine.score}";
        m_MCountTxt.Value = $"{mine.mCount}";
        m_ACountTxt.Value = StringUtility.FormatAmount(mine.action);
    }
}
