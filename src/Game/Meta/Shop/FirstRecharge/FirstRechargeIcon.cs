using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A door of the lobby that is there until the award for the first payment is collected, and only while diamonds are sold.</summary>
public class FirstRechargeIcon : Component
{
    public SceneObject m_RedPoint;

    UIScope? m_Life;

    /// <summary>Listens while the icon is hidden too, since it hides itself.</summary>
    protected override void OnStart()
    {
        FirstRecharge.Listen(m_Life = new UIScope(this), UpdateStatus);
        UpdateStatus();
    }

    protected override void OnDestroyed() => m_Life?.End();

    protected virtual void UpdateStatus()
    {
        Owner.SetActive(Settings is { rechargeStatus: 2 } && FirstRecharge.State != FirstRecharge.Stage.Collected);
        m_RedPoint.SetActive(FirstRecharge.State == FirstRecharge.Stage.Waiting);
    }
}
