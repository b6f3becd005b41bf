namespace Game;

/// <summary>
/// Plays the phone on a desktop: it does what the machine can do, asks the player where a phone's own dialog would, and answers in
/// a later frame as a phone does. What it doesn't know it ignores.
/// </summary>
public partial class SimulatedPhone : Component, IPhone
{
    const int c_Remembered = 64;

    /// <summary>A code has to be typed before its message goes. It goes with the screen that asked for it.</summary>
    const float c_ReadingSeconds = 20;

    static readonly System.Collections.Concurrent.ConcurrentQueue<string> s_Messages = new();
    static SimulatedPhone? s_Only;

    /// <summary>Where the game came from.</summary>
    public SimulatedShop Shop { get; private set; } = SimulatedShop.All[0];

    /// <summary>The last calls, the oldest first.</summary>
    public Queue<(string Type, string Method, object?[] Arguments)> Calls { get; } = [];

    /// <summary>Puts a phone behind the game, once. A shop must be named before the game asks for it.</summary>
    public static SimulatedPhone? TurnOn(string? channel = null)
    {
        SimulatedPhone? phone = Singleton.OrCreate(ref s_Only);
        if (channel != null && SimulatedShop.Find(channel) is { } shop) phone?.Shop = shop;
        NativeBridge.Phone = phone;
        return phone;
    }

    /// <summary>A short message for the player. From any thread.</summary>
    public static void Receive(string message) => s_Messages.Enqueue(LastMessage = message);

    public static string LastMessage { get; private set; } = "";

    protected override void OnCreated() => LoadAlarms();

    protected override void OnFrame()
    {
        if (UILobby.Current is { } lobby && s_Messages.TryDequeue(out string? message)
            && PhoneNotificationUI.Show(Owner, "短信", message, c_ReadingSeconds) is { } banner) lobby.Top?.Opening.OnEnd(banner.Owner.Destroy);
    }

    public object? Call(string type, string method, object?[] arguments)
    {
        if (Calls.Count == c_Remembered) Calls.Dequeue();
        Calls.Enqueue((type, method, arguments));
        switch (method)
        {
            case "getChannelName": return Shop.Channel;
            case "getLocalClassName": return nameof(SimulatedPhone);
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

            case "Login": LogIn(); break;
            case "CheckLoginAtStart": Answer("OnCheckloginAtStart", "0"); break;
            case "RealNameRegister": Answer("OnRealNameRegisterCallBeak", "18"); break;
            case "CheckAndGrantPermission": Answer("OnAndroidGrantPermissionCallBack", "0"); break;
            case "gemReportMemInfo": Answer("OnAndroidReportMemInfoCallBack", $"{Environment.WorkingSet >> 20}MB"); break;
            case "SwitchPayType":
                m_PayType = 1 - m_PayType;
                UILobby.Current?.ShowTips($"换成{PhonePaymentUI.NameOf(m_PayType)}付款啦");
                Answer("OnSwitchPayType", m_PayType.ToString());
                break;
            case "Exit": AskToExit(); break;
            case "ReStartApp": this.After(0, static () => Scenes.Load(IntroUI.SceneName)); break;
            case "Payment": Pay(arguments); break;
            case "Restore": Restore(); break;
            case "Pay": PayInHall(Text(arguments), m_PayType); break;
            case "fetch_param": return Shop.StartParameters;
            case "open_url": PayInHall(Text(arguments), c_Card); break;
            case "EnterCommunity": EmbeddedPage.Show("玩家社区", GameServer.Address + "/hide/community.html"); break;

            case "CheckAudioPermission": Answer("OnRequestPermissionResult", "1", nameof(PermissionListener)); break;
            case "makeText": UILobby.Current?.ShowTips(Text(arguments)); break;
            case "Show" or "ShowAD": PhoneAdvertUI.Show(EndAdvert); break;
            case "openChat": UILobby.Show<PhoneServiceUI>(Templates.Find(nameof(PhoneServiceUI))); break;
            case "ShareContent" when Json.TryRead<ShareContent>(Text(arguments)) is { } content:
                PhoneShareUI.Show(content, state => Answer("OnShareResultCallback", $"{(int)state}", nameof(ShareManager)));
                break;

            case "SetNotification": SetAlarm(arguments, repeats: false); break;
            case "SetRepeatingNotification": SetAlarm(arguments, repeats: true); break;
            case "CancelNotification": CancelAlarm(arguments); break;
        }
        return null;
    }

    static string Text(object?[] arguments) => arguments.OfType<string>().LastOrDefault() ?? "";

    void Answer(string method, string text, string target = nameof(AndroidSDKAdapter)) => this.After(0, () => NativeBridge.Answer(target, method, text));

    void EndAdvert(bool watched)
    {
        Answer(watched ? "OnAdShowComplete" : "OnAdShowIncomplete", "", nameof(AdSDKManager));
        Answer("OnAdClosed", "", nameof(AdSDKManager));
    }

    void Obey(string command)
    {
        switch ((NativeCmdType)(Json.TryRead<NativeCmdData<BaseCmdData>>(command)?.eventCode ?? 0))
        {
            case NativeCmdType.MSG_EMBED_URL when Json.TryRead<NativeCmdData<EmableUrlData>>(command)?.data is { } page:
                if (!EmbeddedPage.Show(page.title, page.url)) PlatformUtility.OpenURL(page.url);
                break;
            case NativeCmdType.MSG_SCAN_ALBUM when Json.TryRead<NativeCmdData<ScanPhotoAlubm>>(command)?.data is { } photo:
                PhoneShareUI.Keep(photo.path);
                break;
            case NativeCmdType.MSG_CHECK_GRANT_PERMISSION: Answer("OnAndroidGrantPermissionCallBack", "0"); break;
        }
    }
}
