/*
 * Adds its click handler and then hides the button's whole object on creation; nothing in the
 * class switches it back on.
 */
namespace Game;

/// <summary>A way to events that is never shown.</summary>
[Unused("No screen shows it so far.")]
public class ActivityButton : Component
{
    public Button? m_Button;

    public void TryShowButton() { }
    public void OnClicked() { }
    public void HideButton() => m_Button?.Owner.SetActive(false);

    protected override void OnCreated()
    {
        m_Button?.Clicked.Add(OnClicked, this);
        HideButton();
    }
}
