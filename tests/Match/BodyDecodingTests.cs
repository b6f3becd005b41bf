/*
 * Feeds records to SlitherBodyDataManager and compares the points of the body it keeps. TellWhole
 * gives a body with its id and slot. TellWay then moves it by new heads and names only the slot,
 * so a whole body must come first. Body reads the result back, times 256 to return to the units of
 * the records.
 */
using System.Globalization;
using System.Numerics;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Bodies from hand-made records. Points are written "x,y x,y", in body units.</summary>
public sealed class BodyDecodingTests
{
    const uint c_Snake = 7;
    const byte c_Slot = 3;

    readonly SlitherBodyDataManager m_Decoder = new();
    readonly List<SlitherBodyData> m_Decoded = [];

    static Vector2[] Points(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(static point => Array.ConvertAll(point.Split(','), static part => float.Parse(part, CultureInfo.InvariantCulture)))
        .Select(static parts => new Vector2(parts[0], parts[1]))];

    IEnumerable<Vector2> Body => m_Decoder.FindSlitherBodyData(c_Snake)!.BaseInfo.points.Select(static point => point * 256);

    void TellWhole(string head, string step, string entries) => m_Decoder.OnSlitherBodyBaseSync(new RpcSlitherBodyBaseSync_2
    {
        slithers = [new() { id = c_Snake, lid = c_Slot, head = Points(head)[0], headLen = Points(step)[0], points = Points(entries) }],
    }, m_Decoded);

    void TellWay(byte slot, string heads, int count) => m_Decoder.OnSlitherBodyFactorsSync(new RpcSlitherBodyFactorsSync_2
    {
        slithers = [new() { lid = slot,
            headAndPCounts = [.. Points(heads).Select(head => new SlitherHeadAndPCount { head = head, pointsCount = (ushort)count })] }],
    }, m_Decoded);

    /// <summary>
    /// Each entry changes the step: (3,-4) and (1,1) give (4,-3), so 103,196 leads to 107,193.
    /// After 127,0 the next two entries make one wide change, 0 * 127 + 5 and 1 * 127 - 2, so the
    /// step becomes (9,122) and the point 116,315. A wide change cut short is dropped.
    /// </summary>
    [Theory]
    [InlineData("1,1 127,0 0,5 1,-2", "100,200 103,196 107,193 116,315")]
    [InlineData("", "100,200")]
    [InlineData("1,1 127,0 0,5", "100,200 103,196 107,193")]
    public void A_whole_body_is_its_head_and_the_changes_of_its_steps(string entries, string body)
    {
        TellWhole("100,200", "3,-4", entries);
        Assert.Equal(Points(body), Body);
    }

    /// <summary>
    /// In the first case the second point goes 0.8 of the way to where the head was: 10 + 0.8 * 4 =
    /// 13.2, kept as 13. A count of 6 adds one point only, a copy of the last.
    /// </summary>
    [Theory]
    [InlineData("18,0", 3, "18,0 13,0 8,0")]
    [InlineData("18,0", 6, "18,0 13,0 8,0 8,0")]
    [InlineData("18,0", 2, "18,0 13,0")]
    [InlineData("14,0", 2, "14,0 10,0 8,0")]
    [InlineData("18,0", 0, "18,0 10,0 8,0")]
    [InlineData("14,0 14,0", 3, "14,0 13,0 8,0")]
    public void A_body_follows_its_head(string heads, int count, string body)
    {
        PlayedMatch.Begin(GamePlayMode.SINGLE).SceneInitialize!.frameStep = 0.8f;
        // The last point is so near to the one before it that it rests.
        TellWhole("14,0", "-4,0", "2,0");
        TellWay(c_Slot, heads, count);
        Assert.Equal(Points(body), Body);
    }

    /// <summary>
    /// The second point's x is -127 + 0.25 * 127 = -95.25 and becomes -96: down, not towards zero.
    /// </summary>
    [Fact]
    public void The_older_records_move_a_body_too_and_round_down()
    {
        PlayedMatch.Begin(GamePlayMode.SINGLE).SceneInitialize!.frameStep = 0.25f;
        m_Decoder.OnSlitherBodyBaseSync(new RpcSlitherBodyBaseSync { slithers = [new() { id = c_Snake, headLen = new(-127, 9), points = Points("124,0") }] },
            m_Decoded);
        m_Decoder.OnSlitherBodyFactorsSync(new RpcSlitherBodyFactorsSync { slithers = [new() { id = c_Snake, heads = Points("5,5"), pointsCounts = [] }] },
            m_Decoded);
        Assert.Equal(Points("5,5 -96,6 -130,15"), Body);
    }

    [Fact]
    public void The_way_of_an_unknown_snake_is_left_out()
    {
        TellWhole("14,0", "-4,0", "0,0");
        TellWay(c_Slot + 1, "18,0", 3);
        Assert.Empty(m_Decoded);
        // Slot 3 was known until here, so Forget has to drop it along with the body.
        m_Decoder.Forget(c_Snake);
        TellWay(c_Slot, "18,0", 3);
        Assert.Empty(m_Decoded);
    }
}
