namespace Game;

/// <summary>The page of rankings as those see it who only watch: nothing leads them on by itself.</summary>
public class InGameSummaryRanksUI : Component
{
    public SceneObject? m_WitnessMode;
    public InGameCountdownUI? m_ContiueCountDown;

    protected override void OnStart()
    {
        if (!GameRuntimeMP.WitnessMode) return;
        m_WitnessMode?.SetActive(true);
        m_ContiueCountDown?.StopCountDown();
        m_ContiueCountDown?.Owner.SetActive(false);
    }
}
