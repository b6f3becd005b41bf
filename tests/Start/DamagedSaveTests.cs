/*
 * Damages, deletes or blocks the files the game keeps, and checks which player comes back and what
 * message is shown. Most tests begin with Play, which makes a recognisable player and restarts
 * until that state is safely stored, then harm the files while the game is off or before the intro
 * scene is loaded. StartAndRead loads that scene, waits for the message and goes on into the game.
 * The player is recognised by role id and age, read before and after.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>Whatever happens to a file, the same player comes back, or is told that not.</summary>
public class DamagedSaveTests() : PlayingTest(Backend.Scenario.Beginner)
{
    const string c_Save = "servers/save.json";
    const string c_Device = "VirtualUniqueDeviceID.txt";

    /// <summary>
    /// Not all of these are broken JSON. An empty object, a key given twice and a player without
    /// any content can be parsed, yet have to count as damaged too.
    /// </summary>
    [Theory]
    [InlineData(c_Save, "{\"world\":[{")]
    [InlineData(c_Save, "")]
    [InlineData(c_Save, "null")]
    [InlineData(c_Save, "{}")]
    [InlineData(c_Save, "{\"world\":{\"flowers\":{\"1\":1,\"1\":2}},\"players\":[]}")]
    [InlineData(c_Save, "{\"world\":{},\"players\":[{}]}")]
    [InlineData(c_Device, "3f2a")]
    [InlineData("settings.json", "[")]
    [InlineData("key", "short")]
    public void A_damaged_file_comes_back_from_the_one_before(string file, string damage)
    {
        string before = Play(() => Files.Write(file, damage));
        StartAndRead(Localization.SaveRestored);
        Assert.Equal(before, Who);
        // The damaged content is set aside unchanged, not thrown away.
        Assert.Equal(damage, File.ReadAllText(Files.Place(file + ".damaged")));
    }

    [Theory]
    [InlineData(c_Save, false)]
    [InlineData(c_Device, true)]
    public void When_both_are_damaged_the_player_is_told(string file, bool knownElsewhere)
    {
        string before = Play();
        Files.Write(file, "?");
        Files.Write(file + ".before", "?");
        StartAndRead(Localization.SaveLost);
        // The id of the device can be found again through the save, so the player stays the same.
        // With the save itself lost, another player begins.
        Assert.Equal(knownElsewhere, before == Who);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_the_save_is_gone_altogether_the_player_is_told(bool withItsFolder)
    {
        StartGame();
        LocalPlayerDatabase.ChangeSexAndAge(0, 33, null, null);
        Until("the age is changed", static () => LocalPlayerDatabase.PlayerInfo!.publicInfo.age == 33);
        Restart(whileOff: () =>
        {
            // Either way the copy from before goes too, so nothing can be restored. The file
            // servers.known lies outside the folder and remains.
            if (withItsFolder) Directory.Delete(Files.Place("servers"), recursive: true);
            else Array.ForEach(Directory.GetFiles(Files.Place("servers")), File.Delete);
        });
        StartAndRead(Localization.SaveMissing);
        Assert.NotEqual(33, LocalPlayerDatabase.PlayerInfo!.publicInfo.age);
    }

    [Fact]
    public void Who_has_only_played_on_another_games_servers_misses_no_save()
    {
        Play(static () =>
        {
            Directory.Delete(Files.Place("servers"), recursive: true);
            // Without this file nothing tells that there ever was a save, so a start with no
            // message is right.
            File.Delete(Files.Place("servers.known"));
        });
        Scenes.Replace(IntroUI.SceneName);
        // No message is dismissed here: a box waiting for Ok would keep the game from beginning,
        // and the wait would fail.
        Until("the game begins", static () => Scenes.Active.Name == UILobby.LobbyName || InGameScene.Inst != null);
    }

    [Fact]
    public void A_full_disk_keeps_nobody_out()
    {
        string before = Play();
        // No file can be written where a folder of its name is.
        string[] inTheWay = [.. new[] { c_Save, c_Device, "settings.json" }.Select(static name => Files.Place($"{name}.{Environment.ProcessId}.new"))];
        // Files are first written under a name with the process id and .new, so folders of those
        // names make each such write fail while the old files stay readable.
        foreach (string folder in inTheWay) Directory.CreateDirectory(folder);
        Scenes.Replace(IntroUI.SceneName);
        UntilTold(Localization.SaveFull);
        Press("Ok");
        UntilLobby();
        Assert.Equal(before, Who);
        EnterMainGame.Inst!.StartSingleFree();
        Until("the snake is there", static () => PlayerController.Inst != null);
        InGameSceneSP.Inst!.ResetTimeLimit(30);
        Wait(120);
        InGameScene.Inst!.BackToLobby();
        // The gold won in the match can't be stored either, so the player is told a second time.
        UntilTold(Localization.SaveFull);
        Press("Ok");
        // Taken from the running servers, as this amount isn't in any file yet.
        int won = Servers.World.Players.Single().info.gold;
        foreach (string folder in inTheWay) Directory.Delete(folder);
        // A further change makes the servers write again, now with room. The gold must then
        // survive the restart although its own save had failed.
        LocalPlayerDatabase.ChangeSexAndAge(0, 34, null, null);
        Until("there is room again", static () => LocalPlayerDatabase.PlayerInfo!.publicInfo.age == 34);
        Restart();
        Assert.Equal(won, Servers.World.Players.Single().info.gold);
        // What the home asks for beside that, and what would change something, was refused.
        Errors.RemoveAll(static error => error.Contains(".new'"));
    }

    [Fact]
    public void Nobody_else_can_read_what_is_kept()
    {
        // Windows has no such file modes, and asking for them would throw.
        if (OperatingSystem.IsWindows()) return;
        Play();
        string[] files = Directory.GetFiles(Files.Data, "*", SearchOption.AllDirectories);
        // Makes sure that the save is among the files, so the loop can't pass on an empty folder.
        Assert.Contains(Files.Place(c_Save), files);
        foreach (string file in files) Assert.True(File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite), file);
    }

    /// <summary>
    /// The age tells a restored player from a new one, since the tests set it to 33 first.
    /// </summary>
    static string Who => $"{LocalDataCenter.MyRoleID} {LocalPlayerDatabase.PlayerInfo!.publicInfo.age}";

    /// <summary>Changes something, and starts once more so that it isn't the very last change.</summary>
    string Play(Action? afterwards = null)
    {
        StartGame();
        LocalPlayerDatabase.ChangeSexAndAge(0, 33, null, null);
        Until("the age is changed", static () => LocalPlayerDatabase.PlayerInfo!.publicInfo.age == 33);
        Restart();
        Scenes.Replace(IntroUI.SceneName);
        UntilLobby();
        // Requests still under way could change the save after the player was read, so both kinds
        // must have ended.
        Until("all is answered", static () => GameHttpManager.Inst!.IsIdle && WebRequest.RunningCount == 0);
        string who = Who;
        Restart(whileOff: afterwards);
        return who;
    }

    void StartAndRead(string message)
    {
        Scenes.Replace(IntroUI.SceneName);
        UntilTold(message);
        Press("Ok");
        // A player of whom nothing is left begins with the tutorial.
        Until("the game begins", static () => Scenes.Active.Name == UILobby.LobbyName || InGameScene.Inst != null);
        // Every message but the one for a missing save has to come with an error about an
        // unreadable file, and a missing save with none. The same call takes these expected errors
        // off the list.
        Assert.Equal(message != Localization.SaveMissing, Errors.RemoveAll(static error => error.Contains("can't be read")) > 0);
    }

    /// <summary>
    /// Before there is a lobby or a popup the chain gives null, which equals no message, so the
    /// wait simply goes on.
    /// </summary>
    void UntilTold(string message) =>
        Until("the player is told", () => UILobby.Current?.CurrentPopup()?.Owner.Get<UIMessageBox>()?.m_Message.Value == message);
}
