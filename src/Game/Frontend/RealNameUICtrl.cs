namespace Game;

/// <summary>The strict check of names, still without content.</summary>
[Unbuilt]
public class RealNameUICtrl : Component
{
    public static bool isVisible => false;

    public void SetData(bool forceAllState) { }
}
