using System.Security.Cryptography;
using System.Text;
using Game;
using GameMessages;

namespace Backend;

/// <summary>Accounts with a phone and a password, so that several players share a machine.</summary>
sealed class PlatformAccounts : Service
{
    const int c_BindingPresent = 50;

    readonly PhoneCodes m_Codes = new();

    public PlatformResponseLogin ByPassword(PlatformRequestPasswordLogin request)
    {
        Account player = Find(request.accountName) ?? throw new Refusal(Problem.WrongPassword, "没有找到这个账号");
        if (!Tokens.Same(player.password, Hash(request.password, player.salt))) throw new Refusal(Problem.WrongPassword, "密码不对，再想想");
        return LogIn(player);
    }

    public PlatformResponseLogin Again(PlatformRequestAutoLogin request)
    {
        Account? player = Find(request.accountName);
        return player != null && player.Admits(request.loginKey) ? LogIn(player)
            : throw new Refusal(Problem.LoginKeyExpired, "登录过期了，请用手机号重新登录");
    }

    /// <summary>Makes a player when the phone has none yet.</summary>
    public PlatformResponseLogin ByPhone(PlatformRequestPhoneLogin request)
    {
        m_Codes.Check(request.phone, request.phoneAuthCode);
        Account player = World.AccountWithPhone(request.phone) ?? World.AddAccount(Tokens.New());
        player.info.phone = request.phone;
        if (!string.IsNullOrEmpty(request.newPassword)) SetPassword(player, request.newPassword);
        return LogIn(player);
    }

    /// <summary>The player of a device gets a phone, a password and some diamonds, and stays the same player.</summary>
    public PlatformResponseLogin Bind(PlatformRequestBind request)
    {
        m_Codes.Check(request.phone, request.phoneAuthCode);
        if (string.IsNullOrEmpty(request.openID) || World.AccountOf(request.openID) is not { } player) throw new Refusal(Problem.NoSuchPlayer);
        if (player.IsLocked) throw new Refusal(Problem.NotAllowed);
        MustBeFree(request.phone);
        // From now on the device's name leads to a new tourist, not past the password.
        (player.info.phone, player.openID) = (request.phone, Tokens.New());
        SetPassword(player, request.password);
        player.Grant(Account.Diamonds, c_BindingPresent);
        return LogIn(player);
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
        if (World.AccountWithPhone(request.phone) == null) return new() { errorMsg = message };
        SimulatedPhone.Receive(message);
        return new();
    }

    public PlatformResponseResetPassword NewPassword(PlatformRequestResetPassword request)
    {
        m_Codes.Check(request.phone, request.phoneAuthCode);
        Account player = World.AccountWithPhone(request.phone) ?? throw new Refusal(Problem.NoSuchPlayer);
        SetPassword(player, request.newPassword);
        // A device remembers the account by its player's name.
        return new() { accountName = player.info.publicInfo.name, loginKey = LogIn(player).loginKey };
    }

    public void NewPhone(PlatformRequestVerifyChangePhoneNum request)
    {
        // Before the codes: one that was sent to this number since has replaced the first step's.
        if (!string.IsNullOrEmpty(request.phoneNew) && request.phoneNew == request.phoneOld) throw new Refusal(Problem.PhoneTaken, Localization.TipsSamePhone);
        m_Codes.Check(request.phoneOld, request.phoneAuthCodeOld);
        if (World.AccountWithPhone(request.phoneOld) is not { } player || player.roleID != request.roleID)
            throw new Refusal(Problem.WrongCode, "这不是现在绑定的手机号");
        if (string.IsNullOrEmpty(request.phoneNew)) return;
        m_Codes.Check(request.phoneNew, request.phoneAuthCodeNew);
        MustBeFree(request.phoneNew);
        player.info.phone = request.phoneNew;
    }

    /// <summary>By the phone, or else by the player's name, which is what a device remembers. Players may be called like another's phone.</summary>
    Account? Find(string? name) => World.AccountWithPhone(name) ?? World.AccountWhere(player => player.IsLocked && player.info.publicInfo.name == name);

    /// <summary>A phone whose player has neither finished a match nor paid for anything is free: it was meant for the one who binds it now.</summary>
    void MustBeFree(string phone)
    {
        if (World.AccountWithPhone(phone) is not { } taken) return;
        if (taken.IsRegular) throw new Refusal(Problem.PhoneTaken, "这个手机号已经绑定了别的账号");
        taken.info.phone = "";
    }

    static PlatformResponseLogin LogIn(Account player)
    {
        if (player.loginKey == "") player.loginKey = Tokens.New();
        string phone = player.info.phone;
        return new() { accountName = phone, openID = player.openID, openKey = player.loginKey, loginKey = player.loginKey, phone = phone };
    }

    static void SetPassword(Account player, string? password)
    {
        if (string.IsNullOrEmpty(password)) throw new Refusal(Problem.Unreadable);
        player.salt = Tokens.New();
        // Whoever logged in with the old one has to do so again.
        (player.password, player.loginKey) = (Hash(password, player.salt), "");
    }

    static string Hash(string? password, string salt) =>
        Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(password ?? "", Encoding.UTF8.GetBytes(salt), 20000, HashAlgorithmName.SHA256, 32));
}
