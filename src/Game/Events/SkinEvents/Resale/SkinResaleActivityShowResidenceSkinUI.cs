/*
 * Lists the given skins as moving previews, each with its name, a background by quality and a mark
 * if it is owned. SetInfo fills the list and can be called again with other skins.
 */
namespace Game;

/// <summary>Skins side by side, such as those of one family.</summary>
public class SkinResaleActivityShowResidenceSkinUI : UIEventListener, IExample
{
    public SceneObject m_ShowParent;
    public SkinResaleActivityShowSkinItem m_ShowPrefab;
    public UIScrollRect m_UIScrollRect;

    public void SetInfo(List<int> skins)
    {
        m_ShowParent.Fill(m_ShowPrefab, skins, static (item, id) => item.SetInfo(id));
        // Comes after filling, so that a new list starts at its beginning, wherever the last one
        // was left.
        m_UIScrollRect.JumpToStart();
    }

    void IExample.ShowExample() => SetInfo(SkinItems.OfFamily(16));
}

/// <summary>A swaying snake with its name.</summary>
public class SkinResaleActivityShowSkinItem : Component
{
    public SlitherPreviewUI m_Preview;
    public Text m_SkinName;

    /// <summary>By quality.</summary>
    public UIStateImage m_SkinNameBgStatus;
    public SceneObject m_SkinOwnMark;

    public void SetInfo(int id)
    {
        SkinInfo skin = LocalResources.SkinTable.Get(id);
        m_SkinOwnMark.SetActive(LocalPlayerDatabase.IsSkinOwned(id));
        m_SkinName.Value = skin.Name;
        m_SkinNameBgStatus.State = skin.Quality;
        // Id 0 starts no preview, though its name and marks are still set.
        if (id != 0) m_Preview.PreviewSkins(id, 0, 0, 0, 0, 0);
    }
}
