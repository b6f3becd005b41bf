namespace Game;

/// <summary>Keeps the first object that has it when scenes are replaced.</summary>
[Unused("A general part that no template needs so far.")]
public class DontDestroy : Component
{
    static DontDestroy? s_Inst;

    public static DontDestroy? inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst, destroyObject: false);
}
