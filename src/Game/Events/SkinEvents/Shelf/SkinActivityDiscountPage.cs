/*
 * Lets the player draw a discount, tick ornaments and buy them together. The discount lives in the
 * shared record's upFrameInfo: GetDecoration writes it there, and the prices and buttons are
 * worked out from it. SetData fills the list and ends in SetPrice, which each item's toggle also
 * calls, so the bill follows every change of choice. The purchase uses the same FullPrice and
 * PriceOf as the bill.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Ornaments at a discount that the player draws once.</summary>
public class SkinActivityDiscountPage : SkinActivityPage
{
    /// <summary>The reel's first symbol is a tenth of the price.</summary>
    public SlotMachine m_SlotMachine;
    public SceneObject m_DrawBtn, m_QuestionMark, m_DecorationOffEffects, m_DiscountDecorationBuyBtn, m_AwardContent;

    /// <summary>Shown while something is chosen.</summary>
    public SceneObject m_Bill;
    public SkinActivityDiscountDecorationItem m_DiscountItem;
    public Text m_OriginalPrice, m_TotalPrice;

    List<SkinActivityDiscountDecorationItem> m_DiscountItemList = [];

    /// <summary>
    /// The part of the price to be paid, in tenths, with 0 for not yet drawn or no record. At 7, a
    /// total of 95 costs 665 / 10 = 66, since the integer division drops the rest.
    /// </summary>
    static int Discount => SkinActivity?.upFrameInfo?.Discount ?? 0;

    /// <summary>Of what is chosen, without the discount.</summary>
    int FullPrice => m_DiscountItemList.Where(static item => item.Selected).Sum(static item => item.Price);

    /// <param name="total">The sum of the prices.</param>
    /// <param name="discount">In tenths of the price; 0 before it is drawn.</param>
    public static int PriceOf(int total, int discount) => discount < 1 ? total : discount * total / 10;

    public void SetPrice()
    {
        int total = FullPrice;
        m_DiscountDecorationBuyBtn.SetActive(Discount > 0 && m_DiscountItemList.Exists(static item => item.Selected));
        m_Bill.SetActive(total > 0);
        m_OriginalPrice.Value = $"{PriceOf(total, Discount)}";
        m_TotalPrice.Value = Discount > 0 ? Localization.OldPrice + total : "";
    }

    public void GetDecoration() => this.RunDraw(new HttpRequestGetDecoration(), ShowMask, (answer, stopped) =>
    {
        m_QuestionMark.SetActive(false);
        // Symbols count from 0 and stand for tenths from 1, so a discount of 7 stops at symbol 6.
        m_SlotMachine.Play(answer.decoration - 1, stopped);
    }, answer =>
    {
        // Stored in the record before the event is raised, because listeners that redraw read
        // Discount from there.
        SkinActivity?.upFrameInfo?.Discount = answer.decoration;
        OnSkinActivityChanged.Raise();
        if (this.Alive()) m_DecorationOffEffects.Copy(m_SlotMachine.Owner);
    });

    public void BuyDecorationDecoration()
    {
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, PriceOf(FullPrice, Discount))) return;
        // Copied once, so that the request and the items handed out name the same goods even if a
        // toggle changes before the answer.
        int[] ids = [.. m_DiscountItemList.Where(static item => item.Selected).Select(static item => item.ItemID)];
        Opening.Claim(new HttpRequestBuyDiscountDecoration { ids = ids }, _ =>
            [.. ids.Select(static id => new ItemInfo { itemID = id, itemCount = 1 })], RefreshUI);
    }

    protected override void SetData(HttpResponseSkinActivity record, SkinActivityInfo row)
    {
        // A refresh during the draw would set the reel and the question mark, and so show the
        // result early.
        if (this.IsDrawing()) return;
        m_DrawBtn.SetActive(Discount == 0 && !Ownership.HasAll(row.Awards));
        m_QuestionMark.SetActive(Discount == 0);
        m_SlotMachine.SetInfo(Discount - 1);
        // Pairs each award with its price from Conditions; if one list is longer, its surplus is
        // left out.
        m_DiscountItemList = m_AwardContent.Fill(m_DiscountItem, row.Awards.Zip(row.Conditions), static (item, goods) =>
            item.SetData(goods.First, goods.Second));
        // Comes last because it sums the list that has just been filled.
        SetPrice();
    }
}

/// <summary>
/// One ornament with its price and toggle. It holds the player's choice itself, which the page
/// reads through Selected.
/// </summary>
public class SkinActivityDiscountDecorationItem : Component
{
    public SceneObject m_Owend;
    public Toggle m_Toggle;
    public DropItemUI m_Tile;
    public Text m_Cost;

    public int ItemID => m_Tile.ItemID;
    public int Price { get; private set; }
    /// <summary>
    /// An owned ornament has its toggle hidden, so it does not count even if IsOn is still true.
    /// </summary>
    public bool Selected => m_Toggle.Owner.ActiveSelf && m_Toggle.IsOn;

    public void SetData(int did, int price)
    {
        DecorationInfo ornament = LocalResources.DecorationTable.Get(LocalResources.DropItemTable.Get(did).TypeId);
        bool owned = IsOrnamentOwned(ornament.Id);
        // The player's choice outlasts the refreshes of the record.
        bool isNew = ItemID != did;
        Price = price;
        m_Cost.Value = $"{price}";
        m_Tile.SetInfo(did, 1);
        m_Owend.SetActive(owned);
        m_Toggle.Owner.SetActive(!owned);
        // A new ornament starts ticked if the player owns its skin for good. The comparison is
        // made before SetInfo, after which ItemID would already equal did.
        if (isNew) m_Toggle.IsOn = HasForeverOfSkin(ornament.SkinID);
    }

    public void OnToggle() => Owner.GetAbove<SkinActivityDiscountPage>()?.SetPrice();
    public void OnPriview() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.LightPriviewUI, LocalResources.DropItemTable.Get(ItemID), null, null);
}
