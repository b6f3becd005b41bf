/*
 * Builds a match by hand and plays the server's part, so that a frame can be measured with a known
 * number of snakes and points. Open starts from empty frames, sets up camera and arena, reports
 * the births and works out one coiled body for each snake. Move then shifts those bodies and hands
 * every snake its head and its points. The caller steps the frames and decides how often Move
 * comes between them.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Benchmarks;

/// <summary>A match without a server: 50 snakes that wind and sway in their places, all of them in view.</summary>
sealed class CrowdedArena : InGameScene
{
    public const int Snakes = 50;
    const float c_Width = 0.6f, c_Interval = c_Width * 0.25f, c_Apart = 8;

    /// <summary>
    /// One row for each snake: the bodies at rest, which Move only reads, and the buffers it writes
    /// over at each call, so that the sway doesn't add up and no new arrays are needed.
    /// </summary>
    Vector2[][] m_Shapes = [], m_Lines = [];

    public override uint PlayerID => 25;
    public override float Radius => 100;
    public override Vector2 Center => new(100);
    public override float TimeLeft => 200;
    public override void SendSlitherCmd(Vector2 turnDir, bool accelarating) { }

    public override void SetSlitherNameInfo(Slither slither, uint id)
    {
        slither.name = "糖果小蛇" + id;
        slither.Body.SetSkinID(10103, TeamType.None);
    }

    /// <summary>Begins anew with snakes of so many points.</summary>
    public static CrowdedArena Open(int points)
    {
        Frames.Reset();
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        LocalPlayerDatabase.Settings = new HttpResponseSettings { skinHeadSortingOrder = 10 };
        SceneObject root = Scenes.Active.Root, camera = new("Camera", root) { Position = new Vector3(100, 100, 0) };
        camera.Add<Camera>().HalfHeight = 24;
        camera.Add<PlayerCamera>();
        CrowdedArena arena = new()
        {
            m_BeanManager = Templates.Find("BeanField")!.Get<BeanManager>()!, m_PlayerPrefab = Templates.Find("PlayerSnake")!.Get<Slither>()!,
            m_OtherPrefab = Templates.Find("OtherSnake")!.Get<Slither>()!, m_SlitherContainer = root, m_FlyBeanContainer = root,
            m_Border = new SceneObject("Border", root), m_Camera = camera.Get<Camera>()!,
        };
        new SceneObject("Arena", root).Add(arena);
        arena.OnSlitherBirthDeathSync(new()
        {
            slithers = [.. Enumerable.Range(1, Snakes)
                .Select(static id => new SlitherBirthDeathInfo { id = (uint)id, type = (byte)SlitherBirthDeath.EnterView })],
        });
        Vector2[] shape = [.. Enumerable.Range(0, points + 1).Select(static k => Spiral(k * c_Interval))];
        // Ten columns and five rows, 8 apart around the centre. With 300 points a spiral is 45
        // long and reaches about 3.2 from its middle, so neighbours stay apart even while they
        // sway.
        arena.m_Shapes = [.. Enumerable.Range(0, Snakes)
            .Select(i => Array.ConvertAll(shape, point => arena.Center + new Vector2(i % 10 * c_Apart - 36, i / 10 * c_Apart - 16) + point))];
        arena.m_Lines = [.. arena.m_Shapes.Select(static line => line.ToArray())];
        return arena;
    }

    /// <summary>What a server tells of all snakes at a time.</summary>
    public void Move(int frame)
    {
        for (int i = 0; i < Slithers.Count; i++)
        {
            float angle = frame * 0.05f + i;
            Vector2 sway = new(MathF.Sin(angle) * 0.2f, 0);
            for (int k = 0; k < m_Lines[i].Length; k++) m_Lines[i][k] = m_Shapes[i][k] + sway;
            Vector2 speed = new(MathF.Cos(angle) * 0.2f, 0);
            Slithers[i].Sync(new SlitherHeadInfo { id = Slithers[i].ID, head = m_Lines[i][0], speed = speed, width = c_Width });
            Slithers[i].Sync(m_Lines[i]);
        }
    }

    /// <summary>The camera stays where it sees everybody.</summary>
    protected override void OnLateFrame() { }

    static Vector2 Spiral(float length)
    {
        // A spiral of this pitch is about Pitch * angle² / 4π long. Solved for the angle, that
        // puts the points at nearly even distances along the body.
        const float Pitch = 0.7f;
        float angle = MathF.Sqrt(4 * MathF.PI * length / Pitch), radius = angle * Pitch / MathF.Tau;
        return radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
    }
}
