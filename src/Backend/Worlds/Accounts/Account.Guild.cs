using Game;
using GameMessages;

namespace Backend;

sealed partial class Account
{
    const int c_ChampionsTitle = 950019;

    /// <summary>What the player did for the guild this season.</summary>
    public int guildLiveness;

    /// <summary>How many of the guild's grade boxes the player has opened this season.</summary>
    public int openedGuildBoxes;

    /// <summary>The grade box that the player may open now; they come one after the other.</summary>
    public UnionTableInfo? EarnedGuildBox =>
        LocalResources.UnionTable.Find(openedGuildBoxes + 1) is { } step && info.curUnionGrade >= step.Id && guildLiveness >= step.OpenBoxPerLiveness
            ? step : null;

    /// <summary>What guilds have yet to tell the player.</summary>
    public JoinUnionInfo? guildNews;
    public List<InviteUnionInfo> guildInvitations = [];

    /// <summary>The last one.</summary>
    public Wish? wish;

    public ContestShare contest = new();

    /// <summary>Sends the grade boxes that were earned and not opened: the next season has its own, and another guild may be too small for them.</summary>
    public void MailGuildBoxes() => Send("公会宝箱", "还没打开的公会宝箱，奖励都在这里。", () =>
    {
        for (; EarnedGuildBox is { } step; openedGuildBoxes++) Unpack(LocalResources.BoxTable.Get(step.BoxID));
    });

    /// <summary>The name and signs of a guild, which others see beside the player's own; null takes them off.</summary>
    public void WearBadge(Guild? guild)
    {
        info.curUnionID = guild?.id ?? 0;
        info.curUnionName = guild?.name ?? "";
        info.curUnionIcon = guild?.icon ?? "";
        info.curUnionGrade = guild?.grade ?? 0;
    }

    /// <summary>The title of the contest's champions stays with the guild that has won it. A wish goes on in the next guild.</summary>
    public void LeaveGuild()
    {
        WearBadge(null);
        Array.Find(info.titles, static title => title.id == c_ChampionsTitle)?.expiredTS = 1;
        EndLoans();
    }

    public void ReceivePieces(uint giver, int count, int time)
    {
        wish!.gifts.Add(new() { roleID = giver, count = count, time = time });
        Grant(wish.piece, count);
    }
}
