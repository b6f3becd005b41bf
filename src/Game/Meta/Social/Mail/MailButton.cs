namespace Game;

/// <summary>The lobby's button to the mail page, with a mark while mail is unread.</summary>
public class MailButton : Component, IMenuEntry
{
    public SceneObject m_Effect;

    public bool HasNews => LocalPlayerDatabase.CheckExistsUnreadMail();

    protected override void OnEnabled() => m_Effect.SetActive(HasNews);
}
