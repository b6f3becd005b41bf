/*
 * Publishes Lua scripts and checks when they run, in which scene each chunk runs, and which
 * scripts are refused. Most scripts leave their trace by writing numbers into m_FloatCache, which
 * the tests read through Counts; an empty Counts means that no such line was reached. Scripts are
 * published before StartGame, and Restart followed by another StartGame plays a later launch of
 * the same installation.
 */
using Engine;
using Game;

namespace Tests;

public class ScriptTests : LateCodeTest
{
    static Dictionary<int, float> Counts => LuaHotFixManager.Inst!.m_FloatCache;
    static string FreePlayLine => Scenes.Find("Free")!.FindBelow("Info")!.Get<Text>()!.Value;

    /// <summary>
    /// The value is pasted in as a Lua expression, so it may also name a variable of the script.
    /// </summary>
    static string Note(int key, string value = "1") => $"LuaHotFixManager.Inst.m_FloatCache[{key}] = {value}\n";

    [Fact]
    public void The_example_takes_effect_and_comes_from_the_disk_next_time()
    {
        PublishScript(File.ReadAllText(Example("examples/hotfix.lua")));
        StartGame();
        Assert.Equal("今天也要加油", FreePlayLine);

        // Without the published script, the second start can only use the copy kept by the first.
        Directory.Delete($"{Published}/{ClientIdentity.VersionCode}", recursive: true);
        Restart();
        StartGame(firstTime: false);
        Assert.Equal("今天也要加油", FreePlayLine);
    }

    [Fact]
    public void A_script_for_an_older_version_of_the_program_rests_until_it_is_published_anew()
    {
        PublishScript(Note(1));
        string publication = $"{Published}/publication.json";
        // Makes the publication claim another version than the running one. Publishing again below
        // writes the current version back.
        File.WriteAllText(publication, File.ReadAllText(publication).Replace(ClientIdentity.Version, "0.9.0").Replace($"{ClientIdentity.VersionCode}", "900"));
        StartGame();
        Assert.Empty(Counts);

        PublishScript(Note(1));
        Restart();
        StartGame(firstTime: false);
        Assert.Equal([1], Counts.Keys);
    }

    [Fact]
    public void The_lobby_and_a_match_each_have_their_chunks()
    {
        // The markers count in any case of letters. Chunks 1 and 2 are for the lobby and the
        // match, and 3 and 4, after the late update marker, are again for the lobby and the match.
        PublishScript($"{Note(1)} THISISASPLITLINE {Note(2)} thisisaLATE_UPDATEsplitline {Note(3)} thisisasplitline {Note(4)}");
        StartGame();
        Assert.Equal([1, 3], Counts.Keys.Order());
        MatchStage.Enter("endless");
        Until("the match runs", static () => InGameScene.Inst != null);
        // Removes what the lobby's chunks wrote, so that 1 or 3 would show up again only if they
        // still ran in the match.
        Counts.Clear();
        Step(2);
        Assert.Equal([2, 4], Counts.Keys.Order());
    }

    [Fact]
    public void A_script_asks_the_servers_and_sets_what_is_not_public()
    {
        // The chunk runs repeatedly: it returns early until the lobby's line exists, and the
        // global "asked" then keeps it from sending twice. The number 7 arrives in the text as
        // "7".
        PublishScript($$"""
            if asked or GameLobbyUI.Inst == nil or GameLobbyUI.Inst.Owner:FindBelow("Free") == nil then return end
            asked = true
            ExtensionClass.SetNonPublicValue(GetComponent(GameLobbyUI.Inst.Owner:FindBelow("Free"):FindBelow("Info"), Text), "<Value>k__BackingField", 7, Text)
            ExtensionClass.LuaSendHttp({ record = "HttpRequestSettings" }, function(answer) {{Note(1, "answer.rechargeStatus")}} end, "HttpResponseSettings")
            """);
        StartGame();
        Until("the answer has come", static () => Counts.Count > 0);
        Assert.Equal(LocalPlayerDatabase.Settings!.rechargeStatus, Counts[1]);
        Assert.Equal("7", FreePlayLine);
    }

    /// <summary>
    /// The endless loops also sit inside pcall, a sort's comparison and a coroutine, because the
    /// limit has to hold there too.
    /// </summary>
    [Theory]
    [InlineData("error('broken')", "broken")]
    [InlineData("while true do pcall(function() while true do end end) end", "doesn't end")]
    [InlineData("table.sort({ 2, 1 }, function() while true do end end)", "doesn't end")]
    [InlineData("coroutine.wrap(function() while true do end end)()", "doesn't end")]
    [InlineData("LuaHotFixManager.Inst:DoPreHotfixLua()", "set aside")]
    [InlineData("io.open('/etc/passwd')", "nil value")]
    [InlineData("os.execute('true')", "nil value")]
    [InlineData("local other = LuaHotFixManager.Inst:GetType().Assembly", "set aside")]
    [InlineData("local scene = LuaHotFixManager.Inst.Owner.Scene", "cannot convert")]
    public void A_script_that_fails_or_reaches_too_far_is_set_aside(string lua, string error)
    {
        // The note comes after the failing line, so it must stay unwritten.
        PublishScript($"{lua}\n{Note(1)}");
        StartGame();
        TakeError(error);
        Assert.Empty(Counts);
    }

    /// <summary>
    /// One bad chunk stops the whole script, even the valid note before it. In the other case, a
    /// single space added after publishing changes the digest.
    /// </summary>
    [Theory]
    [InlineData("thisisasplitline this is no Lua", false)]
    [InlineData("", true)]
    public void A_script_with_a_faulty_chunk_or_another_digest_neither_runs_nor_is_kept(string rest, bool forged)
    {
        PublishScript(Note(1) + rest);
        if (forged) File.AppendAllText($"{Published}/{ClientIdentity.VersionCode}/hotfix.lua", " ");
        StartGame();
        Assert.Empty(Counts);
        Assert.False(File.Exists(LuaHotFixManager.LocalCachePath));
    }

    [Fact]
    public void Another_players_servers_bring_neither_scripts_nor_screens()
    {
        Publish("update/screens/Any.xml", "<Templates />"u8.ToArray());
        PublishScript(Note(1));
        GameServer.Own = null;
        StartGame();
        Assert.Equal((0, null), (Counts.Count, DynamicResources.RuntimeBundle));

        // Nothing is published anew, so the first start's refusal must not have spoiled the
        // publication for this one.
        Restart();
        StartGame(firstTime: false);
        Assert.Equal((1, true), (Counts.Count, DynamicResources.RuntimeBundle != null));
    }

    /// <summary>
    /// Plain http doesn't vouch, even on this machine's own address.
    /// </summary>
    [Theory]
    [InlineData("https://updates.example/game.xml", true)]
    [InlineData("http://127.0.0.1:4000/game.xml", false)]
    [InlineData("http://updates.example/game.xml", false)]
    [InlineData("http://127.0.0.1.example/game.xml", false)]
    public void Only_a_version_file_that_nobody_could_change_vouches_for_code(string address, bool may) => Assert.Equal(may, CodeDigest.MayVouch(address));
}
