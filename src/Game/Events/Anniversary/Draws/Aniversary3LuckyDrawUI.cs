/*
 * Runs a ring of prizes for one of two activities, chosen by mType. Opening the page draws what is
 * already known and then asks the server; the answer replaces mDatas, from which Draw fills the
 * texts and red dots. A press checks the tickets and hands RunDraw the request with Block, Play
 * and ShowResult, which lock the page, move the light and book the outcome. The two callbacks tell
 * a surrounding page when to stop and resume taking presses.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A ring of prizes that is drawn for tickets. What the template writes into its texts are their formats.</summary>
public class Aniversary3LuckyDrawUI : UIEventListener
{
    public const int OfAnniversary = 0, OfSeasonPass = 1;

    const int c_Many = 10, c_Rules = 1043;
    const float c_RunSeconds = 1.5f;

    public int mType;
    public LuckyDraw m_Board;
    public Text m_CostText, m_MultyCostText, m_LuckyText, m_TicketsText;
    public Text? m_TimeText;
    public Image m_LuckyFill;
    public SceneObject m_LuckyFull, m_RedPoint, m_MultyRedPoint, m_Overlay, m_Promise;
    public MultiCommonRewardPopupUI m_MultiRewardPopup;
    public NationalDayActivityAwardInfoUI m_AwardInfoUI;

    /// <summary>For a page around it, which is to take no presses in between.</summary>
    [NonSerialized] public VoidCallback? OnAnimationStart, OnAnimationEnd;

    HttpResponseAniversaryLotteryInfo? mDatas;

    bool IsOfPass => mType == OfSeasonPass;
    /// <summary>
    /// The season pass has its days in the settings alone. The anniversary takes the time known to
    /// AniversaryData first and falls back on the settings.
    /// </summary>
    ActivityTime? Window => IsOfPass ? Settings?.PTokenDrawTime
        : AniversaryData.Inst.KnownTime(OpenModuleType.AniversatyLotteryDrawActivity) ?? Settings?.Aniversary3ActivityTime;

    protected override void OnEnabled()
    {
        Draw();
        OnRefreshBtnClick();
    }

    public void OnRefreshBtnClick()
    {
        // A refresh during a draw would replace mDatas and set up the ring again under the moving
        // light. The pass is also not asked for outside its window, while the anniversary's board
        // is.
        if (this.IsDrawing() || IsOfPass && !IsDuringActivity(Window)) return;
        this.WhileShown().Send(new HttpRequestAniversary3LotteryInfo { activityType = mType }, board =>
        {
            mDatas = board;
            Draw();
            // Start is raised before the ring is set up, because the callback of InitDrawLayer
            // raises the matching end.
            OnAnimationStart.Raise();
            m_Board.InitDrawLayer(board.items, () => OnAnimationEnd.Raise());
        });
    }

    /// <summary>Draws once, with 1 many times.</summary>
    public void OnDrawBtnClick(int type)
    {
        // Nothing can be drawn before the first answer. The board is captured here, so the price
        // and the later booking use the same object.
        if (mDatas is not { } board || this.IsDrawing()) return;
        int cost = type == 0 ? board.cost : board.multyCost;
        if (board.tickets < cost) UILobby.Current?.ShowTips(IsOfPass ? Localization.GetFromPTokenActivities : Localization.GetFromAniversary);
        else this.RunDraw(new HttpRequestAniversary3Draw { drawType = type, activityType = mType }, Block, Play, answer => ShowResult(answer, board, cost));
    }

    public void OnRuleClick() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Help_M, c_Rules, null, null);
    public void OnAwardsInfoClick() => NationalDayActivityAwardInfoUI.ShowWithData(m_AwardInfoUI, AwardRequestType.Aniversary3LuckyDraw, mType, null);

    public void ShowProbabilityUI() =>
        ConfirmCtrl.Inst.ShowConfirmUI(IsOfPass ? ConfirmType.PTokenLuckyDrawProbabilityUI : ConfirmType.Aniversary3LuckyDrawProbabilityUI, null, null, null);

    void Block(bool drawing)
    {
        m_Overlay.SetActive(drawing);
        (drawing ? OnAnimationStart : OnAnimationEnd).Raise();
    }

    /// <summary>Of many prizes the light stops on one in a corner, if there is one.</summary>
    void Play(HttpResponseAniversary3Draw answer, VoidCallback stopped)
    {
        // With a failed answer or no cell won there is nothing to animate, so stopped is called at
        // once; no other call on this path would report the end.
        if (answer.isFailed || answer.itemIndex is not [int first, ..] won)
        {
            stopped();
            return;
        }
        // If none of the cells is a corner, the first one is taken, so the light stops on a cell
        // that was won.
        int cell = won.FirstOrDefault(AniversaryLuckyDrawItem.IsCorner, first);
        // The ring starts without a target; SetResult names the cell c_RunSeconds after the ring
        // calls back.
        m_Board.StartDraw(() => this.WhileShown().After(c_RunSeconds, () => m_Board.SetResult(cell)), stopped, 1);
    }

    void ShowResult(HttpResponseAniversary3Draw answer, HttpResponseAniversaryLotteryInfo board, int cost)
    {
        if (answer.isFailed)
        {
            UILobby.Current?.ShowTips("活动未开启！");
            return;
        }
        DataAnalytics.Buy("DecorateDraw", 1, cost);
        // The answer is booked before the check of Running, so the board's numbers are right even
        // if the page has closed meanwhile. Cells and texts are touched only while it runs.
        board.Add(answer);
        if (Running)
        {
            foreach (int cell in answer.itemIndex ?? []) m_Board.UpdateItemAt(cell);
            Draw();
        }

        ItemInfo[] rewards = answer.rewards ?? [];
        // 10 rewards go to the popup for many, 9 pass null instead.
        CommonRewardPopupUI? popup = CommonRewardPopupUI.Show(rewards.Length >= c_Many ? m_MultiRewardPopup : null, rewards, null);
        if (IsOfPass) RefreshPTokenDrawActivityInfo();
        else if (rewards.Any(static item => AwardLook.Of(LocalResources.DropItemTable.Get(item.itemID)) != null))
            popup?.ShowExtraTip(Localization.CommonRewardPopupExtraTip);
    }

    void Draw()
    {
        // Before the first answer an empty board stands in, so the texts can be filled without
        // null checks.
        HttpResponseAniversaryLotteryInfo board = mDatas ?? new();
        m_CostText.FillIn(board.cost);
        m_MultyCostText.FillIn(board.multyCost);
        m_LuckyText.FillIn(board.luckyPoints, board.totalLucky);
        if (board.IsComplete) m_LuckyText.Value = Localization.DrawBestWon;
        m_Promise.SetActive(!board.IsComplete);
        m_TicketsText.FillIn(board.tickets);
        m_TimeText.FillIn(Window.Days());
        m_LuckyFill.FillAmount = board.Luck;
        // Without the null check the empty board would count as full, since 0 >= 0.
        m_LuckyFull.SetActive(mDatas != null && board.luckyPoints >= board.totalLucky);
        // The dots go by the count of tickets, not by price: 1 to 9 light the single one, 10 or
        // more the other, and never both.
        m_RedPoint.SetActive(board.tickets is >= 1 and < c_Many);
        m_MultyRedPoint.SetActive(board.tickets >= c_Many);
    }
}
