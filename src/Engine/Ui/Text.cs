using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine;

/// <summary>Shows a text in its object's rectangle. To pointers it is air, unless its object handles them.</summary>
public class Text : Graphic, ISized
{
    readonly TextLayout m_Layout = new();
    TextStyle m_Style = new();
    TextEffects m_Effects;
    Vector2 m_LaidOut = new(-1);
    float m_Width = -1, m_Height, m_HeightAt = -1;

    public Text() => Touchable = false;

    [AllowNull] public string Value { get; set => SetForm(ref field, value ?? ""); } = "";
    public float FontSize { get => m_Style.Size; set => SetForm(ref m_Style.Size, Math.Max(value, 1)); }
    public bool Bold { get => m_Style.Bold; set => SetForm(ref m_Style.Bold, value); }
    public bool Italic { get => m_Style.Italic; set => SetForm(ref m_Style.Italic, value); }
    public Alignment Alignment { get => m_Style.Alignment; set => SetForm(ref m_Style.Alignment, value); }

    /// <summary>Distance between lines, 1 is normal.</summary>
    public float LineSpacing { get => m_Style.LineSpacing; set => SetForm(ref m_Style.LineSpacing, value); }

    /// <summary>Added behind each character.</summary>
    public float Spacing { get => m_Style.Spacing; set => SetForm(ref m_Style.Spacing, value); }

    /// <summary>Begins a new line where the rectangle ends.</summary>
    public bool Wrap { get => m_Style.Wrap; set => SetForm(ref m_Style.Wrap, value); }

    /// <summary>What happens to text that needs more room.</summary>
    public Overflow Overflow { get => m_Style.Overflow; set => SetForm(ref m_Style.Overflow, value); }

    /// <summary>Tags such as color and size are followed. Off for what players write.</summary>
    public bool Rich { get => m_Style.Rich; set => SetForm(ref m_Style.Rich, value); }

    /// <summary>Takes the largest size between the two that fits.</summary>
    public bool BestFit { get => m_Style.BestFit; set => SetForm(ref m_Style.BestFit, value); }
    public float SmallestSize { get => m_Style.SmallestSize; set => SetForm(ref m_Style.SmallestSize, value); }
    public float LargestSize { get => m_Style.LargestSize; set => SetForm(ref m_Style.LargestSize, value); }

    /// <summary>Width of the outline in canvas units; 0 for none.</summary>
    public float Outline { get => m_Effects.Outline; set => Set(ref m_Effects.Outline, value); }
    public Color OutlineColor { get => m_Effects.OutlineColor; set => Set(ref m_Effects.OutlineColor, value); }

    /// <summary>Where the shadow falls, y upwards; zero for none.</summary>
    public Vector2 Shadow { get => m_Effects.Shadow; set => Set(ref m_Effects.Shadow, value); }
    public Color ShadowColor { get => m_Effects.ShadowColor; set => Set(ref m_Effects.ShadowColor, value); }

    /// <summary>Finds the picture for a word in square brackets.</summary>
    public void SetPictures(Func<string, Sprite?>? find) => SetForm(ref m_Style.Pictures, find);

    /// <summary>The length of the word that it would show as a picture at this place; 0 for none.</summary>
    internal int PictureAt(string text, int at) => TextTags.PictureAt(text, at, m_Style)?.Length ?? 0;

    /// <summary>The width of its longest line when nothing makes it begin another.</summary>
    public float PreferredWidth
    {
        get
        {
            if (m_Width < 0) m_Width = MathF.Ceiling(TextLayout.Measure(Value, m_Style).X);
            return m_Width;
        }
    }

    /// <summary>The height that it needs at its present width.</summary>
    public float PreferredHeight => HeightAt(Owner.Size.X);

    /// <summary>The text as it is set in its rectangle now.</summary>
    public TextLayout Layout
    {
        get
        {
            Vector2 size = Owner.Size;
            if (m_LaidOut != size) m_Layout.Set(Value, m_Style, size);
            m_LaidOut = size;
            return m_Layout;
        }
    }

    public SizeWish Wish(int axis) => new(Preferred: axis == 0 ? PreferredWidth : HeightAt(Owner.CurrentSize().X));

    /// <summary>A text comes whole. While a picture of its characters is missing, the others would be holes and blots.</summary>
    protected internal sealed override void Build(MeshBuilder mesh)
    {
        if (Value.Length == 0) return;
        if (m_Layout.Awaits) Reform();
        int missed = RenderBudget.Missed;
        AddCharacters(mesh);
        if (RenderBudget.Missed != missed) mesh.Clear();
        if (m_Layout.Awaits) Changed();
    }

    private protected virtual void AddCharacters(MeshBuilder mesh) =>
        TextMesh.Add(mesh, Layout, Owner.Corner + new Vector2(0, Owner.Size.Y), Tinted, m_Effects);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Engine.Layout.Changed(Owner);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Engine.Layout.Changed(Owner);
    }

    float HeightAt(float width)
    {
        if (m_HeightAt == width) return m_Height;
        m_HeightAt = width;
        return m_Height = MathF.Ceiling(TextLayout.Measure(Value, m_Style, width).Y);
    }

    void SetForm<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Reform();
    }

    void Reform()
    {
        m_LaidOut = new Vector2(-1);
        m_Width = m_HeightAt = -1;
        Changed();
        if (Running) Engine.Layout.Changed(Owner);
    }
}
