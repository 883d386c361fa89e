using Engine;
using Game;
using Game.AI;

namespace Bench;

/// <summary>Plays many matches in parallel processes and prints statistics.</summary>
internal static class MatchSeries
{
    private const float LongStill = 20;
    private const float LongPush = 2;

    /// <summary>A match is clear if the winner's score is more than this many times the other one.</summary>
    private const int ClearLead = 3;

    /// <summary>Seconds after a match in which its last sounds may fade.</summary>
    private const float Rest = 10;

    /// <param name="Killer">A hero, or the damage type if nobody caused it.</param>
    private sealed record Kill(string Killer, string Victim);

    private sealed record Match(
        string Level,
        uint Seed,
        TeamId Winner,
        Kill[] Kills,
        float Seconds,
        bool BothCarried,
        bool IsClear,
        string[] Errors,
        string[] Stuck,
        string[] Left
    );

    public static object Play(string level, uint seed, string data)
    {
        (Match match, WeakReference battle) = PlayToTheEnd(level, seed, data);
        return match with { Left = [.. FindLeft(battle)] };
    }

    private static (Match, WeakReference Battle) PlayToTheEnd(string level, uint seed, string data)
    {
        BotWatch watch = new();
        bool gang = false,
            swat = false;
        App.Start(new AppOptions { Seed = seed, Data = data });
        // The pool of sound sources.
        Scenes.Load("LaunchData", true);
        QuickMatch.Start(Levels().First(l => l.id.GetName() == level).missionType.ToString(), level, true);
        QuickMatch.Result result = QuickMatch.Play(look: () =>
        {
            watch.Look();
            if (NavigationManager.Instance.BagCarrier is not { } carrier)
                return;
            gang |= carrier.GetTeamId() == TeamId.GANG;
            swat |= carrier.GetTeamId() == TeamId.SWAT;
        });
        (int low, int high) = (
            Math.Min(result.GangScore, result.SwatScore),
            Math.Max(result.GangScore, result.SwatScore)
        );
        Kill[] kills = [.. BattleManager.Instance.History.log.OfType<BattleHistory.Kill>().Select(Named)];
        Match match = new(
            level,
            seed,
            result.Winner,
            kills,
            result.Seconds,
            gang && swat,
            high > ClearLead * low,
            [.. result.Errors],
            [
                .. watch
                    .Trails.Values.Where(t => t.LongestStill >= LongStill || t.LongestPush >= LongPush)
                    .Select(t => t.ToString()),
            ],
            []
        );
        List<string> errors = [];
        WeakReference battle = Leave(errors);
        return (match with { Errors = [.. match.Errors, .. errors] }, battle);
    }

    /// <summary>Ends the match like a player who returns to the lobby.</summary>
    /// <returns>The battle, which nothing should keep in memory any more.</returns>
    private static WeakReference Leave(List<string> errors)
    {
        void Listen(LogEntry line)
        {
            if (line.Kind >= LogKind.Error)
                errors.Add(line.Text);
        }

        Log.Written += Listen;
        WeakReference battle = new(BattleManager.Instance);
        ClientManager.Instance.LeaveMatch(false);
        Scenes.Load("Empty");
        for (float time = 0; time < Rest; time += 0.1f)
            App.Frame(0.1f);
        Log.Written -= Listen;
        return battle;
    }

    private static IEnumerable<string> FindLeft(WeakReference battle)
    {
        List<SoundSource> sources = [];
        Scenes.FindAll(sources);
        foreach (SoundSource source in sources.Where(s => s.IsPlaying && s.Group != MixerGroup.Music))
            yield return $"{source.Sound?.AssetName} {(source.Loops ? "loops" : "sounds")}";
        GC.Collect();
        if (battle.IsAlive)
            yield return "the battle stays in memory";
    }

    private static IEnumerable<LevelData> Levels() =>
        LevelsConfig.Instance.levels.Where(l => l.missionType != LevelData.MissionType.Tutorial);

    private static Kill Named(BattleHistory.Kill kill)
    {
        static string Name(TeamId team, int hero) =>
            team == TeamId.ZOMBIE ? "zombies" : new HeroId(hero).GetName() ?? $"{hero}";

        return new(
            kill.killer_id == null ? $"({kill.damage_type})" : Name(kill.killer_team_id, kill.killer_hero_id),
            Name(kill.target_team_id, kill.target_hero_id)
        );
    }

    /// <param name="levels">Names of levels, or "all"; by default the first level.</param>
    /// <returns>Whether all matches ended without errors.</returns>
    public static bool Run(int count, string[] levels)
    {
        string[] known = LevelNames();
        if (!TryFind(ref levels, known))
            return false;
        // Each match has its own seed, so that the heroes differ between levels.
        string[][] plan =
        [
            .. from level in levels
            from number in Enumerable.Range(1, count)
            select new[] { level, $"{Array.IndexOf(known, level) * 1000 + number}" },
        ];
        List<Match> played = BenchmarkProcess
            .AskInParallel<Match>(nameof(MatchSeries), plan)
            .OrderBy(m => m.Seed)
            .ToList();
        foreach (IGrouping<string, Match> level in played.GroupBy(m => m.Level))
            PrintLevel(level.Key, [.. level]);
        PrintHeroes([.. played.SelectMany(m => m.Kills)]);
        return played.Count == plan.Length
            && played.All(m => m.Errors.Length == 0 && m.Winner != TeamId.NONE);
    }

    /// <summary>Replaces "all" by all known names, and nothing by the first. Prints a message if a name is unknown.</summary>
    public static bool TryFind(ref string[] names, string[] known)
    {
        names = names switch
        {
            [] => known[..1],
            ["all"] => known,
            _ => names,
        };
        if (names.Except(known).FirstOrDefault() is not { } unknown)
            return true;
        Console.Error.WriteLine($"There is no level {unknown}. Available: {string.Join(", ", known)}");
        return false;
    }

    public static string[] LevelNames()
    {
        using ScratchFolder data = new();
        App.Start(new AppOptions { Data = data.Path });
        return [.. Levels().Select(l => l.id.GetName()!)];
    }

    private static void PrintLevel(string level, List<Match> played)
    {
        int Wins(TeamId team) => played.Count(m => m.Winner == team);
        Console.WriteLine($"level: {level}");
        Console.WriteLine($"matches: {played.Count}");
        Console.WriteLine($"error lines: {played.Sum(m => m.Errors.Length)}");
        Console.WriteLine(
            $"wins: gang {Wins(TeamId.GANG)}, swat {Wins(TeamId.SWAT)}, nobody {Wins(TeamId.NONE)}"
        );
        Console.WriteLine($"median kills: {Median(played.Select(m => m.Kills.Length))}");
        Console.WriteLine($"median length: {Median(played.Select(m => (int)m.Seconds))} s");
        if (played.Any(m => m.BothCarried))
            Console.WriteLine($"case carried by both sides: {played.Count(m => m.BothCarried)}");
        Console.WriteLine($"matches over {ClearLead}:1: {played.Count(m => m.IsClear)}");
        Console.WriteLine($"left after a match: {played.Sum(m => m.Left.Length)}");
        Console.WriteLine($"bots that got stuck: {played.Sum(m => m.Stuck.Length)}");
        foreach (Match match in played)
        foreach (string line in match.Errors.Distinct().Take(5).Concat(match.Stuck).Concat(match.Left))
            Console.WriteLine($"  seed {match.Seed}: {line}");
        Console.WriteLine();
    }

    private static void PrintHeroes(List<Kill> kills)
    {
        Dictionary<string, int> deaths = kills.CountBy(k => k.Victim).ToDictionary();
        Console.WriteLine("kills, deaths, kills per death:");
        foreach (
            (string name, int killed, int died) in kills
                .CountBy(k => k.Killer)
                .Select(k => (k.Key, k.Value, deaths.GetValueOrDefault(k.Key)))
                .OrderByDescending(k => k.Item3 == 0 ? 0 : (float)k.Value / k.Item3)
        )
            Console.WriteLine(
                $"  {name, -12} {killed, 6}" + (died == 0 ? "" : $" {died, 6} {(float)killed / died, 6:0.00}")
            );
    }

    private static int Median(IEnumerable<int> numbers)
    {
        List<int> sorted = numbers.Order().ToList();
        return sorted.Count == 0 ? 0 : sorted[sorted.Count / 2];
    }
}
