using System.Numerics;
using Engine;
using Game;
using Zavur_Uraz;

namespace Tools.Arena;

/// <summary>
/// Plays offline matches with a bot in the player's place and tells how long it lives and how far it gets. An arena is fun
/// when a wanderer lives 60 to 120 s at the median and a careful eater 3 to 6 minutes, and when a hunter is among the best
/// ten within 5 minutes in half of its matches.
/// <para>tools arena [MATCHES] [FIELD=VALUE ...] tries other values than those of LocalArena.xml.</para>
/// </summary>
static class ArenaTuner
{
    const int Threads = 3;
    const uint Player = 1000001;
    const float Step = 0.01f, MatchTime = 600, RespawnTime = 2, TopTenTime = 300;
    const int TopTen = 10;

    static readonly (string Name, Func<Random, Bot> Make)[] s_Bots =
        [("wanderer", random => new Wanderer(random)), ("eater", random => new Eater(random)), ("hunter", random => new Hunter(random))];

    sealed record Life(float Seconds, bool AtRim);

    sealed class Match
    {
        public readonly List<Life> Lives = [], OtherLives = [];
        public float TopTenAt = float.MaxValue, Best;
        public float[] Scores = [];
        public int Beans;
    }

    public static void Run(string[] args)
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        InGameSceneSPSettings settings = Templates.Find("LocalArena")!.Get<InGameSceneSPSettings>()!;
        foreach (string[] change in args.Skip(1).Select(static change => change.Split('=')))
        {
            var field = MemberMap.Of(typeof(InGameSceneSP.SceneParams)).Field(change[0])!;
            field.SetValue(settings.m_SceneParams, Values.Parse(change[1], field.FieldType));
        }
        InnerSceneParams sceneParams = LocalServerSP.ToArena(settings.m_SceneParams, new InGameSceneSP().m_WidthToView);

        int count = args.Length > 0 ? int.Parse(args[0]) : 20;
        foreach ((string name, Func<Random, Bot> make) in s_Bots)
        {
            var matches = new Match[count];
            Parallel.For(0, count, new ParallelOptions { MaxDegreeOfParallelism = Threads },
                seed => matches[seed] = Play(sceneParams.Copy(), settings.m_ServerParams, make, new Random(seed)));
            Console.WriteLine($"{name,-9}{Describe(matches.SelectMany(static match => match.Lives))}, "
                + $"best score {matches.Average(static match => match.Best):F0}, "
                + $"top ten in 5 minutes in {matches.Count(static match => match.TopTenAt <= TopTenTime) / (float)count:P0} of the matches");
            Console.WriteLine($"   others{Describe(matches.SelectMany(static match => match.OtherLives))}, at the end the 1st, 10th and 25th have "
                + string.Join(", ", new[] { 0, 9, 24 }.Select(place => $"{matches.Average(match => match.Scores[place]):F0}"))
                + $", and {matches.Average(static match => match.Beans):F0} beans are left");
        }
    }

    static string Describe(IEnumerable<Life> all)
    {
        Life[] lives = [.. all.OrderBy(static life => life.Seconds)];
        float At(float share) => lives[(int)(share * (lives.Length - 1))].Seconds;
        float atRim = lives.Count(static life => life.AtRim) / (float)lives.Length;
        return $" live {At(0.5f):F0} s (half of them {At(0.25f):F0} to {At(0.75f):F0} s), {atRim:P0} die at the rim";
    }

    static Match Play(InnerSceneParams sceneParams, ILGameRuntimeSP.Params settings, Func<Random, Bot> make, Random random)
    {
        StaticExternClass.SetCachePool([.. Enumerable.Range(0, StaticExternClass.MAX_SIZE).Select(_ => new Random(random.Next()))]);
        var scene = new Zavur_Uraz.Scene();
        scene.Initialize(sceneParams);
        var population = new Population(scene, settings, random);
        Bot bot = make(random);
        var match = new Match();
        var births = new Dictionary<uint, float>();
        float died = -RespawnTime, steered = 0;

        for (float time = Step; time <= MatchTime; time += Step)
        {
            population.Update(time);
            if (!scene.IsPlayerAlive(Player) && time - died >= RespawnTime)
                scene.CreateSlitherPlayer(Player, settings.initialScore, 0, population.Place(true), Vector2.UnitX);
            if (scene.FindSlither(Player) is { } me && time - steered >= Bot.Reaction)
            {
                steered = time;
                bot.Steer(scene, me, time);
                match.Best = MathF.Max(match.Best, me.Score());
                // In the first minute everybody is small and any place is luck.
                if (me.Rank() is > 0 and <= TopTen && time > 60) match.TopTenAt = MathF.Min(match.TopTenAt, time);
            }
            foreach (Zavur_Uraz.Slither slither in scene.AllSlithers()) births.TryAdd(slither.ID(), time);
            scene.UpdateScene(time);
            if (births.Count == scene.AllSlithers().Count) continue;
            foreach (uint id in births.Keys.Where(id => !scene.IsPlayerAlive(id)).ToArray())
            {
                (id == Player ? match.Lives : match.OtherLives).Add(new Life(time - births[id], scene.GetHistorySlitherInfo(id)!.lastKillerID == 0));
                births.Remove(id);
                if (id == Player) died = time;
            }
        }
        if (births.TryGetValue(Player, out float born)) match.Lives.Add(new Life(MatchTime - born, false));
        match.Scores = [.. scene.AllSlitherInfoByRank().Select(static slither => slither.score)];
        match.Beans = scene.GetBeanCount();
        return match;
    }
}
