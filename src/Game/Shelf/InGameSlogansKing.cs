namespace Game;

/// <summary>A banner with the snake king on it. The last digit of its word chooses the picture.</summary>
[Unused("For a scene whose own animation shows the king.")]
public class InGameSlogansKing : Component
{
    public UIStateRawImage m_KingImage;
    public Text m_WordsText;

    public void SetSlogans(int slogansID)
    {
        m_KingImage.State = slogansID % 10 - 1;
        m_WordsText.Value = LocalResources.BulletScreenTable.Find(slogansID)?.ContentOther ?? "";
    }
}
