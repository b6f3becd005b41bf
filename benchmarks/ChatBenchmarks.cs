using Backend;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using GameMessages;

namespace Benchmarks;

/// <summary>
/// A frame of the chat, up to the device. Budget: 0.5 ms while 5,000 rows of mixed heights are scrolled,
/// and 1 ms while 100 messages a second come in, with the window open or closed.
/// </summary>
[MemoryDiagnoser]
public class ChatBenchmarks
{
    const double c_Frame = 1 / 60.0;
    const int c_Rows = 5000;

    BackendServer m_Servers = null!;
    UIScrollRect? m_List;
    int m_Said;

    [Params("scrolling", "flooded window", "flooded lobby")]
    public string Case { get; set; } = "";

    [GlobalSetup]
    public void Prepare()
    {
        m_Servers = LobbyBenchmarks.EnterLobby();
        LobbyBenchmarks.Settle();
        if (Case != "flooded lobby") RelayChatButton.Inst!.OnButtonClicked();
        if (Case == "scrolling")
        {
            GameIRCPublicChannelManager.instance!.m_MaxChannelMessagesCount = c_Rows;
            for (int i = 0; i < c_Rows; i++) Hear();
            m_List = RelayChatUI.instance!.m_ChannelUI.m_DisplayPane.m_ContentRect;
        }
        LobbyBenchmarks.Settle();
    }

    [GlobalCleanup]
    public void End() => LobbyBenchmarks.Leave(m_Servers);

    [Benchmark]
    public void OneFrame()
    {
        // A quick glide, about a row in five frames.
        if (m_List != null) m_List.Scrolled = (m_List.Scrolled + 40) % (m_List.ContentSize - m_List.ViewSize);
        else for (int i = 0; i < (Clock.FrameCount % 3 == 0 ? 1 : 2); i++) Hear();
        Frames.Step(c_Frame);
    }

    void Hear()
    {
        int number = m_Said++;
        GameIRCPublicChannelManager.instance!.OnChannelReceive(new RpcRelayChatChannelReceive
        {
            roleID = 2000001 + (uint)number % 60, playerInfo = LocalPlayerDatabase.PlayerInfo!.publicInfo, timeStamp = UtcTimeStamp.Now + number,
            data = number % 9 == 0 ? new CustomChat { chatType = ChatType.EMOTION, parameter = [23001] }.ToMessageText()
                : $"{new string('糖', number * 7 % 50)}[smile]{number}",
        });
    }
}
