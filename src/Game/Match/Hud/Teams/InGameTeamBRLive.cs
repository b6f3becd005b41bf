/*
 * Reads the player's life count on each frame, shows the hearts while the player is alive with
 * lives left, and redraws them when the count changes.
 */
using GameMessages;

namespace Game;

/// <summary>The lives that the player has left, as hearts.</summary>
public class InGameTeamBRLive : Component
{
    public enum Heart { Full, Empty }

    public UIState<Heart>[] m_Hearts = [];

    int m_LiveCount = -1;

    public void SetHeartActive(bool flag)
    {
        foreach (UIState<Heart> heart in m_Hearts) heart.m_Widget.Owner.SetActive(flag);
    }

    protected override void OnStart() => SetHeartActive(false);

    protected override void OnFrame()
    {
        if (InGameSceneMP.Inst is not { OwnName: { } own }) return;
        // A missing value gives -1, which hides the hearts.
        int lives = own.GetReservedValue((int)ParamKey.LifeCount, -1);
        SetHeartActive(lives > 0 && Survival.Of(own, -1) == Survival.Alive);
        if (lives == m_LiveCount) return;
        m_LiveCount = lives;
        // Two lives on three hearts give Full, Full, Empty.
        for (int i = 0; i < m_Hearts.Length; i++) m_Hearts[i].State = i < lives ? Heart.Full : Heart.Empty;
    }
}
