namespace Game;

/// <summary>The cover.</summary>
public class AniversaryHisFirstPage : AniversaryHisPageUI
{
    const float c_OutSeconds = .8f;

    public Animator m_Animator;

    public override void PageEnter()
    {
        base.PageEnter();
        m_Animator.Play("In");
    }

    /// <summary>The album goes back to its place, where a picture of the book looks for it.</summary>
    public override void Hide()
    {
        m_Animator.Play("In");
        m_Animator.Finish();
        base.Hide();
    }

    public void DoPageOut(VoidCallback callback)
    {
        m_Animator.Play("Out");
        this.After(c_OutSeconds, () => callback(), real: true);
    }
}
