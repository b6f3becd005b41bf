/*
 * Shows splash steps while AssetBundleUpdater works, then fades over to the loading scene.
 * OnCreated hooks up the updater, and OnStart shows the first step, which stays until
 * OnUpdateComplete has chosen the servers. From there NextStep runs on to the last step, unless
 * LocalPlayerDatabase.LoadingModify is set: then the login comes first and OnLoggedIn moves on.
 * The last step's fade-in ends in ChangeScene, which loads the next scene behind it.
 */
using System.Collections;

namespace Game;

/// <summary>The first scene: shows the splash while the game brings itself up to date, then opens the loading scene.</summary>
[OutlivesLogin]
public class IntroUI : LoginController
{
    public const string SceneName = "Intro";

    const float c_FadeOut = .5f, c_LoginFade = .3f, c_LoginAlpha = .1f;
    /// <summary>
    /// A double, so that sizes keep their fraction: 1572864 bytes give 1.5, where a whole-number
    /// constant would give 1.
    /// </summary>
    const double c_Mebibyte = 1 << 20;

    [Serializable]
    public class StepParam
    {
        public CanvasGroup canvas;
        public float showTime;
    }

    /// <summary>What the splash shows, one after the other. The last stays while the next scene loads, so it takes two or more.</summary>
    public StepParam[] m_Steps = [];
    public SceneObject[] m_Waitings = [];

    /// <summary>Says how much of an update is here.</summary>
    public Text m_DownloadProgress;
    public float m_FadeInTime = .3f, m_ShowTime = .8f;

    /// <summary>Goes before every other server.</summary>
    public string m_DevelopURL = "";

    [NonSerialized] public AssetBundleUpdater? m_Updater;
    [NonSerialized] public bool m_UpdaterComplete, m_Logining;
    [NonSerialized] public int m_CurrentStep = -1;
    /// <summary>
    /// What OnStart keeps of m_Steps. m_CurrentStep counts in this list, so this is the one that
    /// needs two entries.
    /// </summary>
    [NonSerialized] public List<StepParam> m_StepList = [];

    public static bool preloaded, preLoadOpen = true;

    /// <summary>
    /// A login opens the way by itself; without one, the update has to be complete and
    /// LoadingModify off.
    /// </summary>
    bool MayAdvance => m_UpdaterComplete && !LocalPlayerDatabase.LoadingModify || m_Logining;

    protected override bool UsesRememberedAccount => AndroidSDKAdapter.ChannelName != AndroidSDKAdapter.HuaweiChannel;

    protected override void OnCreated()
    {
        AndroidSDKAdapter.Instance?.Initialize();
        PermissionListener.Instance?.Initialize();
        if (AndroidSDKAdapter.ChannelName is AndroidSDKAdapter.OppoChannel or AndroidSDKAdapter.MiChannel) AlienScreenAdapter.Initialize();
        if (Owner.Get<AssetBundleUpdater>() is { } updater)
        {
            m_Updater = updater;
            updater.Enabled = true;
            updater.OnError = OnUpdateError;
            updater.OnComplete = OnUpdateComplete;
            updater.OnDownloadConfirm = OnDownloadConfirm;
            updater.OnDownloadProgress = OnDownloadProgress;
        }
        // It is static and would outlast this scene; the reset lets the next login preload again.
        preloaded = false;
        foreach (SceneObject waiting in m_Waitings) waiting.SetActive(false);
    }

    protected override void OnStart()
    {
        DataAnalytics.Init(AndroidSDKAdapter.ChannelName == AndroidSDKAdapter.QuickSDKChannel
            ? PlatformUtility.bundleIdentifier : AndroidSDKAdapter.ChannelName);
        DataAnalytics.EventOnce("Intro");
        foreach (StepParam step in m_Steps)
        {
            step.canvas.Owner.SetActive(false);
            if (step.canvas.Owner.Get<Image>() is not { Sprite: not null }) m_StepList.Add(step);
        }
        Debugger.Log("SendAndroidHideLogo::HideLoading");
        AndroidSDKAdapter.Instance?.HideLoading();
        DeviceLocalNotification.CleanAllNotification();
        AutomationAgent.Start();
        BeginFadeIn();
    }

    public void BeginFadeIn()
    {
        m_CurrentStep = -1;
        NextStep();
    }

    /// <summary>Shows the next step; once the game is up to date, one after the other up to the last.</summary>
    public void NextStep()
    {
        // With three steps and the update done, a call at step 0 shows step 1, calls itself
        // because MayAdvance holds, and ends at step 2 without a pause. Only the last step fades
        // in and has its showTime used.
        if (m_CurrentStep >= 0) m_StepList[m_CurrentStep].canvas.Owner.SetActive(false);
        StepParam step = m_StepList[++m_CurrentStep];
        step.canvas.Owner.SetActive(true);
        step.canvas.Alpha = 1;
        if (m_CurrentStep == m_StepList.Count - 1)
        {
            step.canvas.Alpha = 0;
            m_ShowTime = step.showTime;
            if (MayAdvance) step.canvas.FadeTo(1, m_FadeInTime).OnComplete(LoadSceneAsync);
        }
        else if (MayAdvance) NextStep();
    }

    public void LoadSceneAsync() => this.StartRoutine(ChangeScene());
    public void LoadScene() => Scenes.Load(LoadingUI.SceneName);

    IEnumerator ChangeScene()
    {
        CanvasGroup shown = m_StepList[m_CurrentStep].canvas;
        SceneLoad load = Scenes.Load(LoadingUI.SceneName);
        // Keeps the new scene from taking over while the splash still shows. With an m_ShowTime of
        // .8, it is let go about 1.3 seconds after the load reaches .9: the show time and then the
        // fade.
        load.Held = true;
        while (load.Progress < .9f) yield return null;
        yield return Wait.Seconds(m_ShowTime);
        shown.FadeTo(0, c_FadeOut);
        yield return Wait.Seconds(c_FadeOut);
        load.Held = false;
        shown.Owner.SetActive(false);
    }

    public void OnDownloadConfirm(int size) => UILobby.Ask(StringUtility.Format(Localization.MsgBoxDownloadConfirm, size / c_Mebibyte),
        () => m_Updater?.ConfirmDownload(), Reload, yes: Localization.MsgBoxOK);

    /// <summary>Sizes in bytes.</summary>
    public void OnDownloadProgress(int downloadSize, int totalSize) => m_DownloadProgress.Value = downloadSize == totalSize
        ? Localization.DownloadComplete
        : StringUtility.Format(Localization.DownloadProgressFormat, downloadSize / c_Mebibyte, totalSize / c_Mebibyte);

    public void OnUpdateComplete()
    {
        DataAnalytics.DetailEventOnce("PaySDKInit");
        // Has to come before NextStep: with MayAdvance false, the last step would stay at alpha 0
        // and ChangeScene would not start.
        m_UpdaterComplete = true;
        // The update may have brought other tables and texts.
        GameSettings.Inst.ReLoadLocalResources();
        if (GameHttpManager.Inst is { } servers)
        {
            // Comes after the reload, because ServerURL may look the address up in the resources
            // just reloaded.
            servers.URL = ServerURL();
            Debugger.Log($"Using URL:{servers.URL}");
            servers.Prepare();
        }
        // With LoadingModify on, MayAdvance is still false here, so the splash waits until
        // OnLoggedIn calls NextStep.
        if (LocalPlayerDatabase.LoadingModify) StartLogin();
        else NextStep();
    }

    /// <summary>Where the table of the servers' addresses lies. The built-in one lies with the servers that this program was started for.</summary>
    string ServerURL()
    {
        if (m_DevelopURL != "") return m_DevelopURL;
        if (m_Updater is not { } updater) return "";
        if (updater.OverrideServer != "") return updater.OverrideServer;
        if (updater.m_DownloadVersionTimeout && !string.IsNullOrEmpty(updater.m_IOSReviewServerUrl)) return updater.m_IOSReviewServerUrl;
        // Outside the release environment the version becomes the file's name: 1.2.3 puts 123.xml
        // behind the Android address. A result that starts with a slash is a path on
        // GameServer.Address.
        string url = updater.IsReleaseEnvironment ? LocalResources.GetServerURL(URLPlatformType.Mobile_Former)
            : $"{LocalResources.GetServerURL(URLPlatformType.Android)}{ClientIdentity.Version.Replace(".", "")}.xml";
        return url.StartsWith('/') ? GameServer.Address + url : url;
    }

    protected override void OnLoggedIn()
    {
        // Set before the fade, because the NextStep at its end gets past MayAdvance only through
        // this while LoadingModify is on.
        m_Logining = true;
        if (!preloaded && preLoadOpen) LoadingUI.PreloadInBackground();
        preloaded = true;
        m_StepList[m_CurrentStep].canvas.FadeTo(c_LoginAlpha, c_LoginFade).OnComplete(NextStep);
    }
}
