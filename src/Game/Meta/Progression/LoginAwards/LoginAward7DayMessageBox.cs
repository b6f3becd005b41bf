/*
 * Puts one of two questions to the player in a shared box and reports the answer through
 * callbacks. ShowCostCoinTip or ShowWeendTip stores both callbacks and activates the owner, and
 * OnConfirm or OnCancel ends the question. The close callback runs after either answer, the
 * confirm callback just after OnConfirm and ahead of the close one.
 */
namespace Game;

/// <summary>The sign-in's own questions: whether to pay for a missed day, and whether to empty a pool that could still grow.</summary>
public class LoginAward7DayMessageBox : Component
{
    public enum Question { CoinTxt, Warning }

    public UIState<Question> m_TipsItem;
    public Text m_CoinTxt;
    public string m_CoinTxtFormat = "";

    VoidCallback? m_ConfirmCallback, m_OnClose;

    public LoginAward7DayMessageBox SetCostCoin(int coin)
    {
        m_CoinTxt.Value = StringUtility.Format(m_CoinTxtFormat, coin);
        return this;
    }

    public void ShowCostCoinTip(VoidCallback? callback, VoidCallback? close) => Ask(Question.CoinTxt, callback, close);
    public void ShowWeendTip(VoidCallback? callback, VoidCallback? close) => Ask(Question.Warning, callback, close);

    public void OnConfirm()
    {
        m_ConfirmCallback?.Invoke();
        OnCancel();
    }

    public void OnCancel()
    {
        // The close callback is copied out before the fields are cleared and runs last, so it can
        // ask the next question without having its callbacks wiped or its box hidden.
        VoidCallback? close = m_OnClose;
        (m_ConfirmCallback, m_OnClose) = (null, null);
        Owner.SetActive(false);
        close?.Invoke();
    }

    void Ask(Question question, VoidCallback? callback, VoidCallback? close)
    {
        (m_ConfirmCallback, m_OnClose) = (callback, close);
        Owner.SetActive(true);
        m_TipsItem.State = question;
    }
}
