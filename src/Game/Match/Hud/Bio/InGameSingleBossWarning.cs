namespace Game;

/// <summary>Gives notice of the boss by the match's own clock.</summary>
public class InGameSingleBossWarning : Component
{
    const float c_FirstCheck = 3;

    public int m_WarnBefore = 5, m_WordID;
    public AudioItem m_Audio;

    static int SecondsToBoss =>
        GameRuntimeMP.SceneInitialize is { } match && InGameSceneMP.Inst is { } scene ? match.bossFromStart - (int)scene.TimeElapsed : 0;

    protected override void OnStart()
    {
        if (SecondsToBoss > 0) this.Every(c_FirstCheck, 1, Check);
    }

    void Check()
    {
        int left = SecondsToBoss;
        if (left > m_WarnBefore + 1) return;
        this.Cancel(Check);
        // A check may just miss its second; who comes later than that gets no notice.
        if (left < m_WarnBefore) return;
        InGameSysInfo.Inst?.DoLocalSysInfoWords(m_WordID, paramList: [NumberText.Of(m_WarnBefore)]);
        SoundManager.PlayOnce(m_Audio);
    }
}
