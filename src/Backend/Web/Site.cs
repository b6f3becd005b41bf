using System.Text;
using Engine;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Backend;

/// <summary>Answers all requests over HTTP: the version file, the route table and the messages, but also payments, pictures, voices, pages and updates.</summary>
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
        IQueryCollection query = context.Request.Query;
        if (!IsForUs(context.Request)) context.Response.StatusCode = StatusCodes.Status403Forbidden;
        else if (path == c_Messages && HttpMethods.IsPost(context.Request.Method)) await m_Messages.Answer(context);
        else if (IsBelow(c_RouteTable, out _)) await Write(context, $"""<route name="{address}{c_Messages}" />""", "text/xml");
        else if (IsBelow(Payments, out string order)) context.Response.StatusCode = (int)world.Pay(order);
        else if (IsBelow(c_Bills, out string bill)) await Write(context, world.Bill(bill), "text/plain");
        else if (path == c_HallPayments) await Write(context, world.Bill($"{query["openid"]}", $"{query["itemID"]}"), "text/plain");
        else if (path == c_ShortLinks) await Write(context, ShortLink($"{query["url"]}"), "text/plain");
        else if (path == Regions.Path) await context.Response.Body.WriteAsync(Regions.Answer(query["ip"]));
        else if (IsBelow(FileStore.Path + BotVoices.Message, out string speaker) && uint.TryParse(speaker, out uint bot))
            await context.Response.Body.WriteAsync(BotVoices.Clip(bot, Game.SoundRecoder.RecordQuality.Hight));
        else if (IsBelow(BotVoices.Path, out string singer) && uint.TryParse(singer, out bot)) await context.Response.Body.WriteAsync(BotVoices.Clip(bot));
        else if (IsBelow(FileStore.Path, out _)) await world.Files.Handle(context);
        else if (path == Invitation) await Send(context, Shipped("texts/pages", "invite.html"), "text/html");
        else if (IsBelow(c_Pages, out string page)) await Send(context, Shipped("texts/pages", page), "text/html");
        else if (IsBelow(Notices, out string notice)) await Send(context, Shipped("notices", notice));
        else if (IsBelow(Albums.Path, out string photo)) await Send(context, Shipped("albums", photo));
        else if (IsBelow(c_Updates, out string update) && UpdateFile(update) is { } file) await Send(context, file);
        else if (path.EndsWith(".xml", StringComparison.Ordinal)) await Write(context, VersionFile.Text(address + c_RouteTable, PublishedTags()), "text/xml");
        else context.Response.StatusCode = StatusCodes.Status404NotFound;

        bool IsBelow(string folder, out string rest)
        {
            bool isBelow = path.StartsWith(folder, StringComparison.Ordinal);
            rest = isBelow ? path[folder.Length..] : "";
            return isBelow;
        }
    }

    /// <summary>A page in a browser can reach this machine too, under a name of its own or from its own place.</summary>
    static bool IsForUs(HttpRequest request) => request.Host.Host is "127.0.0.1" or "localhost" && request.Headers.Origin.Count == 0;

    /// <summary>Of an invitation's link only the player's id is kept.</summary>
    string ShortLink(string link) => $"{address}{Invitation}?{link.Split("&role_id=")[^1].Split('&')[0]}";

    /// <summary>Whatever the name says, the file lies in this folder of the content.</summary>
    static string Shipped(string folder, string name) => Path.Combine(Content.Folder(folder), Path.GetFileName(name));

    /// <summary>What was published for another version of the program rests.</summary>
    string? PublishedTags() =>
        Publication.Read(updates) is { } made && made.version == Game.ClientIdentity.Version ? made.Tags(address + c_Updates) : null;

    string? UpdateFile(string name)
    {
        string file = Path.GetFullPath(updates + name);
        return file.StartsWith(updates + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }

    internal static async Task Send(HttpContext context, string file, string? type = null)
    {
        context.Response.ContentType = type;
        if (File.Exists(file)) await context.Response.SendFileAsync(file);
        else context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    /// <summary>There is nothing at this address where the text is null.</summary>
    internal static async Task Write(HttpContext context, string? text, string type)
    {
        if (text == null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        context.Response.ContentType = type;
        context.Response.ContentLength = bytes.Length;
        await context.Response.Body.WriteAsync(bytes);
    }
}
