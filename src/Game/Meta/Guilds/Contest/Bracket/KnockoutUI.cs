/*
 * Fetches the knockout's groups each time it is enabled and whenever the page raises that a match
 * has begun or ended. An answer replaces the shared groups before it is drawn and CheckMatchOver
 * runs.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The bracket on the page of the stages.</summary>
public class KnockoutUI : KnockoutBracket
{
    public UnionMatchUI m_UnionMatchUI;

    protected override void OnEnabled()
    {
        // An empty bracket stands here until the answer comes.
        Draw(new());
        UnionMatchGambleRank.RefreshGambleRecord();
        this.WhileShown().Listen(ref m_UnionMatchUI.OnMatchOver, Refresh);
        this.WhileShown().Listen(ref m_UnionMatchUI.OnMatchBegin, Refresh);
        Refresh();
    }

    void Refresh() => this.WhileShown().Send(new HttpRequestUnionMatchKnockout(), answer =>
    {
        UnionMatchKnockoutGroups = answer;
        Draw(new() { top27 = answer.top27, top9 = answer.top9, top3 = answer.top3, champion = answer.champion });
        CheckMatchOver();
    });
}
