/*
 * Turns a region service's answer into a RegionInfoSimply. Parse126Text cuts two names out of a
 * line of script in GBK bytes, while ParseJson reads an object and prefers the names in the local
 * RegionMap. RemoteIPRegionManager picks one of them by its s_Use126 and keeps only results that
 * aren't null.
 */
using System.Text;

namespace Game;

/// <summary>Reads the two forms in which services say where an address is. Both give null for what they can't read.</summary>
public static class RegionAnswers
{
    /// <summary>Stands before the provinces, and is never shown.</summary>
    public const string HomeCountry = "中国 ";
    const int c_Country = 1, c_Province = 2;

    /// <summary>
    /// The exception fallbacks make broken bytes throw, which Parse126Text turns into null; the
    /// default would put replacement characters into the name.
    /// </summary>
    public static readonly Encoding Gbk = CodePagesEncodingProvider.Instance.GetEncoding(936, EncoderFallback.ExceptionFallback,
        DecoderFallback.ExceptionFallback)!;

    public class RegionInfoResponse
    {
        /// <summary>
        /// An answer without a code must not pass for a success, which is 0.
        /// </summary>
        public int code = -1;
        public RegionInfo? data;
    }

    public class RegionInfo
    {
        public string country = "", region = "", country_id = "", region_id = "";
        public int city_id;
    }

    /// <summary>As in <c>var lo="浙江省", lc="杭州市";</c>. The ids are the names' bytes, three digits each.</summary>
    public static RegionInfoSimply? Parse126Text(ReadOnlySpan<byte> bytes)
    {
        // Searching the raw bytes works because a quote, 0x22, can't be part of a two-byte GBK
        // character.
        byte[] province = Between(bytes, "lo=\""u8, "\","u8), city = Between(bytes, "lc=\""u8, "\";"u8);
        // Second bytes in GBK start at 0x40, so digits, blanks or quotes mean that this is no
        // plain name. The city isn't checked and may be empty.
        if (province.Length == 0 || !Array.TrueForAll(province, static one => one >= 0x40)) return null;
        try { return new() { region = HomeCountry + Gbk.GetString(province), provinceID = Digits(province), cityID = Digits(city) }; }
        catch (DecoderFallbackException) { return null; }
    }

    public static RegionInfoSimply? ParseJson(string ip, string text)
    {
        RegionInfoResponse? answer = Json.TryRead<RegionInfoResponse>(text);
        if (answer == null) Debugger.LogWarning($"parse regionInfo err. ip:{ip} resp:{text}");
        // An error code or absent data gives null without a warning. An ID missing from the
        // RegionMap falls back to the service's own name.
        return answer is not { code: 0, data: { } place } ? null : new()
        {
            region = $"{NameOf(c_Country, place.country_id) ?? place.country} {NameOf(c_Province, place.region_id) ?? place.region}",
            provinceID = place.region_id, cityID = $"{place.city_id}",
        };
    }

    static string? NameOf(int type, string id) => LocalResources.RegionMap.Find(row => row.Type == type && row.Id == id)?.Name;
    /// <summary>
    /// Three digits per byte keep the bytes apart: 0xD5 0xE3 becomes "213227".
    /// </summary>
    static string Digits(byte[] name) => string.Concat(name.Select(static one => $"{one:D3}"));

    static byte[] Between(ReadOnlySpan<byte> text, ReadOnlySpan<byte> before, ReadOnlySpan<byte> after)
    {
        int start = text.IndexOf(before);
        if (start < 0) return [];
        ReadOnlySpan<byte> rest = text[(start + before.Length)..];
        // A missing end mark gives -1, raised to 0, so the result is empty just as for a missing
        // start mark.
        return rest[..Math.Max(0, rest.IndexOf(after))].ToArray();
    }
}
