using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Backend;

/// <summary>Random texts that nobody can guess: the keys that clients show, ids and salts. And signatures, by which a text is known again.</summary>
static class Tokens
{
    static readonly byte[] s_Secret = RandomNumberGenerator.GetBytes(32);

    public static string New() => RandomNumberGenerator.GetHexString(32);

    /// <summary>Of use for as long as this program runs.</summary>
    public static string Sign(string text) => Convert.ToHexString(HMACSHA256.HashData(s_Secret, Encoding.UTF8.GetBytes(text)));

    /// <summary>Compares secrets without telling by its speed where they differ.</summary>
    public static bool Same(string secret, string? shown) =>
        CryptographicOperations.FixedTimeEquals(MemoryMarshal.AsBytes(secret.AsSpan()), MemoryMarshal.AsBytes(shown.AsSpan()));
}
