namespace Game;

/// <summary>The time left in the match. Towards the end it blinks red, then grows, and its last seconds are heard.</summary>
public class InGameCountdown : Component
{
    // Looked at more often than it changes, so that no second is left out.
    const float c_LookInterval = 0.1f, c_BlinkInterval = 0.5f;

    static readonly Color s_Red = new(1, 0.35f, 0.3f);

    public int m_RedSeconds = 30, m_LargeSeconds = 10, m_LargeFontSize = 50, m_NormalFontSize = 32, m_HeardSeconds = 5;
    public AudioItem? m_Sound;

    [NonSerialized] public int mins, secs;
    Text m_Text;
    int m_Shown = -1;
    bool flag;

    protected override void OnStart()
    {
        m_Text = Owner.Get<Text>()!;
        this.Every(0, c_LookInterval, FlushTimer);
        this.Every(0, c_BlinkInterval, ChangeColor);
    }

    void FlushTimer()
    {
        if (InGameScene.Inst is not { } scene) return;
        if (scene.IsGameOver) this.CancelAll();
        int left = (int)MathF.Ceiling(scene.TimeLeft);
        if (left == m_Shown) return;
        m_Shown = left;
        (mins, secs) = (left / 60, left % 60);
        m_Text.Value = left < 0 ? "" : UITimeText.MinutesAndSeconds(left);
        if (left > 0 && left <= m_HeardSeconds) SoundManager.PlayOnce(m_Sound);
    }

    void ChangeColor()
    {
        if (mins > 0 || secs <= 0 || secs > m_RedSeconds) return;
        flag = !flag;
        m_Text.Color = flag ? s_Red : Color.White;
        m_Text.FontSize = secs > m_LargeSeconds ? m_NormalFontSize : m_LargeFontSize;
    }
}
