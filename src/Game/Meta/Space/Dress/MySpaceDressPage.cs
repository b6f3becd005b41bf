using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>What a player has of one family of skins, or of one group of pendants, and how many are still to come.</summary>
public sealed record LookGroup(string Name, string Icon, int[] Ids, int Missing);

/// <summary>The skins that a player owns for good, by family; or the pendants, by group.</summary>
public class MySpaceDressPage : MySpaceCollectionPage
{
    /// <summary>Higher ids are shelves of the store, such as that of new arrivals.</summary>
    const int c_LastPendantGroup = 200;

    public DropItemType m_Type;
    public MySpaceDressBlock m_DressBlockPrefab;

    public static IEnumerable<LookGroup> SkinGroups(HttpResponsePlayerInfo player)
    {
        foreach (ResidenceInfo family in LocalResources.ResidenceTable.OrderByDescending(static row => (row.ShowPriority, row.Id)))
        {
            List<int> members = [];
            CollectSkinsOfResidence(family.Id, members);
            int[] skins = [.. (player.skinsOwned ?? []).Where(static skin => skin.expiredTimeStamp < 0).Select(static skin => skin.skinID).Intersect(members)
                .OrderBy(static id => FindSkinStoreItemInfo(id, StoreData.BuyForeverSec)?.showPriority ?? int.MaxValue).ThenByDescending(static id => id)];
            if (skins.Length == 0) continue;
            int owned = CollectSkinsOwnedOfResidence(family.Id, null, player);
            yield return family.IsCanShow == 1
                ? new($"{family.Name} {owned}/{family.SkinCount}", family.Icon, skins, family.SkinCount - owned) : new(family.Name, family.Icon, skins, 0);
        }
    }

    public static IEnumerable<LookGroup> PendantGroups(HttpResponsePlayerInfo player)
    {
        foreach (var group in LocalResources.HangWidgetGroupTable.Where(static row => row.Id <= c_LastPendantGroup)
            .OrderBy(static row => (row.ShowPriority, row.Id)))
        {
            int[] pendants = [.. (player.pendants ?? []).Select(static owned => owned.pendantID)
                .Intersect(GetGroupPendant(group.Id).Select(static row => row.Id))];
            if (pendants.Length > 0)
                yield return new($"{group.Name} {pendants.Length}/{group.HangWidgetCount}", "pendant", pendants, group.HangWidgetCount - pendants.Length);
        }
    }

    protected override int Fill(SceneObject content, HttpResponsePlayerInfo player) =>
        content.Fill(m_DressBlockPrefab, m_Type == DropItemType.Skin ? SkinGroups(player) : PendantGroups(player),
            (block, group) => block.SetInfos(group, player)).Count;
}

/// <summary>A family or group under its name.</summary>
public class MySpaceDressBlock : Component
{
    public Text m_NameText;
    public Image m_Icon;
    public SceneObject m_Items;
    public MySpaceDressItem m_ItemPrefab;

    /// <summary>The places of the last line, behind its items. As many stay free as are missing.</summary>
    public List<SceneObject> m_LastLine;

    public void SetInfos(LookGroup group, HttpResponsePlayerInfo playerInfo)
    {
        (m_NameText.Value, m_Icon.Sprite) = (group.Name, SpriteSource.Inst.FindSprite(group.Icon));
        m_Items.Fill(m_ItemPrefab, group.Ids, (item, id) => item.SetInfo(id, playerInfo));
        int taken = (group.Ids.Length - 1) % m_LastLine.Count + 1;
        foreach ((int index, SceneObject place) in m_LastLine.Index()) place.SetActive(index < taken + group.Missing);
    }
}
