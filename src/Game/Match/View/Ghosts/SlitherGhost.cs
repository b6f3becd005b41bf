using GameMessages;

namespace Game;

/// <summary>Within a snake of a mode with ghosts: while its name says that it is one, a figure
/// floats in its place, first shielded, then with its time running out.</summary>
public class SlitherGhost : GameNetBehaviour
{
    public enum SurvivalState { NORMAL, GHOST, DEAD }

    /// <summary>Plays "SnakeToGhost" and "GhostToSnake".</summary>
    public Animator m_SlitherAnim;

    /// <summary>Goes along with the head, and holds all of a ghost.</summary>
    public SceneObject m_Ghost;
    public SceneObject GhostParent, m_Life;
    public SpriteRenderer m_Protection, m_Progress, m_ProgressBg;
    public UISpriteRendererProgressBar m_Bar;

    /// <summary>For a mate, and for anybody else.</summary>
    public Color[] m_SideColors;
    public Particles m_ProtectionEndPS, m_GhostDiePS, m_RevivedPS;
    public InGameArtNum m_LifeCount;

    /// <summary>Seconds before its end at which the shield begins to fade.</summary>
    public int m_ProtectionDispearTime = 3;

    Slither m_Slither;
    GhostAnimator? m_Anim;
    int m_CdEnd, m_GhostDuration, m_ProtectionEnd, mGhostSkin = -1, m_Second;
    uint m_ID;

    /// <summary>Of the server's second, whose clock knows no less.</summary>
    float m_Fraction;
    bool m_IsDirty, m_IsFading, m_Warns;

    /// <summary>The snake was never seen alive, so nothing bursts when it turns out a ghost.</summary>
    bool m_StartWithGhost = true;

    public bool IsGhost { get; private set; }

    Vector3 HeadPosition => (m_Slither.Body.m_Head ?? Owner).Position;
    bool IsOwn => m_ID == InGameScene.Inst?.PlayerID;
    bool IsMate => GameRuntimeMP.TeamBattleRoyaleMode ? GameRuntimeMP.IsTeamMate(m_ID) : GameRuntimeMP.BiohazardMode;

    public override void OnNameSync(RpcNameSync msg) => m_IsDirty = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_Slither = Owner.GetAbove<Slither>()!;
        m_Life.SetActive(!GameRuntimeMP.BiohazardMode);
        m_Ghost.SetActive(false);
    }

    /// <summary>A snake's object is used again for another.</summary>
    protected override void OnDisabled()
    {
        if (IsGhost) m_Slither.Body.m_Opacity = 1;
        Warn(false);
        (IsGhost, m_StartWithGhost, m_IsDirty) = (false, true, true);
        m_Ghost.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        if (m_IsDirty || m_ID != m_Slither.ID) GhostUpdate();
        if (!m_Ghost.ActiveSelf) return;
        SlitherBody body = m_Slither.Body;
        m_Ghost.Position = HeadPosition;
        if (!IsGhost) return;
        body.m_Opacity = 0;
        if (body.Speed.X != 0) m_Anim?.Owner.Scale = new(body.Speed.X > 0 ? 1 : -1, 1, 1);
        ShowTime();
    }

    void GhostUpdate()
    {
        if (InGameSceneMP.Inst?.GetNameInfo(m_Slither.ID) is not { } name) return;
        (m_ID, m_IsDirty) = (m_Slither.ID, false);
        switch ((SurvivalState)Survival.Of(name))
        {
            // A ghost that is infected has no body to come back to, and its name says already what it will be.
            case SurvivalState.NORMAL or SurvivalState.DEAD when IsGhost && m_Slither.Body.Dead:
            case SurvivalState.DEAD when IsGhost:
                IsGhost = m_StartWithGhost = false;
                Play(m_GhostDiePS);
                m_Ghost.SetActive(false);
                Warn(false);
                break;
            case SurvivalState.NORMAL:
                if (IsGhost) Revive();
                m_StartWithGhost = false;
                break;
            case SurvivalState.GHOST:
                (m_CdEnd, m_GhostDuration) = (name.GetReservedValue((int)ParamKey.GhostEndTimeStamp, 0), name.GetReservedValue((int)ParamKey.GhostDuration, 0));
                if (!IsGhost) Haunt(name);
                m_LifeCount.SetNum(name.GetReservedValue((int)ParamKey.LifeCount, 0));
                break;
        }
    }

    void Haunt(NameInfo name)
    {
        if (!m_StartWithGhost) m_Slither.Body.ShowBurst();
        (IsGhost, m_IsFading) = (true, false);
        m_ProtectionEnd = name.GetReservedValue((int)ParamKey.ProtectionDuration, 0) > 0 ? m_CdEnd - m_GhostDuration : 0;
        Warn(IsOwn);
        m_Ghost.SetActive(true);
        int skin = name.GetReservedValue((int)ParamKey.GhostSkinID, 0);
        if (skin != mGhostSkin || m_Anim == null)
        {
            m_Anim?.Owner.Destroy();
            (mGhostSkin, m_Anim) = (skin, GhostAnimator.Make(skin, GhostParent));
        }
        m_Protection.Color = m_Progress.Color = m_SideColors[IsMate ? 0 : 1];
        m_Anim?.SetTeamSprite(IsMate);
        m_Anim?.StartAnimation();
        m_SlitherAnim.Play(IsMate ? "SnakeToGhost" : "Rest");
    }

    void Revive()
    {
        IsGhost = false;
        m_Slither.Body.m_Opacity = 1;
        Play(m_RevivedPS);
        m_SlitherAnim.Play("GhostToSnake");
        Warn(false);
    }

    /// <summary>The red edge of the screen ends with the ghost that began it, whoever is watched by then.</summary>
    void Warn(bool dying)
    {
        if (dying != m_Warns) InGameBattleRoyaleWarningUI.Inst?.Dying(dying);
        m_Warns = dying;
    }

    /// <summary>Called at the end of the animation "GhostToSnake".</summary>
    public void HideGhost() => m_Ghost.SetActive(IsGhost);

    void ShowTime()
    {
        int now = UtcTimeStamp.Now;
        (m_Fraction, m_Second) = (now == m_Second ? Math.Min(m_Fraction + Clock.Delta, 1) : 0, now);
        bool shielded = now < m_ProtectionEnd;
        m_Protection.Owner.SetActive(shielded);
        m_ProgressBg.Owner.SetActive(!shielded && now < m_CdEnd);
        if (!shielded)
        {
            m_Bar.SetProgress(Math.Clamp(m_CdEnd - now - m_Fraction, 0, m_GhostDuration), m_GhostDuration);
            return;
        }
        m_Protection.Color = m_Protection.Color with { a = Math.Min((m_ProtectionEnd - now - m_Fraction) / m_ProtectionDispearTime, 1) };
        if (m_IsFading || m_ProtectionEnd - now > m_ProtectionDispearTime) return;
        m_IsFading = true;
        Play(m_ProtectionEndPS);
    }

    void Play(Particles effect)
    {
        effect.Owner.Position = HeadPosition;
        effect.Owner.SetActive(true);
        effect.Restart();
    }
}
