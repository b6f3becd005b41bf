using GameMessages;

namespace Backend;

/// <summary>What is kept of a player.</summary>
sealed partial class Account
{
    public uint roleID;

    /// <summary>Who may log in as this player, and what every later request of that login shows.</summary>
    public string openID = "", key = "", formerKey = "";
    public int created, lastLogin;

    /// <summary>When the player was last in the game. One that is never closed logs in once, but begins each day.</summary>
    internal int LastHere => Math.Max(lastLogin, tasksDay);

    /// <summary>Where the last login came from.</summary>
    public GameMessages.PlatformID platform;

    /// <summary>What the client stores here under names of its own, such as the guides that it has shown.</summary>
    public Dictionary<string, string> storage = [];

    /// <summary>The player as the client reads it, with all that is owned.</summary>
    public HttpResponsePlayerInfo info = new();
    public GhostSkin[] ghosts = [];

    /// <summary>The ghost that is worn, 0 for none.</summary>
    public int ghost;
    public HttpResponseRewardAddress address = new();
    public List<int> activePoints = [];
    public HttpResponseRandomStore shelf = Reply.Complete(new HttpResponseRandomStore());

    /// <summary>Has finished a match or paid for something.</summary>
    internal bool IsRegular => info.publicInfo.levelInfo.level > 1 || lastMatch != 0 || paid.Count > 0;

    /// <summary>Brings what was read from a save, perhaps of an older version, into the shape that the rest relies on.</summary>
    public void Mend()
    {
        foreach ((string field, string value) in storage)
            if (value.Length > Storage.LongestText) storage.Remove(field);
        records = [.. records.Concat([new(), new(), new(), new()]).Take(4)];
        info.errorCode = 0;
        loginAwards = Math.Max(0, loginAwards);
        arenaRun.wins = Math.Clamp(arenaRun.wins, 0, ArenaRun.MostWins);
        Array.Resize(ref info.publicInfo.reservedParams, (int)PublicParamType.Size);
        Array.Resize(ref info.showTitleIds, NewPlayer.ShownTitles);
        Array.Resize(ref signedDays, Schedule.DaysAWeek);
        // Some tasks may have ended with another version, and others have begun.
        dailyTasks.RemoveAll(static task => task.id < 1 || task.id > DailyTasks.All.Length);
        longTasks.AddRange(LongTasks.Begin().FindAll(task => !longTasks.Exists(known => known.id == task.id)));
    }
}
