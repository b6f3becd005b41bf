using GameMessages;

namespace Game;

/// <summary>Tells how a stage of the timed match has ended for the player, and what its beans have brought.</summary>
public class MatchSummaryUI : Component, IExample
{
    /// <summary>Out, in the final, seeded for it, all over.</summary>
    public UIStateItem m_State;
    public Text m_BeansNum, m_CoinsNum;

    IEnumerable<ExampleState> IExample.States =>
        [new("out", () => m_State.State = 0), new("seeded", () => m_State.State = 2), new("over", () => m_State.State = 3)];

    public void SetInfo(HttpResponseMatchSummary summary) =>
        (m_State.State, m_BeansNum.Value, m_CoinsNum.Value) = (summary.status - 1, NumberText.Of(summary.totalBeans), NumberText.Of(summary.coinsReward));

    void IExample.ShowExample() => SetInfo(new() { status = MatchUI.Finalist, totalBeans = 735, coinsReward = 735 });
}
