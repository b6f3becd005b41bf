namespace Engine;

/// <summary>What the keyboard does to the field.</summary>
public partial class InputField
{
    const float c_RepeatDelay = .4f, c_RepeatSeconds = .035f;

    static readonly Key[] s_EditKeys = [Key.Back, Key.Delete, Key.Left, Key.Right, Key.Up, Key.Down, Key.Home, Key.End];

    /// <summary>True in the frame in which the enter key left the last field of a form that nobody has sent yet.</summary>
    public static bool FormEnds { get; private set; }

    /// <summary>What stood there when the writing began.</summary>
    string m_Before = "";
    Key m_Repeated;
    double m_RepeatAt;

    static bool Shift => Input.HeldForText(Key.LeftShift) || Input.HeldForText(Key.RightShift);

    /// <summary>With it, Return is no key for a text but the window's.</summary>
    static bool Alt => Input.HeldForText(Key.LeftAlt) || Input.HeldForText(Key.RightAlt);

    /// <summary>Before all other hooks of the frame, so that nobody else acts on the same keys.</summary>
    internal static void RunFrame()
    {
        FormEnds = false;
        if (Current is not { } field) return;
        if (field.IsInteractable) field.Type();
        else field.Blur();
    }

    void Type()
    {
        string before = m_Edit.Text;
        var (caret, anchor) = (m_Edit.Caret, m_Edit.Anchor);
        if (Input.Typed.Length > 0) Insert(Input.Typed);
        foreach (Key key in s_EditKeys)
            if (Fires(key)) Edit(key);
        if (Input.Commands) Command();
        if (MultiLine && !Alt && (Fires(Key.Return) || Fires(Key.PadEnter))) Insert("\n");

        if (m_Edit.Text != before || m_Edit.Caret != caret || m_Edit.Anchor != anchor) Show();
        else Blink();
        if (m_Edit.Text != before) ValueChanged.Raise(m_Edit.Text);
        if (Focused) Leave();
    }

    void Insert(string text)
    {
        if (!m_Edit.Insert(text)) TellFull?.Invoke();
    }

    void Edit(Key key)
    {
        switch (key)
        {
            case Key.Back: m_Edit.Delete(-1); break;
            case Key.Delete: m_Edit.Delete(1); break;
            case Key.Left: m_Edit.Step(-1, Shift); break;
            case Key.Right: m_Edit.Step(1, Shift); break;
            case Key.Home: m_Edit.Move(m_Edit.Text.LastIndexOf('\n', Math.Max(m_Edit.Caret - 1, 0), m_Edit.Caret) + 1, Shift); break;
            case Key.End:
                int end = m_Edit.Text.IndexOf('\n', m_Edit.Caret);
                m_Edit.Move(end < 0 ? m_Edit.Text.Length : end, Shift);
                break;
            case Key.Up or Key.Down: MoveLine(key == Key.Up ? 1 : -1); break;
        }
    }

    void Command()
    {
        if (Input.PressedForText(Key.A)) m_Edit.Select(0, m_Edit.Text.Length);
        bool cut = Input.PressedForText(Key.X);
        if ((cut || Input.PressedForText(Key.C)) && m_Edit.Selected.Length > 0 && !Hidden)
        {
            Renderer.Device.Clipboard = m_Edit.Selected;
            if (cut) m_Edit.Delete(-1);
        }
        if (Input.PressedForText(Key.V)) Insert(Renderer.Device.Clipboard);
    }

    /// <summary>Return, Tab and Escape end the writing.</summary>
    void Leave()
    {
        if (Input.PressedForText(Key.Escape) && !KeepsKeyboard.IsPanelOpen)
        {
            // It leaves the field, not the page around it. A chat's has kept the keyboard by itself, and nobody sees an empty one lose it.
            if (m_Edit.Text != "" || !WritesOn && EndsWithEscape?.Invoke(this) != true) Input.Take(Key.Escape);
            // What keeps its text by itself gets the old one back; others may go on with theirs.
            if (EditEnded.HasListeners) Value = m_Before;
            Blur();
        }
        else if (Input.PressedForText(Key.Tab))
        {
            Input.Take(Key.Tab);
            if (FindNext(Shift ? -1 : 1) is { } next && next != this) next.FocusAll();
        }
        else if (!MultiLine && !Alt && (Input.PressedForText(Key.Return) || Input.PressedForText(Key.PadEnter)))
            Enter();
    }

    /// <summary>Sends the text to whoever waits for it, or leads to the form's next field. After the last the key is the form's own.</summary>
    void Enter()
    {
        List<InputField> form = FieldsInReach();
        int next = form.IndexOf(this) + 1;
        bool sends = Submitted.HasListeners, last = !sends && next == form.Count;
        // A field that keeps its text by itself belongs to no form.
        FormEnds = last && !EditEnded.HasListeners;
        if (!last)
        {
            Input.Take(Key.Return);
            Input.Take(Key.PadEnter);
        }
        if (sends || last)
        {
            Submitted.Raise(m_Edit.Text);
            if (!WritesOn) Blur();
        }
        else form[next].FocusAll();
    }

    InputField? FindNext(int way)
    {
        List<InputField> fields = FieldsInReach();
        return fields.Count == 0 ? null : fields[(fields.IndexOf(this) + way + fields.Count) % fields.Count];
    }

    /// <summary>This field and those that could be clicked now, in the order of the hierarchy.</summary>
    List<InputField> FieldsInReach()
    {
        if (Canvas.Of(Owner) is not { } canvas) return [];
        List<InputField> fields = canvas.Owner.GetAllBelow<InputField>();
        fields.RemoveAll(field => field != this && !(field.IsInteractable
            && Pointers.Find(canvas.SceneToScreen(new(field.Owner.ToScene(field.Owner.Center), 0)))?.IsBelow(field.Owner) == true));
        return fields;
    }

    /// <summary>A key that stays held fires again and again.</summary>
    bool Fires(Key key)
    {
        double now = Clock.RealTime;
        if (Input.PressedForText(key)) (m_Repeated, m_RepeatAt) = (key, now + c_RepeatDelay);
        else if (m_Repeated != key || now < m_RepeatAt || !Input.HeldForText(key)) return false;
        else m_RepeatAt = now + c_RepeatSeconds;
        return true;
    }

    /// <summary>What the kind of the field and then its owner let in.</summary>
    char Let(string text, int at, char sign)
    {
        if (sign == '\r' || char.IsControl(sign) && sign != '\n') return '\0';
        if (sign == '\n' && !MultiLine) sign = ' ';
        bool digit = char.IsAsciiDigit(sign), minus = sign == '-' && at == 0 && !text.StartsWith('-');
        bool fits = m_Kind switch
        {
            InputKind.Integer => digit || minus,
            InputKind.Decimal => digit || minus || sign == '.' && !text.Contains('.'),
            InputKind.Alphanumeric => char.IsAsciiLetterOrDigit(sign),
            InputKind.Pin => digit,
            _ => true,
        };
        return !fits ? '\0' : Filter?.Invoke(text, at, sign) ?? sign;
    }
}
