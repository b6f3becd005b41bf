/*
 * Base for components that hear the jackpot link: creation registers them, and the handlers do
 * nothing until a subclass overrides those it needs.
 */
using GameMessages;
using LightNet;

namespace Game;

/// <summary>Hears the server that finds the players of a jackpot.</summary>
public abstract class GameJackpotNetBehaviour : LightNetBehaviour
{
    protected static GameJackpotNetManager Link => GameJackpotNetManager.Inst;

    public virtual void OnJackpotSkill(RpcJackpotSkill msg) { }
    public virtual void OnJackpotMatchSuccess(RpcJackpotMatchSuccess msg) { }
    public virtual void OnJackPotHeartBeat(RpcJackpotHeartBeat msg) { }
    public virtual void OnJackPotCancelled(RpcJackpotCancelled msg) { }
    public virtual void OnRemoteError(RpcError msg) { }

    /// <summary>
    /// An override must call this, or the component is not registered. Link makes the manager if
    /// none is alive.
    /// </summary>
    protected override void OnCreated() => Link.AddListener(this);
}
