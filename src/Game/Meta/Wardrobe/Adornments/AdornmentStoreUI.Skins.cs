/*
 * Lets the player pick a family in the dropdown and one of its skins in the row. InitDropItem
 * lists the families and points the dropdown at that of the chosen skin, and RefreshSkinList draws
 * the skins of the family it stands on. A new family leads through OnDropItemResidenceChange to
 * its first skin, and OnSkinButtonClick stores the skin in GarderobeUI, from where the page reads
 * it as SkinID.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

// The choice of the skin: a family, and one of its skins.
public partial class AdornmentStoreUI
{
    public Dropdown m_Dropdown;
    public SceneObject m_DropDownRedPoint, m_SkinRow;
    public AdornmentSkinItem m_AdornmentSkinItem;

    /// <summary>
    /// The dropdown's value is an index into this list, so the list and the options must be filled
    /// together and in one order.
    /// </summary>
    List<ResidenceInfo> m_ResidenceInfoList = [];
    List<AdornmentSkinItem> m_Skins = [];
    bool m_DropDownInstFound;

    ResidenceInfo? Residence => m_ResidenceInfoList.ElementAtOrDefault(m_Dropdown.Value);

    /// <summary>In the order of the skin store. Of a hidden family only those that the player has to do with.</summary>
    public static List<int> GetResidenceSkins(int residenceID)
    {
        // A family without a row counts as hidden, since null isn't 1.
        bool shown = LocalResources.ResidenceTable.Find(residenceID)?.IsCanShow == 1;
        return [.. LocalResources.SkinTable.Where(skin => skin.ResidenceID == residenceID).Select(static skin => skin.Id)
            .Where(skin => shown || IsSkinOwned(skin) || IsSkinHaveAnyPiece(skin)).OrderBy(PlaceInStore)];
    }

    public void OnDropItemResidenceChange()
    {
        RefreshSkinList();
        RefreshBackGround();
        if (m_Skins is [var first, ..]) OnSkinButtonClick(first.m_skinID);
    }

    public void OnSkinButtonClick(int skinID)
    {
        if (m_TabInfos.Count == 0) return;
        GarderobeUI.m_NowSelectingSkinID = skinID;
        // Read before ResetSlitherInfo and put back after it, so that on the page of pendants the
        // one tried on outlasts a change of skin.
        int tried = m_NowSelectedPendantID;
        ResetSlitherInfo();
        if (ShowsPendants)
        {
            m_NowSelectedPendantID = tried;
            RefreshPage();
        }
        else
        {
            RefreshPageData();
            ResetPageUI(jumpToRedPoint: true);
        }
        RefreshPreview();
    }

    /// <summary>Shows the family's backdrop, which a page above the wardrobe puts away.</summary>
    public void RefreshBackGround(bool noFade = false) => ChangeBackGround.Inst?.ChangeResidentBackGround((Residence?.ResidenceBg ?? -1) + 1, noFade);

    static int PlaceInStore(int skinID)
    {
        int? item = FindDropItemFromTypeId(skinID, DropItemType.Skin)?.Id;
        // A skin without an offer goes to the end of the row.
        return LocalResources.StoreTable.Find(offer => offer.id == item)?.pos ?? int.MaxValue;
    }

    void InitDropItem()
    {
        m_ResidenceInfoList = [.. LocalResources.ResidenceTable.OrderByDescending(static row => row.ShowPriority)
            .Where(static row => InUpFrame(row.Id) && !InDownFrame(row.Id) && GetResidenceSkins(row.Id).Count > 0)];
        m_Dropdown.SetOptions(m_ResidenceInfoList.Select(static row => row.ResidenceName));
        // A family that isn't listed gives -1, which becomes the first row. Set silently, as
        // OnDropItemResidenceChange would replace the chosen skin by the family's first.
        m_Dropdown.SetSilently(Math.Max(m_ResidenceInfoList.IndexOf(FindResidenceInfoOfSkin(SkinID)!), 0));
    }

    void RefreshSkinList() => m_Skins = m_SkinRow.Fill(m_AdornmentSkinItem, GetResidenceSkins(Residence?.Id ?? 0), (item, skinID) =>
    {
        item.SetInfo(skinID);
        item.m_OnClick = OnSkinButtonClick;
    });

    void RefreshDropDownRedPoint() =>
        m_DropDownRedPoint.SetActive(!ShowsPendants && m_ResidenceInfoList.Exists(static row => CheckNewOrnamentForResidence(row.Id)));

    /// <summary>The dropdown makes its rows anew each time it opens.</summary>
    void TryRefreshDropdownRedPoint()
    {
        // Goes on just when the dropdown has opened or closed since the last call. Rows and
        // families are then paired by their place.
        if (m_Dropdown.IsOpen == m_DropDownInstFound) return;
        m_DropDownInstFound = m_Dropdown.IsOpen;
        foreach ((DropdownRow row, ResidenceInfo residence) in m_Dropdown.Owner.GetAllBelow<DropdownRow>().Zip(m_ResidenceInfoList))
            row.Owner.GetBelow<RedPointScript>(inactiveToo: true)?.Owner.SetActive(!ShowsPendants && CheckNewOrnamentForResidence(residence.Id));
    }
}
