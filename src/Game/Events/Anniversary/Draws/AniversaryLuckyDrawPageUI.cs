/*
 * Draws prizes from a board for tickets, as a page that may sit in the anniversary's hub. Request
 * is the one way to new data: it replaces mDatas and then runs a follow-up, either Draw or the
 * lucky bag's dialog. A press hands RunDraw the callbacks Block, Play and ShowAwards, and the
 * outcome is added to the board that was current at the press. The reward popup and the task
 * screen get Refresh as their callback, so the board is read again after them.
 */
using GameMessages;

namespace Game;

/// <summary>The anniversary's board of prizes, drawn for tickets. What the template writes into its texts are their formats.</summary>
public class AniversaryLuckyDrawPageUI : AniversaryActivityPageUI, IExample
{
    public const int m_DrawCoinID = 210113;

    const int c_Single = 0, c_NoStrike = -1, c_MostInPopup = 9;

    /// <summary>From this state of the module on, a task waits; below it there are only tickets.</summary>
    const int c_TaskWaits = 10;

    public int mType;
    public AniversaryLuckyDraw m_LuckyDraw;
    public Text m_ShowTimeTxt, m_CostTxt, m_CostMultiTxt, m_LuckyTxt, m_Tickets;
    public string m_NotEnoughCoinTips = "";
    public Image m_Progress;
    public SceneObject m_ProgressDotEffect, m_FullEff, m_CriticalEff, m_CriticalEffectTemp, m_DoubbleEffectTemp, m_Blocker, m_Promise;
    public SceneObject m_RedpointOne, m_RedpointTen, m_RedpointTask;
    public Animator m_Animator;
    public MultiCommonRewardPopupUI m_MultiCommonRewardPopupUI;
    public NationalDayActivityAwardInfoUI m_DecorateActivityAwardInfoUI;
    public DivinationTaskUI m_AniversaryTaskUI;
    public AniversaryJumbleAwardInfoUI mJumbleInfoUI;

    HttpResponseAniversaryLotteryInfo? mDatas;

    /// <summary>Draws once, with 1 many times.</summary>
    public void OnDrawBtnClick(int type)
    {
        // Presses do nothing until the first answer. The captured board supplies the price and
        // later takes the result, even if mDatas has been replaced by then.
        if (mDatas is not { } board || this.IsDrawing()) return;
        int price = type == c_Single ? board.cost : board.multyCost;
        if (board.tickets < price) UILobby.Current?.ShowTips(m_NotEnoughCoinTips);
        else this.RunDraw(new HttpRequestAniversaryDraw { drawType = type, activityType = mType }, Block,
            (answer, stopped) => Play(type, answer, stopped), answer => ShowAwards(answer, board, price));
    }

    public void ShowProbabilityUI() =>
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Aniversary3LuckyDrawProbabilityUI, AwardRequestType.Aniversary4LuckyDraw, null, null);
    public void OnAwardsInfoClick() =>
        NationalDayActivityAwardInfoUI.ShowWithData(m_DecorateActivityAwardInfoUI, AwardRequestType.Aniversary4LuckyDraw, mType, null);

    public void OnTaskClick()
    {
        // Both callbacks lead to Refresh, as buying tickets or doing tasks can change the number
        // shown here.
        if (UILobby.Show<DivinationTaskUI>(m_AniversaryTaskUI.Owner) is { } tasks) tasks.m_OnTicketBuyCallback = tasks.m_OnTaskExitCall = Refresh;
    }

    protected override void OnCreated()
    {
        m_LuckyDraw.OnEventCall = _ => Shout(m_CriticalEffectTemp);
        // The contents are asked for anew on each click. mDatas cannot be null in the follow-up,
        // because Request has just set it.
        m_LuckyDraw.ItemClickCallback = _ => Request(() => UILobby.Show<AniversaryJumbleAwardInfoUI>(mJumbleInfoUI.Owner)?.SetData(mDatas!.jumbleRewards));
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedpoint);
        shown.Listen(ref OverDayChecker.OnOverDay, () =>
        {
            // A refresh ends in Draw, which sets up the board again and would disturb a running
            // animation.
            if (!this.IsDrawing()) Refresh();
        });
        m_CriticalEff.SetActive(false);
        // Shows the last known board, or an empty one, at once; the request then replaces it.
        Draw();
        Refresh();
        // The value passed in is ignored, since DrawTime reads the known time itself.
        AniversaryData.Inst.GetActivityTime(m_OpenModuleType, shown.Guard<ActivityTime?>(_ => DrawTime()));
        LocalPlayerDatabase.ReportClickEvent("108");
    }

    void Refresh() => Request(Draw);

    void Request(Action then)
    {
        // Refresh is handed to other screens, which may call it once this page no longer runs;
        // such a call sends nothing.
        if (Running) this.WhileShown().Send(new HttpRequestAniversaryLotteryInfo { activityType = mType }, board =>
        {
            // Must be set before the follow-up, which reads it.
            mDatas = board;
            then();
        });
    }

    void Block(bool drawing)
    {
        m_Blocker.SetActive(drawing);
        // The blocker covers this page, and the handler masks the hub around it. Without a handler
        // the second step is skipped.
        mPageEventHandler?.ToggleMaskVisible(drawing);
    }

    void Play(int type, HttpResponseAniversary3Draw answer, VoidCallback stopped)
    {
        int[] cells = answer.itemIndex ?? [];
        // A failed answer has no animation, so the end is reported at once and the draw can go on
        // to its result.
        if (answer.isFailed) stopped();
        else m_LuckyDraw.StartDraw(type, cells, answer.isCritical == c_NoStrike ? 0 : 1, () =>
        {
            m_Animator.Play("light001");
            // A single draw that wins two cells, such as [2, 7], is a double and gets its own
            // effect. A draw of many has several cells anyway, so the type is checked too.
            if (type == c_Single && cells.Length > 1) Shout(m_DoubbleEffectTemp);
        }, stopped);
    }

    /// <summary>
    /// Adds a copy of the effect beside the board. m_CriticalEff stays on until ShowAwards or the
    /// next OnEnabled turns it off.
    /// </summary>
    void Shout(SceneObject effect)
    {
        effect.Copy(m_LuckyDraw.Owner.Parent);
        m_CriticalEff.SetActive(true);
    }

    void ShowAwards(HttpResponseAniversary3Draw answer, HttpResponseAniversaryLotteryInfo board, int price)
    {
        if (answer.isFailed)
        {
            UILobby.Current?.ShowTips("活动未开启！");
            return;
        }
        DataAnalytics.Buy("AniversaryDraw", 1, price);
        // Booked whether or not the page still runs, so the next Draw starts from the right
        // numbers.
        board.Add(answer);
        if (Running)
        {
            m_CriticalEff.SetActive(false);
            Draw();
            m_Animator.Play("light0002");
        }
        ModuleStatusTip.Inst?.RefreshStatus();
        ItemInfo[] rewards = answer.rewards ?? [];
        // 9 rewards still pass null; from 10 on the popup for many is used.
        CommonRewardPopupUI.Show(rewards.Length > c_MostInPopup ? m_MultiCommonRewardPopupUI : null, rewards, Refresh);
    }

    void Draw()
    {
        HttpResponseAniversaryLotteryInfo board = mDatas ?? new();
        if (mDatas != null) m_LuckyDraw.InitDrawLayer(board.items ?? [], null);
        m_CostTxt.FillIn(board.cost);
        m_CostMultiTxt.FillIn(board.multyCost);
        m_LuckyTxt.FillIn(board.luckyPoints, board.totalLucky);
        if (board.IsComplete) m_LuckyTxt.Value = Localization.DrawBestWon;
        m_Promise.SetActive(!board.IsComplete);
        m_Tickets.Value = $"剩余{LocalResources.DropItemTable.Get(m_DrawCoinID).Name}:{board.tickets}";
        m_FullEff.SetActive(mDatas != null && board.luckyPoints >= board.totalLucky);
        m_Progress.FillAmount = board.Luck;
        // The dot rides on the end of the bar: at a Luck of .5 in a parent 400 wide, X is 200. Y
        // is kept.
        m_ProgressDotEffect.AnchoredPosition = m_ProgressDotEffect.AnchoredPosition with { X = board.Luck * m_ProgressDotEffect.Parent!.Size.X };
        m_ProgressDotEffect.SetActive(board.Luck is > 0 and < 1);
        // These dots follow the prices: at costs of 1 and 10, 4 tickets light the single one and
        // 10 the other. The null checks keep both dark before the first answer.
        m_RedpointOne.SetActive(mDatas != null && board.cost <= board.tickets && board.tickets < board.multyCost);
        m_RedpointTen.SetActive(mDatas != null && board.tickets >= board.multyCost);
        DrawTime();
        RefreshRedpoint();
        m_Animator.Play("light002");
    }

    /// <summary>In the week when it runs alone, the settings have its days.</summary>
    void DrawTime() =>
        m_ShowTimeTxt.FillIn((AniversaryData.Inst.KnownTime(m_OpenModuleType) ?? LocalPlayerDatabase.Settings?.SingleLuckyDrawTime).Days());

    /// <summary>
    /// Without a ModuleStatusTip the comparison with null is false and the dot stays off. A value
    /// of 9 leaves it off, 10 lights it.
    /// </summary>
    void RefreshRedpoint() => m_RedpointTask.SetActive(ModuleStatusTip.Inst?.GetValue(ModuleType.ANIVERSARY_ENTRY_PAGE, (int)m_OpenModuleType) >= c_TaskWaits);

    /// <summary>
    /// Needs a loaded board with at least nine items, as it writes to mDatas and to items[8].
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("strike", () =>
        {
            (mDatas!.tickets, mDatas.luckyPoints, mDatas.items[8].hadDrew) = (24, 18, 1);
            Draw();
            Shout(m_CriticalEffectTemp);
        }) { MadeUp = true },
    ];
}
