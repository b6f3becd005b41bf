namespace Game;

/// <summary>The buttons at the upper right of the lobby. Some pages show them too.</summary>
public class LobbyRightTopUI : Component
{
    static LobbyRightTopUI? s_Inst;
    public static LobbyRightTopUI? Inst => s_Inst.IfAlive();

    public void ShowSwitch(bool value) { }
    public void ForceHide() { }
    public void CancelHide() { }

    protected override void OnCreated() => s_Inst = this;
}
