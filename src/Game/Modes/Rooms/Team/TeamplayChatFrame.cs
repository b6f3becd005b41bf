using GameMessages;

namespace Game;

/// <summary>The chat of a room of any kind. The room's server hands each line to all members, the writer too.</summary>
public sealed class TeamplayChatFrame : GameTeamNetBehaviour
{
    public TeamplayChatMessageItem m_MessageItemPrefab;

    /// <summary>The most lines that are kept.</summary>
    public int m_MessageQueueLength = 100;
    public ScrollRect m_DisplayView;
    public InputField m_InputField;

    /// <summary>Shown until something is said.</summary>
    public SceneObject? m_Silence;

    /// <summary>The page that opens a room where there is none yet; custom rooms need none.</summary>
    public TeamplayRoomUI? m_TeamplayRoomUI;

    readonly Queue<TeamplayChatMessageItem> m_MessageQueue = [];
    readonly Stack<TeamplayChatMessageItem> m_MessageItemPool = [];

    public void OnEnterClicked()
    {
        string line = m_InputField.Value;
        m_InputField.Value = "";
        if (line != "") SendTeamMessage(line);
        else m_InputField.Focus();
    }

    /// <summary>Opens the room first where there is none; until then the line waits in the field. One that can't go out returns there.</summary>
    public void SendTeamMessage(string buff)
    {
        VoidCallback giveBack = this.WhileShown().Guard(() => m_InputField.GiveBack(buff));
        if (Link.Room == null && m_TeamplayRoomUI != null)
        {
            giveBack();
            m_TeamplayRoomUI.ConnectToTeamServer(OnEnterClicked);
        }
        else if (!Link.IsConnected)
        {
            Debugger.Log("TeamServer Not Connected");
            giveBack();
        }
        else LocalPlayerDatabase.CheckText(TextType.ROOM_CHAT, false, buff,
            static reviewed => Link.Send(new CmdTeamForward { buff = reviewed.data, bubbleID = LocalPlayerDatabase.PlayerInfo?.currentBubbleBox ?? 0 }),
            onFailure: giveBack);
    }

    public override void OnTeamForward(RpcTeamForward msg)
    {
        if (Link.Room?.GetPublicInfo(msg.fromRoleID) is not { } writer)
        {
            Debugger.LogWarning($"Received chat msg from role does not exists!roleID={msg.fromRoleID}");
            return;
        }
        TeamplayChatMessageItem line = Spawn();
        line.Owner.Name = writer.name;
        if (!line.Create(writer.name, msg.buff, msg.fromRoleID, msg.bubbleID, writer))
        {
            Debugger.LogError("Failed to send chat message");
            Recycle(line);
            return;
        }
        if (m_MessageQueue.Count >= m_MessageQueueLength) Recycle(m_MessageQueue.Dequeue());
        m_MessageQueue.Enqueue(line);
        m_Silence?.SetActive(false);
        m_DisplayView.VerticalNormalizedPosition = 0;
    }

    protected override void OnCreated() { }

    protected override void OnEnabled() => ListenWhileShown();

    protected override void OnDisabled()
    {
        while (m_MessageQueue.TryDequeue(out TeamplayChatMessageItem? line)) Recycle(line);
        m_InputField.Value = "";
        m_Silence?.SetActive(true);
    }

    TeamplayChatMessageItem Spawn()
    {
        if (!m_MessageItemPool.TryPop(out TeamplayChatMessageItem? line)) line = m_MessageItemPrefab.Copy(m_DisplayView.Content);
        line.Owner.SetActive(true);
        SiblingOrder.SetAsLastSibling(line.Owner);
        return line;
    }

    void Recycle(TeamplayChatMessageItem line)
    {
        line.Owner.SetActive(false);
        m_MessageItemPool.Push(line);
    }
}
