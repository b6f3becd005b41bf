using System.Text.Json.Nodes;
using Backend;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>Saves without fields that came later: each field is left out once.</summary>
public class MissingFieldTests : GameTest
{
    /// <summary>So many fields are missing at once, few enough that hardly one hides what comes of another. Where that fails, each is tried alone.</summary>
    const int c_FieldsAtOnce = 24;

    /// <summary>MISSING_FIELDS=signedDays tries the fields with this in their path one by one, and MISSING_FIELDS=. all, in a quarter of an hour.</summary>
    static readonly string? s_Wanted = Environment.GetEnvironmentVariable("MISSING_FIELDS");

    static readonly object[] s_Requests =
    [
        .. typeof(HttpRequestLogin).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsDefined(typeof(MessageIDAttribute), false)
            && Reply.TypeFor(type) != null && type != typeof(HttpRequestBatching) && type != typeof(HttpRequestLogin)).Select(static type => Activator.CreateInstance(type)!),
    ];

    /// <summary>What says who the players are. Without it there is nothing to go on with.</summary>
    static readonly string[] s_Marks = ["world", "players", "players.0.openID", "players.0.info", "players.0.info.publicInfo"];

    static string SaveFile => Files.Place("servers/save.json");

    [Fact]
    public void Whatever_a_save_lacks_its_player_comes_back_and_everything_is_answered()
    {
        string whole = Play();
        List<string[]> fields = [];
        Collect(JsonNode.Parse(whole)!, [], [], fields);
        Assert.True(fields.Count > 300);
        if (s_Wanted != null) fields.RemoveAll(static field => !Name(field).Contains(s_Wanted));
        Assert.NotEmpty(fields);
        List<string> faults = [];
        foreach (string[][] share in Shares(fields))
        {
            if (FaultWithout(share, whole) is not { } fault) continue;
            string[] alone = share.Length == 1 ? [] : [.. share.Select(field => FaultWithout([field], whole)).OfType<string>()];
            faults.AddRange(alone.Length > 0 ? alone : [fault]);
        }
        Assert.True(faults.Count == 0, $"{faults.Count} faults: {string.Join('\n', faults)}");
    }

    static string Name(string[] field) => string.Join('.', field);

    /// <summary>Fields that are equally deep, since none of them can lie in another. What says who the players are goes alone.</summary>
    static IEnumerable<string[][]> Shares(List<string[]> fields) => fields.GroupBy(static field => s_Marks.Contains(Name(field)) ? 0 : field.Length)
        .SelectMany(static level =>
        {
            int shares = s_Wanted != null || level.Key == 0 ? level.Count() : level.Count() / c_FieldsAtOnce + 1;
            return level.Index().GroupBy(field => field.Index % shares, static field => field.Item).Select(static share => share.ToArray());
        });

    /// <summary>A seasoned player, who has been asked everything once.</summary>
    static string Play()
    {
        World world = NewWorld();
        LogIn(world);
        AskAll(world);
        world.Links.Dispose();
        return File.ReadAllText(SaveFile);
    }

    string? FaultWithout(string[][] fields, string whole)
    {
        JsonNode save = JsonNode.Parse(whole)!;
        // Whoever reads the save takes a null for a field that isn't there.
        foreach (string[] field in fields)
            field[..^1].Aggregate(save, static (node, key) => node is JsonArray list ? list[int.Parse(key)]! : node[key]!)[field[^1]] = null;
        Files.Write(SaveFile, save.ToJsonString());
        Files.Write(SaveFile + ".before", save.ToJsonString());
        string[] names = Array.ConvertAll(fields, Name);
        bool isNew = Array.Exists(names, static name => name.EndsWith(nameof(Account.lastLogin)));
        World world = NewWorld();
        try
        {
            LogIn(world);
            bool isLost = Saves.TakeTrouble() != SaveTrouble.None;
            Assert.Equal(s_Marks.Contains(names[0]), isLost);
            // Who is told that nothing is left has begun anew.
            if (isLost) Errors.Clear();
            else Assert.True(LocalPlayerDatabase.LoginInfo!.lastLoginTimeStamp > 0 || isNew, "It is another player.");
            AskAll(world);
        }
        catch (Exception error) { Errors.Add($"{error.GetType().Name}: {error.Message}\n{error.StackTrace}"); }
        world.Links.Dispose();
        string? fault = Errors.Count == 0 ? null : $"{string.Join(", ", names)}: {Errors[0]}";
        Errors.Clear();
        return fault;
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
