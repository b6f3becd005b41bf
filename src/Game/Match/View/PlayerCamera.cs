namespace Game;

/// <summary>The camera of the match, and what part of the arena it sees.</summary>
public class PlayerCamera : Component
{
    protected static PlayerCamera? s_Inst;
    public static PlayerCamera? Inst => s_Inst.IfAlive();

    public Camera Camera { get; private set; }
    public AABB ViewAABB { get; private set; }

    protected override void OnCreated()
    {
        s_Inst = this;
        Camera = Owner.Get<Camera>()!;
    }

    protected override void OnFrame() => ViewAABB = MathUtility.Camra2DWorldAABB(Camera);
}
