using System.Numerics;
using Engine;
using Game;
using Zavur_Uraz;

namespace Backend;

/// <summary>Online matches are played in the arena of offline free play, so that both feel the same.</summary>
public static class MatchArena
{
    static InnerSceneParams? s_Params;

    /// <summary>Where and how large snakes begin.</summary>
    internal static ILGameRuntimeSP.Params Births { get; private set; } = new();

    /// <summary>The length from which a snake wears its cloth.</summary>
    internal static int ClothLength { get; private set; }

    /// <summary>Templates belong to the main thread, so it reads this one for the servers before their first match.</summary>
    public static void Read()
    {
        InGameSceneSPSettings settings = Templates.Find("FreePlayArena")!.Get<InGameSceneSPSettings>()!;
        (Births, ClothLength) = (settings.m_ServerParams, settings.m_SceneParams.clothChangeScore);
        s_Params = LocalServerSP.ToArena(settings.m_SceneParams, new InGameSceneSP().m_WidthToView);
    }

    internal static InnerSceneParams For(MatchModeInfo mode)
    {
        InnerSceneParams arena = s_Params?.Copy() ?? throw new InvalidOperationException("The arena's settings were not read.");
        (arena.radius, arena.initialBeanCount) = (mode.Radius, (uint)mode.Beans);
        // Only so are the heads of the last steps the first points of the body, which the encoder relies on.
        arena.frameStep = 1;
        (mode as RoomMode)?.Tune(arena);
        return arena;
    }

    /// <summary>Makes all snakes so many times as long, as wide and as fast.</summary>
    public static void Scale(InnerSceneParams arena, float length, float width, float speed)
    {
        (arena.scoreLength, arena.scoreWidth) = (Scaled(arena.scoreLength, length), Scaled(arena.scoreWidth, width));
        arena.linearSpeedNormal *= speed;
        arena.linearSpeedFast *= speed;
        arena.pace *= speed;

        static Vector2[] Scaled(Vector2[] curve, float factor) => Array.ConvertAll(curve, key => key with { Y = key.Y * factor });
    }
}
