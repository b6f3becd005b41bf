namespace Backend;

// A phone and a password, by which several players share a machine. The phone itself lies where the client reads it.
sealed partial class Account
{
    /// <summary>What a device shows in place of the password. Empty until somebody has logged in with that.</summary>
    public string loginKey = "";
    public string salt = "", password = "";

    /// <summary>The open id alone doesn't let this player in.</summary>
    internal bool IsLocked => info.phone != "";

    public bool Admits(string? key) => loginKey != "" && Tokens.Same(loginKey, key);
}
