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

    const string c_HeadFamily = "head-";
    /// <summary>Seconds after which it sways and breathes as at the beginning. Counted on for days they would become too coarse to move it.</summary>
    public const float Cycle = 1200 * MathF.PI;

    const float c_BlinkEvery = 3.7f, c_BlinkSeconds = .13f, c_ThinTail = 20;

    /// <summary>From a head of the arena to one of a hero.</summary>
    const float c_TopScale = 2;

    /// <summary>Room that the head keeps free for ears and hats.</summary>
    static readonly Vector2 s_HeadRoom = new(135, 185);

    /// <summary>From the back to the front. The one that ends thin is the tail.</summary>
    public List<Stretch> m_Body = [];
    public Vector2 m_Head;
    public float m_Tilt;

    /// <summary>For one among many, as in a list.</summary>
    public bool m_Still;

    string m_Skin = "", m_BodySkin = "";
    Sprite? m_Face, m_Top, m_Hide, m_Tail, m_Hat, m_Neck, m_Wings, m_Eyes, m_Blink;
    (BodyInfo Row, Sprite Atlas)? m_Cells;
    Expression m_Mood;
    SnakeTube[]? m_Tubes;
    bool m_Faceless;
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
            (m_BodySkin, m_Cells, m_Tubes) = (value, null, null);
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

    /// <summary>Only the body is drawn, for a head that comes from elsewhere.</summary>
    public bool Faceless { get => m_Faceless; set => Set(ref m_Faceless, value); }

    /// <summary>A head as the arena shows it, from above, in place of the face. Bowed to the player it looks at them.</summary>
    public Sprite? Top { get => m_Top; set => Set(ref m_Top, value); }

    /// <summary>Seconds of its motion. One that is still can be moved by them from outside.</summary>
    public float Time { get => m_Time; set => Set(ref m_Time, value); }

    /// <summary>The last two points of the tail.</summary>
    public (Vector2 Before, Vector2 Tip) Tail =>
        m_Body.Find(IsTail)?.course is [.., var before, var tip] ? (before.AsVector2(), tip.AsVector2()) : (m_Head, Vector2.Zero);

    /// <summary>The skin of a head of the arena, such as "head-classic-crown"; null where there is no such hero.</summary>
    public static string? SkinOf(string head)
    {
        if (!head.StartsWith(c_HeadFamily, StringComparison.Ordinal)) return null;
        string skin = head[c_HeadFamily.Length..];
        while (!Knows(skin) && skin.LastIndexOf('-') is > 0 and int dash) skin = skin[..dash];
        return Knows(skin) ? skin : null;
    }

    /// <summary>Eyes and mouth, to be drawn over a face.</summary>
    public static Sprite FaceOf(Expression mood) => Sprites.Find("mood-" + mood.ToString().ToLowerInvariant());

    /// <summary>Takes skin and hat from a head of the arena. False where there is no such hero.</summary>
    public bool Wear(string head)
    {
        if (SkinOf(head) is not { } skin) return false;
        string hat = "hat" + head[(c_HeadFamily.Length + skin.Length)..];
        Skin = BodySkin = skin;
        Hat = Sprites.Has(hat) ? Sprites.Find(hat) : null;
        Top = null;
        return true;
    }

    /// <summary>For a body that nobody has drawn for heroes: it shows the cells that its row names, as in the arena.</summary>
    public void WearCells(BodyInfo row, Sprite atlas)
    {
        if (m_Cells?.Row == row) return;
        BodySkin = "";
        m_Tail = row.TailSpritePath == "" ? null : DynamicPrefabSource.FindSprite(row.TailSpritePath, true);
        (m_Cells, m_Tubes) = ((row, atlas), null);
        Changed();
    }

    /// <summary>Where a point of the pose is now, in the object's own coordinates.</summary>
    public Vector2 Locate(Vector2 point) => Vector2.Transform(point, Stand(out _));

    protected override void OnFrame()
    {
        if (!m_Still && m_Face != null) Time = (Time + Clock.RealDelta) % Cycle;
    }

    protected override void Build(MeshBuilder mesh)
    {
        if (m_Hide == null && m_Cells == null) return;
        m_Tubes ??= [.. m_Body.Select(stretch => new SnakeTube(stretch.course, m_Hide?.Size ?? SnakeTube.SizeOfPoint(m_Cells!.Value.Row)))];
        m_Eyes ??= FaceOf(m_Mood);
        m_Blink ??= Sprites.Find("mood-blink");
        Matrix3x2 stand = Stand(out float scale);
        float turn = float.DegreesToRadians(m_Tilt - 2.5f * MathF.Sin(m_Time * 1.1f));
        bool blinks = m_Mood is Expression.Smile or Expression.Wink && m_Time % c_BlinkEvery > c_BlinkEvery - c_BlinkSeconds;

        AddPiece(mesh, m_Wings, m_Head - new Vector2(0, 50), turn, scale, 1.9f + .05f * MathF.Sin(m_Time * 3));
        for (int i = 0; i < m_Tubes.Length; i++)
        {
            var (end, along) = m_Tubes[i].End;
            if (IsTail(m_Body[i])) AddPiece(mesh, m_Tail, end - along * 30, MathF.Atan2(along.X, -along.Y), scale, .85f);
            if (m_Hide != null) m_Tubes[i].AddTo(mesh, m_Hide, scale / c_ArtScale, Vertex.Pack(Tinted));
            else m_Tubes[i].AddTo(mesh, m_Cells!.Value.Row, m_Cells.Value.Atlas, scale, Vertex.Pack(Tinted));
        }
        if (!m_Faceless && m_Top != null) AddPiece(mesh, m_Top, m_Head, turn + MathF.PI, scale, c_TopScale);
        else if (!m_Faceless)
            foreach (Sprite? piece in (ReadOnlySpan<Sprite?>)[m_Neck, m_Face, blinks ? m_Blink : m_Eyes, m_Hat])
                AddPiece(mesh, piece, m_Head, turn, scale, 1 / c_ArtScale);
        // All heroes share their eyes, which would hang in the air until head and body are there.
        Sprite? body = m_Hide ?? m_Cells?.Atlas, head = m_Faceless ? null : m_Top ?? m_Face;
        if (body is { IsThere: false } || head is { IsThere: false }) mesh.Clear();
        foreach (ref Vertex vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
            vertex.Position = new Vector3(Vector2.Transform(vertex.Position.AsVector2(), stand), 0);
    }

    /// <summary>Leads from the pose into the rectangle. It breathes, and sways the more the higher a part is.</summary>
    Matrix3x2 Stand(out float scale)
    {
        float left = m_Head.X - s_HeadRoom.X;
        Vector2 max = m_Head + s_HeadRoom, size = Owner.Size;
        foreach (Stretch stretch in m_Body)
            foreach (Vector3 point in stretch.course)
                (left, max) = (Math.Min(left, point.X - point.Z), Vector2.Max(max, point.AsVector2() + new Vector2(point.Z)));
        scale = Math.Min(size.X / (max.X - left), size.Y / max.Y);
        float sway = .028f * MathF.Sin(m_Time * 1.1f), breath = 1 + .012f * MathF.Sin(m_Time * 2.2f);
        return new Matrix3x2(scale, 0, sway * scale, breath * scale, Owner.Corner.X + (size.X - (left + max.X) * scale) / 2, Owner.Corner.Y);
    }

    void AddPiece(MeshBuilder mesh, Sprite? piece, Vector2 at, float turn, float scale, float size)
    {
        if (piece == null) return;
        var (uvMin, uvMax) = SpriteMesh.Use(mesh, piece, scale * size);
        int first = mesh.VertexCount;
        mesh.Quad(-piece.Pivot * piece.Size * size, (Vector2.One - piece.Pivot) * piece.Size * size, uvMin, uvMax, Vertex.Pack(Tinted));
        mesh.Place(first, at, turn);
    }

    static bool IsTail(Stretch stretch) => stretch.course[^1].Z < c_ThinTail;

    static bool Knows(string skin) => Sprites.Has("hero-body-" + skin);

    static Sprite Drawing(string family, string skin) =>
        Knows(skin) ? Sprites.Find(family + skin) : throw new ArgumentException($"there is no skin {skin}");
}
