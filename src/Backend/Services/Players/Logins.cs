using System.Security.Cryptography;
using Game;
using GameMessages;

namespace Backend;

/// <summary>The way into the game: one player for each name that logs in.</summary>
sealed class Logins : Service
{
    /// <summary>How long an account that is made as a returning one has been away.</summary>
    const int c_DaysAway = 30;

    public HttpResponseLogin Login(HttpRequestLogin request)
    {
        if (string.IsNullOrEmpty(request.openID)) throw new Refusal(Problem.Unreadable);
        int now = UtcTimeStamp.LocalNow();
        List<PlayerEntry> players = World.State.players;
        int number = players.FindIndex(player => player.openID == request.openID);
        bool isNew = number < 0;
        if (isNew)
        {
            number = players.Count;
            players.Add(new PlayerEntry { openID = request.openID });
        }
        Account account = World.Account(ClientNeeds.FirstRoleID + (uint)number)!;
        players[number].name = account.info.publicInfo.name;
        account.info.phone = World.State.platformAccounts.Find(known => known.openID == request.openID)?.phone ?? "";
        HttpResponseLogin answer = new()
        {
            roleID = account.roleID, accountName = account.info.publicInfo.name, authKey = RandomNumberGenerator.GetHexString(32),
            serverTimeStamp = now, lastLoginTimeStamp = account.lastLogin,
        };
        if (isNew && World.NewPlayers == PlayerKind.Returning) answer.lastLoginTimeStamp = account.lastLogin = now - c_DaysAway * UtcTimeStamp.DAYSECOND;
        Returning.Welcome(account, now);
        (account.key, account.lastLogin, account.greeting) = (answer.authKey, now, Greeting.None);
        account.EnterSeason(Calendar.Season);
        account.EnterDay();
        if (isNew && World.NewPlayers != PlayerKind.New) World.Furnish(account);
        return answer;
    }
}
