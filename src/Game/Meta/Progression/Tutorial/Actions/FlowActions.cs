using Game;
using GameMessages;

namespace GameActions;

// How a tutorial begins and ends.

/// <summary>Enters the scene of another tutorial.</summary>
public sealed class StartGuide : InstantAction
{
    public Var<int> guideID = 0;
    public Var<string> playerName = "";

    protected override void Run() => EnterMainGame.Inst?.StartGuide(playerName, guideID);
}

/// <summary>No computer snakes join from now on.</summary>
public sealed class StartGuideNew : InstantAction
{
    protected override void Run() => ILGameRuntimeSP.m_InStepGuide = true;
}

public sealed class EndGuideNew : InstantAction
{
    protected override void Run() => ILGameRuntimeSP.m_InStepGuide = false;
}

/// <summary>Marks a guide as done and claims its reward. It finishes whatever the servers say.</summary>
public sealed class GuideComplete : StateAction
{
    public int guideID;
    public Var<bool> requestReward = true;

    protected override void OnEnter()
    {
        if (LocalPlayerDatabase.IsGuideComplete(guideID) || GameHttpManager.Inst is not { } servers)
        {
            Finish();
            return;
        }
        GameAsyncSequence steps = new();
        steps.Add(() => LocalPlayerDatabase.SetGuide(guideID));
        if (requestReward && LocalResources.GuideTable.Get(guideID).ExchangeCode is { Length: > 0 } code)
        {
            steps.Add(() =>
            {
                Debugger.Log($"RequestGuideReward {code}");
                return servers.Send(new HttpRequestExchangeRewards { exchangeCode = code }, static answer => PlayedMatch.Current.GuideRewards = answer);
            });
            steps.Add(static () => LocalPlayerDatabase.RefreshPlayerInfo());
        }
        steps.Run(Finish, Finish);
        // After some errors neither callback is called.
        servers.WhenIdle(Finish);
    }
}

public sealed class IsGuideComplete() : QueryAction(repeats: false)
{
    public int guideID;
    public Var<bool> store = false;

    protected override void Ask() => store.Value = LocalPlayerDatabase.IsGuideComplete(guideID);
}

public sealed class IsSkinOwned() : QueryAction(repeats: false)
{
    public Var<int> skinId = 0;
    public Var<bool> store = false;

    protected override void Ask() => store.Value = LocalPlayerDatabase.IsSkinOwned(skinId);
}

public sealed class CanGuideSkip() : QueryAction(repeats: false)
{
    public Var<bool> store = false;

    protected override void Ask() => store.Value = LocalPlayerDatabase.Settings is { enableSkipGuide: true };
}

public sealed class CanShowSkillGuide() : QueryAction(repeats: false)
{
    public Var<bool> store = false;

    protected override void Ask() => store.Value = LocalPlayerDatabase.Settings is { ShowSkillGuide: true };
}

/// <summary>Leaves for the lobby, which hears that the match was not over, and tells of the reward: there are no results to show it.</summary>
public sealed class GuideEnd : InstantAction
{
    protected override void Run()
    {
        Presentation.Tell(PlayedMatch.Current.GuideRewards?.rewards ?? []);
        InGameScene.Inst?.BackToLobby();
        PlayedMatch.Current.BackLobbyWhileGaming = true;
    }
}

public sealed class BackToLobby : InstantAction
{
    protected override void Run() => InGameScene.Inst?.BackToLobby();
}

/// <summary>Ends the match without asking for its rewards.</summary>
public sealed class SingleFreeGameEnd : InstantAction
{
    protected override void Run() => InGameScene.Inst?.OnGameEnd.Raise();
}

/// <summary>Tells the servers how far the player has come.</summary>
public sealed class ReportEvent : InstantAction
{
    const string c_TutorialStep = "110";

    public Var<int> eventId = 0;

    protected override void Run() => LocalPlayerDatabase.ReportClickEvent(c_TutorialStep, NumberText.Of(eventId));
}

/// <summary>No tutorial runs in a room.</summary>
public sealed class GetIsQQRoom : InstantAction
{
    public Var<bool> store = false;

    protected override void Run() => store.Value = false;
}

/// <summary>A graph treats every player as one of level 2.</summary>
public sealed class GetPlayerLevel : InstantAction
{
    public Var<int> store = 0;

    protected override void Run() => store.Value = 2;
}
