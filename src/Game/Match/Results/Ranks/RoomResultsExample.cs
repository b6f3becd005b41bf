using GameMessages;

namespace Game;

/// <summary>Lets results that are shown alone be those of a custom room, or of large heads.</summary>
public class RoomResultsExample : Component, IExample
{
    public SpecialGameType m_Variant;

    IEnumerable<ExampleState> IExample.States => Owner.Get<InGameSummaryUI>() is { } summary ? [new("ranks", () => summary.GotoPage(1))] : [];

    void IExample.ShowExample()
    {
        SingleFreeExample match = new SceneObject(nameof(SingleFreeExample), Owner).Add<SingleFreeExample>();
        match.m_Online = true;
        match.ShowExample();
        GameRuntimeMP.ResponseStartGame =
            new() { specType = m_Variant, customRoomInfo = new() { id = m_Variant == SpecialGameType.DEFAULT ? 1 : 0, type = 2 } };
        this.WhileShown().OnEnd(static () => GameRuntimeMP.ResponseStartGame = null);
    }
}
