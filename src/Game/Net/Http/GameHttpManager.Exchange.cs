using System.Collections;
using GameMessages;
using LightNet;

namespace Game;

public partial class GameHttpManager
{
    sealed class BatchItem(HttpRequestBatching request, RequestItem[] items) : RequestItem(request, typeof(HttpResponseBatching))
    {
        public readonly RequestItem[] Items = items;
    }

    /// <summary>What a retry sends again.</summary>
    RequestItem? m_LastRequest;
    double m_LastRouteUpdateTime;

    BatchItem TakeBatch() => new(new HttpRequestBatching(),
        [.. Enumerable.Range(0, Math.Min(m_RequestQueue.Count, m_MaxBatchCount)).Select(_ => m_RequestQueue.Dequeue())]);

    /// <summary>Packs a request and sends it. One that cannot be packed must not hold up the others, and gives null.</summary>
    WWWTimeOut? Begin(RequestItem item, string? once = null)
    {
        try
        {
            if (item is BatchItem batch)
                ((HttpRequestBatching)batch.request).requests = Array.ConvertAll(batch.Items, static inner => new BatchedMsgInfo
                {
                    msg = LightMessageEncoder.PackMessageWWWTcpString(inner.request, out ushort id) ?? "", msg_id = id,
                });
            return new WWWTimeOut(this, item.request, once);
        }
        catch (Exception error)
        {
            Log.Exception(error, item.request.GetType().Name);
            return null;
        }
    }

    IEnumerator SendRequest(RequestItem item)
    {
        m_LastRequest = item;
        if (!InGameScene.IsRunning) Screen()?.ShowWait(false);
        yield return Wait.EndOfFrame;
        if (!item.IsDisposed) yield return InitializeRoute(item);
        // Without a table the box that says so holds the queue.
        if (GameMessageRoute.Inst == null && !item.IsDisposed) yield break;
        if (!item.IsDisposed && Begin(item, item.Once) is { } www)
        {
            yield return www.Wait(TimeoutOf(item));
            Screen()?.HideWait();
            if (!item.IsDisposed)
            {
                if (www.error != null) m_Error.ShowNetError(www.error, FailureOf(item));
                else
                {
                    Receive(item, www.text);
                    ReportNetWork(www);
                }
                yield break;
            }
        }
        Screen()?.HideWait();
        m_Pending = false;
    }

    IEnumerator SendRequestNoWait(RequestItem item)
    {
        string name = item.request.GetType().Name;
        yield return InitializeRoute(null);
        if (GameMessageRoute.Inst != null && Begin(item) is { } www)
        {
            yield return www.Wait(TimeoutOf(item));
            HttpResponseBase? response = www.error == null ? ParseJson(www.text, item.typeResponse) : null;
            if (response is not { errorCode: 0 })
            {
                Debugger.LogWarning($"{name}:{www.error ?? ServerText.Excerpt(www.text)}");
                if (response != null) TellIfLoggedOut(response, item);
            }
            else if (item.onResponse.IsHeard())
            {
                try { item.Respond!(response); }
                catch (Exception error) { Log.Exception(error, $"Answer {item.typeResponse.Name}"); }
            }
        }
        item.onSuccess?.Invoke();
    }

    /// <summary>
    /// Whose account was logged in elsewhere gets no answers any more. That is told also where nobody shows errors: a page that asks again
    /// and again would wait for ever. Whoever is in a match plays on.
    /// </summary>
    void TellIfLoggedOut(HttpResponseBase response, RequestItem item)
    {
        if (m_Pending || GameRuntimeMP.InGame || IsLate(item) || !GameHttpError.EndsLogin(response.errorCode)) return;
        m_Pending = true;
        m_Error.CheckError(response, "", LightMessageRegister.GetMessageID(item.request.GetType()));
        m_Error.ShowError(null);
    }

    /// <summary>Screens still ask as they close, and the chat's links meanwhile. A refusal says nothing that the player doesn't know.</summary>
    bool IsLate(RequestItem item) => item.request is IPlayerRequest { Sender.Key: { } key } && key == m_FormerKey;

    /// <summary>A batch takes as long as the slowest of what it holds may.</summary>
    float TimeoutOf(RequestItem item) => item is BatchItem batch ? batch.Items.Max(TimeoutOf)
        : m_LongWaitMessageIds.Contains(LightMessageRegister.GetMessageID(item.request.GetType())) ? m_LongWaitTimeout : m_Timeout;

    /// <summary>A failure is shown to the player only on behalf of a request that is still wanted: the box's retry sends it again.</summary>
    IEnumerator InitializeRoute(RequestItem? asking)
    {
        if (Clock.RealTime - m_LastRouteUpdateTime > m_RouteValidTime) GameMessageRoute.Clear();
        if (GameMessageRoute.Inst != null) yield break;
        WWWTimeOut www = new(this, $"{URL}?rnd={Chance.Source.Next()}");
        yield return www.Wait(m_Timeout);
        if (www.error == null && GameMessageRoute.Initialize(www.text))
        {
            m_LastRouteUpdateTime = Clock.RealTime;
            Debugger.Log("GameMessageRoute Updated");
        }
        else if (asking is { IsDisposed: false })
        {
            Screen()?.HideWait();
            m_Error.ShowNetError(www.error ?? $"No route: {ServerText.Excerpt(www.text)}", FailureOf(asking));
        }
    }

    /// <summary>Takes the answer of the exchange that holds the queue, which goes on unless a box now waits for the player.</summary>
    void Receive(RequestItem item, string text)
    {
        if (item is not BatchItem batch)
        {
            m_Pending = !Handle(item, text);
            return;
        }
        HttpResponseBatching? answer = (HttpResponseBatching?)ParseJson(text, item.typeResponse);
        if (m_Error.CheckError(answer, text, LightMessageRegister.GetMessageID(item.request.GetType()))) m_Error.ShowError(FailureOf(batch));
        else if (answer!.responses?.Length != batch.Items.Length)
        {
            m_Pending = ShowErrorUnknown();
            Debugger.LogError($"BatchResponse length = {answer.responses?.Length ?? 0} dismatch requests length ={batch.Items.Length}");
        }
        else
        {
            bool held = false;
            for (int i = 0; i < batch.Items.Length; i++)
                if (!batch.Items[i].IsDisposed) held |= !Handle(batch.Items[i], answer.responses[i] ?? "");
            m_Pending = held;
        }
    }

    /// <summary>Tells whoever asked that nothing will come, and all who are in a batch; none when nobody wants to know.</summary>
    static Delegates.VoidCallback? FailureOf(RequestItem item)
    {
        if (item is not BatchItem batch) return item.onFailure;
        RequestItem[] told = Array.FindAll(batch.Items, static item => item is { IsDisposed: false, onFailure: not null });
        return told.Length == 0 ? null : () => Array.ForEach(told, static item => item.onFailure?.Invoke());
    }

    /// <summary>Hands one answer to whoever asked. False when a box tells of its error.</summary>
    bool Handle(RequestItem item, string text)
    {
        m_Pending = true;
        HttpResponseBase? response = ParseJson(text, item.typeResponse);
        if (m_Error.CheckError(response, text, LightMessageRegister.GetMessageID(item.request.GetType())))
        {
            if (IsLate(item)) return true;
            m_Error.ShowError(item.onFailure);
            return !m_Pending;
        }
        try
        {
            if (item.onResponse.IsHeard()) item.Respond!(response!);
            item.onSuccess?.Invoke();
        }
        catch (Exception error)
        {
            DataAnalytics.ErrorUnknown(error.ToString(), item.typeResponse.Name);
            ShowErrorUnknown();
            Log.Exception(error, $"Answer {item.typeResponse.Name}");
        }
        return true;
    }

    static HttpResponseBase? ParseJson(string text, Type type)
    {
        try
        {
            HttpResponseBase? response = Json.Read(text, type) as HttpResponseBase;
            if (response != null) Records.CloseGaps(response);
            return response;
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or NotSupportedException or OverflowException)
        {
            Debugger.LogWarning($"{type.Name}: {error.Message}");
            return null;
        }
    }

    /// <summary>Offers to log in again. False where no box can be shown, as during a match.</summary>
    bool ShowErrorUnknown()
    {
        if (GameRuntimeMP.InGame || Screen() is not { } screen) return false;
        m_Error.ShowUnknown(screen);
        return true;
    }
}
