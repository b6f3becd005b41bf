using LightNet;

namespace Game;

/// <summary>The link on which a player waits for a jackpot.</summary>
public class GameJackpotNetManager : LightNetManager<GameJackpotNetBehaviour>
{
    static GameJackpotNetManager? s_Inst;

    /// <summary>Made when it is first needed.</summary>
    public static GameJackpotNetManager Inst => s_Inst.IfAlive()
        ?? new SceneObject(nameof(GameJackpotNetManager), Scenes.Kept.Root).Add<GameJackpotNetManager>();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);
}
