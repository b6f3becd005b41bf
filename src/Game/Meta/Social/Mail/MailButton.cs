namespace Game;

/// <summary>The lobby's button to the mail page, with a mark while mail is unread.</summary>
public class MailButton : Component
{
    public SceneObject m_Effect;

    protected override void OnEnabled() => m_Effect.SetActive(LocalPlayerDatabase.CheckExistsUnreadMail());
}
