using Game;

namespace GameActions;

/// <summary>Ends the simulation of the arena, so that its results stay as they are.</summary>
public sealed class StopLocalServer : StateAction
{
    protected override void OnEnter()
    {
        if (ILGameRuntimeSP.Inst != null) ILGameRuntimeSP.Stop();
        Finish();
    }
}
