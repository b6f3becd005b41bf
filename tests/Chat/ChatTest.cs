/*
 * Gives the chat tests shorthands for the chat's singletons, steps that press through the chat
 * window, and bare links to the relay on which a test plays a second player. A test calls OpenChat
 * first; Field, Bubbles and Say then work on whichever view is current. JoinChannel and
 * JoinPrivate fetch an authKey in the name of the given player and leave the connecting and
 * registering to Connect.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Base of tests in which the player chats, with invented people or with a second player on the same servers.</summary>
public abstract class ChatTest(Scenario? scenario = null) : PlayingTest(scenario)
{
    protected static GameIRCPublicChannelManager Public => GameIRCPublicChannelManager.instance!;
    protected static GameIRCUnionManager Guild => GameIRCUnionManager.instance!;
    protected static GameIRCPeerManager Private => GameIRCPeerManager.instance!;
    protected static RelayChatUI Window => RelayChatUI.instance!;
    protected static InputField Field => Window.CurrentView.m_InputPane.m_InputField;

    /// <summary>The texts in the bubbles that are in view.</summary>
    protected static string[] Bubbles =>
        [.. Window.CurrentView.Owner.GetAllBelow<RelayChatMessageItem>().Where(static row => row.message is { Running: true })
            .Select(static row => row.message!.Value)];

    protected static string[] Texts(ConversationData conversation) => [.. conversation.messagesData.Select(static message => message.text)];

    protected static string Custom(ChatType type, int[] numbers, params string[] words) =>
        new CustomChat { chatType = type, parameter = numbers, stringParameter = words }.ToMessageText();

    /// <summary>
    /// The packet travels as JSON inside JSON: written out first, then carried as the one string
    /// parameter of the custom chat.
    /// </summary>
    protected static string RedPacket(string id, RedPacketType type = RedPacketType.Group) =>
        Custom(ChatType.REDPACKET, [], Json.Write(new RedPacket { id = id, type = type, message = "恭喜" }));

    /// <summary>A line as the relay sends it.</summary>
    protected static RpcRelayChatChannelReceive Line(string text, uint from = 2000001, int secondsAgo = 0) =>
        new() { roleID = from, playerInfo = LocalPlayerDatabase.PlayerInfo!.publicInfo, data = text, timeStamp = UtcTimeStamp.Now - secondsAgo };

    protected void OpenChat(string tab = "PublicTab")
    {
        // Skipped when the lobby is already the active scene, so a test may call this after
        // entering by itself.
        if (Scenes.Active.Name != UILobby.LobbyName) EnterLobby();
        Press("OpenChat");
        Press(tab);
        Wait(.5);
    }

    /// <summary>Presses one of several things of the same name, once no wait lies over it.</summary>
    protected void Choose(SceneObject row)
    {
        // Press goes by name, so the row gets one of its own; two rows chosen in the same frame
        // would share it.
        row.Name = $"Chosen{Clock.FrameCount}";
        Press(row.Name);
    }

    protected void Say(string text)
    {
        Field.Value = text;
        Press("EnterButton");
        Wait(.5);
    }

    protected BareLink Connect(LightNet.CmdOrRpc register)
    {
        BareLink link = BareLink.Open(Servers.World.Links.Host, Servers.World.Links.TcpPort);
        // The registration may go out only after the link has reported that it is connected.
        Until("the link stands", () => link.Events.Contains("connected"));
        link.Send(register);
        Wait(.2);
        return link;
    }

    /// <summary>
    /// Without a channel this joins the one the player is in, so the player must have one by then.
    /// </summary>
    protected BareLink JoinChannel(uint player, int? channel = null) => Connect(new CmdRelayChatChannelRegister
    {
        roleID = player, playerInfo = LocalPlayerDatabase.PlayerInfo!.publicInfo,
        authKey = AskAs(player, new HttpRequestIRCChannelServer { channelMaskID = channel ?? Public.channelMaskID }).authKey,
    });

    protected BareLink JoinPrivate(uint player) => Connect(new CmdRelayChatPeerRegister
    {
        roleID = player, playerInfo = LocalPlayerDatabase.PlayerInfo!.publicInfo, authKey = AskAs(player, new HttpRequestIRCPeerServer()).authKey,
    });
}
