/*
 * Finds the account for an openID or creates one, gives it a fresh key at each login, and brings
 * it into the current season and day before answering.
 */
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
        Account? account = World.State.accounts.Find(known => known.openID == request.openID);
        if (account == null)
        {
            // A new account enters its season and day before Furnish fills it.
            World.State.accounts.Add(account = NewPlayer.Create(request.openID, World.State.accounts.Count));
            account.EnterSeason(Calendar.Season);
            account.EnterDay();
            if (World.IsShowcase) Showcase.Furnish(account, World);
        }
        // Built before lastLogin is overwritten, so the client is told the time of the previous
        // login.
        HttpResponseLogin answer = new()
        {
            roleID = account.roleID, accountName = account.info.publicInfo.name, authKey = RandomNumberGenerator.GetHexString(32),
            serverTimeStamp = now, lastLoginTimeStamp = account.lastLogin,
        };
        (account.key, account.lastLogin) = (answer.authKey, now);
        account.EnterSeason(Calendar.Season);
        account.EnterDay();
        return answer;
    }
}
