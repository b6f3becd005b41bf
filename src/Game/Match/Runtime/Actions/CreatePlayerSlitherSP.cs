using Game;

namespace GameActions;

/// <summary>Places the player's snake in the arena.</summary>
public sealed class CreatePlayerSlitherSP : StateAction
{
    public Var<float> initialScore = 0;

    /// <summary>Half way to the middle, else where the player was killed last.</summary>
    public Var<bool> firstInCenter = false;

    protected override void OnEnter()
    {
        ILGameRuntimeSP.Inst?.CreatePlayer(initialScore, firstInCenter);
        Finish();
    }

    protected override void OnLeave() => InGameSceneSP.m_AutoGuide = false;
}
