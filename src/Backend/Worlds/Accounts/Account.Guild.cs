using GameMessages;

namespace Backend;

sealed partial class Account
{
    const int c_ChampionsTitle = 950019;

    /// <summary>What the player did for the guild this season.</summary>
    public int guildLiveness;

    /// <summary>How many of the guild's grade boxes the player has opened this season.</summary>
    public int openedGuildBoxes;

    /// <summary>What guilds have yet to tell the player.</summary>
    public JoinUnionInfo? guildNews;
    public List<InviteUnionInfo> guildInvitations = [];

    /// <summary>The last one.</summary>
    public Wish? wish;

    public ContestShare contest = new();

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
