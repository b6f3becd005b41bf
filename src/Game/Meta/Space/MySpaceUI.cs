/*
 * Keeps whose space is open and passes it on to the selected tab's page, the gift managers and the
 * title. UseOtherPlayerInfo is the way in, for the own space and for visits: it selects the tab,
 * and OnTabChanged then makes the page if need be and hands it the player. Title and red points
 * are drawn by UpdateContent, which MarkDirty asks for after a change of player, player info,
 * titles or module status.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A player's personal space, the own one or anybody else's. Each tab's page is made when the tab is first selected.</summary>
public partial class MySpaceUI : UIEventListener
{
    /// <summary>What stands behind a tab.</summary>
    [Serializable]
    public class Scene
    {
        public Hue hue;
        public Sprite far;
        public Sprite? pattern;
    }

    public Text m_Title;
    public SceneObject m_PhotoButton, m_GiftRedPoint, m_TitleRedPoint;
    public UITabPage m_TabPage;
    public MySpaceShowGiftManager m_MySpaceShowGiftManager;
    public MySpaceSnatchGiftManager m_MySpaceSnatchGiftManger;

    /// <summary>One for each tab.</summary>
    public List<Scene> m_Scenes;

    /// <summary>
    /// The title as it stood before the first draw, to be put back when the own space is shown
    /// again after a visit.
    /// </summary>
    string? m_DefaultTitle;

    /// <summary>0 is the player's own space.</summary>
    public uint OtherPlayerID { get; private set; }
    public HttpResponsePlayerInfo? OtherPlayerInfo { get; private set; }

    public static bool HasNewTitles => GarderobeNewObtain?.newTitles is { Length: > 0 };

    /// <summary>
    /// Also true when the own space is opened by its ID, whereas the title and the gift point go by
    /// an ID of 0.
    /// </summary>
    bool IsMine => OtherPlayerID == 0 || LocalDataCenter.IsMyRoleID(OtherPlayerID);

    public static MySpaceUI? Open(uint id, HttpResponsePlayerInfo? info, int tabIndex)
    {
        MySpaceUI? space = UILobby.Show<MySpaceUI>(ResourcePrefabsManager.GetUIPage(OpenModuleType.MySpace)?.Owner);
        // OnEnterUI puts in the own space, so the wanted player has to be set after it.
        space?.UseOtherPlayerInfo(id, info, tabIndex);
        return space;
    }

    /// <summary>Shows a player's space; 0 is the own one, which needs no <paramref name="info"/>.</summary>
    public void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info, int tabIndex)
    {
        (OtherPlayerID, OtherPlayerInfo) = (id, info);
        // The button is hidden only by settings that say so; while there are none it stays.
        m_PhotoButton.SetActive(Settings is not { disablePhoto: true });
        m_TabPage.SetSelectedTabIndex(tabIndex);
        // The tab may have been selected already, for another player.
        OnTabChanged();
        MarkDirty();
        m_MySpaceShowGiftManager.UseOtherPlayerInfo(id, info);
        m_MySpaceSnatchGiftManger.UseOtherPlayerInfo(id, info);
        if (IsMine) return;
        // This is how the servers hear of the visit.
        Opening.SendNoWait(new HttpRequestPlayerOnlineStatus { requestID = id, isOpenSpace = 1 }, _ =>
            TryShowFriendshipChange(id, info?.publicInfo?.name ?? ""));
    }

    public void GotoTab(int tabIndex) => m_TabPage.SetSelectedTabIndex(tabIndex);
    public void GotoMySpaceMess() => GotoHonour(MySpaceHonour.RoyaleTab);
    public void GotoMySpaceTitle() => GotoHonour(MySpaceHonour.TitlesTab);

    public void OnTabChanged()
    {
        int index = m_TabPage.GetSelectedTabIndex();
        // Without a selected tab, or an anchor in its content, there is no page to tell and the
        // backdrop stays as it is.
        if (index < 0 || m_TabPage.m_Buttons[index].m_TabContent?.Get<TabPageAnchor>() is not { } anchor) return;
        Backdrop backdrop = Owner.Get<Backdrop>()!;
        (backdrop.Hue, backdrop.Far, backdrop.Pattern) = (m_Scenes[index].hue, m_Scenes[index].far, m_Scenes[index].pattern);
        // The page is told at each selection, since the player may have changed while another tab
        // was open.
        anchor.Initialize(Owner.Get<UILobbyElement>()!).Get<MySpaceTabPage>()?.UseOtherPlayerInfo(OtherPlayerID, OtherPlayerInfo);
    }

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnPlayerInfoChanged, MarkDirty);
        Opening.Listen(ref OnNewTitleInfoChanged, MarkDirty);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, MarkDirty);
        UseOtherPlayerInfo(0, null, m_TabPage.m_DefaultTabIndex);
    }

    void GotoHonour(int tab)
    {
        GotoTab(SpaceTab.Honour);
        // Comes last for two reasons: the honour page may not exist before its tab is selected,
        // and being told its player sends it back to its first tab.
        Owner.GetBelow<MySpaceHonour>()?.m_UITabPage.SetSelectedTabIndex(tab);
    }

    void MarkDirty() => this.DrawSoon(UpdateContent);

    void UpdateContent()
    {
        m_DefaultTitle ??= m_Title.Value;
        m_Title.Value = OtherPlayerID == 0 ? m_DefaultTitle : StringUtility.Format(Localization.PlayerSpaceFormat, OtherPlayerInfo?.publicInfo?.name);
        m_GiftRedPoint.SetActive(OtherPlayerID == 0 && ModuleStatusTip.Inst is { } states
            && (states.GetValue(ModuleType.SEND_GIFT_NEW_HEAD_BOX, 0) > 0 || states.GetValue(ModuleType.RECEIVE_GIFT_NEW_HEAD_BOX, 0) > 0));
        m_TitleRedPoint.SetActive(IsMine && HasNewTitles);
    }
}
