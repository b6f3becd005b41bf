/*
 * Keeps the page in step with LogoffInfo, the record that State reads. OnEnterUI resets the page
 * to Asking and refreshes; UpdateUI then draws the progress and switches to Answer. Withdrawing
 * and confirming send a Command and refresh again on the reply, so what is drawn comes from the
 * record. With isTest, Pretend writes the record itself and calls UpdateUI directly.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Ends an account for good: the player applies, the servers review it, and the player confirms or withdraws.</summary>
public partial class DuvizidLogOffUI : UIEventListener, IExample
{
    /// <summary>Of the application, by the servers' numbers.</summary>
    public enum Progress { Applying, UnderReview, Refused, Passed, Withdrawn, Closed }

    /// <summary>
    /// Goes to the servers as a number, Open as 0, Withdraw as 1 and Confirm as 2, so the order
    /// must stay.
    /// </summary>
    public enum Command { Open, Withdraw, Confirm }

    public enum Shown { Asking, Answer }

    public UIState<Progress> mProgressSt;
    public UIState<Shown> mSuccSt;
    public SceneObject m_CloseBtn, m_Title;
    public Text m_VerifiCancelTip, m_VerifiFailedTip;

    /// <summary>Is sad until the player stays.</summary>
    public Hero m_Hero;

    /// <summary>Asks once more before the last step.</summary>
    public LogoffMessageBox m_MessageBox;

    /// <summary>The page answers itself, and the servers hear nothing.</summary>
    public bool isTest;

    /// <summary>
    /// Without a record it is 0, Applying. A number out of range is pulled to the nearest end: 9
    /// becomes 5, Closed, and -1 becomes 0.
    /// </summary>
    static Progress State => (Progress)Math.Clamp(LogoffInfo?.state ?? 0, 0, (int)Progress.Closed);

    public override void OnEnterUI(int param)
    {
        mProgressSt.State = Progress.Applying;
        mSuccSt.State = Shown.Asking;
        m_MessageBox.Owner.SetActive(false);
        // Assigned on each opening, not added, so one press on the box confirms once, however
        // often the page was opened.
        m_MessageBox.mOnSure = ComfirmLogoff;
        if (isTest) Pretend(Progress.Applying);
        else Refresh();
    }

    public void UpdateUI()
    {
        // Without a record the page stays as OnEnterUI left it, at Asking.
        if (LogoffInfo == null) return;
        mProgressSt.State = State;
        ShowStep(Step.Start);
        if (State == Progress.Refused) m_VerifiFailedTip.Value = LogoffInfo.msg;
        if (State == Progress.Withdrawn) m_VerifiCancelTip.Value = LogoffInfo.msg;
        m_Hero.Mood = State == Progress.Withdrawn ? Hero.Expression.Love : Hero.Expression.Sad;
        mSuccSt.State = Shown.Answer;
        m_CloseBtn.SetActive(State != Progress.Closed);
        m_Title.SetActive(State != Progress.Closed);
    }

    public void CancelLogoff()
    {
        // An application can be withdrawn while it is under review or passed; in any other state
        // the press does nothing.
        if (State is not (Progress.UnderReview or Progress.Passed)) return;
        UILobby.Current?.ShowMessageBoxYesNo("若您撤销，需要隔30天才能再次申请注销。", Localization.MsgBoxOK, Localization.MsgBoxCancel, "撤销提示", () =>
        {
            if (isTest) Pretend(Progress.Withdrawn, "您已撤销注销，需要等34天才能再次注销。");
            else Send(Command.Withdraw, Refresh);
        }, null, showCloseButton: true);
    }

    public void ComfirmLogoff()
    {
        if (isTest) Pretend(Progress.Closed);
        else if (State == Progress.Passed) Send(Command.Confirm, Refresh);
    }

    public void ExitGame()
    {
        Debugger.Log("Quit Game!");
        Application.Quit();
    }

    void Refresh() => RefreshLogoffInfo(Opening.Guard(UpdateUI));
    void Send(Command command, Action then) => Opening.Send(new HttpRequestLogoffCmd { type = (int)command }, _ => then());

    /// <summary>
    /// Replaces the shared record, so State and UpdateUI work as they do after a real answer.
    /// </summary>
    void Pretend(Progress state, string message = "")
    {
        LogoffInfo = new() { state = (int)state, msg = message };
        UpdateUI();
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("explanation", () => ShowStep(Step.Explanation)),
        new("agreement", ToLogoffPolicyPage),
        new("form", () => ShowStep(Step.Form)),
        new("review", () => Pretend(Progress.UnderReview)) { MadeUp = true },
        new("refused", () => Pretend(Progress.Refused, "未成年人的账号，请由监护人来申请注销。")) { MadeUp = true },
        new("passed", () => Pretend(Progress.Passed)) { MadeUp = true },
        new("withdrawn", () => Pretend(Progress.Withdrawn, "您已撤销注销，需要等30天才能再次注销。")) { MadeUp = true },
        new("closed", () => Pretend(Progress.Closed)) { MadeUp = true },
    ];
}
