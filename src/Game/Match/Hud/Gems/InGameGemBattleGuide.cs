namespace Game;

/// <summary>Opens the tutorial of the gem battle, for players who have not been through it twice.</summary>
public class InGameGemBattleGuide : Component
{
    const float c_Delay = 3;

    /// <summary>Nobody who watches, or plays in a custom room, is taught.</summary>
    public static bool Teaches => GameRuntimeMP.Counts;

    protected override void OnCreated()
    {
        bool knows = NewPlayerGuideManager.GetMarkTimes(GuideType.GemBattle_CountDown_My) > 1
            || NewPlayerGuideManager.GetMarkTimes(GuideType.GemBattle_CountDown_Other) > 1;
        InGameGemGuide.contains = knows || !Teaches;
        if (InGameGemGuide.contains) Owner.SetActive(false);
    }

    protected override void OnStart() => this.After(c_Delay, static () => NewPlayerGuideManager.InvokeShow(GuideType.GemBattle_Open), real: true);
}
