using System.Runtime.Serialization;

namespace Engine;

public enum InputKind { Any, Integer, Decimal, Alphanumeric, Password, Pin }

/// <summary>A text that the player writes. One field at a time has the keyboard.</summary>
public partial class InputField : Selectable, IDrag
{
    const double c_DoubleClickSeconds = .4;

    readonly TextEdit m_Edit = new();
    InputKind m_Kind;
    double m_PressedAt = double.NegativeInfinity;

    /// <summary>Shows what is written, within a rectangle that clips it.</summary>
    public Text? Label;

    /// <summary>Shown while nothing is written.</summary>
    public Text? Placeholder;

    public bool MultiLine;
    public Color SelectionColor = new(.35f, .78f, .98f, .45f);

    /// <summary>Told after each change, also of those that code makes.</summary>
    public Signal<string> ValueChanged = new();

    /// <summary>Return was pressed; the field then loses the keyboard, unless it <see cref="WritesOn"/>.</summary>
    public Signal<string> Submitted = new();

    /// <summary>The field lost the keyboard.</summary>
    public Signal<string> EditEnded = new();

    public InputField()
    {
        PressedScale = 1;
        m_Edit.Filter = Let;
        m_Edit.PictureAt = (text, at) => Hidden ? 0 : Label?.PictureAt(text, at) ?? 0;
    }

    /// <summary>The field that has the keyboard.</summary>
    public static InputField? Current { get; private set; }

    /// <summary>Whether the last press anywhere has taken the keyboard from a field with text in it, as one makes it to leave the field.</summary>
    public static bool LeftByPress { get; private set; }

    /// <summary>Whether Escape in an empty field also closes what lies around it, as a press beside it does. The game knows.</summary>
    public static Func<InputField, bool>? EndsWithEscape { get; set; }

    /// <summary>Tells the player that a field has no room for all that was typed, pasted or picked. The game has the words.</summary>
    public static Action? TellFull { get; set; }

    public bool Focused => Current == this;

    public string Value
    {
        get => m_Edit.Text;
        set
        {
            string before = m_Edit.Text;
            SetSilently(value);
            if (Created && m_Edit.Text != before) ValueChanged.Raise(m_Edit.Text);
        }
    }

    /// <summary>Most characters allowed; 0 for any number.</summary>
    public int CharacterLimit { get => m_Edit.Limit; set => m_Edit.Limit = value; }

    public InputKind Kind
    {
        get => m_Kind;
        set
        {
            m_Kind = value;
            Show();
        }
    }

    /// <summary>The return key sends the text, and the player writes the next one.</summary>
    public bool WritesOn { get; set; }

    [IgnoreDataMember]
    public int CaretPosition
    {
        get => m_Edit.Caret;
        set
        {
            m_Edit.Move(value, selecting: false);
            Show();
        }
    }

    /// <summary>
    /// Decides on each character that is typed or pasted, given the text so far and
    /// the place: it answers the one to insert, or '\0' for none.
    /// </summary>
    public Func<string, int, char, char>? Filter { private get; set; }

    /// <summary>Changes the text without telling anybody.</summary>
    public void SetSilently(string? text)
    {
        m_Edit.Set(text ?? "");
        Show();
    }

    /// <summary>Writes for the player, as a button for emoji does: where the caret stands, and the keyboard goes on from there.</summary>
    public void Write(string text)
    {
        int caret = m_Edit.Caret;
        if (!Focused)
        {
            Focus();
            m_Edit.Move(caret, selecting: false);
        }
        if (!Focused) return;
        if (CharacterLimit > 0 && Value.Length - m_Edit.Selected.Length + text.Length > CharacterLimit)
        {
            TellFull?.Invoke();
            return;
        }
        m_Edit.Insert(text);
        Show();
        ValueChanged.Raise(Value);
    }

    /// <summary>Brings back a text that couldn't be sent, unless the player has written another since.</summary>
    public void GiveBack(string text)
    {
        if (Value == "") Value = text;
    }

    /// <summary>Takes the keyboard, with the caret at the end.</summary>
    public void Focus()
    {
        if (Focused || !IsInteractable) return;
        Current?.Blur();
        Current = this;
        m_Before = m_Edit.Text;
        Input.Typing = true;
        m_Edit.Move(m_Edit.Text.Length, selecting: false);
        Show();
    }

    /// <summary>Takes the keyboard. What is typed next takes the place of what stands there.</summary>
    public void FocusAll()
    {
        Focus();
        if (!Focused) return;
        m_Edit.Select(0, m_Edit.Text.Length);
        Show();
    }

    public void Blur()
    {
        if (!Focused) return;
        Current = null;
        Input.Typing = false;
        Show();
        EditEnded.Raise(m_Edit.Text);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        // Taking the keyboard may move the text below the pointer.
        int at = IndexAt(pointer);
        bool selecting = Focused && Shift;
        Focus();
        MoveTo(at, selecting);
        double now = Clock.RealTime;
        if (now - m_PressedAt < c_DoubleClickSeconds)
        {
            // The gaps of a password are nobody's business.
            if (Hidden) m_Edit.Select(0, m_Edit.Text.Length);
            else m_Edit.SelectWord(at);
            Show();
        }
        m_PressedAt = now;
    }

    public void OnDrag(PointerEvent pointer) => MoveTo(IndexAt(pointer), selecting: true);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    protected override void OnDisabled()
    {
        Blur();
        base.OnDisabled();
    }

    /// <summary>Whatever is pressed elsewhere ends the writing, but for what one writes with.</summary>
    internal static void PressedOn(SceneObject? over)
    {
        bool leaves = Current is { } field && over?.IsBelow(field.Owner) != true && over?.GetAbove<KeepsKeyboard>() == null;
        LeftByPress = leaves && Current!.Value != "";
        if (leaves) Current!.Blur();
    }
}
