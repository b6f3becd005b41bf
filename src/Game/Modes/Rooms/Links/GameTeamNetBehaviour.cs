using GameMessages;
using LightNet;

namespace Game;

/// <summary>Hears the server of the rooms, from its creation on.</summary>
public abstract class GameTeamNetBehaviour : LightNetBehaviour
{
    protected static GameTeamNetManager Link => GameTeamNetManager.Link;

    public virtual void OnTeamMemberSync(RpcTeamMemberSync msg) { }
    public virtual void OnTeamStartGame(RpcTeamStartGame msg) { }
    public virtual void OnTeamError(RpcTeamError msg) { }
    public virtual void OnTeamForward(RpcTeamForward msg) { }
    public virtual void OnTeamRequireNewID(RpcTeamRequireNewID msg) { }
    public virtual void OnTeamRoomState(RpcTeamRoomState msg) { }
    public virtual void OnCustomRoomSync(RpcCustomRoomMemberSync msg) { }
    public virtual void OnCustomRoomStartGame(RpcCustomRoomStartGame msg) { }
    public virtual void OnCustomRoomError(RpcCustomRoomError msg) { }
    public virtual void OnRequestPhpData(RpcRequestPhpData msg) { }

    protected override void OnCreated() => Link.AddListener(this);

    /// <summary>For pages, which call this when they are shown in place of listening from their creation on.</summary>
    protected void ListenWhileShown()
    {
        GameTeamNetManager link = Link;
        link.AddListener(this);
        this.WhileShown().OnEnd(() => link.RemoveListener(this));
    }
}
