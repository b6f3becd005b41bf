/*
 * Sends what players change about themselves and, once the server has answered, brings the local
 * copies into line. An account's name and key are held in several places, among them LoginInfo,
 * PlatformLoginInfo and the remembered accounts, so the handlers have to update these together.
 * Events are raised after the data has been written. CheckText stands apart: it changes nothing
 * here and only hands the server's answer to its caller.
 */
using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Game;

// What players change about themselves, and the server's check of texts.
public static partial class LocalPlayerDatabase
{
    public static GameAsyncCallback? ChangeAccountName(string newAccountName, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestResetAccountName { newAccountName = newAccountName }, OnHttpChangeAccountName, onSuccess, onFailure);

    static void OnHttpChangeAccountName(HttpResponseResetAccountName msg)
    {
        // Taken from the answer rather than from the request, so what the server settled on is
        // what gets stored.
        string name = msg.newAccountName ?? "";
        if (LoginInfo != null)
        {
            // The history entry is found by the old name, so it must go before accountName is
            // overwritten. RememberAccount further down enters the new one.
            DeleteHistoryAccount(LoginInfo.accountName);
            LoginInfo.accountName = name;
        }
        PlayerInfo?.publicInfo.name = name;
        // For players of other platforms PlatformLoginInfo keeps its account name.
        if (LoginPlatformID == PlatformID.Official) PlatformLoginInfo?.accountName = name;
        RememberAccount(name);
        OnLoginInfoChanged.Raise();
        OnPlayerInfoChanged.Raise();
        Debugger.Log("OnHttpChangeAccountName");
    }

    /// <summary>
    /// Sends a request, unlike the other methods here that begin with On. The answer is only
    /// stored, with no event, so callers read ChangeAccountNameInfo in onSuccess.
    /// </summary>
    public static void OnGetChangeAccountNameInfo(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestGetChangeAccountNameInfo(), static answer => ChangeAccountNameInfo = answer, onSuccess);

    /// <summary>
    /// The password goes as a digest, made in the same way as for the logins; otherwise the new one
    /// would not match at the next login.
    /// </summary>
    public static GameAsyncCallback? ChangePassword(string newPwd, string phone, string phoneAuthCode,
        VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new PlatformRequestResetPassword { newPassword = Digest(newPwd), phone = phone, phoneAuthCode = phoneAuthCode }, static answer =>
        {
            // A later change of name remembers the account anew, with this key.
            PlatformLoginInfo?.loginKey = answer.loginKey;
            // Remembered as Official whatever LoginPlatformID says, just as OnPlatformLogin treats
            // an answer with an account.
            UpdateHistoryAccounts(answer.accountName, answer.loginKey, PlatformID.Official);
            Debugger.Log("OnHttpChangePassword");
        }, onSuccess, onFailure);

    public static GameAsyncCallback? ChangeSexAndAge(int sex, int age, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestResetSexAge { age = age, sex = sex }, static answer =>
        {
            // The answer's values count, not those asked for. Reading publicInfo without a check
            // relies on OnHttpPlayerInfo, which fills it in when it is missing.
            if (PlayerInfo != null) (PlayerInfo.publicInfo.sex, PlayerInfo.publicInfo.age) = (answer.sex, answer.age);
            OnPlayerInfoChanged.Raise();
            Debugger.Log("OnHttpResetSexAndAge");
        }, onSuccess, onFailure);

    public static GameAsyncCallback? ChangeDescription(string description, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestChangeDescription { description = description }, _ =>
        {
            // Shows the text as it was typed until the refresh below brings the server's version
            // of it.
            PlayerInfo?.description = description;
            OnPlayerInfoChanged.Raise();
            // The servers may have replaced a word in it.
            RefreshPlayerInfo();
        }, onSuccess, onFailure);

    /// <summary>
    /// No handler is given, as nothing in the answer is kept; only onSuccess tells the caller that
    /// it arrived.
    /// </summary>
    public static GameAsyncCallback? SubmitAdvice(string advice, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestSubmitAdvice { advice = advice }, null, onSuccess);

    /// <summary>Has the server look through a text before others can read it. An empty one passes at once.</summary>
    public static GameAsyncCallback? CheckText(TextType type, bool isVocal, string? data, ObjectCallback<HttpResponseCheckingText>? onHttpResponse,
        VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        if (!string.IsNullOrEmpty(data))
            return Ask(new HttpRequestCheckingText { type = (int)type, isVocal = isVocal ? 1 : 0, data = data, openID = AndroidSDKAdapter.Adapter.OpenID },
                onHttpResponse, onSuccess, onFailure);
        // Null and empty texts get an answer made here that carries the same data. Both callbacks
        // run before the method returns, and the null result means that there is no exchange to
        // wait for or dispose of.
        onHttpResponse?.Invoke(new HttpResponseCheckingText { data = data! });
        onSuccess?.Invoke();
        return null;
    }
}
