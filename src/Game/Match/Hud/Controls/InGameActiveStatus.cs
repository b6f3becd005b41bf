namespace Game;

/// <summary>Holds what is shown while comments run over the screen: one for those who play, one for those who watch.</summary>
public class InGameActiveStatus : Component
{
    public bool m_WitnessPanel;

    protected override void OnStart()
    {
        GameSettings.Inst.OnBulletScreenChanged.Add(UpdateSettings);
        UpdateSettings();
    }

    void UpdateSettings() => Owner.SetActive(m_WitnessPanel == GameRuntimeMP.WitnessMode && GameSettings.Inst.BulletScreenStatus);
}
