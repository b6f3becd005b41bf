/*
 * Chooses a benchmark by the first word of the command line and hands whatever matches none of
 * them, arguments included, to BenchmarkDotNet's switcher for this assembly.
 */
using System.Globalization;
using BenchmarkDotNet.Running;

namespace Benchmarks;

public static class Entry
{
    public static void Main(string[] args)
    {
        // These patterns also check the number of words: "room" with a second word matches nothing
        // here and goes to the switcher.
        if (args is ["drawing"]) DrawingBenchmarks.Run();
        else if (args is ["playing"]) PlayingBenchmarks.Run();
        else if (args is ["memory", ..]) MemoryBenchmarks.Run(screens: args is [_, "screens"]);
        else if (args is ["evening", ..]) EveningBenchmarks.Run(args.Length > 1 ? double.Parse(args[1], CultureInfo.InvariantCulture) : 0);
        else if (args is ["match", string match]) PlayingBenchmarks.RunMatch(match);
        else if (args is ["pages", .. var names]) PlayingBenchmarks.RunPages(names);
        else if (args is ["room"]) PlayingBenchmarks.RunRoom();
        else BenchmarkSwitcher.FromAssembly(typeof(Entry).Assembly).Run(args);
    }
}
