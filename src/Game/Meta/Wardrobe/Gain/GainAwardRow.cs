/*
 * Shows one award of a skin family as locked, ready to be claimed or received. SetInfo derives
 * this from the number of skins owned; GainNewRoleUI calls it again after a claim, followed by
 * Celebrate.
 */
namespace Game;

/// <summary>What so many skins of a family bring, on the page of a new skin.</summary>
public class GainAwardRow : Component
{
    public Image m_Icon;
    public Text m_Label;
    public SceneObject m_Stamp, m_Effect;
    public Color m_DefaultLableColor, m_ActivationLableColor;

    public void SetInfo(ResidenceAwardInfo award, int owned)
    {
        bool reached = owned >= award.Reach;
        // Until the award status has arrived, a reached award counts as not received.
        bool received = LocalPlayerDatabase.ResidenceAwardStatus != null && LocalPlayerDatabase.IsReceiveResidenceAward(award.Id, true);
        (m_Icon.Sprite, m_Icon.Grey) = (SpriteSource.Inst.FindSprite(award.AwardIcon), !reached);
        m_Label.Color = reached ? m_ActivationLableColor : m_DefaultLableColor;
        m_Label.Value = $"{StringUtility.Format(Localization.CollectProgressLable2, award.Reach)}：{award.Desc}{(reached && !received ? "(可激活)" : "")}";
        m_Stamp.SetActive(reached && received);
    }

    public void Celebrate()
    {
        m_Effect.Copy(m_Stamp);
        m_Stamp.PunchScale(.5f, .4f, 2);
    }
}
