/*
 * Lists the looks made for one skin in a section per kind, each with the number that the given
 * player owns. Show gets the ids of a kind from LooksOf, turns them into drop items and fills a
 * tile for each. StateOf serves both the count and the tiles, so the two agree on what is owned.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>All that is made for one skin, and which of it a player owns and wears.</summary>
public class MySpaceDressDetail : UIEventListener, IExample
{
    /// <summary>One kind of looks under its heading.</summary>
    [Serializable]
    public class Section
    {
        public DropItemType kind;
        public SceneObject block, items;
        public Text count;
    }

    public List<Section> m_Sections;
    public MySpaceDressSkinDetailItem m_ItemTemplate;
    public Text m_TitleText;
    public UIScrollRect m_List;

    /// <summary>Bodies alone are not worth the popup.</summary>
    public static bool HasLooks(int skinID) =>
        CollectDecorationOfSkin(skinID).Count + CollectTailPipeOfSkin(skinID).Count + CollectWingsOfSkin(skinID).Count > 0;

    public void Show(int skinID, HttpResponsePlayerInfo player)
    {
        m_TitleText.Value = LocalResources.SkinTable.Get(skinID).Name + Localization.SpaceDressSkinRelateDress;
        m_List.JumpToStart();
        foreach (Section section in m_Sections)
        {
            // An id without a drop item falls out here, so it is neither shown nor counted: three
            // ids with one unknown give a total of 2.
            List<DropItem> looks = [.. LooksOf(skinID, section.kind).Select(id => FindDropItemFromTypeId(id, section.kind)).OfType<DropItem>()];
            section.block.SetActive(looks.Count > 0);
            section.count.Value = StringUtility.Format(Localization.SpaceDressOwnDress,
                looks.Count(look => MySpaceDressSkinDetailItem.StateOf(look, player).Owned), looks.Count);
            // The plain skin is added after the counting. StateOf calls it owned, so earlier it
            // would turn 2 of 5 into 3 of 6, and would keep the block open for a skin without
            // ornaments.
            if (section.kind == DropItemType.Decoration && FindDropItemFromTypeId(skinID, DropItemType.Skin) is { } plain) looks.Insert(0, plain);
            section.items.Fill(m_ItemTemplate, looks, (item, look) => item.SetInfo(look, player));
        }
    }

    static List<int> LooksOf(int skinID, DropItemType kind) => kind switch
    {
        DropItemType.Decoration => CollectDecorationOfSkin(skinID),
        DropItemType.TailPipe => CollectTailPipeOfSkin(skinID),
        DropItemType.Wings => CollectWingsOfSkin(skinID),
        _ => CollectBodyOfSkin(skinID),
    };

    /// <summary>
    /// Needs the player's own info to be loaded already.
    /// </summary>
    void IExample.ShowExample() => Show(PlayerInfo!.currentSkin.skinID, PlayerInfo);
}

/// <summary>An ornament that isn't owned is grey; of the other kinds even the picture stays a secret until then.</summary>
public class MySpaceDressSkinDetailItem : LookTile
{
    public SceneObject m_UsingMark, m_QuestionSpr;

    /// <summary>
    /// Ornaments, tail pipes and wings are checked by item id, skins and bodies by type id; the
    /// dress value goes by type id throughout. A plain skin counts as worn while no ornament is on
    /// it. Charm is null when the table has no such row, which SetInfo turns into 0 so that the
    /// tile hides the value.
    /// </summary>
    public static (bool Owned, bool Worn, int? Charm) StateOf(DropItem look, HttpResponsePlayerInfo player) => look.Type switch
    {
        DropItemType.Skin => (true, FindSkinRelationFromSkinID(look.TypeId, player).ornamentID == 0, LocalResources.SkinTable.Find(look.TypeId)?.Charm),
        DropItemType.Decoration => (IsOrnamentOwned(look.Id, player), IsOrnamentUsing(look.Id, player),
            LocalResources.DecorationTable.Find(look.TypeId)?.Charm),
        DropItemType.TailPipe => (IsTailPipeOwned(look.Id, player), IsTailPipeUsing(look.Id, player), LocalResources.m_TailPipeTable.Find(look.TypeId)?.Charm),
        DropItemType.Wings => (IsWingsOwned(look.Id, player), IsWingsUsing(look.Id, player), LocalResources.m_WingsTable.Find(look.TypeId)?.Charm),
        _ => (IsBodyOwned(look.TypeId, player), IsBodyUsing(look.TypeId, player), LocalResources.BodyTable.Find(look.TypeId)?.Charm),
    };

    public void SetInfo(DropItem dropItem, HttpResponsePlayerInfo playerInfo)
    {
        (bool owned, bool worn, int? charm) = StateOf(dropItem, playerInfo);
        ShowLook(dropItem, dropItem.Type == DropItemType.Skin ? Localization.SpaceDressDefaultImage : dropItem.Name, charm ?? 0);
        m_UsingMark.SetActive(worn);
        m_QuestionSpr.SetActive(!owned && dropItem.Type != DropItemType.Decoration);
        // Reads the mark set just above, so the order matters: exactly one of picture and question
        // mark is on.
        m_IconImage.Owner.SetActive(!m_QuestionSpr.ActiveSelf);
        m_IconImage.Grey = m_FrameImage.Grey = !owned;
    }
}
