using GameMessages;

namespace Game;

/// <summary>What went wrong with the last request, and the box or line that tells the player.</summary>
public class GameHttpError
{
    public Delegates.VoidCallback? OnRetryCallback, OnReloginCallback, OnCompletedCallback;

    bool m_CanRetry, m_CanShowOkBox, m_CanRelogin, m_CanQuitGame;

    /// <summary>0 for none, -1 for an answer that cannot be read, else what the server said.</summary>
    public int ErrorCode { get; private set; }
    public string ErrorMessage { get; private set; } = "";

    public bool IsError => ErrorCode != 0;
    public bool IsBoxError => IsError && (m_CanRetry || m_CanShowOkBox || m_CanRelogin || m_CanQuitGame);

    public void Clear()
    {
        (ErrorCode, ErrorMessage) = (0, "");
        m_CanRetry = m_CanShowOkBox = m_CanRelogin = m_CanQuitGame = false;
    }

    /// <summary>Looks at an answer; true when it is an error.</summary>
    public bool CheckError(HttpResponseBase? response, string text, int msgID)
    {
        Clear();
        if (response == null) SetUnreadable(text, msgID);
        else if (response.errorCode != 0) SetServerError(response, msgID);
        return IsError;
    }

    void SetUnreadable(string text, int msgID)
    {
        (ErrorCode, m_CanQuitGame, ErrorMessage) = (-1, true, text);
        Debugger.LogWarning($"CheckError parse response error {text}");
        if (text != "") return;
        ErrorMessage = $"Empty Response\nMsgID:{msgID} RoleID:{LocalDataCenter.MyRoleID}";
        Debugger.LogError(ErrorMessage);
    }

    void SetServerError(HttpResponseBase response, int msgID)
    {
        (ErrorCode, ErrorMessage) = (response.errorCode, response.errorMsg ?? "");
        if (LocalResources.ErrorTable.Find(ErrorCode) is { } row)
        {
            if (!string.IsNullOrEmpty(row.Error)) ErrorMessage = ErrorMessage == "" ? row.Error : StringUtility.Format(row.Error, ErrorMessage);
            ErrorMessage += $"\n{UITimeText.FormatDateTime(UtcTimeStamp.Now)} ID:{msgID}";
            (m_CanRelogin, m_CanQuitGame, m_CanShowOkBox) = (row.CanReLogin, row.CanQuitGame, row.OnlyOKBox);
        }
        if (ErrorMessage == "") ErrorMessage = ErrorCode.ToString();
        Debugger.LogWarning($"{response.GetType().Name}:{ErrorCode}\n{ErrorMessage}");
    }

    /// <summary>Tells of an answer that was an error. The failure callback only runs where the player goes on as before.</summary>
    public void ShowError(Delegates.VoidCallback? onFailure)
    {
        if (GameHttpManager.Screen() is not { } screen)
        {
            OnComplete();
            return;
        }
        try { DoShowError(screen, onFailure); }
        catch (Exception error)
        {
            screen.ShowMessageBoxOK(Localization.ErrorUnknown, Localization.MsgBoxReLogin, Localization.MsgBoxTitle, OnRelogin, true);
            Log.Exception(error, nameof(GameHttpError));
        }
    }

    /// <summary>Tells of a server that did not answer: the player can try again.</summary>
    public void ShowNetError(string error)
    {
        Clear();
        m_CanRetry = m_CanRelogin = true;
        ErrorMessage = FormatHttpError(error);
        ShowError(null);
    }

    /// <summary>The player need not read what the network said; the log keeps it.</summary>
    public static string FormatHttpError(string error)
    {
        Debugger.LogWarning(error);
        return StringUtility.Format(Localization.MsgBoxHttpError, Localization.ErrorNetwork);
    }

    void DoShowError(IRequestScreen screen, Delegates.VoidCallback? onFailure)
    {
        void GoOn()
        {
            OnComplete();
            onFailure?.Invoke();
        }

        if (m_CanShowOkBox) Tell(Localization.MsgBoxOK, OnOk);
        else if (m_CanRelogin && m_CanQuitGame) Ask(Localization.MsgBoxQuit, OnQuitGame);
        else if (m_CanRelogin && m_CanRetry) Ask(Localization.MsgBoxRetry, OnRetry);
        else if (m_CanRelogin && onFailure != null) Ask(Localization.MsgBoxOK, GoOn);
        else if (m_CanRelogin) Tell(Localization.MsgBoxReLogin, OnRelogin);
        else if (m_CanQuitGame) Tell(Localization.MsgBoxKnow, OnQuitGame);
        else
        {
            screen.ShowTips(ErrorMessage);
            GoOn();
        }

        void Tell(string button, Delegates.VoidCallback answer) =>
            screen.ShowMessageBoxOK(ErrorMessage, button, Localization.MsgBoxTitle, answer, true);
        void Ask(string no, Delegates.VoidCallback answer) =>
            screen.ShowMessageBoxYesNo(ErrorMessage, Localization.MsgBoxReLogin, no, Localization.MsgBoxTitle, OnRelogin, answer, true);
    }

    public void OnOk()
    {
        OnComplete();
        GameHttpManager.Screen()?.GoBack();
    }

    public void OnQuitGame()
    {
        OnComplete();
        Application.Quit();
    }

    public void OnRelogin() => OnReloginCallback?.Invoke();
    public void OnRetry() => OnRetryCallback?.Invoke();
    public void OnComplete() => OnCompletedCallback?.Invoke();
}
