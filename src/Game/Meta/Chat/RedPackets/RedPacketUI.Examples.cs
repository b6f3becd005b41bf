/*
 * Feeds the window its example views. ShowExample requests the invitation status and hands the
 * first packet of the reply to SetInfo, with sender 0 and no player info. The received and records
 * states work on whatever packet m_Sent holds, while the others build one of their own through
 * ShowFromStranger.
 */
using GameMessages;

namespace Game;

// Seen alone, it shows the packet that the game itself has out for the day.
public partial class RedPacketUI : IExample
{
    IEnumerable<ExampleState> IExample.States =>
    [
        new("word", () => ShowFromStranger(RedPacketUIState.Unreceived, "芝麻开门")) { MadeUp = true },
        new("received", () => Context.OpenRedPacket(ID, UpdateUIStateByState, "")),
        new("records", OnOpen),
        new("empty", () => ShowFromStranger(RedPacketUIState.RunOut)) { MadeUp = true },
        new("returned", () => ShowFromStranger(RedPacketUIState.SenderExpired)) { MadeUp = true },
        new("expired", () => ShowFromStranger(RedPacketUIState.OthersExpired)) { MadeUp = true },
    ];

    string IExample.Event => nameof(RedPacketParameterType.RedPacketRain);

    void IExample.ShowExample() => Opening.Send(new HttpRequestBeInvitedStatus(), news => SetInfo(new(0, null, news.myRedPacks[0].redPacket)));

    void ShowFromStranger(RedPacketUIState view, string password = "")
    {
        m_Sent = new(1, LocalPlayerDatabase.PlayerInfo?.publicInfo,
            new RedPacket { id = "example", message = "恭喜发财，大吉大利", password = password, flag = RedPacketParameterType.Follow });
        // Sets the view directly, since UpdateUIStateByState would ask the context about the id
        // "example" instead.
        SetUIState(view);
    }
}
