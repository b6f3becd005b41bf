/*
 * Lets the player submit a name and number, then shows what the servers make of them.
 * RigorousRealNameInfo is the shared result: SubmitQuery and the refreshes fill it, a signal tells
 * listeners such as RealNameIcon, and Draw chooses form, refusal or closing by its state. After an
 * answer other than verified, AskAgain asks once more five seconds later.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The strict check of a name, which the servers verify and which can be tried only a few times.</summary>
[PerLogin]
public class RealNameUICtrl : UIEventListener, IExample
{
    /// <summary>
    /// RealNameIcon tests the same numbers without these names: anything but 0 shows it, and above
    /// 1 it opens the check. A changed number has to change there too.
    /// </summary>
    const int c_Verified = 0, c_NotVerified = 1, c_Refused = 2;
    const float c_AskAgainAfter = 5;

    public static bool isVisible { get; private set; }

    public IdentityFields m_Fields;
    public SceneObject m_Form, m_Refused, m_RetryBtn;

    /// <summary>The text in the template is the format.</summary>
    public Text m_LeftTimesTip;

    string? mLeftTimesTipFormat;
    bool forceShowAllState;

    /// <summary>Asks the servers, and opens the check for who has not passed it. <paramref name="onEnd"/> follows whatever comes of it.</summary>
    public static void Verify(VoidCallback onVerified, VoidCallback? onEnd = null) => RefreshRigorousRealNameInfo(() =>
    {
        // onVerified runs only when the servers already count the name as verified; a check passed
        // in the window goes on with onEnd alone.
        if (RigorousRealNameInfo is { state: c_Verified }) (onVerified + onEnd)();
        else ModuleStatusTip.GoOnAfter(static () => UILobby.Show<RealNameUICtrl>(Templates.Find(nameof(RealNameUICtrl)))?.SetData(true), onEnd);
    }, onEnd);

    public override void OnEnterUI(int param)
    {
        (isVisible, forceShowAllState) = (true, false);
        this.DrawSoon(Draw);
    }

    public override void OnExitUI()
    {
        isVisible = false;
        m_Fields.Clear();
    }

    public void SetData(bool forceAllState)
    {
        forceShowAllState = forceAllState;
        this.DrawSoon(Draw);
    }

    public void SubmitInput() => m_Fields.Submit(Opening, () => SubmitQuery(0));

    /// <summary>Sends the fields again as they are.</summary>
    public void SubmitOrigin() => SubmitQuery(1);
    /// <summary>
    /// What was typed is still in the fields, since in this class only OnExitUI clears them.
    /// </summary>
    public void ReAuthenticate() => ShowForm(true);
    public void CloseClick() => Owner.Get<UIPopup>()?.GoBack();

    void SubmitQuery(int type)
    {
        UIScope opening = Opening;
        HttpRequestRigorousRealName request = new() { type = type, playerName = m_Fields.PlayerName, playerID = m_Fields.Number };
        opening.OnceForPlayer(request, answer =>
        {
            // Set before the signal, because its listeners read the result from here and not from
            // the answer.
            RigorousRealNameInfo = answer;
            OnRigorousRealNameInfoRefreshed.Raise();
            if (!opening.Ended) SetData(true);
            if (answer.state != c_Verified) opening.After(c_AskAgainAfter, AskAgain);
            else
            {
                UILobby.Current?.ShowTips(Localization.RealNameRegisterSuccess);
                RefreshPlayerInfo();
                RefreshSettings();
            }
        });
    }

    /// <summary>The servers may have needed a moment. A form that the player is typing into again stays.</summary>
    void AskAgain() => RefreshRigorousRealNameInfo(Opening.Guard(() =>
    {
        RefreshPlayerInfo();
        RefreshSettings();
        if (RigorousRealNameInfo is { state: c_Verified })
            ModuleStatusTip.GoOnAfter(static () => UILobby.Tell("实名认证成功"),
                () => this.DrawSoon(Draw));
        else if (!m_Form.ActiveSelf) Draw();
    }));

    void Draw()
    {
        if (RigorousRealNameInfo is not { } info) return;
        // At state 1 the window stays open only after SetData(true), which Verify and SubmitQuery
        // both call.
        if (info.state == c_Verified || info.state == c_NotVerified && !forceShowAllState)
        {
            CloseClick();
            return;
        }
        // State 2 with 2 tries left shows the refusal, the count and the retry button; with 0 left
        // the button goes and a fixed text replaces the count.
        ShowForm(info.state != c_Refused);
        // Kept from the first drawing, because the next line overwrites the template and a second
        // Draw would find no format there.
        mLeftTimesTipFormat ??= m_LeftTimesTip.Value;
        m_LeftTimesTip.Value = info.times < 1 ? "认证次数用完了，暂时无法认证，请稍后再试" : StringUtility.Format(mLeftTimesTipFormat, info.times);
        m_RetryBtn.SetActive(info.times >= 1);
    }

    void ShowForm(bool form)
    {
        m_Form.SetActive(form);
        m_Refused.SetActive(!form);
    }

    void IExample.ShowExample() => Pretend(c_NotVerified, 3);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("refused", () => Pretend(c_Refused, 2)) { MadeUp = true },
        new("spent", () => Pretend(c_Refused, 0)) { MadeUp = true },
    ];

    void Pretend(int state, int times)
    {
        RigorousRealNameInfo = new() { state = state, times = times };
        SetData(true);
    }
}
