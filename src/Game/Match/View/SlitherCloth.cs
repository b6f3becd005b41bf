namespace Game;

/// <summary>A jointed figure in place of a snake's head. It plays one clip at a time, and after each returns to the one that loops.</summary>
public class SlitherCloth : Component
{
    [Flags] public enum AnimationType { LobbyIdle = 1, LobbyAppear = 2, Walk = 4, Run = 8, Kill = 16, LobbyRun = 32 }

    /// <summary>What goes with a clip; it is made when first needed.</summary>
    [Serializable]
    public class EffectParam
    {
        public AnimationType type;
        public SceneObject effect;
        [NonSerialized] public SceneObject? effectIns;
    }

    const string c_RunStart = "2_2Run_Ready";

    /// <summary>Snakes of this name stand on a stage, where an entrance has a light behind it.</summary>
    const string c_Stage = "SlitherPreviewCloth";

    public List<EffectParam> m_EffectParams = [];
    public SceneObject? m_ChangeEffect, m_PreviewEffectPrefab, m_ActivityPreviewEffectPrefab;

    /// <summary>An effect that the body carries, and at which of its points.</summary>
    public SceneObject? m_NeckEffect;
    public int NeckEffectBodyPoint = 1;
    public SpriteRenderer? m_Eyes;
    public AudioItem? m_ComboSound, m_AppearSound, m_AppearSound2;

    /// <summary>The clip that loops.</summary>
    [NonSerialized] public AnimationType m_DefaultAnimation;

    List<SpriteRenderer>? m_Parts;
    SceneObject? m_PreviewEffect;
    VoidCallback? m_OnEntered;
    float m_Opacity = 1;
    int m_SortingOrder;
    Sprite? m_Mood;

    /// <summary>Found when first needed: a snake that is still hidden dresses too.</summary>
    Animator Skeleton => field ??= Owner.Get<Animator>()!;

    public string SkeletonAnimationName => Skeleton.Current;

    public float Opacity
    {
        get => m_Opacity;
        set
        {
            if (value == m_Opacity) return;
            m_Opacity = value;
            foreach (SpriteRenderer part in m_Parts ??= Owner.GetAllBelow<SpriteRenderer>(inactiveToo: true))
                part.Color = part.Color.WithAlpha(value);
        }
    }

    public int SortingOrder
    {
        get => m_SortingOrder;
        set
        {
            m_SortingOrder = value;
            foreach (Graphic part in Owner.GetAllBelow<Graphic>(inactiveToo: true)) part.Order = value;
        }
    }

    /// <summary>For as long as it is shown, in place of the faces that its clips make. A smile leaves those.</summary>
    public Hero.Expression Mood { set => m_Mood = value == Hero.Expression.Smile ? null : Hero.FaceOf(value); }

    public static string GetAnimationName(AnimationType type) => type switch
    {
        AnimationType.LobbyIdle => "1_Ready",
        AnimationType.LobbyAppear => "4_Summon",
        AnimationType.Walk => "2_1Walk",
        AnimationType.Run => "2_2Run",
        AnimationType.Kill => "3_Kill",
        AnimationType.LobbyRun => "1_LobbyRun",
        _ => "",
    };

    public void SetAnimation(AnimationType type, bool loop)
    {
        bool setsOff = loop && type == AnimationType.Run && m_DefaultAnimation != AnimationType.Run;
        Play(setsOff ? c_RunStart : GetAnimationName(type));
        if (loop) m_DefaultAnimation = type;
        SwitchEffects(type, isPreview: false);
    }

    /// <summary>Leaves a figure that is on show as it is.</summary>
    public void SetLoopAnimation(AnimationType type)
    {
        if (type != m_DefaultAnimation && m_DefaultAnimation != AnimationType.LobbyRun) SetAnimation(type, true);
    }

    public void SetClothPreviewAnimation()
    {
        m_DefaultAnimation = AnimationType.LobbyRun;
        Play(GetAnimationName(m_DefaultAnimation));
        SwitchEffects(m_DefaultAnimation, isPreview: true);
    }

    public void ComeOnTheStage(VoidCallback? onComplete, bool playActivityEffect)
    {
        m_DefaultAnimation = AnimationType.LobbyRun;
        Play(GetAnimationName(AnimationType.LobbyAppear));
        SwitchEffects(AnimationType.LobbyAppear, isPreview: true);
        m_OnEntered = () =>
        {
            SwitchEffects(m_DefaultAnimation, isPreview: true);
            onComplete?.Invoke();
        };
        m_PreviewEffect?.Destroy();
        SceneObject? light = (playActivityEffect ? m_ActivityPreviewEffectPrefab : null) ?? m_PreviewEffectPrefab;
        m_PreviewEffect = Owner.Parent?.Parent is { } snake && snake.Name.Contains(c_Stage) ? light?.Copy(snake) : null;
        SoundManager.PlayNarrator(Chance.Source.Next(100) % 2 == 1 ? m_AppearSound2 : m_AppearSound);
    }

    public void PlayChangeToClothEffect()
    {
        if (m_ChangeEffect != null) Make(m_ChangeEffect);
        SoundManager.PlayNarrator(m_AppearSound);
    }

    /// <summary>The figure stands still as it was drawn.</summary>
    public void StopAllAnimation()
    {
        (m_DefaultAnimation, m_OnEntered) = (0, null);
        Skeleton.Stop();
        foreach (EffectParam param in m_EffectParams) param.effectIns?.SetActive(false);
    }

    protected override void OnDisabled()
    {
        m_PreviewEffect?.Destroy();
        m_PreviewEffect = null;
        m_Mood = null;
        foreach (EffectParam param in m_EffectParams)
            if (param.type is not (AnimationType.Walk or AnimationType.LobbyRun)) param.effectIns?.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (Skeleton.Playing || m_DefaultAnimation == 0) return;
        VoidCallback? entered = m_OnEntered;
        Play(GetAnimationName(m_DefaultAnimation));
        entered?.Invoke();
    }

    protected override void OnLateFrame()
    {
        if (m_Mood != null) m_Eyes?.Sprite = m_Mood;
    }

    /// <summary>A clip moves only some of the joints, so each begins at rest.</summary>
    void Play(string clip)
    {
        m_OnEntered = null;
        Skeleton.Stop();
        Skeleton.Play(clip);
    }

    /// <summary>The effects of walking go with everything that it does in a match. One that stays on begins anew.</summary>
    void SwitchEffects(AnimationType type, bool isPreview)
    {
        if (type == AnimationType.Run) type = AnimationType.Walk;
        foreach (EffectParam param in m_EffectParams)
        {
            bool on = param.type == type || param.type == AnimationType.Walk && type != AnimationType.LobbyIdle && !isPreview;
            if (on) param.effectIns ??= Make(param.effect);
            param.effectIns?.SetActive(false);
            param.effectIns?.SetActive(on);
        }
    }

    SceneObject Make(SceneObject template)
    {
        SceneObject effect = template.Copy(Owner);
        EngineUtilities.SetLayer(effect, Owner.Layer);
        foreach (Graphic part in effect.GetAllBelow<Graphic>(inactiveToo: true)) part.Order = m_SortingOrder;
        return effect;
    }
}
