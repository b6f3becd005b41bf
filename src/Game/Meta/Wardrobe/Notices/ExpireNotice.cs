namespace Game;

/// <summary>Tells for a few seconds of a look that runs out. The confirmation's data is the look's id.</summary>
public abstract class ExpireNotice : Component, IConfirmDialog
{
    const float c_Seconds = 4;

    public Image m_SkinImg;
    public Text m_ExpireText;

    public void ShowConfirmInfo(Confirmation info)
    {
        this.After(c_Seconds, CloseNow);
        if (info.Data is int id) ShowInfo(id);
    }

    public void CloseNow() => Owner.Destroy();

    /// <summary>Leaves the template's words for an id that the tables don't know.</summary>
    protected abstract void ShowInfo(int id);
}
