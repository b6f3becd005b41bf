namespace Game;

/// <summary>Of a fixed skill's two buttons it shows the one to touch, and none to those who watch.</summary>
public class InGameSkillUI : Component
{
    public SceneObject m_PCButton, m_MobileButton;

    protected override void OnStart()
    {
        m_PCButton.SetActive(false);
        m_MobileButton.SetActive(!GameRuntimeMP.WitnessMode);
    }
}
