/*
 * Shows the givers of one kind of gift in a list that loads by ranges, and fills the single rows.
 * Bind takes the player and gift from the arguments, then hooks up the list and the button by
 * method name. Each range is asked for through RefreshGiftHistoryList, whose result is read from
 * GiftHisList and made into rows by MySpaceGiftNewsData. GiftPopupExample supplies arguments when
 * a gift popup is shown alone.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Who gave one kind of gift to a player. A visitor can add another.</summary>
public class MySpaceGiftDetailUI_GiftHistoryList
{
    public UIDataBinder m_Host;
    public UIDataScrollView m_DataScrollView;
    public MySpaceShowGiftInfoItem m_Gift;
    public Text m_GiftCharmValue, m_GiftValue;
    public Button m_SendGiftBtn;

    uint m_RoleID;
    string m_PlayerName = "";

    public void Bind(CommonDataCollection args)
    {
        (m_RoleID, m_PlayerName) = (args.Get<uint>("roleID"), args.Get<string>("playerName"));
        // Comes before the lines below, which read the gift's id back from m_Gift, as do the later
        // requests.
        m_Gift.SetGift(args.Get<int>("giftID"));
        GiftTableInfo gift = MySpaceShowGiftInfoItem.RowOf(m_Gift.m_GiftID);
        (m_GiftCharmValue.Value, m_GiftValue.Value) = ($"{gift.CharmValue}", $"{gift.Price}");
        // Nobody sends gifts to themselves, and without a role id there is no receiver.
        m_SendGiftBtn.Owner.SetActive(m_RoleID != 0 && !LocalDataCenter.IsMyRoleID(m_RoleID));
        m_DataScrollView.ClearItems();
        m_Host.EventProxy(m_DataScrollView, nameof(OnRequestGiftHisList));
        m_Host.EventProxy(m_SendGiftBtn, nameof(OnClickSendGiftBtn));
    }

    /// <summary>The player may have added a gift.</summary>
    public void OnComeBackUI() => m_DataScrollView.Renew();

    /// <summary>
    /// The answer is in GiftHisList only once the callback runs. No giver values are passed, so the
    /// rows carry 0 for them.
    /// </summary>
    public void OnRequestGiftHisList(int start, int end) => RefreshGiftHistoryList(start, end, m_RoleID, m_Gift.m_GiftID, m_DataScrollView.Loading.Guard(() =>
        m_DataScrollView.AddItems(MySpaceGiftNewsData.GiftHisInfosDataTranslator(GiftHisList!.giftHisList, GiftHisList.areaList, GiftHisList.ageList, null))));

    public void OnClickSendGiftBtn() =>
        UILobby.Show<MySpaceSendGiftUI>(Templates.Find(nameof(MySpaceSendGiftUI)))?.SetGiftInfo(m_Gift.m_GiftID, m_RoleID, m_PlayerName);
}

public class MySpaceGiftDetailUI_ItemTemplate
{
    public MySpaceShowGiftInfoItem m_Gift;
    public Text m_Time, m_TotalValue;

    public void Bind(CommonDataCollection args)
    {
        var gift = args.Get<GiftRecord>("giftInfo");
        m_Gift.SetInfo(gift);
        m_Time.Value = ShowTimeFormat(UtcTimeStamp.GetDate(gift.time));
        // Widened before multiplying, as an int ends at 2147483647: a price of 100000 times 30000
        // gifts is already 3000000000.
        m_TotalValue.Value = $"{(long)MySpaceShowGiftInfoItem.RowOf(gift.giftID).Price * gift.giftNum}";
    }

    public static string ShowTimeFormat(DateTime date) => $"{date.Month}月 {date.Day}日";
}

/// <summary>Fills the popups about a gift where they are shown alone, with the newest gift of the player's own space.</summary>
public class GiftPopupExample : UIEventListener, IExample
{
    void IExample.ShowExample() => Opening.Send(new HttpRequestGiftNews { requestRoleID = LocalDataCenter.MyRoleID }, news =>
    {
        // A beginner has none yet.
        GiftRecord gift = news.giftNews.FirstOrDefault() ?? MySpaceGiftReceiveUI.Example(1);
        // Holds the keys of both the thanks popup and the history popup. With the player's own
        // role id the history hides its send button.
        Owner.Get<UIDataBinder>()!.Args = MySpaceGiftNewsData.Row(gift, news.areaList.FirstOrDefault("北京"), news.ageList.FirstOrDefault(18),
            news.giverCreateValue.FirstOrDefault(1)).With("roleID", LocalDataCenter.MyRoleID).With("giftID", gift.giftID).With("playerName", "");
    });
}
