using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The way to the carnival's wheel. It glows once, while there are spins to make.</summary>
public class CarnivalButton : Component
{
    public SceneObject m_Effect;

    bool m_TipsShowed;

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnCarnivalInfoChanged, CheckState);
        this.WhileShown().Listen(ref OnLoginInfoChanged, static () => RefreshCarnivalInfo());
        RefreshCarnivalInfo();
    }

    void CheckState()
    {
        if (CarnivalInfo is not { } wheel) return;
        bool canSpin = wheel.remainTimes > 0 && TimeWindow.Of(wheel.startTime, wheel.endTime, Includes.Both).IsOpen;
        if (!canSpin || !m_TipsShowed) m_Effect.SetActive(canSpin);
        m_TipsShowed |= canSpin;
    }
}
