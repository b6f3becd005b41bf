namespace Game;

/// <summary>Logs the player in, unless the first scene did, and leads into the lobby, or into a new player's first lesson.</summary>
[OutlivesLogin]
public partial class LoadingUI : LoginController
{
    public const string SceneName = "Loading";

    const float c_LongestStep = .05f;

    public Image m_ProgressBar;
    public Text? m_OverallProgress, m_LoadingMessage;
    public SceneObject? m_ProgressObj;

    /// <summary>The servers choose the picture's time of day.</summary>
    public enum Light { Day, Dusk, Night }
    public UIState<Light>? m_LoadingPageState;

    /// <summary>Seconds in which the bar fills by itself, and how much of it a second what is done can fill.</summary>
    public float m_MaxTime = 5, m_ProgressInterplation = 3;

    /// <summary>The login's share of the bar.</summary>
    [NonSerialized] public float m_UpdateScale;
    [NonSerialized] public float m_ProgressCurrent, m_ProgressTarget;
    [NonSerialized] public double m_StartTime;

    protected override void OnCreated()
    {
        if (GameHttpManager.Inst == null)
        {
            Scenes.Load(m_IntroScene);
            return;
        }
        StatisticsReport.RecordTime = Clock.RealTime;
        DataAnalytics.PageBegin("Loading");
        DataAnalytics.EventOnce("Loading");
        m_UpdateScale = LocalPlayerDatabase.LoadingModify ? .5f : .3f;
        if (!LocalPlayerDatabase.LoadingModify) PrepareLogin();
        preloadedCount = 0;
        m_LoadingPageState?.State = (Light)(LocalPlayerDatabase.LoadingPageState % 3);
    }

    protected override void OnStart()
    {
        if (GameHttpManager.Inst == null) return;
        m_StartTime = Clock.Time;
        StatisticsReport.Inst?.LossStat(nameof(LoadingUI));
        SetLoadingMessage(Localization.LoadingTipConnecting);
        m_ProgressObj?.SetActive(true);
        m_OverallProgress?.Owner.SetActive(true);
        m_LoadingMessage?.Owner.SetActive(false);
        if (LocalPlayerDatabase.LoadingModify) this.StartRoutine(StartLoadScene());
        else StartLogin();
    }

    protected override void OnFrame()
    {
        if (logining) LoginVirtualProgress();
        if (m_ProgressCurrent < m_ProgressTarget)
            m_ProgressCurrent = Math.Min(m_ProgressTarget, m_ProgressCurrent + Math.Min(Clock.Delta, c_LongestStep) * m_ProgressInterplation);
        float byTime = Math.Clamp((float)(Clock.Time - m_StartTime) / m_MaxTime, 0, 1);
        float shown = Math.Min(Math.Max(m_ProgressCurrent, byTime), Math.Max(m_ProgressTarget, m_UpdateScale));
        if (shown < m_ProgressBar.FillAmount) return;
        m_ProgressBar.FillAmount = shown;
        m_OverallProgress?.Value = $"{(int)(shown * 100)} %";
    }

    /// <summary>The bar never goes back.</summary>
    public void SetProgress(float p) => m_ProgressTarget = Math.Max(m_ProgressTarget, p);

    public void SetLoadingMessage(string message)
    {
        m_LoadingMessage?.Value = message;
    }
}
