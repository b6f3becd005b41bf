/*
 * Builds the store's tabs and the cards under them from the config tables and what the player
 * owns. GetItemInfoList takes the pendant or the ornament path by ShowsPendants; both collect the
 * members of a group and count them, and only then filter and sort. The skill filter applies to
 * pendants alone and needs InitSkillDropDown to have filled m_SkillTypes, which turns dropdown
 * positions into skill types.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

// Which groups there are, which cards each has, and in what order.
public partial class AdornmentStoreUI
{
    public Dropdown m_SkillTypeDropdown;

    /// <summary>By their places in the dropdown; 0 stands for all.</summary>
    List<int>? m_SkillTypes;
    /// <summary>
    /// Holds a SkillTypeID and not a dropdown position; 0 lets everything through.
    /// </summary>
    int m_SkillTypeIndex;

    public static bool HasUnseen(AdornmentType kind, int skinID) => kind switch
    {
        AdornmentType.Decoration => CheckNewOrnamentForSkin(skinID),
        AdornmentType.Wing => CheckNewWingsForSkin(skinID),
        AdornmentType.TailPipe => CheckNewTailPipeForSkin(skinID),
        AdornmentType.Body => CheckNewBodyForSkin(skinID),
        _ => false,
    };

    /// <summary>The counts take no notice of the filters.</summary>
    public List<AdornmentStorePageItemInfo> GetHangWidgetItemInfoList(HangWidgetGroupTable group, out int own, out int total)
    {
        AdornmentStorePageItemInfo[] members = [.. LocalResources.HangWidgetTable
            .Where(row => row.StartTimeStamp <= UtcTimeStamp.Now && row.IsCanShow != 0 && IsMember(row, group.Id))
            .Select(static row => new AdornmentStorePageItemInfo(Adornment.Find(AdornmentType.Pendant, row.Id))).Where(static card => card.Look != null)];
        own = members.Count(static card => card.isOwn);
        // An ordinary group with HangWidgetCount 8 and 5 released pendants has a total of 8; the
        // three special groups add their current members to the count from the table.
        total = group.HangWidgetCount + (group.Id is NewGroup or AllGroup or OwnedGroup ? members.Length : 0);
        // Members without a Look were dropped above, so it is set here. New cards come before
        // those of higher quality, and a lower priority value, then a lower ID, settles ties.
        // Placeholders are added after sorting, so they stand at the end, and only while no filter
        // is on.
        List<AdornmentStorePageItemInfo> cards = [.. members.Where(card => (card.isOwn || !m_OwnOnly) && HasChosenSkill(card.Look!))
            .OrderByDescending(static card => (card.isNew, card.quality, card.expirationTimeLeft)).ThenBy(static card => (card.priority, card.itemID))];
        while (cards.Count < group.HangWidgetCount && !m_OwnOnly && m_SkillTypeIndex == 0) cards.Add(new AdornmentStorePageItemInfo(null));
        return cards;
    }

    public static List<AdornmentStorePageItemInfo> GetOrnamentItemInfoList(OrnamentGroupTable group, out int own, out int total)
    {
        AdornmentStorePageItemInfo[] members = [.. Adornment.For(KindOf(group.Id), SkinID)
            .Where(static look => look.OpenTime <= UtcTimeStamp.Now).Select(static look => new AdornmentStorePageItemInfo(look))];
        (own, total) = (members.Count(static card => card.isOwn), members.Length);
        // Filtering after the count keeps the progress at, say, 2/6 while the list shows only the
        // 2 owned.
        return [.. members.Where(static card => card.isOwn || !m_OwnOnly).OrderBy(static card => (card.priority, card.itemID))];
    }

    public void OnDropDownSkillTypeChange()
    {
        m_SkillTypeIndex = m_SkillTypes?[m_SkillTypeDropdown.Value] ?? 0;
        OnTabSelected(m_NowSelectedTabIndex);
    }

    public void ForceSetSkillTypeDropDown(int index)
    {
        m_SkillTypeDropdown.SetSilently(index);
        m_SkillTypeIndex = m_SkillTypes?[index] ?? 0;
    }

    /// <summary>
    /// Group IDs count from 1, so group 1 is the first of OrnamentKinds; an ID out of range gives
    /// the enum's default value.
    /// </summary>
    static AdornmentType KindOf(int ornamentGroup) => OrnamentKinds.ElementAtOrDefault(ornamentGroup - 1);

    /// <summary>
    /// The owned group passes even when IsCanShow is not 1, and HasButton then gives its tab no
    /// button. A DownFrameTime of -1 means no end.
    /// </summary>
    static IEnumerable<AdornmentStoreTabInfo> PendantTabs() => LocalResources.HangWidgetGroupTable
        .Where(static row => row.IsCanShow == 1 || row.Id == OwnedGroup)
        .Where(static row => row.DownFrameTime == -1 || row.DownFrameTime >= UtcTimeStamp.Now || CheckInGroupOwnedPendant(row.Id))
        .Select(static row => new AdornmentStoreTabInfo(row.Name, row.Id, row.ShowPriority, HasButton(row)));

    /// <summary>Between two arrivals there is no tab for new pendants.</summary>
    static bool HasButton(HangWidgetGroupTable group) => group.IsCanShow == 1 && (group.Id != NewGroup || GetNewArrivalPendants(1).Count > 0);

    static IEnumerable<AdornmentStoreTabInfo> OrnamentTabs() =>
        LocalResources.OrnamentGroupTable.Select(static row => new AdornmentStoreTabInfo(row.Name, row.Id, row.ShowPriority, true));

    static bool IsMember(HangWidgetInfo row, int group) => group switch
    {
        NewGroup => IsNewPendant(row.Id),
        AllGroup => true,
        OwnedGroup => IsPendantOwned(row.Id),
        _ => row.HangWidgetGroupID == group,
    };

    List<AdornmentStorePageItemInfo> GetItemInfoList(int group, out int own, out int total) => ShowsPendants
        ? GetHangWidgetItemInfoList(LocalResources.HangWidgetGroupTable.Get(group), out own, out total)
        : GetOrnamentItemInfoList(LocalResources.OrnamentGroupTable.Get(group), out own, out total);

    /// <summary>
    /// A pendant whose skill is not in the table passes every choice.
    /// </summary>
    bool HasChosenSkill(Adornment pendant) =>
        m_SkillTypeIndex == 0 || LocalResources.SkillTable.Find(pendant.SkillID) is not { } skill || skill.SkillTypeID == m_SkillTypeIndex;

    void InitSkillDropDown()
    {
        if (m_SkillTypes != null) return;
        // One row is kept per skill type. Types 2 and 5 give m_SkillTypes [0, 2, 5] beside three
        // options, so both lists must keep the same order and length.
        SkillInfo[] types = [.. LocalResources.SkillTable.Where(static skill => skill.SkillTypeID != 0)
            .DistinctBy(static skill => skill.SkillTypeID).OrderBy(static skill => skill.SkillTypeID)];
        m_SkillTypes = [0, .. types.Select(static skill => skill.SkillTypeID)];
        m_SkillTypeDropdown.SetOptions([Localization.All, .. types.Select(static skill => skill.TypeDesc)]);
    }
}
