namespace Game;

/// <summary>What lies behind the lobby's screens: its own scene, or a backdrop that some pages bring.</summary>
public class ChangeBackGround : Component
{
    static ChangeBackGround? s_Inst;
    public static ChangeBackGround? Inst => s_Inst.IfAlive();

    /// <summary>The background at the last change of pages.</summary>
    public int LastBackGroundIndex { get; private set; }

    /// <summary>0 is the lobby's own scene.</summary>
    public void ChangeResidentBackGround(int residentIndex, bool noFade) { }
    public void ReturnLastResidentBackGround(bool noFade) { }

    /// <summary>Moves all backgrounds sideways.</summary>
    public Tween? PanBackground(float offset, float duration) => null;

    /// <summary>Shows or hides the buttons of the lobby's own scene, also when it doesn't exist yet.</summary>
    public static void UpdateMainSceneEffsState(bool show) { }

    protected override void OnCreated() => s_Inst = this;
}
