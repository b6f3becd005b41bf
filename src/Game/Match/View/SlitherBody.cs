namespace Game;

/// <summary>
/// Turns the points that a snake's server tells of into the smooth body that is seen. It keeps three lines: what was told,
/// the curve through it, and the drawn points, which follow the curve in every frame.
/// </summary>
public partial class SlitherBody : Component
{
    /// <summary>What is placed along the body.</summary>
    public SceneObject? m_Head, m_Tail, m_TailPipe, m_Wings, m_Neck;
    public SceneObject? m_DieEffectPrefab, m_ReSpawnEffectPrefab;
    public AudioItem? m_RebornSound, m_DieSoundEffect;

    /// <summary>Pendants by quality.</summary>
    public List<DynamicPrefab> m_HangWidgetPrefabs = [];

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

    /// <summary>Seconds until a snake that died is taken away.</summary>
    public float m_DieDestroyDelay = 1;

    /// <summary>The wave of light along the body: waves for each unit, strength, start.</summary>
    public Vector3 m_LightParams = new(1, 0.2f, -1.68f);

    /// <summary>The wave of the glow: waves for each unit, speed, strength, middle.</summary>
    public Vector4 m_GlowParams = new(3, 0.5f, 0.5f, 0.5f);

    public Vector2 Speed { get; set; }
    public Vector2 PredictSpeed { get; set; }
    public float Width => 0;
    public float Length => 0;
    public bool Accelarating { get; set; }
    public bool Dead => false;

    /// <summary>In view, with at least a part of its body; or with its head alone.</summary>
    public bool Visible => false;
    public bool OnlyHead => false;

    /// <summary>The drawn points, head first.</summary>
    public List<Vector2> PosList { get; } = new(100);
    public IList<Vector2>? RawPoints => null;

    /// <summary>Around all of it, in the scene.</summary>
    public AABB2D BodyBounds => default;

    /// <summary>Counts as in view, whatever the camera sees.</summary>
    public bool DoNotCull { get; set; }

    public void SetHead(Vector2 head, Vector2 speed, float length, float width) { }
    public void SetBody(IList<Vector2> points) { }
    public void SetBody(Vector2 speed, float width, IList<Vector2> points) { }
    public void SetSpeed(Vector2 speed) { }

    /// <summary>Once only: the snake bursts, or leaves the view quietly.</summary>
    public void Die(bool isExitView) { }
    public void ShowDieEffect(bool isExitView) { }

    /// <summary>Runs a frame's update at once.</summary>
    public void ForceUpdateMesh() { }

    /// <summary>Where beans that it eats fly to.</summary>
    public Vector3 GetDevouredCenter() => default;
    public virtual void OnDevoured(BeanManager.Bean bean) { }
    public void TryActivateSelf() { }

    protected virtual bool UpdateMeshes() => false;
    protected virtual void UpdateMaterials(GameMessages.TeamType teamType) { }
    protected virtual void UpdateSortingOrder(int sortingOrder) { }
}
