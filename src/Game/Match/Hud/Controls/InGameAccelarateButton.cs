namespace Game;

/// <summary>
/// Lets the own snake boost while it is held, or from one tap to the next if the player prefers that. The right mouse button and the
/// space key do the same.
/// </summary>
public class InGameAccelarateButton : Selectable
{
    public static InGameAccelarateButton? Inst { get => field.IfAlive(); private set; }

    /// <summary>Lies over it while a skill forbids boosting.</summary>
    public SceneObject? m_ForbidImage;

    /// <summary>Boosts although nobody holds it.</summary>
    [NonSerialized] public bool m_AccelaratingOpened;
    [NonSerialized] public bool m_AccelarateForbidden;
    [NonSerialized] public Sprite? m_NormalSprite;

    Image? m_Image;

    /// <summary>The life that has heard of what is held since the one before.</summary>
    PlayerController? m_Asked;

    public void SetAccelarating(bool accelarate) => PlayerController.Inst?.SetAccelarating(accelarate);

    public void ForbidAccelarating(bool forbid)
    {
        m_AccelarateForbidden = forbid;
        Interactable = !forbid;
        m_ForbidImage?.SetActive(forbid);
        if (!forbid) return;
        m_AccelaratingOpened = false;
        SetAccelarating(false);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        OnPointerDown();
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        OnPointerUp();
    }

    public void OnPointerDown()
    {
        if (!m_AccelarateForbidden) SetAccelarating(true);
    }

    public void OnPointerUp()
    {
        if (GameSettings.Inst.AccelarateEnable) m_AccelaratingOpened = !m_AccelaratingOpened;
        if (!GameSettings.Inst.AccelarateEnable || !m_AccelaratingOpened) SetAccelarating(false);
    }

    protected override void OnCreated()
    {
        Inst = this;
        GameSettings.Inst.OnAccelarateChanged.Add(EndTapped);
    }

    protected override void OnStart()
    {
        m_Image = Owner.Get<Image>();
        m_NormalSprite = m_Image?.Sprite;
        m_ForbidImage?.SetActive(false);
        PlayerController.OnPlayerRespawn.Add(Release);
        PlayerController.OnPlayerDead.Add(Release);
    }

    protected override void OnFrame()
    {
        if (PlayerController.Inst is { } own && own != m_Asked && own.Slither.Score > own.m_MinAccelarateScore)
        {
            m_Asked = own;
            if (Input.Held(MouseButton.Right) || Input.Held(Key.Space) || State == SelectableState.Pressed) SetAccelarating(true);
        }
        if (Input.Pressed(MouseButton.Right) || Input.Pressed(Key.Space)) SetAccelarating(true);
        if (Input.Released(MouseButton.Right) || Input.Released(Key.Space))
        {
            // The next tap is to boost again.
            Release();
            SetAccelarating(false);
        }
        if (m_Image == null) return;
        bool boosts = InGameScene.Inst is { IsGameOver: false } && PlayerController.Inst is { } player && player.GetAccelarating();
        m_Image.Sprite = boosts ? PressedSprite : m_NormalSprite;
    }

    void Release() => m_AccelaratingOpened = false;

    /// <summary>Who wants to hold the button again holds nothing yet.</summary>
    void EndTapped()
    {
        if (!m_AccelaratingOpened || GameSettings.Inst.AccelarateEnable) return;
        Release();
        SetAccelarating(false);
    }
}
