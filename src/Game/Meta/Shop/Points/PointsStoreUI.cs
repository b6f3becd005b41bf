/*
 * Shows the points and the goods they buy. Refresh requests the goods, and Draw fills the cards
 * sorted by priority, again whenever the player's data changes, since ownership may have changed.
 * A pressed card comes back through OnItemClick, which asks for the points and then claims the
 * purchase.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells for the points that the draw of the skin resale has brought.</summary>
public class PointsStoreUI : UIEventListener, IEventListener, IExample
{
    public Text m_Points;
    public SceneObject m_Cards;
    public PointsStoreItem m_Card;

    SkinResalePointStoreItemInfo[] m_Items = [];

    string? IExample.Event => nameof(OpenModuleType.SkinResaleActivity);

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnSkinResaleActivityChanged, RefreshPoint);
        Opening.Listen(ref OnPlayerInfoChanged, Draw);
        if (SkinResaleActivity == null) RefreshSkinResaleActivityInfo();
        Refresh();
    }

    public void Refresh()
    {
        RefreshPoint();
        Opening.Send(new HttpRequestSkinResalePointStoreInfo(), answer =>
        {
            m_Items = answer.items ?? [];
            Draw();
        });
    }

    void Draw() => m_Cards.Fill(m_Card, m_Items.OrderBy(static goods => goods.priority), (card, goods) =>
    {
        card.SetEventListener(this);
        card.SetInfo(goods);
    });

    public void RefreshPoint()
    {
        // Without draw data the last text stays.
        if (SkinResaleActivity?.diamondDrawInfo is { } draw) m_Points.Value = $"{draw.drawPoint}";
    }

    public void OnItemClick(int id)
    {
        // An id that is no longer among the loaded goods is ignored.
        if (Array.Find(m_Items, goods => goods.id == id) is not { } goods) return;
        PriceType.AskToPayPoints(goods.cost, SkinResaleActivity?.diamondDrawInfo?.drawPoint, AwardLook.NameOf(LocalResources.DropItemTable.Get(goods.item.itemID)),
            Opening.Guard(() => Opening.Claim(new HttpRequestSkinResalePointStoreBuy { buyID = id }, static answer =>
            {
                // The purchase changes the points, so the activity is requested anew and its
                // change signal redraws them. Refresh, passed as onTaken, reloads the goods.
                RefreshSkinResaleActivityInfo();
                return answer.items;
            }, onTaken: Refresh)));
    }
}
