using GameMessages;
using static Game.ClothManager;

namespace Game;

public partial class EnterMainGame
{
    /// <summary>Has the figures read that the match needs: those that its server names, or else all, and the player's own.</summary>
    void PreloadCloths()
    {
        if (GameRuntimeMP.Mode.PlayMode == GamePlayMode.INFINITE) return;
        // Offline nobody else wears one.
        IEnumerable<int> clothes = GameRuntimeMP.ResponseStartGame is not { } start ? [] : start.res?.clothIDs ?? LocalResources.ClothStoreTypeFilterTable
            .Where(static type => type.Id >= START_TYPE_ID).SelectMany(static type => Enumerable.Range(TypeIDToClothID(type.Id, 1), MaxStar));
        ClothLoader.Inst?.PreloadCloths(GameRuntimeMP.WitnessMode ? clothes : clothes.Append(Worn));
    }
}
