/*
 * Opens the real social page on a running server, swaps its rows for as many made-up friends as
 * the case asks for, and then measures frames of scrolling. Entering, stepping and leaving are
 * borrowed from LobbyBenchmarks, whose server must be handed back to Leave at the end.
 */
using Backend;
using BenchmarkDotNet.Attributes;
using Game;
using GameMessages;
using LightUI;

namespace Benchmarks;

/// <summary>A frame of a fast glide through the list of friends, with its real rows. Budget: 1,000 friends take no longer than 20.</summary>
[MemoryDiagnoser]
public class FriendListBenchmarks
{
    BackendServer m_Servers = null!;
    UIScrollRect m_Scroll = null!;

    [Params(20, 1000)]
    public int Friends { get; set; }

    [GlobalSetup]
    public void Prepare()
    {
        m_Servers = LobbyBenchmarks.EnterLobby();
        LobbyBenchmarks.Settle();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.Social);
        while (SocialUI.Inst?.Owner.GetBelow<FollowItem>() == null) LobbyBenchmarks.Step();
        SocialViewUI view = SocialUI.Inst.Owner.GetBelow<SocialViewUI>()!;
        UIDataScrollView list = view.m_UIDataScrollView;
        // The looks come from rows the server has filled, so at least one must be there. They are
        // dealt out in turn to the made-up friends below.
        PlayerPublicInfo[] looks = [.. Enumerable.Range(0, list.ItemCount)
            .Select(row => ((CommonDataCollection)list.Args[row].val!).Get<FollowData>("entry").publicInfos)];
        uint[] ids = [.. Enumerable.Range(0, Friends).Select(static i => 3000000 + (uint)i)];
        (LocalPlayerDatabase.Follows!.followIDs, LocalPlayerDatabase.Follows.friendIDs, list.OnRequestData) = (ids, ids, null);
        list.SetItems(CommonDataCollection.Rows(ids, id =>
            CommonDataCollection.Of("entry", new FollowData { roleID = id, publicInfos = looks[id % looks.Length] })
            .With("socialViewUI", view).With("followType", FollowType.FOLLOW)));
        m_Scroll = list.m_ScrollRect;
        LobbyBenchmarks.Step();
    }

    [GlobalCleanup]
    public void End() => LobbyBenchmarks.Leave(m_Servers);

    /// <summary>A new row every third frame.</summary>
    [Benchmark]
    public void Scroll()
    {
        // The remainder takes the glide back to the top when it passes the end, so it can go on
        // for any number of frames.
        m_Scroll.Scrolled = (m_Scroll.Scrolled + 48) % (m_Scroll.ContentSize - m_Scroll.ViewSize);
        LobbyBenchmarks.Step();
    }
}
