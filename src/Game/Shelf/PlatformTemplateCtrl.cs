namespace Game;

/// <summary>Switches parts of a template by the kind of device.</summary>
[Unused("Only phones and other platforms need it.")]
public class PlatformTemplateCtrl : Component
{
    public SceneObject[] m_TargetGos = [];

    /// <summary>What happens to each target on the listed kinds of device, and on all others.</summary>
    public Operation[] m_SupportOperas = [], m_UnsupportOperas = [];
    public Platform[] m_SupportedPlatforms = [];

    protected override void OnCreated() => DoOperate(m_SupportedPlatforms.Contains(Platform.MOBILE) ? m_SupportOperas : m_UnsupportOperas);

    public void DoOperate(Operation[] operations)
    {
        for (int i = 0; i < m_TargetGos.Length && i < operations.Length; i++)
            switch (operations[i])
            {
                case Operation.ENABLE: m_TargetGos[i].SetActive(true); break;
                case Operation.DISABLE: m_TargetGos[i].SetActive(false); break;
                case Operation.DESTROY: m_TargetGos[i].Destroy(); break;
            }
    }
}
