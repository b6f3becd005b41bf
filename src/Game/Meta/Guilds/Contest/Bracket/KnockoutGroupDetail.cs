/*
 * Shows the guilds of one group with their backing and points, and says how the group stands.
 * OnEnterUI draws the window empty, then Init keeps the guilds and asks for their details, again
 * with each change of the contest. Every answer goes to Draw, which decides on the winner, fills
 * both lists and picks the line for the result. The points come from LocalDataCenter, for a total
 * as for a single match.
 */
using GameMessages;

namespace Game;

/// <summary>One group of the knockout in full: its guilds, their points and its result.</summary>
public class KnockoutGroupDetail : UIEventListener, IExample
{
    /// <summary>
    /// A guild needs this many points to win, and a group still without a winner after the most
    /// matches is announced as a rematch.
    /// </summary>
    const int c_PointsToWin = 15, c_MostMatches = 4;

    public KnockoutGroupDetailItem m_TopItem;
    public KnockouGroupDetailBottomItem m_BottomItem;
    public SceneObject m_TopContent, m_BottomContent, m_WitnessBtns;
    public Text m_result;

    UnionBaseInfo[] m_Infos = [];
    int m_WinnerId;
    bool m_HasNoWinner;

    string IExample.Event => "UnionMatch:4";

    /// <summary>-1 while nobody has enough points, or two have the most.</summary>
    public static int TryGetWinnerIdx(HttpResponseUnionMatchKnockoutGroup answer)
    {
        int[] totals = [.. (answer.detail ?? []).Select(LocalDataCenter.TotalScore)];
        int best = totals.DefaultIfEmpty().Max();
        // Totals of 16, 12 and 9 give index 0. 16, 16 and 5 give -1 for the tie, and 14, 12 and 9
        // give -1 because 14 is too few. Without details the best is 0, which also gives -1.
        return best >= c_PointsToWin && totals.Count(total => total == best) == 1 ? Array.IndexOf(totals, best) : -1;
    }

    /// <summary>
    /// An answer without details pairs with no guild, so both lists and the result are blank even
    /// if guilds of an earlier group are still held.
    /// </summary>
    public override void OnEnterUI(int param) => Draw(new(), UnionMatchType.None);

    /// <summary>A rematch may have sent a guild on with fewer points than the rule asks for, or nobody.</summary>
    public void Init(UnionBaseInfo[] unionInfos, UnionMatchType type, int winnerId, bool hasNoWinner)
    {
        (m_Infos, m_WinnerId, m_HasNoWinner) = (unionInfos, winnerId, hasNoWinner);
        if (unionInfos.Length == 0) return;
        Ask();
        Opening.ListenToContest(Ask);

        void Ask() => Opening.Send(
            new HttpRequestUnionMatchKnockoutGroup { unionIds = Array.ConvertAll(unionInfos, static guild => guild.unionID), matchType = (int)type }, answer =>
                Draw(answer, type));
    }

    /// <summary>
    /// Picks one of the group's guilds at random. Draw shows the buttons only when it has guilds,
    /// so there is one to pick.
    /// </summary>
    public void StartWitness() => Opening.OnceForScreen(new HttpRequestUnionMatchTryWitness { unionID = m_Infos[Chance.Source.Next(m_Infos.Length)].unionID },
        static answer =>
    {
        // An ID below 1 means there is nobody to watch.
        if (answer.roleID < 1) UILobby.Current?.ShowTips(Localization.UnionMatchCantWitness);
        else FriendsMatch.Watch((uint)answer.roleID);
    });

    void IExample.ShowExample() =>
        Opening.Send(new HttpRequestUnionMatchKnockout(), answer => Init(answer.top3, UnionMatchType.Knockout3In1, answer.champion.unionID, false));

    void Draw(HttpResponseUnionMatchKnockoutGroup answer, UnionMatchType round)
    {
        // Paired by position, so the details must come in the order in which the guilds were asked
        // for.
        var guilds = m_Infos.Zip(answer.detail ?? [], static (info, detail) => (Info: info, Detail: detail)).ToList();
        // The points decide first. At -1 there is no such element, and the winner that Init was
        // given is looked up instead.
        UnionBaseInfo? winner = m_Infos.ElementAtOrDefault(TryGetWinnerIdx(answer)) ?? Array.Find(m_Infos, guild => guild.unionID == m_WinnerId);
        bool runs = guilds.Count > 0 && round == UnionMatchTypeManager.GetMatchType() && UnionMatchTypeManager.IsMatching();
        m_TopContent.Fill(m_TopItem, guilds, static (card, guild) => card.SetInfo(guild.Info, guild.Detail));
        m_BottomContent.Fill(m_BottomItem, guilds, (line, guild) => line.SetInfo(guild.Info.name, guild.Detail.rank ?? [], guild.Info == winner));
        // The longest list counts, as the guilds may have different numbers of results.
        int played = guilds.Select(static guild => guild.Detail.rank?.Length ?? 0).DefaultIfEmpty().Max();
        // The order of the cases matters. A winner comes before the mark for none, and that before
        // the rematch. Four matches without either give the rematch, while two give running or not
        // begun, depending on the clock.
        m_result.Value = winner switch
        {
            _ when guilds.Count == 0 || played > c_MostMatches => "",
            not null => winner.name + Localization.UnionMatchKnockoutGroupHadWinner,
            _ when m_HasNoWinner => Localization.UnionMatchKnockoutGroupNoWinner,
            _ when played == c_MostMatches => Localization.UnionMatchKnockoutGroupRematch,
            _ => runs ? Localization.UnionMatchING2 : Localization.UnionMatchNotBegin,
        };
        m_WitnessBtns.SetActive(runs && winner == null);
    }
}

public class KnockoutGroupDetailItem : Component
{
    public UnionMatchUnionInfoItem m_Guild;
    public Text m_winTimes, m_popularity;

    public void SetInfo(UnionBaseInfo guild, UnionMatchKnockoutDetail detail)
    {
        m_Guild.SetInfo(guild);
        (m_winTimes.Value, m_popularity.Value) = ($"{detail.winTimes}", $"{detail.gambleAmount}");
    }
}

/// <summary>A guild's points, match by match.</summary>
public class KnockouGroupDetailBottomItem : Component
{
    public Text m_UnionName, m_TotalScore;
    public List<Text> m_Scores;
    public SceneObject m_WinFlag;

    /// <summary>
    /// Wraps a single rank as a whole detail, so that one match is scored by the same rule as the
    /// total that TryGetWinnerIdx compares.
    /// </summary>
    public static int Score(int rank) => LocalDataCenter.TotalScore(new() { rank = [rank] });

    public void SetInfo(string name, int[] ranks, bool winner)
    {
        (m_UnionName.Value, m_TotalScore.Value) = (name, $"{ranks.Sum(Score)}");
        // A match not yet played stays blank instead of showing 0. Ranks beyond the last field
        // still count in the total.
        foreach ((int i, Text score) in m_Scores.Index()) score.Value = i < ranks.Length ? $"{Score(ranks[i])}" : "";
        m_WinFlag.SetActive(winner);
    }
}
