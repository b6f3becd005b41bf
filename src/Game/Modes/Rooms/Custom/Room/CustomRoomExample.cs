/*
 * Enters a live room by itself, so that its page can be shown without a click in the list.
 * ShowExample asks the server for rooms of m_Type, takes the first without a password and with
 * status and flag 0, and starts a CustomRoomContext on it once the password check has answered.
 * The states then act on the page and the running context.
 */
using GameMessages;

namespace Game;

/// <summary>Takes a room's page that is shown alone into a room of the list.</summary>
public class CustomRoomExample : Component, IExample
{
    public CustomRoomType m_Type;
    public CustomRoomContext m_Context;

    CustomRoomUI Page => Owner.Get<CustomRoomUI>()!;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("inviting", () => Page.OnInviteAnyClick()),
        new("leader", Lead) { MadeUp = true },
    ];

    void IExample.ShowExample() => this.WhileShown().Send(new HttpRequestGetCustomRoomLists { roomType = (int)m_Type, search = "", end = 9 }, list =>
    {
        CustomRoomInfo room = list.infos.First(static room => room is { pwdFlag: 0, roomStatus: 0, roomFlag: 0 });
        this.WhileShown().Send(new HttpRequestCheckRoomPwd { roomID = room.roomID, pwd = "" }, _ => m_Context.Instantiate().Initiate(room, null));
    });

    /// <summary>With a spectator, in the room's last minutes.</summary>
    void Lead()
    {
        if (CustomRoomContext.instance is not { } room) return;
        CustomRoomData.RoomMemberRoleInfo[] members = [.. room.roomMembers.Values];
        // The first member moves to position PlayerSeats, where the spectators' seats begin, and
        // the others stay: with 8 player seats, 0 to 7, that is position 8.
        int[] seats = [room.Data.PlayerSeats, .. members.Skip(1).Select(static member => member.position)];
        room.OnCustomRoomSync(new RpcCustomRoomMemberSync
        {
            roomID = room.roomID, leaderRoleID = LocalDataCenter.MyRoleID, posIDs = seats, tags = Array.ConvertAll(seats, room.Data.CheckTag),
            roleID = Array.ConvertAll(members, static member => member.roleID), info = Array.ConvertAll(members, static member => member.info!),
            State = Array.ConvertAll(members, static _ => 1), eventRoleIDs = [], eventIDs = [],
        });
        Page.ShowExpired(280);
    }
}
