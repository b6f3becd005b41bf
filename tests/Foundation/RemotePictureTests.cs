/*
 * Loads pictures over HTTP from a server inside the test and checks what is shown, what is kept on
 * disk and what was asked for. A test puts bytes into m_Files, sets an address on a RemoteTexture
 * and steps frames until the picture or the end of the waiting arrives. Answer serves those bytes
 * and notes each request in m_Asked, which tells a download from a picture taken out of the cache.
 * Dispose stops the server and restores the server address, which is static.
 */
using System.Net;
using System.Numerics;
using Engine;
using Game;

namespace Tests;

/// <summary>Pictures from a server that sends whatever it likes.</summary>
public class RemotePictureTests : EngineTest
{
    /// <summary>A picture whose first request is never answered.</summary>
    const string c_Silent = "silent";

    /// <summary>
    /// 64 by 48 is not square, so the width alone tells whether the mask cropped it: 64 without, 48
    /// with.
    /// </summary>
    static readonly byte[] s_Whole = Pictures.Png(Filled(64, 48));

    readonly WebServer m_Server;
    readonly Dictionary<string, byte[]> m_Files = [];
    /// <summary>
    /// The names requested so far, in order. Requests do not arrive on the test's thread, hence the
    /// lock.
    /// </summary>
    readonly List<string> m_Asked = [];
    readonly RemoteTexture m_Shown;
    readonly Texture m_Default = new(8, 8);
    /// <summary>
    /// Taken before a test can change the address, so that Dispose can put it back.
    /// </summary>
    readonly string m_Servers = GameServer.Address;

    public RemotePictureTests()
    {
        m_Server = new WebServer(Answer);
        m_Shown = Make();
    }

    public override void Dispose()
    {
        m_Server.Dispose();
        GameServer.Address = m_Servers;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    static Picture Filled(int width, int height)
    {
        Picture picture = new(width, height);
        // The seed is fixed, so the bytes are the same in each run. Noise hardly compresses, which
        // keeps the file long enough to be cut in the middle of its pixels.
        new Random(1).NextBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
        // The top byte is the alpha; all pixels are made opaque.
        for (int i = 0; i < picture.Pixels.Length; i++) picture.Pixels[i] |= 0xFF000000;
        return picture;
    }

    Task Answer(HttpListenerContext context)
    {
        // Drops the leading slash, so the names match the keys of m_Files.
        string name = context.Request.RawUrl![1..];
        lock (m_Asked) m_Asked.Add(name);
        // Returning without closing the response leaves the client waiting. Only the very first
        // request is treated so; the second finds a count of 2 and gets its file.
        if (name == c_Silent && m_Asked.Count == 1) return Task.CompletedTask;
        // A known name gets its bytes whatever they are, with no check that they form a picture.
        // An unknown one has its connection broken off without an answer.
        if (m_Files.TryGetValue(name, out byte[]? file)) context.Response.Close(file, willBlock: false);
        else context.Response.Abort();
        return Task.CompletedTask;
    }

    RemoteTexture Make()
    {
        SceneObject owner = new("Photo", Root);
        owner.Add<RawImage>();
        RemoteTexture photo = owner.Add<RemoteTexture>();
        (photo.m_Default, photo.m_UseAlphaMask) = (m_Default, false);
        return photo;
    }

    static string Kept(string address) => LocalStorageManager.Inst.GetCachePath(address);

    [Fact]
    public void A_damaged_picture_is_neither_shown_nor_kept_and_can_be_asked_for_again()
    {
        m_Files["half"] = s_Whole[..(s_Whole.Length / 2)];
        m_Files["none"] = "<html>Not found</html>"u8.ToArray();
        // Three ways to fail: a PNG cut in half, a page of text in place of a picture, and a name
        // missing from m_Files, whose connection breaks.
        foreach (string name in (string[])["half", "none", "gone"])
        {
            string address = m_Server.Address + name;
            bool answered = false;
            m_Shown.SetTexture(address, null);
            // Asks for the same address a second time with a callback of its own, which must stay
            // silent if the picture fails.
            RemoteTextureManager.Inst.Acquire(address, false, _ => answered = true);
            StepUntil(() => !RemoteTextureManager.Inst.IsWaiting(address));
            Assert.True(!answered && m_Shown.GetTexture() == m_Default && !File.Exists(Kept(address)), name);
            // The same address now has a good file. It must be requested anew, so the failure may
            // not be remembered.
            m_Files[name] = s_Whole;
            m_Shown.SetTexture(address, null);
            StepUntil(() => m_Shown.GetTexture() is { Width: 64 });
        }
    }

    [Fact]
    public void A_picture_whose_kept_copy_is_damaged_is_downloaded_again()
    {
        m_Files["a"] = s_Whole;
        // Puts the first 100 bytes of the PNG where the cache looks, before anybody asks. Only a
        // copy that is found bad and replaced from the server can give a width of 64.
        Files.Write(Kept(m_Server.Address + "a"), s_Whole.AsSpan(0, 100));
        m_Shown.SetTexture(m_Server.Address + "a", null);
        StepUntil(() => m_Shown.GetTexture() is { Width: 64 });
    }

    [Fact]
    public void A_server_that_never_answers_does_not_keep_a_picture_away_for_good()
    {
        m_Files[c_Silent] = s_Whole;
        string address = m_Server.Address + c_Silent;
        m_Shown.SetTexture(address, null);
        // Waits until the request has reached the server, so that it is the one left unanswered
        // and the next call makes the second.
        StepUntil(() => { lock (m_Asked) return m_Asked.Count == 1; });
        Step(2, 60);
        m_Shown.SetTexture(address, null);
        StepUntil(() => m_Shown.GetTexture() is { Width: 64 });
    }

    [Fact]
    public void A_picture_larger_than_any_screen_comes_smaller_and_is_kept_so()
    {
        m_Files["huge"] = Pictures.Png(new Picture(2 * RemoteTextureManager.LongestSide, 100));
        string address = m_Server.Address + "huge";
        m_Shown.SetTexture(address, null);
        StepUntil(() => m_Shown.GetTexture() is { Width: RemoteTextureManager.LongestSide, Height: 50 });
        // The width is halved to LongestSide and the height of 100 with it, to 50. The file on
        // disk has the reduced size too, so the large one need not be decoded again.
        Assert.Equal(RemoteTextureManager.LongestSide, Pictures.Decode(File.ReadAllBytes(Kept(address)))!.Width);
    }

    [Fact]
    public void What_is_no_address_leaves_nobody_elses_picture()
    {
        m_Shown.SetTexture("", new Texture(4, 4));
        // The second call brings no texture of its own, so the default must show and not the 4 by
        // 4 one of the call before.
        m_Shown.SetTexture("nobody", null);
        Assert.Equal(m_Default, m_Shown.GetTexture());
    }

    [Fact]
    public void A_picture_is_downloaded_once_for_all_and_for_the_next_start()
    {
        m_Files["a"] = s_Whole;
        RemoteTexture other = Make();
        m_Shown.SetTexture(m_Server.Address + "a", null);
        other.SetTexture(m_Server.Address + "a", null);
        // Both ask before the picture is there and must end up with the same texture object.
        StepUntil(() => m_Shown.GetTexture() is { Width: 64 } && other.GetTexture() == m_Shown.GetTexture());
        // With the manager gone its pictures in memory are too, as after a new start; the next
        // Inst has to use the file on disk. A single request in m_Asked proves it.
        RemoteTextureManager.Inst.Owner.Destroy();
        RemoteTexture later = Make();
        later.m_UseAlphaMask = true;
        later.SetTexture(m_Server.Address + "a", null);
        // The mask needs a square, so 64 by 48 becomes 48 by 48 although the kept file is whole.
        StepUntil(() => later.GetTexture() is { Width: 48, Height: 48 });
        Assert.Equal(["a"], m_Asked);
    }

    [Fact]
    public void A_late_picture_is_not_shown_where_somebody_else_is_by_now()
    {
        m_Files["a"] = s_Whole;
        m_Shown.SetTexture(m_Server.Address + "a", null);
        // Takes the address back while the download is under way. The picture still arrives but
        // must not replace the default.
        m_Shown.SetTexture("", null);
        StepUntil(() => !RemoteTextureManager.Inst.IsWaiting(m_Server.Address + "a"));
        Assert.Equal(m_Default, m_Shown.GetTexture());
    }

    [Fact]
    public void A_script_gets_the_part_of_a_picture_that_it_names()
    {
        m_Files["snake/AssetBundles/textures/event.png"] = s_Whole;
        // The slash at the end goes, because the path is joined to the address with one of its
        // own.
        GameServer.Address = m_Server.Address.TrimEnd('/');
        Sprite? part = null, wide = null;
        ExtensionClass.DownloadSpriteWithSettings("event.png", sprite => part = sprite, 16, 12, 32, 12, 0, 1, 50);
        ExtensionClass.DownloadSpriteWithSettings("event.png", sprite => wide = sprite, 16, 0, -1, -1, .5f, .5f, 100);
        StepUntil(() => part != null && wide != null);
        // Sizes are pixels * 100 / 50 for the first: 32 by 12 becomes 64 by 24. A width and height
        // of -1 mean the rest of the picture: 64 - 16 = 48 across and all 48 upwards, unchanged at
        // 100.
        Assert.Equal((new Vector2(64, 24), new Vector2(0, 1), new Vector2(48, 48)), (part!.Size, part.Pivot, wide!.Size));

        // Pixels count from below, textures from above.
        MeshBuilder mesh = new();
        SpriteMesh.Add(mesh, part, Vector2.Zero, new(10), uint.MaxValue);
        Vector2[] corners = [.. mesh.Vertices.Take(mesh.VertexCount).Select(static corner => corner.Uv)];
        // Across, 16 / 64 = .25 to 48 / 64 = .75. Upwards the part covers 12 to 24 of 48, which
        // from above is 24 to 36, so .5 to .75.
        Assert.Equal((new Vector2(.25f, .5f), new Vector2(.75f)), (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max)));
    }

    [Fact]
    public void Old_and_surplus_files_go_and_names_stay_in_the_folder()
    {
        LocalStorageManager storage = LocalStorageManager.Inst;
        string[] files = [.. Enumerable.Range(0, 5).Select(i => storage.GetCachePath($"../../{i}"))];
        for (int i = 0; i < files.Length; i++)
        {
            Assert.Equal(LocalStorageManager.CachePath, Path.GetDirectoryName(files[i]));
            storage.Cache(files[i], new byte[100]);
            // Set after the writing, which would stamp the file with the present: file 0 is new
            // and each further one an hour older.
            File.SetLastWriteTimeUtc(files[i], DateTime.UtcNow.AddHours(-i));
        }
        LocalStorageManager.Trim(LocalStorageManager.CachePath, most: 150, count: 10, TimeSpan.FromDays(1));
        // The newest stay. The second file brings the sum to 200, past 150, and is still kept;
        // those after it go.
        Assert.Equal([true, true, false, false, false], files.Select(File.Exists));
        LocalStorageManager.Trim(LocalStorageManager.CachePath, most: 1000, count: 10, TimeSpan.FromMinutes(30));
        // Now there is room enough, and age decides: file 1 is an hour old, over the 30 minutes.
        Assert.Equal([true, false, false, false, false], files.Select(File.Exists));
    }
}
