using Game;

namespace GameActions;

/// <summary>Tells with what score the player may come back after a death, by what was lost and by the grade.</summary>
public sealed class GetReturnScore : InstantAction
{
    public Var<float> store = 0;

    protected override void Run()
    {
        if (InGameSceneSP.Inst is { } scene)
            store.Value = LocalResources.GetSingleFreeAIConfig().LengthAfter(scene.PlayerInfo?.score ?? 0) / scene.Settings.m_SceneParams.scoreScale;
    }
}
