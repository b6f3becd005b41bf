namespace Game;

/// <summary>Would tell where the device is. A desktop doesn't know, so nobody is called back.</summary>
[Unused("A desktop doesn't know where it is.")]
public class GetGPS : Component
{
    static GetGPS? s_Inst;
    public static GetGPS? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);

    public void GetGpsInfo(Action<object>? onSuccess) { }
    public void StopGPS() { }
}
