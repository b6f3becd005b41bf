/*
 * Puts the edited text on the label, keeps the caret inside the rectangle and draws the marks.
 * Type calls Show when text, caret or anchor changed in a frame and Blink otherwise; code that
 * edits m_Edit elsewhere has to call Show itself. m_Shift and m_CaretShown hold what was last
 * applied, so that unchanged states cost no work.
 */
using System.Numerics;

namespace Engine;

/// <summary>How the field shows its text, the caret and the selection.</summary>
public partial class InputField
{
    const float c_BlinkSeconds = .5f;

    InputMarks? m_Marks;
    Vector2 m_Shift;
    double m_BlinkFrom;
    bool m_CaretShown;

    bool Hidden => m_Kind is InputKind.Password or InputKind.Pin;

    void Show()
    {
        Placeholder?.Enabled = m_Edit.Text.Length == 0;
        if (Label == null) return;
        (Label.Rich, Label.Wrap) = (false, MultiLine);
        // One dot for each char keeps the indices of m_Edit valid in the label.
        Label.Value = Hidden ? new string('•', m_Edit.Text.Length) : m_Edit.Text;
        if (!Running) return;
        KeepCaretInView(Label);
        m_BlinkFrom = Clock.RealTime;
        // Makes the Blink below draw anew, since the caret may have moved while it was visible.
        m_CaretShown = false;
        if (Focused) Blink();
        else m_Marks?.Clear();
        if (Focused) TellWhere(Label);
    }

    void TellWhere(Text label)
    {
        if (Canvas.Of(Owner) is not { } canvas) return;
        SceneObject owner = label.Owner;
        Vector2 at = owner.Corner + new Vector2(0, owner.Size.Y) + label.Layout.CaretAt(m_Edit.Caret);
        Vector2 foot = canvas.SceneToScreen(new Vector3(owner.ToScene(at), 0)),
            head = canvas.SceneToScreen(new Vector3(owner.ToScene(at + new Vector2(0, label.FontSize)), 0));
        // The screen position counts from the bottom, TypeAt's from the top, hence the
        // subtraction.
        Renderer.Device.TypeAt((int)head.X, (int)(Renderer.Device.Screen.Height - head.Y), (int)(head.Y - foot.Y));
    }

    void Blink()
    {
        if (Label == null) return;
        // The caret shows in the first half of each second: .7 s after the last change it is
        // hidden, at 1.2 s visible. A selection doesn't blink.
        bool selected = m_Edit.Caret != m_Edit.Anchor, shown = selected || (Clock.RealTime - m_BlinkFrom) % (2 * c_BlinkSeconds) < c_BlinkSeconds;
        if (shown == m_CaretShown) return;
        m_CaretShown = shown;
        m_Marks ??= Label.Owner.GetOrAdd<InputMarks>();
        if (shown) m_Marks.Show(Label, m_Edit.First, m_Edit.Last, selected ? SelectionColor : Label.Color);
        else m_Marks.Clear();
    }

    /// <summary>A text that is longer than its rectangle moves within it.</summary>
    void KeepCaretInView(Text label)
    {
        TextLayout layout = label.Layout;
        Vector2 size = label.Owner.Size, shift = Vector2.Zero;
        if (Focused && layout.Overflows)
        {
            Vector2 caret = layout.CaretAt(m_Edit.Caret);
            // Caret heights are negative below the top. With a height of 100, a font size of 20
            // and the caret at -130, a shift of 0 becomes 36.
            if (MultiLine) shift.Y = Math.Min(Math.Max(m_Shift.Y, label.FontSize * .3f - caret.Y - size.Y), Math.Max(-caret.Y - label.FontSize, 0));
            else
            {
                // No gap behind the end of the text, and the caret always in view.
                float end = layout.Lines[0].Left + layout.Lines[0].Width;
                // With a width of 100 and both end and caret at 150, a shift of 0 becomes -50;
                // moving the caret to 20 then gives -20.
                shift.X = Math.Clamp(Math.Max(m_Shift.X, size.X - end), -caret.X, size.X - caret.X);
            }
        }
        if (shift == m_Shift) return;
        // Only the difference is added, so the label's own position is kept.
        label.Owner.AnchoredPosition += shift - m_Shift;
        m_Shift = shift;
    }

    void MoveTo(int at, bool selecting)
    {
        if (!Focused) return;
        m_Edit.Move(at, selecting);
        Show();
    }

    int IndexAt(PointerEvent pointer)
    {
        if (Label is not { } label) return 0;
        Vector2 corner = label.Owner.Corner + new Vector2(0, label.Owner.Size.Y);
        return label.Layout.IndexAt(pointer.In(label.Owner) - corner, label.Value.Length);
    }

    void MoveLine(int way)
    {
        if (Label == null || !MultiLine) return;
        TextLayout layout = Label.Layout;
        // Y grows upwards, so a way of 1 leads to the line above.
        Vector2 at = layout.CaretAt(m_Edit.Caret) + new Vector2(0, way * layout.Lines[0].Height * Label.LineSpacing);
        m_Edit.Move(layout.IndexAt(at, Label.Value.Length), Shift);
    }
}
