using GameMessages;

namespace Game;

/// <summary>The titles on a space's first tab: those that the player puts on show, and the worn one beside the name.</summary>
public class MySpaceHomeTitle : Component
{
    public List<TitleArt> m_TitleItems;
    public TitleArt m_UseTitleItem;

    /// <summary>Holds those on show, and is hidden without any.</summary>
    public SceneObject m_Block;

    HttpResponsePlayerInfo? m_PlayerInfo;

    public void SetInfo(HttpResponsePlayerInfo info)
    {
        m_PlayerInfo = info;
        Draw();
    }

    protected override void OnEnabled() => Titles.ListenToChanges(this.WhileShown(), Draw);

    void Draw()
    {
        foreach ((int i, TitleArt slot) in m_TitleItems.Index()) slot.Show(Titles.OnShow(m_PlayerInfo, i));
        m_Block.SetActive(m_TitleItems.Exists(static slot => slot.Owner.ActiveSelf));
        m_UseTitleItem.Show(Titles.Worn(m_PlayerInfo));
    }
}
