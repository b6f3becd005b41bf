using System.Text.Json.Nodes;
using Game;

namespace Backend;

/// <summary>What the save file holds.</summary>
sealed class SaveData
{
    public WorldState? world;

    /// <summary>By player id.</summary>
    public List<Account>? players;

    /// <summary>Null for a text that doesn't say who the players are: it is no save. Whatever else it lacks gets its default.</summary>
    public static SaveData? Understand(string text)
    {
        JsonNode? whole = JsonNode.Parse(text);
        DropNulls(whole);
        if (whole == null || Json.Read<SaveData>(whole.ToJsonString()) is not { world: not null, players: { } players } save) return null;
        if (players.Exists(static player => player is not { openID.Length: > 0, info.publicInfo: not null })) return null;
        Reply.Complete(save);
        uint next = ClientNeeds.FirstRoleID;
        foreach (Account player in players)
        {
            // Each id once, and in order.
            if (player.roleID < next || player.roleID >= People.RoleID(0)) player.roleID = next;
            next = player.roleID + 1;
            player.Mend();
        }
        return save;
    }

    /// <summary>A null is as good as nothing.</summary>
    static void DropNulls(JsonNode? node)
    {
        if (node is JsonArray list)
        {
            list.RemoveAll(static entry => entry == null);
            foreach (JsonNode? entry in list) DropNulls(entry);
        }
        if (node is not JsonObject record) return;
        foreach (string name in record.Where(static field => field.Value == null).Select(static field => field.Key).ToArray()) record.Remove(name);
        foreach ((_, JsonNode? value) in record) DropNulls(value);
    }
}
