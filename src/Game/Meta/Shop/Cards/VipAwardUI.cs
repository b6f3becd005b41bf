/*
 * Shows a bought card and asks the server for the items it brings at once. ShowInfo draws the card
 * with an empty list first, then draws again when the answer has filled m_Items. A press on the
 * button opens the card's chest with those same items, and closing the popup refreshes the
 * player's data.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Greets the new holder of a card with its last day and with what it brings at once, which then comes out of a chest.</summary>
public class VipAwardUI : UIEventListener, IExample
{
    public Text m_VipOpenLable, m_ExpireTimeLable;
    public Image m_Card;
    public SceneObject m_AwardContent;
    public DropItemUI m_AwardItem;

    VipCard m_Bought = VipCard.Month;
    ItemInfo[] m_Items = [];

    public static void Show(int goodsID) => UILobby.Show<VipAwardUI>(Templates.Find(nameof(VipAwardUI)))?.ShowInfo(goodsID);

    public void ShowInfo(int itemID)
    {
        (m_Bought, m_Items) = (VipCard.OfGoods(itemID), []);
        // Draws name, picture and last day before the answer comes; the list is empty so that no
        // earlier items show.
        ShowData();
        UIScope opening = Opening;
        opening.OnceForPlayer(new HttpRequestVipOpenByTypeID { vipType = itemID }, answer =>
        {
            ItemInfo[] items = answer.itemList ?? [];
            opening.PresentInPlace(items);
            // The popup may have ended by now, and then its tiles are left alone.
            if (opening.Ended) return;
            m_Items = items;
            ShowData();
        });
    }

    public void OnClickBtn() => Opening.OnceForScreen(new HttpRequestBoxOpenByTypeID { boxID = m_Bought.BoxID, boxType = (int)BoxType.VipCard },
        _ => BoxOpenUI.Show(null, m_Bought.BoxID, m_Items, () => Owner.Get<UIPopup>()?.GoBack()));

    /// <summary>The award is the player's also without a look into the chest.</summary>
    public override void OnEnterUI(int param) => Owner.Get<UIPopup>()!.OnCloseOnce += static () =>
    {
        RefreshCarnivalInfo();
        RefreshPlayerInfo();
    };

    void ShowData()
    {
        m_VipOpenLable.Value = m_Bought.IsWeek ? Localization.WeekCardOpenLableStr : Localization.VipOpenLableStr;
        m_Card.Sprite = SpriteSource.Inst.FindSprite(m_Bought.Row.Icon);
        // The expiry second itself is no longer covered, so an end at midnight on the 1st shows
        // the day before. The clamp turns the -1 of a card never bought into 0 and fits the value
        // to int.
        m_ExpireTimeLable.Value = $"有效期至{UtcTimeStamp.GetDate((int)Math.Clamp(m_Bought.ExpireTime - 1, 0, int.MaxValue)):yyyy年M月d日}";
        // The first award reads id=name; "12=Hat" names the tile of item 12 "Hat", and other tiles
        // keep their own name.
        string[] own = (m_Bought.Row.Awards.FirstOrDefault() ?? "").Split('=');
        m_AwardContent.Fill(m_AwardItem, m_Items, (tile, item) =>
        {
            tile.SetInfo(item.itemID, item.itemCount);
            if (own is [var id, { Length: > 0 } name] && id == $"{item.itemID}") tile.m_ItemName?.Value = name;
        });
    }

    void IExample.ShowExample() => GetMyVipInfo(() =>
    {
        MyVipInfo?.monthCardExpireTime = UtcTimeStamp.Now + 30 * UtcTimeStamp.DAYSECOND;
        ShowInfo(VipCard.Month.GoodsID);
    });
}
