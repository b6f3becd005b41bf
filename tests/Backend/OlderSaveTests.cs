using System.Text.Json.Nodes;
using Backend;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>Saves of other versions, which lack what is new.</summary>
public class OlderSaveTests : GameTest
{
    /// <summary>OLDER_SAVES=signedDays tries the fields with this in their path, and OLDER_SAVES=. all, which takes half an hour.</summary>
    static readonly string? s_Wanted = Environment.GetEnvironmentVariable("OLDER_SAVES");

    /// <summary>Otherwise every so many-th field is tried.</summary>
    static readonly int s_Step = s_Wanted == null ? 60 : 1;

    static readonly object[] s_Requests =
    [
        .. typeof(HttpRequestLogin).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsDefined(typeof(MessageIDAttribute), false)
            && Reply.TypeFor(type) != null && type != typeof(HttpRequestBatching) && type != typeof(HttpRequestLogin)).Select(static type => Activator.CreateInstance(type)!),
    ];

    /// <summary>What says who the players are. Without it there is nothing to go on with.</summary>
    static readonly string[] s_Marks = ["world", "players", "players.0.openID", "players.0.info", "players.0.info.publicInfo"];

    readonly List<string> m_Faults = [];

    static string SaveFile => Files.Place("servers/save.json");

    [Fact]
    public void Whatever_a_save_lacks_its_player_comes_back_and_everything_is_answered()
    {
        string whole = Play();
        List<string[]> fields = [];
        Collect(JsonNode.Parse(whole)!, [], [], fields);
        Assert.True(fields.Count > 300);
        if (s_Wanted != null) fields.RemoveAll(static field => !string.Join('.', field).Contains(s_Wanted));
        int tried = 0;
        for (int i = Random.Shared.Next(s_Step); i < fields.Count; i += s_Step)
            foreach (bool isNull in new[] { false, true })
            {
                JsonNode save = JsonNode.Parse(whole)!;
                JsonNode owner = fields[i][..^1].Aggregate(save, static (node, key) => node is JsonArray list ? list[int.Parse(key)]! : node[key]!);
                if (isNull) owner[fields[i][^1]] = null;
                else owner.AsObject().Remove(fields[i][^1]);
                Open(save.ToJsonString(), string.Join('.', fields[i]) + (isNull ? " = null" : " is gone"));
                tried++;
            }
        Assert.NotEqual(0, tried);
        TestContext.Current.TestOutputHelper?.WriteLine($"{tried} saves");
        Assert.True(m_Faults.Count == 0, $"{m_Faults.Count} of {tried} saves: {string.Join('\n', m_Faults)}");
    }

    /// <summary>A seasoned player, who has been asked everything once.</summary>
    static string Play()
    {
        World world = NewWorld();
        LogIn(world);
        AskAll(world);
        world.Links.Dispose();
        return File.ReadAllText(SaveFile);
    }

    void Open(string save, string what)
    {
        Files.Write(SaveFile, save);
        Files.Write(SaveFile + ".before", save);
        World world = NewWorld();
        try
        {
            LogIn(world);
            bool isLost = Saves.TakeTrouble() != SaveTrouble.None;
            Assert.Equal(s_Marks.Contains(what.Split(' ')[0]), isLost);
            // Who is told that nothing is left has begun anew.
            if (isLost) Errors.Clear();
            else Assert.True(LocalPlayerDatabase.LoginInfo!.lastLoginTimeStamp > 0 || what.Contains(nameof(Account.lastLogin)), "It is another player.");
            AskAll(world);
        }
        catch (Exception error) { Errors.Add($"{error.GetType().Name}: {error.Message}\n{error.StackTrace}"); }
        world.Links.Dispose();
        if (Errors.Count > 0) m_Faults.Add($"{what}: {Errors[0]}");
        Errors.Clear();
    }

    static World NewWorld() => new(Files.Place("servers"), new Calendar(), PlayerKind.Seasoned) { Address = "http://127.0.0.1:1" };

    static void LogIn(World world) => LocalPlayerDatabase.LoginInfo = Json.Read<HttpResponseLogin>(world.Answer(new HttpRequestLogin { openID = "test" }));

    static void AskAll(World world)
    {
        foreach (object request in s_Requests)
            try
            {
                (request as IPlayerRequest)?.Sign();
                world.Answer(request);
            }
            catch (Refusal) { }
    }

    /// <summary>The way to each field of each kind of record: of a list or a map the first entry that has it.</summary>
    static void Collect(JsonNode? node, string[] path, HashSet<string> known, List<string[]> fields, string kind = "")
    {
        if (node is JsonArray list)
            foreach ((int i, JsonNode? entry) in list.Index()) Collect(entry, [.. path, $"{i}"], known, fields, kind + "[]");
        if (node is not JsonObject record) return;
        foreach ((string key, JsonNode? value) in record)
        {
            // The keys of maps are numbers or words of the game, and are no fields.
            string field = $"{kind}.{(int.TryParse(key, out _) ? "*" : key)}";
            if (known.Add(field)) fields.Add([.. path, key]);
            Collect(value, [.. path, key], known, fields, field);
        }
    }
}
