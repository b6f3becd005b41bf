using GameMessages;

namespace Game;

// Asks how far the server is, at the pace that it names, until the match is full or the matching is cancelled.
public partial class GameMatchUI
{
    /// <summary>Seconds after which the page gives up; 0 for never.</summary>
    public float m_MatchTimeout;

    /// <summary>The shortest wait between two questions.</summary>
    public float m_Interval = 2;

    bool m_IsRequesting, m_IsCanceling, m_ReadyCancel, m_CancelMatch, m_MatchSuccess;
    int m_BestAreaID;
    Poller m_Poller;

    bool IsMatching => !m_CancelMatch && !m_MatchSuccess;

    void StartMatching()
    {
        m_IsRequesting = m_IsCanceling = m_ReadyCancel = m_CancelMatch = m_MatchSuccess = entered = false;
        m_Players.Clear();
        m_BestAreaID = AreaPings.FindBestAreaID();
        m_Poller = Opening.Poll(0, m_Interval, _ => Request());
    }

    void Request()
    {
        if (!IsMatching || m_IsRequesting || m_IsCanceling) return;
        m_IsRequesting = true;
        HttpResponseSingleMatchStatus? status = null;
        HttpRequestSingleMatchStatus request = new() { areaID = m_BestAreaID, roleIDs = [.. m_Players.Select(static player => player.headInfo.roleID)] };
        GameHttpManager.Inst?.SendNoWait(request, answer => status = answer, Opening.Guard(() => OnStatus(status)));
    }

    /// <summary>A question that got no answer is asked again.</summary>
    void OnStatus(HttpResponseSingleMatchStatus? status)
    {
        m_IsRequesting = false;
        if (!IsMatching) return;
        if (status != null) ShowPlayers(status);
        if (status is { total: > 0 } && status.matched == status.total) OnMatchFull();
        else if (m_MatchTimeout > 0 && UtcTimeStamp.Now - m_MatchStartTime > m_MatchTimeout) RequestCancelMatch(manual: false);
        else if (m_ReadyCancel) RequestCancelMatch(manual: true);
        else if (status is { interval: <= 0 }) RequestCancelMatch(manual: false);
        else m_Poller.Next(Math.Max(m_Interval, status?.interval ?? 0));
    }

    void RequestCancelMatch(bool manual)
    {
        m_ReadyCancel = false;
        if (!IsMatching || m_IsCanceling) return;
        m_IsCanceling = true;
        GameHttpManager.Inst?.Send(new HttpRequestSingleMatchCancel { areaID = m_BestAreaID }, answer => OnCancelAnswered(answer.isSucc, manual), null,
            Opening.Guard(Leave));
    }

    /// <summary>The server refuses when the others count on the player already.</summary>
    void OnCancelAnswered(bool cancelled, bool manual)
    {
        m_IsCanceling = false;
        if (!IsMatching) return;
        if (cancelled)
        {
            UILobby.Current?.ShowTips(manual ? Localization.MatchCancelledTips : Localization.MatchingTimeoutTips);
            Leave();
            return;
        }
        m_Close.SetActive(false);
        Request();
    }

    void Leave()
    {
        m_CancelMatch = true;
        GoBack();
    }

    /// <summary>The page goes without having asked to: the server need not keep a seat.</summary>
    void Withdraw()
    {
        if (IsMatching) GameHttpManager.Inst?.SendNoWait(new HttpRequestSingleMatchCancel { areaID = m_BestAreaID });
        m_CancelMatch = true;
    }
}
