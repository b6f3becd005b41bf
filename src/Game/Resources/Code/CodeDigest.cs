using System.Security.Cryptography;

namespace Game;

/// <summary>Code that was made after the release runs only if it is, byte for byte, what the version file vouches for.</summary>
public static class CodeDigest
{
    public static string Of(ReadOnlySpan<byte> code) => Convert.ToHexStringLower(SHA256.HashData(code));

    public static bool Matches(ReadOnlySpan<byte> code, string digest) => Of(code).Equals(digest, StringComparison.OrdinalIgnoreCase);

    /// <summary>Whoever can change a version file on its way, or the list of bundles, could bring any code.</summary>
    public static bool MayVouch(string address) =>
        address.StartsWith("https://", StringComparison.OrdinalIgnoreCase)
        || GameServer.Own is { } own && address.StartsWith(own + "/", StringComparison.Ordinal);
}
