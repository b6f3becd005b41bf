/*
 * Picks from a server's answer the address and the signature that an upload needs, the second set
 * while UseV5 is true and the first otherwise. UseV5 is read anew at each call, so an address and
 * its signature belong together only if the flag stays the same between the two calls.
 */
using GameMessages;
using static Game.GameUploadManager;

namespace Game;

/// <summary>The servers name an address and a signature for each of the storage's interfaces; these are the ones in use.</summary>
public static class StaticUploadPhotoManager
{
    public static string GetFullUrl(HttpResponseStartUploadPhoto start) => UseV5 ? start.uploadFullURL2 : start.uploadFullURL;
    public static string GetIconUrl(HttpResponseStartUploadPhoto start) => UseV5 ? start.uploadIconURL2 : start.uploadIconURL;
    /// <summary>
    /// Without UseV5 the full picture and its icon share one signature; with it each has its own,
    /// so the two must not be swapped.
    /// </summary>
    public static string GetFullSign(HttpResponseStartUploadPhoto start) => UseV5 ? start.uploadFullURLAuth2 : start.sign;
    public static string GetIconSign(HttpResponseStartUploadPhoto start) => UseV5 ? start.uploadIconURLAuth2 : start.sign;
    public static string GetUrl(HttpResponseStartUploadPicture start) => UseV5 ? start.url2 : start.url;
    public static string GetSign(HttpResponseStartUploadPicture start) => UseV5 ? start.auth2 : start.sign;
    public static string GetUrl(HttpResponseAudioUploadInfo start) => UseV5 ? start.uploadUrl2 : start.uploadUrl;
    public static string GetSign(HttpResponseAudioUploadInfo start) => UseV5 ? start.auth2 : start.sign;
}
