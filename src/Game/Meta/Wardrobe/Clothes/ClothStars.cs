namespace Game;

public class ClothStars : Component
{
    /// <summary>The bright ones, each above a dim one.</summary>
    public List<SceneObject> m_Lit;

    public void Show(int stars)
    {
        foreach ((int i, SceneObject star) in m_Lit.Index()) star.SetActive(i < stars);
    }
}
