using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Whoever comes back is back in the match: after a link that broke, at whatever moment, and after a new start of the game.</summary>
public class ReconnectionTests : PlayingTest
{
    public ReconnectionTests()
    {
        StartGame();
        LocalResources.MatchModeTable[0].Seconds = 1000;
    }

    static int Room => GameRuntimeMP.GameLogin!.room;

    /// <summary>The snake moves, and the servers hear of its player.</summary>
    bool IsPlaying => InGameSceneMP.Inst is { IsGameOver: false } && PlayerController.Inst is { SlitherBody: { Visible: true, Dead: false } }
        && !InGameUI.Inst!.IsBlack() && Servers.World.MatchServer.Matches.Any(static match => match.ID == Room
            && match.SeatOf(LocalDataCenter.MyRoleID) is { Viewer.IsPresent: true });

    /// <param name="kcp">Otherwise over TCP.</param>
    /// <param name="delay">Seconds that an answer takes, so that there are more moments between two steps of the entry.</param>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, .3f)]
    [InlineData(true, 0)]
    [InlineData(true, .3f)]
    public void A_link_may_break_at_any_moment(bool kcp, float delay)
    {
        (Servers.Faults.Links.NoKcp, Servers.Faults.Links.Delay) = (!kcp, delay);
        for (int tenths = 0; tenths < 20; tenths += 2)
        {
            EnterMainGame.Inst!.StartGame(GamePlayMode.SINGLE);
            double cut = Clock.RealTime + tenths * .1;
            Until("the link breaks", () => Clock.RealTime >= cut);
            Servers.Faults.Links.Cut();
            Wait(.1);
            Until($"the player is back after a break at {tenths} tenths of a second", () => IsPlaying, 8);
            // Nothing of the entry may lead into the arena again.
            InGameSceneMP.Inst!.BackToLobby();
            UntilLobby();
            Wait(3);
            Assert.Equal((UILobby.LobbyName, false), (Scenes.Active.Name, Lobby.HasMessageBox));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_start_of_the_game_leads_back(bool kcp)
    {
        Servers.Faults.Links.NoKcp = !kcp;
        EnterMainGame.Inst!.StartGame(GamePlayMode.SINGLE);
        Until("the snake moves", () => IsPlaying);
        int room = Room;
        for (int start = 0; start < 3; start++)
        {
            Wait(start * .4);
            Servers.Faults.Links.Cut();
            RestartGame();
            Scenes.Replace(IntroUI.SceneName);
            UntilLobby();
            Press("Yes");
            Until("the player is back", () => IsPlaying, 8);
            Assert.Equal(room, Room);
        }
    }
}
