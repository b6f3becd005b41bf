namespace Game;

/// <summary>Keeps the first object that has it when scenes are replaced.</summary>
public class DontDestroy : Component
{
    static DontDestroy? s_Inst;

    public static DontDestroy? inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst, destroyObject: false);
}
