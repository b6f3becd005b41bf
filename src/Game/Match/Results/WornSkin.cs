namespace Game;

/// <summary>
/// Dresses the hero beside it in the skin that the player wears. A figure that isn't drawn as a hero leaves it as it is, and so does the end of
/// a match that the player has only watched.
/// </summary>
public class WornSkin : Component
{
    protected override void OnEnabled()
    {
        if (InGameScene.Inst != null && GameRuntimeMP.WitnessMode) return;
        Hero hero = Owner.Get<Hero>()!;
        Sprite? hat = hero.Hat;
        if (LocalResources.SkinTable.Find(LocalPlayerDatabase.PlayerInfo?.currentSkin?.skinID ?? 0) is { } skin && hero.Wear(skin.HeadSpritePath)) hero.Hat ??= hat;
    }
}
