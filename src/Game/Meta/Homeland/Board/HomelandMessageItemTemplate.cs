/*
 * Draws a line of the home's message board and passes its buttons on to the tab page that owns the
 * data. A row carries only an index and its page; SetInfo looks the message up in GetData and
 * draws it as a visitor or as a wish. The buttons act on the message kept from the last SetInfo.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>A line of the message board: a visitor to visit back, or a wish to buy.</summary>
public class HomelandMessageItemTemplate : Component
{
    public enum Subject { Visitor, Wish }

    public UIState<Subject> m_UIStateItem;
    public SceneObject m_IsNew;
    public RemoteTexture m_Icon;
    public Image m_ActIcon;
    public Text m_Description;
    public FlowerButton m_FlowerButton;

    IHomeLandMessageTabPage? m_Manager;
    HomeLandMessageInfo? m_Info;

    public void SetInfo(int index, IHomeLandMessageTabPage manager)
    {
        m_Manager = manager;
        m_Info = manager.GetData().ElementAtOrDefault(index);
        // An index outside the data gives null. The line then keeps its former look, but its
        // buttons do nothing, since m_Info is null.
        if (m_Info is not { } message) return;
        // Every type other than these two is drawn as a wish, so a new type of message needs its
        // own case here.
        bool isVisitor = (HomeLandMsgType)message.type is HomeLandMsgType.Visit or HomeLandMsgType.Clean;
        m_UIStateItem.State = isVisitor ? Subject.Visitor : Subject.Wish;
        // Strictly later: with a last request at 1000, a message of 1005 is new and one of 1000 is
        // not.
        m_IsNew.SetActive(manager.m_LastReqTimeStamp < message.timeStamp);
        if (isVisitor) DrawVisitor(message);
        else DrawWish(message.dropID);
    }

    public void OnVisitBackClick()
    {
        // The cast to uint is unchecked, so an ID beyond its range wraps instead of throwing.
        if (m_Info?.info is { } visitor) m_Manager?.VisitPlayerHomeland(unchecked((uint)visitor.roleID));
    }

    public void OnPurchaseClick()
    {
        if (m_Info != null) m_Manager?.GotoShop(m_Info.dropID);
    }

    void DrawVisitor(HomeLandMessageInfo message)
    {
        // Abs keeps the time positive when the message is stamped later than the local clock.
        m_Description.Value = StringUtility.Format(message.type == (int)HomeLandMsgType.Clean ? Localization.HLMsgClean : Localization.HLMsgVisit,
            message.info?.name ?? "", UITimeText.GetFormatTimeShort(Math.Abs(UtcTimeStamp.Now - message.timeStamp), true));
        m_Icon.SetTexture(message.info?.icon, null);
        m_FlowerButton.SetFlowerInfo(unchecked((uint)(message.info?.roleID ?? 0)), message.info?.name ?? "", false);
    }

    void DrawWish(int id)
    {
        // One ID finds the wish, the shop's entry and the item. If the wish is gone the text is
        // empty, yet the icon is still drawn.
        m_Description.Value = HomelandManager.GetWishObject(id) is not { } wish ? "" : StringUtility.Format(Localization.HLMsgBuy,
            LocalResources.HomeLandShopInfoTable.Find(id)?.Name ?? "", HomelandManager.GetWishlistObjectFullfillCount(id, wish.count));
        m_ActIcon.Sprite = SpriteSource.Inst.FindSprite(LocalResources.DropItemTable.Get(id).Icon);
    }
}

/// <summary>
/// Binds by position, so "index" must still point to the same message in the manager's data when
/// the row is drawn.
/// </summary>
public class HomelandMessageUI_ItemTemplate
{
    public HomelandMessageItemTemplate m_ItemTemplate;

    public void Bind(CommonDataCollection args) => m_ItemTemplate.SetInfo(args.Get<int>("index"), args.Get<IHomeLandMessageTabPage>("manager"));
}
