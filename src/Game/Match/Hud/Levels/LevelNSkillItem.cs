using GameMessages;

namespace Game;

/// <summary>A chosen skill of the free battle. One that grants a talent shows how that stands.</summary>
public class LevelNSkillItem : Component
{
    public Image m_Icon;
    public Text m_LevelTxt, m_DescTxt;
    public InGameTalentedSkillItem m_Item;

    /// <summary>The row of the skill table that it grants, or 0.</summary>
    uint m_TalentID;

    public int SkillID { get; private set; }

    public void SetInfo(int skill)
    {
        SkillID = skill;
        m_Item.Owner.SetActive(false);
        if (LocalResources.FreebattleSkillTable.Find(skill) is not { } row) return;
        m_TalentID = row.Kind == FreeBattleSkill.Talent ? (uint)row.Amount : 0;
        (m_Icon.Sprite, m_DescTxt.Value, m_LevelTxt.Value) = (SpriteSource.Inst.FindSprite(row.Icon), row.Desc, row.Name);
    }

    public void OnTalentedSkillSync(RpcTalentedSkillSync msg)
    {
        if (!Owner.Active || m_TalentID == 0) return;
        foreach (TalentedSkillInfo talent in msg.skills)
        {
            if (talent.id != m_TalentID) continue;
            m_Item.Owner.SetActive(true);
            m_Item.Set(LocalResources.SkillTable.Get((int)talent.id), talent);
            m_Item.state = talent.State;
        }
    }

    public void OnReSpawn() => m_Item.ReSetState();
}
