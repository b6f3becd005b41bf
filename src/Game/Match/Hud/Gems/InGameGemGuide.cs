namespace Game;

/// <summary>On each gem: the first that comes into view is explained.</summary>
public class InGameGemGuide : Component
{
    const float c_Interval = .5f;

    /// <summary>None needs explaining any more.</summary>
    [PerLogin] public static bool contains;

    protected override void OnStart() => this.Every(0, c_Interval, Look);

    void Look()
    {
        if (!contains && InGameGemBattleGuide.Teaches)
        {
            if (!Owner.Active || PlayerCamera.Inst?.ViewAABB.Contains(Owner.Position.AsVector2()) != true) return;
            contains = true;
            NewPlayerGuideManager.InvokeShow(GuideType.GemBattle_SeenGem);
        }
        this.Destroy();
    }
}
