/*
 * Shows a talent's icon, name and description, which Set looks up when the skill changes, and
 * keeps the skillID by which InGameTalentedSkillUI finds the item again.
 */
namespace Game;

/// <summary>A talent's icon on the ground of its quality, with a tip that tells what it does.</summary>
public class TalentedSkillInfoItem : Button
{
    public Text label, description;
    public Image icon, background;
    public SceneObject m_Tip;

    public int skillID { get; private set; }

    public bool displayTip
    {
        get => m_Tip.ActiveSelf;
        set => m_Tip.SetActive(value);
    }

    public Color tintColor
    {
        set => icon.Color = background.Color = value;
    }

    public void Set(SkillInfo skill)
    {
        // Set runs on every sync; the same skill again costs no sprite lookups.
        if (skillID == skill.Id) return;
        (skillID, Owner.Name) = (skill.Id, $"{skill.SkillName} [{skill.Id}]");
        (label.Value, description.Value) = (skill.SkillName, skill.DescInBattle);
        // Prefers the icon with the suffix and falls back to the plain one.
        icon.Sprite = SpriteSource.Inst.FindSprite(skill.Icon + "_s") ?? SpriteSource.Inst.FindSprite(skill.Icon);
        // The enum member's name is part of the sprite's name, so renaming one breaks the lookup.
        background.Sprite = SpriteSource.Inst.FindSprite($"{(GameMessages.TalentedSkillQuality)skill.Quality}_s");
    }
}
