namespace Game;

/// <summary>
/// Dresses the hero beside it as the player is: in the worn skin and its ornament. Who wears none keeps the hat that the page gives. A figure
/// that isn't drawn as a hero leaves it as it is, and so does the end of a match that the player has only watched.
/// </summary>
public class WornSkin : Component
{
    Sprite? m_PageHat;

    /// <summary>Pages are shown again and again, and between two times the player may take the ornament off.</summary>
    protected override void OnCreated() => m_PageHat = Owner.Get<Hero>()!.Hat;

    protected override void OnEnabled()
    {
        if (InGameScene.Inst != null && GameRuntimeMP.WitnessMode) return;
        if (LocalResources.SkinTable.Find(LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0) is not { } skin) return;
        Hero hero = Owner.Get<Hero>()!;
        int ornament = LocalPlayerDatabase.FindSkinRelationFromPlayerInfo(skin.Id)?.ornamentID ?? 0;
        if (hero.Wear(LocalResources.DecorationTable.Find(ornament)?.DecorationSpritePath ?? skin.HeadSpritePath)) hero.Hat ??= m_PageHat;
    }
}
