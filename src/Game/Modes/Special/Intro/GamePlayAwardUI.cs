/*
 * Lists the awards of one mode and variant. Entering takes that pair from the table and requests
 * the awards, and UpdateContent fills the rows from what LocalPlayerDatabase holds. A claimed row
 * calls Refresh to request them again.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What a mode and variant give for matches played.</summary>
public class GamePlayAwardUI : MessAwardUI, IExample
{
    public GamePlayMode m_Mode;
    public SpecialGameType m_SpecialType;
    public GamePlayAwardItem m_GamePlayAwardItemPrefab;

    IEnumerable<ExampleState> IExample.States => [new("reached", () =>
    {
        // The status falls by one per row and stops at 0: the first award is received, the second
        // reached, the others not reached. Scores are 4, or the target if that is lower.
        foreach ((int i, GamePlayAwardInfo award) in GetGamePlayAward(m_Mode, (int)m_SpecialType)!.items.Index())
            (award.currentScore, award.status) = (Math.Min(4, award.target), Math.Max(GamePlayAwardItem.Received - i, 0));
        MarkDirty();
    }) { MadeUp = true }];

    /// <param name="param">The mode's row; 0 for that of the template.</param>
    public override void OnEnterUI(int param)
    {
        if (LocalResources.GamePlayTableInfo.Find(param) is { } mode) (m_Mode, m_SpecialType) = (mode.PlayMode, mode.SpecialType);
        Refresh();
    }

    /// <summary>
    /// The free battle's page listens to this while shown and checks its red point again.
    /// </summary>
    public override void OnExitUI() => SingleFree2IntroUI.m_OnAwardChange.Raise();

    public override void UpdateContent() => m_Boxes.Fill(m_GamePlayAwardItemPrefab, GetGamePlayAward(m_Mode, (int)m_SpecialType)?.items.Index(), (row, award) =>
    {
        row.SetPlayMode(m_Mode, m_SpecialType);
        // The position in the list is also the index that a claim sends.
        row.SetInfo(award.Index, award.Item);
        row.OnAwardReceived = Refresh;
    });

    void Refresh() => RefreshGamePlayAward(m_Mode, (int)m_SpecialType);
}
