/*
 * Checks the resending, ordering and window rules of Kcp byte by byte, with neither sockets nor a
 * clock. Kcp hands its outgoing datagrams to a callback that stores them as hex in m_Sent. A test
 * drives it through Send, Flush and Input with times it makes up, and Expect compares what was
 * stored. Numbers in the hex are little-endian, so 4000 is a window of 64.
 */
using LightNet;

namespace Tests;

/// <summary>The datagrams here are written by hand: conversation, command, fragment, window, time, number, next expected, length, bytes.</summary>
public class KcpTests
{
    readonly List<string> m_Sent = [];
    readonly Kcp m_Kcp;

    public KcpTests() => m_Kcp = new Kcp(0x11223344, datagram => m_Sent.Add(Convert.ToHexString(datagram)));

    static string Tight(string hex) => hex.Replace(" ", "");
    int Input(string hex, uint now = 0) => m_Kcp.Input(Convert.FromHexString(Tight(hex)), now, ackAtOnce: true);

    /// <summary>
    /// Emptying the list makes the next call cover only what was sent since; without arguments it
    /// asserts silence.
    /// </summary>
    void Expect(params string[] datagrams)
    {
        Assert.Equal(datagrams.Select(Tight), m_Sent);
        m_Sent.Clear();
    }

    [Fact]
    public void Segment_is_sent_again_until_it_is_confirmed()
    {
        m_Kcp.Send([0xAA]);
        m_Kcp.Send([0xBB]);
        m_Kcp.Flush(0x100);
        Expect("44332211 51 00 4000 00010000 00000000 00000000 02000000 AABB");
        m_Kcp.Flush(0x100 + 199);
        Expect();
        // The resend falls due 200 after the first sending: 0x100 + 200 = 0x1C8, written C8010000.
        m_Kcp.Flush(0x100 + 200);
        Expect("44332211 51 00 4000 C8010000 00000000 00000000 02000000 AABB");
        Input("44332211 52 00 8000 C8010000 00000000 01000000 00000000", 0x200);
        m_Kcp.Flush(0x1000);
        Expect();
        Assert.Equal((0, 128), (m_Kcp.WaitSend, m_Kcp.RemoteWindow));
    }

    [Fact]
    public void Segment_that_two_acknowledgements_skip_is_sent_again_at_once()
    {
        for (byte i = 0; i < 3; i++)
        {
            m_Kcp.Send([i]);
            m_Kcp.Flush(0);
        }
        m_Sent.Clear();
        Input("44332211 52 00 4000 00000000 01000000 00000000 00000000", 5);
        m_Kcp.Flush(5);
        Expect();
        // Number 0 is still the next expected, so this is the second acknowledgement to pass it
        // by. The resend at 6 comes long before the 200 are over.
        Input("44332211 52 00 4000 00000000 02000000 00000000 00000000", 6);
        m_Kcp.Flush(6);
        Expect("44332211 51 00 4000 06000000 00000000 00000000 01000000 00");
    }

    [Fact]
    public void What_comes_early_or_twice_is_confirmed_and_read_once_in_order()
    {
        Input("44332211 51 00 2000 07000000 01000000 00000000 01000000 BB");
        Expect("44332211 52 00 4000 07000000 01000000 00000000 00000000");
        Assert.Equal(-1, m_Kcp.PeekSize);
        // Number 0 fills the gap and number 1 is a repeat. Both are confirmed, with a window of
        // 0x3E = 62 because two segments now wait unread.
        Input("44332211 51 00 2000 08000000 00000000 00000000 01000000 AA" + "44332211 51 00 2000 09000000 01000000 00000000 01000000 BB");
        Expect("44332211 52 00 3E00 08000000 00000000 02000000 00000000" + "44332211 52 00 3E00 09000000 01000000 02000000 00000000");
        Assert.Equal((0xAA, 0xBB, -1), (m_Kcp.Receive()[0], m_Kcp.Receive()[0], m_Kcp.PeekSize));
    }

    [Fact]
    public void Shut_window_is_asked_about_and_such_a_question_is_answered()
    {
        Input("44332211 53 00 0000 00000000 00000000 00000000 00000000");
        m_Kcp.Send([1]);
        m_Kcp.Flush(0);
        Expect("44332211 54 00 4000 00000000 00000000 00000000 00000000");
        // The remote window is still 0, so a question goes out and the byte stays behind.
        m_Kcp.Flush(7000);
        Expect("44332211 53 00 4000 00000000 00000000 00000000 00000000");
    }

    /// <summary>
    /// In the last row number 0x40 = 64 is the first outside the window of 0 to 63: Input returns
    /// 0, yet nothing is confirmed or kept.
    /// </summary>
    [Theory]
    [InlineData("44332211 51", -1)]
    [InlineData("45332211 51 00 2000 00000000 00000000 00000000 01000000 AA", -1)]
    [InlineData("44332211 51 00 2000 00000000 00000000 00000000 FFFFFFFF AA", -2)]
    [InlineData("44332211 55 00 2000 00000000 00000000 00000000 01000000 AA", -3)]
    [InlineData("44332211 51 00 2000 00000000 40000000 00000000 01000000 AA", 0)]
    public void Wrong_datagram_changes_nothing(string datagram, int code)
    {
        Assert.Equal((code, -1), (Input(datagram), m_Kcp.PeekSize));
        Expect();
    }
}
