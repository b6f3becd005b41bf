/*
 * Searches the source folders for ways of writing that the rules forbid, and pins how a culture
 * writes numbers. A rule pairs a pattern with the advice shown for it; Code_is_easy_to_read runs
 * every pattern over every file it reads and hands the hits, with their places, to
 * Sources.AssertNone.
 */
using System.Text.RegularExpressions;

// The clock, the log and the scenes are one for the whole process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Tests;

public partial class RepositoryTests
{
    static readonly string[] s_Folders = ["benchmarks", "examples", "src", "tests", "tools"];

    static readonly (Regex Wrong, string Rule)[] s_Rules =
    [
        (FourAtOnce(), "a tuple sets up to three things; more get a line each"),
        (ThreeChoices(), "more than two nested ?: become a switch or an if"),
        (NoSubject(), "a summary names its subject, and doesn't begin with It or Its"),
        (TakenOff(), "listeners end with their component by themselves, through a UIScope"),
    ];

    [Fact]
    public void Cultures_are_the_same_on_every_machine() =>
        Assert.Equal("1.5", 1.5.ToString(new System.Globalization.CultureInfo("zh-CN")));

    [Fact]
    public void Code_is_easy_to_read() => Sources.AssertNone(
        from folder in s_Folders
        from file in Sources.Read(folder, "*.cs")
        from rule in s_Rules
        from Match match in rule.Wrong.Matches(file.Text)
        select $"{file.At(match.Index)}: {rule.Rule}", "Please write these more plainly:");

    /// <summary>
    /// Three parts that end in a comma and a rest make four: (a, b, c, d) = ( is caught, (a, b, c)
    /// = ( is not.
    /// </summary>
    [GeneratedRegex(@"\((?:[^(),;]+,){3}[^();]*\)\s*=\s+\(")] private static partial Regex FourAtOnce();
    /// <summary>
    /// Two whole choices followed by another question mark, so a ? b : c ? d : e still passes.
    /// </summary>
    [GeneratedRegex(@"(?:\s\?\s(?:[^?,;{}()]|\([^()]*\))*\s:\s(?:[^?,;{}()]|\([^()]*\))*){2}\s\?\s")] private static partial Regex ThreeChoices();
    [GeneratedRegex(@"<summary>\s*(?:///\s*)?Its?\b")] private static partial Regex NoSubject();
    [GeneratedRegex(@"void On(?:Destroyed|Disabled)\(\)[^}]*?(?:Changed|Change|Refreshed|Updated) -= ")] private static partial Regex TakenOff();
}
