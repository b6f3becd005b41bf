using GameMessages;

namespace Backend;

/// <summary>What wants the player's attention, as the families of messages tell it from the same records that they answer with.</summary>
sealed class ModuleStates : Service
{
    const int c_LongestWaitForDelivery = 30;

    public HttpResponseModuleStatus States(HttpRequestModuleStatus request)
    {
        ModuleState[] states = [.. World.States(request.module ?? []).Select(World.Greetings.Tell).OfType<ModuleState>()];
        if (request.module is null or []) World.Company.ForgetArrival();
        // Who asks for the module of some goods alone waits for a delivery: that is told once, and no red point may pass for it.
        if (request.module is [int only] && Game.LocalResources.GetGoodsBy((ModuleType)only).Count > 0)
            states = Me.deliveries.Find(one => (int)one.module == only) is { } delivery && Me.deliveries.Remove(delivery)
                ? [new(delivery.module, delivery.status)] : [];
        return new()
        {
            module = Array.ConvertAll(states, static state => (int)state.Module), status = Array.ConvertAll(states, static state => state.Status),
            subModuleID = Array.ConvertAll(states, static state => state.Part),
        };
    }

    /// <summary>Tells the client to ask again when something has come up since it last did.</summary>
    public HttpResponseHeartbeat Heartbeat(HttpRequestHeartbeat request)
    {
        // The results of a match ask for no news. Who comes is seen by the lobby's question, which also tells the friends.
        if (World.Presence.Status(Me.roleID) == OnlineStatus.ONLINE) World.Presence.See(Me.roleID);
        Me.WriteOfDeliveries(olderThan: c_LongestWaitForDelivery);
        World.SendUnclaimed();
        // The client looks for letters, too.
        string states = $"{Me.lastMail} {string.Join(' ', World.States([]))}";
        bool changed = states != Me.toldStates;
        Me.toldStates = states;
        return new() { refreshModuleStatus = changed ? 1 : 0 };
    }
}

/// <summary>The status of a module; 0 is calm, other numbers mean what the module says.</summary>
readonly record struct ModuleState(ModuleType Module, int Status, int Part = 0);
