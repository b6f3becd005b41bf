/*
 * Draws the rules and skill icons from the shared MessInfo: at once if it is already held,
 * otherwise when OnMessInfoChanged reports it.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The rules and skills of the battle royale.</summary>
public class MessHelpUI : UIEventListener
{
    public SceneObject m_Skills;
    public MessSkillItem m_SkillItemPrefab;
    public Text? m_Rule;

    public override void OnEnterUI(int param)
    {
        // Listening starts before the request below, so its answer finds Draw already waiting.
        Opening.Listen(ref OnMessInfoChanged, Draw);
        if (MessInfo != null) Draw();
        else RefreshMessInfo(isGameOver: 0);
    }

    public void ShowSkills(int[]? skills) => m_Skills.Fill(m_SkillItemPrefab, skills?.Select(LocalResources.SkillTable.Get), static (icon, skill) =>
    {
        icon.SetInfo(skill);
        icon.SetTipsInfo(skill.DescObtain, skill.SkillName);
    });

    void Draw()
    {
        if (MessInfo == null) return;
        ShowSkills(MessInfo.skills);
        m_Rule?.Value = MessInfo.rule?.Replace("<br>", "\n", StringComparison.Ordinal);
    }
}
