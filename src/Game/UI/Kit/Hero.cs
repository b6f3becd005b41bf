namespace Game;

/// <summary>
/// A snake that faces the player, sways and blinks: any skin in any pose, as large as fits, standing on its rectangle's lower edge.
/// Poses are styles of the template Hero; they count upwards from the ground, in units of which the head is 212 wide.
/// </summary>
public class Hero : Graphic
{
    public enum Expression { Smile, Wink, Cheer, Love, Wow, Sad, Sleep }

    /// <summary>A stretch of the body: x, y and radius of points that it passes, from the head's side on.</summary>
    [Serializable]
    public class Stretch
    {
        public Vector3[] course = [];
    }

    /// <summary>Drawings of the head and of what it wears are this much larger than in a pose, so that a large hero is sharp.</summary>
    const float c_ArtScale = 1.25f;

    const float c_BlinkEvery = 3.7f, c_BlinkSeconds = .13f, c_ThinTail = 20;

    /// <summary>Room that the head keeps free for ears and hats.</summary>
    static readonly Vector2 s_HeadRoom = new(135, 185);

    /// <summary>From the back to the front. The one that ends thin is the tail.</summary>
    public List<Stretch> m_Body = [];
    public Vector2 m_Head;
    public float m_Tilt;

    /// <summary>For one among many, as in a list.</summary>
    public bool m_Still;

    string m_Skin = "", m_BodySkin = "";
    Sprite? m_Face, m_Hide, m_Tail, m_Hat, m_Neck, m_Wings, m_Eyes, m_Blink;
    Expression m_Mood;
    SnakeTube[]? m_Tubes;
    Vector2 m_Min, m_Max;
    float m_Time;

    /// <summary>As the tool "snakes" calls it; without one nothing is drawn.</summary>
    [Setting]
    public string Skin
    {
        get => m_Skin;
        set
        {
            if (value == m_Skin) return;
            m_Face = value == "" ? null : Drawing("hero-", value);
            m_Skin = BodySkin = value;
        }
    }

    /// <summary>For a body that belongs to another skin than the head; set it after <see cref="Skin"/>.</summary>
    public string BodySkin
    {
        get => m_BodySkin;
        set
        {
            if (value == m_BodySkin) return;
            m_Hide = value == "" ? null : Drawing("hero-body-", value);
            m_Tail = Sprites.Has("tail-" + value) ? Sprites.Find("tail-" + value) : null;
            (m_BodySkin, m_Tubes) = (value, null);
            Changed();
        }
    }

    [Setting] public Sprite? Hat { get => m_Hat; set => Set(ref m_Hat, value); }
    [Setting] public Sprite? Neck { get => m_Neck; set => Set(ref m_Neck, value); }
    [Setting] public Sprite? Wings { get => m_Wings; set => Set(ref m_Wings, value); }

    [Setting]
    public Expression Mood
    {
        get => m_Mood;
        set
        {
            m_Eyes = null;
            Set(ref m_Mood, value);
        }
    }

    public static bool Knows(string skin) => Sprites.Has("hero-body-" + skin);

    /// <summary>Takes skin and hat from a head of the arena, such as "head-classic-crown". False where there is no such hero.</summary>
    public bool Wear(string head)
    {
        string skin = head.StartsWith("head-", StringComparison.Ordinal) ? head["head-".Length..] : "", hat = "";
        while (!Knows(skin) && skin.LastIndexOf('-') is > 0 and int dash) (skin, hat) = (skin[..dash], skin[dash..] + hat);
        if (!Knows(skin)) return false;
        Skin = BodySkin = skin;
        Hat = Sprites.Has("hat" + hat) ? Sprites.Find("hat" + hat) : null;
        return true;
    }

    protected override void OnFrame()
    {
        if (m_Still || m_Face == null) return;
        m_Time += Clock.RealDelta;
        Changed();
    }

    protected override void Build(MeshBuilder mesh)
    {
        if (m_Face == null || m_Hide == null) return;
        m_Tubes ??= Shape(m_Hide);
        m_Eyes ??= Sprites.Find("mood-" + m_Mood.ToString().ToLowerInvariant());
        m_Blink ??= Sprites.Find("mood-blink");
        Vector2 size = Owner.Size, fit = size / (m_Max - m_Min);
        float scale = Math.Min(fit.X, fit.Y), turn = float.DegreesToRadians(m_Tilt - 2.5f * MathF.Sin(m_Time * 1.1f));
        bool blinks = m_Mood is Expression.Smile or Expression.Wink && m_Time % c_BlinkEvery > c_BlinkEvery - c_BlinkSeconds;

        AddPiece(mesh, m_Wings, m_Head - new Vector2(0, 50), turn, scale, 1.9f + .05f * MathF.Sin(m_Time * 3));
        for (int i = 0; i < m_Tubes.Length; i++)
        {
            var (end, along) = m_Tubes[i].End;
            if (m_Body[i].course[^1].Z < c_ThinTail) AddPiece(mesh, m_Tail, end - along * 30, MathF.Atan2(along.X, -along.Y), scale, .85f);
            m_Tubes[i].AddTo(mesh, m_Hide, scale / c_ArtScale, Vertex.Pack(Tinted));
        }
        foreach (Sprite? piece in (ReadOnlySpan<Sprite?>)[m_Neck, m_Face, blinks ? m_Blink : m_Eyes, m_Hat])
            AddPiece(mesh, piece, m_Head, turn, scale, 1 / c_ArtScale);
        Stand(mesh, Owner.Corner + new Vector2(size.X / 2, 0) - new Vector2((m_Min.X + m_Max.X) / 2, m_Min.Y) * scale, scale);
    }

    /// <summary>Puts the figure into its rectangle. It breathes, and sways the more the higher a part is.</summary>
    void Stand(MeshBuilder mesh, Vector2 origin, float scale)
    {
        float sway = .028f * MathF.Sin(m_Time * 1.1f), breath = 1 + .012f * MathF.Sin(m_Time * 2.2f);
        foreach (ref Vertex vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
        {
            Vector2 at = new(vertex.Position.X + vertex.Position.Y * sway, vertex.Position.Y * breath);
            vertex.Position = new Vector3(origin + at * scale, 0);
        }
    }

    void AddPiece(MeshBuilder mesh, Sprite? piece, Vector2 at, float turn, float scale, float size)
    {
        if (piece == null) return;
        var (uvMin, uvMax) = SpriteMesh.Use(mesh, piece, scale * size);
        int first = mesh.VertexCount;
        mesh.Quad(-piece.Pivot * piece.Size * size, (Vector2.One - piece.Pivot) * piece.Size * size, uvMin, uvMax, Vertex.Pack(Tinted));
        mesh.Place(first, at, turn);
    }

    SnakeTube[] Shape(Sprite hide)
    {
        (m_Min, m_Max) = (new Vector2(m_Head.X - s_HeadRoom.X, 0), m_Head + s_HeadRoom);
        foreach (Vector3 point in m_Body.SelectMany(static stretch => stretch.course))
        {
            m_Min.X = Math.Min(m_Min.X, point.X - point.Z);
            m_Max = Vector2.Max(m_Max, point.AsVector2() + new Vector2(point.Z));
        }
        return [.. m_Body.Select(stretch => new SnakeTube(stretch.course, hide.Size))];
    }

    static Sprite Drawing(string family, string skin) =>
        Knows(skin) ? Sprites.Find(family + skin) : throw new ArgumentException($"there is no skin {skin}");
}
