/*
 * Starts a server on the data folder, logs a player in and posts messages to it over HTTP, packed
 * as a web form. Which requests there are, and which answer belongs to which, is read from the
 * message types by reflection. The constructor loads the tables, starts the server and logs in, in
 * this order, as the login is itself a request to the running server.
 */
using System.Net;
using System.Reflection;
using Backend;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The servers in miniature, asked over real sockets.</summary>
public class BackendTests : EngineTest
{
    readonly HttpClient m_Client = new();
    BackendServer m_Server;

    public BackendTests()
    {
        new GameSettings().ReLoadLocalResources();
        m_Server = BackendServer.Start(Files.Data);
        LogIn();
    }

    [Fact]
    public void EveryRequestIsAnsweredWithoutNulls()
    {
        Type[] requests = [.. typeof(HttpRequestLogin).Assembly.GetTypes().Where(IsRequest)];
        // Keeps the filter from passing by finding too little. The number changes with the message
        // types.
        Assert.Equal(604, requests.Length);
        foreach (Type type in requests.Where(type => type != typeof(HttpRequestBatching)))
        {
            string text = AskText(Activator.CreateInstance(type)!);
            Type answer = AnswerOf(type)!;
            object record = Json.Read(text, answer)!;
            Assert.True(record is HttpResponseBase, $"{type.Name}: {text}");
            // Looks at the answer's own fields, not into the records within them.
            foreach (FieldInfo field in MemberMap.Of(answer).Fields)
                Assert.True(field.GetValue(record) != null, $"{answer.Name}.{field.Name}");
        }
    }

    void LogIn(string openID = "test") => LocalPlayerDatabase.LoginInfo = Ask(new HttpRequestLogin { openID = openID });

    T Ask<T>(HttpRequestBase<T> request) where T : HttpResponseBase, new() => Json.Read<T>(AskText(request))!;

    string AskText(object request)
    {
        using FormUrlEncodedContent form = new(LightMessageEncoder.PackMessageWWWForm(request, out _));
        using HttpResponseMessage answer = m_Client.PostAsync(m_Server.Address + "/messages", form).Result;
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        return answer.Content.ReadAsStringAsync().Result;
    }

    static bool IsRequest(Type type) => !type.IsAbstract && type.IsDefined(typeof(MessageIDAttribute), false) && AnswerOf(type) != null;

    /// <summary>
    /// Climbs the base types to HttpRequestBase&lt;T&gt; and returns its T: HttpResponseLogin for
    /// HttpRequestLogin. Null means that the type is no request.
    /// </summary>
    static Type? AnswerOf(Type type)
    {
        for (Type? level = type; level != null; level = level.BaseType)
            if (level.IsGenericType && level.GetGenericTypeDefinition() == typeof(HttpRequestBase<>)) return level.GetGenericArguments()[0];
        return null;
    }

    public override void Dispose()
    {
        m_Server.Dispose();
        m_Client.Dispose();
        // The login is static and would outlive this test.
        LocalPlayerDatabase.LoginInfo = null;
        base.Dispose();
    }
}
