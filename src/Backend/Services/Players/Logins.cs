using System.Security.Cryptography;
using Game;
using GameMessages;

namespace Backend;

/// <summary>The way into the game: one player for each name that logs in.</summary>
sealed class Logins : Service
{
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
        Returning.Welcome(account, now);
        (account.key, account.lastLogin) = (answer.authKey, now);
        account.EnterSeason(Calendar.Season);
        account.EnterDay();
        if (isNew && World.IsShowcase) World.Furnish(account);
        return answer;
    }
}
