namespace Game;

// Where the snakes stand. The arc lies in depth, and an eye above it sees those farther away smaller and higher.
public partial class SlithersSlider
{
    /// <summary>The arc's radius sideways, its height and its depth, and how much farther back all stand but the selected one.</summary>
    public Vector4 m_LayoutParams = new(10, 0, 20, 5);
    public float m_OffsetY = .2f;

    /// <summary>How far before the selected snake the eye is, and how high above its ground.</summary>
    public Vector2 m_Eye = new(10, 2);

    /// <summary>What the object's rectangle shows at the selected snake, in the snakes' units.</summary>
    public Vector2 m_View = new(16, 9);

    /// <summary>The previews that show no offer now.</summary>
    readonly Queue<SlitherPreview> m_SlitherPreview = [];
    (float Position, int SideCount, Vector2 Size) m_LaidOut;

    /// <summary>Makes as many previews as can stand within the arc at once.</summary>
    protected override void OnCreated()
    {
        for (int i = 0; i < 2 * m_SideCount + 3; i++) ReleaseSlitherPreview(m_SlitherPreviewPrefab.Copy(Owner));
    }

    protected virtual void UpdateLayout()
    {
        m_LaidOut = (m_CurrentPosition, m_SideCount, Owner.Size);
        float arc = m_Interval * (m_SideCount + 1);
        for (int i = 0; i < m_InfoList.Count; i++)
            if (Math.Abs(AngleOf(i)) > arc) Release(m_InfoList[i]);
        for (int i = 0; i < m_InfoList.Count; i++)
            if (Math.Abs(AngleOf(i)) <= arc) Place(i, arc);
        // From the back to the front.
        for (int away = m_SideCount + 1; away >= 0; away--)
        {
            BringToFront(m_SelectedIndex - away);
            BringToFront(m_SelectedIndex + away);
        }
    }

    protected SlitherPreview? AcquireSlitherPreview() => m_SlitherPreview.TryDequeue(out SlitherPreview? preview) ? preview : null;

    protected void ReleaseSlitherPreview(SlitherPreview? preview)
    {
        if (preview == null) return;
        preview.Owner.SetActive(false);
        m_SlitherPreview.Enqueue(preview);
    }

    protected void CheckSelectedChange(float selectedFactor, int i)
    {
        if (selectedFactor > .5f) (m_SelectedIndex, SelectedFactor) = (i, selectedFactor);
    }

    float AngleOf(int index) => m_CurrentPosition + index * m_Interval;

    void Place(int index, float arc)
    {
        SlitherPreviewInfo item = m_InfoList[index];
        bool arrives = item.previewInst == null;
        if ((item.previewInst ??= AcquireSlitherPreview()) is not { } preview) return;
        float angle = AngleOf(index), factor = Math.Max(1 - Math.Abs(angle) / m_Interval, 0);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        float near = m_Eye.X / (m_Eye.X + m_LayoutParams.Z * (1 - cos) + m_LayoutParams.W * (1 - factor));
        Vector2 unit = Owner.Size / m_View, seen = new(m_LayoutParams.X * sin * near, float.Lerp(m_Eye.Y, m_LayoutParams.Y + m_OffsetY, near));
        // On a high screen the snakes would grow into each other.
        unit.Y = Math.Min(unit.X, unit.Y);
        preview.Owner.LocalPosition = new Vector3(Owner.Corner + Owner.Size / 2 + (seen - new Vector2(0, m_View.Y / 2)) * unit, 0);
        preview.SetScale(near * unit.Y);
        if (arrives)
        {
            preview.Owner.SetActive(true);
            Show(item, preview);
        }
        preview.SetOpacity(Math.Min((arc - Math.Abs(angle)) / m_Interval, 1));
        CheckSelectedChange(factor, index);
    }

    void BringToFront(int index) => m_InfoList.ElementAtOrDefault(index)?.previewInst?.Owner.SiblingIndex = Owner.Children.Count;

    void Release(SlitherPreviewInfo item)
    {
        ReleaseSlitherPreview(item.previewInst);
        item.previewInst = null;
    }
}
