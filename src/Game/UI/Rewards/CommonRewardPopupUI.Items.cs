using System.Collections;
using GameMessages;

namespace Game;

// What is put into it.
public partial class CommonRewardPopupUI
{
    /// <summary>Room for what a pendant does and how long it stays, below its name.</summary>
    const float c_CellWithNotes = 410;

    /// <summary>Of a screen that has room for two rows. On a lower one they shrink, with all around them.</summary>
    const float c_TwoRows = 1080;

    /// <summary>Of a cell without such notes.</summary>
    float? m_CellHeight;

    public DropItemUI? AddDropItem(int itemID, int amount, int exchangeID = 0, int exchangeCount = 0, int[]? paramItemList = null, int[]? paramCountList = null) =>
        AddItem(LocalResources.DropItemTable.Get(itemID), amount, exchangeID, exchangeCount, paramItemList, paramCountList);

    public DropItemUI? AddDropItem(ItemInfo item) => AddItem(LocalResources.DropItemTable.Get(item.itemID), item);

    public DropItemUI? AddItem(DropItem row, int amount, int exchangeID = 0, int exchangeCount = 0, int[]? paramItemList = null, int[]? paramCountList = null) =>
        AddItem(row, ItemOf(row.Id, amount, exchangeID, exchangeCount, paramItemList, paramCountList));

    /// <summary>For something that is no item of the table.</summary>
    public void AddItem(DropItemType type, int typeId, int amount, string name, string icon, string frame, int dropItemID,
        int exchangeID = 0, int exchangeCount = 0, int[]? paramItemList = null, int[]? paramCountList = null)
    {
        DropItem row = new() { Id = dropItemID, Type = type, TypeId = typeId };
        ItemInfo item = AsShown(row, ItemOf(dropItemID, amount, exchangeID, exchangeCount, paramItemList, paramCountList));
        AddTile(row, item)?.SetInfo(name, icon, frame, item.itemCount, "", item.exchangeItemID, item.exchangeItemCount, item.paramItemList, item.paramCountList, null);
    }

    public DropItemUI? AddItem(DropItem row, ItemInfo item)
    {
        NoteCloth(row, item.paramItemList);
        // In a batch the receipt knows itself what it has shown.
        if (!m_BatchEnable) Opening.TellWhoIsLedAway(item);
        item = AsShown(row, item);
        DropItemUI? shown = AddTile(row, item);
        if (row.Type == DropItemType.Decoration) shown?.SetInfo(row.Id, 1, item.exchangeItemID, item.exchangeItemCount);
        else shown?.SetInfo(item);
        return shown;
    }

    static ItemInfo ItemOf(int id, int amount, int exchangeID, int exchangeCount, int[]? paramItemList, int[]? paramCountList) => new()
    {
        itemID = id, itemCount = amount, exchangeItemID = exchangeID, exchangeItemCount = exchangeCount,
        paramItemList = paramItemList ?? [], paramCountList = paramCountList ?? [],
    };

    /// <summary>Who gets a skin several times gets pieces for it. One that is lent several times is lent for longer.</summary>
    internal static ItemInfo AsShown(DropItem row, ItemInfo item) => row is { Type: DropItemType.Skin, Seconds: <= 0 } && item.itemCount >= 2
        ? ItemOf(row.Id, 1, DropItem.UniversalPieces, item.itemCount, item.paramItemList, item.paramCountList) : item;

    DropItemUI? AddTile(DropItem row, ItemInfo item)
    {
        Note(row);
        CommonRewardItem tile = m_ItemTemplate.Copy(m_ItemContainer);
        SetItem(tile, row, item);
        return tile.Owner.Get<DropItemUI>();
    }

    /// <summary>Places a tile, with what its kind of item adds to it.</summary>
    void SetItem(CommonRewardItem tile, DropItem row, ItemInfo item)
    {
        tile.m_ItemTips2?.Owner.SetActive(false);
        switch (row.Type)
        {
            case DropItemType.Decoration when item.itemCount >= 2 && LocalPlayerDatabase.IsOrnamentOwned(row.TypeId):
                Write(tile.m_ItemTips, StringUtility.Format(Localization.DecorationAutoExchange,
                    StringUtility.FormatAmount(LocalResources.DecorationTable.Get(row.TypeId).Sell)));
                break;
            case DropItemType.HangWidget when LocalResources.HangWidgetTable.Find(row.TypeId) is { } pendant:
                // Who owns it knows what it does; its tile says what it became. The text's colours are made for light cards.
                bool owned = tile.m_IsExchanged = item.exchangeItemID > 0;
                if (!owned && LocalResources.SkillTable.Find(pendant.SkillID) is { } skill) Write(tile.m_ItemTips, StringUtility.ContentReplace(skill.DescObtain));
                if (LocalResources.m_HangWidgetStoreTable.Find(row.Id) is { } offer) Write(tile.m_ItemTips2, HowLong(offer, pendant.Quality, owned));
                break;
            case DropItemType.SkinPiece when LocalPlayerDatabase.FindSkinsOwnedItemInfo(row.TypeId) == null:
                // After a purchase the assets are still on their way.
                tile.WhileShown().Follow(ref LocalPlayerDatabase.OnPlayerInfoChanged, () =>
                    tile.m_ProBar?.SetProBarInfo(LocalPlayerDatabase.PiecesOf(row.TypeId), LocalPlayerDatabase.PiecesNeeded(row.TypeId)));
                break;
        }
        float delay = m_BatchEnable ? 0 : m_InitialTweenDelay + m_Items.Count * m_ItemTweenDelay;
        tile.Owner.Get<TweenScale>()?.m_Delay = delay;
        tile.Owner.SetActive(true);
        this.StartRoutine(Appear());
        m_Items.Add(tile);
        GrowWithTiles();
        m_ItemContainer.GetAbove<ScrollRect>()?.VerticalNormalizedPosition = 1;
        EnableButtonLater();

        IEnumerator Appear()
        {
            if (delay > 0) yield return Wait.Seconds(delay);
            if (tile.Alive()) DoShowEffect(row.Type, tile);
        }
    }

    /// <summary>A tile has come up.</summary>
    protected virtual void DoShowEffect(DropItemType type, CommonRewardItem rewardItem)
    {
        SoundManager.PlayOnce(rewardItem.m_Audio);
        rewardItem.m_SkinEffect?.SetActive(type == DropItemType.Skin);
        if (rewardItem.m_ProBar is { m_Show: true } bar) bar.Owner.SetActive(true);
    }

    void GrowWithTiles()
    {
        if (!m_View.Alive() || m_ItemContainer.Get<GridGroup>() is not { } tiles) return;
        m_CellHeight ??= tiles.CellSize.Y;
        List<CommonRewardItem> noted = m_Items.FindAll(static item => item.m_ItemTips2 is { Owner.ActiveSelf: true });
        // Two rows of them don't fit above the button. What a pendant does is then told when it is pointed at, and of a second one only what it became.
        bool isCrowded = m_Items.Count > tiles.PerLine;
        if (isCrowded) foreach (CommonRewardItem item in noted) (item.m_IsExchanged ? item.m_ItemTips2 : item.m_ItemTips)?.Owner.SetActive(false);
        tiles.CellSize = tiles.CellSize with { Y = noted.Count > 0 && !isCrowded ? c_CellWithNotes : m_CellHeight.Value };
        m_View.Owner.GetAbove<FitHeight>()?.m_Needed = isCrowded ? c_TwoRows : 0;
        m_View.PreferredWidth = Math.Max(m_View.PreferredWidth, tiles.Wish(0).Preferred);
        m_View.PreferredHeight = tiles.Wish(1).Preferred;
    }

    static string HowLong(HangWidgetStoreInfo offer, int quality, bool owned)
    {
        if (offer.isTypeRenew < 1) return Localization.ActivityHangWidgetTips;
        int days = UITimeText.GetDay(offer.expiredTime);
        string format = days >= 1 ? Localization.HangWidgetTimeAdd : Localization.HangWidgetTimeAddHour;
        return (owned ? Localization.OwnedStr + "，" : "")
            + StringUtility.Format(format, RenewTickets.NameOf(quality), days >= 1 ? days : UITimeText.GetHour(offer.expiredTime));
    }
}
