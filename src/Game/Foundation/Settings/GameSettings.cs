namespace Game;

/// <summary>The one settings object of the client: what the player prefers, and where all texts and tables lie.</summary>
public partial class GameSettings : Component
{
    /// <summary>How many characters phone numbers, their codes and passwords have.</summary>
    public int m_PhoneDigit = 11, m_PhoneAuthDigit = 4, m_MinPasswordDigit = 6;

    /// <summary>Of the player's photos: JPEG quality and the longest side, large and small.</summary>
    public int m_PhotoQuality = 85, m_PhotoMaxResolution = 800, m_PhotoPreviewResolution = 100;

    /// <summary>To change a preference, set it here and call <see cref="SavePlayerSettings"/>.</summary>
    [NonSerialized]
    public bool
        MusicEnable = true, SoundEnable = true, GraphicsQuality, HandStatus, BulletScreenStatus = true, VoiceChatStatus = true,
        FullScreen, AccelarateEnable, QQPayInnerEnable;
    [NonSerialized] public SwiperInputType SwiperType;

    /// <summary>The sound switch raises the event of the music too.</summary>
    public readonly Signal
        OnAccelarateChanged = new(), OnMusicChanged = new(), OnSwiperChanged = new(), OnGraphicsQualityChanged = new(), OnHandStatusChanged = new(),
        OnBulletScreenChanged = new(), OnVoiceChatChanged = new(), OnFullScreenChanged = new(), OnQQPayTypeChanged = new();

    static GameSettings? s_Inst;

    /// <summary>The first scene has one; where a screen stands alone it is made on first use.</summary>
    public static GameSettings Inst => Singleton.OrCreate(ref s_Inst)!;

    /// <summary>For the window, which is there before the settings.</summary>
    public static bool StartsInFullScreen => Load("FullScreen", false);

    protected override void OnCreated()
    {
        // Whoever asked first may have made one already; what else stands on this object stays.
        if (!this.BecomeOnly(ref s_Inst, destroyObject: false)) return;
        ReLoadLocalization();
        LayOutAtlases();
        LoadPlayerSettings();
        OnFullScreenChanged.Add(ShowFullScreen);
        ShowFullScreen();
    }

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.Return) && (Input.Held(Key.LeftAlt) || Input.Held(Key.RightAlt))) SetFullScreen(!FullScreen);
        if (!FullScreen || !Input.Pressed(Key.Escape)) return;
        Input.Take(Key.Escape);
        SetFullScreen(false);
        UILobby.Current?.ShowTips(Localization.FullScreenOff);
    }

    public void LoadPlayerSettings()
    {
        VoiceChatStatus = Load("VoiceChatStatus3", VoiceChatStatus);
        AccelarateEnable = Store.Get("AccelarateEnable", AccelarateEnable ? 1 : 0) > 0;
        MusicEnable = Load("MusicEnable", true);
        SoundEnable = Load("SoundEnable", true);
        GraphicsQuality = Load("GraphicsQuality", false);
        HandStatus = Load("HandStatus", false);
        BulletScreenStatus = Load("BulletScreenStatus", true);
        SwiperType = (SwiperInputType)Store.Get("SwiperType", (int)SwiperInputType.Swiper);
        Store.Set("SwiperType", (int)SwiperType);
        FullScreen = Load("FullScreen", false);
    }

    /// <summary>Stores all preferences and tells the listeners of those that changed.</summary>
    public void SavePlayerSettings()
    {
        SetSetting("AccelarateEnable", AccelarateEnable, OnAccelarateChanged);
        SetSetting("MusicEnable", MusicEnable, OnMusicChanged);
        SetSetting("SoundEnable", SoundEnable, OnMusicChanged);
        SetSetting("GraphicsQuality", GraphicsQuality, OnGraphicsQualityChanged);
        SetSetting("HandStatus", HandStatus, OnHandStatusChanged);
        SetSetting("BulletScreenStatus", BulletScreenStatus, OnBulletScreenChanged);
        SetSetting("VoiceChatStatus3", VoiceChatStatus, OnVoiceChatChanged);
        SetSetting("SwiperType", (int)SwiperType, OnSwiperChanged);
        SetSetting("FullScreen", FullScreen, OnFullScreenChanged);
        Store.Flush();
    }

    public static void SetSetting(string key, int val, Signal? t)
    {
        if (Store.Get(key, 0) == val) return;
        Store.Set(key, val);
        t?.Raise();
    }

    static void SetSetting(string key, bool val, Signal t) => SetSetting(key, val ? 1 : 0, t);

    /// <summary>What is not stored yet is from now on.</summary>
    static bool Load(string key, bool otherwise)
    {
        bool value = Store.Get(key, otherwise ? 1 : 0) > 0;
        Store.Set(key, value ? 1 : 0);
        return value;
    }

    void SetFullScreen(bool full)
    {
        FullScreen = full;
        SavePlayerSettings();
    }

    void ShowFullScreen() => Application.FullScreen = FullScreen;
}
