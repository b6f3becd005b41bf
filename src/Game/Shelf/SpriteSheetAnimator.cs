namespace Game;

/// <summary>Shows the frames of small animations, each drawn upwards, downwards and to the left; to the right they are mirrored.</summary>
[Unused("A general part that no template needs so far.")]
public class SpriteSheetAnimator : Component
{
    /// <summary>A row of the table; the frames are places in the sheet.</summary>
    public class AnimationItem
    {
        public string Name = "";
        public bool Loop, RandomStart;
        public int[] Up = [], Down = [], Left = [];
    }

    static readonly Dictionary<string, List<AnimationItem>> cacheAnimationMap = [];

    public List<Sprite> m_SpriteSheet = [];
    public DynamicTextAsset? m_AnimationTable;
    public SpriteRenderer? m_AnimatedSprite;
    public string m_IdleAnimName = "Idle";
    public int m_Fps = 10;

    List<AnimationItem> m_AnimList = [];
    AnimationItem? m_CurrentAnim;
    int[] m_CurrentSpriteIdxSheet = [];
    int m_CurrentFrame;
    float m_Timer;
    Vector2 m_CurrentDirection = Vector2.UnitY;
    Vector3 m_OriginalScale = Vector3.One;

    /// <summary>Starts an animation, unless it is the one that runs; the first of the table where there is none of this name.</summary>
    public void Play(string animName)
    {
        AnimationItem? item = m_AnimList.Find(item => item.Name == animName) ?? m_AnimList.FirstOrDefault();
        if (item == null || item == m_CurrentAnim) return;
        m_CurrentAnim = item;
        m_CurrentSpriteIdxSheet = Frames(item);
        SetFrame(item.RandomStart ? Chance.Source.Next(Math.Max(1, m_CurrentSpriteIdxSheet.Length)) : 0);
    }

    /// <summary>Goes back to the idle animation if this one runs.</summary>
    public void Stop(string animName)
    {
        if (m_CurrentAnim?.Name == animName) Play(m_IdleAnimName);
    }

    /// <summary>Faces the nearest of the four directions.</summary>
    public void SetDirection(Vector2 dir)
    {
        m_CurrentDirection = GetAnimationDirection(dir);
        if (m_CurrentAnim != null) m_CurrentSpriteIdxSheet = Frames(m_CurrentAnim);
        if (m_AnimatedSprite.Alive())
            m_AnimatedSprite.Owner.Scale = m_OriginalScale * new Vector3(m_CurrentDirection.X == 0 ? 1 : -m_CurrentDirection.X, 1, 1);
    }

    /// <summary>Reads the table; animators with the same one share it.</summary>
    public void LoadAnimations(bool force = false)
    {
        if (m_AnimationTable == null) return;
        if (force || !cacheAnimationMap.TryGetValue(m_AnimationTable.m_Name, out List<AnimationItem>? known))
        {
            known = [];
            CSVReader.LoadCSVTable(m_AnimationTable.text ?? "", ref known, 0);
            cacheAnimationMap[m_AnimationTable.m_Name] = known;
        }
        m_AnimList = known;
    }

    protected override void OnStart()
    {
        if (m_AnimatedSprite.Alive()) m_OriginalScale = m_AnimatedSprite.Owner.Scale;
        LoadAnimations();
        Play(m_IdleAnimName);
    }

    protected override void OnFrame()
    {
        m_Timer += Clock.Delta;
        if (m_CurrentAnim == null || m_Timer <= 1f / m_Fps) return;
        if (m_CurrentFrame + 1 < m_CurrentSpriteIdxSheet.Length) SetFrame(m_CurrentFrame + 1);
        else if (m_CurrentAnim.Loop) SetFrame(0);
        else Play(m_IdleAnimName);
    }

    static Vector2 GetAnimationDirection(Vector2 dir) =>
        MathF.Abs(dir.X) > MathF.Abs(dir.Y) ? new Vector2(MathF.Sign(dir.X), 0) : dir.Y < 0 ? -Vector2.UnitY : Vector2.UnitY;

    int[] Frames(AnimationItem item) => m_CurrentDirection.X != 0 ? item.Left : m_CurrentDirection.Y < 0 ? item.Down : item.Up;

    void SetFrame(int frame)
    {
        m_CurrentFrame = frame;
        m_Timer = 0;
        if (!m_AnimatedSprite.Alive() || frame >= m_CurrentSpriteIdxSheet.Length) return;
        int sprite = m_CurrentSpriteIdxSheet[frame];
        if (sprite >= 0 && sprite < m_SpriteSheet.Count) m_AnimatedSprite.Sprite = m_SpriteSheet[sprite];
    }
}
