namespace Game;

/// <summary>Controls the arena of a match that runs on this device.</summary>
public partial class InGameSceneSP : InGameScene
{
    static InGameSceneSP? s_Inst;
    public static new InGameSceneSP? Inst => s_Inst.IfAlive();

    /// <summary>The player's skin in an editor's arena.</summary>
    public static uint m_EditorSkinId;

    /// <summary>Set once the local server runs; the scene reports it and clears it.</summary>
    public static bool m_Report;

    /// <summary>The tutorial's scripted snake.</summary>
    public static GuideSlither? m_GuideSlither;
    public static uint m_GuideSlitherId = 99999;

    public InGameSceneSPSettings m_Settings;
    public InGameSceneSPSettings Settings => m_Settings;

    public override uint PlayerID => GameRuntimeMP.EditorMode ? 0 : LocalDataCenter.MyRoleID;

    protected override void OnCreated()
    {
        s_Inst = this;
        base.OnCreated();
    }
}
