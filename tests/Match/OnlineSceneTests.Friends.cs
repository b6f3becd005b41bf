/*
 * Plays a match with known strangers and follows them from the lobby, to check who is remembered,
 * who is proposed, what following pays and when it may happen again. PotentialFriends.Inst is the
 * state both tests watch: null after Open means that nobody is being remembered. The grade has to
 * be set before Open, since the outcome is fixed by the time it returns.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

// Those who were met in a match are proposed as friends.
public partial class OnlineSceneTests
{
    [Theory]
    [InlineData(9)]
    [InlineData(16)]
    public void Nobody_is_remembered_outside_the_middle_grades(int grade)
    {
        LocalPlayerDatabase.PlayerInfo!.publicInfo.grade = grade;
        Open();
        Assert.Null(PotentialFriends.Inst);
    }

    [Fact]
    public void Strangers_from_the_match_are_proposed_and_following_them_pays()
    {
        uint[] strangers = [.. People.RoleIDs.TakeLast(8)];
        uint followed = People.RoleID(12);
        ChangeAccount(me => (me.info.publicInfo.grade, me.met) = (12, [.. strangers]));
        LocalPlayerDatabase.PlayerInfo!.publicInfo.grade = 12;
        LocalPlayerDatabase.RefreshFollowList();
        Until("the follows are known", () => LocalPlayerDatabase.IsInFollowList(followed));
        Open();
        NameInfo bot = Name(7, 0);
        bot.npc = true;
        RpcNameSync names = new() { names = [bot, Name(Own, 0), Name(followed, 0), .. strangers.Select(static id => Name(id, 0))] };
        // The list comes twice, with a bot, the own player and one already followed in it; only
        // the eight strangers may be counted, each once.
        Tell(names, names);
        PotentialFriends.Inst!.OnGameOver(new RpcGameOver());
        Assert.Equal(8, PotentialFriends.Inst.count);

        Scenes.Replace(UILobby.LobbyName);
        Until("six are proposed", static () => Lobby.CurrentPage()?.Owner.GetAllBelow<ProposedFriendItem>().Count == 6);
        List<ProposedFriendItem> proposed = Lobby.CurrentPage()!.Owner.GetAllBelow<ProposedFriendItem>();
        int gold = LocalPlayerDatabase.PlayerInfo!.gold;
        Press("Player2");
        Press("FollowAll");
        Press("OK");
        Until("the lobby is back", static () => !Lobby.IsCurrentPage<ProposedFriendsUI>());
        // Pressing Player2 takes the second of the six out before the others are followed.
        Assert.Equal([true, false, true, true, true, true], proposed.Select(static item => LocalPlayerDatabase.IsInFollowList(item.roleID)));
        Assert.Equal((gold + 100, null), (LocalPlayerDatabase.PlayerInfo.gold, PotentialFriends.Inst));

        // Once a day.
        Open();
        Assert.Null(PotentialFriends.Inst);
        // Only the date moves on; the same grade that gave null a moment ago gives an instance
        // again.
        Date = Clock.Utc().AddDays(1);
        Open();
        Assert.NotNull(PotentialFriends.Inst);
    }
}
