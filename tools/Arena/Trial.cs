using Zavur_Uraz;

namespace Tools.Arena;

/// <summary>A bot's match in the player's place, and what was measured in it.</summary>
sealed class Trial
{
    const float c_RespawnTime = 2, c_Minute = 60;

    /// <summary>A death is early in this share of the match.</summary>
    const float c_Early = 0.5f;
    const int c_TopTen = 10;

    readonly Dictionary<uint, float> m_Births = [];
    readonly HashSet<uint> m_Everybody = [];
    int m_Looks, m_LooksInCompany;
    float m_Eaten, m_EatenFirst, m_EatenLast;

    public Trial(Ground ground, Bot bot)
    {
        Scene scene = ground.Scene;
        float died = -c_RespawnTime, steered = 0, judged = float.MaxValue;
        for (int step = 1; step <= ground.Seconds / Ground.Step; step++)
        {
            float time = step * Ground.Step;
            if (!scene.IsPlayerAlive(Ground.Player) && time - died >= c_RespawnTime) ground.BearPlayer();
            if (scene.FindSlither(Ground.Player) is { } me && time - steered >= Bot.Reaction)
            {
                steered = time;
                bot.Steer(scene, me, time);
                Note(me, bot.HasCompany, time, ground.Seconds);
            }
            foreach (Slither slither in scene.AllSlithers()) m_Births.TryAdd(slither.ID(), time);
            ground.Advance(time);
            foreach ((uint id, uint killer) in scene.Deaths)
            {
                m_Births.Remove(id, out float born);
                (id == Ground.Player ? Lives : OtherLives).Add(new Life(time - born, killer == 0));
                m_Everybody.Add(id);
                if (killer == Ground.Player) Kills++;
                if (id != Ground.Player) continue;
                died = time;
                if (++Deaths == 1 && time < ground.Seconds * c_Early) judged = time + c_Minute;
            }
            if (time < judged) continue;
            PlaceAfterDeath = PlaceIn(scene);
            judged = float.MaxValue;
        }
        if (m_Births.TryGetValue(Ground.Player, out float last)) Lives.Add(new Life(ground.Seconds - last, false));
        MostKills = m_Everybody.Union(m_Births.Keys).Max(id => scene.GetHistorySlitherInfo(id)!.totalKillCount);
        Scores = [.. scene.AllSlitherInfoByRank().Select(static slither => slither.score)];
        Beans = scene.GetBeanCount();
        Place = PlaceIn(scene);
    }

    public sealed record Life(float Seconds, bool AtRim);

    public List<Life> Lives { get; } = [];
    public List<Life> OtherLives { get; } = [];
    public float BestScore { get; private set; }
    public float TopTenAt { get; private set; } = float.MaxValue;

    /// <summary>When another snake was first on the screen, and for what share of its lives one was.</summary>
    public float FirstCompanyAt { get; private set; } = float.MaxValue;
    public float CompanyShare => (float)m_LooksInCompany / m_Looks;

    /// <summary>The last minute's food against the first's. Double time doesn't count.</summary>
    public float LateAppetite => m_EatenLast / m_EatenFirst;

    /// <summary>At the end, and a minute after the first death if that was an early one. Who is dead then is last.</summary>
    public int Place { get; }
    public int PlaceAfterDeath { get; }
    public int Kills { get; }
    public int Deaths { get; }

    /// <summary>Of all snakes, at the end.</summary>
    public int MostKills { get; }
    public float[] Scores { get; }
    public int Beans { get; }

    static int PlaceIn(Scene scene)
    {
        float score = scene.FindSlither(Ground.Player)?.Score() ?? 0;
        return 1 + scene.AllSlithers().Count(other => other.Score() > score);
    }

    void Note(Slither me, bool hasCompany, float time, float end)
    {
        BestScore = MathF.Max(BestScore, me.Score());
        // In the first minute everybody is small and any place is luck.
        if (me.Rank() is > 0 and <= c_TopTen && time > c_Minute) TopTenAt = MathF.Min(TopTenAt, time);
        m_Looks++;
        if (hasCompany) (m_LooksInCompany, FirstCompanyAt) = (m_LooksInCompany + 1, MathF.Min(FirstCompanyAt, time));

        float meal = (me.BeanQueue() - m_Eaten) / me.EatFactor;
        m_Eaten = me.BeanQueue();
        if (time <= c_Minute) m_EatenFirst += meal;
        if (time > end - c_Minute) m_EatenLast += meal;
    }
}
