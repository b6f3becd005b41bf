using Game;
using GameMessages;

namespace Backend;

/// <summary>Shots at a board that pay diamonds; the middle pays most.</summary>
sealed class DiamondShoot : Service
{
    const int c_Price = 60, c_Shots = 10;
    static readonly int[] s_Awards = [30, 50, 80, 120, 300, 1000], s_Chances = [35, 30, 20, 10, 4, 1];

    public HttpResponseDiamondShootInfo Info(HttpRequestDiamondShootInfo request) => new()
    {
        totalAward = 100000 - (UtcTimeStamp.LocalNow() - Calendar.Week.beginDate) / 10, oncePrice = c_Price,
        residueTimes = c_Shots - Run.Count("shots"), awardArray = s_Awards,
    };

    public HttpResponseDiamondShootAward Shoot(HttpRequestDiamondShootAward request)
    {
        if (Run.Count("shots") >= c_Shots) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, c_Price);
        Run.Add("shots");
        int level = 0;
        for (int left = Chance.Source.Next(100); left >= s_Chances[level]; level++) left -= s_Chances[level];
        Me.Win(Run, [Luck.Item(Account.Diamonds, s_Awards[level])]);
        return new() { awardLevel = level + 1 };
    }

    public HttpResponseDiamondShootAwardList Winners(HttpRequestDiamondShootAwardList request) => new()
    {
        awardInfos = [.. Luck.Winners(World, nameof(DiamondShoot), [.. s_Awards.Select(static award => Luck.Item(Account.Diamonds, award))])
            .Select(static win => new DiamondShootInfo { playerName = win.roleName, diamond = win.itemCount, time = win.time, roleID = (int)win.roleID })],
    };

    EventRun Run => Me.Run(nameof(DiamondShoot));
}
