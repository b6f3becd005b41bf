using GameMessages;

namespace Backend;

/// <summary>The guilds that are only met in the contest. They are not kept, take nobody in, and borrow their members, but none who leads another.</summary>
sealed class RivalGuilds
{
    const int c_FirstID = 900001, c_Kings = 84, c_Others = 24;

    /// <summary>Whom they borrow: neither the first people, who lead, nor the last, some of whom are gone.</summary>
    const int c_FirstMember = 6, c_Members = 48;

    static readonly string[] s_Moods = ["闪电", "甜甜", "无敌", "快乐", "彩虹", "星光", "旋风", "阳光", "月亮", "烈焰", "翡翠", "泡泡"];
    static readonly string[] s_Kinds = ["小队", "军团", "联盟", "乐园", "部落", "学院", "茶会", "骑士团", "探险队"];

    readonly Guild[] m_Kings = [.. Enumerable.Range(0, c_Kings).Select(Make)], m_Others = [.. Enumerable.Range(c_Kings, c_Others).Select(Make)];

    public IEnumerable<Guild> All => m_Kings.Concat(m_Others);

    public static bool Has(int id) => id is >= c_FirstID and < c_FirstID + c_Kings + c_Others;

    public Guild[] Of(int area) => area == Contest.King ? m_Kings : m_Others;

    static Guild Make(int index) => new()
    {
        id = c_FirstID + index, name = s_Moods[index % s_Moods.Length] + s_Kinds[(index / s_Moods.Length + index % s_Moods.Length) % s_Kinds.Length],
        icon = $"{(index * 5 + index / 12) % Game.GuildSigns.Crests}", grade = index < c_Kings ? 3 + index % 3 : 1 + index % 2,
        liveness = 300 + 7 * index, needReview = 1, notice = "专心备战公会赛，暂不招人。",
        jobs = Enumerable.Range(0, 5).ToDictionary(seat => People.RoleID(c_FirstMember + (index * 7 + seat * 11) % c_Members), static seat =>
            seat == 0 ? UnionJob.Leader : UnionJob.Member),
    };
}
