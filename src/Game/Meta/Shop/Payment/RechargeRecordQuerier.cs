using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks the servers, after a payment, until they have delivered or the time is up. It outlives the scene in which the player paid.</summary>
public class RechargeRecordQuerier : Component, IExample
{
    static RechargeRecordQuerier? s_Inst;

    public float m_FirstQueryInterval = 2, m_QueryInterval = 3, m_TimeOut = 15;
    public Text m_Text;
    public SceneObject m_Waiting;

    /// <summary>The running query's question to the servers.</summary>
    Action? m_Poll;

    /// <summary>The same question once more, after the time was up.</summary>
    VoidCallback? m_LastTry;
    float m_Timer;
    bool m_ShowWait;

    /// <summary>Null until somebody has paid.</summary>
    public static RechargeRecordQuerier? Existing => s_Inst.IfAlive();

    public static RechargeRecordQuerier? Inst
    {
        get
        {
            if (Existing == null) Templates.Make<RechargeRecordQuerier>(nameof(RechargeRecordQuerier))?.BecomeOnly(ref s_Inst);
            return Existing;
        }
    }

    public bool Querying => m_Poll != null;

    public void StartQuery(ModuleType moduleType, bool showWait, IntCallback? querySuccess)
    {
        Debugger.Log($"StartQuery:{moduleType}");
        StopQuery();
        (m_ShowWait, m_Timer, m_Poll) = (showWait, m_TimeOut, Poll);
        m_LastTry = () => Ask(RefreshPlayer);
        CountDown();
        this.Every(1, 1, CountDown, real: true);
        this.Every(m_FirstQueryInterval, m_QueryInterval, m_Poll, real: true);

        // An answer belongs to the query that asked, however late it comes, and only the first one counts.
        void Poll() => Ask(null);

        void Ask(VoidCallback? onNothing) => QueryRechargeRecordsNoWait(moduleType, delivered =>
        {
            if (m_Poll == Poll) StopQuery();
            IntCallback? once = querySuccess;
            querySuccess = null;
            if (!IsInMatch) once.Raise(delivered);
            else Presentation.AfterRefresh(() => once.Raise(delivered));
        }, onNothing);
    }

    /// <summary>Rewards and waits don't cover a running arena. The results may be covered: diamonds are sold there too.</summary>
    static bool IsInMatch => InGameScene.Inst is { IsGameOver: false };

    /// <summary>What was delivered may have been told by letter meanwhile. Nobody is to be asked to pay for it again.</summary>
    static void RefreshPlayer()
    {
        RefreshAssetsInfo(static () => RefreshPlayerInfo(static () => GetMyVipInfo()));
        if (MyLobbyPTokenInfosNew != null) RefreshLobbyPTokenInfosNew();
        if (MyPTokenInfosNew != null) RefreshPTokenInfosNew();
        if (HangWidgetGiftsInfo != null) RefreshHangWidgetGiftsInfo();
    }

    /// <summary>Ends the query for another purchase, with a last question: what has arrived by now is told.</summary>
    public void GiveWay()
    {
        VoidCallback? lastTry = Querying ? m_LastTry : null;
        StopQuery();
        lastTry.Raise();
    }

    public void StopQuery()
    {
        m_Poll = null;
        this.CancelAll();
        SetWaiting(false);
    }

    void CountDown()
    {
        if (m_Timer > 0)
        {
            m_Text.Value = StringUtility.Format(Localization.TipsRechargeWaitFormat, m_Timer--);
            SetWaiting(m_ShowWait && !IsInMatch);
            return;
        }
        StopQuery();
        if (!m_ShowWait) return;
        if (IsInMatch) Presentation.OutsideMatch(m_LastTry!);
        if (InGameScene.Inst != null) return;
        // Perhaps it has arrived, and only the word of it was lost.
        UILobby.Tell(Localization.RechargeDelayTips2, m_LastTry);
    }

    void SetWaiting(bool waiting)
    {
        if (m_Waiting.ActiveSelf == waiting) return;
        m_Waiting.SetActive(waiting);
        PaymentUtility.OnPaymentNoticeChanged.Raise(waiting);
    }

    void IExample.ShowExample()
    {
        (m_ShowWait, m_Timer) = (true, m_TimeOut);
        CountDown();
    }
}
