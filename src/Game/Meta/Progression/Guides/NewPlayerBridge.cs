namespace Game;

/// <summary>Keeps a guide's presenter over a target that stands elsewhere, and lets it hear the target's button.</summary>
public class NewPlayerBridge : Component
{
    public bool m_UpdateEveryFrame = true;
    public SceneObject? m_TargetTransform;
    public NewPlayerGuideCtrl m_NewPlayerCtrl;

    /// <summary>For a target that the template can't name; without one the guide rests.</summary>
    public void Aim(SceneObject? target)
    {
        Owner.SetActive(target != null);
        if (target == m_TargetTransform) return;
        m_NewPlayerCtrl.m_CallBackButton?.Clicked.Remove(m_NewPlayerCtrl.OnClicked);
        (m_TargetTransform, m_NewPlayerCtrl.m_Target, m_NewPlayerCtrl.m_CallBackButton) = (target, target, null);
    }

    public void SetPosition()
    {
        if (!m_TargetTransform.Alive()) return;
        Owner.Position = new(m_TargetTransform.ToScene(m_TargetTransform.Center), 0);
        Owner.LocalPosition = Owner.LocalPosition with { Z = 0 };
    }

    protected override void OnCreated() => m_NewPlayerCtrl.m_Target = m_TargetTransform;
    protected override void OnStart() => SetPosition();

    protected override void OnLateFrame()
    {
        if (!m_NewPlayerCtrl.m_Showing) return;
        // Some doors are made only after the lobby.
        if (m_NewPlayerCtrl.m_CallBackButton == null && m_TargetTransform.Alive() && m_TargetTransform.GetBelow<Button>() is { } button)
        {
            button.Clicked.Add(m_NewPlayerCtrl.OnClicked);
            m_NewPlayerCtrl.m_CallBackButton = button;
        }
        if (m_UpdateEveryFrame) SetPosition();
    }
}
