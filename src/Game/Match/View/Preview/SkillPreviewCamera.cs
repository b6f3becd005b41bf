using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A small stage outside of any match, on which a snake acts out a skill or shows its looks. No server takes part.</summary>
public partial class SkillPreviewCamera : Component
{
    public enum SkillType { None, absorb, enlarge, synchronizationAbsorb, activeEnlarge, rapidly }

    const float c_Spacing = .5f, c_RestingBeanRadius = .2f;

    static readonly int[] s_CompanySkins = [10101, 10103, 10505, 12612, 12610, 12611];
    static SkillPreviewCamera? s_Inst;

    public Camera m_PreviewCamera;
    public SceneObject m_Background, m_SlitherContainer;
    public BeanManager m_BeanField;
    public Slither m_OtherPrefab;

    /// <summary>Where a cloth begins to run, turns back, and starts anew.</summary>
    public float[] m_Points = [];
    public float m_ClothWidth, m_ClothBornY;
    public int m_ClothPointCount;
    public Vector2 m_ClothDirection;

    /// <summary>Of the own snake in a race; the other keeps to 4.</summary>
    [NonSerialized] public float m_RapidlySpeed;

    /// <summary>A snake, and the points that the stage moves for it, the head first.</summary>
    sealed record Actor(Slither Slither)
    {
        public readonly List<Vector2> Points = [];
    }

    readonly List<Actor> m_Company = [];
    BeanManager m_BeanManager;
    Actor m_Me;
    Actor? m_Rival;
    SkillType m_Type;
    int PreviewSkinID;
    bool IsCloth, IsSkinAnim;
    Tween EnlargeTween;

    /// <summary>Made when it is first asked for, and hidden until a page shows it.</summary>
    public static SkillPreviewCamera Inst => s_Inst.IfAlive() ?? (s_Inst = Templates.Make<SkillPreviewCamera>(nameof(SkillPreviewCamera), Scenes.Active.Root)!);

    public bool m_IsPreview { get; private set; }
    public Slither m_MySlither => m_Me.Slither;
    public Vector2 Head => m_Me.Points[0];
    public IEnumerable<Vector2> CompanyHeads => m_Company.Select(static other => other.Points[0]);

    /// <summary>The snake has swum out of the picture. A cloth comes back by itself.</summary>
    public bool HasLeft => m_IsPreview && !IsCloth && Head.X < (m_Type == SkillType.None ? -18 : -6.5f);

    public void Play() => m_IsPreview = true;

    public void Stop()
    {
        m_IsPreview = m_Turning = false;
        EnlargeTween.Complete();
        m_BeanManager.m_BeanRadius = c_RestingBeanRadius;
    }

    /// <summary>Sets the stage. For a look that is 0 the snake wears what the player has put on it; a cloth has neither skill nor looks.</summary>
    public void Preview(int skillID, int skinID, int pendantID, int decoID, int wingID, int tailPipeID, int bodyID)
    {
        SkinInfo skin = LocalResources.SkinTable.Get(skinID);
        (PreviewSkinID, IsCloth, IsSkinAnim) = (skinID, ClothManager.IsCloth(skin), skin.SkinHeadPath != "");
        if (IsCloth) skillID = decoID = wingID = bodyID = tailPipeID = 0;
        m_Type = (SkillType)(LocalResources.m_SkillPreviewTable.Find(skillID)?.Type ?? 0);
        m_RapidlySpeed = c_RivalSpeed;
        m_Background.SetActive(true);
        LayOutSnakes();
        LayOutBeans();

        SkinRelation worn = FindSkinRelationFromSkinID(skinID);
        SlitherBody body = m_MySlither.Body;
        body.SetSkinID(skinID, TeamType.None);
        body.PutOn(pendantID != 0 ? pendantID : IsPendantOwnedAndCanUse(worn.pendantID) ? worn.pendantID : 0,
            decoID != 0 ? decoID : worn.ornamentID,
            tailPipeID, wingID != 0 ? wingID : worn.wingsID, bodyID != 0 ? bodyID : worn.bodyID);
    }

    public void EnlargeBean()
    {
        if (m_IsPreview) EnlargeTween = this.Animate(m_BeanManager.m_BeanRadius, .5f, .6f, radius => m_BeanManager.m_BeanRadius = radius);
    }

    protected override void OnCreated()
    {
        // It draws only when a page tells it to.
        (m_PreviewCamera.Enabled, m_PreviewCamera.Background) = (false, Color.Clear);
        Owner.SetActive(false);
    }

    /// <summary>A trial match takes the bean field away.</summary>
    protected override void OnEnabled()
    {
        if (!m_BeanManager.Alive()) m_BeanManager = m_BeanField.Copy(Owner);
        m_BeanManager.m_IsSkillPreview = true;
    }

    Actor Hire(int skinID)
    {
        Slither snake = m_OtherPrefab.Copy(m_SlitherContainer);
        (snake.Body.DoNotCull, snake.Body.m_GlowOpacity) = (true, skinID == 0 ? 1 : 0);
        if (skinID != 0) snake.Body.SetSkinID(skinID, TeamType.None);
        snake.Body.SortingOrder = skinID == 0 ? 10000 : 5000;
        return new Actor(snake);
    }

    void LayOutSnakes()
    {
        m_Me ??= Hire(0);
        if (IsCloth) Begin(new(9.5f, m_ClothBornY), m_ClothPointCount, m_ClothWidth, 3.5f, m_ClothDirection);
        else if (m_Type == SkillType.None) Begin(new(16.5f, 0), 20, 1.5f, 8, new(-1, .1f));
        else if (m_Type == SkillType.synchronizationAbsorb) Begin(new(5.5f, -1), 7, .5f, 3.5f, new(-.3f, .3f));
        else if (m_Type == SkillType.rapidly) Begin(new(8.5f, 1), 9, .5f, 3.5f, new(-.3f, .3f));
        else Begin(new(8.5f, 0), 7, .5f, 3.5f, new(-.3f, .3f));

        if (m_Type == SkillType.synchronizationAbsorb && m_Company.Count == 0) m_Company.AddRange(s_CompanySkins.Select(Hire));
        if (m_Type == SkillType.rapidly) m_Rival ??= Hire(s_CompanySkins[0]);
        foreach (var (i, other) in m_Company.Index())
            Enter(other, m_Type == SkillType.synchronizationAbsorb, new(i % 3 * 6 - 6, i < 3 ? 4 : -4), 7, 0);
        if (m_Rival != null) Enter(m_Rival, m_Type == SkillType.rapidly, new(8, 2.5f), 10, c_Spacing);
    }

    void Begin(Vector2 head, int points, float width, float speed, Vector2 heading)
    {
        m_Width = width;
        m_Speed = speed;
        m_Turning = false;
        m_TimeCount = 0;
        (m_LastTime, m_LastInterval) = (Clock.Time, .5f);
        Steer(heading);
        Enter(m_Me, true, head, points, c_Spacing);
    }

    /// <summary>Lays a snake straight to the right of its head.</summary>
    void Enter(Actor actor, bool onStage, Vector2 head, int points, float spacing)
    {
        actor.Points.Clear();
        for (int i = 0; i < points; i++) actor.Points.Add(head + new Vector2(spacing * i, 0));
        if (onStage) actor.Slither.Sync(0, m_Direction, m_Width, actor.Points);
        actor.Slither.Owner.SetActive(onStage);
    }
}
