using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Backend;

/// <summary>
/// Pictures and voices that players put into the world. Who may write a file was given its signature; everybody may read it.
/// </summary>
sealed partial class FileStore(string folder)
{
    public const string Path = "/files/";

    /// <summary>Stands between the signatures of several files, where one text has to let them all in.</summary>
    public const char SignSeparator = '.';

    /// <summary>The servers' save names no voice of a private chat, but who comes back after months still has the line, and wants to hear it.</summary>
    const int c_DaysUnused = 365;

    readonly List<string> m_Unwanted = [];

    public static string NewName() => RandomNumberGenerator.GetHexString(24, lowercase: true);

    /// <summary>The servers have another port at each start; the addresses of files in a saved text follow them.</summary>
    public static string MoveAddresses(string saved, string address) => address == "" ? saved : OwnAddress().Replace(saved, address);

    /// <summary>The file at a path that this store has named; null when nobody has put it there.</summary>
    public byte[]? Read(string path) => FileAt(path) is { } file ? File.ReadAllBytes(file) : null;

    /// <summary>The file goes once the transaction holds that no longer names it: whoever is refused keeps their files.</summary>
    public void Delete(string path) => m_Unwanted.Add(path);

    public void EndTransaction(bool holds)
    {
        if (holds)
            foreach (string path in m_Unwanted)
                if (FileAt(path) is { } file) Remove(file);
        m_Unwanted.Clear();
    }

    /// <summary>Removes what nothing in the save names and nobody has asked for in a long time.</summary>
    public void Tidy(IReadOnlyCollection<string> saved)
    {
        if (!Directory.Exists(folder)) return;
        DateTime since = Engine.Clock.Utc().AddDays(-c_DaysUnused);
        // These options pass over a folder that can't be read. Nothing here may stop a start.
        foreach (string file in Directory.EnumerateFiles(folder, "*", new EnumerationOptions()).Where(file => File.GetLastWriteTimeUtc(file) < since))
            if (!saved.Any(text => text.Contains(System.IO.Path.GetFileName(file), StringComparison.Ordinal))) Remove(file);
    }

    public async Task Handle(HttpContext context)
    {
        string name = context.Request.Path.Value![Path.Length..];
        if (name.Length != 24 || !name.All(char.IsAsciiHexDigitLower)) context.Response.StatusCode = StatusCodes.Status404NotFound;
        else if (HttpMethods.IsGet(context.Request.Method))
        {
            if (FileAt(name) is { } used) Use(used);
            await Site.Send(context, System.IO.Path.Combine(folder, name));
        }
        else if (!context.Request.Headers.Authorization.ToString().Split(SignSeparator).Any(sign => Tokens.Same(Tokens.Sign(name), sign)))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            await Site.Write(context, "<Error><Code>AccessDenied</Code></Error>", "text/xml");
        }
        else if (HttpMethods.IsPut(context.Request.Method)) await Keep(name, context.Request.Body);
        else
        {
            // The older way: a form whose only file is the data.
            IFormFile? file = (await context.Request.ReadFormAsync()).Files.FirstOrDefault();
            if (file != null) await Keep(name, file.OpenReadStream());
            await Site.Write(context, $$"""{"code":{{(file == null ? 1 : 0)}},"message":""}""", "application/json");
        }
    }

    string? FileAt(string path) => System.IO.Path.Combine(folder, System.IO.Path.GetFileName(path)) is var file && File.Exists(file) ? file : null;

    async Task Keep(string name, Stream data)
    {
        using MemoryStream whole = new();
        await data.CopyToAsync(whole);
        string file = System.IO.Path.Combine(folder, name);
        Engine.Files.Write(file, whole.ToArray());
        Use(file);
    }

    static void Remove(string file) => Try(file, File.Delete);

    static void Use(string file) => Try(file, static used => File.SetLastWriteTimeUtc(used, Engine.Clock.Utc()));

    /// <summary>Who only wants to see a file gets it also where nothing can be written.</summary>
    static void Try(string file, Action<string> change)
    {
        try { change(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Engine.Log.Warning($"{file}: {error.Message}"); }
    }

    [GeneratedRegex(@"http://127\.0\.0\.1:\d+(?=" + Path + "|" + Albums.Path + ")")]
    private static partial Regex OwnAddress();
}
