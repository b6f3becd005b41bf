/*
 * Sends requests through a GameHttpManager to a web server in the same process. The manager first
 * fetches a route, finds in it the address for a message number and sends a form there, which
 * Reply reads, notes in m_Asked and answers with whatever m_Answer gives. The test class is also
 * the manager's screen, so tips, boxes and steps back are noted in m_Shown, and m_No lets a test
 * decline a question. Tests set the answers, send, and then step until the effect is there; the
 * route, the screen and the error table are static and are reset for each test.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Text;
using System.Web;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Requests against a server of this process, over real HTTP. The test's clock only moves when it says so.</summary>
public class HttpTests : EngineTest, IRequestScreen
{
    /// <summary>
    /// {0} becomes the server's address. Message 30012 is listed twice and goes to the first entry,
    /// "some"; numbers that are not listed, such as 30004, go to "all". The id "letters" must not
    /// spoil the reading of the others.
    /// </summary>
    const string c_Route = """<route name="{0}all"><server name="{0}some"><id>30012</id><id>letters</id></server><server name="{0}other"><id>30012</id></server></route>""";

    readonly WebServer m_Server;
    readonly GameHttpManager m_Manager;

    /// <summary>What the server was asked, and what it answers; null keeps it silent.</summary>
    readonly ConcurrentQueue<string> m_Asked = [];
    Func<int, string?> m_Answer = static _ => "{}";
    /// <summary>
    /// With null even the route stays unanswered.
    /// </summary>
    string? m_RouteText = c_Route;

    /// <summary>
    /// Field initializers run before the constructor's body, so this and the next field still get
    /// the values from before the test, which Dispose puts back.
    /// </summary>
    readonly Func<IRequestScreen?> m_Screen = GameHttpManager.Screen;
    readonly IdBasedList<ErrorInfo> m_Errors = LocalResources.ErrorTable;
    readonly List<string> m_Shown = [];
    /// <summary>
    /// What the last message box does when it is declined; null as long as no box was shown.
    /// </summary>
    Delegates.VoidCallback? m_No;

    public HttpTests()
    {
        m_Server = new WebServer(Reply);

        // The route is static, and one left by an earlier test would lead to a server that is
        // gone.
        GameMessageRoute.Clear();
        GameHttpManager.Screen = () => this;
        m_Manager = new SceneObject("Http", Root).Add<GameHttpManager>();
        // Joined without a slash, because this server's address already ends with one.
        m_Manager.URL = m_Server.Address + "route";
    }

    public override void Dispose()
    {
        m_Server.Dispose();
        GameHttpManager.Screen = m_Screen;
        LocalResources.ErrorTable = m_Errors;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    async Task Reply(HttpListenerContext context)
    {
        string path = context.Request.Url!.AbsolutePath;
        // The route is the answer for "/route" only; each other path replaces it below.
        string? answer = m_RouteText == null ? null : string.Format(m_RouteText, m_Server.Address);
        if (path != "/route")
        {
            using StreamReader reader = new(context.Request.InputStream);
            var form = HttpUtility.ParseQueryString(await reader.ReadToEndAsync());
            int id = int.Parse(form["msg_id"]!);
            // 30000 is the batch, which carries other requests inside it.
            if (id == 30000)
            {
                // A batch is noted as its numbers joined by plus signs, as in "30004+30005", and
                // without a path.
                int[] ids = [.. Json.Read<HttpRequestBatching>(form["msg"]!)!.requests.Select(request => (int)request.msg_id)];
                m_Asked.Enqueue(string.Join("+", ids));
                string?[] answers = [.. ids.Select(m_Answer)];
                // One silent answer silences the whole batch, just as a real server could not
                // reply before its slowest part was done.
                answer = answers.Contains(null) ? null : Json.Write(new HttpResponseBatching { responses = answers! });
            }
            else
            {
                m_Asked.Enqueue($"{path}{id}");
                answer = m_Answer(id);
            }
        }
        else m_Asked.Enqueue("route");
        // Without an answer the response is left open, so the manager goes on waiting and does not
        // see a closed connection.
        if (answer != null) context.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: false);
    }

    bool IRequestScreen.HasMessageBox => true;
    void IRequestScreen.ShowWait(bool immediately) { }
    void IRequestScreen.HideWait() { }
    void IRequestScreen.ShowTips(string? msg) => m_Shown.Add($"tip {msg}");
    void IRequestScreen.GoBack() => m_Shown.Add("back");

    void IRequestScreen.ShowMessageBox(UIMessageBox.MessageBoxInfo info)
    {
        // Only boxes with a single OK button are noted with their text. The others become
        // "question", since the tests care that something was asked and not how.
        m_Shown.Add(info.ShowMode == UIMessageBox.Mode.ShowOK ? $"box {info.Message}" : "question");
        m_No = info.OnCancel;
    }

    /// <summary>Sends a request that notes its answer under a name.</summary>
    GameAsyncCallback? Ask(List<string> heard, string name) => m_Manager.Send(new HttpRequestSkinStore(),
        response => heard.Add($"{name}:{response.skins?.Length}"), () => heard.Add($"{name} done"), () => heard.Add($"{name} failed"));

    [Fact]
    public void Waiting_requests_travel_together_and_answer_in_their_order()
    {
        List<string> heard = [];
        m_Answer = static _ => """{"skins":[{},{}]}""";
        for (int i = 0; i < 8; i++)
        {
            GameAsyncCallback? handle = Ask(heard, i.ToString());
            // The fourth request is cancelled while it still waits in the queue.
            if (i == 3) handle!.Dispose();
        }
        // Seven requests remain, and each notes its answer and its end, which makes 14.
        StepUntil(() => heard.Count == 14);
        Assert.Equal("0:2,0 done,1:2,1 done,2:2,2 done,4:2,4 done,5:2,5 done,6:2,6 done,7:2,7 done", string.Join(",", heard));
        // The first request travels alone, the next five together and the last two after them.
        // That makes eight, so the cancelled one is still sent and only its callbacks are dropped.
        Assert.Equal(["route", "/all30004", "30004+30004+30004+30004+30004", "30004+30004"], m_Asked);
    }

    [Theory]
    [InlineData("""{"errorCode":7}""", "tip 7", "failed,next:0,next done")]
    [InlineData("""{"errorCode":8,"errorMsg":"no"}""", "box [no]", "next:0,next done,back")]
    [InlineData("""{"errorCode":10}""", "tip too early", "failed,next:0,next done")]
    [InlineData("""{"errorCode":9,"errorMsg":"no"}""", "question", "failed,next:0,next done")]
    [InlineData("nonsense", "tip ", "failed,next:0,next done")]
    [InlineData("nonsense", "question", null)]
    public void An_error_is_told_and_the_queue_goes_on_after_it(string answer, string shown, string? then)
    {
        // Error 7 is missing from the table and is told by its number. For 8 the server's "no" is
        // filled into "[{0}]", which gives "[no]". Error 9 asks a question, and 10 has a fixed
        // text.
        LocalResources.ErrorTable = [new ErrorInfo { Id = 8, Error = "[{0}]", OnlyOKBox = true }, new ErrorInfo { Id = 9, CanReLogin = true },
            new ErrorInfo { Id = 10, Error = "too early" }];
        // Without a player there is nothing to go on with.
        LocalPlayerDatabase.PlayerInfo = then == null ? null : new();
        List<string> heard = [];
        m_Answer = _ => answer;
        // Replaces the callback that Ask had set, so that the first request notes a plain
        // "failed".
        Ask(heard, "first")!.onFailure = () => heard.Add("failed");
        StepUntil(() => m_Shown.Count > 0);
        Assert.StartsWith(shown, m_Shown[0]);
        // The number is for whoever is asked for help.
        Assert.Equal(shown.StartsWith("box", StringComparison.Ordinal), m_Shown[0].Contains("ID:", StringComparison.Ordinal));
        if (then == null) return;

        // From here on the server answers properly. An empty record gives a list of skins with
        // length 0, hence "next:0".
        m_Answer = static _ => "{}";
        Ask(heard, "next");
        Step(5);
        // Only a question has to be declined before the queue can go on. After a tip there is no
        // callback and nothing happens here.
        m_No?.Invoke();
        StepUntil(() => heard.Contains("next done"));
        // The first thing shown was checked above, so only what came after it is added: "back" for
        // the box of error 8, nothing for the others.
        Assert.Equal(then, string.Join(",", heard.Concat(m_Shown.Skip(1))));
    }

    [Theory]
    [InlineData(7, 0)]
    [InlineData(9, 1)]
    public void Who_was_logged_in_elsewhere_is_told_once_although_nobody_waits_for_the_answer(int error, int told)
    {
        LocalResources.ErrorTable = [new ErrorInfo { Id = 9, Error = "elsewhere", CanReLogin = true }];
        m_Answer = _ => $$"""{"errorCode":{{error}}}""";
        int answers = 0;
        for (int i = 1; i <= 3; i++)
        {
            // The last callback comes although each answer is an error, so it can count the
            // answers.
            m_Manager.SendNoWait(new HttpRequestRanks(), null, () => answers++);
            // Waits for each answer before the next request is sent, so the three errors arrive
            // one after another and not as one batch.
            StepUntil(() => answers == i);
        }
        Assert.Equal(told, m_Shown.Count(static text => text.StartsWith("box elsewhere", StringComparison.Ordinal)));
        // Nothing else may be shown either: error 7 stays unmentioned all three times, and error 9
        // gives one box for three answers.
        Assert.Equal(told, m_Shown.Count);
    }

    [Fact]
    public void A_silent_server_is_asked_again_and_a_batch_waits_for_its_slowest()
    {
        // 30005 is the purchase sent below. Listed here, it gives the batch it travels in a longer
        // time to wait.
        m_Manager.m_LongWaitMessageIds = [30005];
        List<string> heard = [];
        m_Answer = static id => id == 30005 ? null : "{}";
        Ask(heard, "a");
        Ask(heard, "b");
        m_Manager.Send(new HttpRequestBuySkin(), null, () => heard.Add("bought"));
        // "a" has gone ahead alone, and "b" shares a batch with the purchase. As 30005 gets no
        // answer, "b" has to wait as well.
        StepUntil(() => m_Asked.Contains("30004+30005"));
        // One step in which 29 seconds pass. Nothing may be asked yet, but two seconds later the
        // question must be there.
        Step(1, 29);
        Assert.Empty(m_Shown);
        Step(1, 2);
        Assert.Equal(["question"], m_Shown);

        m_Answer = static _ => "{}";
        // Declining this question does not give up the requests: the batch is asked again, and "b"
        // and the purchase both get their answers.
        m_No!();
        StepUntil(() => heard.Contains("bought"));
        Assert.Equal("a:0,a done,b:0,b done,bought", string.Join(",", heard));
    }

    [Fact]
    public void Addresses_come_from_the_route_which_grows_old()
    {
        int answers = 0;
        void AskRanks() => m_Manager.SendNoWait(new HttpRequestRanks(), null, () => answers++);
        AskRanks();
        StepUntil(() => answers == 1);
        // After 601 seconds the route counts as too old and is fetched again before the next
        // request, which is why "route" stands twice in the list.
        Step(1, 601);
        AskRanks();
        StepUntil(() => answers == 2);
        Assert.Equal(["route", "/some30012", "route", "/some30012"], m_Asked);

        // A new route that cannot be read must lead to a question, and not to the use of the old
        // addresses.
        m_RouteText = "<html>";
        Step(1, 601);
        m_Manager.Send(new HttpRequestRanks());
        StepUntil(() => m_Shown.Count > 0);
        Assert.Equal("question", m_Shown[0]);
    }

    [Fact]
    public void Nobody_is_told_of_a_failure_that_a_cancelled_request_met()
    {
        List<string> heard = [];
        m_RouteText = null;
        GameAsyncCallback cancelled = Ask(heard, "cancelled")!;
        // Cancels only once the server was asked for the route, so the request is already under
        // way when it is dropped.
        StepUntil(() => m_Asked.Contains("route"));
        cancelled.Dispose();
        Step(1, 5);
        // The failure has to be over before the screen is checked, or a late message would be
        // missed.
        StepUntil(() => m_Manager.IsIdle);
        Assert.Empty(m_Shown);

        m_RouteText = c_Route;
        Ask(heard, "next");
        // Two notes are the answer and the end of "next"; the cancelled request must have added
        // none.
        StepUntil(() => heard.Count == 2);
        Assert.Equal(["next:0", "next done"], heard);
    }

    [Fact]
    public void The_servers_in_miniature_let_a_player_in()
    {
        // They wait for the tables, which an earlier test may have read, or not.
        new GameSettings().ReLoadLocalResources();
        using Backend.BackendServer server = Backend.BackendServer.Start(Files.Data);
        // Unlike the address of the WebServer above, this one needs the slash.
        m_Manager.URL = server.Address + "/route";
        uint role = 0;
        m_Manager.Send(new HttpRequestLogin { openID = "somebody" }, response => role = response.roleID);
        StepUntil(() => role != 0);
        Assert.InRange(role, 1000001u, uint.MaxValue);
    }

    sealed class Page : Component
    {
        public readonly List<string> Heard = [];
        public void Ask(GameHttpManager manager, string name)
        {
            // The callbacks differ in what they hold: Note is a method of the page, the next one
            // uses only the page's Heard, and those in the loop also capture a name and a number.
            // All of them must be recognized as the page's own.
            manager.Send(new HttpRequestNotice(), Note);
            manager.Send(new HttpRequestNotice(), response => Heard.Add(response.title));
            for (int i = 0; i < 2; i++)
            {
                // Each round needs its own copy, because the callbacks would otherwise share i and
                // see its last value.
                int place = i;
                manager.Send(new HttpRequestNotice(), response => Heard.Add(name + place));
            }
        }

        void Note(HttpResponseNotice response) => Heard.Add(response.title);
    }

    [Fact]
    public void An_answer_ends_with_the_page_that_asked()
    {
        Page page = new SceneObject("page", Root).Add<Page>();
        page.Ask(m_Manager, "x");
        // No step was taken since the requests were made, so all four are still open when the page
        // goes.
        page.Owner.Destroy();
        bool later = false;
        // Belongs to no page and is sent last. As answers come in order, its end proves that the
        // page's answers have been dealt with.
        m_Manager.Send(new HttpRequestNotice(), null, () => later = true);
        StepUntil(() => later);
        Assert.Empty(page.Heard);
    }

    [Fact]
    public void A_preloaded_answer_serves_once()
    {
        m_Answer = static _ => """{"title":"kept"}""";
        GamePreloadManager.Inst!.Preload(new HttpRequestNotice(), 30, 1);
        // The two entries are the route and the preloaded request itself.
        StepUntil(() => m_Asked.Count == 2);
        // Being asked is not enough: the answer must have come back, and the two steps let the
        // manager take it in.
        StepUntil(() => Engine.WebRequest.RunningCount == 0);
        Step(2);
        string? title = null;
        // Null means that nothing was sent: the kept answer was handed over before Send returned,
        // so the title can be checked at once.
        Assert.Null(m_Manager.Send(new HttpRequestNotice(), response => title = response.title));
        Assert.Equal("kept", title);
        // The kept answer is used up, so this request gets a handle and goes to the server.
        Assert.NotNull(m_Manager.Send(new HttpRequestNotice(), response => title = "fresh"));
        StepUntil(() => title == "fresh");
    }

    [Fact]
    public void A_request_stays_its_players_while_it_waits_for_its_turn()
    {
        HttpResponseLogin? before = LocalPlayerDatabase.LoginInfo;
        HttpRequestBuySkin purchase = new();
        bool isAnswered = false;
        try
        {
            LocalPlayerDatabase.LoginInfo = new HttpResponseLogin { roleID = 1000007, authKey = "first" };
            // Keeps the manager busy, so that the purchase has to wait in the queue while the
            // player changes.
            m_Manager.Send(new HttpRequestNotice());
            m_Manager.Send(purchase, null, () => isAnswered = true);
            LocalPlayerDatabase.LoginInfo = new HttpResponseLogin { roleID = 1000008, authKey = "second" };
            StepUntil(() => isAnswered);
            // The request must carry the player of the moment it was sent, not the one logged in
            // when its turn came.
            Assert.Equal((1000007u, "first"), (purchase.roleID, purchase.authKey));
        }
        finally { LocalPlayerDatabase.LoginInfo = before; }
    }

    [Fact]
    public void A_preloaded_answer_is_not_for_the_next_player()
    {
        HttpResponseLogin? before = LocalPlayerDatabase.LoginInfo;
        try
        {
            LocalPlayerDatabase.LoginInfo = new HttpResponseLogin { roleID = 1000007 };
            GamePreloadManager.Inst!.Preload(new HttpRequestNotice(), 30, 1);
            StepUntil(() => m_Asked.Count == 2);
            StepUntil(() => Engine.WebRequest.RunningCount == 0);
            Step(2);
            LocalPlayerDatabase.LoginInfo = new HttpResponseLogin { roleID = 1000008 };
            // A handle instead of null shows that the answer kept for player 1000007 was not given
            // to player 1000008.
            Assert.NotNull(m_Manager.Send(new HttpRequestNotice()));
        }
        finally { LocalPlayerDatabase.LoginInfo = before; }
    }

    [Fact]
    public void Steps_follow_each_other_until_one_fails()
    {
        List<string> heard = [];
        // Two steps whose end the test decides itself, by calling their callbacks.
        GameAsyncCallback slow = new(), failing = new();
        GameAsyncSequence sequence = new();
        // A step that returns null counts as finished at once, so the next one starts within the
        // same call.
        sequence.Add(() => { heard.Add("at once"); return null; });
        sequence.Add(() => { heard.Add("slow"); return slow; });
        sequence.Add(() => { heard.Add("failing"); return failing; });
        sequence.Add(() => { heard.Add("never"); return null; });
        sequence.Run(() => heard.Add("done"), () => heard.Add("failed"));
        // Run has started the second step and waits for it, so two words are heard so far.
        Assert.Equal(2, heard.Count);
        slow.onSuccess!();
        failing.onFailure!();
        Assert.Equal("at once,slow,failing,failed", string.Join(",", heard));
        // A sequence without steps succeeds at once, and the callback for failure may be left out.
        new GameAsyncSequence().Run(() => heard.Add("empty"));
        Assert.Equal("empty", heard[^1]);
    }
}
