namespace Game;

/// <summary>A drum of items seen from the side.</summary>
public class UIRoll : Carousel<UIRoll.RollIPreviewInfo, UIRollItem>
{
    public enum RollType { TopToBottom, LeftToRight }

    public sealed class RollIPreviewInfo(object info) : CarouselItem<UIRollItem>
    {
        public readonly object info = info;
    }

    public RollType m_RollType;

    /// <summary>The drum's radius sideways and upwards, then by how much opacity and scale are raised.</summary>
    public Vector4 m_LayoutParams = new(0, 100, 1, 1);

    /// <summary>Bends it: how far an item moves aside for each unit that it is away from the centre.</summary>
    public float m_OffsetX;
    public float m_OffsetY;

    protected override int Axis => m_RollType == RollType.TopToBottom ? 1 : 0;
    protected override float Radius => m_LayoutParams[Axis];

    /// <summary>A share of the screen's height, also for a drum that turns sideways.</summary>
    protected override float DragStep => m_MoveThreshold * ScreenResolution.Size.Y;

    public void SetInfos<T>(IEnumerable<T> infos) where T : notnull => SetItems(infos.Select(static info => new RollIPreviewInfo(info)));
    public void MoveFromTop() => RollIn(m_InfoList.Count);
    public void MoveFromBottom() => RollIn(-m_InfoList.Count);

    protected override void Show(RollIPreviewInfo item, UIRollItem preview) => preview.SetDataInfo(item.info);

    protected override void Place(RollIPreviewInfo item, UIRollItem preview, float angle)
    {
        float along = Radius * MathF.Sin(float.DegreesToRadians(angle));
        preview.Owner.LocalPosition = m_RollType == RollType.TopToBottom
            ? new Vector3(m_LayoutParams.X + m_OffsetX * Math.Abs(along), along, 0)
            : new Vector3(along, m_LayoutParams.Y + m_OffsetY * Math.Abs(along), 0);
        preview.Selectd(item == Selected);
        float edge = 1 - Math.Abs(angle) / Arc;
        preview.SetOpacity(edge == 1 ? 1 : Math.Clamp(edge * m_LayoutParams.Z, 0, 1));
        preview.SetScale(edge == 1 ? 1 : Math.Clamp(edge * m_LayoutParams.W, 0, 1));
    }

    void RollIn(int fromItems)
    {
        m_CurrentPosition = fromItems * m_Interval;
        Turn(SelectedIndex, 2 * m_MoveDuration);
    }
}
