/*
 * Keeps the photo list of the shown player and draws the page that m_UIPageSelector points at,
 * with its picture and praises.
 */
using GameMessages;

namespace Game;

// The player's photos, one at a time.
public partial class PlayerDetailUI
{
    public UIPageSelector m_UIPageSelector;
    public RemoteTexture m_RemoteTexture;
    public SceneObject m_EmptyPhotoText;
    public PhotoPraise m_Praised;

    HttpResponsePhotoList? m_Photos;

    int PhotoCount => m_Photos?.fullURL?.Length ?? 0;
    /// <summary>
    /// Pages count from 1 and the lists from 0, so page 3 shows entry 2.
    /// </summary>
    int ShownPhoto => m_UIPageSelector.CurrentNum - 1;

    void ShowPhotos(HttpResponsePhotoList? photos)
    {
        m_Photos = photos;
        m_EmptyPhotoText.SetActive(photos != null && PhotoCount == 0);
        // If SetPageNum returns false the page is drawn by hand, or the last player's photo would
        // stay.
        if (!m_UIPageSelector.SetPageNum(1, PhotoCount)) OnPageChange();
    }

    void OnPageChange()
    {
        m_Praised.Owner.SetActive(PhotoCount > 0);
        m_RemoteTexture.SetTexture(m_Photos?.fullURL.At(ShownPhoto), null);
        if (m_Photos != null && PhotoCount > 0) m_Praised.SetInfo(m_RoleID, m_Photos.id, m_Photos.praisedTimes, m_Photos.isPraised, ShownPhoto);
    }
}
