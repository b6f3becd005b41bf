namespace Game;

/// <summary>What is seen and heard when the teams are placed.</summary>
public class InGameSummaryTeamsRankUI : Component
{
    const float c_SecondTime = 5;

    public AudioItem? m_TeamOverAudio, m_EffectAudio;

    /// <summary>By team order. A team that didn't play has no mascot on the podium.</summary>
    public SceneObject[] m_Mascots = [];

    /// <summary>The page was left before the second time.</summary>
    [NonSerialized] public bool m_EffectAudioPlayed;

    protected override void OnStart()
    {
        if (GameRuntimeMP.TeamGameOverRanks?.ranks is { } teams)
            foreach ((int i, SceneObject mascot) in m_Mascots.Index()) mascot.SetActive(Array.Exists(teams, team => team.nameInfo.teamOrderID == i + 1));
        SoundManager.PlayOnce(m_TeamOverAudio);
        SoundManager.PlayOnce(m_EffectAudio);
        this.WhileShown().After(c_SecondTime, PlayEffectAudioTwice);
    }

    protected override void OnDisabled() => m_EffectAudioPlayed = true;

    void PlayEffectAudioTwice()
    {
        if (m_EffectAudioPlayed) return;
        m_EffectAudioPlayed = true;
        SoundManager.PlayOnce(m_EffectAudio);
    }
}
