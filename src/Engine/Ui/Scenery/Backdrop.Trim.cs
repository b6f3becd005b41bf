using System.Numerics;

namespace Engine;

// The trim along the upper edge, which fades out where a title or a balance stands before it.
public sealed partial class Backdrop
{
    /// <summary>Around a text, and from there to where the trim is whole.</summary>
    const float c_Gap = 24, c_Fade = 90;

    /// <summary>What is higher is a panel or a page that can be pressed.</summary>
    const float c_HighestButton = 160;

    readonly List<(float From, float To)> m_Free = [], m_Found = [];

    /// <summary>Repeated along the upper edge, in its own colours.</summary>
    public Sprite? Trim { get; set => Set(ref field, value); }

    /// <summary>Once something appeared or went on the screen.</summary>
    internal void KeepClear()
    {
        if (Trim == null) return;
        FindFree();
        if (m_Found.SequenceEqual(m_Free)) return;
        m_Free.Clear();
        m_Free.AddRange(m_Found);
        Changed();
    }

    /// <summary>The stretches without words of the page that it belongs to: the largest thing that fades as a whole.</summary>
    void FindFree()
    {
        SceneObject page = Owner;
        for (SceneObject? at = page; at != null; at = at.Parent)
            if (at.Parent == null || at.Get<CanvasGroup>() != null) page = at;
        Vector2 min = Owner.Corner, max = min + Owner.Size;
        m_Found.Clear();
        m_Found.Add((min.X - c_Fade, max.X + c_Fade));
        if (IsGround(Trim!)) return;
        foreach (Text text in page.GetAllBelow<Text>())
        {
            if (text.Value == "" || text.Layout.Lines.Count == 0) continue;
            SceneObject ground = GroundOf(text);
            if (ground != text.Owner) TakeBelow(ground, 0, ground.Size.X);
            else TakeBelow(ground, text.Layout.Lines.Min(static line => line.Left), text.Layout.Lines.Max(static line => line.Left + line.Width));
        }
        foreach (Button button in page.GetAllBelow<Button>())
            if (button.Owner.Size.Y <= c_HighestButton) TakeBelow(button.Owner, 0, button.Owner.Size.X);
        m_Found.RemoveAll(static free => free.To - free.From < 4 * c_Fade);
    }

    /// <summary>The button or the plate that the text stands on, with the picture beside it; else the text alone.</summary>
    SceneObject GroundOf(Text text)
    {
        SceneObject ground = text.Owner;
        for (SceneObject? at = ground.Parent; at != null && at.Size.Y <= Trim!.Size.Y; at = at.Parent)
            if (at.Get<Graphic>() != null) ground = at;
        return ground;
    }

    /// <summary>Words can stand on a trim without gaps, such as an awning.</summary>
    static bool IsGround(Sprite trim)
    {
        for (float x = .05f; x < 1; x += .1f)
            if (trim.Opacity(new(x, .6f)) < 1) return false;
        return true;
    }

    /// <summary>Two corners here of a part of another object's rectangle.</summary>
    (Vector2 Min, Vector2 Max) Place(SceneObject thing, float left, float right)
    {
        Vector2 a = Owner.ToLocal(thing.ToScene(thing.Corner + new Vector2(left, 0))), b = Owner.ToLocal(thing.ToScene(thing.Corner + new Vector2(right, thing.Size.Y)));
        return (Vector2.Min(a, b), Vector2.Max(a, b));
    }

    /// <summary>Keeps a part of another object clear, from its left edge on, if the trim hangs there.</summary>
    void TakeBelow(SceneObject thing, float left, float right)
    {
        (Vector2 from, Vector2 to) = Place(thing, left, right);
        float top = Owner.Corner.Y + Owner.Size.Y;
        if (to.Y > top - Trim!.Size.Y && from.Y < top && !Covers(thing)) Take(from.X - c_Gap, to.X + c_Gap);
    }

    /// <summary>The page below a popup goes on below its backdrop, and its title with it.</summary>
    bool Covers(SceneObject thing)
    {
        for (SceneObject own = Owner; own.Parent != null; own = own.Parent)
            for (SceneObject other = thing; other.Parent != null; other = other.Parent)
                if (other.Parent == own.Parent) return other.SiblingIndex < own.SiblingIndex;
        return false;
    }

    void Take(float from, float to)
    {
        for (int i = m_Found.Count - 1; i >= 0; i--)
        {
            (float start, float end) = m_Found[i];
            if (to <= start || from >= end) continue;
            m_Found.RemoveAt(i);
            if (from > start) m_Found.Add((start, from));
            if (to < end) m_Found.Add((to, end));
        }
    }

    void AddTrim(MeshBuilder mesh, Sprite trim, Vector2 min, Vector2 max)
    {
        foreach ((float from, float to) in m_Free)
        {
            AddPiece(from, from + c_Fade, 0, 1);
            AddPiece(from + c_Fade, to - c_Fade, 1, 1);
            AddPiece(to - c_Fade, to, 1, 0);
        }

        void AddPiece(float from, float to, float alphaFrom, float alphaTo)
        {
            int first = mesh.VertexCount;
            AddRow(mesh, trim, new(min.X, max.Y - trim.Size.Y), 1, Color.White);
            mesh.Crop(first, new(Math.Max(from, min.X), min.Y), new(Math.Min(to, max.X), max.Y));
            foreach (ref Vertex vertex in mesh.Vertices.AsSpan(first, mesh.VertexCount - first))
                vertex.Color = Vertex.Pack(Color.White.WithAlpha(float.Lerp(alphaFrom, alphaTo, Math.Clamp((vertex.Position.X - from) / (to - from), 0, 1))));
        }
    }
}
