using GameMessages;

namespace Game;

/// <summary>
/// Waits while the server gathers the players of a battle royale, and enters the match. Pages of other modes derive from it, with their
/// own records. Each opening is one try.
/// </summary>
public class BattleRoyaleMatchUI : UIEventListener, IExample
{
    /// <summary>Seconds between two questions, until the server says otherwise.</summary>
    const float c_Interval = 2;

    public Text m_Title, m_StateTips, m_TotalNumber;
    public UINumberGrow m_PlayerNumber;
    public SceneObject m_CloseButton;

    /// <summary>Seconds until it gives up, -1 for never; and until the player may, in a competition too.</summary>
    public float m_MatchTimeout = 60, m_ShowCloseButtonDelay = 1, m_CompetitionCloseButtonDelay = 10;

    protected SpecialGameType m_SpecialType;
    protected int m_MatchStartTime, m_BestAreaID;

    /// <summary>A question is on its way, and the player has meanwhile asked to stop.</summary>
    protected bool m_RequestingMatching, m_ReadyToCancel;

    /// <summary>The match is being entered; no answer counts any more.</summary>
    protected bool m_MatchSuccess;

    Poller? m_Poller;

    /// <summary>Shown alone it enters no match.</summary>
    bool m_IsExample;

    /// <summary>The server keeps no seat any more; the mode's time was up before there was a match.</summary>
    bool m_HasLeftQueue, m_ModeHasClosed;

    protected virtual GamePlayMode Mode => GamePlayMode.BATTLEROYALE;
    protected virtual string CancelledTips => Localization.MatchCancelledTips;

    void IExample.ShowExample() => m_IsExample = true;

    /// <summary>Right after the opening, before the first question.</summary>
    public void SetSpecialType(SpecialGameType specialType)
    {
        m_SpecialType = specialType;
        m_Title.Value = GameMode.Find(Mode, specialType).Title;
        Opening.Cancel(DelayShowCloseButton);
        Opening.After(specialType == SpecialGameType.OFFICIAL_COMPITITION ? m_CompetitionCloseButtonDelay : m_ShowCloseButtonDelay, DelayShowCloseButton);
    }

    /// <param name="param">The mode's row, for a variant.</param>
    public override void OnEnterUI(int param)
    {
        BeginTry();
        m_PlayerNumber.SetNumberPure(1);
        m_StateTips.Value = $"{Localization.MatchStart}...";
        SetSpecialType(LocalResources.GamePlayTableInfo.Find(param)?.SpecialType ?? SpecialGameType.DEFAULT);
        StartPolling(0);
    }

    /// <summary>A page that is closed from outside gives its seat back.</summary>
    public override void OnExitUI()
    {
        if (!m_MatchSuccess && !m_HasLeftQueue) Withdraw();
    }

    public virtual void OnClose()
    {
        if (m_MatchSuccess)
        {
            GoBack();
            return;
        }
        m_StateTips.Value = Localization.CancellingMatchTips;
        EnableClose(false);
        if (m_RequestingMatching) m_ReadyToCancel = true;
        else RequestCancelMatch(manual: true);
    }

    /// <param name="manual">The player wants it, and not the time-out.</param>
    protected virtual void RequestCancelMatch(bool manual) =>
        Cancel(new HttpRequestBattleRoyaleCancelMatch { grade = Grade, areaID = m_BestAreaID, specType = (int)m_SpecialType },
            answer => OnCancelAnswered(answer.success, answer.roomId, manual));

    protected virtual void Withdraw() =>
        GameHttpManager.Inst?.SendNoWait(new HttpRequestBattleRoyaleCancelMatch { grade = Grade, areaID = m_BestAreaID, specType = (int)m_SpecialType });

    protected virtual void RequestMatchStatus() =>
        Ask(new HttpRequestBattleRoyale { grade = Grade, areaID = m_BestAreaID, specType = (int)m_SpecialType },
            answer => OnStatus(answer.waitingCount, answer.totalCount, answer.roomId, answer.waitingMS / 1000f));

    protected virtual void StartGame(int roomID)
    {
        if (m_MatchSuccess) return;
        m_MatchSuccess = true;
        m_Poller?.Stop();
        // There is nothing left to call off.
        Opening.Cancel(DelayShowCloseButton);
        m_CloseButton.SetActive(false);
        if (!m_IsExample) Enter(roomID);
    }

    protected virtual void Enter(int roomID) => EnterMainGame.Inst?.StartGame(Mode, () => OnStartFailed(roomID), roomID);

    protected virtual void OnStartFailed(int roomID)
    {
        GoBack();
        GameLobbyUI.OnStartGameTimeOut(Mode, roomID);
    }

    /// <summary>The server would not let the player go.</summary>
    protected virtual void OnCancelRefused()
    {
        EnableClose(true);
        StartPolling(0);
    }

    protected void BeginTry()
    {
        m_MatchSuccess = m_RequestingMatching = m_ReadyToCancel = m_HasLeftQueue = m_ModeHasClosed = false;
        (m_BestAreaID, m_MatchStartTime, m_TotalNumber.Value) = (AreaPings.FindBestAreaID(), UtcTimeStamp.Now, "");
        EnableClose(true);
        m_CloseButton.SetActive(false);
    }

    protected void StartPolling(float first)
    {
        m_Poller?.Stop();
        m_Poller = Opening.Poll(first, c_Interval, _ => RequestMatchStatus());
    }

    /// <summary>An answer that is lost keeps neither the next question nor a wish to stop waiting.</summary>
    protected void Ask<T>(HttpRequestBase<T> request, Action<T> onStatus) where T : HttpResponseBase, new()
    {
        T? status = null;
        m_RequestingMatching = true;
        Opening.SendNoWait(request, answer => status = answer, () =>
        {
            m_RequestingMatching = false;
            if (m_MatchSuccess) return;
            if (status != null) onStatus(status);
            else GoOn(null);
        });
    }

    protected void OnStatus(int found, int needed, uint roomID, float interval)
    {
        ShowCount(found, needed);
        if (roomID == 0) GoOn(interval);
        else
        {
            m_PlayerNumber.SetNumberPure(found);
            Succeed((int)roomID);
        }
    }

    protected void ShowCount(int found, int needed)
    {
        m_PlayerNumber.GrowTo(found);
        if (m_TotalNumber.Value == "") m_TotalNumber.Value = $" / {needed}";
    }

    protected void OnModeClosed()
    {
        m_ModeHasClosed = true;
        RequestCancelMatch(manual: true);
    }

    /// <summary>Asks again, as there is no match yet, unless the player or the time has ended the search.</summary>
    protected void GoOn(float? interval)
    {
        if (m_MatchTimeout != -1 && UtcTimeStamp.Now - m_MatchStartTime > m_MatchTimeout) RequestCancelMatch(manual: false);
        else if (m_ReadyToCancel) RequestCancelMatch(manual: true);
        else m_Poller?.Next(interval);
    }

    protected void Cancel<T>(HttpRequestBase<T> request, ObjectCallback<T> onAnswer) where T : HttpResponseBase, new()
    {
        m_ReadyToCancel = false;
        m_Poller?.Stop();
        Opening.Send(request, onAnswer, GoBack);
    }

    /// <param name="roomID">Not 0 when the match was found meanwhile.</param>
    protected void OnCancelAnswered(bool cancelled, uint roomID, bool manual)
    {
        if (m_MatchSuccess) return;
        if (roomID != 0) Succeed((int)roomID);
        else if (cancelled)
        {
            m_HasLeftQueue = true;
            UILobby.Current?.ShowTips(m_ModeHasClosed ? Localization.MessTimeOver : manual ? CancelledTips : Localization.MatchingTimeoutTips);
            GoBack();
        }
        else OnCancelRefused();
    }

    protected void Succeed(int roomID)
    {
        m_StateTips.Value = Localization.MatchSucceed;
        StartGame(roomID);
    }

    protected void EnableClose(bool enable) => m_CloseButton.Get<Button>()?.Enabled = enable;
    protected void DelayShowCloseButton() => m_CloseButton.SetActive(true);
    protected void GoBack() => Owner.Get<UIPopup>()?.GoBackFromBelow();

    static int Grade => LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? 0;
}
