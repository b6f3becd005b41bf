namespace Game;

/// <summary>A button over an input field, which has the text typed in the device's own box.</summary>
[Unused("A desktop types into the field itself.")]
public class AndroidInputFieldWrapper : Component
{
    public InputField m_targetField;
    public bool m_isPassword;

    protected override void OnCreated() => Owner.Get<Button>()?.Clicked.Add(OnFieldClick);
    protected override void OnDisabled() => HideInput();

    protected override void OnStart()
    {
        if (NativeBridge.Phone == null) Owner.SetActive(false);
        else AndroidSoftKeyboard.Initialize();
    }

    /// <summary>The text is for the field that was pressed last, and for no other.</summary>
    public void OnFieldClick()
    {
        AndroidSDKAdapter.OnEditFinishEvent = OnEditFinish;
        AndroidSoftKeyboard.ShowInput(m_targetField.Value, m_isPassword, "Confirm", "Cancel");
    }

    public void OnEditFinish(string content) => m_targetField.IfAlive()?.Value = content;
    public void HideInput() => AndroidSoftKeyboard.HideInput();
}
