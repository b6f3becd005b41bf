using System.Text.RegularExpressions;

// The clock, the log and the scenes are one for the whole process.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Tests;

public partial class RepositoryTests
{
    // Where the rules of style hold so far. A folder is added once it keeps them.
    static readonly string[] s_KeptIn =
    [
        "benchmarks",
        "examples",
        "src/Arena",
        "src/Backend/Links",
        "src/Backend/Matches",
        "src/Backend/Rooms",
        "src/Backend/Services/Events",
        "src/Backend/Services/Guilds",
        "src/Backend/Updates",
        "src/Backend/Web",
        "src/Backend/Worlds",
        "src/Desktop",
        "src/Engine",
        "src/Game/Editors",
        "src/Game/Events",
        "src/Game/Foundation",
        "src/Game/Frontend",
        "src/Game/Match",
        "src/Game/Meta/Homeland",
        "src/Game/Meta/Progression",
        "src/Game/Meta/SeasonPass",
        "src/Game/Meta/Shop",
        "src/Game/Meta/Wardrobe",
        "src/Game/Model",
        "src/Game/Modes",
        "src/Game/Net",
        "src/Game/Platform",
        "src/Game/Resources",
        "src/Game/Tables",
        "src/Game/UI",
        "tests",
        "tools",
    ];

    static readonly (Regex Wrong, string Rule)[] s_Rules =
    [
        (FourAtOnce(), "a tuple sets up to three things; more get a line each"),
        (ThreeChoices(), "more than two nested ?: become a switch or an if"),
        (NoSubject(), "a summary names its subject, and doesn't begin with It or Its"),
    ];

    [Fact]
    public void Cultures_are_the_same_on_every_machine() =>
        Assert.Equal("1.5", 1.5.ToString(new System.Globalization.CultureInfo("zh-CN")));

    [Fact]
    public void Code_is_easy_to_read() => Sources.AssertNone(
        from folder in s_KeptIn
        from file in Sources.Read(folder, "*.cs")
        from rule in s_Rules
        from Match match in rule.Wrong.Matches(file.Text)
        select $"{file.At(match.Index)}: {rule.Rule}", "Please write these more plainly:");

    [GeneratedRegex(@"\((?:[^(),;]+,){3}[^();]*\)\s*=\s+\(")] private static partial Regex FourAtOnce();
    [GeneratedRegex(@"(?:\s\?\s(?:[^?,;{}()]|\([^()]*\))*\s:\s(?:[^?,;{}()]|\([^()]*\))*){2}\s\?\s")] private static partial Regex ThreeChoices();
    [GeneratedRegex(@"<summary>\s*(?:///\s*)?Its?\b")] private static partial Regex NoSubject();
}
