/*
 * Holds coloured rectangles in its owner's coordinates, which Show computes from a text's layout
 * and Clear drops, both calling Changed, and which Build draws as quads.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws the caret and the selection over the text of an input field.</summary>
sealed class InputMarks : Graphic
{
    const float c_CaretWidth = 4;

    readonly List<(Vector2 Min, Vector2 Max, Color Color)> m_Marks = [];

    public InputMarks() => Touchable = false;

    public void Clear()
    {
        if (m_Marks.Count == 0) return;
        m_Marks.Clear();
        Changed();
    }

    /// <summary>Marks a part of the text, line by line; where it is empty, a caret.</summary>
    public void Show(Text text, int first, int last, Color color)
    {
        m_Marks.Clear();
        Changed();
        TextLayout layout = text.Layout;
        Vector2 corner = Owner.Corner + new Vector2(0, Owner.Size.Y), from = layout.CaretAt(first), to = layout.CaretAt(last);
        foreach (TextLine line in layout.Lines)
        {
            // Skips lines above the first place or below the last; the margin of 1 lets nearly
            // equal baselines count as the same line.
            if (line.Baseline > from.Y + 1 || line.Baseline < to.Y - 1) continue;
            // Over three lines, the first is marked from the start of the selection to its end,
            // the second whole, the third up to the selection's end.
            float left = line.Baseline < from.Y - 1 ? line.Left : from.X, right = line.Baseline > to.Y + 1 ? line.Left + line.Width : to.X;
            // An empty range has no width, so the caret's is centred on it.
            if (first == last) (left, right) = (left - c_CaretWidth / 2, left + c_CaretWidth / 2);
            float bottom = line.Baseline - line.Height * .2f;
            m_Marks.Add((corner + new Vector2(left, bottom), corner + new Vector2(right, bottom + line.Height), color));
        }
    }

    protected internal override void Build(MeshBuilder mesh)
    {
        Atlas.Part white = Atlas.White;
        mesh.Use(white.Texture);
        foreach (var (min, max, color) in m_Marks) mesh.Quad(min, max, white.UvMin, white.UvMax, Vertex.Pack(color));
    }
}
