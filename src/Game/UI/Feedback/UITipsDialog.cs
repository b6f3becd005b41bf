namespace Game;

/// <summary>A tooltip: a bubble that points at a widget. It stays on the screen: where there is no room above the widget it goes below.</summary>
public class UITipsDialog : Component, IExample
{
    /// <summary>The bubble, and what it points with; its pivot is the tip.</summary>
    public SceneObject m_Frame, m_Anchor;
    public Text m_Text;
    public SceneObject? m_TitleContainer;
    public Text? m_Title;

    /// <summary>The gap between the pointer and the bubble, above and below the widget.</summary>
    public float m_FrameOffset, m_FrameOffsetFlip;
    public Vector2 m_AnchorOffset;

    /// <summary>Follows a widget that moves.</summary>
    public bool m_UpdateEveryFrame;

    [NonSerialized] public SceneObject? m_AnchorTarget;
    [NonSerialized] public Vector2 m_Offset;

    /// <summary>The bubble is below.</summary>
    [NonSerialized] public bool m_Flip;

    /// <summary>Without a target the offset counts from the middle of the screen.</summary>
    public void Show(string msg, string? title, Vector2 offset, SceneObject? anchorTarget, bool flip)
    {
        (m_AnchorTarget, m_Offset, m_Flip) = (anchorTarget, offset, flip);
        Owner.SetActive(true);
        m_Text.Value = DropItemUI.OnPaper(msg.Replace("<br>", "\n"));
        m_TitleContainer?.SetActive(!string.IsNullOrEmpty(title));
        m_Title?.Value = title;
        if (!Place(flip)) Place(m_Flip = !flip);
        if (Owner.Get<UITweenElement>() is { } tween && UILobby.Current is { } lobby)
        {
            tween.DeActiveUI(lobby.TweenManager);
            tween.ActiveUI(lobby.TweenManager);
        }
    }

    public void Hide()
    {
        if (Owner.Get<UITweenElement>() is { } tween && UILobby.Current is { } lobby) tween.DeActiveUI(lobby.TweenManager);
        else Owner.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        if (m_UpdateEveryFrame && m_AnchorTarget.Alive()) Place(m_Flip);
    }

    void IExample.ShowExample() => Show("按住就能看到说明，松开就收起来。", "小提示", default, null, false);

    /// <summary>False when the bubble does not fit on that side.</summary>
    bool Place(bool below)
    {
        float side = below ? -1 : 1;
        Vector2 at = m_Offset + m_AnchorOffset, room = Owner.Size, size = m_Frame.Size;
        m_Anchor.Scale = new(1, side, 1);
        if (m_AnchorTarget is { } target && target.Alive())
            m_Anchor.Position = new(target.ToScene(target.Center + at + new Vector2(0, side * target.Size.Y / 2)), 0);
        else m_Anchor.AnchoredPosition = at;

        float tip = m_Anchor.AnchoredPosition.Y, y = below ? tip - m_Anchor.Size.Y - m_FrameOffsetFlip : tip + m_Anchor.Size.Y + m_FrameOffset;
        float most = Math.Max(0, (room.X - size.X) / 2);
        m_Frame.Pivot = new(.5f, below ? 1 : 0);
        m_Frame.AnchoredPosition = new(Math.Clamp(m_Anchor.AnchoredPosition.X, -most, most), y);
        return below ? y - size.Y >= -room.Y / 2 : y + size.Y <= room.Y / 2;
    }
}
