using Game;

namespace GameActions;

/// <summary>Ends the match, which leads to its results.</summary>
public sealed class GameEnd : StateAction
{
    protected override void OnEnter()
    {
        if (InGameSceneSP.Inst is { } local) local.DoGameEnd();
        else InGameScene.Inst?.OnGameEnd.Raise();
        Finish();
    }
}
