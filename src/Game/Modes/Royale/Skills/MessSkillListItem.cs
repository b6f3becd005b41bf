/*
 * Fills a skill's tab from its table row and the player's level. Each name and level is written to
 * two texts, for the tab at rest and the tab selected, so both must be set together.
 */
using GameMessages;

namespace Game;

/// <summary>The tab of a skill.</summary>
public class MessSkillListItem : Component
{
    public Image m_Icon;
    public Text m_LevelTxt, m_SelectedLevelTxt, m_NamelTxt, m_SelectedNamelTxt;

    /// <summary>Shown when the skill can be raised.</summary>
    public SceneObject? m_UpEff1;

    /// <summary>By <see cref="MessSkillActiveAndPssiveType"/>.</summary>
    public UIStateItem m_SkillTypeStates;

    public void InitTab(BRSkillItem item)
    {
        BRSkillConfigTableInfo row = LocalResources.BRSkillConfigTable.Get(item.id);
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(row.Icon);
        // Levels count from 0 in the data, so one is added for show.
        m_LevelTxt.Value = m_SelectedLevelTxt.Value = StringUtility.Format(Localization.LevelStr, item.lvl + 1);
        m_NamelTxt.Value = m_SelectedNamelTxt.Value = row.Name;
        m_SkillTypeStates.State = (int)row.APtype;
        m_UpEff1?.SetActive(LocalPlayerDatabase.BRSkillCanPromote(item));
    }
}
