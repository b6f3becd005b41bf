using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tools.Arena;

/// <summary>
/// Plays matches with bots in the player's place, and tells the medians. An arena is fun when a blind wanderer lives some 20 s
/// and a careful eater 3 to 6 minutes, and when a hunter is among the best ten within 5 minutes in half of its matches. It has
/// pace when another snake is in view within 5 s and for two thirds of the time, when the last minute feeds at least 0.7 times
/// as well as the first, and when the best killer has 6 kills.
/// <para>./tool arena [NAME ...] [BOT ...] [MATCHES] [grade=N] [FIELD=VALUE ...] plays the modes of these names in GameMode.csv, or else all,
/// with these bots. It tries other values than those of LocalArena.xml, MatchMode.csv and the grade's row.</para>
/// </summary>
static class ArenaTuner
{
    const int c_Threads = 2;
    const int c_OfflineGrade = 2, c_OnlineGrade = 6;
    const float c_TopTenTime = 300;

    /// <summary>Free play, offline and online, whose pace is measured too. The other modes have their names from the table.</summary>
    static readonly string[] s_Arenas = ["endless", "free", "online"];
    static readonly (string Name, Func<Random, Bot> Make)[] s_Bots =
        [
            ("wanderer", random => new Wanderer(random)), ("eater", random => new Eater(random)), ("hunter", random => new Hunter(random)),
            ("beginner", random => new Beginner(random)), ("rash", random => new Beginner(random, boldness: 2)),
            ("practised", random => new Beginner(random, boldness: 0.7f, practised: true)),
        ];

    public static void Run(string[] args)
    {
        Files.Data = Path.Combine(Path.GetTempPath(), "snake-arena-tuner");
        // Records carry the device's name, which several threads must not make up at once.
        _ = VirtualUniqueDeviceID.ID;
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        int count = args.FirstOrDefault(static word => word.All(char.IsDigit)) is { } number ? int.Parse(number) : 20;
        Dictionary<string, string> changes = args.Where(static word => word.Contains('=')).Select(static word => word.Split('='))
            .ToDictionary(static sides => sides[0], static sides => sides[1]);
        int? grade = changes.Remove("grade", out string? wanted) ? int.Parse(wanted) : null;

        Dictionary<string, MatchModeInfo> modes = LocalResources.MatchModeTable.Where(static row => row.Mode.Name is not ("" or "online"))
            .DistinctBy(static row => row.Mode).ToDictionary(static row => row.Mode.Name);
        string[] arenas = [.. s_Arenas, .. modes.Keys];
        var bots = s_Bots.Any(bot => args.Contains(bot.Name)) ? Array.FindAll(s_Bots, bot => args.Contains(bot.Name)) : s_Bots;
        foreach (string arena in args.Any(arenas.Contains) ? arenas.Intersect(args) : arenas)
        {
            Console.WriteLine(arena);
            if (modes.TryGetValue(arena, out MatchModeInfo? row))
            {
                if (row.PlayMode == GamePlayMode.BATTLEROYALE) RunRoyale(row, bots, count, grade ?? 12, changes);
                else RunMode(row, count, grade ?? 12, changes);
                continue;
            }
            Func<int, Ground> ground = Prepare(arena, grade, changes);
            foreach ((string name, Func<Random, Bot> make) in bots)
            {
                var trials = new Trial[count];
                Parallel.For(0, count, new ParallelOptions { MaxDegreeOfParallelism = c_Threads }, seed =>
                    trials[seed] = new Trial(ground(seed), make(new Random(seed))));
                Report(name, trials, arena == "endless" ? null : StarPlace(grade ?? (arena == "online" ? c_OnlineGrade : c_OfflineGrade)));
            }
        }
    }

    /// <summary>Unless told otherwise, free play is tried at a grade that plays it offline, and at one that has just come online.</summary>
    static Func<int, Ground> Prepare(string arena, int? grade, Dictionary<string, string> changes)
    {
        SceneObject template = Templates.Find(arena == "endless" ? "InfiniteScene" : "SingleFreeScene")!;
        InGameSceneSP scene = template.GetBelow<InGameSceneSP>(inactiveToo: true)!;
        InGameSceneSPSettings settings = scene.m_SettingsPrefab;
        MatchModeInfo mode = LocalResources.MatchModeTable.Find(static mode => mode is { PlayMode: GamePlayMode.SINGLE, SpecType: SpecialGameType.DEFAULT })!;
        SingleFreeAIConfigInfo company = LocalResources.SingleFreeAIConfigTable.FindLast(row => row.Grade <= (grade ?? c_OfflineGrade))!;
        foreach ((string name, string value) in changes) Change([company, settings.m_SceneParams, settings.m_ServerParams, mode], name, value);
        if (arena == "online")
        {
            MatchArena.Read();
            return seed => new OnlineGround(mode, grade ?? c_OnlineGrade, seed);
        }
        if (arena == "free") company.Fit(settings.m_SceneParams, ref scene.m_WidthToView);
        var sceneParams = LocalServerSP.ToArena(settings.m_SceneParams, scene.m_WidthToView);
        return seed => new OfflineGround(sceneParams, settings.m_ServerParams, arena == "free" ? company : null, seed);
    }

    /// <summary>A battle royale is right when most die by each other, somebody has won before the time is up, and the hunter wins some.</summary>
    static void RunRoyale(MatchModeInfo mode, (string, Func<Random, Bot>)[] bots, int count, int grade, Dictionary<string, string> changes)
    {
        MatchArena.Read();
        foreach ((string name, string value) in changes) Change([mode], name, value);
        foreach ((string name, Func<Random, Bot> make) in bots)
        {
            var trials = new RoyaleTrial[count];
            Parallel.For(0, count, new ParallelOptions { MaxDegreeOfParallelism = c_Threads }, seed =>
                trials[seed] = new(mode, grade, seed, make(new Random(seed))));
            float Median(Func<RoyaleTrial, float> figure) => At(0.5f, trials.Select(figure));
            string deaths = mode.TeamSize > 1
                ? $"{trials.Average(static trial => trial.Falls):F1} fall, {trials.Average(static trial => trial.KnockDowns):F1} are struck by a foe, {trials.Average(static trial => trial.Rescues):F1} are revived"
                : $"{trials.Average(static trial => trial.ByBody):F1} die on a body, {trials.Average(static trial => trial.BySkill):F1} by a skill, {trials.Average(static trial => trial.ByStorm):F1} by storm or rim";
            Console.WriteLine($"  {name,-9} wins {trials.Count(static trial => trial.Result.Place == 1)} of {count}, place {Median(static trial => trial.Result.Place)}, "
                + $"{Median(static trial => trial.Result.Kills)} kills, {Median(static trial => trial.Result.Seat.Tally.SkillsUsed)} skills used");
            Console.WriteLine($"     match {Median(static trial => trial.Seconds):F0} s (at most {trials.Max(static trial => trial.Seconds):F0}), left after each minute "
                + string.Join(", ", Enumerable.Range(0, 3).Select(minute => Median(trial => trial.LeftByMinute.ElementAtOrDefault(minute))))
                + $" with a length of {string.Join(", ", Enumerable.Range(0, 3).Select(minute => Median(trial => trial.LengthByMinute.ElementAtOrDefault(minute)).ToString("F0")))}"
                + $"; {deaths}; {trials.Average(static trial => trial.Boxes):F1} boxes are opened; "
                + $"{trials.Average(static trial => trial.Hits):F0} of {trials.Average(static trial => trial.Attacks):F0} attacks hit");
        }
    }

    /// <summary>These are right when neither side wins nearly always, and most matches with sides are decided before the time is up.</summary>
    static void RunMode(MatchModeInfo mode, int count, int grade, Dictionary<string, string> changes)
    {
        MatchArena.Read();
        foreach ((string name, string value) in changes) Change([mode], name, value);
        var trials = new ModeTrial[count];
        Parallel.For(0, count, new ParallelOptions { MaxDegreeOfParallelism = c_Threads }, seed => trials[seed] = new(mode, grade, seed));
        Console.WriteLine($"  match {At(0.5f, trials.Select(static trial => trial.Seconds)):F0} s (half of them {At(0.25f, trials.Select(static trial => trial.Seconds)):F0} to "
            + $"{At(0.75f, trials.Select(static trial => trial.Seconds)):F0} s); "
            + string.Join(", ", trials.CountBy(static trial => trial.Outcome).OrderByDescending(static outcome => outcome.Value)
                .Select(static outcome => $"{outcome.Key} {outcome.Value}")));
    }

    static void Change(object[] settings, string name, string value)
    {
        object owner = Array.Find(settings, one => MemberMap.Of(one.GetType()).Field(name) != null)
            ?? throw new ArgumentException($"There is no setting {name}.");
        var field = MemberMap.Of(owner.GetType()).Field(name)!;
        field.SetValue(owner, Values.Parse(value, field.FieldType));
    }

    /// <summary>The last place that brings a star at this grade. The first ones only ask for a match.</summary>
    static int? StarPlace(int grade)
    {
        GradeMappingInfo step = LocalResources.GradeMappingTable.Get(grade);
        return step.LevelUpMedalId1[0] == StarGoal.Place ? step.LevelUpMedalCount1[0] : null;
    }

    static void Report(string bot, Trial[] trials, int? starPlace)
    {
        float Median(Func<Trial, float> figure) => At(0.5f, trials.Select(figure));
        Console.WriteLine($"  {bot,-9}{Describe(trials.SelectMany(static trial => trial.Lives))}, best score {Median(static trial => trial.BestScore):F0}, "
            + $"top ten in 5 minutes in {trials.Count(static trial => trial.TopTenAt <= c_TopTenTime) / (float)trials.Length:P0} of the matches");
        Console.WriteLine($"     pace  company after {Median(static trial => trial.FirstCompanyAt):F1} s and for {Median(static trial => trial.CompanyShare):P0}, "
            + $"the last minute feeds {Median(static trial => trial.LateAppetite):F2} of the first, the best killer has {Median(static trial => trial.MostKills)}");
        float[] places = [.. trials.Select(static trial => (float)trial.Place)];
        float[] after = [.. trials.Where(static trial => trial.PlaceAfterDeath > 0).Select(static trial => (float)trial.PlaceAfterDeath)];
        Console.WriteLine($"     result place {At(0.5f, places)} (half of them {At(0.25f, places)} to {At(0.75f, places)}), among the first three in "
            + $"{places.Count(static place => place <= 3) / (float)trials.Length:P0}, "
            + (starPlace == null ? "" : $"earns the star in {places.Count(place => place <= starPlace) / (float)trials.Length:P0}, ")
            + $"kills one in {trials.Count(static trial => trial.Kills > 0) / (float)trials.Length:P0}, "
            + $"dies {trials.Average(static trial => trial.Deaths):F1} times" + (after.Length == 0 ? "" : $", a minute after one of {after.Length} early deaths place {At(0.5f, after)}"));
        Console.WriteLine($"     others{Describe(trials.SelectMany(static trial => trial.OtherLives))}, at the end the 1st, 10th and 20th have "
            + string.Join(", ", new[] { 0, 9, 19 }.Select(place => $"{Median(trial => trial.Scores.ElementAtOrDefault(place)):F0}"))
            + $", and {Median(static trial => trial.Beans):F0} beans are left");
    }

    static string Describe(IEnumerable<Trial.Life> lives)
    {
        float[] seconds = [.. lives.Select(static life => life.Seconds)];
        float atRim = lives.Count(static life => life.AtRim) / (float)seconds.Length;
        return $" live {At(0.5f, seconds):F0} s (half of them {At(0.25f, seconds):F0} to {At(0.75f, seconds):F0} s), {atRim:P0} die at the rim";
    }

    /// <summary>The figure that this share of all stay below.</summary>
    static float At(float share, IEnumerable<float> figures)
    {
        float[] sorted = [.. figures.Order()];
        return sorted[(int)(share * (sorted.Length - 1))];
    }
}
