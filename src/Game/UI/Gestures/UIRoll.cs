using System.Runtime.Serialization;

namespace Game;

/// <summary>A drum of items seen from the side. A drag or the wheel turns it step by step, a tap brings an item to the centre, and the one there is selected.</summary>
public partial class UIRoll : UIPointerBehaviour, IScroll
{
    public enum RollType { TopToBottom, LeftToRight }

    public RollType m_RollType;
    public UIRollItem m_SlitherPreviewPrefab;

    /// <summary>The drum's radius sideways and upwards, then by how much opacity and scale are raised.</summary>
    public Vector4 m_LayoutParams = new(0, 100, 1, 1);

    /// <summary>Bends it: how far an item moves aside for each unit that it is away from the centre.</summary>
    public float m_OffsetX;
    public float m_OffsetY;

    /// <summary>Degrees from one item to the next.</summary>
    public float m_Interval = 10;

    /// <summary>How many items are seen on each side of the selected one.</summary>
    public int m_SideCount = 2;
    public float m_MoveDuration = .3f;

    /// <summary>The drag that makes a step, as a share of the screen.</summary>
    public float m_MoveThreshold = .05f;

    /// <summary>How near to an item a tap must be, as a share of the screen.</summary>
    public float m_PointSelectThreshold = .05f;

    int m_SelectedIndex = -1;
    int m_TargetIndex;

    /// <summary>The angle of the first item.</summary>
    float m_CurrentPosition;
    float m_PointerPositionDown;
    bool m_CanPointSelect;
    Tween m_Tweener;

    /// <summary>Setting it jumps there; -1 without items.</summary>
    [IgnoreDataMember]
    public int SelectedIndex
    {
        get => m_SelectedIndex;
        set
        {
            if (Clamped(value) == m_SelectedIndex) return;
            m_Tweener.Kill();
            JumpTo(value);
        }
    }

    /// <summary>How near the centre the selected item is, from 0.5 to 1.</summary>
    public float SelectedFactor { get; private set; }

    int Axis => m_RollType == RollType.TopToBottom ? 1 : 0;

    public void SetInfos<T>(IEnumerable<T> infos) where T : notnull
    {
        m_Tweener.Complete();
        foreach (RollIPreviewInfo item in m_InfoList) Release(item);
        m_InfoList.Clear();
        foreach (T info in infos) m_InfoList.Add(new RollIPreviewInfo(info));
        JumpTo(m_SelectedIndex);
    }

    public void MoveTo(int index) => Turn(m_TargetIndex = Clamped(index), m_MoveDuration);
    public void MovePrevious() => MoveTo(m_TargetIndex - 1);
    public void MoveNext() => MoveTo(m_TargetIndex + 1);
    public void MoveFromTop() => RollIn(m_InfoList.Count);
    public void MoveFromBottom() => RollIn(-m_InfoList.Count);
    public void SnapToSelected() => m_CurrentPosition = -m_SelectedIndex * m_Interval;

    public void CheckSelectedChange(float selectedFactor, int i)
    {
        if (selectedFactor <= .5f) return;
        m_SelectedIndex = i;
        SelectedFactor = selectedFactor;
    }

    /// <summary>A notch of the wheel is a step.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (pointer.Wheel > 0) MovePrevious();
        else MoveNext();
    }

    protected override void OnFrame()
    {
        UpdateSpeed();
        FollowPointer();
        if (m_LaidOut != (m_CurrentPosition, m_SelectedIndex)) LayOut();
    }

    void FollowPointer()
    {
        float at = PointerPosition[Axis];
        if (PointerDown) (m_PointerPositionDown, m_CanPointSelect) = (at, true);
        float dragged = at - m_PointerPositionDown;
        if (PointerPressing && Math.Abs(dragged) / ScreenResolution.Size.Y > m_MoveThreshold)
        {
            // With a radius below 0 the items run the other way.
            if (dragged * m_LayoutParams[Axis] > 0) MovePrevious();
            else MoveNext();
            (m_PointerPositionDown, m_CanPointSelect) = (at, false);
        }
        if (PointerUp && m_CanPointSelect && Math.Abs(dragged) / ScreenResolution.Size[Axis] < m_MoveThreshold) SelectAt(at);
    }

    void SelectAt(float pointer)
    {
        if (Canvas.Of(Owner) is not { } canvas) return;
        int found = -1;
        foreach (var (preview, index) in m_RollPreviewToIndex)
        {
            if (index < 0 || !preview.Owner.ActiveSelf) continue;
            float away = pointer - canvas.SceneToScreen(preview.Owner.Position)[Axis];
            if (Math.Abs(away) / ScreenResolution.Size[Axis] < m_PointSelectThreshold) found = index;
        }
        if (found >= 0) MoveTo(found);
    }

    int Clamped(int index) => Math.Min(Math.Max(index, 0), m_InfoList.Count - 1);

    void JumpTo(int index)
    {
        m_SelectedIndex = m_TargetIndex = Clamped(index);
        SnapToSelected();
        LayOut();
    }

    void RollIn(int fromItems)
    {
        m_CurrentPosition = fromItems * m_Interval;
        Turn(m_SelectedIndex, 2 * m_MoveDuration);
    }

    void Turn(int toIndex, float seconds)
    {
        m_Tweener.Kill();
        m_Tweener = this.Animate(m_CurrentPosition, -toIndex * m_Interval, seconds, position => m_CurrentPosition = position);
    }
}
