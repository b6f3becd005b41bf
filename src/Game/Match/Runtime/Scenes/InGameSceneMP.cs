using GameMessages;

namespace Game;

/// <summary>Controls the arena of a match on a server. There are no such matches yet.</summary>
[Unbuilt]
public partial class InGameSceneMP : InGameScene
{
    static InGameSceneMP? s_Inst;
    public static new InGameSceneMP? Inst => s_Inst.IfAlive();

    public override uint PlayerID => 0;
    public override float Radius => 0;
    public override Vector2 Center => default;
    public override float TimeLeft => 0;
    public override void SendSlitherCmd(Vector2 turnDir, bool accelarating) { }
    public override void SetSlitherNameInfo(Slither slither, uint id) { }

    /// <summary>The own record, and who killed the player last; 0 for nobody.</summary>
    public NameInfo? PlayerNameInfo => GetNameInfo(PlayerID);
    public uint EnemyID => 0;

    /// <summary>Who a snake is, as far as the server has told.</summary>
    public NameInfo? GetNameInfo(uint id) => null;
}
