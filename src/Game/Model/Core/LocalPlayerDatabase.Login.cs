/*
 * Runs each login as a sequence of exchanges: where needed one with the accounts' server, whose
 * answer OnPlatformLogin keeps in PlatformLoginInfo, then Login with the game's own server. The
 * entry points choose the account request and the platform id and hand both to LogIn. LogIn
 * disposes of the exchange that an older login still waits for, lets a LoginFailureWrapper
 * remember the present player, and has it put back on failure. OnHttpLogin takes the game's answer
 * and starts the first refreshes, while Login goes on to the settings and the grade summary.
 */
using System.Text;
using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Game;

// All ways to log in. One runs at a time: the newest takes the place of one that is still under way.
public static partial class LocalPlayerDatabase
{
    /// <summary>The exchange that the login under way waits for.</summary>
    [OutlivesLogin] static GameAsyncCallback? s_LoginStep;

    /// <summary>
    /// Notes the exchange just started, so that the next LogIn can dispose of it, and passes it on
    /// unchanged to the sequence. A null is noted too and clears the former one.
    /// </summary>
    static GameAsyncCallback? Step(GameAsyncCallback? exchange) => s_LoginStep = exchange;

    /// <summary>Logs into the game itself, then fetches the settings and the season's summary.</summary>
    public static GameAsyncCallback Login(string? openID, string? openKey, PlatformID pfID, VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        string id = openID ?? "";
        LastLoginInfo? last = GetLastLoginInfo(id);
        // The time stamp and signature saved after the last login with this id go along. Without a
        // saved one they are 0 and empty.
        HttpRequestLogin request = new()
        {
            openID = id, openKey = openKey ?? "", pfID = (int)pfID, version = ClientIdentity.Version,
            lastLoginTimeStamp = last?.timeStamp ?? 0, sign = last?.sign ?? "",
        };
        // Set before any answer is there. When the login fails, the wrapper that LogIn made brings
        // the earlier platform back.
        LoginPlatformID = pfID;
        GameAsyncSequence steps = new();
        // Steps are added as functions, so a request is built into the sequence but only sent when
        // its turn comes. OnHttpLogin clears the old data, so the settings have to be fetched
        // after it.
        steps.Add(() => Step(GameHttpManager.Inst?.Send(request, answer => OnHttpLogin(answer, id))));
        steps.Add(() => Step(RefreshSettings(OnRefreshPlayerInfoComplete)));
        // Skipped while the stored time is not yet past: with 2000 stored, nothing is asked at
        // 1500 or 2000, but at 2001 it is.
        steps.Add(() => GetPrefValueInt(GRADE_SUMMARY_JUDGE_TIME_KEY) >= UtcTimeStamp.Now ? null : Step(RefreshGradeSummary()));
        return steps.Run(onSuccess, () =>
        {
            // The saved stamp and signature go after a failure, so the next try with this id sends
            // 0 and an empty sign.
            DeleteLastLoginInfo(id);
            onFailure?.Invoke();
        });
    }

    public static void OnHttpLogin(HttpResponseLogin msg, string openID)
    {
        Debugger.Log($"lastLoginTimeStamp:{msg.lastLoginTimeStamp}");
        // Has to run before anything of the new player is stored, or it could take that away
        // again.
        Clear();
        // A stamp of 0 or less leaves the clock as it is. LoginTime is read from this clock two
        // lines on, so the order matters.
        if (msg.serverTimeStamp > 0) UtcTimeStamp.Now = msg.serverTimeStamp;
        LoginInfo = msg;
        LoginTime = UtcTimeStamp.Now;
        RememberAccount(msg.accountName ?? "");
        SaveLastLoginInfo(openID, msg.lastLoginTimeStamp, msg.sign);
        // From here on requests are started without waiting. They are not steps of the login, so
        // s_LoginStep doesn't hold them and their failure doesn't fail it.
        UploadClientAndDeviceInfo();
        RefreshGuide();
        // Membership is asked for after the player's info has arrived: its answer writes
        // vipExpireTime into PlayerInfo, and a later info would replace that object.
        RefreshPlayerInfo(static () => GetMyVipInfo());
        RefreshMyFurnitureOwnInfo();
        RefreshDailyMedalInfo();
        OnLoginInfoChanged.Raise();
        Debugger.Log($"OnHttpLogin:roleID={msg.roleID}");
    }

    /// <summary>Takes one road to a login: perhaps an exchange with the accounts' server, then the game's own login.</summary>
    static GameAsyncCallback LogIn(HttpRequestBase<PlatformResponseLogin>? account, GameAsyncSequence.SequenceCallback login,
        VoidCallback? onSuccess, VoidCallback? onFailure)
    {
        // Drops the exchange of a login still under way. If that login never finished, the wrapper
        // made next takes over the values its wrapper holds.
        s_LoginStep?.Dispose();
        LoginFailureWrapper before = new(onFailure);
        GameAsyncSequence road = new();
        // Comes first because LogInAs reads the id and key that OnPlatformLogin stores. A null
        // account means that the caller's login brings its own id.
        if (account != null) road.Add(() => Step(GameHttpManager.Inst?.Send(account, OnPlatformLogin)));
        road.Add(login);
        // The wrapper is forgotten only when the whole road has succeeded. Given as the failure
        // callback, it turns into its OnFailure, which restores the player and then calls the
        // caller's onFailure.
        return road.Run(() =>
        {
            before.Forget();
            onSuccess?.Invoke();
        }, before);
    }

    /// <summary>
    /// Reads PlatformLoginInfo at the moment of the call, so it must run after the account
    /// exchange; callers therefore wrap it in a lambda. Missing values reach Login as null and
    /// become empty there.
    /// </summary>
    static GameAsyncCallback LogInAs(PlatformID platform) => Login(PlatformLoginInfo?.openID, PlatformLoginInfo?.openKey, platform);

    /// <summary>
    /// Marks the platform as Official for whichever account request was answered. Login sets it
    /// again from its own argument, so a ChannelLogin that goes on as Tourist ends as Tourist.
    /// </summary>
    public static void OnPlatformLogin(PlatformResponseLogin msg)
    {
        LoginPlatformID = PlatformID.Official;
        PlatformLoginInfo = msg;
        Debugger.Log("OnPlatformLogin");
    }

    /// <summary>
    /// Uses a key from an earlier login in place of a password, so nothing is hashed here.
    /// </summary>
    public static GameAsyncCallback PlatformAutoLogin(string accountName, string loginKey, VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        Debugger.Log("PlatformAutoLogin");
        return LogIn(new PlatformRequestAutoLogin { accountName = accountName, loginKey = loginKey },
            static () => LogInAs(PlatformID.Official), onSuccess, onFailure);
    }

    public static GameAsyncCallback PlatformPasswordLogin(string accountName, string password, bool isPhone, VoidCallback? onSuccess = null) =>
        LogIn(new PlatformRequestPasswordLogin { accountName = accountName, password = Digest(password), isPhone = isPhone },
            static () => LogInAs(PlatformID.Official), onSuccess, null);

    /// <summary>
    /// The code proves the phone, and the new password goes along as a digest, made in the same way
    /// as in PlatformPasswordLogin so that both give the same value for the same text.
    /// </summary>
    public static GameAsyncCallback PlatformPhoneLogin(string phone, string phoneAuthCode, string newPassword, VoidCallback? onSuccess = null) =>
        LogIn(new PlatformRequestPhoneLogin { phone = phone, phoneAuthCode = phoneAuthCode, newPassword = Digest(newPassword) },
            static () => LogInAs(PlatformID.Official), onSuccess, null);

    /// <summary>Gives an account a phone and a password, then logs in with it.</summary>
    public static GameAsyncCallback PlatformBind(string openID, string phone, string phoneAuthCode,
        string pwd, PlatformID pfID, VoidCallback? onSuccess = null) =>
        LogIn(new PlatformRequestBind { openID = openID, pfID = (int)pfID, phone = phone, phoneAuthCode = phoneAuthCode, password = Digest(pwd) },
            static () => LogInAs(PlatformID.Official), onSuccess, null);

    /// <summary>Has a code sent to the phone. Servers that have no other way to it put the text message into their answer.</summary>
    public static GameAsyncCallback? PlatformPhoneAuthCode(string phone, PhoneAuthCodeReason reason, VoidCallback? onSuccess = null) =>
        GameHttpManager.Inst?.Send(new PlatformRequestPhoneAuthCode { phone = phone, reason = (int)reason }, static answer =>
        {
            if (!string.IsNullOrEmpty(answer.errorMsg)) SimulatedPhone.Receive(answer.errorMsg);
        }, onSuccess);

    /// <summary>Passwords never travel as they are.</summary>
    static string Digest(string password) => MathUtility.SHA1Encode(Encoding.UTF8.GetBytes(password));

    /// <summary>Goes on once the channel's own login has succeeded.</summary>
    public static GameAsyncCallback ChannelLogin(VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        Debugger.Log("ChannelLogin:50006");
        // The usual way on: the game's login as Tourist, with the id and key that the accounts'
        // server gave for the channel's player.
        GameAsyncSequence.SequenceCallback login = static () => LogInAs(PlatformID.Tourist);
        // On these two channels an official account at the head of the history is used instead.
        // Only the first entry is looked at; an empty or missing history keeps the usual way.
        if (AndroidSDKAdapter.ChannelName is AndroidSDKAdapter.VivoChannel or AndroidSDKAdapter.M4399Channel
            && HistoryAccounts is [{ pfID: PlatformID.Official } account, ..])
        {
            Debugger.Log("ChannelLogin:自动登录官方账户平台");
            // Starts a second LogIn within the last step of the outer one. The outer wrapper is
            // still unfinished then, so the inner one copies its values and a failure still leads
            // back to the player from before both.
            login = () => PlatformAutoLogin(account.accountName, account.loginKey, null, () =>
            {
                // The account that failed leaves the history, so the next ChannelLogin doesn't
                // pick it again.
                DeleteHistoryAccount(account.accountName);
                onFailure?.Invoke();
            });
        }
        return LogIn(new PlatformRequestLogin { openID = VirtualUniqueDeviceID.ID, playerID = AndroidSDKAdapter.Adapter.OpenID }, login, onSuccess, null);
    }

    public static void TouristLogin(VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        Debugger.Log("TouristLogin3");
        DoTouristLogin(VirtualUniqueDeviceID.ID, onSuccess, onFailure);
    }

    public static void DoTouristLogin(string openId, VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        Debugger.Log("DoTouristLogin");
        // In the testing phase a TestingPhaseTouristID that is set takes the place of the id
        // passed in.
        string id = TestingPhase && TestingPhaseTouristID != null ? TestingPhaseTouristID : openId;
        LogIn(null, () => Login(id, "", PlatformID.Tourist), onSuccess, onFailure);
    }

    /// <summary>Logs in with the account that a game hall handed over.</summary>
    public static void PlatformLogin(VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        // Checked first, so the flag wins over whatever account was handed over.
        if (VArizaToDll.m_ForceTourist)
        {
            Debugger.Log("Force Tourist");
            TouristLogin(onSuccess, onFailure);
            return;
        }
        (PlatformID platform, string key) = VArizaToDll.m_Pid switch
        {
            QQZonePid => (PlatformID.QQZone, VArizaToDll.m_Openkey),
            TP7K7KPid => (PlatformID.TP7K7K, Uri.EscapeDataString(VArizaToDll.m_Openkey)),
            _ => (PlatformID.VARiza, VArizaToDll.m_Openkey),
        };
        // A pid that matches neither constant counts as VARiza. Only the TP7K7K key is
        // percent-encoded beforehand, so "a+b" is passed on as "a%2Bb".
        LogIn(null, () => Login(VArizaToDll.m_Openid, key, platform), onSuccess, onFailure);
    }

    /// <summary>
    /// Does what PlatformLogin does for an unmatched pid, but looks at neither m_ForceTourist nor
    /// m_Pid.
    /// </summary>
    public static GameAsyncCallback VARizaLogin(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        LogIn(null, static () => Login(VArizaToDll.m_Openid, VArizaToDll.m_Openkey, PlatformID.VARiza), onSuccess, onFailure);
}
