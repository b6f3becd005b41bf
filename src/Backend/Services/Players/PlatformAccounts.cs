using System.Security.Cryptography;
using System.Text;
using Game;
using GameMessages;

namespace Backend;

/// <summary>An account with a name or a phone and a password. Its open id is the one that the game logs in with.</summary>
sealed class PlatformAccount
{
    public string name = "", phone = "", openID = "", loginKey = "", salt = "", password = "";

    public bool Admits(string? key) => loginKey != "" && Tokens.Same(loginKey, key);
}

/// <summary>Accounts with a phone and a password, so that several players share a machine.</summary>
sealed class PlatformAccounts : Service
{
    const int c_BindingPresent = 50;

    /// <summary>So many are kept whose players never came or never played.</summary>
    const int c_MostUnused = 20;

    readonly PhoneCodes m_Codes = new();

    public PlatformResponseLogin ByPassword(PlatformRequestPasswordLogin request)
    {
        PlatformAccount account = Find(request.accountName) ?? throw new Refusal(Problem.WrongPassword, "没有找到这个账号");
        if (!Tokens.Same(account.password, Hash(request.password, account.salt))) throw new Refusal(Problem.WrongPassword, "密码不对，再想想");
        return LogIn(account);
    }

    public PlatformResponseLogin Again(PlatformRequestAutoLogin request)
    {
        PlatformAccount? account = Find(request.accountName);
        return account != null && account.Admits(request.loginKey) ? LogIn(account)
            : throw new Refusal(Problem.LoginKeyExpired, "登录过期了，请用手机号重新登录");
    }

    /// <summary>Makes the account when the phone has none yet.</summary>
    public PlatformResponseLogin ByPhone(PlatformRequestPhoneLogin request)
    {
        m_Codes.Check(request.phone, request.phoneAuthCode);
        PlatformAccount account = WithPhone(request.phone) ?? Create(request.phone);
        if (!string.IsNullOrEmpty(request.newPassword)) SetPassword(account, request.newPassword);
        return LogIn(account);
    }

    /// <summary>The player of a device gets a phone, a password and some diamonds, and stays the same player.</summary>
    public PlatformResponseLogin Bind(PlatformRequestBind request)
    {
        m_Codes.Check(request.phone, request.phoneAuthCode);
        if (string.IsNullOrEmpty(request.openID) || World.AccountOf(request.openID) is not { } player) throw new Refusal(Problem.NoSuchPlayer);
        if (World.State.platformAccounts.Exists(known => known.openID == request.openID)) throw new Refusal(Problem.NotAllowed);
        MustBeFree(request.phone);
        PlatformAccount account = Create(request.phone);
        SetPassword(account, request.password);
        // From now on the device's name leads to a new tourist, not past the password.
        player.openID = account.openID;
        player.Grant(Account.Diamonds, c_BindingPresent);
        return LogIn(account);
    }

    public PlatformResponseLogin OfShop(PlatformRequestLogin request) =>
        new() { openID = string.IsNullOrEmpty(request.playerID) ? request.openID : request.playerID, accountName = request.playerID ?? "" };

    /// <summary>
    /// A phone without an account is that of whichever game asks, which gets the text message with the answer. The code for an account's phone is
    /// told to nobody who asks: it goes to the simulated phone of the game that runs the servers.
    /// </summary>
    public HttpResponseBase SendCode(PlatformRequestPhoneAuthCode request)
    {
        string message = m_Codes.Write(request.phone);
        if (WithPhone(request.phone) == null) return new() { errorMsg = message };
        SimulatedPhone.Receive(message);
        return new();
    }

    public PlatformResponseResetPassword NewPassword(PlatformRequestResetPassword request)
    {
        m_Codes.Check(request.phone, request.phoneAuthCode);
        PlatformAccount account = WithPhone(request.phone) ?? throw new Refusal(Problem.NoSuchPlayer);
        SetPassword(account, request.newPassword);
        // A device remembers the account by its player's name.
        return new() { accountName = World.AccountOf(account.openID)?.info.publicInfo.name ?? account.name, loginKey = LogIn(account).loginKey };
    }

    public void NewPhone(PlatformRequestVerifyChangePhoneNum request)
    {
        // Before the codes: one that was sent to this number since has replaced the first step's.
        if (!string.IsNullOrEmpty(request.phoneNew) && request.phoneNew == request.phoneOld) throw new Refusal(Problem.PhoneTaken, Localization.TipsSamePhone);
        m_Codes.Check(request.phoneOld, request.phoneAuthCodeOld);
        if (WithPhone(request.phoneOld) is not { } account || World.AccountOf(account.openID) is not { } player || player.roleID != request.roleID)
            throw new Refusal(Problem.WrongCode, "这不是现在绑定的手机号");
        if (string.IsNullOrEmpty(request.phoneNew)) return;
        m_Codes.Check(request.phoneNew, request.phoneAuthCodeNew);
        MustBeFree(request.phoneNew);
        account.name = account.phone = player.info.phone = request.phoneNew;
    }

    /// <summary>By its name or phone, or else by the name of its player, which is what a device remembers. Players may be called like another's phone.</summary>
    PlatformAccount? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        string? openID = World.Players.FirstOrDefault(player => player.info.publicInfo.name == name)?.openID;
        List<PlatformAccount> accounts = World.State.platformAccounts;
        return accounts.Find(account => account.name == name || account.phone == name) ?? accounts.Find(account => account.openID == openID);
    }

    PlatformAccount? WithPhone(string phone) => World.State.platformAccounts.Find(account => account.phone == phone);

    /// <summary>A phone whose player has neither finished a match nor paid for anything is free: it was meant for the one who binds it now.</summary>
    void MustBeFree(string phone)
    {
        if (WithPhone(phone) is not { } taken) return;
        if (!IsUnused(taken)) throw new Refusal(Problem.PhoneTaken, "这个手机号已经绑定了别的账号");
        World.State.platformAccounts.Remove(taken);
    }

    bool IsUnused(PlatformAccount account) => !World.Players.Any(player => player.openID == account.openID && player.HasPlayed);

    PlatformAccount Create(string phone)
    {
        List<PlatformAccount> accounts = World.State.platformAccounts;
        if (accounts.Count(IsUnused) >= c_MostUnused) accounts.Remove(accounts.Find(IsUnused)!);
        PlatformAccount account = new() { name = phone, phone = phone, openID = Tokens.New() };
        accounts.Add(account);
        return account;
    }

    static PlatformResponseLogin LogIn(PlatformAccount account)
    {
        if (account.loginKey == "") account.loginKey = Tokens.New();
        return new() { accountName = account.name, openID = account.openID, openKey = account.loginKey, loginKey = account.loginKey, phone = account.phone };
    }

    static void SetPassword(PlatformAccount account, string? password)
    {
        if (string.IsNullOrEmpty(password)) throw new Refusal(Problem.Unreadable);
        account.salt = Tokens.New();
        // Whoever logged in with the old one has to do so again.
        (account.password, account.loginKey) = (Hash(password, account.salt), "");
    }

    static string Hash(string? password, string salt) =>
        Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(password ?? "", Encoding.UTF8.GetBytes(salt), 20000, HashAlgorithmName.SHA256, 32));
}
