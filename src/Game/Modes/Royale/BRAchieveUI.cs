/*
 * Draws an achievement's icon and coloured name, skipping whichever of the two the template lacks;
 * a null row leaves the badge as it was.
 */
namespace Game;

/// <summary>The badge of one achievement of the battle royale.</summary>
public class BRAchieveUI : Component
{
    public Text? m_AchieveName;
    public Image? m_Bg;

    public void SetInfo(BattleRoyaleAchievement? info)
    {
        if (info == null) return;
        m_Bg?.Sprite = SpriteSource.Inst.FindSprite(info.icon);
        if (m_AchieveName != null) (m_AchieveName.Value, m_AchieveName.Color, m_AchieveName.OutlineColor) = (info.name, info.color, info.outlineColor);
    }
}
