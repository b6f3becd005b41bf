namespace Game;

public partial class UIRoll
{
    sealed class RollIPreviewInfo(object info)
    {
        public readonly object info = info;
        public UIRollItem? previewInst;
    }

    readonly List<RollIPreviewInfo> m_InfoList = [];

    /// <summary>The preview objects that show no item now.</summary>
    readonly Queue<UIRollItem> m_RollIPreview = [];
    readonly Dictionary<UIRollItem, int> m_RollPreviewToIndex = [];
    (float Position, int Selected) m_LaidOut;

    protected override void OnCreated()
    {
        // As many as can lie within the arc at once.
        for (int i = 0; i < 2 * m_SideCount + 3; i++)
        {
            UIRollItem preview = m_SlitherPreviewPrefab.Copy(Owner);
            preview.Owner.SetActive(false);
            m_RollIPreview.Enqueue(preview);
            m_RollPreviewToIndex[preview] = -1;
        }
        LayOut();
    }

    void LayOut()
    {
        if (m_RollPreviewToIndex.Count == 0) return;
        // A pass that changes the selection is followed by another, which tells the items of it.
        m_LaidOut = (m_CurrentPosition, m_SelectedIndex);
        float arc = m_Interval * (m_SideCount + 1);
        for (int i = 0; i < m_InfoList.Count; i++)
            if (Math.Abs(AngleOf(i)) > arc) Release(m_InfoList[i]);
        for (int i = 0; i < m_InfoList.Count; i++)
            if (Math.Abs(AngleOf(i)) <= arc) Place(i, arc);
    }

    float AngleOf(int index) => m_CurrentPosition + index * m_Interval;

    void Place(int index, float arc)
    {
        RollIPreviewInfo item = m_InfoList[index];
        UIRollItem preview = item.previewInst ??= m_RollIPreview.Dequeue();
        float angle = AngleOf(index);
        float along = m_LayoutParams[Axis] * MathF.Sin(float.DegreesToRadians(angle));
        preview.Owner.SetActive(true);
        preview.Owner.LocalPosition = m_RollType == RollType.TopToBottom
            ? new Vector3(m_LayoutParams.X + m_OffsetX * Math.Abs(along), along, 0)
            : new Vector3(along, m_LayoutParams.Y + m_OffsetY * Math.Abs(along), 0);
        preview.SetDataInfo(item.info);
        preview.Selectd(index == m_SelectedIndex);
        m_RollPreviewToIndex[preview] = index;
        CheckSelectedChange(1 - Math.Abs(angle) / m_Interval, index);
        // Nearer ones are drawn above: those before the selected one come on top one by one, those behind it go below all.
        preview.Owner.SiblingIndex = index <= m_SelectedIndex || angle < 0 ? Owner.Children.Count : Owner.Children.Count - m_RollPreviewToIndex.Count;
        float edge = 1 - Math.Abs(angle) / arc;
        preview.SetOpacity(edge == 1 ? 1 : Math.Clamp(edge * m_LayoutParams.Z, 0, 1));
        preview.SetScale(edge == 1 ? 1 : Math.Clamp(edge * m_LayoutParams.W, 0, 1));
    }

    void Release(RollIPreviewInfo item)
    {
        if (item.previewInst is not { } preview) return;
        preview.Owner.SetActive(false);
        m_RollIPreview.Enqueue(preview);
        item.previewInst = null;
    }
}
