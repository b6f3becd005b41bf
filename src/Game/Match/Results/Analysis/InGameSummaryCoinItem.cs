/*
 * Writes the won coins as text, either at once or after a delay with effect and sound.
 * SetRewardCoins stores the amount; OnAnimate, started by the timer from OnStart or from outside,
 * writes it and, once any effect is over, raises m_OnComplete. Disabling cancels the timers, and
 * m_Showed makes a later enabling write the amount straight away.
 */
namespace Game;

/// <summary>The coins that the match brought.</summary>
public class InGameSummaryCoinItem : Component
{
    const float c_EffectTime = 1;

    public Text m_CoinText;
    public SceneObject? m_Effect;
    public AudioItem? m_Audio;

    /// <summary>Seconds until they are counted in.</summary>
    public float m_AnimateDelay = 2.4f;
    /// <summary>
    /// Raised by SetRewardCoins when m_ShowImmediately is set, and again at the end of OnAnimate,
    /// so a listener can be called twice.
    /// </summary>
    public Signal m_OnComplete = new();

    /// <summary>They are counted in with effect and sound.</summary>
    public bool m_ShowAnimation;
    public bool m_ShowImmediately = true;

    [NonSerialized] public int m_RewardCoins;
    [NonSerialized] public bool m_Showed;

    public void SetRewardCoins(int coins)
    {
        m_RewardCoins = coins;
        if (!m_ShowImmediately) return;
        WriteAmount();
        DoComplete();
    }

    public void SetEffect(bool active) => m_Effect?.SetActive(active);

    public void OnAnimate()
    {
        WriteAmount();
        if (!m_ShowAnimation)
        {
            DoComplete();
            return;
        }
        SetEffect(true);
        SoundManager.PlayOnce(m_Audio);
        this.After(c_EffectTime, DoComplete);
    }

    public void DoComplete() => m_OnComplete.Raise();

    protected override void OnCreated()
    {
        SetEffect(false);
        m_CoinText.Value = "x0";
    }

    // While the grade changes, the page itself says when the coins come.
    protected override void OnStart()
    {
        if (!GameRuntimeMP.GameOverGradeChanged) this.After(m_AnimateDelay, OnAnimate);
    }

    protected override void OnEnabled()
    {
        // With the animation on, the first enabling writes nothing and leaves the amount to
        // OnAnimate.
        if (!m_ShowAnimation || m_Showed)
        {
            SetEffect(false);
            WriteAmount();
        }
        m_Showed = true;
    }

    protected override void OnDisabled() => this.CancelAll();

    void WriteAmount() => m_CoinText.Value = StringUtility.FormatAmountX(m_RewardCoins);
}
