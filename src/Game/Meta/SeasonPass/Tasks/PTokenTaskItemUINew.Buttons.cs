using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Receiving, replacing and hurrying a task, and the way to where it is done.
public partial class PTokenTaskItemUINew
{
    const float c_Gone = 1500, c_LeaveSeconds = .2f, c_LeaveDelay = .05f;

    /// <summary>What a replacement costs after the day's first, in diamonds.</summary>
    public const int ReplacementPrice = 10;

    /// <summary>What a replacement costs by the servers' answer; before it, the constant.</summary>
    public int TaskRefPay = ReplacementPrice;

    /// <summary>Turns the row over when it gets another task.</summary>
    public Animator? m_HideAnimation;

    /// <summary>A token of experience, and where it starts.</summary>
    public PTokenFlight m_Exp;
    public SceneObject m_ExpPos;
    public SceneObject? m_ExtraExpPos;

    /// <summary>At the last level experience only helps while the season's draw runs.</summary>
    static bool IsExperienceOfUse => PTokenAwardTableInfoNew.MyLevelConfig() is not { IsLast: true } || IsDuringActivity(Settings?.PTokenDrawTime);

    /// <summary>The task's award was received, and the row slides out.</summary>
    public bool IsLeaving { get; private set; }

    public void ReceiveTask()
    {
        if (m_TaskData is not { tType: TaskTypes.CanReceive } task || m_ConfigInfo is not { } row) return;
        Send(new HttpRequestReceivePTokenTaskNew { taskId = task.taskId }, _ =>
        {
            // Without the rapid pass what a task brings beyond the usual is kept for later.
            int extra = task.exp - row.AwardExp;
            PTokenPanelNew.AddExpChangeQueue(HasRapidPass ? task.exp : row.AwardExp, HasRapidPass ? 0 : extra);
            task.tType = TaskTypes.Received;
            MyPTokenInfosNew?.cTasks = [.. MyPTokenInfosNew.cTasks.Where(other => other.taskId != task.taskId)];
            if (!this.Alive()) return;
            ShowExpFly(row.AwardExp, extra);
            Leave();
        });
    }

    public void ReceiveDailyMedalTask()
    {
        if (m_TaskData is not { tType: TaskTypes.CanReceive } task) return;
        Send(new HttpRequestReceivePTokenTaskNew { taskId = task.taskId }, _ =>
        {
            task.tType = TaskTypes.Received;
            PTokenPanelNew.AddExpChangeQueue(task.exp, 0);
            ShowExpFly(task.exp, 0);
            RefreshDailyMedalInfoNew(static () => RefreshPTokenInfosNew());
        });
    }

    public void RefreshCurrTask()
    {
        if (m_TaskData is not { } task || MyPTokenInfosNew is not { taskRefPay: var cost }) return;
        if (task.tType == TaskTypes.CanReceive) UILobby.Current?.ShowTips(Localization.TaskNontRef);
        else if (cost > 0 && !IsExperienceOfUse) UILobby.Current?.ShowTips(Localization.MaxLvl);
        else
            ConfirmCtrl.Inst.ShowConfirmUI(cost < 1 ? ConfirmType.ConfirmRefreshTaskFreeUI : ConfirmType.ConfirmRefreshTaskUI, cost,
                () => Buy(new HttpRequestReceiveRefresfCTaskNew { taskId = task.taskId }, cost, other => Replace(task, other)), null);
    }

    /// <summary>Asks first: the row slides under the pointer of who has just received the tasks above it.</summary>
    public void RefreshNextTask()
    {
        if (m_TimeData is not { TimeLeft: > 0 } wait) return;
        if (!IsExperienceOfUse)
        {
            UILobby.Current?.ShowTips(Localization.MaxLvl);
            return;
        }
        PriceType.AskToPay(SkipCost(wait), Localization.PTokenNextTask, () =>
        {
            // Meanwhile it may have come by itself, and a yes would pay for the one after it.
            if (wait.TimeLeft <= 0) return;
            Buy(new HttpRequestRefreshNextCTaskNew(), SkipCost(wait), static _ =>
            {
                PTokenTaskPanelNew.IsRefreshNextTask = true;
                RefreshPTokenInfosNew();
            });
        });
    }

    public void OnJumpClick()
    {
        UILobby.Current?.GoBack();
        JumpModuleManager.TaskJumpClick(m_ConfigInfo?.ModuleType ?? OpenModuleType.StartGameUI, m_ConfigInfo?.SubModuleId ?? 0);
    }

    public void OnJumpStartGameUI() => JumpModuleManager.TaskJumpClick(OpenModuleType.StartGameUI, 0);
    public void OnBuyPToken() => PTokenPanelNew.Inst?.BuyToken();

    /// <summary>One request at a time. Its answer counts even when the page was closed meanwhile.</summary>
    static void Send<T>(HttpRequestBase<T> request, ObjectCallback<T> onResponse) where T : HttpResponseBase, new() =>
        PTokenPanelNew.Inst?.Opening.OnceForPlayer(request, onResponse);

    void Buy(HttpRequestBase<HttpResponseReceiveRefreshCTaskNew> request, int cost, Action<PTokenTaskItemNew?> onBought)
    {
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, cost)) return;
        Send(request, answer =>
        {
            PlayerInfo?.diamonds -= cost;
            OnPlayerInfoChanged.Raise();
            m_HideAnimation.IfAlive()?.Play("Turn");
            onBought(answer.task);
        });
    }

    void Replace(PTokenTaskItemNew old, PTokenTaskItemNew? task)
    {
        if (task == null || MyPTokenInfosNew is not { } pass) return;
        pass.taskRefPay = TaskRefPay;
        pass.cTasks = Array.ConvertAll(pass.cTasks, other => other.taskId == old.taskId ? task : other);
        if (Running && TaskID == old.taskId) SetTaskData(task);
    }

    void ShowExpFly(int exp, int extraExp)
    {
        if (!Running || PTokenPanelNew.Inst is not { } page) return;
        if (exp > 0) m_Exp.SendSwarm(m_ExpPos, page.m_ExperienceBar);
        if (extraExp > 0 && m_ExtraExpPos != null) m_Exp.SendSwarm(m_ExtraExpPos, HasRapidPass ? page.m_ExperienceBar : page.m_ExtraExpIconEff.Owner);
    }

    void Leave()
    {
        IsLeaving = true;
        this.Animate(0, c_Gone, c_LeaveSeconds, x => Owner.AnchoredPosition = Owner.AnchoredPosition with { X = x })
            .Ease(Ease.Linear).Delay(c_LeaveDelay).OnComplete(() =>
            {
                PTokenPanelNew.Inst?.m_TaskPanel.OnDestroyTaskItemIns(this);
                RefreshPTokenInfosNew();
            });
    }
}
