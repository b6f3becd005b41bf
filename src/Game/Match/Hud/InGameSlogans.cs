using GameMessages;

namespace Game;

/// <summary>Banners about the match. None appears yet.</summary>
[Unbuilt]
public class InGameSlogans : GameNetBehaviour
{
    static InGameSlogans? s_Inst;
    public static InGameSlogans? Inst => s_Inst.IfAlive();

    /// <summary>A banner at the bottom, once those before it have gone.</summary>
    public void EnqueueBottomSlogan(string title, string content) { }

    /// <summary>The banner that goes with a line about the match.</summary>
    public void AddSlogan(RpcSysInfoWords msg) { }

    protected override void OnCreated()
    {
        base.OnCreated();
        s_Inst = this;
    }
}
