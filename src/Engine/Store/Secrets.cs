using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Encrypts texts with a random key that lies in the data folder and only the user can read.</summary>
public static class Secrets
{
    const string c_KeyFile = "key";
    const int c_NonceSize = 12, c_TagSize = 16;

    /// <summary>The name under which a text is stored is sealed with it, so that none can be moved to another.</summary>
    public static string Lock(string name, string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text), sealedText = new byte[c_NonceSize + c_TagSize + plain.Length];
        Span<byte> nonce = sealedText.AsSpan(0, c_NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using AesGcm cipher = new(Key(), c_TagSize);
        cipher.Encrypt(nonce, plain, sealedText.AsSpan(c_NonceSize + c_TagSize), sealedText.AsSpan(c_NonceSize, c_TagSize), Encoding.UTF8.GetBytes(name));
        return Convert.ToBase64String(sealedText);
    }

    /// <summary>Null when it was locked with another key, or is no locked text at all.</summary>
    public static string? Unlock(string name, string locked)
    {
        byte[] sealedText = new byte[locked.Length];
        if (!Convert.TryFromBase64String(locked, sealedText, out int length) || length < c_NonceSize + c_TagSize) return null;
        byte[] plain = new byte[length - c_NonceSize - c_TagSize];
        try
        {
            using AesGcm cipher = new(Key(), c_TagSize);
            cipher.Decrypt(sealedText.AsSpan(0, c_NonceSize), sealedText.AsSpan(c_NonceSize + c_TagSize, plain.Length),
                sealedText.AsSpan(c_NonceSize, c_TagSize), plain, Encoding.UTF8.GetBytes(name));
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            Log.Warning($"The protected text {name} can't be opened with this user's key.");
            return null;
        }
    }

    static byte[] Key()
    {
        if (Saves.Read(c_KeyFile, static bytes => bytes.Length == 32 ? bytes : null) is { } known) return known;
        byte[] key = RandomNumberGenerator.GetBytes(32);
        Saves.Write(c_KeyFile, key);
        return key;
    }
}
