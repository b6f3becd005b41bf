namespace Game;

/// <summary>An entry of any of the editors' lists: a picture, a caption or both, or the plus that adds one.</summary>
public class EditorTile : Component
{
    public readonly record struct Entry(Action OnClick, Texture? Picture = null, string Caption = "", bool Chosen = false, Action? OnRemove = null);

    public RawImage m_Img;
    public Text m_Caption;
    public SceneObject m_AddImg, m_Select, m_Remove;

    Entry m_Entry;

    /// <summary>The plus comes last, where something can be added.</summary>
    public static void Fill(SceneObject list, EditorTile template, IEnumerable<Entry> entries, Action? onAdd) =>
        list.Fill(template, onAdd == null ? entries : entries.Append(new Entry(onAdd)), static (tile, entry) => tile.SetInfo(entry));

    /// <summary>Scrolls a list to one of its entries.</summary>
    public static void Reveal(SceneObject list, int index) => list.GetAbove<UIScrollRect>()?.ScrollToItem(Math.Max(index, 0), tween: false);

    public void OnSelectClick() => m_Entry.OnClick();
    public void OnRemoveClick() => m_Entry.OnRemove?.Invoke();

    void SetInfo(Entry entry)
    {
        m_Entry = entry;
        m_Img.Texture = entry.Picture;
        m_Img.Owner.SetActive(entry.Picture != null);
        m_Caption.Value = entry.Caption;
        m_AddImg.SetActive(entry is { Picture: null, Caption: "" });
        m_Select.SetActive(entry.Chosen);
        m_Remove.SetActive(entry.OnRemove != null);
    }
}
