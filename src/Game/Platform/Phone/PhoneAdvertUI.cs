namespace Game;

/// <summary>The simulated phone's advert, for something that doesn't exist. It counts as watched after a few seconds.</summary>
public class PhoneAdvertUI : UIEventListener, IExample
{
    const int c_Seconds = 5;

    /// <summary>They take turns.</summary>
    public UIStateItem m_Films;
    public SceneObject m_Running, m_Watched;
    public Text m_TimeLeft;

    Action<bool>? m_Answer;
    int m_SecondsLeft;

    /// <summary>Answers once, whether it was watched to its end.</summary>
    public static void Show(Action<bool> answer)
    {
        if (UILobby.Show<PhoneAdvertUI>(Templates.Find(nameof(PhoneAdvertUI))) is { } advert) advert.m_Answer = answer;
        else answer(false);
    }

    public override void OnEnterUI(int param)
    {
        SetTime(c_Seconds);
        Opening.Every(1, 1, () => SetTime(Math.Max(m_SecondsLeft - 1, 0)));
    }

    public override void OnExitUI()
    {
        m_Answer?.Invoke(m_SecondsLeft == 0);
        m_Answer = null;
        m_Films.ToggleState();
    }

    void SetTime(int seconds)
    {
        m_SecondsLeft = seconds;
        m_TimeLeft.Value = $"{seconds} 秒后可以领奖";
        m_Running.SetActive(seconds > 0);
        m_Watched.SetActive(seconds == 0);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("watched", () =>
        {
            m_Films.State = 1;
            SetTime(0);
        }),
    ];
}
