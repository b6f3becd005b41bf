using System.Numerics;

namespace Engine;

[Serializable]
public sealed class DropdownOption
{
    public string Text = "";
    public Sprite? Image;
}

/// <summary>Shows the chosen one of several options; a click opens the list of all.</summary>
public class Dropdown : Selectable, IPointerClick
{
    /// <summary>Closes the list when anything else is clicked, the dropdown itself too.</summary>
    sealed class Outside : Component, IPointerClick
    {
        public Dropdown? Of;
        public void OnPointerClick(PointerEvent pointer) => Of?.Close();
    }

    /// <summary>Above everything else of the canvas.</summary>
    const int c_ListOrder = 10_000;

    static Dropdown? s_Opened;

    int m_Value;
    SceneObject? m_Outside;
    float? m_MostHeight;
    Vector2? m_OpenedIn;

    public List<DropdownOption> Options = [];

    // The list hangs on it and would grow and shrink with it.
    public Dropdown() => PressedScale = 1;

    /// <summary>Shows the chosen option.</summary>
    public Text? Caption;

    /// <summary>Shown while it is open, below the dropdown or above it, where there is room.</summary>
    public SceneObject? List;

    /// <summary>Copied for each option; it stays the first child of the list's content, switched off.</summary>
    public DropdownRow? Row;

    /// <summary>Told when another option is chosen, also by code.</summary>
    public Signal<int> ValueChanged = new();

    public bool IsOpen => m_Outside.Alive();

    SceneObject? Screen => Canvas.Of(Owner)?.Owner;

    public int Value
    {
        get => m_Value;
        set
        {
            int before = m_Value;
            SetSilently(value);
            if (Created && m_Value != before) ValueChanged.Raise(m_Value);
        }
    }

    /// <summary>Escape closes the list and not the page around it, so this comes before all other hooks of the frame.</summary>
    internal static void RunFrame()
    {
        if (s_Opened is not { IsOpen: true } opened) return;
        bool isLeft = Input.Pressed(Key.Escape);
        if (isLeft) Input.Take(Key.Escape);
        // The list's place was chosen for the window as it was then.
        if (isLeft || opened.m_OpenedIn != opened.Screen?.Size) opened.Close();
    }

    /// <summary>Changes it without telling anybody.</summary>
    public void SetSilently(int value)
    {
        m_Value = Created ? Math.Clamp(value, 0, Math.Max(Options.Count - 1, 0)) : value;
        ShowCaption();
    }

    /// <summary>Replaces all options and shows the first.</summary>
    public void SetOptions(IEnumerable<string> texts)
    {
        Close();
        Options = [.. texts.Select(static text => new DropdownOption { Text = text })];
        SetSilently(0);
    }

    /// <summary>To call after the options were changed.</summary>
    public void ShowCaption() => Caption?.Value = Options.ElementAtOrDefault(m_Value)?.Text;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsInteractable) return;
        TellClicked();
        Open();
    }

    public void Open()
    {
        if (IsOpen || List == null || Row?.Owner.Parent is not { } content) return;
        m_Outside = new SceneObject("Outside", Owner) { Size = new Vector2(2 * Canvas.Width) };
        m_Outside.Add<Canvas>().Order = c_ListOrder;
        m_Outside.Add<TouchArea>();
        m_Outside.Add<Outside>().Of = this;

        Row.Owner.SetActive(false);
        Row.Owner.SiblingIndex = 0;
        for (int i = 0; i < Options.Count; i++) AddRow(content, i);
        List.GetOrAdd<Canvas>().Order = c_ListOrder + 1;
        List.SetActive(true);
        PlaceList(List);
        m_OpenedIn = Screen?.Size;
        s_Opened = this;
    }

    public void Close()
    {
        if (!IsOpen) return;
        m_Outside!.Destroy();
        List?.SetActive(false);
        if (Row?.Owner.Parent is not { } content) return;
        while (content.Children.Count > 1) content.Children[^1].Destroy();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!IsOpen) List?.SetActive(false);
        ShowCaption();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    void AddRow(SceneObject content, int index)
    {
        DropdownRow row = Row!.Copy(content);
        row.Show(Options[index], index == m_Value);
        row.Clicked.Add(() =>
        {
            Close();
            Value = index;
        });
        row.Owner.SetActive(true);
    }

    /// <summary>As high as its options, but no higher than it was made, and scrolled to the chosen one.</summary>
    void PlaceList(SceneObject list)
    {
        var scroll = list.Get<ScrollRect>();
        if (scroll?.Content is { } rows)
            list.Size = list.Size with { Y = Math.Min(m_MostHeight ??= list.Size.Y, rows.Size.Y + list.Size.Y - scroll.View.Size.Y) };

        float below = Stand(list, below: true), above = below > 0 ? Stand(list, below: false) : 0;
        if (below > 0 && above > 0)
        {
            // Neither side has room for all of it.
            if (below < above) Stand(list, below: true);
            list.Size = list.Size with { Y = list.Size.Y - Math.Min(below, above) };
        }

        if (scroll?.Content is not { } content) return;
        float hidden = content.Size.Y - scroll.View.Size.Y, chosen = (m_Value + .5f) / Options.Count * content.Size.Y;
        scroll.VerticalNormalizedPosition = hidden > 0 ? 1 - Math.Clamp((chosen - scroll.View.Size.Y / 2) / hidden, 0, 1) : 1;
    }

    /// <summary>Puts the list below or above, and answers by how much it leaves the screen there.</summary>
    float Stand(SceneObject list, bool below)
    {
        float edge = below ? 0 : 1;
        (list.AnchorMin, list.AnchorMax) = (list.AnchorMin with { Y = edge }, list.AnchorMax with { Y = edge });
        list.Pivot = list.Pivot with { Y = 1 - edge };
        list.AnchoredPosition = list.AnchoredPosition with { Y = 0 };
        if (Screen is not { } screen) return 0;
        float bottom = screen.ToLocal(list.ToScene(list.Corner)).Y, top = screen.ToLocal(list.ToScene(list.Corner + list.Size)).Y;
        return below ? screen.Corner.Y - bottom : top - screen.Corner.Y - screen.Size.Y;
    }
}
