using GameMessages;

namespace Game;

/// <summary>The selected skill and its looks. Those of a skill that is set off end in a tile that promises more.</summary>
public class MessSkillDetailed : Component
{
    public MessSkillCurPage m_MessSkillCurPage;
    public SceneObject m_Skins;
    public MessSkillSkinsItem m_SkinItem;

    public void OnSelected(BRSkillItem item)
    {
        m_MessSkillCurPage.OnSelected(item);
        BRSkillConfigTableInfo row = LocalResources.BRSkillConfigTable.Get(item.id);
        List<BRSkillSkinInfo?> skins = [.. row.RoyaleSkinIds.Select(LocalResources.BRSkillSkinTable.Get)];
        if (row.APtype == MessSkillActiveAndPssiveType.Initiative) skins.Add(null);
        m_Skins.Fill(m_SkinItem, skins, (tile, skin) => tile.SetInfo(skin, item));
    }
}
