using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Locks texts with a random key that lies in the data folder and only the user can read.</summary>
public static class Secrets
{
    const string KeyFile = "key";
    const int NonceSize = 12, TagSize = 16;

    /// <summary>The name under which a text is stored is sealed with it, so that none can be moved to another.</summary>
    public static string Lock(string name, string text)
    {
        byte[] plain = Encoding.UTF8.GetBytes(text), sealedText = new byte[NonceSize + TagSize + plain.Length];
        Span<byte> nonce = sealedText.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using AesGcm cipher = new(Key(), TagSize);
        cipher.Encrypt(nonce, plain, sealedText.AsSpan(NonceSize + TagSize), sealedText.AsSpan(NonceSize, TagSize), Encoding.UTF8.GetBytes(name));
        return Convert.ToBase64String(sealedText);
    }

    /// <summary>Null when it was locked with another key, or is no locked text at all.</summary>
    public static string? Unlock(string name, string locked)
    {
        byte[] sealedText = new byte[locked.Length];
        if (!Convert.TryFromBase64String(locked, sealedText, out int length) || length < NonceSize + TagSize) return null;
        byte[] plain = new byte[length - NonceSize - TagSize];
        try
        {
            using AesGcm cipher = new(Key(), TagSize);
            cipher.Decrypt(sealedText.AsSpan(0, NonceSize), sealedText.AsSpan(NonceSize + TagSize, plain.Length),
                sealedText.AsSpan(NonceSize, TagSize), plain, Encoding.UTF8.GetBytes(name));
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
        if (Saves.Read(KeyFile, static bytes => bytes.Length == 32 ? bytes : null) is { } known) return known;
        byte[] key = RandomNumberGenerator.GetBytes(32);
        Saves.Write(KeyFile, key);
        return key;
    }
}
