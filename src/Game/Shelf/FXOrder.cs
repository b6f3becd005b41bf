namespace Game;

/// <summary>Gives the parts of an effect their places in the order of drawing.</summary>
[Unused("A general part that no template needs so far.")]
public class FXOrder : Component
{
    public Graphic[] m_PSs = [];
    public int[] m_orderInLayer = [];

    protected override void OnStart()
    {
        if (m_PSs.Length == 0) return;
        if (m_PSs.Length != m_orderInLayer.Length)
        {
            Debugger.LogError("Order And Children UnMatched");
            return;
        }
        foreach (var (part, order) in m_PSs.Zip(m_orderInLayer)) part.Order = order;
    }
}
