using GameMessages;

namespace Backend;

/// <summary>A guild as it is kept.</summary>
sealed class Guild
{
    public const int MostMembers = 50;

    public int id, grade = 1, liveness, needReview;
    public string name = "", icon = "0", notice = "";

    /// <summary>Everybody's job, by role id, in the order in which they joined.</summary>
    public Dictionary<uint, UnionJob> jobs = [];

    public List<GuildEvent> news = [];

    /// <summary>That of a plain member for those who are none.</summary>
    public UnionJob JobOf(uint roleID) => jobs.GetValueOrDefault(roleID, UnionJob.Member);

    public void Tell(uint roleID, int type, int first = 0, int second = 0) =>
        news.AddNewest(new GuildEvent { roleID = roleID, type = type, first = first, second = second, time = Game.UtcTimeStamp.LocalNow() }, 100);
}

/// <summary>Something that members read in the news.</summary>
sealed class GuildEvent
{
    public const int Joined = 1, Left = 2, NewElder = 3;

    public uint roleID;
    public int type, time, first, second;
}
