using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// Asks the servers again and again what others have sent the player, and keeps it in an envelope over the lobby or a watched match.
/// The same answer brings the marquees and the broadcasts of gifts.
/// </summary>
public partial class FriendInvitePanel : Component, IExample
{
    const float c_ShortestInterval = 10;

    /// <summary>Seconds after which the lobby asks by itself: for the first time, and since the last question.</summary>
    const int c_FirstPatience = 5, c_Patience = 20;

    [OutlivesLogin] static FriendInvitePanel? s_Inst;

    /// <summary>Invitations that came while a match was watched, for the panel of the lobby: the servers tell of each once.</summary>
    [PerLogin] static readonly List<InviterInfo> s_Waiting = [];

    /// <summary>Shows again what the servers tell of once and nobody has read yet: a match may begin before the envelope is opened.</summary>
    [PerLogin] static readonly List<Action<FriendInvitePanel>> s_Unread = [];

    public FriendInviteItem m_ItemTemplate;
    public SceneObject m_Container;

    bool m_StartedPolling;
    float m_LastInterval = c_ShortestInterval;
    int m_LastRequestTimestamp, m_StartTimestamp;

    public static FriendInvitePanel? Inst => s_Inst.IfAlive();

    public void StartPollingQuery()
    {
        if (m_StartedPolling) return;
        m_StartedPolling = true;
        Schedule(1, c_ShortestInterval);
        Debugger.Log("StartPollingQuery");
    }

    public void RequestBeInvitedStatus()
    {
        HttpRequestBeInvitedStatus request = new();
        if (GiftBroadcastContext.Inst is { } seen)
            (request.lastBroadcastGiftTime, request.lastMyGiftTime, request.lastRedPacksTS) =
                (seen.LastBroadcastGiftTimestamp, seen.LastMyGiftTimestamp, seen.LastBroadcastRedPacketTimestamp);
        m_LastRequestTimestamp = UtcTimeStamp.Now;
        GameHttpManager.Inst?.SendNoWait(request, static answer =>
        {
            if (Inst is { } panel)
            {
                panel.OnHttpRequestBeInvitedStatus(answer);
                return;
            }
            // A match has begun meanwhile, and the servers tell of each thing once. Invitations may have run out by then.
            s_Waiting.AddRange(answer.inviters ?? []);
            answer.inviters = [];
            Presentation.OutsideMatch(() => Inst?.OnHttpRequestBeInvitedStatus(answer));
        });
    }

    public void OnHttpRequestBeInvitedStatus(HttpResponseBeInvitedStatus msg)
    {
        OnBeInvitedStatusChanged.Raise(msg);
        if (!GameRuntimeMP.InGame) s_Waiting.RemoveAll(static earlier => !StillWaits(earlier));
        s_Waiting.AddRange(msg.inviters ?? []);
        if (!GameRuntimeMP.InGame) ShowInvitations();
        if (msg.jackpotSugarBeanGiver is { Length: > 0 }) ShowSugarBeans(msg.jackpotSugarBeanGiver);
        ShowGuildNews(msg);
        MarqueeManager.Instance?.SyncMarqueeIds(msg.marqueeIDs ?? []);
        MarqueeManager.Instance?.SyncSpecialChannel(msg.specialID);
        float interval = Math.Max(msg.pollingInterval, c_ShortestInterval);
        if (interval != m_LastInterval) Schedule(interval, interval);
    }

    protected override void OnCreated()
    {
        (s_Inst, m_StartTimestamp) = (this, UtcTimeStamp.Now);
        new UIScope(this).Listen(ref GameMsgUdpService.OnEventCallback, OnUdpRefresh);
        UILobby.OnUIEntered.Add(FindRoom);
        UILobby.OnUIExited.Add(FindRoom);
        if (!GameRuntimeMP.InGame) s_Unread.ForEach(show => show(this));
    }

    protected override void OnFrame()
    {
        UpdateEnvelope();
        if (GameRuntimeMP.InGame) return;
        int due = m_LastRequestTimestamp == 0 ? m_StartTimestamp + c_FirstPatience : m_LastRequestTimestamp + c_Patience;
        if (UtcTimeStamp.Now > due) RequestBeInvitedStatus();
    }

    void OnUdpRefresh(RpcMsgEvent evt)
    {
        if (evt.moduleID != GameMsgUdpService.Invitations) return;
        Debugger.Log("FriendInvitePanel Udp get invite.");
        RequestBeInvitedStatus();
    }

    void Schedule(float first, float interval)
    {
        m_LastInterval = interval;
        this.Cancel(RequestBeInvitedStatus);
        this.Every(first, interval, RequestBeInvitedStatus);
    }

    void Tell(Action<FriendInvitePanel> show)
    {
        if (!IsUnfolded) s_Unread.Add(show);
        show(this);
    }

    T? Add<T>(T? template) where T : Component => template?.Copy(m_Container);
    List<T> Rows<T>() where T : Component => m_Container.GetAllBelow<T>();

    void IExample.ShowExample() => ExampleFriend.FetchSeveral(this.WhileShown(), 3, friends =>
    {
        Unfold(true);
        Add(m_ItemTemplate)!.SetInfo(new InviterInfo { roleID = friends[0].roleID, publicInfo = friends[0].publicInfos }, c_RoomSeconds);
        Add(m_ItemTemplate)!.SetInfo(new InviterInfo { roleID = friends[1].roleID, publicInfo = friends[1].publicInfos }, c_RoomSeconds);
    });

    IEnumerable<ExampleState> IExample.States =>
    [
        new("folded", () => this.WhileShown().After(.5f, () => Unfold(false))),
        new("rooms", () => ExampleFriend.FetchSeveral(this.WhileShown(), 3, friends =>
        {
            m_Container.DestroyChildren();
            s_Waiting.AddRange([.. friends.Take(2).Select(static (friend, i) => new InviterInfo
            {
                roleID = friend.roleID, publicInfo = friend.publicInfos, teamID = 1, roomGradeId = i * GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE,
                specType = (int)SpecialGameType.JOY,
            })]);
            ShowInvitations();
            ShowSugarBeans([new PlayerRoleInfo { roleID = friends[2].roleID, publicInfo = friends[2].publicInfos }]);
        })) { MadeUp = true },
    ];
}
