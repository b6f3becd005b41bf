namespace Game;

/// <summary>A dot for each page; that of the current one takes its second sprite.</summary>
public class IndicatorUI : Component
{
    public UIStateImage m_DotTemp;

    readonly List<UIStateImage> m_Dots = [];

    public void SetNum(int count, int current)
    {
        while (m_Dots.Count < Told.Count(count)) m_Dots.Add(m_DotTemp.Copy(m_DotTemp.Owner.Parent));
        for (int i = 0; i < m_Dots.Count; i++) m_Dots[i].Owner.SetActive(i < count);
        SetIndex(current);
    }

    public void SetIndex(int index)
    {
        for (int i = 0; i < m_Dots.Count; i++) m_Dots[i].State = i == index ? 1 : 0;
    }

    protected override void OnStart() => m_DotTemp.Owner.SetActive(false);
}
