namespace Game;

/// <summary>Plays what is heard when the teams are placed.</summary>
public class InGameSummaryTeamsRankUI : Component
{
    const float c_SecondTime = 5;

    public AudioItem? m_TeamOverAudio, m_EffectAudio;

    /// <summary>The page was left before the second time.</summary>
    [NonSerialized] public bool m_EffectAudioPlayed;

    protected override void OnStart()
    {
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
