/*
 * Feeds the client hostile or broken input of the kinds a server or an update could deliver:
 * addresses, packed answers, XML, drawings, screens and JSON with gaps. A test puts the input into
 * Files or a local WebServer, runs the loader that would meet it, and then looks at the result, at
 * Errors or at the log. Expected errors are taken out of Errors once they have been counted.
 */
using System.IO.Compression;
using System.Xml;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>What a server sends reaches no file, no other server, no secret and no more memory than is meant.</summary>
public class UntrustedTests : GameTest
{
    [Theory]
    [InlineData("file://")]
    [InlineData("")]
    public void An_address_never_leads_to_a_file(string scheme)
    {
        // The file really exists, so an empty answer means that it was refused and not that it was
        // missing.
        Files.Write("secret.txt", "secret");
        Assert.Empty(Finished(WebRequest.Get(scheme + Files.Place("secret.txt"))).Bytes);
    }

    [Fact]
    public void An_answer_is_measured_as_it_is_unpacked()
    {
        using WebServer server = new(static async context =>
        {
            context.Response.AddHeader("Content-Encoding", "gzip");
            // Two MiB of zeros pack into a small fraction of that. Only a count taken while
            // unpacking can notice that the limit of one MiB is passed.
            await using (GZipStream packed = new(context.Response.OutputStream, CompressionLevel.Fastest)) await packed.WriteAsync(new byte[2 << 20]);
            context.Response.Close();
        });
        WebRequest request = WebRequest.Get(server.Address);
        request.Limit = 1 << 20;
        Assert.StartsWith("More than", Finished(request).Error);
    }

    [Fact]
    public void Endless_nesting_is_no_document() =>
        Assert.Throws<XmlException>(static () => new XmlItem(string.Concat(Enumerable.Repeat("<a>", 100)) + string.Concat(Enumerable.Repeat("</a>", 100))));

    /// <summary>
    /// The second row gives the link namespace an unusual prefix. The third spells the u of url as
    /// a character reference, so the word appears only once the XML has been parsed.
    /// </summary>
    [Theory]
    [InlineData("""<image href="http://127.0.0.1:1/a.png" width="9" height="9"/>""")]
    [InlineData("""<use xmlns:l="http://www.w3.org/1999/xlink" l:href="other.svg#a"/>""")]
    [InlineData("""<rect width="9" height="9" fill="&#117;rl( 'file:///a.svg#a')"/>""")]
    [InlineData("""<style>@import "http://127.0.0.1:1/a.css";</style>""")]
    public void A_drawing_that_would_fetch_is_not_drawn(string part)
    {
        Files.Write("art/outside.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">{part}</svg>""");
        Device.Visible = true;
        Sprites.Read(Files.Place("art"), "outside")!.Opacity(default);
        // Exactly one error is expected, so the refusal is neither silent nor repeated.
        Assert.Equal(1, Errors.RemoveAll(static error => error.Contains("nothing outside")));
    }

    [Fact]
    public void A_drawing_that_grows_without_end_is_not_drawn()
    {
        string nested = string.Concat(Enumerable.Repeat("<g>", 100_000)) + string.Concat(Enumerable.Repeat("</g>", 100_000));
        // A chain in which each copy refers to the one before, 500 steps down to the rectangle
        // with id 0.
        string row = string.Concat(Enumerable.Range(1, 500).Select(static i => $"<use id='{i}' href='#{i - 1}'/>"));
        // Ten levels with ten references each to the level below, so a short text stands for 10^10
        // rectangles, once through copies and once through fills.
        string shared = Levels("g", "<use href='#{0}'/>"), patterns = Levels("pattern", "<rect width='9' height='9' fill='url(#{0})'/>");
        Device.Visible = true;
        foreach (string parts in new[] { nested, row, shared, patterns }) Assert.Contains("without end", Assert.Single(Draw(parts)));

        // A drawing program names everything, and copies what is alike.
        Assert.Empty(Draw("<g id='layer'>" + string.Concat(Enumerable.Range(1, 300).Select(static i => $"<use id='copy{i}' href='#0' x='{i}'/>")) + "</g>"));

        static string Levels(string name, string part) => string.Concat(Enumerable.Range(1, 10).Select(level =>
            $"<{name} id='{level}'>" + string.Concat(Enumerable.Repeat(string.Format(part, level - 1), 10)) + $"</{name}>"));

        string[] Draw(string parts)
        {
            // The name comes from the length, so two drawings in this test must not be equally
            // long, or they would share a file.
            string name = $"drawing-{parts.Length}";
            Files.Write($"art/{name}.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><rect id="0" width="9" height="9"/>{parts}</svg>""");
            Errors.Clear();
            Sprites.Read(Files.Place("art"), name)!.Opacity(default);
            string[] told = [.. Errors];
            Errors.Clear();
            return told;
        }
    }

    /// <summary>
    /// The rows are a tag that never closes, a base that does not exist, a class that does not
    /// exist, and nesting 60,000 deep.
    /// </summary>
    [Theory]
    [InlineData("""<Template name="Help_S" from="Dialog" """)]
    [InlineData("""<Template name="Help_S" from="Nothing" />""")]
    [InlineData("""<Template name="Help_S" is="NoSuchClass" />""")]
    [InlineData("""<Template name="Help_S">60000 deep</Template>""")]
    public void Faulty_screens_of_an_update_leave_the_own_ones(string screen)
    {
        string deep = string.Concat(Enumerable.Repeat("<Object>", 60000)) + string.Concat(Enumerable.Repeat("</Object>", 60000));
        Files.Write("update/screens/New.xml", screen.Replace("60000 deep", deep) + "<!-- > -->");
        DynamicResources.Initialize(new AssetBundle("update", Files.Place("update")));
        // Has to be read while the update is loaded. The assertion waits until the update is gone
        // again, so a failure does not leave it in place.
        bool isOwn = Templates.Find("Help_S")?.Get<UIPopup>() != null;
        DynamicResources.UnInitialize();
        DataFaults.Forget();
        Assert.NotEqual(0, Errors.RemoveAll(static error => error.Contains("New.xml")));
        Assert.True(isOwn);
    }

    /// <summary>
    /// The key is hidden in cut-off JSON, in JSON escaped within JSON, in XML and in plain text, so
    /// a filter that relies on parsing would miss it.
    /// </summary>
    [Theory]
    [InlineData("""{"roleID":7,"authKey":"s3cret","acc""")]
    [InlineData("""{"responses":["{\"loginKey\": \"s3cret\"}""")]
    [InlineData("<openKey>s3cret</openKey>")]
    [InlineData("ok s3cret0123456789ABCDEF0123456789")]
    public void An_unreadable_answer_shows_no_key(string answer)
    {
        using LogLines log = new();
        GameHttpError error = new();
        error.CheckError(null, answer, 30001);
        Assert.Equal(Localization.ErrorUnreadable, error.ErrorMessage);
        // The start of the answer must still be in the log, so leaving out the whole answer would
        // not pass.
        Assert.Contains(log.All, line => line.Contains(answer[..3]));
        Assert.DoesNotContain(log.All, static line => line.Contains("s3cret"));
    }

    [Fact]
    public void Gaps_in_lists_are_closed_at_any_depth()
    {
        // Of three tabs the null one goes. The next keeps one of its three notices, and a list
        // that is null becomes an empty one.
        var answer = Json.Read<HttpResponseNotice>("""{"noticeTabs":[null,{"notices":[null,{},null]},{"notices":null}]}""")!;
        Records.CloseGaps(answer);
        Assert.Equal([1, 0], answer.noticeTabs.Select(static tab => tab.notices.Length));
    }

    [Fact]
    public void A_player_who_is_gone_leaves_the_others_their_names()
    {
        // The two arrays belong together by position. Closing this gap would move "eight" from
        // player 8 to player 7, so the null has to stay.
        var answer = Json.Read<HttpResponseFollowDetails>("""{"roleID":[7,8],"publicInfos":[null,{"name":"eight"}]}""")!;
        Records.CloseGaps(answer);
        Assert.Equal([null, "eight"], answer.m_FollowData!.Select(static friend => friend.publicInfos?.name));
    }

    /// <summary>
    /// Starts the request itself, so a caller has to set its Limit beforehand. Frames are stepped
    /// until it is done, whether it succeeded or failed.
    /// </summary>
    static WebRequest Finished(WebRequest request)
    {
        request.Start(new SceneObject("Asker", Root).Add<CanvasGroup>());
        StepUntil(() => request.Done);
        return request;
    }
}
