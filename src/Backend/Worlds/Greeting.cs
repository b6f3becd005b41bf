namespace Backend;

/// <summary>What the servers can have the lobby greet a player with, in the order in which the client shows it.</summary>
enum Greeting
{
    None, SeasonSummary, PictureNotice, NoticeCenter, CardAward, ReturnLetter, ReturnGift, Rebate, SpecialChest, LevelChest, GradeReward, NameTaken,
    CompetitionResult,
}

/// <summary>A greeting that waits. With another <paramref name="Version"/> it greets again.</summary>
readonly record struct DueGreeting(Greeting Greeting, int Version);
