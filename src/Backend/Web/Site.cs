using System.Text;
using Engine;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Backend;

/// <summary>What lies below the address: the version file, the route table, and the messages that the route table sends here.</summary>
sealed class Site(string address, World world, Faults faults, string updates) : IHttpApplication<HttpContext>
{
    /// <summary>Below it each order has an address, which says that the money has arrived.</summary>
    public const string Payments = "/paid/";

    /// <summary>Below it lie the pictures of notices.</summary>
    public const string Notices = "/notices/";

    /// <summary>Where an invited friend is welcomed.</summary>
    public const string Invitation = "/invite";
    const string c_RouteTable = "/route", c_Messages = "/messages", c_Pages = "/hide/", c_Updates = "/" + Publication.Name;
    const string c_Bills = Game.SimulatedPhone.Bills, c_HallPayments = "/zgame/", c_ShortLinks = "/urls/add.text";

    readonly Messages m_Messages = new(world, faults);

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);
    public void DisposeContext(HttpContext context, Exception? exception) { }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        string path = context.Request.Path.Value ?? "";
        if (!IsForUs(context.Request)) context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (path == c_Messages && HttpMethods.IsPost(context.Request.Method)) await m_Messages.Answer(context);
        else if (path.StartsWith(c_RouteTable, StringComparison.Ordinal)) await Write(context, $"""<route name="{address}{c_Messages}" />""", "text/xml");
        else if (path.StartsWith(Payments, StringComparison.Ordinal))
            context.Response.StatusCode = (int)world.Pay(path[Payments.Length..]);
        else if (Bill(path, context.Request.Query) is { } bill) await Write(context, bill, "text/plain");
        else if (path == Invitation && Page("invite.html") is { } welcome) await Write(context, welcome, "text/html");
        else if (path == c_ShortLinks) await Write(context, ShortLink($"{context.Request.Query["url"]}"), "text/plain");
        else if (path == Regions.Path) await context.Response.Body.WriteAsync(Regions.Answer(context.Request.Query["ip"]));
        else if (path.StartsWith(FileStore.Path + BotVoices.Message, StringComparison.Ordinal)
            && uint.TryParse(path[(FileStore.Path + BotVoices.Message).Length..], out uint speaker))
            await context.Response.Body.WriteAsync(BotVoices.Clip(speaker, Game.SoundRecoder.RecordQuality.Hight));
        else if (path.StartsWith(FileStore.Path, StringComparison.Ordinal)) await world.Files.Handle(context);
        else if (path.StartsWith(c_Pages, StringComparison.Ordinal) && Page(path[c_Pages.Length..]) is { } page) await Write(context, page, "text/html");
        else if (path.StartsWith(Notices, StringComparison.Ordinal) && Picture("notices", path) is { } poster) await context.Response.SendFileAsync(poster);
        else if (path.StartsWith(Albums.Path, StringComparison.Ordinal) && Picture("albums", path) is { } photo) await context.Response.SendFileAsync(photo);
        else if (path.StartsWith(BotVoices.Path, StringComparison.Ordinal) && uint.TryParse(path[BotVoices.Path.Length..], out uint singer))
            await context.Response.Body.WriteAsync(BotVoices.Clip(singer));
        else if (path.StartsWith(c_Updates, StringComparison.Ordinal) && Update(path[c_Updates.Length..]) is { } file)
            await context.Response.SendFileAsync(file);
        else if (path.EndsWith(".xml", StringComparison.Ordinal))
            await Write(context, VersionFile.Text(address + c_RouteTable, Publication.Read(updates)?.Tags(address + c_Updates)), "text/xml");
        else context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    /// <summary>A page in a browser can reach this machine too, under a name of its own or from its own place.</summary>
    static bool IsForUs(HttpRequest request) => request.Host.Host is "127.0.0.1" or "localhost" && request.Headers.Origin.Count == 0;

    string? Bill(string path, IQueryCollection query) =>
        path.StartsWith(c_Bills, StringComparison.Ordinal) ? world.Bill(path[c_Bills.Length..])
        : path == c_HallPayments ? world.Bill($"{query["openid"]}", $"{query["itemID"]}") : null;

    /// <summary>Of an invitation's link only the player's id is kept.</summary>
    string ShortLink(string link) => $"{address}{Invitation}?{link.Split("&role_id=")[^1].Split('&')[0]}";

    /// <summary>What players agree to.</summary>
    static string? Page(string name)
    {
        string file = Path.Combine(Content.Folder("texts"), "pages", Path.GetFileName(name));
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    string? Update(string name)
    {
        string file = Path.GetFullPath(updates + name);
        return file.StartsWith(updates + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }

    static string? Picture(string folder, string path) =>
        Path.Combine(Content.Folder(folder), Path.GetFileName(path)) is var file && File.Exists(file) ? file : null;

    internal static Task Write(HttpContext context, string text, string type)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        context.Response.ContentType = type;
        context.Response.ContentLength = bytes.Length;
        return context.Response.Body.WriteAsync(bytes).AsTask();
    }
}
