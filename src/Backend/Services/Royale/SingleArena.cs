using Engine;
using GameMessages;

namespace Backend;

/// <summary>Duels for tickets. The lobby asks about them whenever it opens.</summary>
[Unbuilt]
sealed class SingleArena : Service
{
    public void Info(HttpRequestSingleArenaInfo request) { }
}
