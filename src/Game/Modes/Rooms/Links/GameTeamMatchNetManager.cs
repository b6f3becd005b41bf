namespace Game;

/// <summary>The link on which a team waits for its opponents. It may be open beside that of the rooms.</summary>
public class GameTeamMatchNetManager : RoomLink<GameTeamMatchNetBehaviour>
{
    static GameTeamMatchNetManager? s_Inst;

    public static GameTeamMatchNetManager? Inst => s_Inst.IfAlive();

    /// <summary>The same, made here where a screen is shown without the game's start.</summary>
    public static GameTeamMatchNetManager Link => Inst ?? new SceneObject(nameof(GameTeamMatchNetManager), Scenes.Kept.Root).Add<GameTeamMatchNetManager>();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);
}
