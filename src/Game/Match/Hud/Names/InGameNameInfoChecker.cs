namespace Game;

/// <summary>Asks the match server who the snakes are that came without a name. It doesn't ask yet.</summary>
public class InGameNameInfoChecker : Component
{
    static InGameNameInfoChecker? s_Inst;
    public static InGameNameInfoChecker? Inst => s_Inst.IfAlive();

    public void WantNameInfo() { }

    protected override void OnCreated() => s_Inst = this;
}
