namespace Game;

/// <summary>The time left in the match. It blinks red towards the end, and then grows.</summary>
public class InGameCountdown : Component
{
    const float BlinkInterval = 0.5f;

    static readonly Color s_Red = new(1, 0.35f, 0.3f);

    public int m_RedSeconds = 30, m_LargeSeconds = 10, m_LargeFontSize = 50, m_NormalFontSize = 32;

    [NonSerialized] public int mins, secs;
    Text m_Text;
    int m_Shown = -1;
    bool flag;

    protected override void OnStart()
    {
        m_Text = Owner.Get<Text>()!;
        this.Every(0, 1, FlushTimer);
        this.Every(0, BlinkInterval, ChangeColor);
    }

    void FlushTimer()
    {
        if (InGameScene.Inst is not { } scene) return;
        if (scene.IsGameOver) this.CancelAll();
        int left = (int)scene.TimeLeft;
        if (left == m_Shown) return;
        m_Shown = left;
        (mins, secs) = (left / 60, left % 60);
        m_Text.Value = left < 0 ? "" : $"{mins:D2}:{secs:D2}";
    }

    void ChangeColor()
    {
        if (mins > 0 || secs <= 0 || secs > m_RedSeconds) return;
        flag = !flag;
        m_Text.Color = flag ? s_Red : Color.White;
        m_Text.FontSize = secs > m_LargeSeconds ? m_NormalFontSize : m_LargeFontSize;
    }
}
