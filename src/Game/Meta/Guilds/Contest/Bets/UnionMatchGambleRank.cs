/*
 * Shows one round's guilds by the amount backed and, above them, what became of the player's own
 * bets on it. The bets are shared through LocalPlayerDatabase: RefreshGambleRecord replaces them
 * and raises an event, and SetGambleRecord redraws the page in answer. Each redraw also asks the
 * servers for the ranking, whose rows GambleRankItemTemplate binds. A change in the contest
 * fetches the bets anew and so ends in the same redraw.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guilds of one round by their backing, above the player's own bets.</summary>
public class UnionMatchGambleRank : Component
{
    public UnionMatchType m_MatchType;
    public SceneObject m_Records, m_NoBets;
    public Text m_RecordItem;
    public UIDataScrollView m_DataScrollViewTop;

    public static void RefreshGambleRecord() => GameHttpManager.Inst?.Send(new HttpRequestUnionMatchGambleRecord(), static answer =>
    {
        // Stored before the event is raised, because the listeners read the bets from there and
        // not from the event.
        UnionMatchGambleRecords = answer;
        OnUnionMatchGambleRecordChanged.Raise();
    });

    public static string Describe(UnionMatchGambleRecord bet)
    {
        (string? round, int win) = (LocalResources.GetUnionMatchInfo((UnionMatchType)bet.type)?.Name, UnionMatchGambleUI.Winnings(bet.amount, bet.odds));
        // 0 is a bet on a match that hasn't begun and 1 on one that is running, and both promise
        // the winnings. 2 is won and 3 is lost. Another result gives an empty line.
        return bet.result switch
        {
            0 or 1 => Localization.UnionMatchSupport + StringUtility.Format(Localization.UnionMatchSupportTeam, bet.name, round) + "  "
                + StringUtility.Format(Localization.UnionMatchSupportResult, bet.amount, win) + ","
                    + (bet.result == 0 ? Localization.UnionMatchNotBegin : Localization.UnionMatchING2),
            2 => StringUtility.Format(Localization.UnionMatchGambleWin, bet.name, round, win),
            3 => StringUtility.Format(Localization.UnionMatchGambleLose, bet.name, round),
            _ => "",
        };
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnUnionMatchGambleRecordChanged, SetGambleRecord);
        this.WhileShown().ListenToContest(RefreshGambleRecord);
        // Null means that no bets have arrived yet, and their arrival will draw the page. Bets
        // already there, even an empty list, are drawn at once.
        if (UnionMatchGambleRecords == null) RefreshGambleRecord();
        else SetGambleRecord();
    }

    /// <summary>The rows' buttons depend on the bets, so they are drawn again too.</summary>
    void SetGambleRecord()
    {
        List<UnionMatchGambleRecord> bets = UnionMatchTypeManager.GetGambleRecords(m_MatchType);
        // The first round has no page of its own, and is over when this one opens.
        if (m_MatchType == UnionMatchType.Knockout27In9) bets.AddRange(UnionMatchTypeManager.GetGambleRecords(UnionMatchType.Knockout81In27));
        m_NoBets.SetActive(m_Records.Fill(m_RecordItem, bets, static (line, bet) => line.Value = Describe(bet)).Count == 0);
        this.RenewScope().Send(new HttpRequestUnionMatchGambleRank { matchType = (int)m_MatchType }, answer =>
            m_DataScrollViewTop.SetItems(CommonDataCollection.Rows(
            (answer.gambleInfos ?? []).Index(), each =>
                CommonDataCollection.Of("guild", each.Item).With("rank", each.Index).With("matchType", (int)m_MatchType))));
    }
}
