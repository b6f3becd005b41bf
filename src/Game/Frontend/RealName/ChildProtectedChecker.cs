namespace Game;

/// <summary>How much of what a match brings a player gets; minors who have played enough get nothing.</summary>
public class ChildProtectedChecker : Component
{
    static ChildProtectedChecker? s_Inst;
    public static ChildProtectedChecker? Inst => s_Inst.IfAlive();

    /// <summary>In per cent.</summary>
    public int proceeds = 100;

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);
}
