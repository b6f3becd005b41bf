/*
 * Draws one picture that can be chosen as the head, and acts on a click on it. ShowIcon and
 * ShowPhoto fill the same fields and then call Show, which reads them and so has to come last.
 * ChangeIcon later works from what they left there.
 */
namespace Game;

/// <summary>A picture that could be the player's head.</summary>
public class MyHeadPageItem : Component
{
    /// <summary>The first three are those of a photo's review.</summary>
    public enum Choice { InReview, Rejected, Selectable, Current }

    const float c_UnownedAlpha = .6f;

    public UIState<Choice> m_State;

    /// <summary>One of the two is shown: a photo, or one of the game's own pictures.</summary>
    public RemoteTexture m_HeadIcon;
    public Image m_LocalIcon;
    public SceneObject m_RedPoint, m_Lock;
    public Text m_Charm, m_Name;

    int m_Type, m_Id;
    string m_Icon = "";

    /// <summary>How to get it; null when it is the player's.</summary>
    string? m_GetTips;
    VoidCallback? OnHeadPageItemClick;

    public void ShowIcon(HeadIconInfo icon, bool isNew, VoidCallback onChosen)
    {
        bool owned = MyHeadPage.OwndHeadIcon(icon.Id);
        (m_Type, m_Id, m_Icon) = (PhotoAlbum.LocalIcon, icon.Id, $"{icon.Id}");
        m_GetTips = owned ? null : icon.GetTips;
        OnHeadPageItemClick = onChosen;
        (m_LocalIcon.Sprite, m_LocalIcon.Grey) = (SpriteSource.Inst.FindSprite(icon.Texture), !owned);
        m_LocalIcon.Color = new Color(1, 1, 1, owned ? 1 : c_UnownedAlpha);
        Show(Choice.Selectable, icon.Name, icon.Charm, isNew);
    }

    public void ShowPhoto(AlbumPhoto photo)
    {
        (m_Type, m_Id, m_Icon) = (PhotoAlbum.PhotoIcon, photo.Id, photo.Icon);
        m_GetTips = null;
        // Drops what ShowIcon may have left on this item, so a photo never runs the callback of a
        // picture.
        OnHeadPageItemClick = null;
        m_HeadIcon.SetTexture(photo.Icon, null);
        // Photo states above Selectable are cut down to it: 3 becomes 2, so Current can't come
        // from the photo's own state.
        Show((Choice)Math.Min((int)photo.State, (int)Choice.Selectable), "", 0, false);
    }

    public void ChangeIcon()
    {
        // The tip is tested first because a picture that isn't owned is Selectable too, and would
        // otherwise be sent as the new head.
        if (m_GetTips != null) UILobby.Current?.ShowTips(m_GetTips);
        else if (m_State.State == Choice.Selectable) PhotoAlbum.ChangeIcon(m_Type, m_Id, m_Icon, OnHeadPageItemClick);
    }

    void Show(Choice state, string name, int charm, bool isNew)
    {
        // A match with the present icon outranks the given state, and ChangeIcon then does nothing
        // on a click.
        m_State.State = m_Icon == LocalPlayerDatabase.PlayerInfo?.publicInfo?.icon ? Choice.Current : state;
        m_HeadIcon.Owner.SetActive(m_Type == PhotoAlbum.PhotoIcon);
        m_LocalIcon.Owner.SetActive(m_Type == PhotoAlbum.LocalIcon);
        m_Lock.SetActive(m_GetTips != null);
        m_RedPoint.SetActive(isNew);
        m_Name.Value = name;
        // Hides the parent, and with it whatever stands around the number; photos pass 0 and so
        // show no charm.
        m_Charm.Owner.Parent!.SetActive(charm > 0);
        m_Charm.Value = NumberText.Of(charm);
    }
}
