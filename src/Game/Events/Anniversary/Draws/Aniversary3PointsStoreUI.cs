/*
 * Lists goods that cost points and buys them. Show opens the screen with a balance from its
 * caller, while OnEnterUI fetches the goods into m_Items. A press looks the goods up there, asks
 * the player with m_Balance at hand, and claims them; after that both the balance and the goods
 * are fetched again.
 */
using GameMessages;

namespace Game;

/// <summary>Sells for the points that the anniversary's reels have brought.</summary>
public class Aniversary3PointsStoreUI : UIEventListener, IEventListener, IExample
{
    public Text m_Points;
    public SceneObject m_Cards;
    public PointsStoreItem m_Card;
    public UIPopup m_AddressPopup;

    SkinResalePointStoreItemInfo[] m_Items = [];
    int m_Balance;

    string? IExample.Event => nameof(OpenModuleType.AniversatySkinResaleActivity);

    /// <summary>
    /// If the lobby opens no store, null is returned and the callback is not attached.
    /// </summary>
    public static Aniversary3PointsStoreUI? Show(Aniversary3PointsStoreUI template, int points, VoidCallback? callback)
    {
        Aniversary3PointsStoreUI? store = UILobby.Show<Aniversary3PointsStoreUI>(template.Owner);
        store?.SetPoints(points);
        store?.Owner.Get<UIPopup>()!.OnCloseOnce += callback;
        return store;
    }

    public override void OnEnterUI(int param) => RefreshGoods();

    public void SetPoints(int points)
    {
        m_Balance = points;
        m_Points.Value = $"{points}";
    }
    public void OnClickAddress() => UILobby.Current?.Popup(m_AddressPopup);

    public void OnItemClick(int id)
    {
        // An id that is not in the list is ignored, as is a press before the goods have arrived,
        // when the list is still empty.
        if (Array.Find(m_Items, goods => goods.id == id) is not { } goods) return;
        PriceType.AskToPayPoints(goods.cost, m_Balance, AwardLook.NameOf(LocalResources.DropItemTable.Get(goods.item.itemID)),
            Opening.Guard(() => Opening.Claim(new HttpRequestAniversaryPointStoreBuy { buyID = id }, static answer => answer.items, () =>
            {
                // The cost is not subtracted here; the balance comes from a new answer, and one
                // without draw info counts as 0 points.
                Opening.Send(new HttpRequestAniversary3DrawInfo(), answer => SetPoints(answer.diamondDrawInfo?.drawPoint ?? 0));
                RefreshGoods();
            })));
    }

    void RefreshGoods() => Opening.Send(new HttpRequestAniversaryPointStoreInfo(), answer =>
    {
        // A missing list becomes an empty one, so m_Items is never null. Only the cards are sorted
        // by priority, lowest first.
        m_Items = answer.items ?? [];
        m_Cards.Fill(m_Card, m_Items.OrderBy(static goods => goods.priority), (card, goods) =>
        {
            card.SetEventListener(this);
            card.SetInfo(goods);
        });
    });
}
