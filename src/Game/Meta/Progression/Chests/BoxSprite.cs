namespace Game;

/// <summary>The picture of a chest. Its clock and its effects are not shown yet.</summary>
[Unbuilt]
public class BoxSprite : Component
{
    public Image m_Box;

    public void SetBoxId(int boxId, Sprite? gradeSprite = null)
    {
        if (LocalResources.BoxTable.Find(boxId) is { } box) m_Box.Sprite = SpriteSource.Inst.FindSprite(box.Icon);
    }

    public void ShowTimeIcon() { }
    public void HideTimeIcon() { }
    public void OpenBox() { }
}
