namespace Game;

/// <summary>The link to the server of the rooms. Rooms of all kinds share it, one at a time.</summary>
public class GameTeamNetManager : RoomLink<GameTeamNetBehaviour>
{
    static GameTeamNetManager? s_Inst;

    public static GameTeamNetManager? Inst => s_Inst.IfAlive();

    /// <summary>The same, made here where a screen is shown without the game's start.</summary>
    public static GameTeamNetManager Link => Inst ?? new SceneObject(nameof(GameTeamNetManager), Scenes.Kept.Root).Add<GameTeamNetManager>();

    /// <summary>The room that the link serves.</summary>
    public RoomContext? Room { get => field.IfAlive(); internal set; }

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);
}
