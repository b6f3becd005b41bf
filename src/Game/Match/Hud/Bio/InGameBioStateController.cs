using GameMessages;

namespace Game;

/// <summary>Shows which side the own snake is on.</summary>
public class InGameBioStateController : GameNetBehaviour
{
    /// <summary>After those of <see cref="BioState"/>: a survivor who floats as a ghost, and has to hurry.</summary>
    public const int Fallen = 3;

    public UIStateItem m_BioState;

    public override void OnNameSync(RpcNameSync msg) => this.DrawSoon(UpdateBioState);

    public override void OnReSpawn(RpcReSpawn msg) => this.DrawSoon(UpdateBioState);

    public void UpdateBioState()
    {
        if (GameRuntimeMP.BiohazardMode && InGameSceneMP.Inst is { OwnName: { } own })
            m_BioState.State = Survival.Of(own) == Survival.Ghost ? Fallen : own.GetReservedValue((int)ParamKey.BioState, 0);
    }
}
