namespace Game;

/// <summary>The badge of a player's dress level. It shows the number, but neither the level's quality nor its effect yet.</summary>
[Unbuilt]
public class DressLevelItemUI : Component
{
    public Text m_Level;

    public void SetLevel(int level) => m_Level.Value = NumberText.Of(level);
}
