using System.Security.Cryptography;
using System.Text;
using Game;
using GameMessages;

namespace Backend;

/// <summary>An account with a name or a phone and a password. Its open id is the one that the game logs in with.</summary>
sealed class PlatformAccount
{
    public string name = "", phone = "", openID = "", loginKey = "", salt = "", password = "";
}

/// <summary>Accounts for players who want to come back from another device.</summary>
sealed class PlatformAccounts : Service
{
    // Only the simulated phone gets messages from here, so everybody's code can be the same.
    const string c_PhoneCode = "1234";
    const int c_BindingPresent = 50;

    public PlatformResponseLogin ByPassword(PlatformRequestPasswordLogin request)
    {
        PlatformAccount account = Find(request.accountName) ?? throw new Refusal(Problem.NoSuchPlayer);
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Hash(request.password, account.salt)), Encoding.UTF8.GetBytes(account.password)))
            throw new Refusal(Problem.WrongPassword);
        return LogIn(account);
    }

    public PlatformResponseLogin Again(PlatformRequestAutoLogin request)
    {
        PlatformAccount? account = Find(request.accountName);
        return account != null && account.loginKey != "" && account.loginKey == request.loginKey ? LogIn(account) : throw new Refusal(Problem.LoginKeyExpired);
    }

    /// <summary>Makes the account when the phone has none yet.</summary>
    public PlatformResponseLogin ByPhone(PlatformRequestPhoneLogin request)
    {
        Check(request.phone, request.phoneAuthCode);
        PlatformAccount account = Find(request.phone) ?? Create(request.phone, RandomNumberGenerator.GetHexString(32));
        if (!string.IsNullOrEmpty(request.newPassword)) SetPassword(account, request.newPassword);
        return LogIn(account);
    }

    /// <summary>The player of a device gets a phone, a password and some diamonds, and stays the same player.</summary>
    public PlatformResponseLogin Bind(PlatformRequestBind request)
    {
        Check(request.phone, request.phoneAuthCode);
        if (string.IsNullOrEmpty(request.openID)) throw new Refusal(Problem.Unreadable);
        if (Find(request.phone) != null) throw new Refusal(Problem.NameTaken);
        PlatformAccount account = Create(request.phone, request.openID);
        SetPassword(account, request.password);
        int player = World.State.players.FindIndex(known => known.openID == request.openID);
        if (player >= 0) World.Account(ClientNeeds.FirstRoleID + (uint)player)!.Grant(Account.Diamonds, c_BindingPresent);
        return LogIn(account);
    }

    public PlatformResponseLogin OfShop(PlatformRequestLogin request) =>
        new() { openID = string.IsNullOrEmpty(request.playerID) ? request.openID : request.playerID, accountName = request.playerID ?? "" };

    public void SendCode(PlatformRequestPhoneAuthCode request)
    {
        Check(request.phone, c_PhoneCode);
        SimulatedPhone.Receive($"验证码 {c_PhoneCode}，请不要告诉别人");
    }

    public PlatformResponseResetPassword NewPassword(PlatformRequestResetPassword request)
    {
        Check(request.phone, request.phoneAuthCode);
        PlatformAccount account = Find(request.phone) ?? throw new Refusal(Problem.NoSuchPlayer);
        SetPassword(account, request.newPassword);
        return new() { accountName = account.name, loginKey = LogIn(account).loginKey };
    }

    public void NewPhone(PlatformRequestVerifyChangePhoneNum request)
    {
        Check(request.phoneOld, request.phoneAuthCodeOld);
        PlatformAccount account = Find(request.phoneOld) ?? throw new Refusal(Problem.NoSuchPlayer);
        if (string.IsNullOrEmpty(request.phoneNew)) return;
        Check(request.phoneNew, request.phoneAuthCodeNew);
        if (Find(request.phoneNew) != null) throw new Refusal(Problem.NameTaken);
        account.phone = request.phoneNew;
    }

    /// <summary>By its name or phone, or by the name of its player, which is what a device remembers.</summary>
    PlatformAccount? Find(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        string? openID = World.State.players.Find(player => player.name == name)?.openID;
        return World.State.platformAccounts.Find(account => account.name == name || account.phone == name || account.openID == openID);
    }

    PlatformAccount Create(string phone, string openID)
    {
        PlatformAccount account = new() { name = phone, phone = phone, openID = openID };
        World.State.platformAccounts.Add(account);
        return account;
    }

    static PlatformResponseLogin LogIn(PlatformAccount account)
    {
        if (account.loginKey == "") account.loginKey = RandomNumberGenerator.GetHexString(32);
        return new() { accountName = account.name, openID = account.openID, openKey = account.loginKey, loginKey = account.loginKey, phone = account.phone };
    }

    static void Check(string? phone, string? code)
    {
        if (phone is not { Length: >= 6 and <= 20 } || !phone.All(char.IsAsciiDigit)) throw new Refusal(Problem.Unreadable);
        if (code != c_PhoneCode) throw new Refusal(Problem.WrongCode);
    }

    static void SetPassword(PlatformAccount account, string? password)
    {
        if (string.IsNullOrEmpty(password)) throw new Refusal(Problem.Unreadable);
        account.salt = RandomNumberGenerator.GetHexString(32);
        // Whoever logged in with the old one has to do so again.
        (account.password, account.loginKey) = (Hash(password, account.salt), "");
    }

    static string Hash(string? password, string salt) =>
        Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(password ?? "", Encoding.UTF8.GetBytes(salt), 20000, HashAlgorithmName.SHA256, 32));
}
