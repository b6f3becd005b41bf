namespace Game;

/// <summary>A tile of a reward popup. Its object carries a <see cref="DropItemUI"/> too; what it shows beside the item appears with it.</summary>
public class CommonRewardItem : Component
{
    public SceneObject? m_Question, m_Up, m_QualityEffect, m_SkinEffect, m_Effect, m_SurperRewardEffect;

    /// <summary>How many pieces of a skin the player has.</summary>
    public BoxItemProBar? m_ProBar;
    public Text? m_ItemTips, m_ItemTips2;
    public AudioItem? m_Audio;

    /// <summary>The player had it already, and got something else for it.</summary>
    [NonSerialized] public bool m_IsExchanged;
}
