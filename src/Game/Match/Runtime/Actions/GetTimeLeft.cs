using Game;

namespace GameActions;

/// <summary>Tells how many seconds are left in the match.</summary>
public sealed class GetTimeLeft : StateAction
{
    public Var<float> store = 0;
    public bool everyFrame = true;

    protected override void OnEnter() => OnFrame();

    protected override void OnFrame()
    {
        if (InGameScene.Inst is { } scene) store.Value = scene.TimeLeft;
        if (!everyFrame) Finish();
    }
}
