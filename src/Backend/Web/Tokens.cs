using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Backend;

/// <summary>Random texts that nobody can guess: the keys that clients show, and salts.</summary>
static class Tokens
{
    public static string New() => RandomNumberGenerator.GetHexString(32);

    /// <summary>Compares secrets without telling by its speed where they differ.</summary>
    public static bool Same(string secret, string? shown) =>
        CryptographicOperations.FixedTimeEquals(MemoryMarshal.AsBytes(secret.AsSpan()), MemoryMarshal.AsBytes(shown.AsSpan()));
}
