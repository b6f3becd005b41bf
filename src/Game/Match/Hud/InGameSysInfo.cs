namespace Game;

/// <summary>Shows lines about the match. It doesn't show any yet.</summary>
[Unbuilt]
public class InGameSysInfo : GameNetBehaviour
{
    static InGameSysInfo? s_Inst;
    public static InGameSysInfo? Inst => s_Inst.IfAlive();

    protected override void OnCreated()
    {
        s_Inst = this;
        base.OnCreated();
    }
}
