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
        List<int> heard = [];
        void Hear(RpcMsgEvent news) => heard.Add(news.moduleID);
        void Push(int about, params int[] values)
        {
            Servers.World.Pushes.Tell(LocalDataCenter.MyRoleID, about, values);
            Wait(.2);
        }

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
            HttpResponseSettings? settings = LocalPlayerDatabase.Settings;
            Push(GameMsgUdpService.SettingsChanged);
            Until("the settings are fetched anew", () => LocalPlayerDatabase.Settings != settings, 20);

            GameMsgUdpService.Inst!.OnServerState(new RpcServerState { state = 0 });
            Push(GameMsgUdpService.Invitations);
            GameMsgUdpService.Inst.StartService();
            Wait(.2);
            Push(GameMsgUdpService.GuildRoomMembers);

            GameMsgUdpServiceNetManager.Inst!.Connect("127.0.0.1", c_DeadPort);
            Wait(25);
            Push(GameMsgUdpService.GuildChanged);
            Assert.Equal([GameMsgUdpService.RedPoint, GameMsgUdpService.SettingsChanged, GameMsgUdpService.GuildRoomMembers, GameMsgUdpService.GuildChanged], heard);
        }
        finally { GameMsgUdpService.OnEventCallback -= Hear; }
    }
}
