namespace Game;

// What follows when it is closed.
public partial class CommonRewardPopupUI
{
    /// <summary>A cloth whose progress is to be shown after the next reward.</summary>
    public static int ShowTargetClothID;

    /// <summary>What the tiles since the last closing belong to.</summary>
    [NonSerialized] public bool m_HasWord, m_HasLuckyToyRaffleTicket, m_HasHomelandItem, hasClothMaterial, hasLimitedCloth, hasExchangeToClothMaterial;

    /// <summary>The cloth to present.</summary>
    [NonSerialized] public int showClothID;

    /// <summary>The items themselves, and what cloths owned already became.</summary>
    readonly HashSet<int> m_Gained = [];

    void AskAnew()
    {
        if (m_HasWord) LocalPlayerDatabase.RefreshSpringActivityInfo();
        LocalPlayerDatabase.RefreshAssetsInfo(TryShowExtraPopup);
        if (m_HasLuckyToyRaffleTicket) LocalPlayerDatabase.RefreshLuckyToyInfo();
        ModuleStatusTip.Inst?.RefreshStatus();
        if (m_HasHomelandItem) LocalPlayerDatabase.RefreshMyFurnitureOwnInfo();
        m_HasWord = m_HasLuckyToyRaffleTicket = m_HasHomelandItem = false;
    }

    void Note(DropItem item)
    {
        m_Gained.Add(item.Id);
        m_HasWord |= item.Type == DropItemType.Word;
        m_HasLuckyToyRaffleTicket |= item.Type == DropItemType.LuckyToyRaffleTicket;
        m_HasHomelandItem |= item.Type == DropItemType.HomelandItem;
        hasClothMaterial |= item.Type == DropItemType.ClothMaterial;
    }

    void NoteCloth(DropItem item, int[]? changedInto)
    {
        if (item.Type != DropItemType.Cloth) return;
        hasLimitedCloth = true;
        showClothID = ClothManager.IsForeverCloth(item.Id) ? 0 : ClothManager.StoreIDToClothID(item.Id);
        hasExchangeToClothMaterial |= changedInto is { Length: > 0 };
        m_Gained.UnionWith(changedInto ?? []);
    }

    /// <summary>New cloths, and the progress towards them, have pages of their own.</summary>
    void TryShowExtraPopup()
    {
        bool material = hasClothMaterial || hasExchangeToClothMaterial;
        // A new skin's page, which may follow the reward, celebrates the dress level itself when it is closed.
        if (UILobby.Current?.IsCurrentPage<GainNewRoleUI>() != true && !DressLevelManager.Inst.TryShowLevelUpAnimation()
            && !(material && GainNewClothUI.TryShowClothPro(m_GainNewClothUI, null, ShowTargetClothID, m_Gained))
            && !hasExchangeToClothMaterial && hasLimitedCloth && ClothManager.IsCoth(showClothID))
            GainNewClothUI.Show(m_GainNewClothUI, showClothID, GainNewClothUI.SummonType.None, null);
        hasClothMaterial = hasLimitedCloth = hasExchangeToClothMaterial = false;
        showClothID = ShowTargetClothID = 0;
        m_Gained.Clear();
    }
}
