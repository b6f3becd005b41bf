/*
 * Gives the tabs of the pendant page what they share: the date, the help, the jump to the capsule
 * machine and the check of their time. A tab supplies its number and report code in About and may
 * override Draw. Once enabled it follows the page's m_OnRefreshUI, so a refresh of the page goes
 * through TryRefreshUI and RefreshUI to Draw. The tabs for better odds and for the discount stand
 * below the base.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A tab of <see cref="PendantActivityDownUI"/>. It is drawn whenever the page has news, as long as its own time runs.</summary>
public abstract class PendantActivityTab : UIEventListener
{
    const int c_PendantEventPanel = 3;

    public Text m_DateText;

    protected abstract (int Tab, string Report) About { get; }
    protected PendantActivityDownUI Page => Owner.GetAbove<PendantActivityDownUI>()!;

    ActivityTime? Window => PendantDownActivityInfo is { } info ? PendantActivityDownUI.WindowOf(info, About.Tab) : null;

    public void TryRefreshUI() => this.DrawSoon(RefreshUI);

    public void RefreshUI()
    {
        // Without info or outside its time the tab keeps what it last showed, so Draw can rely on
        // info that isn't null.
        if (Window is not { } time || !IsDuringActivity(time)) return;
        m_DateText.Value = time.Days();
        Draw(PendantDownActivityInfo!);
    }

    public void OnClickCommonHelpUI()
    {
        // Tabs count from 0 but these rows from 1: the draw, tab 0, asks for row 1.
        if (LocalResources.GetNowPendantActivitysInfo(About.Tab + 1) is { } row) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Help_M, row.RuleDesc, null, null);
    }

    public void OnClickGoToDraw()
    {
        if (CheckTime()) JumpModuleManager.Inst?.JumpModule(OpenModuleType.LuckyToy, subModule: c_PendantEventPanel);
    }

    protected virtual void Draw(HttpResponsePendantDownActivity info) { }

    /// <summary>Says so if the tab's time is over.</summary>
    protected bool CheckTime()
    {
        // Click handlers ask this first, because a tab can still be on screen when its time ends.
        if (IsDuringActivity(Window)) return true;
        UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        return false;
    }

    protected override void OnEnabled()
    {
        ReportClickEvent(About.Report);
        this.WhileShown().Follow(ref Page.m_OnRefreshUI, TryRefreshUI);
    }
}

/// <summary>Tells that the capsule machine favours the group.</summary>
public class PendantDrawProbabilityUpUI : PendantActivityTab
{
    protected override (int, string) About => (PendantActivityDownUI.ProbabilityUpTab, "103");
}

/// <summary>Tells that ten capsules are cheaper.</summary>
public class PendantDrawDiscountUI : PendantActivityTab
{
    public Text[] m_CostTexts;
    public Text? m_OldPriceText;
    public Text m_DiscountTimesText;

    protected override (int, string) About => (PendantActivityDownUI.DiscountTab, "104");

    protected override void Draw(HttpResponsePendantDownActivity info)
    {
        if (info.pendantDrawDiscount is not { } discount) return;
        foreach (Text cost in m_CostTexts) cost.Value = $"{discount.cost}";
        // The parent is switched, so what stands around the old price goes with it once no
        // discounts are left.
        m_OldPriceText?.Owner.Parent!.SetActive(discount.discountTimes > 0);
        if (discount.originPrice > 0) m_OldPriceText?.Value = $"{Localization.OldPrice}{discount.originPrice}";
        m_DiscountTimesText.Value = StringUtility.Format(Localization.PendantDrawDiscountTip, discount.discountTimes);
    }
}
