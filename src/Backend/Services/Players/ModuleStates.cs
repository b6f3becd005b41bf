using GameMessages;

namespace Backend;

/// <summary>What wants the player's attention, as the families of messages tell it from the same records that they answer with.</summary>
sealed class ModuleStates : Service
{
    public HttpResponseModuleStatus States(HttpRequestModuleStatus request)
    {
        ModuleState[] states = [.. World.States(request.module ?? []).Where(World.Greetings.MayTell)];
        // A delivery is told once, to whoever asks for it alone: a general question would swallow it.
        if (request.module is [int only] && Me.deliveries.Find(one => (int)one.module == only) is { } delivery)
        {
            Me.deliveries.Remove(delivery);
            states = [new(delivery.module, delivery.status)];
        }
        return new()
        {
            module = Array.ConvertAll(states, static state => (int)state.Module), status = Array.ConvertAll(states, static state => state.Status),
            subModuleID = Array.ConvertAll(states, static state => state.Part),
        };
    }

    /// <summary>Tells the client to ask again when something has come up since it last did.</summary>
    public HttpResponseHeartbeat Heartbeat(HttpRequestHeartbeat request)
    {
        string states = string.Join(' ', World.States([]));
        bool changed = states != Me.toldStates;
        Me.toldStates = states;
        return new() { refreshModuleStatus = changed ? 1 : 0 };
    }
}

/// <summary>The status of a module; 0 is calm, other numbers mean what the module says.</summary>
readonly record struct ModuleState(ModuleType Module, int Status, int Part = 0);
