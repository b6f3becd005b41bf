using GameMessages;

namespace Game;

/// <summary>What the own snake sounds like: each mouthful soon after another a little higher, and the rush of a boost.</summary>
public class OwnSnakeSounds : GameNetBehaviour
{
    const float c_BoostFade = 0.15f;

    /// <summary>The lowest first. They go up and down again while the snake keeps eating.</summary>
    public List<AudioItem> m_EatSounds = [];
    public AudioItem? m_BoostSound;

    /// <summary>Seconds between two mouthfuls that can be told apart, and after which the next begins at the lowest again.</summary>
    public float m_EatInterval = 0.1f, m_EatPause = 0.8f;

    float m_Score = float.MaxValue;
    double m_LastMeal;
    int m_Meals;
    bool m_Boosts;

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        if (msg.playerInfo.score > m_Score && m_EatSounds.Count > 0) Eat();
        m_Score = msg.playerInfo.score;
    }

    protected override void OnStart() => PlayerController.OnPlayerDead.Add(() => m_Score = float.MaxValue, this);

    protected override void OnFrame()
    {
        bool boosts = InGameScene.Inst is { IsGameOver: false } && !ILGameRuntimeSP.StandsStill
            && PlayerController.Inst is { SlitherBody.Dead: false } player && player.GetAccelarating();
        if (boosts == m_Boosts) return;
        m_Boosts = boosts;
        if (boosts) SoundManager.PlayLoop(m_BoostSound, c_BoostFade);
        else SoundManager.StopLoop(m_BoostSound, c_BoostFade);
    }

    protected override void OnDisabled()
    {
        if (m_Boosts) SoundManager.StopLoop(m_BoostSound, c_BoostFade);
        m_Boosts = false;
    }

    void Eat()
    {
        double pause = Clock.Time - m_LastMeal;
        if (pause < m_EatInterval) return;
        m_LastMeal = Clock.Time;
        m_Meals = pause > m_EatPause ? 0 : m_Meals + 1;
        int turn = Math.Max(2 * m_EatSounds.Count - 2, 1), step = m_Meals % turn;
        SoundManager.PlayOnce(m_EatSounds[Math.Min(step, turn - step)]);
    }
}
