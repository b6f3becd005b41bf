using GameMessages;

namespace Game;

/// <summary>In the biohazard mode the infected wait for as long as the server says, and then ask for a new life until it comes.</summary>
public class InGameBioReSpawnUI : InGameReSpawnUI
{
    const float c_AskInterval = 0.5f;

    public Text? m_LeftTime;

    /// <summary>When the player may come back, in Unix seconds of the server.</summary>
    [NonSerialized] public int m_RespawnTS;

    public override void OnPlayerDead()
    {
        if (InGameSceneMP.Inst is { OwnName: { } own } && GameRuntimeMP.IsInfected(own))
        {
            ShowReSpawnPanel();
            return;
        }
        if (!GameRuntimeMP.WitnessMode) this.After(m_ShowDelayTime, OnReSpawnClicked);
        this.After(ShowReSpawnPanelDelay, ShowReSpawnPanel);
    }

    public override void ShowReSpawnPanel()
    {
        base.ShowReSpawnPanel();
        m_WitnessMode.Get<CanvasGroup>()?.Alpha = GameRuntimeMP.WitnessMode ? 0 : 1;
        m_ReSpawnButton.Owner.SetActive(false);
    }

    public override void OnRpcBioKilled(RpcBioKilled msg)
    {
        if (m_Alpha.Alpha <= 0) ShowReSpawnPanel();
        m_RespawnTS = msg.respawnTS;
        StopAsking();
        this.Every(0, c_AskInterval, CheckRespawnTime);
    }

    public override void OnReSpawn(RpcReSpawn msg) => this.Cancel(OnReSpawnClicked);

    protected override void OnDisabled() => StopAsking();

    void CheckRespawnTime()
    {
        int left = m_RespawnTS - UtcTimeStamp.Now;
        m_LeftTime?.Value = NumberText.Of(left);
        if (left >= 1) return;
        this.Cancel(CheckRespawnTime);
        this.Every(0, c_AskInterval, OnReSpawnClicked);
    }

    void StopAsking()
    {
        this.Cancel(CheckRespawnTime);
        this.Cancel(OnReSpawnClicked);
    }
}
