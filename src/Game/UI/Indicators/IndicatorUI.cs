/*
 * Copies its dots from a template that is itself hidden; SetNum adds those still lacking, then has
 * SetIndex mark the current page.
 */
namespace Game;

/// <summary>A dot for each page, of which the current one stands out.</summary>
public class IndicatorUI : Component
{
    public enum Dot { Other, Current }

    public UIState<Dot> m_DotTemp;

    readonly List<UIState<Dot>> m_Dots = [];

    public void SetNum(int count, int current)
    {
        while (m_Dots.Count < Told.Count(count)) m_Dots.Add(m_DotTemp.m_Widget.Copy(m_DotTemp.m_Widget.Owner.Parent).By<Dot>());
        // Going from 5 pages to 3 hides dots 3 and 4, kept for reuse.
        for (int i = 0; i < m_Dots.Count; i++) m_Dots[i].m_Widget.Owner.SetActive(i < count);
        SetIndex(current);
    }

    public void SetIndex(int index)
    {
        // An index outside the list leaves no dot marked.
        for (int i = 0; i < m_Dots.Count; i++) m_Dots[i].State = i == index ? Dot.Current : Dot.Other;
    }

    protected override void OnStart() => m_DotTemp.m_Widget.Owner.SetActive(false);
}
