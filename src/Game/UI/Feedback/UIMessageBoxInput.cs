namespace Game;

/// <summary>A message box that asks for a text.</summary>
public class UIMessageBoxInput : UIMessageBox
{
    public InputField m_InputField;

    public override void OnConfirm()
    {
        Close();
        m_Info?.OnInputConfirm?.Invoke(m_InputField.Value);
    }
}
