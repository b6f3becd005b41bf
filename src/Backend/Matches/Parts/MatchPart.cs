using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Something that happens in a match and that several modes may want, such as the king or props. It overrides what it needs.</summary>
abstract class MatchPart
{
    /// <summary>Set before <see cref="Begin"/>.</summary>
    public Match Match { get; set; } = null!;

    /// <summary>The seats are taken, and nobody is born yet.</summary>
    public virtual void Begin() { }

    /// <summary>
    /// After each step of the arena. Every snake's traits were just reset: an effect is applied anew for as long as it lasts,
    /// by multiplying, so that effects add up and none has to be undone.
    /// </summary>
    public virtual void Tick() { }

    public virtual void Born(Seat seat) { }

    /// <summary>Adds to what a victim is about to hear.</summary>
    public virtual void Dying(Seat victim, RpcKiller news) { }

    /// <summary>No <paramref name="killer"/> stands for the rim or the rules. The victim's <see cref="Seat.Life"/> says where and how long.</summary>
    public virtual void Died(Seat victim, Seat? killer) { }

    /// <summary>Any record from a client that the match doesn't deal with itself.</summary>
    public virtual void Command(Viewer from, CmdOrRpc command) { }

    /// <summary>A client has just entered or come back, and knows nothing but the names.</summary>
    public virtual void Welcome(Viewer viewer) { }

    /// <summary>Adds to a client's sync, after the snakes and beans.</summary>
    public virtual void Sync(Viewer viewer) { }

    /// <summary>Adds to a client's map, once a second. Lists are replaced, not changed: all clients share them.</summary>
    public virtual void Map(Viewer viewer, RpcMiniMapSync map) { }
}
