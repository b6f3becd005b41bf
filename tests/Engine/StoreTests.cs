/*
 * Checks what outlives a restart: the values in Store, locked secrets and the claim on the data
 * folder. Frames.Reset plays the restart: it drops what Store holds in memory, so the next Get
 * reads from disk. What was not written by Flush or on quitting is then gone. The tests damage,
 * delete or lock the settings file in between to see what is saved.
 */
using Engine;

namespace Tests;

public class StoreTests : EngineTest
{
    static string SettingsFile => Files.Place("settings.json");

    [Fact]
    public void Values_keep_their_kind_over_a_restart()
    {
        Store.Set("whole", -7);
        Store.Set("part", 2f);
        Store.Set("text", "蛇 \"a\"\n");
        Store.Set("gone", 1);
        Store.Delete("gone");
        Store.Flush();
        Store.Set("lost", 1); // never flushed
        Frames.Reset();
        Assert.Equal((-7, 2f, "蛇 \"a\"\n"), (Store.Get("whole", 0), Store.Get("part", 0f), Store.Get("text", "")));
        // A whole number can be read as a float, but 2f is not read as an int, even though it has
        // no fraction, and a number is not read as text. The default comes back instead.
        Assert.Equal((5, "none", -7f), (Store.Get("part", 5), Store.Get("whole", "none"), Store.Get("whole", 0f)));
        Assert.False(Store.Has("gone") || Store.Has("lost"));
        Store.DeleteAll();
        Assert.False(Store.Has("whole"));
    }

    [Fact]
    public void A_damaged_file_without_an_earlier_one_is_set_aside_and_said()
    {
        Files.Write("settings.json", "{\"whole\": 3, ");
        Assert.Equal(1, Store.Get("whole", 1));
        Assert.Equal("{\"whole\": 3, ", File.ReadAllText(SettingsFile + ".damaged"));
        Assert.Contains("damaged", Assert.Single(Errors));
        Errors.Clear();
        Store.Set("whole", 4);
        // Quitting has to write the value, as there is no Flush here.
        Application.Quit();
        Frames.Reset();
        Assert.Equal(4, Store.Get("whole", 0));
    }

    [Fact]
    public void What_came_back_from_its_copy_needs_no_room_on_the_disk()
    {
        Store.Set("whole", 4);
        Store.Flush();
        Frames.Reset();
        // Only the copy is left to read from.
        File.Delete(SettingsFile);
        // Stands where the next file would be written, which then fails as on a full disk.
        DirectoryInfo inTheWay = Directory.CreateDirectory($"{SettingsFile}.{Environment.ProcessId}.new");
        Assert.Equal(4, Store.Get("whole", 0));
        inTheWay.Delete();
        Store.Set("whole", 5);
        Store.Flush();
        Frames.Reset();
        Assert.Equal(5, Store.Get("whole", 0));
    }

    [Fact]
    public void What_lies_in_a_file_that_cannot_be_opened_for_a_while_is_not_written_over()
    {
        Store.Set("whole", 4);
        Store.Set("text", "kept");
        Store.Flush();
        // Forgets the values, so the store has to read the file again while it is locked.
        Frames.Reset();
        using (new FileStream(SettingsFile, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Store.Set("whole", 5);
            // The store knows only the new value now. Writing it would lose "text", so this has to
            // fail and leave the change waiting for the next Flush.
            Store.Flush();
        }
        Assert.NotEmpty(Errors);
        Errors.Clear();
        Store.Flush();
        Frames.Reset();
        Assert.Equal((5, "kept"), (Store.Get("whole", 0), Store.Get("text", "")));
    }

    [Fact]
    public void Secrets_can_be_read_by_their_name_and_this_user_only()
    {
        string locked = Secrets.Lock("login", "pass蛇word");
        Assert.DoesNotContain("pass", locked);
        Assert.Equal("pass蛇word", Secrets.Unlock("login", locked));
        // The name is part of the lock, so a text locked for one purpose does not open for
        // another.
        Assert.Null(Secrets.Unlock("other", locked));
        string key = Files.Place("key");
        // The mode of a file can only be asked for outside Windows.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));
        // With another key in the file the old text gives null, not an exception.
        Files.Write("key", new byte[32]);
        Assert.Null(Secrets.Unlock("login", locked));
    }

    [Fact]
    public void A_second_game_does_not_get_a_folder_that_is_in_use_but_a_game_starts_beside_an_open_editor()
    {
        Files.Write("servers/save.json.1.new", "half a save");
        // The claim fails while the name is held, and must then leave the half written file alone,
        // since it may belong to the game that is running.
        using (Files.Hold(Files.ClaimName)) Assert.False(Files.Claim());
        Assert.True(File.Exists(Files.Place("servers/save.json.1.new")));
        using FileStream editor = Files.Hold("stage/in-use");
        // From now on this process has the folder, so no other test may claim it.
        Assert.True(Files.Claim());
    }
}
