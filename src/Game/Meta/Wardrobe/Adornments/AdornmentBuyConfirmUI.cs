namespace Game;

/// <summary>Asks before a look is bought, and shows it on the selected skin.</summary>
public class AdornmentBuyConfirmUI : UIEventListener, IExample
{
    public enum Mark { IsPendant, IsOrnament }

    public DropItemUI m_DropItem;

    public UIState<Mark> m_ItemMark;
    public UIStateImage m_PriceType;
    public Text m_Desc, m_Price, m_SwitchText, m_UnownedSkinTip;
    public SceneObject m_Switch;
    public SlitherPreviewUI m_Preview;

    DropItem m_DropItemInfo = new();
    VoidCallback? m_OnBuyCallBack;
    bool m_ShowsDecoration;

    /// <summary>
    /// What speaks against buying the look for the selected skin; empty for nothing. What was made for one skin is of no use once that skin, which is
    /// only lent, has gone.
    /// </summary>
    public static string WarningOf(DropItem look)
    {
        int skin = GarderobeUI.m_NowSelectingSkinID;
        if (!LocalPlayerDatabase.IsSkinOwned(skin)) return Localization.AdornmentSkinMissing;
        if (look.Type != DropItemType.HangWidget && !LocalPlayerDatabase.IsAbsoluteSkinOwned(skin)) return Localization.AdornmentSkinLent;
        return SkinEvolutionInfo.GiftTip(look);
    }

    /// <param name="priceType">0 for coins, 1 for diamonds.</param>
    public void SetInfo(int itemID, int price, int priceType, VoidCallback? onBuyCallBack)
    {
        m_DropItemInfo = LocalResources.DropItemTable.Get(itemID);
        m_OnBuyCallBack = onBuyCallBack;
        m_ShowsDecoration = true;
        m_ItemMark.State = m_DropItemInfo.Type == DropItemType.HangWidget ? Mark.IsPendant : Mark.IsOrnament;
        m_Switch.SetActive(m_DropItemInfo.Type == DropItemType.Decoration);
        m_DropItem.SetInfo(itemID, 1);
        m_Desc.Value = m_DropItemInfo.Tips;
        (m_PriceType.State, m_Price.Value) = (priceType, NumberText.Of(price));
        m_UnownedSkinTip.Value = WarningOf(m_DropItemInfo);
        ShowPreview();
    }

    /// <summary>Shows the skin with its ornament and without, in turn.</summary>
    public void SwitchSkin()
    {
        m_ShowsDecoration = !m_ShowsDecoration;
        ShowPreview();
    }

    public void OnClickBuy()
    {
        Events.Take(ref m_OnBuyCallBack)?.Invoke();
        Owner.Get<UIPopup>()?.GoBack();
    }

    void ShowPreview()
    {
        int Worn(DropItemType type) => m_DropItemInfo.Type == type ? m_DropItemInfo.TypeId : 0;
        m_SwitchText.Value = m_ShowsDecoration ? Localization.LookSkin : Localization.LookDecoration;
        m_Preview.PreviewSkins(GarderobeUI.m_NowSelectingSkinID, Worn(DropItemType.HangWidget), m_ShowsDecoration ? Worn(DropItemType.Decoration) : 0,
            Worn(DropItemType.TailPipe), Worn(DropItemType.Wings), 0);
    }

    void IExample.ShowExample() => ShowExample(10103, 300123, 200);

    IEnumerable<ExampleState> IExample.States => [new("decoration", () => ShowExample(10102, 20004, 260)), new("wings", () => ShowExample(11306, 21004, 320))];

    void ShowExample(int skinID, int itemID, int price)
    {
        GarderobeUI.m_NowSelectingSkinID = skinID;
        SetInfo(itemID, price, 1, null);
    }
}
