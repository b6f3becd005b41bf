namespace Game;

/// <summary>Short lines that push each other aside and go by themselves.</summary>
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
        item.GetBelow<Text>(inactiveToo: true)?.Value = msg;
        m_Items.RemoveAll(static old => !old.Alive());
        // What is said again, as after a double click, stands there once.
        if (m_Items.Count > 0 && m_Items[0].GetBelow<Text>()?.Value == msg) Remove(0);
        while (m_Items.Count > 0 && m_Items.Count >= m_MaxCount) Remove(m_Items.Count - 1);
        m_Items.Insert(0, item);
        for (int i = 0; i < m_Items.Count; i++) m_Items[i].AnchoredPosition = m_Items[i].AnchoredPosition with { Y = i * m_ItemOffset };
    }

    void IExample.ShowExample()
    {
        Show("金币不够");
        Show("已经放进背包了");
    }

    protected override void OnStart() => m_TipsItemTemplate.SetActive(false);

    void Remove(int index)
    {
        m_Items[index].Destroy();
        m_Items.RemoveAt(index);
    }
}
