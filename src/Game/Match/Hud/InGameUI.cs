namespace Game;

/// <summary>Carries what lies over the arena in a match. It doesn't cover the arena yet while a match begins.</summary>
public class InGameUI : Component
{
    static InGameUI? s_Inst;
    public static InGameUI? Inst => s_Inst.IfAlive();

    public void SetBlack() { }
    public void FadeScreen() { }

    protected override void OnCreated() => s_Inst = this;
}
