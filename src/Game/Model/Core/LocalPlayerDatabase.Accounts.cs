using PlatformID = GameMessages.PlatformID;

namespace Game;

// The accounts that this device remembers. Their keys are stored so that only this user can read them.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnHistoryAccountsChanged;

    const string c_Accounts = "HistoryAccounts", c_LastLogin = "LastLoginInfo_", c_Locked = "locked:";
    const int c_LastLoginSeconds = 2 * UtcTimeStamp.DAYSECOND;

    public class HistoryAccount
    {
        public string accountName = "", loginKey = "";
        public PlatformID pfID;
    }

    /// <summary>What the server gave at the last login, to recognise this device by.</summary>
    public class LastLoginInfo
    {
        public string sign = "";
        public int timeStamp, localTimeStamp;
    }

    [OutlivesLogin] static List<HistoryAccount>? s_HistoryAccounts;

    /// <summary>The newest first.</summary>
    public static List<HistoryAccount> HistoryAccounts => s_HistoryAccounts ??= GetHistoryAccounts();

    public static List<HistoryAccount> GetHistoryAccounts()
    {
        List<HistoryAccount> accounts = [];
        string stored = Store.Get(c_Accounts, "");
        bool damaged = false;
        foreach (string line in stored.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split('\t') is [var name, var locked, var platform] && Enum.TryParse(platform, out PlatformID pfID) && Enum.IsDefined(pfID)
                && Unlocked(c_Accounts, locked) is { } key)
            {
                if (pfID != PlatformID.Tourist || !accounts.Exists(IsTourist))
                    accounts.Add(new HistoryAccount { accountName = name, loginKey = key, pfID = pfID });
            }
            else damaged = true;
        }
        if (damaged)
        {
            Debugger.LogWarning("Some remembered accounts can't be read and were set aside");
            // It may hold keys in the old, plain form.
            Store.Set(c_Accounts + ".damaged", Locked(c_Accounts, stored));
        }
        return accounts;
    }

    static bool IsTourist(HistoryAccount account) => account.pfID == PlatformID.Tourist;

    public static void SaveHistoryAccounts()
    {
        HistoryAccount? tourist = HistoryAccounts.Find(IsTourist);
        Store.Set(c_Accounts, string.Concat(HistoryAccounts.Where(account => !IsTourist(account) || account == tourist)
            .Select(static account => $"{account.accountName}\t{Locked(c_Accounts, account.loginKey)}\t{account.pfID}\n")));
        Store.Flush();
        OnHistoryAccountsChanged.Raise();
    }

    /// <summary>Puts an account first. There is one tourist on a device.</summary>
    public static void UpdateHistoryAccounts(string accountName, string loginKey, PlatformID pfID)
    {
        int known = HistoryAccounts.FindIndex(account => account.accountName == accountName || pfID == PlatformID.Tourist && IsTourist(account));
        if (known >= 0) HistoryAccounts.RemoveAt(known);
        HistoryAccounts.Insert(0, new HistoryAccount { accountName = OneWord(accountName), loginKey = loginKey, pfID = pfID });
        SaveHistoryAccounts();
    }

    /// <summary>Remembers who is logged in under this name. Accounts of other platforms have no key here.</summary>
    static void RememberAccount(string accountName)
    {
        // The key of an account that was used before doesn't belong to a tourist, who finds back by this device's name.
        if (LoginPlatformID == PlatformID.Tourist) UpdateHistoryAccounts(accountName, VirtualUniqueDeviceID.ID, LoginPlatformID);
        if (LoginPlatformID == PlatformID.Official) UpdateHistoryAccounts(accountName, PlatformLoginInfo?.loginKey ?? "", LoginPlatformID);
    }

    /// <summary>What separates the stored lines and their parts can't be in a name.</summary>
    static string OneWord(string text) => text.Replace('\t', ' ').Replace('\n', ' ');

    public static void DeleteHistoryAccount(string accountName)
    {
        if (FindHistoryAccount(accountName) is { } account) HistoryAccounts.Remove(account);
        SaveHistoryAccounts();
    }

    public static HistoryAccount? FindHistoryAccount(string accountName) => HistoryAccounts.Find(account => account.accountName == accountName);

    public static void ClearHistoryAccounts()
    {
        HistoryAccounts.Clear();
        SaveHistoryAccounts();
        Debugger.Log("ClearHistoryAccounts");
    }

    /// <summary>Null when there was no login in the last two days.</summary>
    public static LastLoginInfo? GetLastLoginInfo(string openID)
    {
        string name = LastLoginKey(openID);
        return Store.Get(name, "").Split('\t') is [var locked, var server, var local, ..]
            && int.TryParse(server, out int timeStamp) && int.TryParse(local, out int localTimeStamp)
            && (long)UtcTimeStamp.LocalNow() - localTimeStamp <= c_LastLoginSeconds && Unlocked(name, locked) is { } sign
            ? new LastLoginInfo { sign = sign, timeStamp = timeStamp, localTimeStamp = localTimeStamp } : null;
    }

    public static void SaveLastLoginInfo(string openID, int lastLoginTimeStamp, string? sign)
    {
        string name = LastLoginKey(openID);
        Store.Set(name, $"{Locked(name, sign ?? "")}\t{lastLoginTimeStamp}\t{UtcTimeStamp.LocalNow()}");
        Store.Flush();
    }

    public static void DeleteLastLoginInfo(string openID)
    {
        Store.Delete(LastLoginKey(openID));
        Store.Flush();
    }

    /// <summary>A tourist's id is all that it takes to log in as that tourist, so it isn't written out.</summary>
    static string LastLoginKey(string openID) => c_LastLogin + UniqueIdentifierTool.GetMd5Hash(openID);

    static string Locked(string name, string secret) => c_Locked + Secrets.Lock(name, secret);

    /// <summary>Older versions stored secrets as they were; those are locked when they are next saved. Null for one that can't be opened.</summary>
    static string? Unlocked(string name, string stored) =>
        stored.StartsWith(c_Locked, StringComparison.Ordinal) ? Secrets.Unlock(name, stored[c_Locked.Length..]) : stored;
}
