namespace Game;

/// <summary>Leaves a match by a second click or escape soon after the first.</summary>
public abstract class LeaveButton : Component
{
    /// <summary>Seconds in which the second click must follow.</summary>
    public float m_TimeInterval = 1;
    public string m_FsmBackEventName = "BACK TO LOBBY";

    [NonSerialized] public double m_LastEscapeTime;
    [NonSerialized] public int m_Counter;

    public abstract void OnButtonClicked();

    protected override void OnCreated()
    {
        if (!GameRuntimeMP.UnionMatchMode || GameRuntimeMP.WitnessMode) return;
        Owner.SetActive(false);
        Owner.Parent!.Add<MustStay>();
    }

    protected override void OnFrame()
    {
        bool isCovered = UILobby.Current is { Owner.Active: true, Top: not null };
        // Who answered a question with no begins anew.
        if (isCovered || m_Counter >= 1 && Clock.Time - m_LastEscapeTime > m_TimeInterval) m_Counter = 0;
        if (!Input.Pressed(Key.Escape)) return;
        Input.Take(Key.Escape);
        OnButtonClicked();
    }

    protected void AskForSecondClick(string words)
    {
        UILobby.Current?.ShowTips(words);
        m_LastEscapeTime = Clock.Time;
    }

    /// <summary>Without the button, its key says why.</summary>
    sealed class MustStay : Component
    {
        protected override void OnFrame()
        {
            if (InGameScene.Inst is not { IsGameOver: false } || !Input.Pressed(Key.Escape)) return;
            Input.Take(Key.Escape);
            UILobby.Current?.ShowTips(Localization.TipsBackToLobbyNever);
        }
    }
}
