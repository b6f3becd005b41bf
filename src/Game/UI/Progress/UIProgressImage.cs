namespace Game;

/// <summary>A row of equal pictures, such as stars, of which the first ones are filled. It follows its two counts in the next frame.</summary>
public class UIProgressImage : Component
{
    /// <summary>One filled picture, and the container that takes them all.</summary>
    public Image m_ProgressPrefab;
    public SceneObject m_Containter;

    /// <summary>The look of those that aren't filled; without one they are left out.</summary>
    public Sprite? m_FillSprite;
    public int m_Progress, m_MaxProgress;

    [NonSerialized] public int m_LastProgress = -1, m_LastMaxProgress = -1;

    public virtual void UpdateProgress()
    {
        if (!BeginUpdate()) return;
        for (int i = 0; i < m_Progress; i++) Draw(i, m_ProgressPrefab.Sprite);
        for (int i = m_Progress; i < m_MaxProgress && m_FillSprite != null; i++) Draw(i, m_FillSprite);
        EndUpdate();
    }

    public SceneObject? GetProgressItem(int progress) => progress >= 0 && progress < m_Containter.Children.Count ? m_Containter.Children[progress] : null;
    public IReadOnlyList<SceneObject> GetAllProgressItems() => m_Containter.Children;
    public void ClearItems() => m_Containter.DestroyChildren();

    protected override void OnFrame()
    {
        if ((m_Progress, m_MaxProgress) != (m_LastProgress, m_LastMaxProgress)) UpdateProgress();
    }

    protected bool BeginUpdate()
    {
        if (!m_ProgressPrefab.Alive() || !m_Containter.Alive()) return false;
        m_MaxProgress = Told.Count(m_MaxProgress);
        m_Progress = Math.Clamp(m_Progress, 0, m_MaxProgress);
        return true;
    }

    protected void EndUpdate()
    {
        while (m_Containter.Children.Count > m_MaxProgress) m_Containter.Children[^1].Destroy();
        (m_LastProgress, m_LastMaxProgress) = (m_Progress, m_MaxProgress);
    }

    /// <summary>The picture at a place, which is made when there is none.</summary>
    protected SceneObject Draw(int index, Sprite? sprite)
    {
        SceneObject item = GetProgressItem(index) ?? MakeItem(index);
        if (sprite != null && item.Get<Image>() is { } image) image.Sprite = sprite;
        return item;
    }

    SceneObject MakeItem(int index)
    {
        SceneObject item = m_ProgressPrefab.Owner.Copy(m_Containter);
        item.SetActive(true);
        item.Name += index;
        return item;
    }
}
