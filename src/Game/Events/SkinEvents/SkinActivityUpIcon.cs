namespace Game;

/// <summary>The lobby's way to new skins on the shelf, still missing.</summary>
[Unbuilt]
public class SkinActivityUpIcon : ActivityBaseButton
{
    public void TryShow() { }
}
