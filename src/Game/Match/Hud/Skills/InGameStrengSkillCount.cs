namespace Game;

/// <summary>At a snake's name, a gem for each of its next skills that is strengthened.</summary>
public class InGameStrengSkillCount : Component
{
    public Image m_ImageTemp;
    public SceneObject m_Container;

    /// <summary>Celebrates new charges, with a state for each number of them. It removes itself.</summary>
    public UIStateItem m_Count;

    readonly List<Image> mGems = [];

    public void SetCount(int count)
    {
        while (mGems.Count < Told.Count(count)) mGems.Add(m_ImageTemp.Copy(m_Container));
        for (int i = 0; i < mGems.Count; i++) mGems[i].Owner.SetActive(i < count);
    }

    public void SetEff(int count)
    {
        if (count > 0) m_Count.Copy(Owner).State = count;
    }
}
