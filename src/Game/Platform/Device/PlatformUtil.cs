namespace Game;

/// <summary>The kind of device. The desktop goes the way of the phone: there is one client, and a phone behind it.</summary>
public static class PlatformUtil
{
    public static CPlatform mPlatForm = CPlatform.ANDROID;

    public static CPlatform CurrentType => mPlatForm;

    /// <summary>A phone in a game hall counts as a desktop, unless it is to be told apart.</summary>
    public static bool isPC(bool distinguishDevice) => CurrentType == CPlatform.PC || isHutong() && !distinguishDevice;
    public static bool isMobile() => !isPC(true);
    public static bool isHutong() => CurrentType == CPlatform.VARIZA_MOBILE;
    public static bool isAndroid(bool distinguishQQ) => CurrentType == CPlatform.ANDROID || isHutong() && !distinguishQQ;
    public static bool isIOS() => CurrentType == CPlatform.IOS;
}
