namespace Game;

/// <summary>An offline arena's settings, which a template carries.</summary>
public class InGameSceneSPSettings : Component
{
    public ILGameRuntimeSP.Params m_ServerParams = new();
    public InGameSceneSP.SceneParams m_SceneParams = new();
}
