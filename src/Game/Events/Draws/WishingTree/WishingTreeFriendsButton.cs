namespace Game;

/// <summary>Slides the list of friends in and out at the side of the garden.</summary>
public class WishingTreeFriendsButton : UIEventListener
{
    public SceneObject m_Panel, m_Arrow;
    public WishingTreeFriendsList m_list;
    public float m_TweenDuration = .3f;

    /// <summary>Closed, and open.</summary>
    public int start_preferredWidth = 90, end_preferredWidth = 815;

    Tween m_Slide;
    bool m_Open;

    public override void OnEnterUI(int param)
    {
        SetOpen(true);
        m_Slide.Complete();
    }

    /// <summary>Opens or closes the list of friends, also while it still slides.</summary>
    public void OnClick() => SetOpen(!m_Open);

    void SetOpen(bool open)
    {
        m_Open = open;
        m_Arrow.Rotation = open ? 0 : 180;
        m_list.Owner.SetActive(true);
        if (open) m_list.ShowUI();
        m_Slide.Kill();
        m_Slide = this.Animate(m_Panel.SizeDelta.X, open ? end_preferredWidth : start_preferredWidth, m_TweenDuration,
            width => m_Panel.SizeDelta = m_Panel.SizeDelta with { X = width }).OnComplete(() => m_list.Owner.SetActive(open));
    }
}
