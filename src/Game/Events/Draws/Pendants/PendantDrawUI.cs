/*
 * Lets the player look through a group's pendants, pay for a chance and have one drawn. Draw
 * rebuilds the cells from the page's m_PendantList and picks the look by drawState. OnDrawClick
 * gives RunDraw the request, DrawAnimStart, which moves the light to the pendant in the answer and
 * then calls stopped, and DrawAnimEnd, which shows the prize. Clicks, leaving and the draw's
 * result all set m_NowSelectingIndex, which decides the pendant on show.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One pendant of the group is drawn for a chance that was paid for. A light runs over them all, slows down, and stops on it.</summary>
public class PendantDrawUI : PendantActivityTab
{
    /// <summary>What the servers say of the chance.</summary>
    public const int ForSale = 0, Paid = -1;

    /// <summary>
    /// Used both for the payment and for the price on show, so the two agree.
    /// </summary>
    public const int m_GoodsID = 900003;

    /// <summary>The universal pieces that are paid for; the draw comes with them.</summary>
    public const int Pieces = 6;

    /// <summary>
    /// Full rounds that the light makes before it heads for its target.
    /// </summary>
    const int c_Rounds = 4;

    public enum Look { Complete, Buy, Draw, UsedUp }

    /// <summary>Upper, middle, lower.</summary>
    public GridGroup[] m_Rows;
    public PendantItemInfo m_PendantTemplate;
    public SlitherPreviewUI m_Preview;
    public QualityFrame m_QualityFrame;
    public Text m_CharmText, m_SkillText, m_CollectionText, m_BuyTimesText, m_PriceText;
    public string m_BuyTimesFormat = "", m_PriceFormat = "";
    public UIState<Look> m_drawState;
    public SceneObject m_Mask, m_PreviewParent;
    public AudioItem m_StepSound, m_WinSound;

    readonly List<PendantItemInfo> m_PendantList = [];
    int m_NowSelectingIndex;

    protected override (int, string) About => (PendantActivityDownUI.DrawTab, "40");

    /// <summary>How many of a group stand in each row.</summary>
    public static int[] RowsOf(int count)
    {
        // The rows add up to the count, which DrawCells needs to give each cell a pendant. Ten
        // make 4, 2, 4; twelve make 4, 4, 4; thirteen make 5, 5, 3, since a third is rounded up.
        // Five fill from the top: 4, 1, 0.
        int upper = Math.Min(count, count <= 12 ? 4 : (count + 2) / 3), middle = Math.Min(count - upper, count <= 10 ? 2 : upper);
        return [upper, middle, count - upper - middle];
    }

    /// <summary>How long the light stays, by the steps that are still to come.</summary>
    public static float PauseOf(int stepsLeft) => stepsLeft switch { 0 => 1, <= 3 => .6f, <= 8 => .25f, <= 15 => .15f, _ => .1f };

    public override void OnExitUI() => m_NowSelectingIndex = 0;

    public void OnPendantClick(int index)
    {
        m_NowSelectingIndex = index;
        TryRefreshUI();
    }

    public void OnPayClick()
    {
        if (CheckTime()) PaymentUtility.Buy(m_GoodsID, OnPaySucces);
    }

    public void OnPaySucces(int goodsID)
    {
        UILobby.Current?.ShowTips(Localization.BuySuccessTxt + " 购买万能碎片送1次抽奖机会");
        RefreshAssetsInfo();
        // The payment may succeed after the tab is gone; then only the assets are refreshed, as
        // there is no page to reach.
        if (this.Alive()) Page.Reload();
    }

    public void OnDrawClick()
    {
        if (CheckTime()) this.RunDraw(new HttpRequestPendantDownActivityDraw(), m_Mask.SetActive, DrawAnimStart, DrawAnimEnd);
    }

    public void OnCommonAwardShowClick() => CommonAwardsNoticeUI.Show(null, 1, null);
    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PendantActivityDownProbabilityUI, null, null, null);
    public void ShowPreview() => m_PreviewParent.SetActive(true);
    public void HidePreview() => m_PreviewParent.SetActive(false);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Needed at each opening: if the tab was left while DressLevelManager had the preview
        // hidden, it no longer heard the OnHide that brings it back.
        ShowPreview();
        this.WhileShown().Listen(DressLevelManager.OnShow, HidePreview);
        this.WhileShown().Listen(DressLevelManager.OnHide, () =>
        {
            ShowPreview();
            TryRefreshUI();
        });
    }

    protected override void Draw(HttpResponsePendantDownActivity info)
    {
        // Redrawing during a draw would replace the cells and the selection under the running
        // light. An index beyond the list, or an empty list, leaves the tab as it was.
        if (this.IsDrawing() || Page.m_PendantList.ElementAtOrDefault(m_NowSelectingIndex) is not { } shown) return;
        DrawCells(Page.m_PendantList);
        m_Preview.PreviewHangWidget(shown.Id);
        m_QualityFrame.SetQualityAndName(shown.Name, shown.Quality - 1);
        m_CharmText.Value = $"{shown.Charm}";
        m_SkillText.Value = $"{Localization.Skill}：{DropItemUI.OnPaper(LocalResources.SkillTable.Get(shown.SkillID).DescObtain)}";
        m_CollectionText.Value = StringUtility.Format(Localization.PendantAllCollection, LocalResources.HangWidgetGroupTable.Get(info.groupID).Name);

        // Paid and ForSale are decided before isFull, so a chance already paid for can be used
        // even with a complete group. Any other state, or no draw info, shows Complete for a full
        // group and UsedUp for the rest.
        Look look = info.pendantDrawInfo?.drawState switch { Paid => Look.Draw, ForSale => Look.Buy, _ => info.isFull ? Look.Complete : Look.UsedUp };
        m_drawState.State = look;
        m_PriceText.Value = StringUtility.Format(m_PriceFormat, LocalResources.GoodsTable.Get(m_GoodsID).PriceText);
        m_BuyTimesText.Value = StringUtility.Format(m_BuyTimesFormat, info.pendantDrawInfo?.drawCount, info.pendantDrawInfo?.maxDraw, Pieces);
        m_BuyTimesText.Owner.SetActive(look != Look.Complete);
    }

    void DrawCells(HangWidgetInfo[] pendants)
    {
        // Above 12 a row holds five or more. Five small cells with their gaps take 5 * 110 + 4 *
        // 35 = 690, close to the 684 of four large ones.
        bool areSmall = pendants.Length > 12;
        m_PendantList.Clear();
        foreach ((GridGroup row, int count) in m_Rows.Zip(RowsOf(pendants.Length)))
        {
            (row.CellSize, row.Spacing) = (new(areSmall ? 110 : 138), new(areSmall ? 35 : 44, 0));
            m_PendantList.AddRange(row.Owner.Fill(m_PendantTemplate, count));
        }
        foreach ((int i, PendantItemInfo cell) in m_PendantList.Index())
        {
            // The index runs on across the rows, so it fits both the page's list and
            // m_NowSelectingIndex.
            cell.SetInfo(pendants[i].Id, i);
            cell.CanClicked(true);
            cell.Select(i == m_NowSelectingIndex);
            cell.m_OnClicked = OnPendantClick;
        }
    }

    void DrawAnimStart(HttpResponsePendantDownActivityDraw answer, VoidCallback stopped)
    {
        // Dividing by 10 drops the item's last digit: 521 finds the cell of pendant 52. Without
        // itemInfo nothing matches and the result is -1.
        int target = m_PendantList.FindIndex(cell => cell.ID == answer.itemInfo?.itemID / 10);
        if (target < 0)
        {
            // This path has to call stopped too, as that is how RunDraw learns that the animation
            // is over.
            stopped();
            return;
        }
        m_NowSelectingIndex = target;
        // With 10 cells and target 3, last is 43: the light takes steps 0 to 43, and 43 % 10
        // leaves it on cell 3.
        int last = target + c_Rounds * m_PendantList.Count;
        this.WhileShown().After(.1f, () => PlayAnim(0));

        void PlayAnim(int step)
        {
            foreach (PendantItemInfo cell in m_PendantList) cell.Select(cell.m_Index == step % m_PendantList.Count);
            SoundManager.PlayOnce(step == last ? m_WinSound : m_StepSound);
            // Steps last .1 seconds while 16 or more are to come, then longer and longer; the
            // final one stays for 1 second before stopped is called.
            this.WhileShown().After(PauseOf(last - step), step == last ? () => stopped() : () => PlayAnim(step + 1));
        }
    }

    /// <summary>The page asks for its state again when it is back on top.</summary>
    void DrawAnimEnd(HttpResponsePendantDownActivityDraw answer)
    {
        if (answer.itemInfo is not { itemID: > 0 } won)
        {
            // Without a popup the page isn't covered, so no return to it would trigger the reload.
            Page.Reload();
            return;
        }
        CommonHangWidgetPopupUI? popup = CommonHangWidgetPopupUI.Show(null, auto: true, static () => DressLevelManager.Inst.TryShowLevelUpAnimation());
        popup?.AddItem(won);
        popup?.SetTipsExtra(Localization.CommonRewardPopupExtraTip);
    }
}
