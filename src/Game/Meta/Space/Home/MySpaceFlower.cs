namespace Game;

/// <summary>Who gave the most flowers.</summary>
[Unbuilt]
public class MySpaceFlower : Component
{
    public void TogglePanel() { }
}
