using System.Globalization;

namespace Game;

/// <summary>A number that counts towards its goal, also while the game is paused.</summary>
public class UINumberEffect : Component
{
    /// <summary>Where the symbol stands. The last has none, but parts the thousands.</summary>
    public enum SimbolAnchor { None, First, Behind, Semicolon }

    public SimbolAnchor m_SimbolAnchor;
    public string m_Simbol = "";

    /// <summary>Seconds that a count takes at most, and how fast it runs at least.</summary>
    public float m_MaxDurationTime = 1, m_NumPerSecond = 10;

    /// <summary>Goals up to this one are not counted.</summary>
    public float m_MinNumThreshold = 1;
    public float m_Delay;
    public bool m_AnimateOnStart;
    public AudioItem? m_Audio;
    public Signal m_OnFinished = new();

    [NonSerialized] public Text? m_NumberText;
    [NonSerialized] public float m_CurrentNum, m_Speed;
    [NonSerialized] public double m_StartTime;
    [NonSerialized] public int m_TargetNum;
    [NonSerialized] public bool m_Animating, m_AudioPlayed;
    [NonSerialized] public string m_Format = "{0}";

    /// <summary>Writes a number; where the text has this effect, it counts up to it.</summary>
    public static void Write(Text text, int number)
    {
        // One that was not shown yet begins with what is written.
        if (text.Owner.Get<UINumberEffect>() is not { m_NumberText: not null } effect)
        {
            text.Value = NumberText.Of(number);
            return;
        }
        effect.SetNum(number, 0);
        effect.Animate(0);
    }

    public void SetSimbol(string simbol)
    {
        m_Simbol = simbol;
        m_Format = m_SimbolAnchor switch
        {
            SimbolAnchor.First => simbol + "{0}",
            SimbolAnchor.Behind => "{0}" + simbol,
            SimbolAnchor.Semicolon => "{0:N0}",
            _ => "{0}",
        };
    }

    /// <summary>The number that the text shows; 0 when it shows none.</summary>
    public int ParseText()
    {
        string text = m_NumberText?.Value ?? "";
        if (m_Simbol != "") text = text.Replace(m_Simbol, "");
        return int.TryParse(text, NumberStyles.Integer | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out int number) ? number : 0;
    }

    /// <summary>Sets the goal and shows where counting will begin; <see cref="Animate"/> starts it.</summary>
    public void SetNum(int num, int start)
    {
        m_TargetNum = num;
        Show(num > m_MinNumThreshold ? start : num);
    }

    public void Animate(float statNum)
    {
        float way = m_TargetNum - statNum;
        (m_Animating, m_CurrentNum, m_StartTime) = (true, statNum, Clock.RealTime + m_Delay);
        m_Speed = (way > 0 ? 1 : -1) * Math.Max(m_NumPerSecond, Math.Abs(way) / m_MaxDurationTime);
    }

    public void ForceFinish()
    {
        if (ParseText() != m_TargetNum) End();
    }

    public void DoFinish() => m_OnFinished.Raise();
    public int GetNum() => m_TargetNum;
    public bool IsAnimating() => m_Animating;

    protected override void OnCreated()
    {
        m_NumberText = Owner.Get<Text>();
        SetSimbol(m_Simbol);
        SetNum(ParseText(), 0);
    }

    protected override void OnStart()
    {
        if (m_AnimateOnStart) Animate(0);
    }

    protected override void OnFrame()
    {
        if (!m_Animating || Clock.RealTime <= m_StartTime) return;
        if (!m_AudioPlayed && m_Audio != null)
        {
            SoundManager.PlayOnce(m_Audio);
            m_AudioPlayed = true;
        }
        int before = (int)m_CurrentNum;
        m_CurrentNum += m_Speed * Clock.RealDelta;
        int now = (int)m_CurrentNum;
        if (m_Speed > 0 ? now > m_TargetNum : now < m_TargetNum) End();
        else if (now != before) Show(now);
    }

    void End()
    {
        m_Animating = false;
        Show(m_TargetNum);
        DoFinish();
    }

    void Show(int number)
    {
        m_NumberText?.Value = StringUtility.Format(m_Format, number);
    }
}
