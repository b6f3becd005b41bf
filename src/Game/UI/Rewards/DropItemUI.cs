using GameMessages;

namespace Game;

/// <summary>Shows an item: its picture, quality, name and amount, and what a second one was changed into. A template may leave out any part.</summary>
public partial class DropItemUI : Component
{
    const int c_DescriptionSize = 28;

    public Image? m_Frame, m_Icon;

    /// <summary>Takes the place of the icon where an item is shown with its description alone.</summary>
    public Image? m_BigIcon;
    public Text? m_ItemName, m_Amount, m_ItemExchange, m_ItemDesc;

    /// <summary>Shown only for what wasn't changed into something else.</summary>
    public Text? m_ExtraTips;
    public Image? m_Grid;
    public SceneObject? m_DoubleMark;
    public UITipsDialogController? m_UITips;

    public bool m_AmountInName;

    /// <summary>Writes amounts in full.</summary>
    public bool m_AmountPure;
    public bool m_IsShowOne, m_DescIsNotRich;

    /// <summary>Takes the large version of the icon if there is one.</summary>
    public bool m_GQ;

    [NonSerialized] public SceneObject? m_Effect, m_HB_Effect_Inst;
    [NonSerialized] public int m_ItemID, m_ItemAmount;

    public int ItemID => m_ItemID;
    public int ItemAmount => m_ItemAmount;

    public void SetInfo(DropItem? dropItem)
    {
        if (dropItem != null) SetInfo(dropItem.Id, 0);
    }

    public void SetInfo(ItemInfo itemInfo) => SetInfo(
        itemInfo.itemID, itemInfo.itemCount, itemInfo.exchangeItemID, itemInfo.exchangeItemCount, itemInfo.paramItemList, itemInfo.paramCountList);

    /// <param name="itemID">The item's id.</param>
    /// <param name="amount">How many.</param>
    /// <param name="exchangeID">What the player got in its place; 0 for the item itself.</param>
    /// <param name="exchangeCount">How many of that.</param>
    /// <param name="paramItemList">What a cloth was changed into, with the counts beside it.</param>
    /// <param name="paramCountList">The counts of those items.</param>
    public void SetInfo(int itemID, int amount, int exchangeID = 0, int exchangeCount = 0, int[]? paramItemList = null, int[]? paramCountList = null)
    {
        DropItem item = LocalResources.DropItemTable.Get(itemID);
        m_ItemID = item.Id;
        SetInfo(item.Name, item.Icon, item.Frame, amount, item.Description, exchangeID, exchangeCount, paramItemList, paramCountList, item);
    }

    /// <summary>Every item is shown by this, and so is what is no item of the table.</summary>
    public virtual void SetInfo(string name, string icon, string frame, int amount, string desc, int exchangeID, int exchangeCount,
        int[]? paramItemList, int[]? paramCountList, DropItem? dropItem)
    {
        m_ItemAmount = amount;
        Show(m_Frame, SpriteSource.Inst.FindSprite(frame) ?? m_Frame?.Sprite);
        Show(m_Icon, (m_GQ ? SpriteSource.Inst.FindSprite(icon + "_p") : null) ?? SpriteSource.Inst.FindSprite(icon));
        PartMark.Show(m_Icon, dropItem);
        ShowHeadBoxEffect(dropItem);
        string count = amount <= 1 && !m_IsShowOne ? "" : m_AmountPure ? StringUtility.FormatPureAmountX(amount) : StringUtility.FormatAmountX(amount);
        // What is only lent says for how long, where no name does.
        if (count == "" && m_ItemName == null && dropItem is { Seconds: > 0 and var lent }) count = UITimeText.GetShortTime(lent);
        m_ItemName?.Value = m_AmountInName ? name + count : name;
        m_Amount?.Value = count;
        ShowExchange(exchangeID, exchangeCount, paramItemList, paramCountList);
        Describe(desc, c_DescriptionSize);
        m_DoubleMark?.SetActive(false);
        m_Grid?.Enabled = true;
        m_BigIcon?.Enabled = false;
        m_UITips?.SetTips(desc, name);
    }

    /// <summary>Shows only a large picture and a text.</summary>
    public virtual void SetInfo(string icon, string desc, int fontS)
    {
        m_Frame?.Enabled = false;
        m_Grid?.Enabled = false;
        if (m_BigIcon.Alive())
        {
            m_Icon?.Enabled = false;
            PartMark.Show(m_Icon, null);
            Show(m_BigIcon, SpriteSource.Inst.FindSprite(icon));
        }
        Describe(desc, fontS);
        m_ItemName?.Value = "";
    }

    public void ShowDouble() => m_DoubleMark?.SetActive(true);

    /// <summary>Lays an effect over it; the first one stays.</summary>
    public void ShowEffect(SceneObject template)
    {
        if (!m_Effect.Alive()) m_Effect = template.Copy(Owner);
        m_Effect.SetActive(true);
    }

    public void HideEffect()
    {
        m_Effect?.SetActive(false);
    }

    /// <summary>Writes what comes on top as "+3" instead of "x3".</summary>
    public void ChangeX2Plus() => m_Amount?.Value = m_Amount.Value.Replace('x', '+');

    static void Show(Image? image, Sprite? sprite)
    {
        if (image.Alive()) (image.Sprite, image.Enabled) = (sprite, true);
    }

    void Describe(string desc, int fontSize)
    {
        if (!m_ItemDesc.Alive()) return;
        m_ItemDesc.FontSize = fontSize;
        m_ItemDesc.Value = m_DescIsNotRich ? InColour(desc, replacement) : desc;
    }
}
