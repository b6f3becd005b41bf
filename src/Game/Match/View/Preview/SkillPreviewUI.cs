using GameMessages;

namespace Game;

/// <summary>Shows what a skill does. It shows nothing yet.</summary>
[Unbuilt]
public class SkillPreviewUI : Component
{
    public void PreviewSkill(int skillID, int skinID) { }
    public void SetState(WardrobePreviewState state) { }
}
