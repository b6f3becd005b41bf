/*
 * Runs the main page of the contest and holds the static rules that its other classes ask, such as
 * whether the rooms are closed. OnEnterUI sets up its listeners, draws at once from what is
 * stored, and then either asks for missing data or collects an award that is due. Later changes
 * reach MatchProcessUI through events, and Refresh also renews the ranks while they can still
 * change. When a new day brings the results, GiveWayToResult moves on to their page.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The main page of the guilds' contest, from which all else of it is reached.</summary>
public class UnionMatchMainUI : UIEventListener, IExample
{
    public const int NormalArea = 1, KingArea = 2;

    /// <summary>The status of a guild that plays now, and of one that has nothing more to play today.</summary>
    public const int Playing = 2, DoneForToday = 4;

    /// <summary>
    /// Seconds after umETime during which Refresh still asks for the ranks.
    /// </summary>
    const int c_RanksSettle = 600;

    public MatchProcessUI m_ProcessUI;

    public static bool HasChampion => UmBasicInfo?.hasChampion == true;

    /// <summary>When the day's rooms close.</summary>
    public static int RoomLimit => Math.Min((Settings?.umTime?.umETime ?? 0) + UnionMatchInfoUI.CloseTimeSpan, UmBasicInfo?.mRoomCloseTime is >= 0 and var early
        ? early : int.MaxValue);

    /// <summary>
    /// The place in the array is the stage: "herald" gives UnionMatch:0 and "sunday" UnionMatch:3,
    /// so the order matters.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
        new[] { "herald", "friday", "saturday", "sunday" }.Select(static (name, stage) => new ExampleState(name, static () => { }, $"UnionMatch:{stage}"));

    public static string GetMatchTypeName(int type) =>
        type switch { 0 => Localization.HaiXuanSai, 1 => Localization.RankingMatch, 2 or 3 => Localization.JueSai, _ => "" };

    public static string GetMatchTypeWeekDay(int type) => type switch
    {
        0 => UtcTimeStamp.GetChineseDayOfWeek((int)DayOfWeek.Friday),
        1 => UtcTimeStamp.GetChineseDayOfWeek((int)DayOfWeek.Saturday),
        2 or 3 => UtcTimeStamp.GetChineseDayOfWeek((int)DayOfWeek.Sunday),
        _ => "",
    };

    public static string GetAreaTypeName(int? area) =>
        area switch { KingArea => Localization.KingCourt, NormalArea => Localization.NormalCourt, _ => Localization.NoCertification };

    public static string RankText(int rank) => rank < 1 ? Localization.NontRank : $"{rank}";
    /// <summary>
    /// Missing time settings and court 0 count as closed. RoomLimit takes the earlier of two
    /// moments: with umETime plus CloseTimeSpan at 5300, an mRoomCloseTime of 4800 closes the rooms
    /// at 4800, while a negative or missing one leaves 5300.
    /// </summary>
    public static bool IsRoomClosed() => Settings?.umTime == null || UnionMatchInfos?.uArea == 0 || UtcTimeStamp.Now >= RoomLimit;
    public static bool HasEnergyToUse() => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.UNION_MATCH_ENERGY, 0) == true && !IsRoomClosed();

    /// <summary>Goes on when the guild's grade is high enough and no match of the player still runs.</summary>
    public static void TryEnterRoom(VoidCallback enter)
    {
        int needed = Settings?.unionMatchUnlockUnionGrade ?? 0;
        // Comparing with a null PlayerInfo gives false and so leads to the tip. Its name comes
        // from the entry whose MaxGrade equals the needed grade, or else from Get with that
        // number.
        if (PlayerInfo?.curUnionGrade >= needed) StartGate.Pass(GamePlayMode.NONE, enter);
        else UILobby.Current?.ShowTips(StringUtility.Format(Localization.UnionMatchUnlockGrade,
            (LocalResources.UnionTable.Find(grade => grade.MaxGrade == needed) ?? LocalResources.UnionTable.Get(needed)).UnionGradeName));
    }

    public static void GotoMatchUI()
    {
        // IsRoomClosed looks at the end of the day but not at its beginning, so the time ahead of
        // the contest needs its own test.
        if (IsRoomClosed() || Settings?.umTime?.Day == ContestDay.Ahead) UILobby.Current?.ShowTips(Localization.UnionMatchRoomLock);
        else JumpModuleManager.Inst?.JumpModule(OpenModuleType.UnionMatchRoom);
    }

    public void OnClickJoinBtn() => TryEnterRoom(static () =>
    {
        FriendInvitePanel.Inst?.ClearAll();
        GotoMatchUI();
    });

    public void GotoUnionUI() => UnionButton.FindGuild();

    public void OnClose() => UILobby.Current?.GoHome(true);

    public override void OnEnterUI(int param)
    {
        // GetMatchInfo returns the round of the last refresh, so this comes before anything on the
        // page can ask for it.
        UnionMatchTypeManager.RefreshMatchInfo();
        Opening.Listen(ref OnSettingsChanged, m_ProcessUI.RefreshUnionRankAwardAndProcess);
        Opening.Listen(ref OnSettingsChanged, m_ProcessUI.RefreshMyUnionData);
        Opening.Listen(ref OnUnionMatchInfosRef, m_ProcessUI.RefreshMyUnionData);
        Opening.Listen(ref OnUnionChanged, static () => RefreshUnionMatchInfos());
        Opening.Listen(ref OverDayChecker.OnOverDay, GiveWayToResult);
        m_ProcessUI.RefreshMyUnionData();
        m_ProcessUI.RefreshUnionRankAwardAndProcess();
        // Court 0, or no infos yet, makes ChangeTab fall back to KingArea.
        m_ProcessUI.m_MatchRankUI.ChangeTab(UnionMatchInfos?.uArea ?? 0);
        // With data missing, the award is left to Refresh, which looks for it when the basic
        // info's event comes.
        if (UmBasicInfo == null || UnionMatchInfos == null) RefreshUnionMatchInfos(static () => RefreshUnionMatchBasicInfo());
        else if (UmBasicInfo.mAwardRef) UnionMatchNewManager.GetResult();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnUnionMatchBasicInfoRef, Refresh);
        this.WhileShown().ListenToContest(static () => RefreshUnionMatchInfos());
    }

    void GiveWayToResult()
    {
        // Moves on only if this page is the current one, so that a player who has another page
        // open is not taken away from it.
        if (Settings?.umTime?.Day != ContestDay.Results || UILobby.Current?.CurrentPage()?.Owner != Owner) return;
        UILobby.Current.GoHome(true);
        JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.UnionMatchResult);
    }

    void Refresh()
    {
        if (UmBasicInfo is not { } hints) return;
        m_ProcessUI.RefreshUnionRankAwardAndProcess();
        m_ProcessUI.RefreshMyUnionData();
        if (hints.mAwardRef) UnionMatchNewManager.GetResult();
        // With umSTime 1000 and umETime 2000 the ranks are asked again from 1001 to 2599, provided
        // the basic info marks them as present and changed.
        if (hints is { hasRankResult: true, mRankRef: true } && Settings?.umTime is { } time && time.umSTime < UtcTimeStamp.Now
            && UtcTimeStamp.Now < time.umETime + c_RanksSettle)
            m_ProcessUI.m_MatchRankUI.RefreshOnTime();
    }
}
