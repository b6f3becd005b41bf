/*
 * Sorts the store's permanent skins into families, orders these for the roll and keeps one
 * selected. Changes of data only mark the lists dirty; the next OnFrame has UpdateResidences make
 * them anew and select the wanted family. OnFrame also selects the family on which the roll comes
 * to rest. Both ways end in Select, which redraws the awards and raises OnSelectedChanged.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The families of skins: which are offered, in which order, and which one the carousel shows.</summary>
public partial class WardrobeResidence : Component
{
    public UIRoll m_UIRoll;

    /// <summary>On, it lists only what the player owns.</summary>
    public Toggle m_Toggle;
    public AudioItem m_ResidenceSrollSound;

    /// <summary>Another family is selected, or its list was made anew.</summary>
    [NonSerialized] public VoidCallback? OnSelectedChanged;

    /// <summary>
    /// Keyed by family id. The list of families below is made from these keys, and the roll's index
    /// counts in that list, so all three must be renewed together.
    /// </summary>
    readonly Dictionary<int, List<SkinStoreItemInfo>> m_ResidenceSkinInfo = [];
    List<ResidenceInfo> m_ResidenceList = [];

    /// <summary>A skin whose family is selected when the lists are made next.</summary>
    int m_SelectedSkinID = -1;
    bool m_Dirty;

    public ResidenceInfo? SelectedInfo { get; private set; }
    public List<SkinStoreItemInfo>? SelectedSkinInfos => SelectedInfo == null ? null : m_ResidenceSkinInfo.GetValueOrDefault(SelectedInfo.Id);

    /// <summary>Sorts the permanent offers that the player may see into their families.</summary>
    public static void IntegrationStoreInfo(SkinStoreItemInfo[] allSkins, bool ownedOnly, Dictionary<int, List<SkinStoreItemInfo>> residenceSkinInfo)
    {
        residenceSkinInfo.Clear();
        // Skins without a family form a group with a null key and are dropped. Of several offers
        // for one skin the first stays. Lower priority numbers come first, and among equals the
        // higher skin id: skins 10 and 20 with priority 1 and skin 5 with priority 0 give 5, 20,
        // 10.
        foreach (var family in allSkins.Where(offer => IsListed(offer, ownedOnly)).GroupBy(static offer => FindResidenceInfoOfSkin(offer.skinID)))
            if (family.Key is { Id: var id } && InUpFrame(id) && !InDownFrame(id))
                residenceSkinInfo[id] = [.. family.DistinctBy(static offer => offer.skinID).OrderBy(static offer => (offer.showPriority, -offer.skinID))];
    }

    /// <summary>
    /// The wish holds for one renewal only; UpdateResidences then sets it back to -1.
    /// </summary>
    public void SelectSkin(int skinID) => m_SelectedSkinID = skinID;
    public void MarkDirty() => m_Dirty = true;

    /// <summary>-1 for a skin that isn't listed.</summary>
    public int GetResidenceID(int skinID) => FindResidenceInfoOfSkin(skinID) is { Id: var id } && GetSkinIndexInResidence(id, skinID) >= 0 ? id : -1;
    public int GetUsingResidenceID() => GetResidenceID(PlayerInfo?.currentSkin?.skinID ?? 0);

    /// <summary>
    /// Answers -1 both for a family that isn't listed and for a skin missing from it.
    /// </summary>
    public int GetSkinIndexInResidence(int residenceID, int skinID) =>
        m_ResidenceSkinInfo.GetValueOrDefault(residenceID)?.FindIndex(offer => offer.skinID == skinID) ?? -1;

    /// <summary>The carousel stays where it is. From a skin that is no longer listed it goes to the worn one.</summary>
    public void RenewLists()
    {
        if (m_Toggle.IsOn && !IsSkinOwned(GarderobeUI.m_NowSelectingSkinID)) GarderobeUI.m_NowSelectingSkinID = PlayerInfo?.currentSkin?.skinID ?? 0;
        WardrobeUI.forceToSelectedSkin = true;
        SelectSkin(GarderobeUI.m_NowSelectingSkinID);
        MarkDirty();
    }

    public void UpdateResidences(bool ownedOnly)
    {
        // Cleared before the work, so that a listener who marks the lists dirty during it gets
        // another renewal in the next frame.
        m_Dirty = false;
        IntegrationStoreInfo(SkinStoreInfo?.skins ?? [], ownedOnly, m_ResidenceSkinInfo);
        m_ResidenceList = [.. m_ResidenceSkinInfo.Keys.Select(LocalResources.ResidenceTable.Get).OrderBy(static row => (row.ShowPriority, -row.Id))];
        m_UIRoll.SetInfos(m_ResidenceList);
        // Looked up only now, because GetResidenceID searches the lists just made.
        int wanted = GetResidenceID(m_SelectedSkinID);
        m_SelectedSkinID = -1;
        if (wanted < 0) wanted = GetUsingResidenceID();
        // The wanted family comes first, then that of the worn skin, then the first in the list.
        // With an empty list SelectedInfo becomes null.
        Select(Math.Max(m_ResidenceList.FindIndex(row => row.Id == wanted), 0));
        UpdateRedPointStatus();
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnStoreInfoChanged, RenewLists);
        shown.Listen(ref OnPlayerInfoChanged, UpdateSelected);
        shown.Listen(ref OnResidenceAwardStatusChanged, UpdateSelected);
        shown.Listen(ref OnNewSkinAndDressInfoChanged, UpdateRedPointStatus);
        UpdateSelected();
        // A list left folded unfolds by itself half a second after the page appears.
        if (!m_Expanded) shown.After(.5f, () => ChangeDisplayType(true));
    }

    protected override void OnFrame()
    {
        // Must come before the index is read, which would otherwise be applied to a list about to
        // be replaced.
        if (m_Dirty) UpdateResidences(m_Toggle.IsOn);
        int index = m_UIRoll.SelectedIndex;
        // Waits until the roll has practically come to rest, so families that only pass by aren't
        // selected. The comparison with SelectedInfo keeps the sound and the selection from
        // repeating in each frame.
        if (index < 0 || m_UIRoll.SelectedFactor <= .99f || m_ResidenceList[index] == SelectedInfo) return;
        SoundManager.PlayOnce(m_ResidenceSrollSound);
        Select(index);
    }

    static bool IsListed(SkinStoreItemInfo offer, bool ownedOnly)
    {
        int id = offer.skinID, now = UtcTimeStamp.Now;
        if (offer.expiredTime != StoreData.BuyForeverSec || ClothManager.IsCoth(id)) return false;
        // An end of 0 means that the sale has none. The limits apply to owned skins as well.
        if (now < offer.sellStartTimeStamp || offer.sellEndTimeStamp > 0 && now > offer.sellEndTimeStamp) return false;
        // An owned skin passes. Another passes only while the toggle is off, and then if its row
        // doesn't hide it or the player has a piece of it.
        return IsSkinOwned(id) || !ownedOnly && (LocalResources.SkinTable.Get(id).IsCanShow != StoreData.IsCanShowFalse || IsSkinHaveAnyPiece(id));
    }

    void Select(int index)
    {
        // Set first, since UpdateSelected and the listeners read it.
        SelectedInfo = m_ResidenceList.ElementAtOrDefault(index);
        m_UIRoll.SelectedIndex = index;
        UpdateSelected();
        OnSelectedChanged.Raise();
    }
}
