/*
 * Lets a trial run either of two kinds of match in the same way: a scene filled and updated here,
 * or a match that DryRun plays. The caller advances it step by step and calls BearPlayer to put
 * the player in. Offline, a missing snake joins before the scene is updated, and a reborn player
 * starts from what the scene recorded of its last life.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;
using Zavur_Uraz;
using Scene = Zavur_Uraz.Scene;

namespace Tools.Arena;

/// <summary>One match in one of the game's arenas, with a place for the player.</summary>
abstract class Ground
{
    public const uint Player = ClientNeeds.FirstRoleID;
    public const float Step = Match.Step;

    public abstract Scene Scene { get; }
    public abstract float Seconds { get; }

    public abstract void Advance(float time);
    public abstract void BearPlayer();
}

/// <summary>Fills an arena as the local server does: with ever new snakes, or with a grade's company whose dead come back.</summary>
sealed class OfflineGround : Ground
{
    const float c_EndlessSeconds = 600;
    const uint c_FirstOfCompany = 10000;

    readonly ILGameRuntimeSP.Params m_Settings;
    readonly SingleFreeAIConfigInfo? m_Company;
    readonly Random m_Random;
    float m_LastJoin;

    public OfflineGround(InnerSceneParams arena, ILGameRuntimeSP.Params settings, SingleFreeAIConfigInfo? company, int seed)
    {
        m_Settings = settings;
        m_Company = company;
        m_Random = new Random(seed);
        StaticExternClass.SetCachePool(StaticExternClass.NewPool(m_Random));
        Scene.Initialize(arena.Copy());
    }

    public override Scene Scene { get; } = new();
    public override float Seconds => m_Company?.Time ?? c_EndlessSeconds;

    public override void Advance(float time)
    {
        // The time is noted even if nobody is missing, so at most one snake joins per interval,
        // the first after more than a full one.
        if (time - m_LastJoin > m_Settings.compensateAIInterval)
        {
            m_LastJoin = time;
            Join(time);
        }
        Scene.UpdateScene(time);
    }

    public override void BearPlayer()
    {
        InnerSlitherInfo? last = Scene.GetHistorySlitherInfo(Player);
        // The first birth is sought off the centre, one after a kill where the head was, and one
        // after a death without a killer at the origin.
        Vector2 near = last == null ? new Vector2(0.5f, 1) * Scene.Params().radius : last.lastKillerID != 0 ? last.head : Vector2.Zero;
        float scale = Scene.Params().scoreScale;
        // LengthAfter works on scaled scores: at a scale of 10, a score of 5 goes in as 50 and the
        // result is divided by 10.
        float score = last == null || m_Company == null ? m_Settings.initialScore : m_Company.LengthAfter(last.score * scale) / scale;
        Scene.CreateSlitherPlayer(Player, score, 0, Place(true, near), Vector2.UnitX);
    }

    void Join(float time)
    {
        if (m_Company == null)
        {
            if (Scene.GetAICount() < m_Settings.aiCount) Join(AIMix.Choose(m_Settings.aiRatio, time, m_Random.NextSingle()), 0);
            return;
        }
        // The lowest index whose snake is not alive, or -1. Ids follow the index, so index 2 is
        // 10002 and returns with the same character.
        int absent = Enumerable.Range(0, m_Company.AIIds.Length).FirstOrDefault(i => !Scene.IsPlayerAlive(c_FirstOfCompany + (uint)i), -1);
        if (absent >= 0) Join(LocalResources.AIConfigTable.Get(m_Company.AIIds[absent]), c_FirstOfCompany + (uint)absent);
    }

    void Join(AIConfigInfo character, uint id) => Scene.CreateSlitherAI(m_Settings.initialScore, 0, LocalServerSP.ConvertAIParams(character, id),
        Place(m_Random.NextSingle() < m_Settings.aiOutsideRatio, Vector2.Zero), Vector2.UnitX);

    Vector2 Place(bool outsideFirst, Vector2 near)
    {
        Scene.FindBestFitPosition(m_Settings.emptySize, m_Settings.tryFitCount, outsideFirst, near, out Vector2 place);
        return place;
    }
}

/// <summary>The match server's own match.</summary>
sealed class OnlineGround(MatchModeInfo mode, int grade, int seed) : Ground
{
    readonly DryRun m_Run = new(mode, grade, seed);

    public override Scene Scene => m_Run.Match.Arena;
    public override float Seconds => mode.Seconds;

    /// <summary>
    /// Plays one Step whatever time is given, so the caller's clock must also move by Step per
    /// call.
    /// </summary>
    public override void Advance(float time) => m_Run.Play(Step);
    public override void BearPlayer() => m_Run.Say(new CmdReSpawn());
}
