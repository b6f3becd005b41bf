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

    /// <summary>The tutorial steers the player's snake.</summary>
    public static bool m_AutoGuide;

    /// <summary>The tutorial's scripted snake.</summary>
    public static GuideSlither? m_GuideSlither;
    public static uint m_GuideSlitherId = 99999;

    [NonSerialized] public InGameSceneSPSettings m_Settings;
    public InGameSceneSPSettings Settings => m_Settings;

    public override uint PlayerID => GameRuntimeMP.EditorMode ? 0 : LocalDataCenter.MyRoleID;
    public float TimeElapsed => 0;

    /// <summary>Gives the match so many seconds from now on.</summary>
    public void ResetTimeLimit(float timelimit) { }
    public string GetSlitherName(uint id) => "";

    /// <summary>Ends the match. Free play asks for its rewards first.</summary>
    public void DoGameEnd() { }

    public void CreateGuidePlayer(string slitherName, int aiLevel, uint skinID, float initialScore, Vector2 pos, Vector2 dir, uint aId) { }

    protected override void OnCreated()
    {
        s_Inst = this;
        base.OnCreated();
    }
}
