using System.Diagnostics;

namespace Engine;

/// <summary>
/// Reads a template ahead, with the rows, tabs and other templates in its fields, in steps that fit between the frames of a running game.
/// </summary>
public sealed class TemplateReading
{
    /// <summary>How far it follows those fields: to a page's tabs and to their rows.</summary>
    const int c_Deepest = 2;

    readonly Stack<(SceneObject Template, int Depth)> m_Left = [];

    public TemplateReading(string name)
    {
        if (Templates.Refer(name) is { } template) m_Left.Push((template, 0));
    }

    /// <summary>Goes on for so long, or a step longer. True when all is read.</summary>
    public bool Advance(TimeSpan time)
    {
        long begun = Stopwatch.GetTimestamp();
        while (m_Left.Count > 0 && Stopwatch.GetElapsedTime(begun) < time) Step();
        return m_Left.Count == 0;
    }

    void Step()
    {
        var (template, depth) = m_Left.Peek();
        // Null once somebody needed it in the meantime.
        TemplateBuilder? rest = template.TemplateRest;
        if (rest?.FinishNext() == true) return;
        template.FinishTemplate();
        m_Left.Pop();
        if (rest != null && depth < c_Deepest)
            foreach (SceneObject referred in rest.Referred) m_Left.Push((referred, depth + 1));
    }
}
