namespace Game;

/// <summary>Shows a player whom the matching has found, with a button that first sends a flower and then follows.</summary>
public abstract class GameMatchCard : Component
{
    const float c_FlowerRise = 50, c_FlowerSeconds = 0.5f;

    public HeadItem m_HeadItem;
    public DressLevelAndRankItemUI m_DressLevelAndRankItemUI;

    /// <summary>By <see cref="GameMatchPlayerInfo.FollowState"/>.</summary>
    public UIStateItem m_FollowState;

    /// <summary>The flower; a copy rises from it when one was sent.</summary>
    public SceneObject m_Follow;

    /// <summary>After the last free one of the day, all others can only be followed.</summary>
    static VoidCallback? OnFlowerSent;

    protected GameMatchPlayerInfo? m_MatchInfo;

    public void OnFlowerClicked() => GameMatchUI.SendFlower(m_MatchInfo, () =>
    {
        OnFlowerSent.Raise();
        if (!this.Alive()) return;
        SceneObject flower = m_Follow.Copy(Owner);
        flower.Position = m_Follow.Position;
        flower.MoveLocalTo(flower.LocalPosition + Vector3.UnitY * c_FlowerRise, c_FlowerSeconds);
        flower.FadeTo(0, c_FlowerSeconds).OnComplete(flower.Destroy);
    });

    public void OnFollowClicked() => GameMatchUI.Follow(m_MatchInfo, DrawFollowState);

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnFlowerSent, DrawFollowState);

    protected void DrawPlayer(GameMatchPlayerInfo player)
    {
        m_HeadItem.SetInfo(player.headInfo);
        m_DressLevelAndRankItemUI.SetLevelAndRank(player.DressLevel, player.DressRank, player.headInfo.roleID);
        DrawFollowState();
    }

    void DrawFollowState()
    {
        if (m_MatchInfo != null && m_FollowState.Alive()) m_FollowState.State = m_MatchInfo.FollowState;
    }
}
