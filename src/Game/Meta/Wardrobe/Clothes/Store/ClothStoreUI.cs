using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells packs of the materials that summon clothes. It stands in the wardrobe, and in the store hall.</summary>
public class ClothStoreUI : UIEventListener
{
    /// <summary>Told of the type that is chosen, also when it was before: the stage beside it may show another since.</summary>
    public static readonly Signal<int> m_OnSelectedTypeChange = new();

    public ClothStoreTypeFilter m_Filter;
    public SceneObject m_Cards, m_EmptyTips;
    public ClothStoreTemplate m_Card;

    int m_SelectedType = ClothStoreTypeFilter.All;

    /// <summary>The one that was shown last.</summary>
    public static ClothStoreUI? Instance { get => field.IfAlive(); private set; }

    public static IEnumerable<ClothGiftStoreInfo> PacksOf(IEnumerable<ClothGiftStoreInfo> packs, int type) => packs.Where(pack => type switch
    {
        ClothStoreTypeFilter.All => true,
        ClothStoreTypeFilter.General => pack.ClothTypeID == 0,
        _ => pack.ClothTypeID / 10 == type,
    }).OrderBy(static pack => pack.showPriority);

    public virtual void OnButtonSelected(int id)
    {
        m_SelectedType = id;
        m_OnSelectedTypeChange.Raise(id);
        MarkDirty();
    }

    public void OnOverDay()
    {
        if (Running) GetClothStoreInfo();
    }

    public void MarkDirty() => this.DrawSoon(ResetUI);

    protected override void OnEnabled()
    {
        Instance = this;
        UIScope shown = this.WhileShown();
        shown.Listen(m_Filter.m_OnButtonSelected, OnButtonSelected);
        shown.Follow(ref OnClothStoreInfoChanged, MarkDirty);
        // Not in the moment in which a closing page shows it for the last time.
        this.DrawSoon(Fetch);
    }

    void Fetch()
    {
        GetClothStoreInfo();
        if (GarderobeNewObtain is not { newArrivalsClothGift: 1 }) return;
        ClothManager.ClearNewClothGiftArrival(null);
        GarderobeUI.Instance?.RefreshRedPoint();
    }

    void ResetUI()
    {
        m_Filter.Refresh();
        int shown = m_Cards.Fill(m_Card, PacksOf(MyClothStoreInfo?.infos ?? [], m_SelectedType), static (card, pack) => card.SetInfo(pack)).Count;
        m_EmptyTips.SetActive(shown == 0 && MyClothStoreInfo != null);
    }
}
