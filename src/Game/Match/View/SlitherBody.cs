using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Interpolates between the points that a snake's server tells of: this is the smooth body that is seen. It keeps three lines: what was told,
/// the curve through it, and the drawn points, which move by themselves and follow the curve in every frame.
/// </summary>
public partial class SlitherBody : Component
{
    /// <summary>What is placed along the body.</summary>
    public SceneObject? m_Head, m_Tail, m_TailPipe, m_Wings, m_Neck;
    public SceneObject? m_DieEffectPrefab, m_ReSpawnEffectPrefab;
    public AudioItem? m_RebornSound, m_DieSoundEffect;

    /// <summary>Pendants by quality.</summary>
    public List<SceneObject> m_HangWidgetPrefabs = [];

    /// <summary>The drawn body moves by itself between two syncs.</summary>
    public bool m_LocalSimulation;

    /// <summary>How fast drawn points follow the curve, each second; the second while boosting.</summary>
    public float m_LinearInterpolationNormal = 1.5f, m_LinearInterpolationFast = 2;

    /// <summary>How fast the velocity follows what was told; 0 takes it over at once.</summary>
    public float m_AngularInterpolationNormal = 25, m_AngularInterpolationFast = 25;

    /// <summary>How much the predicted velocity counts in each frame.</summary>
    public float m_PredictionFactor;

    /// <summary>How fast a tail that became too long draws in; 0 cuts it.</summary>
    public float m_TailInterpolation = 2;

    /// <summary>The squared distance from which on the body jumps instead of following.</summary>
    public float m_MaxSnapDistnace = 8;

    /// <summary>Between two points of the curve, in widths.</summary>
    public float m_DensityInterval = 0.25f;
    public float m_GlowWidth = 1, m_GlowOpacity, m_Opacity = 1;

    /// <summary>How much thicker the snake is drawn than the arena takes it to be.</summary>
    public float m_Plumpness = 1;

    /// <summary>Seconds until a snake that died is taken away.</summary>
    public float m_DieDestroyDelay = 1;

    /// <summary>The light along the body: radians for each unit, strength, start.</summary>
    public Vector3 m_LightParams = new(1, 0.2f, -1.68f);

    /// <summary>The wave in the glow: radians for each unit and for each second, strength, middle.</summary>
    public Vector4 m_GlowParams = new(3, 0.5f, 0.5f, 0.5f);

    protected SlitherMotion? m_Motion;
    readonly List<Vector2> m_TargetPosList = new(100), m_PosList = new(100);
    IList<Vector2>? m_RawBodyPoints;
    Vector2 m_Speed, m_TargetSpeed;
    float m_Width, m_TargetWidth, m_Length;
    bool m_CurveDirty, m_SnapPosition, m_LastInView;

    /// <summary>The length was told, and isn't measured.</summary>
    bool mIsUseDesignLenght;

    /// <summary>Setting it sets what the velocity turns to.</summary>
    public Vector2 Speed { get => m_Speed; set => SetSpeed(value); }
    public Vector2 PredictSpeed { get; set; }
    public float Width => m_Width;

    /// <summary>The width that decides how it turns and how far it sees.</summary>
    public float ArenaWidth => m_Width / m_Plumpness;
    public float Length => m_Length;
    public bool Accelarating { get; set; }

    /// <summary>The controller knows whether the snake boosts. By speed alone, one that a prop hurries would seem to.</summary>
    public bool IsSteeredHere { get; set; }
    public bool Dead { get; private set; }

    /// <summary>In view, with at least a part of its body; or with its head alone.</summary>
    public bool Visible { get; private set; }
    public bool OnlyHead { get; protected set; }

    /// <summary>The drawn points, head first.</summary>
    public List<Vector2> PosList => m_PosList;
    public IList<Vector2>? RawPoints => m_RawBodyPoints;

    /// <summary>The box around the whole body.</summary>
    public AABB2D BodyBounds { get; private set; }

    /// <summary>Counts as in view, whatever the camera sees.</summary>
    public bool DoNotCull { get; set; }

    /// <summary>Seconds that drive its animations, from 0 to 1000.</summary>
    protected float Timer { get; private set; }

    protected override void OnCreated()
    {
        m_HeadSprite = m_Head?.Get<SpriteRenderer>();
        m_TailSprite = m_Tail?.Get<SpriteRenderer>();
        m_Motion = Owner.Get<SlitherMotion>();
        ShowAttachments(false);
        Owner.SetActive(false);
    }

    /// <summary>The head's place comes with the points. A length of 0 is measured.</summary>
    public void SetHead(Vector2 head, Vector2 speed, float length, float width)
    {
        if (m_RawBodyPoints == null) m_Speed = speed;
        m_TargetWidth = width * m_Plumpness;
        if (m_Width == 0) m_Width = m_TargetWidth;
        SetSpeed(IsSteeredHere ? Corrected(speed) : speed);
        if (!IsSteeredHere) Accelarating = speed.LengthSquared() > BoostThreshold();
        mIsUseDesignLenght = length > 0;
        if (mIsUseDesignLenght) m_Length = length;
        TryActivateSelf();
        m_CurveDirty = true;
    }

    /// <summary>
    /// What is told was so a moment ago, now more and now less. A snake that is steered here and turns as its server has it would be
    /// jerked back by that each time, so small differences are made up for little by little, and larger ones the sooner.
    /// </summary>
    Vector2 Corrected(Vector2 told)
    {
        // One minus the cosine of some 15 degrees, from which on all is made up for at once.
        const float Far = .034f, Least = .2f;
        float length = m_Speed.Length() * told.Length();
        return length > 0 ? Heading.Between(m_Speed, told, Math.Max(Least, (1 - Vector2.Dot(m_Speed, told) / length) / Far)) : told;
    }

    /// <summary>Keeps the list itself, head first.</summary>
    public void SetBody(IList<Vector2> points)
    {
        if (m_RawBodyPoints == null)
        {
            if (points.Count < 2)
            {
                Debugger.LogError($"SetBody points.Count zero skinID:{SkinID} role:{LocalDataCenter.MyRoleID}");
                return;
            }
            Appear(points);
        }
        m_RawBodyPoints = points;
        m_CurveDirty = true;
        TryActivateSelf();
        if (Dead || IsGameOver() || m_Head == null) return;
        if (Vector2.DistanceSquared(points[0], HeadPosition) > m_MaxSnapDistnace) m_SnapPosition = true;
    }

    void Appear(IList<Vector2> points)
    {
        const float Short = 1.05f;
        PlaceHead(points[0], m_TargetSpeed);
        if (m_Tail != null) Put(m_Tail, points[^1], m_TargetSpeed, m_Tail.Scale);
        if (m_ReSpawnEffectPrefab != null && m_Length < Short && m_Head != null) PoolSpawner.Spawn(m_ReSpawnEffectPrefab).Position = m_Head.Position;
        SoundManager.PlayOnce(m_RebornSound);
    }

    public void SetBody(Vector2 speed, float width, IList<Vector2> points)
    {
        SetHead(Vector2.Zero, speed, 0, width);
        SetBody(points);
    }

    public void SetSpeed(Vector2 speed)
    {
        m_TargetSpeed = speed;
        if (m_AngularInterpolationNormal == 0) m_Speed = speed;
    }

    /// <summary>Runs a frame's update at once.</summary>
    public void ForceUpdateMesh() => OnFrame();

    /// <summary>Once only: the snake bursts, or leaves the view quietly.</summary>
    public void Die(bool isExitView)
    {
        if (Dead) return;
        Dead = true;
        ShowDieEffect(isExitView);
    }

    public void ShowDieEffect(bool isExitView)
    {
        if (!Owner.Active) return;
        if (isExitView) m_Motion?.ExitView();
        else
        {
            m_Motion?.Die();
            ShowBurst();
        }
        m_HangInstance?.Simulation?.Stopped = true;
    }

    /// <summary>The sparks and the sound of a death, which leave the body as it is.</summary>
    public void ShowBurst()
    {
        if (m_DieEffectPrefab != null && m_Head != null && PlayerCamera.Inst?.ViewAABB.Contains(HeadPosition) == true)
        {
            const float Larger = 0.8f, Largest = 2.5f;
            SceneObject effect = PoolSpawner.Spawn(m_DieEffectPrefab);
            effect.Position = m_Head.Position;
            effect.Scale = m_Head.Scale * Math.Min(m_Width + Larger, Largest);
        }
        SoundManager.PlayOnce(m_DieSoundEffect);
    }

    /// <summary>Where beans that it eats fly to.</summary>
    public Vector3 GetDevouredCenter()
    {
        if (m_Head == null) return Owner.Position;
        if (BeanManager.Inst is not { } beans) return m_Head.Position;
        Vector2 ahead = HeadDirection * (m_Width * 0.5f * beans.m_DevouredCenterOffset.X + beans.m_DevouredCenterOffset.Y);
        return m_Head.Position + new Vector3(ahead, 0);
    }

    /// <summary>Where the head looks, of length 1.</summary>
    public Vector2 HeadDirection => m_Head == null ? Vector2.UnitY : MathUtility.RotateVector2(Vector2.UnitY, m_Head.Rotation);

    public virtual void OnDevoured(BeanManager.Bean bean) { }

    public static bool IsGameOver() => InGameScene.Inst is { IsGameOver: true };
    public static bool IsBattle() => InGameScene.Inst is { IsGameOver: false };

    /// <summary>Shows the snake once it has a width and points.</summary>
    public void TryActivateSelf()
    {
        if (m_Width > 0 && m_RawBodyPoints != null) Owner.SetActive(true);
    }

    /// <summary>Answers whether any part of the body is drawn.</summary>
    protected virtual bool UpdateMeshes() => false;
    protected virtual void UpdateMaterials(GameMessages.TeamType teamType) { }
    protected virtual void UpdateSortingOrder(int sortingOrder) { }

    protected override void OnFrame()
    {
        m_Motion?.Show(Accelarating);
        if (InView()) FrameInView();
        else FrameOutOfView();
        Timer += Clock.Delta;
        while (Timer > 1000) Timer -= 1000;
    }

    /// <summary>What it carries is as opaque as the body.</summary>
    protected override void OnLateFrame()
    {
        m_HangInstance?.Opacity = m_Opacity * (m_Motion?.Left ?? 1);
        SlitherCloth?.Opacity = m_Opacity;
        SlitherSkin?.Opacity = m_Opacity;
        m_HeadSprite?.Color = m_HeadSprite.Color.WithAlpha(m_Opacity);
        m_TailSprite?.Color = m_TailSprite.Color.WithAlpha(m_Opacity);
    }

    void FrameInView()
    {
        m_Width = Math.Max(m_Width + (m_TargetWidth - m_Width) * Math.Min(Clock.Delta * 10, 1), 0.01f);
        if (!m_LastInView) EnterView();
        else if (m_CurveDirty) Resample(m_SnapPosition);
        m_CurveDirty = m_SnapPosition = false;
        if (!Dead) Move();
        Visible = UpdateMeshes();
        BodyBounds = BoundsOf(CollectionsMarshal.AsSpan(m_PosList));
        if (!m_LastInView) ShowAttachments(true);
        m_LastInView = true;
        AnimateLooks();
    }

    void EnterView()
    {
        m_Speed = m_TargetSpeed;
        PlaceHead(m_RawBodyPoints![0], m_TargetSpeed);
        Resample(snap: true);
    }

    /// <summary>Name tags and cameras still find the head.</summary>
    void FrameOutOfView()
    {
        if (m_LastInView) ShowAttachments(false);
        m_LastInView = Visible = OnlyHead = false;
        m_Speed = m_TargetSpeed;
        BodyBounds = BoundsOf(AsSpan(m_RawBodyPoints));
        if (m_RawBodyPoints is { Count: > 0 } points) PlaceHead(points[0], m_TargetSpeed);
    }

    bool InView()
    {
        if (m_RawBodyPoints is not { Count: > 1 }) return false;
        if (DoNotCull || PlayerCamera.Inst is not { } camera) return true;
        AABB seen = camera.ViewAABB;
        seen.Enlarge(m_Width + 1);
        foreach (Vector2 point in AsSpan(m_RawBodyPoints))
            if (seen.Contains(point)) return true;
        return false;
    }

    AABB2D BoundsOf(ReadOnlySpan<Vector2> points)
    {
        if (points.Length == 0) return default;
        AABB2D box = new(points[0], points[0]);
        foreach (Vector2 point in points) box.Encapsulate(point);
        box.Enlarge(m_Width);
        return box;
    }

    /// <summary>From this squared speed on a snake counts as boosting.</summary>
    static float BoostThreshold()
    {
        const float Normal = 16, LargeHeads = 25.6f;
        if (GameRuntimeMP.IsCustomRoom && GameRuntimeMP.ResponseStartGame!.customRoomInfo.moveSpeedRatio is > 0 and var percent) return percent * Normal / 100;
        return GameRuntimeMP.IsLargeHeadMode ? LargeHeads : Normal;
    }

    static ReadOnlySpan<Vector2> AsSpan(IList<Vector2>? points) => points switch
    {
        null => [],
        Vector2[] array => array,
        List<Vector2> list => CollectionsMarshal.AsSpan(list),
        _ => points.ToArray(),
    };
}
