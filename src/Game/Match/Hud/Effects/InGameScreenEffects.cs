using GameMessages;

namespace Game;

/// <summary>Fills the screen with wind while the own snake carries a prop that speeds it up.</summary>
public class InGameScreenEffects : GameNetBehaviour, IHudExample
{
    const int c_NoEffect = 0, c_SpeedUp = 2;
    const float c_LoopFade = 0.2f;

    /// <summary>The wind's beginning, all the while, and when it is made longer.</summary>
    public AudioItem m_StartAudio, m_ContinuedAudio, m_AddAudio;
    public UIStateItem m_EffStates;

    /// <summary>The wind's end by the server's clock, -1 while none blows, and by this one.</summary>
    int m_LastSpeedEndTimeStamp = -1;
    double m_SpeedEndTime;

    public override void OnNameSync(RpcNameSync msg)
    {
        if (InGameScene.Inst is not { } scene || GameRuntimeSP.IsSingleFree) return;
        if (scene.FindSlither(scene.PlayerID) == null && m_EffStates.State == c_SpeedUp)
        {
            TurnOff();
            return;
        }
        foreach (NameInfo name in msg.names)
            if (name.id == scene.PlayerID) Blow(name);
    }

    /// <summary>A spectator may have turned to another snake.</summary>
    public override void OnReSpawn(RpcReSpawn msg)
    {
        TurnOff();
        Blow(msg.playerNameInfo);
    }

    // The snakes stand still from now on.
    public override void OnGameOver(RpcGameOver msg) => TurnOff();

    protected override void OnFrame()
    {
        if (m_EffStates.State == c_SpeedUp && Clock.RealTime >= m_SpeedEndTime) TurnOff();
    }

    protected override void OnDisabled() => TurnOff();

    void Blow(NameInfo name)
    {
        foreach (PropsInfo prop in name.propsInfo ?? [])
            if (prop.endTimeStamp > UtcTimeStamp.Now && LocalResources.FlyBeanTypeConfigTable.Find(prop.type) is { ShowEffects: c_SpeedUp })
                RunUntil(prop.endTimeStamp);
    }

    void RunUntil(int end)
    {
        // Names are told again whenever anything in them changes.
        if (end <= m_LastSpeedEndTimeStamp) return;
        bool begins = m_LastSpeedEndTimeStamp < 0;
        SoundManager.PlayOnce(begins ? m_StartAudio : m_AddAudio);
        if (begins) SoundManager.PlayLoop(m_ContinuedAudio, c_LoopFade);
        (m_EffStates.State, m_LastSpeedEndTimeStamp, m_SpeedEndTime) = (c_SpeedUp, end, Clock.RealTime + (end - UtcTimeStamp.Now));
    }

    void TurnOff()
    {
        if (m_EffStates.State != c_SpeedUp) return;
        (m_EffStates.State, m_LastSpeedEndTimeStamp) = (c_NoEffect, -1);
        SoundManager.StopLoop(m_ContinuedAudio, c_LoopFade);
    }

    void IExample.ShowExample() => RunUntil(UtcTimeStamp.Now + 60);
}
