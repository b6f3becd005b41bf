namespace Game;

/// <summary>Grass in which snakes can hide. No arena has any yet.</summary>
[Unbuilt]
public class InGameGrass : Component
{
    static InGameGrass? s_Inst;
    public static InGameGrass? Inst => s_Inst.IfAlive();

    /// <summary>Another snake, which lives, has its head in the grass.</summary>
    public bool IsOtherHeadInGrass(uint roleID) => false;

    protected override void OnCreated() => s_Inst = this;
}
