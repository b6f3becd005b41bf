namespace Game;

/// <summary>How often a snake of the battle royale was strengthened, at its name. It shows nothing yet.</summary>
[Unbuilt]
public class InGameStrengSkillCount : Component
{
    public void SetCount(int count) { }
    public void SetEff(int count) { }
}
