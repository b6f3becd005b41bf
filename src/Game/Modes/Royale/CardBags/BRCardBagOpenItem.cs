using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A card from a bag, with the way to its skill's next level. A lucky one shows a third of its amount first, and then grows.</summary>
public class BRCardBagOpenItem : LuckyToyOpenItem
{
    const int c_Multiplier = 3;

    public SceneObject m_CardEffect1;
    public UINumberGrow m_NumberGrow;
    public float m_GrowNumDelay = 1;

    /// <summary>A <paramref name="skillID"/> above 0 marks a lucky card.</summary>
    public override void SetInfo(int itemId, int itemCount, int skillID, int exchangeID, int exchangeCount)
    {
        base.SetInfo(itemId, itemCount, 0, exchangeID, exchangeCount);
        m_SkillID = skillID;
        m_Double.SetActive(false);
        m_CardEffect1.SetActive(false);
        this.Cancel(GrowTo);
        m_NumberGrow.SetNumber(skillID > 0 ? itemCount / c_Multiplier : itemCount);
        m_ProBar.m_Show = false;
        if (m_ItemInfo.Type != DropItemType.BRSkillPiece || LocalResources.BRSkillConfigTable.Find(m_ItemInfo.TypeId) is not { } skill) return;
        bool isFull = BRCardBagShopUI.IsSkillPieceFull(skill.Id);
        m_Tips.Value = Localization.SkillPiecesFull;
        m_Tips.Owner.SetActive(isFull);
        if (!isFull) m_ProBar.SetProBarInfo(GetBRSkillPieces(skill.Id), skill.PieceCostNew[Math.Min(GetBRSkillLevel(skill.Id), skill.PieceCostNew.Length - 1)]);
    }

    public override bool ShowEffect()
    {
        if (m_SkillID > 0)
        {
            Owner.Get<Animator>()?.Play("ShowCard_ani1");
            this.After(m_GrowNumDelay, GrowTo);
        }
        m_ProBar.Owner.SetActive(m_ProBar.m_Show);
        return m_ProBar.m_Show;
    }

    public void GrowTo()
    {
        m_Double.SetActive(true);
        m_CardEffect1.SetActive(true);
        m_NumberGrow.GrowTo(m_Count);
    }
}
