namespace Game;

/// <summary>Shows how loud a voice is by its bars, the first of which is always lit.</summary>
public class InGameVolume : Component
{
    public List<SceneObject> m_GoList = [];

    /// <summary>From 0 to 1.</summary>
    public void SetVolume(float volume)
    {
        int last = (int)MathF.Floor(m_GoList.Count * volume);
        for (int i = 0; i < m_GoList.Count; i++) m_GoList[i].SetActive(i <= last);
    }
}
