namespace Game;

/// <summary>The gems that a snake carries, at its name.</summary>
public class InGameGemCount : Component
{
    public SceneObject m_ImageTemp, m_Container;

    readonly List<SceneObject> mGems = [];

    public void SetCount(int count)
    {
        while (mGems.Count < Told.Count(count)) mGems.Add(m_ImageTemp.Copy(m_Container));
        for (int i = 0; i < mGems.Count; i++) mGems[i].SetActive(i < count);
    }
}
