using GameMessages;

namespace Backend;

sealed partial class Account
{
    const int c_ChampionsTitle = 950019;

    /// <summary>What the player did for the guild this season, and how many of its grade boxes are open.</summary>
    public int guildLiveness, openedGuildBoxes;

    /// <summary>What guilds have yet to tell the player.</summary>
    public JoinUnionInfo? guildNews;
    public List<InviteUnionInfo> guildInvitations = [];

    /// <summary>The last one.</summary>
    public Wish? wish;

    /// <summary>The name and signs of a guild, which others see beside the player's own; null takes them off.</summary>
    public void WearBadge(Guild? guild) => (info.curUnionID, info.curUnionName, info.curUnionIcon, info.curUnionGrade) =
        guild == null ? (0, "", "", 0) : (guild.id, guild.name, guild.icon, guild.grade);

    /// <summary>The title of the contest's champions stays with the guild that has won it.</summary>
    public void LeaveGuild()
    {
        WearBadge(null);
        wish = null;
        Array.Find(info.titles, static title => title.id == c_ChampionsTitle)?.expiredTS = 1;
        EndLoans();
    }

    public void ReceivePieces(uint giver, int count, int time)
    {
        wish!.gifts.Add(new() { roleID = giver, count = count, time = time });
        Grant(wish.piece, count);
    }
}

/// <summary>What a player has asked their guild for.</summary>
sealed class Wish
{
    public int piece, wanted, time;

    /// <summary>How often invented members have had their turn to give.</summary>
    public int turns;
    public List<WishGift> gifts = [];

    public int Got() => gifts.Sum(static gift => gift.count);
}

sealed class WishGift
{
    public uint roleID;
    public int count, time;
}
