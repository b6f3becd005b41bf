/*
 * Lists the gifts a player has received and lets the player thank each giver. MySpaceGiftNews asks
 * for pages and turns them into rows with MySpaceGiftNewsData; each row binds its gift and hands
 * its own arguments on to the thanks popup, with an action that renews the list. After the servers
 * accept the thanks, the popup runs that action, so the row is drawn from fresh data.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>Turns the servers' lists about gifts, which run side by side, into rows.</summary>
public static class MySpaceGiftNewsData
{
    /// <summary>
    /// Entries belong together by index. Where a side list is null or too short, the row gets an
    /// empty area, or 0 for age or value, instead of failing: with three gifts and two ages, the
    /// third age is 0.
    /// </summary>
    public static CommonDataCollection.ArrayWrapper GiftHisInfosDataTranslator(GiftRecord[]? giftInfos, string[]? areas, int[]? ages, int[]? giveValue) =>
        CommonDataCollection.Rows(giftInfos?.Index(), gift =>
            Row(gift.Item, areas?.ElementAtOrDefault(gift.Index) ?? "", ages?.ElementAtOrDefault(gift.Index)
                ?? 0, giveValue?.ElementAtOrDefault(gift.Index) ?? 0));

    public static CommonDataCollection Row(GiftRecord gift, string area, int age, int value) =>
        CommonDataCollection.Of("giftInfo", gift).With("area", area).With("age", age).With("GiftValue", value);
}

/// <summary>The gifts that the player has received, the newest first.</summary>
public class MySpaceGiftNews
{
    public UIDataScrollView m_DataScrollView;

    /// <summary>
    /// The charm value at the last load. It is null before the first Bind, so even a charm of 0
    /// loads the list once.
    /// </summary>
    int? m_Charm;

    /// <summary>Told after every red point; only a new gift has the list ask again.</summary>
    public void Bind(CommonDataCollection args)
    {
        int charm = args.Get<int>("charm");
        if (charm == m_Charm) return;
        m_Charm = charm;
        // Later pages use the role id from the arguments of this Bind, as one with an unchanged
        // charm returns before it gets here.
        m_DataScrollView.OnRequestData = (start, end) =>
            LocalPlayerDatabase.RefreshSpaceGiftNewsLists(start, end, args.Get<uint>("roleID"), m_DataScrollView.Loading.Guard(AddPage));
        m_DataScrollView.KeyOf = static row => row.Get<GiftRecord>("giftInfo").time;
        m_DataScrollView.Renew();
    }

    void AddPage()
    {
        HttpResponseGiftNews news = LocalPlayerDatabase.MySpaceGiftNews!;
        m_DataScrollView.AddItems(MySpaceGiftNewsData.GiftHisInfosDataTranslator(news.giftNews, news.areaList, news.ageList, news.giverCreateValue));
    }
}

public class MySpaceGiftNews_ItemTemplate
{
    public UIDataBinder m_Host;
    public MySpaceShowGiftInfoItem m_Gift;
    public Text m_Time;
    public Button m_ThanksBtn;
    public SceneObject m_Thanked;

    public void Bind(CommonDataCollection args)
    {
        var gift = args.Get<GiftRecord>("giftInfo");
        m_Gift.SetInfo(gift);
        // The lower bound keeps a gift that has just come, or whose time is slightly ahead of the
        // clock, from showing zero or a negative age.
        m_Time.Value = UITimeText.GetFormatTimeShort(Math.Max(UITimeText.minute, UtcTimeStamp.Now - gift.time), false) + Localization.Ago;
        m_ThanksBtn.Owner.SetActive(gift.thanks < 1);
        m_Thanked.SetActive(gift.thanks >= 1);
        m_Host.EventProxy(m_ThanksBtn, nameof(OnClickOpenThankGiftBtn));
    }

    /// <summary>A gift that comes meanwhile moves the rows, so the whole list is asked for again.</summary>
    public void OnClickOpenThankGiftBtn() => UILobby.Current?.ShowUI(Templates.Find(nameof(MySpaceThankForGiftUI))?.Get<UIPopup>(),
        m_Host.Args.With("Action", (Action)m_Host.Owner.GetAbove<UIDataScrollView>()!.Renew));
}

/// <summary>Thanks a giver, with a note that is written already and can be changed.</summary>
public class MySpaceThankForGiftUI
{
    public UIDataBinder m_Host;
    public MySpaceShowGiftInfoItem m_Gift;
    public Text m_AgeText, m_RegionText, m_ValueText;
    public InputField m_InputField;
    public Button m_ThankBtn;

    public void Bind(CommonDataCollection args)
    {
        var gift = args.Get<GiftRecord>("giftInfo");
        m_Gift.SetInfo(gift);
        m_RegionText.Value = args.Get<string>("area");
        m_AgeText.Value = StringUtility.Format(Localization.AgeFormat, args.Get<int>("age"));
        m_ValueText.Value = $"{args.Get<int>("GiftValue")}";
        m_InputField.Value = MySpaceShowGiftInfoItem.RowOf(gift.giftID).ThankWords;
        m_Host.EventProxy(m_ThankBtn, nameof(OnClickThanksBtn));
    }

    /// <summary>
    /// Gift, action and opening are taken before sending, because the answer can come when this
    /// opening has ended. Then the popup is left alone, as going back could close something else,
    /// but the list is still renewed.
    /// </summary>
    public void OnClickThanksBtn()
    {
        (GiftRecord gift, Action? thanked, UIScope opening) = (m_Host.Args.Get<GiftRecord>("giftInfo"), m_Host.Args.Get<Action?>("Action"), m_Host.Opening);
        opening.OnceForPlayer(new HttpRequestThankForGift { giftID = gift.giftID, time = gift.time, note = m_InputField.Value }, _ =>
        {
            UILobby.Current?.ShowTips(Localization.MySpaceGiftThanksSuccess);
            if (!opening.Ended) m_Host.Owner.Get<UIPopup>()?.GoBack();
            thanked?.Invoke();
        });
    }
}
