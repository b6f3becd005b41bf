using GameMessages;

namespace Game;

/// <summary>What went wrong with the last request, and the box or line that tells the player. In a running match it is always a line.</summary>
public class GameHttpError
{
    public Delegates.VoidCallback? OnRetryCallback, OnReloginCallback, OnCompletedCallback;

    bool m_CanRetry, m_CanShowOkBox, m_CanRelogin, m_CanQuitGame;

    /// <summary>The box whose answer the queue waits for.</summary>
    UIMessageBox.MessageBoxInfo? m_Question;

    /// <summary>0 for none, -1 for an answer that cannot be read, else what the server said.</summary>
    public int ErrorCode { get; private set; }
    public string ErrorMessage { get; private set; } = "";

    /// <summary>No request goes on until the player has answered a box, so nothing may cover that.</summary>
    public bool HoldsRequests => m_Question != null;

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
            if (!InGameScene.IsRunning) (m_CanRelogin, m_CanQuitGame, m_CanShowOkBox) = (row.CanReLogin, row.CanQuitGame, row.OnlyOKBox);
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
    public void ShowUnknown(IRequestScreen screen) => Tell(screen, Localization.ErrorUnknown, Localization.MsgBoxReLogin, OnRelogin);

    /// <summary>
    /// A box can go unanswered, with its scene or below another screen. It then comes again, since all requests wait for it, unless a match has begun.
    /// </summary>
    public void KeepAsking()
    {
        if (m_Question is not { } question) return;
        IRequestScreen? screen = GameHttpManager.Screen();
        if (screen == null || InGameScene.IsRunning)
        {
            m_Question = null;
            OnComplete();
        }
        else if (!screen.HasMessageBox) screen.ShowMessageBox(question);
    }

    /// <summary>Tells of a server that did not answer: the player can try again.</summary>
    public void ShowNetError(string error, Delegates.VoidCallback? onFailure)
    {
        Clear();
        m_CanRetry = m_CanRelogin = !InGameScene.IsRunning;
        ErrorMessage = FormatHttpError(error);
        ShowError(onFailure);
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

        if (m_CanShowOkBox) Tell(screen, ErrorMessage, Localization.MsgBoxOK, OnOk);
        else if (m_CanRelogin && m_CanQuitGame) AskToRelogin(screen, Localization.MsgBoxQuit, OnQuitGame);
        else if (m_CanRelogin && m_CanRetry) AskToRelogin(screen, Localization.MsgBoxRetry, OnRetry, favoursNo: true);
        else if (m_CanRelogin && onFailure != null) AskToRelogin(screen, Localization.MsgBoxOK, GoOn);
        else if (m_CanRelogin) Tell(screen, ErrorMessage, Localization.MsgBoxReLogin, OnRelogin);
        else if (m_CanQuitGame) Tell(screen, ErrorMessage, Localization.MsgBoxKnow, OnQuitGame);
        else
        {
            screen.ShowTips(ErrorMessage);
            GoOn();
        }
    }

    void Tell(IRequestScreen screen, string message, string button, Delegates.VoidCallback answer) =>
        Hold(screen, new() { Message = message, OK = button, OnConfirm = answer, OnCancel = answer });

    void AskToRelogin(IRequestScreen screen, string no, Delegates.VoidCallback onNo, bool favoursNo = false) => Hold(screen, new()
    {
        ShowMode = UIMessageBox.Mode.ShowYesNo, Message = ErrorMessage, Yes = Localization.MsgBoxReLogin, No = no, OnConfirm = OnRelogin, OnCancel = onNo,
        FavoursNo = favoursNo,
    });

    void Hold(IRequestScreen screen, UIMessageBox.MessageBoxInfo question)
    {
        (question.Title, question.ShowCloseButton, question.ByHand) = (Localization.MsgBoxTitle, true, true);
        (question.OnConfirm, question.OnCancel) = (Once(question.OnConfirm), Once(question.OnCancel));
        m_Question = question;
        screen.ShowMessageBox(question);

        // It may have been shown twice.
        Delegates.VoidCallback Once(Delegates.VoidCallback? answer) => () =>
        {
            if (m_Question?.Message != question.Message) return;
            m_Question = null;
            answer?.Invoke();
        };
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
