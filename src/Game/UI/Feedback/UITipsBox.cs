namespace Game;

/// <summary>Toasts: short lines that push each other aside and go by themselves.</summary>
public class UITipsBox : Component, IExample
{
    /// <summary>Ends itself some time after it was made.</summary>
    public SceneObject m_TipsItemTemplate;
    public int m_MaxCount = 5;

    /// <summary>From one line to the next.</summary>
    public float m_ItemOffset;

    /// <summary>Where they stand while a page or popup is open, if that is somewhere else.</summary>
    public SceneObject? m_OverPages;

    /// <summary>The newest first.</summary>
    [NonSerialized] public List<SceneObject> m_Items = [];

    public bool IsShowing => m_Items.Count > 0 && m_Items[0].Alive();

    public void Show(string msg)
    {
        SceneObject item = m_TipsItemTemplate.Copy(UILobby.Current?.Top == null ? Owner : m_OverPages ?? Owner);
        item.SetActive(true);
        if (item.GetBelow<Text>(inactiveToo: true) is { } text)
        {
            text.Value = msg;
            Fit(item, text);
        }
        m_Items.RemoveAll(static old => !old.Alive());
        // What is said again, as after a double click, stands there once.
        if (m_Items.Count > 0 && m_Items[0].GetBelow<Text>()?.Value == msg) Remove(0);
        while (m_Items.Count > 0 && m_Items.Count >= m_MaxCount) Remove(m_Items.Count - 1);
        m_Items.Insert(0, item);
        if (UILobby.Current?.Top?.Owner.GetBelow<Lettering>() is { } title) StepAside(item, title);
        for (int i = 0; i < m_Items.Count; i++) m_Items[i].AnchoredPosition = m_Items[i].AnchoredPosition with { Y = i * m_ItemOffset };
    }

    /// <summary>What is too long for the place between its neighbours gets smaller letters.</summary>
    static void Fit(SceneObject line, Text text)
    {
        const float SmallestFont = 26;
        float beyond = line.Size.X - line.Parent!.Size.X;
        if (beyond > 0) text.FontSize = Math.Max(SmallestFont, text.FontSize * (1 - beyond / text.Owner.Size.X));
    }

    /// <summary>A line goes to the left of a lettered title that reaches up to it.</summary>
    static void StepAside(SceneObject line, Lettering title)
    {
        // The title may still be growing.
        const float Gap = 72;
        if (title.Layout.Lines is not [var first, ..]) return;
        SceneObject place = title.Owner;
        Vector2 corner = line.ToScene(line.Corner), end = line.ToScene(line.Corner + line.Size), titleCorner = place.ToScene(place.Corner + new Vector2(first.Left, 0)),
            titleEnd = place.ToScene(place.Corner + new Vector2(first.Left + first.Width, place.Size.Y));
        if (corner.Y < titleEnd.Y && end.Y > titleCorner.Y && corner.X < titleEnd.X && end.X > titleCorner.X)
            line.AnchoredPosition += new Vector2(titleCorner.X - Gap - end.X, 0);
    }

    void IExample.ShowExample()
    {
        Show("金币不够");
        Show("已经放进背包了");
    }

    protected override void OnStart() => m_TipsItemTemplate.SetActive(false);

    protected override void OnEnabled() => this.WhileShown().Listen(UILobby.OnUIEntered, GoOverPages);

    /// <summary>A line that stands where the screen that has just come has its buttons, such as "press again" below the question that follows.</summary>
    void GoOverPages()
    {
        if (m_OverPages == null) return;
        foreach (SceneObject line in m_Items)
            if (line.Alive()) line.SetParent(m_OverPages, keepWorldPlacement: false);
    }

    void Remove(int index)
    {
        m_Items[index].Destroy();
        m_Items.RemoveAt(index);
    }
}
