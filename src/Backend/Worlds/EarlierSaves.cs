using System.Text.Json.Nodes;
using Engine;
using Game;

namespace Backend;

/// <summary>The migration, done once, of saves from versions that kept the world and each player in files of their own.</summary>
static class EarlierSaves
{
    const string c_World = "world.json", c_Players = "players", c_Aside = ".old";

    /// <summary>The text of one save with all that lies there; null when nothing does.</summary>
    public static string? Collect(string folder)
    {
        string file = Path.Combine(folder, c_World);
        if (!Saves.Exists(file) && !Directory.Exists(Path.Combine(folder, c_Players))) return null;
        JsonNode world = Read(file, c_Players, isExpected: false) ?? new JsonObject();
        JsonArray known = world[c_Players] as JsonArray ?? [], players = [];
        for (int number = 0; ; number++)
        {
            string player = Path.Combine(folder, c_Players, $"{ClientNeeds.FirstRoleID + (uint)number}.json");
            JsonNode? entry = known.ElementAtOrDefault(number);
            // The list may have come back from an earlier copy, but each player's own file knows who it is.
            if (entry == null && !Saves.Exists(player)) break;
            JsonNode account = Read(player, nameof(Account.info), isExpected: true) ?? JsonNode.Parse(Json.Write(NewPlayer.Create($"{entry?["openID"]}", ClientNeeds.FirstRoleID + (uint)number)))!;
            if (entry != null) account["openID"] = $"{entry["openID"]}";
            // Nobody logs in as a closed account.
            if ($"{account["openID"]}" == "") account["openID"] = Tokens.New();
            players.Add(account);
        }
        return new JsonObject { ["world"] = world, ["players"] = players }.ToJsonString();
    }

    /// <summary>Phones and passwords lay in a list beside the players, of which some had never come.</summary>
    public static void MovePhones(JsonNode save, List<Account> players)
    {
        if (save["world"]!["platformAccounts"] is not JsonArray phones) return;
        foreach (Account player in players)
        {
            JsonNode? own = phones.FirstOrDefault(phone => $"{phone!["openID"]}" == player.openID);
            player.info.phone = $"{own?["phone"]}";
            (player.loginKey, player.salt, player.password) = ($"{own?["loginKey"]}", $"{own?["salt"]}", $"{own?["password"]}");
        }
    }

    /// <summary>They would bring back an old world after a loss of the new one.</summary>
    public static void SetAside(string folder)
    {
        foreach (string path in new[] { c_World, c_World + ".before", c_Players }.Select(name => Path.Combine(folder, name)))
            try
            {
                if (File.Exists(path)) File.Move(path, path + c_Aside, overwrite: true);
                else if (Directory.Exists(path)) Directory.Move(path, path + c_Aside);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, path); }
    }

    /// <param name="file">Its path.</param>
    /// <param name="mark">A field that every file of its kind has: without it, the file is JSON, but no save.</param>
    /// <param name="isExpected">See <see cref="Saves.Read"/>.</param>
    static JsonNode? Read(string file, string mark, bool isExpected) =>
        Saves.Read(file, bytes => JsonNode.Parse(bytes) is JsonObject save && save[mark] != null ? save : null, isExpected);
}
