/*
 * Asks the server again and again for a match until a room is given, the time runs out or the
 * player gives up. OnEnterUI notes the area and the start time and begins polling;
 * RequestMatchStatus then starts the match or sets the next question. RequestClose stops the
 * polling, and takes it up again if the cancel is refused.
 */
using GameMessages;

namespace Game;

/// <summary>Waits for the opponents of the next match in the single arena, with the cups that it asks for.</summary>
public class SingleArenaWaitUI : UIEventListener, IExample
{
    /// <summary>Seconds between two questions, until the server says otherwise.</summary>
    const float c_Interval = 2;

    public SceneObject m_CloseButton;
    public UIStateItem[] m_Targets = [];
    public Text m_FindMessage;
    public float m_ShowCloseButtonDelay = 5;
    public int m_MatchTimeout = 300;

    Poller? m_Poller;
    int m_BestAreaID, m_MatchStartTime;

    /// <summary>Shown alone it enters no match.</summary>
    bool m_IsExample;

    void IExample.ShowExample()
    {
        m_IsExample = true;
        LocalPlayerDatabase.GetSingleArenaInfo(Opening.Guard(ShowTargets));
    }

    public override void OnEnterUI(int param)
    {
        (m_BestAreaID, m_MatchStartTime, m_FindMessage.Value) = (AreaPings.FindBestAreaID(), UtcTimeStamp.Now, "0/0");
        m_CloseButton.SetActive(false);
        Opening.After(m_ShowCloseButtonDelay, () => m_CloseButton.SetActive(true));
        ShowTargets();
        StartPolling();
    }

    public void RequestClose()
    {
        m_Poller?.Stop();
        Opening.Send(new HttpRequestSingleArenaBattleCancel { areaID = m_BestAreaID }, answer =>
        {
            // A room may have been given before the cancel arrived, so it is looked at first and
            // the match goes ahead.
            if (answer.roomId != 0) StartMatch();
            else if (answer.success) GoBack();
            else StartPolling();
        }, GoBack);
    }

    void StartPolling() => m_Poller = Opening.Poll(0, c_Interval, RequestMatchStatus);

    void RequestMatchStatus(Poller poller)
    {
        // StartPolling does not reset the start time, so after a refused cancel the whole wait
        // still counts.
        if (UtcTimeStamp.Now - m_MatchStartTime > m_MatchTimeout)
        {
            RequestClose();
            UILobby.Current?.ShowTips(Localization.SingleArenaWaitTimeOut);
            return;
        }
        HttpResponseSingleArenaBattle? status = null;
        Opening.SendNoWait(new HttpRequestSingleArenaBattle { areaID = m_BestAreaID }, answer => status = answer, () =>
        {
            if (status != null) m_FindMessage.Value = $"{status.waitingCount}/{status.totalCount}";
            // Without an answer status is still null: the text stays as it was and Next gets null
            // for the wait. Otherwise 1500 ms become 1.5 seconds.
            if (status is { roomId: not 0 }) StartMatch();
            else poller.Next(status?.waitingMS / 1000f);
        });
    }

    void ShowTargets()
    {
        // Zeros are dropped, so the cups close up: 0, 2, 0, 3 fill the first two slots with 2 and
        // 3, and the other slots are hidden.
        int[] cups = Array.FindAll(LocalPlayerDatabase.MySingleArenaInfo?.targetCups ?? [], static cup => cup > 0);
        foreach ((int i, UIStateItem target) in m_Targets.Index())
        {
            target.Owner.SetActive(i < cups.Length);
            target.State = cups.At(i);
        }
    }

    void StartMatch()
    {
        m_Poller?.Stop();
        if (!m_IsExample) GameLobbyUI.OnStartSingleArenaClicked();
    }

    void GoBack() => Owner.Get<UIPage>()?.GoBack();
}
