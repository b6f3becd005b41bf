/*
 * Builds a save in the earlier layout, lets World open it, and checks what became of the accounts
 * and guilds. Leave makes a real save through WithWorld, takes it apart into a world file and two
 * player files, and applies the damage a test asks for. Each later WithWorld call is one start of
 * the servers on that folder, so the first takes the old files over and a second works from what
 * the first left behind.
 */
using System.Text.Json.Nodes;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Saves of the versions that had a file for the world and one for each player, and saved them one after the other.</summary>
public class EarlierSaveTests : GameTest
{
    /// <summary>
    /// The id that the guild founded in Leave gets; Leave asserts it, so that the tests can rely on
    /// the number.
    /// </summary>
    const int c_Wanted = 1007;

    static string World => Files.Place("servers/world.json");

    /// <summary>What an earlier version would have left of two players, the first of whom leads a guild.</summary>
    /// <param name="change">Gets the world, and the two players.</param>
    static void Leave(Action<JsonNode, JsonNode, JsonNode>? change = null)
    {
        // World's changes must be on disk when this returns, because save.json is read next. The
        // result is there only because WithWorld wants one.
        WithWorld(static world =>
        {
            world.Me = world.AddAccount("ann");
            world.AddAccount("ben");
            world.Guilds.Admit(world.Guilds.Create(world.Me.roleID, "云端", "1", ""), world.Me.roleID);
            Assert.Equal(c_Wanted, world.Me.info.curUnionID);
            return true;
        });
        JsonNode save = JsonNode.Parse(File.ReadAllText(Files.Place("servers/save.json")))!, state = save["world"]!;
        (JsonNode ann, JsonNode ben) = (save["players"]![0]!, save["players"]![1]!);
        // The world's list keeps nothing but the openIDs, in the same order as the numbered player
        // files: ann is 1000001, ben 1000002.
        state["players"] = new JsonArray([.. new[] { ann, ben }.Select(static player => new JsonObject { ["openID"] = $"{player["openID"]}" })]);
        // Runs before anything is written, so a test's edits to the three nodes end up in the
        // files.
        change?.Invoke(state, ann, ben);
        // Takes save.json away as well, leaving only the earlier layout to be found.
        Directory.Delete(Files.Place("servers"), recursive: true);
        Files.Write(World, state.ToJsonString());
        Files.Write("servers/players/1000001.json", ann.ToJsonString());
        Files.Write("servers/players/1000002.json", ben.ToJsonString());
    }

    /// <summary>
    /// Opens the world anew and runs look inside Change, so what look alters is there at the next
    /// start. The links are disposed of even when an assertion in look throws.
    /// </summary>
    static T WithWorld<T>(Func<World, T> look)
    {
        World world = new(Files.Place("servers"), new Calendar(), PlayerKind.New);
        try { return world.Change(() => look(world)); }
        finally { world.Links.Dispose(); }
    }

    [Fact]
    public void They_are_taken_over_once_and_set_aside()
    {
        Leave();
        // Each start adds one to ben's renames, which makes 2 in the end. Had the second start
        // gone back to the old player files, the count would be 1.
        for (int start = 0; start < 2; start++)
        {
            Assert.Equal((1000001u, 1000002u, "云端"), WithWorld(static world =>
            {
                world.AccountOf("ben")!.renames++;
                return (world.AccountOf("ann")!.roleID, world.AccountOf("ben")!.roleID, world.Guilds.Of(1000001)!.name);
            }));
            Assert.False(File.Exists(World) || Directory.Exists(Files.Place("servers/players")));
        }
        Assert.Equal(2, WithWorld(static world => world.AccountOf("ben")!.renames));
    }

    [Fact]
    public void With_the_world_lost_a_stranger_does_not_become_the_first_player()
    {
        Leave();
        File.Delete(World);
        // The openIDs now come from the player files alone: ben keeps his number, and an unknown
        // name finds no account.
        Assert.Equal((true, 1000002u), WithWorld(static world => (world.AccountOf("stranger") == null, world.AccountOf("ben")!.roleID)));
    }

    [Fact]
    public void Tasks_that_are_new_come_to_players_who_began_before_them()
    {
        Leave(static (_, ann, _) => ann["longTasks"]!.AsArray().RemoveAt(3));
        // Sorted by id, since a task added later need not stand in its old place.
        Assert.Equal(LongTasks.Begin().Select(static task => task.id), WithWorld(static world =>
            world.AccountOf("ann")!.longTasks.Select(static task => task.id).Order().ToArray()));
    }

    [Fact]
    public void Phones_and_their_keys_come_from_the_list_beside_the_players()
    {
        Leave(static (world, ann, ben) =>
        {
            // Ann has a phone in her own file but no entry in the list, and must not end up
            // locked; ben's phone and key are in the list only. The second start shows that both
            // outcomes last.
            ann["info"]!["phone"] = "13800000002";
            world["platformAccounts"] = new JsonArray(new JsonObject { ["openID"] = "ben", ["phone"] = "13800000001", ["loginKey"] = "key" });
        });
        for (int start = 0; start < 2; start++)
            Assert.Equal((false, true), WithWorld(static world => (world.AccountOf("ann")!.IsLocked, world.AccountWithPhone("13800000001")!.Admits("key"))));
    }

    [Fact]
    public void Nobody_logs_in_as_a_closed_account()
    {
        // Ann's own file still carries her name, so the blank in the world's list has to win. The
        // blank itself must not find an account either.
        Leave(static (world, _, _) => world["players"]![0]!["openID"] = "");
        Assert.True(WithWorld(static world => world.AccountOf("ann") == null && world.AccountOf("") == null && world.AccountOf("ben") != null));
    }

    [Fact]
    public void A_guild_that_was_paid_for_but_not_saved_is_paid_back()
    {
        // Ann's file still names guild 1007, which the world no longer has. Her membership is
        // cleared and her first letter holds the founding price in diamonds, as its single item.
        Leave(static (world, _, _) => world["guilds"] = new JsonArray());
        (int guild, MailInfo letter) = WithWorld(static world => (world.AccountOf("ann")!.info.curUnionID, world.AccountOf("ann")!.mails[0]));
        Assert.Equal((0, Account.Diamonds, GuildSigns.FoundingPrice), (guild, letter.items.Single().itemID, letter.items.Single().itemCount));
    }

    [Fact]
    public void A_guild_finds_its_leader_again()
    {
        // The guild still counts ann as its leader while her own file says 0; here the guild's
        // side decides.
        Leave(static (_, ann, _) => ann["info"]!["curUnionID"] = 0);
        Assert.Equal(c_Wanted, WithWorld(static world => world.AccountOf("ann")!.info.curUnionID));
    }

    [Fact]
    public void A_guild_whose_leader_is_lost_gets_a_new_one()
    {
        Leave(static (world, ann, _) =>
        {
            ann["info"]!["curUnionID"] = 0;
            // Ben becomes the only one with a job, and a plain member, though his own file names
            // no guild. He must get both the membership and the lead, while ann stays outside with
            // 0.
            world["guilds"]!.AsArray().Single(static guild => (int)guild!["id"]! == c_Wanted)!["jobs"] = new JsonObject { ["1000002"] = (int)UnionJob.Member };
        });
        Assert.Equal((0, c_Wanted, 1000002u), WithWorld(static world =>
            (world.AccountOf("ann")!.info.curUnionID, world.AccountOf("ben")!.info.curUnionID, world.Guilds.Find(c_Wanted)!.Leader())));
    }
}
