using GameMessages;

namespace Backend;

/// <summary>All guilds: six that the invented players keep, and those that players found.</summary>
sealed class GuildHall(World world)
{
    static readonly (string Name, string Notice)[] s_First =
    [
        ("糖果守护者", "每天都来看看，糖果吃不完。"), ("深夜食堂", "晚上十点以后，我们还在。"), ("慢慢来小队", "不抢不急，一起慢慢变长。"),
        ("彩虹桥", "新手友好，有问必答。"), ("星星收集者", "一起把星星都摘下来！"), ("小蛇幼儿园", "请排好队，手拉手。"),
    ];

    List<Guild> All
    {
        get
        {
            if (world.State.guilds.Count == 0) world.State.guilds = Found();
            return world.State.guilds;
        }
    }

    public IEnumerable<Guild> InOrder => All.OrderByDescending(static guild => guild.grade).ThenByDescending(static guild => guild.liveness);

    public Guild? Find(int id) => All.Find(guild => guild.id == id);
    public Guild? Find(string name) => All.Find(guild => guild.name == name);
    /// <summary>The guild of the player who asks.</summary>
    public Guild? Mine => Find(world.Me.info.curUnionID);

    public IEnumerable<uint> Members => Mine?.jobs.Keys ?? Enumerable.Empty<uint>();

    public Guild Create(uint founder, string name, string icon, string notice)
    {
        Guild guild = new() { id = All.Max(static other => other.id) + 1, name = name, icon = icon, notice = notice, jobs = { [founder] = UnionJob.Leader } };
        All.Add(guild);
        return guild;
    }

    public void Remove(Guild guild) => All.Remove(guild);

    static List<Guild> Found()
    {
        List<Guild> guilds = [];
        for (int i = 0; i < s_First.Length; i++)
        {
            Guild guild = new()
            {
                id = 1001 + i, name = s_First[i].Name, notice = s_First[i].Notice, icon = $"{i}", grade = 1 + i * 7 % 5, liveness = 500 + i * 37 % 400,
            };
            foreach (uint roleID in People.RoleIDs.Where((_, at) => at % s_First.Length == i))
                guild.jobs[roleID] = guild.jobs.Count switch
                {
                    0 => UnionJob.Leader,
                    1 => UnionJob.SecondLeader,
                    2 => UnionJob.Girl,
                    3 => UnionJob.Master,
                    _ => UnionJob.Member,
                };
            guilds.Add(guild);
        }
        return guilds;
    }
}
