using GameMessages;

namespace Game;

/// <summary>
/// Dresses the hero beside it as the player is, or whom they have watched: in the worn skin and its ornament. Who wears none keeps the hat that
/// the page gives. A figure that isn't drawn as a hero leaves it as it is.
/// </summary>
public class WornSkin : Component
{
    Sprite? m_PageHat;

    /// <summary>Pages are shown again and again, and between two times the player may take the ornament off.</summary>
    protected override void OnCreated() => m_PageHat = Owner.Get<Hero>()!.Hat;

    protected override void OnEnabled()
    {
        NameInfo? watched = GameRuntimeMP.WitnessMode && InGameSceneMP.Inst is { } match ? GameRuntimeMP.NameOf(match.PlayerID) : null;
        if (LocalResources.SkinTable.Find(watched?.skinID ?? LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0) is not { } skin) return;
        Hero hero = Owner.Get<Hero>()!;
        int ornament = watched?.decorationID ?? LocalPlayerDatabase.FindSkinRelationFromPlayerInfo(skin.Id)?.ornamentID ?? 0;
        if (hero.Wear(LocalResources.DecorationTable.Find(ornament)?.DecorationSpritePath ?? skin.HeadSpritePath)) hero.Hat ??= m_PageHat;
    }
}
