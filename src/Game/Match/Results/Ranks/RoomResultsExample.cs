using GameMessages;

namespace Game;

/// <summary>Lets results that are shown alone be those of a custom room, or of large heads.</summary>
public class RoomResultsExample : Component, IExample
{
    public SpecialGameType m_Variant;

    IEnumerable<ExampleState> IExample.States => Owner.Get<InGameSummaryUI>() is { } summary ? [new("ranks", () => summary.GotoPage(1))] : [];

    void IExample.ShowExample()
    {
        PlayedMatch match = SingleFreeExample.PlayOnline(variant: m_Variant);
        if (m_Variant == SpecialGameType.DEFAULT) match.ResponseStartGame!.customRoomInfo = new() { id = 1, type = 2 };
    }
}
