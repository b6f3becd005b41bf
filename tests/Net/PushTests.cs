/*
 * Checks that news told by the server's Pushes reaches the lobby's GameMsgUdpService, and still
 * does after a failed request, a long quiet time, a stop and a connection to a dead port. Push
 * repeats a piece of news until Hear has recorded it in heard.
 */
using Backend;
using Game;
using GameMessages;

namespace Tests;

public class PushTests : PlayingTest
{
    const int c_WhereFrom = 30628, c_DeadPort = 1;

    [Fact]
    public void News_reaches_the_lobby_while_it_is_open()
    {
        HashSet<int> heard = [];
        void Hear(RpcMsgEvent news) => heard.Add(news.moduleID);
        // Nothing is ever taken out of heard, so each call needs a kind of news not used before;
        // otherwise it succeeds without any arriving.
        void Push(int about, params int[] values) => Until("the news arrives", () =>
        {
            // One gets lost while the servers don't know the lobby's new link.
            if (!heard.Contains(about)) Servers.World.Pushes.Tell(MyID, about, values);
            return heard.Contains(about);
        });

        Servers.Faults[c_WhereFrom] = new Fault(FaultKind.Fail);
        StartGame();
        Wait(1);
        Servers.Faults.Clear();
        GameMsgUdpService.OnEventCallback += Hear;
        try
        {
            // Longer than the servers wait for a heartbeat.
            Wait(40);
            Push(GameMsgUdpService.RedPoint, (int)ModuleType.FANS, 0);
            // Taken before the push, since the check below waits for a different object.
            HttpResponseSettings? settings = LocalPlayerDatabase.Settings;
            Push(GameMsgUdpService.SettingsChanged);
            Until("the settings are fetched anew", () => LocalPlayerDatabase.Settings != settings, 20);

            GameMsgUdpService.Inst!.OnServerState(new RpcServerState { state = 0 });
            // Told once, while the service is stopped. The last assertion checks that it is not
            // delivered later.
            Servers.World.Pushes.Tell(MyID, GameMsgUdpService.Invitations);
            Wait(.2);
            GameMsgUdpService.Inst.StartService();
            Push(GameMsgUdpService.GuildRoomMembers);

            GameMsgUdpServiceNetManager.Inst!.Connect("127.0.0.1", c_DeadPort);
            Wait(25);
            Push(GameMsgUdpService.GuildChanged);
            Assert.DoesNotContain(GameMsgUdpService.Invitations, heard);
        }
        finally { GameMsgUdpService.OnEventCallback -= Hear; }
    }
}
