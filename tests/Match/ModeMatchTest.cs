using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of the journeys through one of the further modes, against the match server.</summary>
public abstract class ModeMatchTest : PlayingTest
{
    /// <param name="page">The mode's page, for one that has its day.</param>
    protected ModeMatchTest(OpenModuleType? page = null) : this(page?.ToString()) { }

    protected ModeMatchTest(string? running) : base(new Scenario { Event = running })
    {
        StartGame();
    }

    protected static bool IsMoving => InGameScene.Inst is { IsGameOver: false } && PlayerController.Inst is { SlitherBody: { Visible: true, Dead: false } }
        && !InGameUI.Inst!.IsBlack();
    private protected Match Match => Servers.World.MatchServer.Matches[^1];
    private protected Seat Own => Match.SeatOf(LocalDataCenter.MyRoleID)!;

    protected void OpenTile(string name)
    {
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MoreGameMode);
        Press(name);
    }

    /// <summary>Nobody dies but by the test's hand.</summary>
    protected void UntilPlaying()
    {
        Until("the snake moves", static () => IsMoving, 40);
        InGameSceneMP.Inst!.Owner.Add<SteeringBot>();
        ChangeAccount(_ =>
        {
            foreach (Seat seat in Match.Seats) Match.Part<Props>()!.Give(seat, Props.Shield, 300);
        });
    }

    /// <summary>All links break, and the match's comes back by itself.</summary>
    protected void CutLinks()
    {
        Servers.Faults.Links.Cut();
        Until("the link is back", static () => GameRuntimeMP.GameLogin!.reconnect && IsMoving, 8);
    }

    /// <summary>Lets an end screen come to rest, and closes what it brings up.</summary>
    protected void Settle()
    {
        for (int second = 0; second < 5; second++)
        {
            Wait(1);
            Lobby.CurrentPopup()?.GoBack();
        }
    }
}
