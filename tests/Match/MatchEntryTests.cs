/*
 * Drives EnterMainGame against a scripted link and checks its callbacks, the active scene and the
 * link's state afterwards. A test sets Link.Answer, then calls Start, whose callbacks write "in"
 * or "failed" to m_Heard. Connect runs the answer synchronously, so the records it sends through
 * LocalRpc are already waiting when Start returns. The constructor adds the link before logging
 * in, and puts the player into the "Rooms" scene, where a failed entry has to leave them.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The way into an online match, and what its caller hears when it fails.</summary>
public class MatchEntryTests : PlayingTest
{
    /// <summary>A match server that answers as a test wants.</summary>
    sealed class Link : GameNetManager
    {
        public Action? Answer;

        public override void Connect(string host, int portTcp, int portUdp, int portKcp)
        {
            Host = host;
            // Without an answer the host is set but OnConnected is never called, which plays a
            // server that stays silent.
            if (Answer == null) return;
            OnConnected();
            Answer();
        }

        public override void Disconnect()
        {
            // A second call does nothing. Host is cleared before OnDisconnected, so a handler that
            // disconnects again ends here instead of recursing.
            if (Host == null) return;
            Host = null;
            OnDisconnected();
        }
    }

    readonly Link m_Link;
    readonly List<string> m_Heard = [];

    public MatchEntryTests() : base(Backend.Scenario.Beginner)
    {
        m_Link = new SceneObject("Link", Root).Add<Link>();
        Templates.Make("Lasting");
        LogIn();
        Scenes.Replace("Rooms");
    }

    void Start() => EnterMainGame.Inst!.StartGame(0, JoinType.JOIN_NORMAL,
        OnSuccess: () => m_Heard.Add("in"), OnFailed: () => m_Heard.Add("failed"));

    /// <summary>
    /// The two records that let a player in. The play mode in the first decides the arena, here the
    /// scene "Team".
    /// </summary>
    void LetIn()
    {
        m_Link.LocalRpc(new RpcSceneInitialize { playMode = (int)GamePlayMode.TEAM });
        m_Link.LocalRpc(new RpcLoginUdpConfirmed());
    }

    [Theory]
    [InlineData("silent")]
    [InlineData("refuses")]
    [InlineData("hangs up")]
    [InlineData("hangs up at the door")]
    [InlineData("another start")]
    public void Failure_is_told_once_and_the_player_stays(string server)
    {
        // "silent" and "another start" both get no answer; they differ only in the free play
        // started further down.
        m_Link.Answer = server switch
        {
            "refuses" => () => m_Link.LocalRpc(new RpcError { errorState = 19 }),
            "hangs up" => m_Link.Disconnect,
            "hangs up at the door" => LetIn,
            _ => null,
        };
        Start();
        if (server == "hangs up at the door")
        {
            Until("the loading page shows", static () => LoadingGameTips.Inst != null);
            m_Link.Disconnect();
        }
        if (server == "another start") EnterMainGame.Inst!.StartSingleFree();
        Until("the entry has failed", () => m_Heard.Count > 0, 5);
        // Waits on so that a second report or a late change of scene would show. After another
        // start this is left out, because free play would meanwhile take the player out of
        // "Rooms".
        if (server != "another start") Wait(6);
        Assert.Equal(["failed"], m_Heard);
        Assert.Equal("Rooms", Scenes.Active.Name);
        Assert.Null(LoadingGameTips.Inst);
        Assert.Null(m_Link.Host);
    }

    [Fact]
    public void Arena_opens_once_its_server_has_let_the_player_in()
    {
        m_Link.Answer = LetIn;
        Start();
        Until("the arena opens", static () => Scenes.Active.Name == "Team");
        // Six more seconds give a timeout left running from the entry the chance to report a false
        // failure.
        Wait(6);
        Assert.Equal(["in"], m_Heard);
        Assert.Equal((GamePlayMode.TEAM, false), (GameRuntimeMP.PlayMode, GameRuntimeMP.WitnessMode));
        EnterMainGame.Inst!.StartSingleFree();
        Until("free play begins", static () => InGameSceneSP.Inst != null);
        // Free play has to clear what the online match has left in the static state.
        Assert.True(GameRuntimeMP.InfiniteMode && GameRuntimeMP.ResponseStartGame == null && GameRuntimeMP.GameLogin == null);
    }

    [Fact]
    public void Who_is_refused_by_the_next_match_keeps_the_results_of_the_last()
    {
        m_Link.Answer = LetIn;
        Start();
        Until("the arena opens", static () => InGameSceneMP.Inst != null);
        Wait(1);
        InGameScene.Inst!.OnGameEnd.Raise();
        LocalPlayerDatabase.CoinFly = true;
        m_Link.Answer = () => m_Link.LocalRpc(new RpcError { errorState = 19 });
        Start();
        // The first entry has already put "in" on the list, so the failure of the second is the
        // entry that makes it two.
        Until("the entry has failed", () => m_Heard.Count > 1, 2);
        Wait(1);
        Assert.Equal((19, null, false), (EnterMainGame.Inst!.LastRemoteErrorCode, Message, PlayedMatch.Current.IsLost));
        Assert.True(LocalPlayerDatabase.CoinFly, "What it has brought still flies in the lobby.");
    }
}
