namespace Game;

/// <summary>A wheel as its page shows it: the effects around it, and the lists of who has won what, which must not give its result away.</summary>
public sealed class PrizeWheel(TurnTable wheel, RewardPageUI[] lists, SceneObject blocker, SceneObject idle, SceneObject turning,
    SceneObject? stopped = null, AudioItem? stopSound = null)
{
    int m_SelectedGrid;

    WheelItem? Cell => wheel.m_WheelItemDict.GetValueOrDefault(m_SelectedGrid);

    public void SetBlockBtn(bool active)
    {
        blocker.SetActive(active);
        foreach (RewardPageUI list in lists)
            if (active) list.StopRequestRewards();
            else list.StartRequestRewards();
    }

    /// <param name="grid">What is won; the turn ends at once if the wheel lacks it.</param>
    /// <param name="done">Called when the player has looked at it for so many seconds.</param>
    public void Turn(int grid, VoidCallback done, float look = .7f)
    {
        Cell?.Selected(false);
        m_SelectedGrid = grid;
        SetEffectActive(false);
        if (Cell != null) wheel.StartTurn(grid, OnTurnTableComplete);
        else OnTurnTableComplete();

        void OnTurnTableComplete()
        {
            ShowStopEffect(true);
            SetEffectActive(true);
            wheel.WhileShown().After(.1f, () => Cell?.Selected(true));
            wheel.WhileShown().After(look, () => done());
        }
    }

    /// <summary>Shows the effect that lasts while the prizes are shown, and plays its sound.</summary>
    public void ShowStopEffect(bool active)
    {
        stopped?.SetActive(active);
        if (active) SoundManager.PlayOnce(stopSound);
    }

    /// <summary>Shows the effect of a wheel at rest, or else of one that turns.</summary>
    public void SetEffectActive(bool active)
    {
        idle.SetActive(active);
        turning.SetActive(!active);
    }
}
