namespace Game;

/// <summary>A skill's icon and name. It explains itself while it is held.</summary>
public class MessSkillItem : Component
{
    public Image m_IconImg;
    public Text m_SkillNameTxt;
    public UITipsDialogController? m_Tips;

    /// <summary>By the skill's level.</summary>
    public UIStateImage m_Frame;

    public void SetInfo(SkillInfo? info)
    {
        if (info == null) return;
        m_SkillNameTxt.Value = info.SkillName;
        m_IconImg.Sprite = SpriteSource.Inst.FindSprite(info.Icon);
        m_Tips?.SetTips(info.Desc != "" ? info.Desc : info.DescInBattle, info.SkillName);
        m_Frame.State = info.SkillLevel - 1;
    }

    public void SetTipsInfo(string desc, string name)
    {
        if (desc != "" && name != "") m_Tips?.SetTips(desc, name);
    }
}
