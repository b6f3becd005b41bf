/*
 * Sends requests to a small server inside the test and checks what comes back. Answer echoes the
 * method, content type, X-Mark header and body, so the text received shows what was sent. Requests
 * belong to a component, and their callbacks run while the test steps frames, on the thread that
 * steps. StepUntil bridges the real time a request takes, and the addresses "held" and "missing"
 * provide an answer that waits and one that fails.
 */
using System.Collections;
using System.Net;
using System.Text;
using Engine;
using WebRequest = Engine.WebRequest;

namespace Tests;

public class WebRequestTests : EngineTest
{
    sealed class Host : Component;

    readonly WebServer m_Server;
    readonly TaskCompletionSource m_Held = new();
    readonly Host m_Host;

    public WebRequestTests()
    {
        m_Host = new SceneObject("host", Root).Add<Host>();
        m_Server = new WebServer(Answer);
    }

    public override void Dispose()
    {
        // Lets a waiting Answer go before the server is closed. It must be the Try form, since a
        // test may have set the result already and a second SetResult would throw.
        m_Held.TrySetResult();
        m_Server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Says what it was asked; "/missing" is not found and "/held" waits for the end of the test.</summary>
    async Task Answer(HttpListenerContext context)
    {
        HttpListenerRequest asked = context.Request;
        if (asked.RawUrl == "/held") await m_Held.Task;
        if (asked.RawUrl == "/missing") context.Response.StatusCode = 404;
        using StreamReader body = new(asked.InputStream);
        // Absent parts leave their spaces: a plain GET gives "GET" and three spaces, which the
        // expected texts must repeat.
        string told = $"{asked.HttpMethod} {asked.ContentType} {asked.Headers["X-Mark"]} {await body.ReadToEndAsync()}";
        context.Response.Close(Encoding.UTF8.GetBytes(told), willBlock: false);
    }

    [Fact]
    public void Requests_run_side_by_side_and_answer_on_the_main_thread()
    {
        int thread = Environment.CurrentManagedThreadId;
        List<string> answers = [];
        void Answered(WebRequest request)
        {
            Assert.Equal(thread, Environment.CurrentManagedThreadId);
            answers.Add($"{request.Status} {request.Ok} {request.Text}");
        }
        WebRequest held = WebRequest.Get(m_Server.Address + "held").Start(m_Host, Answered);
        WebRequest.Get(m_Server.Address).Start(m_Host, Answered);
        WebRequest.Post(m_Server.Address, [new("a", "1 &"), new("b", "蛇")]).Start(m_Host, Answered);
        WebRequest.Put(m_Server.Address, [65, 66], "text/plain").Header("X-Mark", "here").Start(m_Host, Answered);
        WebRequest.Get(m_Server.Address + "missing").Start(m_Host, Answered);
        // Start may not call back by itself; an answer is handed over in a later step.
        Assert.Empty(answers);
        StepUntil(() => WebRequest.RunningCount == 1);
        // The answers arrive in no fixed order, so they are sorted before comparing. In the form a
        // space becomes "+", "&" becomes "%26" and the sign "蛇" its three UTF-8 bytes.
        Assert.Equal(["200 True GET   ", "200 True POST application/x-www-form-urlencoded  a=1+%26&b=%E8%9B%87",
            "200 True PUT text/plain here AB", "404 False GET   "],
            answers.Order());
        m_Held.SetResult();
        StepUntil(() => held.Done);
        Assert.Equal(5, answers.Count);
    }

    [Fact]
    public void It_ends_with_its_component_or_when_its_time_is_over()
    {
        WebRequest late = WebRequest.Get(m_Server.Address + "held");
        late.TimeOut = 3;
        bool told = false;
        late.Start(m_Host, _ => told = true);
        Host dying = new SceneObject("dying", Root).Add<Host>();
        // The component dies before an answer comes, so the request must end without calling back.
        WebRequest orphan = WebRequest.Get(m_Server.Address + "held").Start(dying, _ => Assert.Fail());
        Step(1, 2.9);
        Assert.False(late.Done);
        dying.Destroy();
        // 2.9 and .2 make 3.1 s of stepped time, just over the limit of 3. No answer came, so the
        // status stays 0.
        Step(1, .2);
        Assert.True(late.Done && told && orphan.Done && !late.Ok);
        Assert.Equal(("Time-out", 0, 0), (late.Error, late.Status, WebRequest.RunningCount));
    }

    [Fact]
    public void An_answer_that_cant_be_read_is_a_failure()
    {
        // The server does answer, but the reader throws; the exception is caught and its message
        // becomes the request's error.
        WebRequest damaged = WebRequest.Get(m_Server.Address).Read(static _ => throw new InvalidDataException("no picture")).Start(m_Host);
        StepUntil(() => damaged.Done);
        Assert.Equal((false, "no picture"), (damaged.Ok, damaged.Error));
    }

    [Fact]
    public void A_routine_waits_for_files_too()
    {
        Files.Write("a b.txt", "there");
        string heard = "";
        IEnumerator Read()
        {
            foreach (string address in new[] { Files.Place("a b.txt"), Files.Place("none.txt") })
            {
                WebRequest request = WebRequest.FromFile(address).Start(m_Host);
                yield return request;
                heard += $"{request.Status}{request.Text}{request.Progress};";
            }
        }
        Routine routine = m_Host.StartRoutine(Read());
        StepUntil(() => routine.Ended);
        // Files answer like a server: 200 for one that is there, 404 without text for one that
        // isn't. Progress is 1 in both cases, because the request has ended. The space in the name
        // must survive the way through the address.
        Assert.Equal("200there1;4041;", heard);
    }
}
