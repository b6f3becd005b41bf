using GameMessages;

namespace Game;

/// <summary>
/// One stay in a custom room, from asking where it is until its match begins or the player has left. It is a copy of a template, feeds
/// the room's <see cref="CustomRoomData"/> and its page, and does what the page asks for.
/// </summary>
public partial class CustomRoomContext : RoomContext
{
    /// <summary>The room is left so many seconds before its server ends it.</summary>
    const int c_ExpiryMargin = 10;

    /// <summary>Seconds for which the room's end is counted down.</summary>
    public int m_ShowExpiredTime = 300;

    /// <summary>By <see cref="CustomRoomType"/>.</summary>
    public UIPage[] m_RoomPage = [];

    ObjectCallback<bool>? m_EnterRoomAction;
    int m_RoomExpiredTime;

    public static CustomRoomContext? instance => GameTeamNetManager.Inst?.Room as CustomRoomContext;

    public CustomRoomData Data { get; private set; } = new(new CustomRoomInfo());
    public IReadOnlyDictionary<uint, CustomRoomData.RoomMemberRoleInfo> roomMembers => Data.m_MemberDict;
    public int roomID => Data.m_RoomInfo.roomID;

    /// <summary>From the first sync until the stay ends.</summary>
    public CustomRoomUI? Page { get => field.IfAlive(); private set; }

    /// <summary>Called on a template: makes the context that takes the place of any other.</summary>
    public CustomRoomContext Instantiate()
    {
        instance?.LeaveAtOnce();
        TeamplayRoomContext.GiveWay();
        return this.Copy();
    }

    /// <summary>Enters a room that has let the player in, or that they have just made.</summary>
    /// <param name="callBack">Hears once whether its page has opened.</param>
    public void Initiate(CustomRoomInfo roomInfo, ObjectCallback<bool>? callBack)
    {
        (Data, m_EnterRoomAction) = (CustomRoomData.FactoryFunc(roomInfo), callBack);
        this.WhileShown().Send(new HttpRequestCustomRoomServer { roomID = roomID }, server =>
            Connect(server.ip, server.port, server.roomAuthKey, server.time), Dismiss);
    }

    /// <summary>The same with an invitation, which brings the address and a seat.</summary>
    public void Initiate(uint invitorRoleID, string ip, int port, string authKey, int timestamp, CustomRoomInfo roomInfo,
        ObjectCallback<bool>? callBack, int posID, int tag)
    {
        (Data, m_EnterRoomAction) = (CustomRoomData.FactoryFunc(roomInfo), callBack);
        (Data.m_InvitorRoleID, Data.m_PosIDSelf, Data.m_TagSelf) = (invitorRoleID, posID, tag);
        Connect(ip, port, authKey, timestamp);
    }

    public override PlayerPublicInfo? GetPublicInfo(uint roleID) => roomMembers.GetValueOrDefault(roleID)?.info;

    public void ChangeState(int state, int posID, int tag) => Link.Send(new CmdCustomRoomSubmitState { State = state, posID = posID, tag = tag });

    public void RemoveOtherPlayer(uint roleID) => Link.Send(new CmdCustomRoomKick { roleID = roleID });

    public override void OnCustomRoomSync(RpcCustomRoomMemberSync msg)
    {
        if (m_Ending) return;
        if (!Data.OnCustomRoomSync(msg, ChangeState))
        {
            EndWith(Localization.CustomRoomKickNotification);
            return;
        }
        if (Page == null) OpenPage();
        Page?.OnCustomRoomSync(msg);
    }

    void OpenPage()
    {
        networkWait = false;
        UIPage? template = m_RoomPage.ElementAtOrDefault(Data.m_RoomInfo.roomType);
        // A page that is shown alone enters a room for itself.
        if (template != null && UILobby.Current?.IsCurrentPage(template) == false) UILobby.Current.GoToPage(template);
        Page = UILobby.Current?.CurrentPage()?.Owner.Get<CustomRoomUI>();
        if (Page == null)
        {
            EndWith(Localization.CanNotJoinCustomRoom);
            return;
        }
        Page.SetRoomInfo(this);
        TellEntered(true);
    }

    void TellEntered(bool entered) => Events.Take(ref m_EnterRoomAction)?.Invoke(entered);

    /// <summary>The first expiry that is heard of while the page is open counts.</summary>
    void OnHeartbeat(HttpResponseCustomRoomHeartbeat answer)
    {
        if (answer.expiredTime == 0 || m_RoomExpiredTime != 0 || Page == null) return;
        m_RoomExpiredTime = answer.expiredTime;
        int leftTime = SecondsLeft - m_ShowExpiredTime;
        Debugger.Log($"leftTime:{leftTime} NowTime:{UtcTimeStamp.Now}");
        this.After(Math.Max(0, leftTime), CheckExpired);
    }

    int SecondsLeft => m_RoomExpiredTime - c_ExpiryMargin - UtcTimeStamp.Now;

    void CheckExpired() => Page?.ShowExpired(SecondsLeft);
}
