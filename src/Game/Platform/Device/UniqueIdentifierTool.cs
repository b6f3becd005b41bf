using System.Security.Cryptography;
using System.Text;

namespace Game;

public static class UniqueIdentifierTool
{
    /// <summary>A name for this device, the same until its own is changed.</summary>
    public static string DeviceUniqueIdentifier => AndroidGenerateDeviceUniqueIdentifier(false);
    public static string IDFV => "";

    /// <summary>Without a phone it is a new one each time: an empty one would be shared by all tourists.</summary>
    public static string AndroidGenerateDeviceUniqueIdentifier(bool oldBehavior) =>
        GetMd5Hash(NativeBridge.Call<string>("com.vostrelin.uuid.UUIDHelper", "GetUUID") is { Length: > 0 } id ? id : Guid.NewGuid().ToString());

    /// <summary>32 small hexadecimal digits, or nothing for nothing.</summary>
#pragma warning disable CA5351 // It names things; it protects nothing.
    public static string GetMd5Hash(string input) => input == "" ? "" : Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(input)));
#pragma warning restore CA5351
}
