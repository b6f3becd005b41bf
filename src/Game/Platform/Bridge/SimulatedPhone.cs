namespace Game;

/// <summary>
/// Plays the phone on a desktop: it does what the machine can do, asks the player where a phone's own dialog would, and answers in
/// a later frame as a phone does. What it doesn't know it ignores.
/// </summary>
public class SimulatedPhone : Component, IPhone
{
    const int c_Remembered = 64;

    static readonly System.Collections.Concurrent.ConcurrentQueue<string> s_Messages = new();
    static SimulatedPhone? s_Only;

    int m_PayType;

    /// <summary>The last calls, the oldest first.</summary>
    public Queue<(string Type, string Method, object?[] Arguments)> Calls { get; } = [];

    /// <summary>Puts a phone behind the game, once.</summary>
    public static SimulatedPhone? TurnOn()
    {
        SimulatedPhone? phone = Singleton.OrCreate(ref s_Only);
        NativeBridge.Phone = phone;
        return phone;
    }

    /// <summary>A short message for the player. From any thread.</summary>
    public static void Receive(string message) => s_Messages.Enqueue(LastMessage = message);

    public static string LastMessage { get; private set; } = "";

    protected override void OnFrame()
    {
        if (UILobby.Current is { } lobby && s_Messages.TryDequeue(out string? message)) lobby.ShowTips($"收到短信：{message}");
    }

    public object? Call(string type, string method, object?[] arguments)
    {
        if (Calls.Count == c_Remembered) Calls.Dequeue();
        Calls.Enqueue((type, method, arguments));
        switch (method)
        {
            case "getChannelName": return AndroidSDKAdapter.OfficialChannel;
            // Each installation is a device of its own, so that two on one machine are two players.
            case "GetUUID": return Guid.NewGuid().ToString();
            case "getVersionCode": return ClientIdentity.VersionCode;
            case "run":
                PlatformUtility.OpenURL(Text(arguments));
                return true;
            case "IsAvailable": return true;
            case "TakePhoto" when Text(arguments) == "openPhoto":
                PictureChooser.Open(this, path => Answer("OnImageLoadCallByPlugin", path, nameof(AndroidImagePicker)));
                break;
            case "copyTextToClipboard": Renderer.Device.Clipboard = Text(arguments); break;
            case "GameSendCmd": Obey(Text(arguments)); break;

            case "Login": Answer("OnLogin", "0&player"); break;
            case "CheckLoginAtStart": Answer("OnCheckloginAtStart", "0"); break;
            case "RealNameRegister": Answer("OnRealNameRegisterCallBeak", "18"); break;
            case "CheckAndGrantPermission": Answer("OnAndroidGrantPermissionCallBack", "0"); break;
            case "gemReportMemInfo": Answer("OnAndroidReportMemInfoCallBack", $"{Environment.WorkingSet >> 20}MB"); break;
            case "SwitchPayType": Answer("OnSwitchPayType", (m_PayType = 1 - m_PayType).ToString()); break;
            case "Exit": Answer("OnExit", ""); break;
            case "Payment": this.After(0, () => PhonePaymentUI.Show(Text(arguments), m_PayType, paid => Answer("OnPayment", paid ? "0" : "1"))); break;

            case "CheckAudioPermission": Answer("OnRequestPermissionResult", "1", nameof(PermissionListener)); break;
            case "Show" or "ShowAD":
                Answer("OnAdShowComplete", "", "AdSDKManager");
                Answer("OnAdClosed", "", "AdSDKManager");
                break;
            case "ShareContent": Answer("OnShareResultCallback", "1", "ShareManager"); break;
        }
        return null;
    }

    static string Text(object?[] arguments) => arguments.OfType<string>().LastOrDefault() ?? "";

    void Answer(string method, string text, string target = nameof(AndroidSDKAdapter)) => this.After(0, () => NativeBridge.Answer(target, method, text));

    void Obey(string command)
    {
        switch ((NativeCmdType)(Json.TryRead<NativeCmdData<BaseCmdData>>(command)?.eventCode ?? 0))
        {
            case NativeCmdType.MSG_EMBED_URL when Json.TryRead<NativeCmdData<EmableUrlData>>(command)?.data is { } page:
                if (!EmbeddedPage.Show(page.title, page.url)) PlatformUtility.OpenURL(page.url);
                break;
            case NativeCmdType.MSG_CHECK_GRANT_PERMISSION: Answer("OnAndroidGrantPermissionCallBack", "0"); break;
        }
    }
}
