namespace Game;

/// <summary>A question in words. It may offer not to ask again, which counts once the player has said yes.</summary>
public class CommonConfirm : Component, IExample
{
    /// <summary>What carries a text goes with it: the title's ribbon and the buttons.</summary>
    public Text m_Title, m_Content, m_Confirm, m_Cancel;
    public Toggle m_NotRemind;

    /// <summary>The key of the player's wish not to be asked; empty without one.</summary>
    [NonSerialized] public string m_NotRemindPrefs = "";
    [NonSerialized] public VoidCallback? m_OnConfirm, m_OnCancel;

    /// <param name="title">Empty shows none.</param>
    /// <param name="content">The question.</param>
    /// <param name="confirm">What the button for yes says.</param>
    /// <param name="cancel">What the button for no says; null shows none.</param>
    /// <param name="notRemindPrefs">The key under which the player's wish is kept; empty doesn't offer it.</param>
    /// <param name="onConfirm">For yes.</param>
    /// <param name="onCancel">For no. Closing the question by other ways answers nothing.</param>
    /// <param name="costs">Yes costs something.</param>
    public void SetInfo(string? title, string content, string confirm, string? cancel, string? notRemindPrefs, VoidCallback? onConfirm, VoidCallback? onCancel,
        bool costs = false)
    {
        m_Title.Value = title ?? "";
        m_Content.Value = content;
        m_Confirm.Value = confirm;
        m_Cancel.Value = cancel ?? "";
        m_NotRemindPrefs = notRemindPrefs ?? "";
        (m_OnConfirm, m_OnCancel) = (onConfirm, onCancel);
        m_NotRemind.IsOn = false;
        m_Confirm.Owner.Parent?.GetOrAdd<PriceTag>().Enabled = costs;
        m_Title.Owner.Parent?.SetActive(m_Title.Value != "");
        m_Cancel.Owner.Parent?.SetActive(cancel != null);
        m_NotRemind.Owner.SetActive(m_NotRemindPrefs != "");
    }

    public void OnConfirmClick()
    {
        if (m_NotRemindPrefs != "") LocalPlayerDatabase.SetPrefValue(m_NotRemindPrefs, m_NotRemind.IsOn);
        Answer(m_OnConfirm);
    }

    public void OnCancelClick() => Answer(m_OnCancel);
    public void OnExitClick() => Owner.Get<UIPopup>()?.GoBack();

    /// <summary>Closes the dialog first: the answer may lead to the next question.</summary>
    void Answer(VoidCallback? call)
    {
        OnExitClick();
        call?.Invoke();
    }

    void IExample.ShowExample() => SetInfo("换一批", "要花20钻石换一批商品吗？", Localization.MsgBoxOK, Localization.MsgBoxCancel, "example", null, null);
}
