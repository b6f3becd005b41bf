/*
 * Registers itself with the matching link on creation and gives each message an empty handler, so
 * a subclass overrides only what it needs.
 */
using GameMessages;
using LightNet;

namespace Game;

/// <summary>Hears the server that finds teams their opponents.</summary>
public abstract class GameTeamMatchNetBehaviour : LightNetBehaviour
{
    protected static GameTeamMatchNetManager Link => GameTeamMatchNetManager.Link;

    public virtual void OnTeamMatchStart(RpcTeamMatchStart msg) { }
    public virtual void OnTeamMatchResult(RpcTeamMatchResult msg) { }
    public virtual void OnTeamHeartBeat(RpcTeamMatchHeartBeat msg) { }
    public virtual void OnTeamMatchInfo(RpcTeamMatchInfo msg) { }
    public virtual void OnRemoteError(RpcError msg) { }

    /// <summary>
    /// An override that leaves out the base call skips this registration.
    /// </summary>
    protected override void OnCreated() => Link.AddListener(this);
}
