namespace Game;

/// <summary>Brings the player's snake back a while after its death. It doesn't show anything yet.</summary>
public class InGameReSpawnUI : GameNetBehaviour
{
    /// <summary>Seconds from the death to the new life.</summary>
    public float m_ShowDelayTime = 2;

    /// <summary>What the arena's state graph hears.</summary>
    public string m_FsmReSpawnEventName = "PLAYER RESPAWN";

    protected override void OnStart() => PlayerController.OnPlayerDead.Add(OnPlayerDead);

    void OnPlayerDead() => this.After(m_ShowDelayTime, OnReSpawnClicked);

    void OnReSpawnClicked() => InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(m_FsmReSpawnEventName);
}
