namespace Game;

/// <summary>A question inside a page, which hides itself when it is answered.</summary>
public class LogoffMessageBox : Component
{
    [NonSerialized] public VoidCallback? mOnSure, mOnCancel;

    public void OnSureClick() => Answer(mOnSure);
    public void OnCancelClick() => Answer(mOnCancel);

    void Answer(VoidCallback? answer)
    {
        Owner.SetActive(false);
        answer.Raise();
    }
}
