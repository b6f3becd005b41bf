namespace Game;

/// <summary>The lobby's way to new skins on the shelf, still missing.</summary>
public class SkinActivityUpIcon : ActivityBaseButton
{
    public void TryShow() { }
}
