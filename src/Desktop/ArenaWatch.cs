/*
 * Runs an arena populated only by computer snakes and draws it from above, with no player taking
 * part. Open loads the content and attaches the component; OnCreated then prepares the arena, the
 * camera and three drawing layers. Each frame advances the simulation in small fixed steps, adding
 * snakes while there are too few, and then handles the wheel. The layers' makers only read
 * m_Arena, which therefore has to be initialized before the camera and the layers are set up from
 * its centre and radius.
 */
using System.Numerics;
using Engine;
using Game;
using Zavur_Uraz;

namespace Desktop;

/// <summary>An arena of computer snakes alone, plainly drawn, to see how they live. The mouse wheel goes nearer.</summary>
sealed class ArenaWatch : Component
{
    const float c_Step = .01f;

    static readonly Color[] s_Colors = [.. new uint[] { 0xFFC83DFF, 0x5AC8FAFF, 0x8BE04EFF, 0xFF7A6BFF,
        0xC58BFFFF, 0xFF9AD5FF, 0x4FE0C0FF }.Select(Color.FromRgba)];

    readonly Zavur_Uraz.Scene m_Arena = new();
    readonly Random m_Random = Chance.NewSource();
    ILGameRuntimeSP.Params m_Settings = null!;
    Camera m_Camera = null!;
    float m_Time, m_LastBorn;

    public static void Open()
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        SceneObject root = Scenes.LoadBeside("Arena").Root;
        new SceneObject("Arena", root).Add<ArenaWatch>();
    }

    protected override void OnCreated()
    {
        InGameSceneSPSettings settings = Templates.Find("LocalArena")!.Get<InGameSceneSPSettings>()!;
        m_Settings = settings.m_ServerParams;
        StaticExternClass.SetCachePool(StaticExternClass.NewPool(Chance.Source));
        m_Arena.Initialize(LocalServerSP.ToArena(settings.m_SceneParams, new InGameSceneSP().m_WidthToView));

        m_Camera = Owner.Add<Camera>();
        Owner.Position = new Vector3(m_Arena.Center(), 0);
        // The margin of 3% keeps the rim in view: a radius of 20 gives a half height of 20.6. Zoom
        // goes no farther out than this.
        m_Camera.HalfHeight = m_Arena.Params().radius * 1.03f;
        m_Camera.Background = Color.FromRgba(0x7A2E3CFF);
        // The ground depends only on the arena's centre and radius, so unlike the other two it
        // isn't rebuilt each frame.
        AddLayer("Ground", DrawGround, everyFrame: false);
        AddLayer("Beans", DrawBeans);
        AddLayer("Snakes", DrawSnakes);
    }

    void AddLayer(string name, Action<MeshBuilder> maker, bool everyFrame = true)
    {
        // Layers are siblings of the owner, not its children, because Zoom moves the owner to move
        // the camera and they must stay behind.
        MeshRenderer layer = new SceneObject(name, Owner.Parent).Add<MeshRenderer>();
        (layer.Maker, layer.EveryFrame) = (maker, everyFrame);
    }

    protected override void OnFrame()
    {
        // The arena sees equal steps at any frame rate. Only whole ones are run, so a frame of
        // .016 takes two of .01.
        for (float until = m_Time + Clock.Delta; m_Time < until; m_Time += c_Step)
        {
            // At most one snake is born in a step, and none before the first interval has passed.
            if (m_Time - m_LastBorn >= m_Settings.compensateAIInterval && m_Arena.GetAICount() < m_Settings.aiCount) Bear();
            m_Arena.UpdateScene(m_Time);
        }
        if (Input.Wheel != 0) Zoom();
    }

    /// <summary>Nearer or farther; what is below the pointer stays there.</summary>
    void Zoom()
    {
        Vector3 before = m_Camera.ScreenToScene(Input.Mouse);
        m_Camera.HalfHeight = Math.Clamp(m_Camera.HalfHeight * MathF.Pow(.85f, Input.Wheel), 2, m_Arena.Params().radius * 1.03f);
        // The same pixel now shows another point, as the height has changed; moving the camera by
        // the difference brings the old one back.
        Owner.Position += before - m_Camera.ScreenToScene(Input.Mouse);
    }

    void Bear()
    {
        m_LastBorn = m_Time;
        AIConfigInfo row = AIMix.Choose(m_Settings.aiRatio, m_Time, m_Random.NextSingle());
        // With an aiOutsideRatio of .3, about three births in ten pass true here.
        m_Arena.FindBestFitPosition(m_Settings.emptySize, m_Settings.tryFitCount,
            m_Random.NextSingle() < m_Settings.aiOutsideRatio, Vector2.Zero, out Vector2 place);
        m_Arena.CreateSlitherAI(m_Settings.initialScore, 0, LocalServerSP.ConvertAIParams(row, 0), place, Vector2.UnitX);
    }

    void DrawGround(MeshBuilder mesh)
    {
        const int Corners = 120;
        Vector2 uv = mesh.UseWhite();
        uint color = Vertex.Pack(Color.FromRgba(0x17435AFF));
        int middle = mesh.Vertex(m_Arena.Center(), uv, color);
        // The last corner repeats the first to close the circle, so 120 triangles need 121
        // corners.
        for (int i = 0; i <= Corners; i++)
        {
            int corner = mesh.Vertex(m_Arena.Center() + MathUtility.Direction(i * MathF.Tau / Corners) * m_Arena.Params().radius, uv, color);
            if (i > 0) mesh.Triangle(middle, corner - 1, corner);
        }
    }

    void DrawBeans(MeshBuilder mesh)
    {
        Sprite disc = Sprites.Find("circle");
        Vector2 all = new(m_Arena.Params().radius * 2);
        foreach (Bean bean in m_Arena.Beans().FindInRange(Vector2.Zero, all, new FixedSpatialItemContainer<Bean>.DefaultFilter()))
            AddDisc(mesh, disc, bean.position, .12f + .1f * MathF.Sqrt(bean.valVisual), s_Colors[bean.id % s_Colors.Length]);
    }

    void DrawSnakes(MeshBuilder mesh)
    {
        Sprite disc = Sprites.Find("circle");
        foreach (Zavur_Uraz.Slither snake in m_Arena.AllSlithers())
        {
            ReadOnlySpan<Vector2> points = snake.PointData();
            float radius = snake.Width() / 2;
            Color color = s_Colors[snake.ID() % s_Colors.Length];
            // From the tail to the head, so that the head lies on top. Points 0 to 2 are plain, 3
            // to 5 a fifth darker, 6 to 8 plain again.
            for (int i = points.Length - 1; i >= 0; i--)
                AddDisc(mesh, disc, points[i], radius, Color.Lerp(color, Color.Black, i / 3 % 2 * .2f));
            // The second vector is the first turned by a right angle, and puts one eye on either
            // side of the head, points[0].
            Vector2 ahead = snake.Direction() * radius * .4f, aside = new Vector2(-ahead.Y, ahead.X) * 1.2f;
            for (int side = -1; side <= 1; side += 2)
            {
                AddDisc(mesh, disc, points[0] + ahead + aside * side, radius * .35f, Color.White);
                AddDisc(mesh, disc, points[0] + ahead * 1.3f + aside * side, radius * .18f, Color.Black);
            }
        }
    }

    static void AddDisc(MeshBuilder mesh, Sprite disc, Vector2 at, float radius, Color color) =>
        SpriteMesh.Add(mesh, disc, at - new Vector2(radius), at + new Vector2(radius), Vertex.Pack(color));
}
