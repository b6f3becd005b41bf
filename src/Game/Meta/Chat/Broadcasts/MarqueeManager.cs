/*
 * Collects announcements by id and plays them in two lanes of the lobby. Ids given to
 * SyncMarqueeIds wait for CheckMarqueeQueue, which runs every second and requests those not yet in
 * MarqueeRecords. The answer enters them there and in ReadyMarquees, from which the checks feed
 * the lanes. Both lists are static, so the answer needs no living instance.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The servers' announcements that run through the lobby. Each is fetched once, and shown as often as it asks for.</summary>
public class MarqueeManager : Component, IExample
{
    /// <summary>This channel repeats an announcement until the servers name another.</summary>
    const int c_LastingChannel = 1, c_Endless = 999_999;

    public MarqueeChannel m_NormalChannel, m_SpecialChannel;

    int[] m_CMIds = [];
    int m_SpecialID;

    public static MarqueeManager? Instance { get => field.IfAlive(); private set; }
    public static bool NormalChannelDisplaying => Instance is { m_NormalChannel.Displaying: true };

    /// <summary>Something stands in either lane.</summary>
    public static bool IsRunning => Instance is { m_NormalChannel.Displaying: true } or { m_SpecialChannel.Displaying: true };
    public static bool IsShow => UILobby.Current is { LoadModuleWaiting: false } && GiftBroadcastContext.LobbyBroadcastEnable;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("marquees", () =>
        {
            m_NormalChannel.EnterChannel(new() { content = "恭喜 豆沙包 得到了“小橙糖”！", function = 2000001 });
            m_SpecialChannel.EnterChannel(new() { content = "红包雨正在下，快去聊天里抢钻石！" });
        }) { MadeUp = true },
        new("banners", BroadcastPanel.AnnounceExamples) { MadeUp = true },
    ];

    public void SyncMarqueeIds(int[] ids)
    {
        // An empty list leaves the waiting ids alone; any other replaces them.
        if (ids.Length > 0) m_CMIds = ids;
    }

    /// <summary>Withdraws every lasting announcement but this one.</summary>
    public void SyncSpecialChannel(int specialId)
    {
        ReadyMarquees.RemoveAll(marquee => marquee.channel == c_LastingChannel && marquee.marqueeID != specialId);
        // Only a changed id empties the lane, so a repeated sync doesn't cut off what is running.
        if (specialId != m_SpecialID) m_SpecialChannel.Clear();
        m_SpecialID = specialId;
    }

    public void HideAll()
    {
        m_NormalChannel.Clear();
        m_SpecialChannel.Clear();
    }

    public void CheckMarqueeQueue()
    {
        // Until the lobby can show them, timers stand still and ids wait unrequested.
        if (!IsShow) return;
        RequestMarquees();
        // Entries are removed on the way, hence the copy.
        foreach (MarqueeInfo marquee in ReadyMarquees.ToArray())
        {
            // The last showing ignores the timer. With loops 2 and timer 3, three checks pass, the
            // fourth shows it and leaves loops at 1, and the fifth shows it again and removes it.
            if (marquee.loops <= 1) ReadyMarquees.Remove(marquee);
            else if (marquee.timer-- >= 1) continue;
            marquee.loops--;
            marquee.SetTimer();
            (marquee.channel == 0 ? m_NormalChannel : m_SpecialChannel).EnterChannel(marquee);
        }
    }

    public static void OnHttpRequestMarquees(HttpResponseMarquee answer)
    {
        foreach (MarqueeInfo marquee in answer.marquees ?? [])
        {
            // An id named again before its answer came is requested twice; the second answer is
            // dropped here.
            if (MarqueeRecords.Contains(marquee.marqueeID)) continue;
            if (marquee.channel == c_LastingChannel) marquee.loops = c_Endless;
            ReadyMarquees.Add(marquee);
            MarqueeRecords.Add(marquee.marqueeID);
        }
    }

    protected override void OnCreated() => Instance = this;
    protected override void OnEnabled() => this.WhileShown().Every(0, 1, CheckMarqueeQueue);

    /// <summary>What fails is asked for again when the servers name it the next time.</summary>
    void RequestMarquees()
    {
        if (m_CMIds.Length == 0) return;
        int[] unseen = [.. m_CMIds.Except(MarqueeRecords)];
        // Emptied before sending, or the next check would ask again while the answer is under way.
        m_CMIds = [];
        if (unseen.Length > 0) GameHttpManager.Inst?.SendNoWait(new HttpRequestMarquee { marqueeIDs = unseen }, OnHttpRequestMarquees);
    }
}
