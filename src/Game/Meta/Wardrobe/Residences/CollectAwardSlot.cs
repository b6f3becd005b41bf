/*
 * Draws an award from the state that its caller passes in, and celebrates with a copy of the
 * effect.
 */
namespace Game;

/// <summary>One award of a family: ahead, to be received, or working.</summary>
public class CollectAwardSlot : Component
{
    public Image m_Icon;
    public Text m_Label;
    public SceneObject m_ReceiveBtn, m_Received, m_Effect;
    public Color m_DefaultLableColor, m_GrayLableColor;

    public void Show(ResidenceAwardInfo award, int owned, bool received, bool receivable)
    {
        string what = award.IsSkill ? award.ProSkillName : award.Desc;
        // With a reach of 5 and 3 skins owned, the goal of 5 stands above the award's name; from 5
        // on, or once received, the name stands alone.
        m_Label.Value = received || owned >= award.Reach ? what : $"{StringUtility.Format(Localization.CollectProgressLable, award.Reach)}：\n{what}";
        m_Label.Color = received ? m_DefaultLableColor : m_GrayLableColor;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(award.AwardIcon);
        m_ReceiveBtn.SetActive(receivable);
        m_Received.SetActive(received);
    }

    public void Celebrate() => m_Effect.Copy(Owner);
}
