namespace Game;

/// <summary>Hides a help for beginners once the player has finished two battle royales.</summary>
public class InGameBRGuide : Component
{
    protected override void OnCreated()
    {
        if (NewPlayerGuideManager.GetMarkTimes(GuideType.BattleRoyale_End) > 1) Owner.SetActive(false);
    }
}
