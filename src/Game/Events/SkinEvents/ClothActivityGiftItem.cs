namespace Game;

/// <summary>The cloth event's pack in the popup of offers, still without content.</summary>
[Unbuilt]
public class ClothActivityGiftItem : Component
{
    public void SetData() { }
}
