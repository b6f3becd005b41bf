namespace Game;

/// <summary>The talents that change their snake for as long as it lives. They work in matches on a server and on this device.</summary>
public static class LastingTalents
{
    /// <returns>Whether the skill is one of them.</returns>
    public static bool Apply(SkillInfo skill, Zavur_Uraz.SlitherBase snake)
    {
        float share = skill.Param1 / 100;
        switch ((SkillKind)skill.TypeId)
        {
            case SkillKind.Gourmet or SkillKind.Teeth: snake.EatFactor *= 1 + share; return true;
            case SkillKind.Gravity: snake.ReachFactor *= 1 + share; return true;
            case SkillKind.Surfer: snake.BoostCostFactor *= 1 - share; return true;
            default: return false;
        }
    }
}
