using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>A player's dress level as a badge, and the dress rank beside it. The own rank follows what the player puts on.</summary>
public class DressLevelAndRankItemUI : Component
{
    public DressLevelItemUI m_LevelItemUI;
    public Text m_RankText;

    uint m_RoleID;

    public DressLevelItemUI DressLevelItemUI => m_LevelItemUI;

    public void SetLevelAndRank(int level, int rank, uint roleID)
    {
        m_RoleID = roleID;
        m_LevelItemUI.SetLevel(level);
        ShowRank(rank);
    }

    public void OnRankChanged()
    {
        if (m_RoleID == LocalDataCenter.MyRoleID) ShowRank(LocalDataCenter.GetParam(LocalPlayerDatabase.PlayerInfo?.publicInfo, PublicParamType.DressRank));
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, OnRankChanged);

    void ShowRank(int rank) => m_RankText.Value = rank.ToString("N0", CultureInfo.InvariantCulture);
}
