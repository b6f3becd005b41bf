using GameMessages;

namespace Game;

/// <summary>
/// Brings the player's snake back a while after its death. Who only watches a snake is told how it ended instead, until it lives again.
/// </summary>
public class InGameReSpawnUI : GameNetBehaviour
{
    public static InGameReSpawnUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>The panel; it is up while this is shown.</summary>
    public SceneObject m_Container;
    public Text m_Length, m_Kill, m_KillerTips;
    public Text? m_WarmTips;

    /// <summary>Comes back at once. Its caption counts down, and at 0 it presses itself.</summary>
    public Button m_ReSpawnButton;

    /// <summary>Stands in the button's place for those who watch.</summary>
    public SceneObject m_WitnessMode;

    /// <summary>The caption; {0} are the seconds left.</summary>
    public string m_ReSpawnFormat = "复活({0})";

    /// <summary>Seconds: the countdown beyond the delay, the delay from death to the new life, the panel's fade, and from death to the panel.</summary>
    public float m_CountDownTime = 3, m_ShowDelayTime = 2, m_ShowDuration = 0.5f, ShowReSpawnPanelDelay = 3;

    /// <summary>What the arena's state graph hears.</summary>
    public string m_FsmReSpawnEventName = "PLAYER RESPAWN";

    [NonSerialized] public double m_StartTime;
    [NonSerialized] public Text? m_ButtonText;
    [NonSerialized] public bool m_AutoClicked;
    [NonSerialized] public CanvasGroup m_Alpha;
    [NonSerialized] public int m_LastSecs = -1;

    /// <summary>A new life or the panel is on its way, or the panel is up.</summary>
    bool m_Waiting;

    /// <summary>The own snake died, or a match began without it.</summary>
    public virtual void OnPlayerDead()
    {
        if (GameRuntimeMP.WitnessMode)
        {
            this.After(ShowReSpawnPanelDelay, ShowReSpawnPanel);
            return;
        }
        m_ReSpawnButton.Owner.SetActive(false);
        this.After(m_ShowDelayTime, OnReSpawnClicked);
    }

    public virtual void ShowReSpawnPanel()
    {
        const float BehindBlack = 1;
        m_Waiting = true;
        m_Container.SetActive(true);
        Tweens.Kill(m_Alpha);
        m_Alpha.Alpha = 0;
        bool black = InGameUI.Inst is { } screen && screen.IsBlack();
        if (black) InGameUI.Inst!.FadeScreen();
        m_Alpha.FadeTo(1, m_ShowDuration).Delay(black ? 0 : BehindBlack);
        if (PlayerController.Inst?.Slither is { } snake)
        {
            m_Length.Value = NumberText.Grouped((int)MathF.Floor(snake.Score));
            m_Kill.Value = NumberText.Of(snake.ContinueKill);
        }
        m_WitnessMode.SetActive(GameRuntimeMP.WitnessMode);
        m_ReSpawnButton.Owner.SetActive(!GameRuntimeMP.WitnessMode);
        m_ButtonText = m_ReSpawnButton.Owner.GetBelow<Text>(inactiveToo: true);
        (m_StartTime, m_AutoClicked) = (Clock.Time, false);
    }

    public void OnReSpawnClicked()
    {
        if (GameRuntimeMP.GameLogin != null) GameNetManager.Inst?.Send(new CmdReSpawn());
        InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(m_FsmReSpawnEventName);
        m_Container.SetActive(false);
    }

    public override void OnRpcKiller(RpcKiller msg) =>
        m_KillerTips.Value = Survival.CauseOf(msg.killer, InGameScene.Inst?.FindSlither(msg.killer)?.name, Localization.HitSomeOneTip);

    protected override void OnStart()
    {
        Inst = this;
        m_ReSpawnButton.Clicked.Add(OnReSpawnClicked);
        m_Alpha = m_Container.GetOrAdd<CanvasGroup>();
        m_Container.SetActive(false);
        PlayerController.OnPlayerDead.Add(Wait);
    }

    protected override void OnLateFrame()
    {
        if (!m_Waiting) return;
        if (PlayerController.Inst is { SlitherBody.Dead: false } || InGameScene.Inst is { IsGameOver: true }) Stop();
        else if (m_Container.Active && m_ReSpawnButton.Owner.Active) CountDown();
    }

    void Wait()
    {
        m_Waiting = true;
        OnPlayerDead();
    }

    void Stop()
    {
        m_Waiting = false;
        this.Cancel(OnReSpawnClicked);
        this.Cancel(ShowReSpawnPanel);
        m_Container.SetActive(false);
    }

    void CountDown()
    {
        int left = (int)Math.Ceiling(Math.Max(m_CountDownTime + m_ShowDelayTime - (Clock.Time - m_StartTime), 0));
        if (left != m_LastSecs && m_ButtonText.Alive()) m_ButtonText.Value = StringUtility.Format(m_ReSpawnFormat, left);
        m_LastSecs = left;
        if (left > 0 || m_AutoClicked) return;
        m_AutoClicked = true;
        m_ReSpawnButton.Click();
    }
}
