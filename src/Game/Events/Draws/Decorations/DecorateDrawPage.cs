using GameMessages;

namespace Game;

/// <summary>What the two draws of ornaments have in common: the event's dates, the rules, and the lists of prizes and winners.</summary>
public abstract class DecorateDrawPage : UIEventListener
{
    public Text m_TimeText;
    public string m_TimeFormat = "";
    public SceneObject m_Overlay;
    public CommonRewardPopupUI m_RewardPopupUI;
    public DecorateActivityAwardInfoUI m_AwardInfoUI;

    protected abstract (DecorateInfoType Type, int Rules, int Winners) About { get; }

    public void OnRuleClick() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Help_M, About.Rules, null, null);
    public void OnAwardsInfoClick() => DecorateActivityAwardInfoUI.Show(m_AwardInfoUI, About.Type, null);
    public void OnCommonAwardShowClick() => CommonAwardsNoticeUI.Show(null, About.Winners, null);

    public void UpdateView() => this.DrawSoon(Draw);

    protected virtual void Draw() => m_TimeText.Value = StringUtility.Format(m_TimeFormat, DecorateButton.GetActivityDateText());

    /// <param name="items">What was won.</param>
    /// <param name="onTaken">Follows when the player has taken it, unless the event's popup is gone.</param>
    protected void ShowReward(ItemInfo[]? items, VoidCallback? onTaken)
    {
        CommonRewardPopupUI? popup = CommonRewardPopupUI.Show(m_RewardPopupUI, items, Opening.Guard(onTaken));
        if (items?.Any(static item => LocalResources.DropItemTable.Find(item.itemID)?.Type == DropItemType.Decoration) == true)
            popup?.ShowExtraTip(Localization.CommonRewardPopupExtraTip);
    }
}

/// <summary>The popup with a tab for each.</summary>
public class DecorateUpActivityUI : Component, IExample
{
    public UITabPage m_TabPage;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("ring", () => m_TabPage.SetSelectedTabIndex(1)),
        new("refund", () =>
        {
            m_TabPage.SetSelectedTabIndex(1);
            Owner.GetBelow<DecorateLuckyDraw>()!.ShowRefund(45);
        }) { MadeUp = true },
    ];
}
