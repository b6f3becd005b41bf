using GameMessages;

namespace Game;

/// <summary>The lives that the player has left, as hearts.</summary>
public class InGameTeamBRLive : Component
{
    /// <summary>Full, or empty.</summary>
    public List<UIStateImage> m_Hearts = [];

    int m_LiveCount = -1;

    public void SetHeartActive(bool flag)
    {
        foreach (UIStateImage heart in m_Hearts) heart.Owner.SetActive(flag);
    }

    protected override void OnStart() => SetHeartActive(false);

    protected override void OnFrame()
    {
        // The scene's own record stays as it was when this life began.
        if (InGameSceneMP.Inst is not { } scene || scene.GetNameInfo(scene.PlayerID) is not { } own) return;
        int lives = own.GetReservedValue((int)ParamKey.LifeCount, -1);
        SetHeartActive(lives > 0 && Survival.Of(own, -1) == Survival.Alive);
        if (lives == m_LiveCount) return;
        m_LiveCount = lives;
        for (int i = 0; i < m_Hearts.Count; i++) m_Hearts[i].State = i >= lives ? 1 : 0;
    }
}
