/*
 * Lets the player choose one of the pack counts in the table row, and hands the purchase to the
 * VARizaLimitSkinUI given to Show. The chosen index gives both the price shown and the count
 * bought.
 */
namespace Game;

/// <summary>Asks how many packs of pieces to buy.</summary>
public class VARizaLimitSkinMultiBuyUI : UIEventListener
{
    public Toggle[] m_Toggles;
    public SceneObject m_PacksLimit;
    public DropItemUI m_Tile;
    public Text m_BuyBtn;

    VARizaLimitSkinUI? m_VARizaLimitSkinUI;
    int selIndex;

    static VARizaLimitSkinActivityInfo Row => VARizaLimitSkinUI.Row;
    /// <summary>
    /// An index past the end of the table's list gives 0.
    /// </summary>
    int Count => Row.buyCounts.ElementAtOrDefault(selIndex);

    public void Show(VARizaLimitSkinUI skinUI) => m_VARizaLimitSkinUI = skinUI;

    public override void OnEnterUI(int param)
    {
        m_PacksLimit.Fill(m_Tile, Row.multiBuyItems);
        foreach ((int i, Toggle option) in m_Toggles.Index())
        {
            // Toggles without a count in the row are hidden.
            option.Owner.SetActive(i < Row.buyCounts.Length);
            foreach (SceneObject look in option.Owner.Children)
                foreach (SceneObject label in look.Children) label.Get<Text>()?.Value = $"{Row.buyCounts.ElementAtOrDefault(i)}次";
        }
        m_Toggles[0].IsOn = true;
        // Called directly so that index and price are set even if the toggle was on already.
        OnToggleChange(0, true);
    }

    public void OnToggleChange(int val, bool isOn)
    {
        // The toggle being switched off reports here too, and mustn't take over the index.
        if (!isOn) return;
        selIndex = val;
        m_BuyBtn.Value = $"{Count * Row.multiBuyCost}";
    }

    public void OnBuyClick()
    {
        Owner.Get<UIPopup>()!.GoBack();
        m_VARizaLimitSkinUI.IfAlive()?.DoSkinPicesBuy(VARizaLimitSkinUI.MultiPack, Count);
    }
}
