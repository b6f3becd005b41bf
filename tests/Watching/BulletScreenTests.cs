/*
 * Hands spectators' words directly to a copied bullet layer and checks what becomes of them in the
 * word queue and in the rows of flowers. xUnit builds the class anew for each test, so both fields
 * start from a fresh layer. Time moves only when a test steps frames, and what is awaited has to
 * be stepped for. The system lines are tested on a template of their own.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The panels for spectators' words alone, for records as servers send them.</summary>
public class BulletScreenTests : GameTest
{
    readonly BulletData m_Bullets;
    readonly InGameFlowerPanel m_Cheers;

    public BulletScreenTests()
    {
        SceneObject layer = Templates.Find("BulletLayer")!.Copy(Root);
        (m_Bullets, m_Cheers) = (layer.GetBelow<BulletData>()!, layer.GetBelow<InGameFlowerPanel>()!);
        layer.GetBelow<InGameBulletScreenArea>()!.Destroy();
        Step();
    }

    string[] Rows => [.. m_Cheers.Owner.GetAllBelow<InGameFlowerItem>().Select(static row => $"{row.m_NameText.Value}:{row.m_NumText.Value}")];

    static RpcWitnessWords Words(uint sender, int wordID) => new() { type = 1, id = sender, name = $"p{sender}", wordID = wordID };

    /// <summary>
    /// The cast drops any fraction of a step, so a wait may come out one frame short; 2.2 seconds
    /// are about 110 frames.
    /// </summary>
    static void Pass(double seconds) => Step((int)(seconds / .02), .02);

    void SendFlowers(uint sender, int count)
    {
        for (int i = 0; i < count; i++) m_Cheers.OnRpcWitnessWords(Words(sender, 0));
    }

    /// <summary>
    /// The surplus is not constant: for role 7 it is 5 at 12 spectators, 11 at 20 and 35 at 100.
    /// The largest uint checks that a high ID still gives a small positive surplus.
    /// </summary>
    [Theory]
    [InlineData(3, 1000007, 10), InlineData(0, uint.MaxValue, 5), InlineData(12, 7, 17), InlineData(20, 7, 31), InlineData(100, 7, 135)]
    public void The_list_shows_more_spectators_than_there_are(int real, uint roleID, int shown) =>
        Assert.Equal(shown, WitnessItem.FakeWitnessCount(real, roleID));

    [Fact]
    public void Flowers_are_summed_for_two_seconds_and_only_the_latest_hundred_words_wait()
    {
        for (int i = 0; i < 5; i++) m_Bullets.OnRpcWitnessWords(Words(7, 0));
        Assert.Equal("", m_Bullets.DequeueWords());
        Pass(2.2);
        Assert.Contains("5朵花", m_Bullets.DequeueWords());

        // Whoever is watched next was not given them.
        m_Bullets.OnRpcWitnessWords(Words(7, 0));
        m_Bullets.Clear();
        Pass(2.2);
        Assert.Equal("", m_Bullets.DequeueWords());

        // Word 1 is queued without the flowers' delay. 101 senders overfill the queue by one, so
        // p1 is dropped and p2 comes out first.
        for (uint sender = 1; sender <= 101; sender++) m_Bullets.OnRpcWitnessWords(Words(sender, 1));
        Assert.Contains("p2：", m_Bullets.DequeueWords());
    }

    [Fact]
    public void The_sixth_flower_brings_a_row_and_a_fourth_sender_takes_the_first_ones_place()
    {
        SendFlowers(1, 5);
        Pass(1);
        Assert.Empty(Rows);
        foreach (uint sender in new uint[] { 1, 2, 3 })
        {
            // Sender 1 already has five flowers, so a single one completes its six.
            SendFlowers(sender, sender == 1 ? 1 : 6);
            Pass(.6);
        }
        Assert.Equal(["p1:6", "p2:6", "p3:6"], Rows);

        // Two gifts of ten must read 11, not 20.
        m_Cheers.OnRpcWitnessWordsGift(new() { id = 4, name = "p4", wordID = 8, cnt = 10 });
        m_Cheers.OnRpcWitnessWordsGift(new() { id = 4, name = "p4", wordID = 8, cnt = 10 });
        Pass(1.2);
        Assert.Equal(["p2:6", "p3:6", "p4:11"], Rows);

        SendFlowers(5, 1);
        // Inactive rows are searched too, so a row that was merely hidden would fail here.
        Pass(6);
        Assert.Empty(m_Cheers.Owner.GetAllBelow<InGameFlowerItem>(inactiveToo: true));
    }

    [Fact]
    public void Each_filtered_line_shows_its_own_words()
    {
        var lines = Templates.Make<InGameFilterSysBroadCast>("RoyaleSysInfo", Root)!;
        Step();
        InGameSysInfo.Inst!.DoLocalSysInfoWords(70002);
        Step(2);
        Assert.Equal([true, false], lines.m_SysInfos.Select(static line => line.m_Content.Active));
        // The second word must light its own line and leave the first one lit.
        InGameSysInfo.Inst.DoLocalSysInfoWords(70013);
        Step(2);
        Assert.Equal([true, true], lines.m_SysInfos.Select(static line => line.m_Content.Active));
    }
}
