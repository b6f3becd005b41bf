using GameMessages;

namespace Game;

/// <summary>What went wrong with the last request, and the box or line that tells the player.</summary>
public class GameHttpError
{
    public Delegates.VoidCallback? OnRetryCallback, OnReloginCallback, OnCompletedCallback;

    bool m_CanRetry, m_CanShowOkBox, m_CanRelogin, m_CanQuitGame;

    /// <summary>The box whose answer the queue waits for, and how to show it.</summary>
    (string Message, Action<IRequestScreen> Show)? m_Question;

    /// <summary>0 for none, -1 for an answer that cannot be read, else what the server said.</summary>
    public int ErrorCode { get; private set; }
    public string ErrorMessage { get; private set; } = "";

    public bool IsError => ErrorCode != 0;
    public bool IsBoxError => IsError && (m_CanRetry || m_CanShowOkBox || m_CanRelogin || m_CanQuitGame);

    /// <summary>Nothing helps against this one but to log in again.</summary>
    public static bool EndsLogin(int code) => LocalResources.ErrorTable.Find(code) is { CanReLogin: true, CanQuitGame: false, OnlyOKBox: false };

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

    /// <summary>The log keeps what came. Who is in the game goes on without this answer; on the way in there is nothing to go on with.</summary>
    void SetUnreadable(string text, int msgID)
    {
        (ErrorCode, ErrorMessage) = (-1, Localization.ErrorUnreadable);
        m_CanRelogin = m_CanQuitGame = LocalPlayerDatabase.PlayerInfo == null;
        Debugger.LogWarning($"CheckError parse response error {ServerText.Excerpt(text)}");
        if (text == "") Debugger.LogError($"Empty Response\nMsgID:{msgID} RoleID:{LocalDataCenter.MyRoleID}");
    }

    void SetServerError(HttpResponseBase response, int msgID)
    {
        (ErrorCode, ErrorMessage) = (response.errorCode, response.errorMsg ?? "");
        if (LocalResources.ErrorTable.Find(ErrorCode) is { } row)
        {
            if (!string.IsNullOrEmpty(row.Error)) ErrorMessage = ErrorMessage == "" ? row.Error : StringUtility.Format(row.Error, ErrorMessage);
            (m_CanRelogin, m_CanQuitGame, m_CanShowOkBox) = (row.CanReLogin, row.CanQuitGame, row.OnlyOKBox);
            // For whoever is asked for help. What a tip says needs none.
            if (IsBoxError) ErrorMessage += $"\n{UITimeText.FormatDateTime(UtcTimeStamp.Now)} ID:{msgID}";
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
            ShowUnknown(screen);
            Log.Exception(error, nameof(GameHttpError));
        }
    }

    /// <summary>Offers to log in again.</summary>
    public void ShowUnknown(IRequestScreen screen) => TellAndHold(screen, Localization.ErrorUnknown, Localization.MsgBoxReLogin, OnRelogin);

    /// <summary>Whether that is in the box whose answer the queue waits for.</summary>
    public bool Asks(string? message) => m_Question is { } question && question.Message == message;

    /// <summary>A box can go unanswered, with its scene or below another screen. It then comes again, since all requests wait for it.</summary>
    public void KeepAsking()
    {
        if (m_Question is not { } question) return;
        IRequestScreen? screen = GameHttpManager.Screen();
        if (screen == null) Answering(question.Message, OnComplete)();
        else if (!screen.HasMessageBox) question.Show(screen);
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

        void Tell(string button, Delegates.VoidCallback answer) => TellAndHold(screen, ErrorMessage, button, answer);
        void Ask(string no, Delegates.VoidCallback answer) => AskAndHold(screen, ErrorMessage, no, answer);
    }

    void TellAndHold(IRequestScreen screen, string message, string button, Delegates.VoidCallback answer) => Hold(screen, message,
        on => on.ShowMessageBoxOK(message, button, Localization.MsgBoxTitle, Answering(message, answer), true));

    void AskAndHold(IRequestScreen screen, string message, string no, Delegates.VoidCallback answer) => Hold(screen, message,
        on => on.ShowMessageBoxYesNo(message, Localization.MsgBoxReLogin, no, Localization.MsgBoxTitle,
            Answering(message, OnRelogin), Answering(message, answer), true));

    void Hold(IRequestScreen screen, string message, Action<IRequestScreen> show)
    {
        m_Question = (message, show);
        show(screen);
    }

    /// <summary>A question that was shown twice is answered once.</summary>
    Delegates.VoidCallback Answering(string message, Delegates.VoidCallback answer) => () =>
    {
        if (m_Question?.Message != message) return;
        m_Question = null;
        answer();
    };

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
