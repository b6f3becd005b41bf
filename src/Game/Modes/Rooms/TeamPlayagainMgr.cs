namespace Game;

/// <summary>Brings a team together again after its match. There are no such teams yet.</summary>
[Unbuilt]
public class TeamPlayagainMgr : Component
{
    static TeamPlayagainMgr? s_Inst;
    public static TeamPlayagainMgr? Inst => s_Inst.IfAlive();

    public void SetReplayKey(string key, bool leader) { }
}
