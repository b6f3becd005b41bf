/*
 * Runs the timed match page from the player's status and the dates of the match. On entering, and
 * again when the day changes, Fetch refreshes the match info and then asks for the summary.
 * OnMatchSummary stores the status, draws the page, requests the ranks and may open the summary
 * window. From then on a timer calls UpdateTimerState, which derives the button, effects and
 * countdown anew from the clock through StateOf. m_Status is shared with the rank side of the
 * class.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of the timed match: its dates, how the player stands in it, and its start.</summary>
public partial class MatchUI : UIEventListener, IExample
{
    /// <summary>What a summary says of the player. The seeded are finalists too.</summary>
    public const int Failed = 1, Finalist = 2, Seeded = 3, Over = 4;

    const float c_Interval = .5f;

    /// <summary>The looks of the start button.</summary>
    public enum StartState { NotStarted, Open, Over, Failed, Soon, ClosedToday }

    public Text m_PreDate, m_FinalDate, m_OpenHour;

    /// <summary>The matches of today, and the time until it opens.</summary>
    public Text m_TimeCountdown, m_Timedown;
    public UIStateItem m_StartButton;
    public SceneObject m_EffectFxPre, m_EffectFxFinal;

    /// <summary>The way to the carnival's wheel, while that runs.</summary>
    public SceneObject m_Carnival;
    public MatchSummaryUI m_MatchSummaryUI;
    public UILobbyElement m_WitnessUI;

    /// <summary>Seconds before the opening from which they are counted down.</summary>
    public int m_PreOpenTime = 600;

    /// <summary>
    /// Stays 0 until a summary has come; StateOf then goes by the dates alone.
    /// </summary>
    int m_Status;

    string? IExample.Event => "TimedMatch";

    IEnumerable<ExampleState> IExample.States =>
    [
        new("ranks", OnExpandClicked),
        new("final", static () => { }, "TimedMatch:2"),
        new("over", static () => { }, "TimedMatch:3"),
        new("soon", static () => MatchInfo!.openHour = UtcTimeStamp.Now + 300) { MadeUp = true },
    ];

    public static string FormatDate(int timeStamp) => UITimeText.FormatDate(timeStamp, "{0:00}.{1:00}");

    /// <summary>
    /// The order of the checks decides: before the start the status is not looked at, and the end
    /// of the match outranks having failed. Both ends of the daily hours count as open: with
    /// openHour 1000 and closeHour 2000, 999 gives Soon, 1000 and 2000 give Open, and 2001 gives
    /// ClosedToday.
    /// </summary>
    public static StartState StateOf(HttpResponseMatchInfo match, int status, int now)
    {
        if (now < match.preStartDate) return StartState.NotStarted;
        if (now >= match.finalDate || status == Over) return StartState.Over;
        if (status == Failed) return StartState.Failed;
        if (now < match.openHour) return StartState.Soon;
        return now > match.closeHour ? StartState.ClosedToday : StartState.Open;
    }

    public override void OnEnterUI(int param)
    {
        // These parts stay hidden until answers have come, so that a page entered again does not
        // show its old state.
        foreach (SceneObject part in (SceneObject[])[m_StartButton.Owner, m_LeftPanel, m_EffectFxPre, m_EffectFxFinal]) part.SetActive(false);
        m_RankInfo.State = Side.Event;
        Fetch();
        Opening.Listen(ref OverDayChecker.OnOverDay, Fetch);
        Opening.Follow(ref OnCarnivalInfoChanged, ShowCarnival);
        Opening.Follow(ref OverDayChecker.OnOverDay, static () => RefreshCarnivalInfo());
        // The state changes as time passes, without any message, so it has to be worked out again
        // regularly.
        Opening.Every(c_Interval, c_Interval, UpdateTimerState);
    }

    void ShowCarnival() =>
        m_Carnival.SetActive(CarnivalInfo is { } wheel && TimeWindow.Of(wheel.startTime, wheel.endTime, Includes.Both).IsOpen);

    /// <summary>The summary brings gold.</summary>
    void Fetch() => RefreshMatchInfo(Opening.Guard(() => Opening.OnceForPlayer(new HttpRequestMatchSummary(), OnMatchSummary)));

    public void OnMatchSummary(HttpResponseMatchSummary info)
    {
        // Must come first, since both the content and the rank texts read it.
        m_Status = info.status;
        UpdateContent();
        RequestRanks();
        // The summary window uses status - 1 as its state, so a status of 0 has no look there.
        if (!info.statusShow || info.status == 0) return;
        UILobby.Show<MatchSummaryUI>(m_MatchSummaryUI.Owner)?.SetInfo(info);
        RefreshAssetsInfo();
    }

    public void UpdateContent()
    {
        // Without match info the texts stay as they are.
        if (MatchInfo is not { } match) return;
        // The preliminaries end at the midnight before the final.
        m_PreDate.Value = $"{FormatDate(match.preStartDate)}-{FormatDate(match.preEndDate - 1)}";
        m_FinalDate.Value = FormatDate(match.finalDate);
        m_OpenHour.Value = $"{UITimeText.FormatTime(match.openHour)}-{UITimeText.FormatTime(match.closeHour)}";
        UpdateTimerState();
    }

    public void UpdateTimerState()
    {
        if (MatchInfo is not { } match) return;
        int now = UtcTimeStamp.Now;
        StartState state = StateOf(match, m_Status, now);
        // The countdown needs strictly less than m_PreOpenTime: with 600 it appears at 599
        // seconds, not at 600.
        bool runs = now >= match.preStartDate && now < match.finalDate, counts = state == StartState.Soon && match.openHour - now < m_PreOpenTime;
        m_StartButton.Owner.SetActive(true);
        // The enum's number picks the look, so the order of StartState must agree with the states
        // set up on the button.
        m_StartButton.State = (int)state;
        m_EffectFxPre.SetActive(runs && now < match.preEndDate);
        // preEndDate itself already belongs to the final, so exactly one of the two effects shows
        // while the match runs.
        m_EffectFxFinal.SetActive(runs && now >= match.preEndDate);
        m_Timedown.Owner.SetActive(counts);
        if (counts) m_Timedown.Value = UITimeText.GetFormatTime(match.openHour - now, "") + Localization.MatchTimeBeforeStr;
        m_TimeCountdown.Value = state is StartState.Open or StartState.ClosedToday
            ? StringUtility.Format(Localization.MatchTimes, match.matchTimes, match.matchTimesTotal) : "";
    }

    public void OnStartGameClicked(bool witness)
    {
        if (!CheckMatchDateTime()) return;
        // Watching is checked before the status, so a player who has failed can still watch.
        if (witness) UILobby.Current?.Open(m_WitnessUI);
        else if (m_Status == Failed) UILobby.Current?.ShowTips(Localization.MatchFailFinal);
        else StartGate.Pass(GamePlayMode.MATCH, static () => EnterMainGame.Inst?.StartGame(GamePlayMode.MATCH));
    }
}
