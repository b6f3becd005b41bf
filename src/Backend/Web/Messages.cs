using System.Net;
using Engine;
using Game;
using GameMessages;
using LightNet;
using Microsoft.AspNetCore.Http;

namespace Backend;

/// <summary>Reads the forms that the client posts, several messages in one if need be, and writes the answers.</summary>
sealed class Messages(World world, Faults faults)
{
    const int c_MostInBatch = 32;
    const int c_LongestText = 16384;

    /// <summary>More than anybody follows.</summary>
    const int c_LongestList = 4096;

    const int c_TableDelay = 50;

    public async Task Answer(HttpContext context)
    {
        if (!context.Request.HasFormContentType) { context.Response.StatusCode = (int)HttpStatusCode.UnsupportedMediaType; return; }
        IFormCollection form = await context.Request.ReadFormAsync();
        _ = ushort.TryParse(form["msg_id"], out ushort id);
        // A friend's game may ask while this one is still starting, and the world is made of the tables.
        while (!GameSettings.HasTables) await Task.Delay(c_TableDelay);
        Exchange exchange = new(faults);
        string answer = Answer(id, form["msg"].ToString(), exchange, form["once"].ToString());

        // The delay ends with the program, or when nobody waits any more.
        if (exchange.Delay > TimeSpan.Zero) await Task.Delay(exchange.Delay, context.RequestAborted).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (exchange.Fails) context.Response.StatusCode = (int)HttpStatusCode.InternalServerError;
        else if (exchange.Breaks) context.Abort();
        else await Site.Write(context, answer, "application/json");
    }

    /// <summary>For a message that came through the chat's link, where an exchange that fails has an empty answer.</summary>
    public string Answer(ushort id, string text, out TimeSpan delay)
    {
        Exchange exchange = new(faults);
        string answer = Answer(id, text, exchange, once: "");
        delay = exchange.Delay;
        return exchange.Fails || exchange.Breaks ? "" : answer;
    }

    string Answer(ushort id, string text, Exchange exchange, string once, bool inBatch = false)
    {
        Fault? fault = exchange.Meet(id);
        if (fault is { Kind: FaultKind.Empty }) return "";
        if (fault is { Kind: FaultKind.Bare }) return "{}";
        if (fault is { Kind: FaultKind.Refuse }) return Json.Write(new HttpResponseBase { errorCode = fault.Code, errorMsg = "" });
        try
        {
            if (LightMessageRegister.TypeOf(id) is not { } type || Reply.TypeFor(type) == null || Json.Read(text, type) is not { } request)
                throw new Refusal(Problem.Unreadable);
            if (request is not HttpRequestBatching batch)
            {
                string answer = IsSound(request) ? world.Answer(request, once) : throw new Refusal(Problem.Unreadable);
                return faults.Rewrite?.Invoke(Reply.TypeFor(type)!, answer) ?? answer;
            }
            if (inBatch || batch.requests is not { Length: <= c_MostInBatch } inner || Array.Exists(inner, static one => one?.msg == null))
                throw new Refusal(Problem.Unreadable);
            return Json.Write(new HttpResponseBatching
            {
                errorMsg = "",
                responses = [.. inner.Select((one, i) => Answer(one.msg_id, one.msg, exchange, once == "" ? "" : $"{once} {i}", inBatch: true))],
            });
        }
        catch (Refusal refusal) { return Json.Write(refusal.Answer); }
        catch (Exception error) when (error is System.Text.Json.JsonException or OverflowException)
        {
            Log.Warning($"Message {id} can't be read: {error.Message}");
            return Json.Write(new Refusal(Problem.Unreadable).Answer);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Message {id}");
            return Json.Write(new Refusal(error is IOException or UnauthorizedAccessException ? Problem.StorageFault : Problem.Unreadable).Answer);
        }
    }

    /// <summary>No list has a gap and neither lists nor texts are endless, so that no service has to ask. A report may hold a long trace; it isn't kept.</summary>
    static bool IsSound(object request) =>
        request is HttpRequestReportEvent || Records.Within(request).All(static part => part is string text ? IsSound(text) : part is not (null or Array { Length: > c_LongestList }));

    /// <summary>On a link a zero ends a text: the records of a player with one in their name would be unreadable to all others.</summary>
    static bool IsSound(string text) => text.Length <= c_LongestText && !text.Contains('\0');
}
