namespace Game;

/// <summary>Leads players to register their names, still without content.</summary>
[Unbuilt]
public class RealNameRegisterGuidUI : Component
{
    public static bool isRealNameGuideShowing => false;
}
