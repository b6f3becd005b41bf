namespace Game;

/// <summary>A skill of the free battle. It explains itself while it is held.</summary>
public class SingleFree2SkillItem : Component
{
    public Image m_IconImg;
    public Text m_SkillNameTxt;
    public UITipsDialogController? m_Tips;

    public void SetInfo(int skillId)
    {
        if (LocalResources.FreebattleSkillTable.Find(skillId) is not { } skill) return;
        m_SkillNameTxt.Value = skill.Name;
        m_IconImg.Sprite = SpriteSource.Inst.FindSprite(skill.Icon);
        SetTipsInfo(skill.Desc, skill.Name);
    }

    public void SetTipsInfo(string desc, string name)
    {
        if (desc != "" && name != "") m_Tips?.SetTips(desc, name);
    }
}
