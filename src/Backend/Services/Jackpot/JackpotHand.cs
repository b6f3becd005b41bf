using Game;

namespace Backend;

/// <summary>The talents that a jackpot deals: one of each family, mostly of a low level. Beginners get fewer.</summary>
static class JackpotHand
{
    public const int Full = 4;

    /// <summary>The matches after which the third and the fourth talent are dealt.</summary>
    public const int ThirdAfter = 2, FourthAfter = 5;

    /// <summary>A level is as likely as it stands here.</summary>
    static readonly int[] s_Levels = [1, 1, 1, 2, 2, 3, 3];

    static readonly SkillKind[] s_Families = [SkillKind.Trophy, SkillKind.Teeth, SkillKind.Reserve, SkillKind.IceCream];

    public static int[] Of(Account player)
    {
        JackpotRecord record = player.jackpot;
        if (record.hand.Length == 0) record.hand = Deal(Chance.Source, record.rounds >= FourthAfter ? Full : record.rounds >= ThirdAfter ? Full - 1 : Full - 2);
        return record.hand;
    }

    public static int[] Deal(Random random, int count) => [.. s_Families.OrderBy(_ => random.Next()).Take(count).Select(family =>
    {
        int level = s_Levels[random.Next(s_Levels.Length)];
        return LocalResources.SkillTable.Find(row => row.TypeId == (int)family && row.SkillLevel == level)!.Id;
    })];
}
