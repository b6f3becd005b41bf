using GameMessages;

namespace Game;

/// <summary>A photo with what there is to know about it: in review, refused, or the player's head.</summary>
public class MyPhotoItem : Component
{
    public RemoteTexture m_Icon;
    public SceneObject m_StateInReview, m_StateReviewRejected, m_StateActiveIcon;

    /// <summary>Only the small ones are selected.</summary>
    public SceneObject? m_Selected;

    Action? m_OnClick;

    public void Show(AlbumPhoto photo, string url, bool isHead)
    {
        if (m_Icon.m_URL != url || m_Icon.GetTexture() == null) m_Icon.SetTexture(url, null);
        m_StateInReview.SetActive(photo.State == PhotoReviewState.InReview);
        m_StateReviewRejected.SetActive(photo.State == PhotoReviewState.Rejected);
        m_StateActiveIcon.SetActive(isHead);
    }

    public void Offer(bool selected, Action onClick)
    {
        m_Selected?.SetActive(selected);
        m_OnClick = onClick;
    }

    public void OnClick() => m_OnClick?.Invoke();
}
