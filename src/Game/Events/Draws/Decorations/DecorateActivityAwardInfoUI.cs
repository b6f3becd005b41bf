/*
 * Shows two lists for one draw of ornaments: everything it can give, and what the player has won
 * with the time of each win. Show opens the popup on the first tab and asks the servers for both
 * lists. The rows travel as collections with the keys "itemid" and "time", which the Bind methods
 * further down read, so keys and types must match on both sides. Closing the page calls the
 * callback that Show was given.
 */
using GameMessages;
using LightUI;

namespace Game;

public enum DecorateInfoType { DecorateLotteryDraw, DecorateLuckyDraw }

/// <summary>All prizes of one of the draws of ornaments, and those that the player has won.</summary>
public class DecorateActivityAwardInfoUI : UIEventListener, IExample
{
    public UITabPage m_TabPage;
    public UIDataScrollView m_AllAwards, m_MyAwards;

    VoidCallback? m_OnPageExit;

    /// <summary>
    /// Null if the popup couldn't be opened; the callback is then neither kept nor called.
    /// </summary>
    public static DecorateActivityAwardInfoUI? Show(DecorateActivityAwardInfoUI template, DecorateInfoType type, VoidCallback? callback)
    {
        if (UILobby.Show<DecorateActivityAwardInfoUI>(template.Owner) is not { } popup) return null;
        popup.m_OnPageExit = callback;
        popup.m_TabPage.SetSelectedTabIndex(0);
        popup.SetInfoType(type);
        return popup;
    }

    public void SetInfoType(DecorateInfoType type)
    {
        // It may still hold those of the other draw.
        m_AllAwards.ClearItems();
        m_MyAwards.ClearItems();
        // The second request is sent from the first one's answer, and both lists are filled
        // together after the second. Until then both tabs stay empty.
        Opening.Send(new HttpRequestDecorateAwardList { type = (int)type }, all =>
            Opening.Send(new HttpRequestMyDecorateAwardInfoList { type = (int)type }, mine =>
        {
            m_AllAwards.SetItems(CommonDataCollection.Rows("itemid", all.ids));
            m_MyAwards.SetItems(CommonDataCollection.Rows(mine.awards, static won => CommonDataCollection.Of("itemid", won.id).With("time", won.timeStamp)));
        }));
    }

    public override void OnExitUI() => m_OnPageExit?.Invoke();

    string IExample.Event => nameof(OpenModuleType.DecorateUpActivity);
    void IExample.ShowExample() => SetInfoType(DecorateInfoType.DecorateLuckyDraw);

    /// <summary>
    /// Both states turn to the second tab; the second fills it with made-up wins and asks no
    /// server.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("nothing-won", () => m_TabPage.SetSelectedTabIndex(1)),
        new("won", () =>
        {
            m_TabPage.SetSelectedTabIndex(1);
            m_MyAwards.SetItems(CommonDataCollection.Rows([20021, 1, 20038, 20102], static id =>
                CommonDataCollection.Of("itemid", id).With("time", UtcTimeStamp.Now - id)));
        }),
    ];
}

public class DecorateActivityAwardInfoUI_ItemTemplate
{
    public DecorateActivityAwardInfoItemTemplate m_ItemTemplate;

    /// <summary>
    /// Needs only the id: name, picture and the mark for owned ornaments are looked up from it.
    /// </summary>
    public void Bind(CommonDataCollection args) => m_ItemTemplate.SetIndex(args.Get<int>("itemid"));
}

public class DecorateActivityAwardInfoItemTemplate : Component
{
    public Text m_Text;
    public DropItemUI m_AwardIcon;
    public SceneObject m_Own;

    public void SetIndex(int itemId)
    {
        m_Text.Value = LocalResources.DropItemTable.Get(itemId).Name;
        m_AwardIcon.SetInfo(itemId, 0);
        // Goes by what the player owns now, not by the list of wins, so an ornament gained in
        // another way is marked too.
        m_Own.SetActive(LocalPlayerDatabase.IsOrnamentOwned(itemId));
    }
}

public class DecorateActivityAwardInfoUI_Item
{
    /// <summary>By quality, dark enough for a white row.</summary>
    static readonly string[] m_ColorList = ["#1F7A17", "#1459A8", "#7A2FD0", "#B85C00", "#D02818"];

    public Text m_Text;
    public Image m_Icon;

    /// <summary>
    /// Builds one line of text from date, colour and name, in the order that the localized format
    /// expects. The date's pattern is localized, but the invariant culture keeps the device's own
    /// calendar and separators out of it.
    /// </summary>
    public void Bind(CommonDataCollection args)
    {
        DropItem item = LocalResources.DropItemTable.Get(args.Get<int>("itemid"));
        string date = UtcTimeStamp.GetDate(args.Get<int>("time"))
            .ToString(Localization.DecorateActivityAwardInfoUIDate, System.Globalization.CultureInfo.InvariantCulture);
        // Quality counts from 1 and the colours from 0: quality 3 takes the third, #7A2FD0.
        // Quality 0 would give -1, so it is raised to 0 and shares the first colour with quality
        // 1.
        m_Text.Value = StringUtility.Format(Localization.DecorateActivityAwardInfoUIFormat, date, m_ColorList[Math.Max(item.Quality - 1, 0)], item.Name);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
    }
}
