using System.Collections;
using PlatformID = GameMessages.PlatformID;

namespace Game;

/// <summary>The login, as both the first scene and the loading scene run it. The version file says which of them does.</summary>
[OutlivesLogin]
public abstract class LoginController : Component
{
    const int c_SecondsBetweenQuestions = 2 * UtcTimeStamp.DAYSECOND, c_MostReloads = 3;
    const float c_PopupPause = .5f;
    const string c_LastQuestion = "lastCheckAndGrantPermissionTime";

    /// <summary>How long a shop may take to log the player in.</summary>
    public float m_WaitSDKLoginTime = 5;

    /// <summary>Opened when a remembered account is no longer let in.</summary>
    public UIPopup? m_AccountLoginUI;

    /// <summary>How often the start began anew since the last login.</summary>
    public static int errorReloadCount;

    /// <summary>A login is under way.</summary>
    [NonSerialized] public bool logining;
    [NonSerialized] public bool m_SDKLoginStarted;
    [NonSerialized] public double m_StartSDKLoginTime;

    protected virtual string FirstScene => IntroUI.SceneName;

    /// <summary>Some shops ask for permissions themselves.</summary>
    protected virtual bool AsksForPermission => true;
    protected virtual bool UsesRememberedAccount => true;

    public virtual void StartLogin()
    {
        int asked = Store.Get(c_LastQuestion, 0), now = UtcTimeStamp.LocalNow();
        Debugger.Log($"{c_LastQuestion}:{asked}");
        if (!AsksForPermission || asked >= now - c_SecondsBetweenQuestions || AndroidSDKAdapter.Instance is not { } shop)
        {
            OnPermissionGranted(0);
            return;
        }
        Store.Set(c_LastQuestion, now);
        Debugger.Log($"{c_LastQuestion}2:{now}");
        shop.CheckAndGrantPermission(LoadingUI.startPermissions, LoadingUI.permissionDes, OnPermissionGranted);
    }

    /// <summary>Goes on whatever the answer was.</summary>
    public virtual void OnPermissionGranted(int ret) => OnStartLogin();

    public void OnStartLogin()
    {
        // An answer of the phone may come after the scene.
        if (!this.Alive()) return;
        logining = true;
        VArizaToDll.Init();
        LocalPlayerDatabase.TestingPhaseTouristID = Store.Get(TestingPhasePanel.StoredID, VirtualUniqueDeviceID.ID);
        if (AndroidSDKAdapter.PlatformLogin)
        {
            (m_SDKLoginStarted, m_StartSDKLoginTime) = (true, Clock.Time);
            AndroidSDKAdapter.Instance?.Login(OnSDKLoginCallback);
        }
        else if (VArizaToDll.HasTicket) LocalPlayerDatabase.PlatformLogin(PrepareGameInfo, Reload);
        else if (UsesRememberedAccount && LocalPlayerDatabase.HistoryAccounts is [{ pfID: PlatformID.Official } last, ..])
            LocalPlayerDatabase.PlatformAutoLogin(last.accountName, last.loginKey, PrepareGameInfo, OnPlatformAutoLoginFailed);
        else LoginAsTourist();
    }

    protected override void OnLateFrame()
    {
        if (m_SDKLoginStarted)
        {
            if (Clock.Time - m_StartSDKLoginTime > m_WaitSDKLoginTime) OnSDKLoginCallback(false);
        }
        // After some errors the player just says OK, and nobody else hears that the login is over.
        else if (logining && GameHttpManager.Inst is { IsIdle: true } && UILobby.Current?.CurrentPopup() == null) Reload();
    }

    public void OnSDKLoginCallback(bool success)
    {
        m_SDKLoginStarted = false;
        if (success) LocalPlayerDatabase.ChannelLogin(PrepareGameInfo, Reload);
        else UILobby.Tell(Localization.ErrorNetwork, StartLogin, Localization.MsgBoxRetry, byHand: true);
    }

    public void LoginAsTourist()
    {
        Debugger.Log(nameof(LoginAsTourist));
        LocalPlayerDatabase.TouristLogin(PrepareGameInfo, Reload);
    }

    /// <summary>The player logs in by hand: the popup comes back until that succeeded.</summary>
    public void OnPlatformAutoLoginFailed()
    {
        logining = false;
        this.StartRoutine(AskForAccount());
    }

    IEnumerator AskForAccount()
    {
        // Whose world is gone would look for the account in vain, and not know why.
        yield return LoadingUI.TellOfSaves();
        UILobby.Current?.Popup(m_AccountLoginUI);
        if (m_AccountLoginUI == null || UILobby.Current?.CurrentPopup() is not { } popup)
        {
            logining = true;
            LoginAsTourist();
            yield break;
        }
        // A login that fails leaves whoever was there before.
        GameMessages.HttpResponseLogin? before = LocalPlayerDatabase.LoginInfo;
        popup.OnCloseOnce = () => this.After(c_PopupPause, LocalPlayerDatabase.LoginInfo != before ? PrepareGameInfo : OnPlatformAutoLoginFailed);
    }

    /// <summary>The player is in. Without the player's data the login counts as still under way, and so begins anew.</summary>
    public void PrepareGameInfo()
    {
        if (LocalPlayerDatabase.LoginInfo is not { } login || LocalPlayerDatabase.PlayerInfo is not { } player) return;
        DataAnalytics.DetailEventOnce("NetRequest");
        DataAnalytics.SetUserInfo(login.roleID.ToString(), player.publicInfo.grade);
        errorReloadCount = 0;
        logining = false;
        OnLoggedIn();
    }

    protected abstract void OnLoggedIn();

    /// <summary>The game can't bring itself up to date.</summary>
    public void OnUpdateError(string err) =>
        UILobby.Tell(GameHttpError.FormatHttpError(err), Reload);

    /// <summary>Begins anew with the first scene, from the third time on only when the player says so.</summary>
    public void Reload()
    {
        logining = false;
        if (++errorReloadCount < c_MostReloads || UILobby.Current == null) Restart();
        else UILobby.Tell(Localization.TryLoginLater, Restart);
    }

    void Restart()
    {
        Debugger.Log("Reload");
        Scenes.Load(FirstScene);
    }
}
