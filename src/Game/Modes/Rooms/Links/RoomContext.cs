using GameMessages;

namespace Game;

/// <summary>The client's side of a room of any kind: whether the link to it stands, and the wait for its answers.</summary>
public abstract class RoomContext : GameTeamNetBehaviour
{
    /// <summary>Seconds between heartbeats (the link's keep-alive), and for any answer of the room's server.</summary>
    public int m_HeartbeatInterval = 40, m_NetworkWaitTimeout = 4;

    protected bool m_IsConnected;

    /// <summary>The player has been told why it ends, or has asked for it. Nothing that comes later is worth another word.</summary>
    protected bool m_Ending;

    /// <summary>The screen is blocked until the server has answered; if it doesn't in time, the room is left.</summary>
    [System.Runtime.Serialization.IgnoreDataMember]
    public bool networkWait
    {
        get => this.IsWaiting(OnNetworkTimeout);
        set
        {
            this.Cancel(OnNetworkTimeout);
            if (value)
            {
                this.After(m_NetworkWaitTimeout, OnNetworkTimeout);
                UILobby.Current?.ShowWait(false);
            }
            else UILobby.Current?.HideWait();
        }
    }

    /// <summary>Null for somebody who isn't in the room.</summary>
    public abstract PlayerPublicInfo? GetPublicInfo(uint roleID);

    protected override void OnCreated()
    {
        base.OnCreated();
        Link.Room = this;
    }

    /// <summary>A link that breaks tries to come back by itself, and is given a moment for it.</summary>
    protected override void OnFrame()
    {
        if (!m_IsConnected || Link.IsConnected) return;
        m_IsConnected = false;
        this.After(m_NetworkWaitTimeout, OnLinkLost);
    }

    protected abstract void OnNetworkTimeout();
    protected abstract void OnLinkLost();
}
