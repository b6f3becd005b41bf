/*
 * Turns an openID into the current player, making an account when none exists. Login first refuses
 * bad names and wrong keys, then sets World.Me, settles what happened since the last login, issues
 * a new key and fills the account according to World.NewPlayers. The order matters, since several
 * steps read lastLogin or the account's newness before later steps change them.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The way into the game: one player for each name that logs in.</summary>
sealed class Logins : Service
{
    /// <summary>How long an account that is made as a returning one has been away.</summary>
    const int c_DaysAway = 30;
    const int c_LongestName = 128;

    public HttpResponseLogin Login(HttpRequestLogin request)
    {
        if (request.openID is not { Length: > 0 and <= c_LongestName }) throw new Refusal(Problem.Unreadable);
        int now = UtcTimeStamp.LocalNow();
        Account account = World.AccountOf(request.openID) ?? World.AddAccount(request.openID);
        if (account.IsLocked && !account.Admits(request.openKey)) throw new Refusal(Problem.WrongPassword, "这个账号要用密码登录");
        // Taken before sample data or skipped matches can alter the account; the branches further
        // down rely on this early value.
        bool isNew = !account.IsRegular && !account.isSeasoned;
        account.info.publicInfo.ip = Regions.OwnAddress;
        HttpResponseLogin answer = new()
        {
            roleID = account.roleID, accountName = account.info.publicInfo.name, authKey = Tokens.New(),
            serverTimeStamp = now, lastLoginTimeStamp = account.lastLogin,
        };
        // The answer and the account get the same invented date, 30 days before now, ahead of
        // Welcome, which is given the account. The answer's time is then no longer 0, which the
        // isNameTaken line tests.
        if (isNew && World.NewPlayers == PlayerKind.Returning) answer.lastLoginTimeStamp = account.lastLogin = account.tasksDay = now - c_DaysAway * UtcTimeStamp.DAYSECOND;
        World.Me = account;
        World.CloseLastEvents();
        Returning.Welcome(account, now);
        (account.formerKey, account.key) = (account.key, answer.authKey);
        // Only now may the old time go: the answer holds a copy, and Welcome has already run.
        account.lastLogin = now;
        account.greeting = Greeting.None;
        account.EnterDay();
        account.platform = (GameMessages.PlatformID)request.pfID;
        account.isNameTaken |= answer.lastLoginTimeStamp == 0 && account.ComesFromHall;
        if (isNew && World.NewPlayers == PlayerKind.Beginner) NewPlayer.SkipFirstMatches(account);
        else if (isNew && World.NewPlayers != PlayerKind.New) World.AddSampleData(account);
        account.ReceiveFirstLooks();
        account.info.publicInfo.vipInfo = Memberships.Of(account);
        return answer;
    }
}
