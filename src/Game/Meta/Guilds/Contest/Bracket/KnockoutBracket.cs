/*
 * Draws the knockout's tree from one answer of the servers and leads from a guild to its group's
 * betting window. Draw hands every KnockoutGroup its guilds, winner and state, then raises
 * OnSetInfo. CheckMatchOver relies on what Draw put into the groups, so it tells something only
 * after a Draw.
 */
using GameMessages;

namespace Game;

/// <summary>The last three rounds of the knockout, from 27 guilds to the champion.</summary>
public class KnockoutTree : Component
{
    public List<KnockoutGroup> top27, top9, top3;
    public UnionMatchUnionInfoItem champion;
}

public abstract class KnockoutBracket : UIEventListener
{
    public KnockoutTree m_Tree;

    [NonSerialized] public VoidCallback? OnSetInfo;

    /// <summary>
    /// After the contest the final still counts as current. Before the round of 27 the list is
    /// empty, so Gamble finds no group and does nothing.
    /// </summary>
    List<KnockoutGroup> CurrentGroups => UnionMatchTypeManager.GetMatchType() switch
    {
        UnionMatchType.Knockout27In9 => m_Tree.top27,
        UnionMatchType.Knockout9In3 => m_Tree.top9,
        UnionMatchType.Knockout3In1 or UnionMatchType.MatchOver => m_Tree.top3,
        _ => [],
    };

    public void Gamble(int unionId) => CurrentGroups.Find(group => group.Guilds.Any(guild => guild.unionID == unionId))?.OnClickGamble();

    /// <summary>Slot i of <paramref name="winners"/> has won the group of the slots from 3i on.</summary>
    protected static void Fill(List<KnockoutGroup> groups, UnionMatchType round, UnionBaseInfo[]? slots, UnionBaseInfo?[]? winners,
        int[]? states, int first = 0)
    {
        // With first at 3, group 1 takes the slots from 12 on and winner 4. The slots aren't cut
        // off after three, as a group reads only as many as it has rows.
        foreach ((int i, KnockoutGroup group) in groups.Index())
            group.SetInfo(round, (slots ?? []).Skip(3 * (first + i)), winners?.ElementAtOrDefault(first + i), states?.ElementAtOrDefault(first + i) ?? 0);
    }

    protected void Draw(HttpResponseUMKnockout bracket)
    {
        // The winners of one round are the slots of the next, so top9 and top3 are each passed
        // twice. The final has a single winner and state, wrapped to fit.
        Fill(m_Tree.top27, UnionMatchType.Knockout27In9, bracket.top27, bracket.top9, bracket.top9State);
        Fill(m_Tree.top9, UnionMatchType.Knockout9In3, bracket.top9, bracket.top3, bracket.top3State);
        Fill(m_Tree.top3, UnionMatchType.Knockout3In1, bracket.top3, [bracket.champion], [bracket.top1State]);
        m_Tree.champion.SetInfo(bracket.champion);
        m_Tree.champion.Owner.SetActive(m_Tree.champion.UnionInfo != null);
        OnSetInfo.Raise();
    }

    /// <summary>A round whose groups are all decided is over, whatever the clock says.</summary>
    protected void CheckMatchOver()
    {
        // The count is tested because TrueForAll holds for an empty list, which would end a round
        // that has no groups here.
        if (!UnionMatchTypeManager.IsMatching() || CurrentGroups.Count == 0 || !CurrentGroups.TrueForAll(static group => group.CheckMatchOver())) return;
        Store.Set(UnionMatchOverData.Key, Json.Write(UnionMatchOverData.OfThisRound()));
        Store.Flush();
        // Set before the event is raised, so that a listener who asks the manager already finds
        // the round over.
        UnionMatchTypeManager.MatchOverEarly = true;
        UnionMatchTypeManager.OnMatchOverEarly.Raise();
    }
}
