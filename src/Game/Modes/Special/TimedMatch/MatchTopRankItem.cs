using GameMessages;

namespace Game;

/// <summary>One of today's best in the timed match.</summary>
public class MatchTopRankItem : Component
{
    public UIRankText m_RankNum;
    public Text m_AccountName;
    public RemoteTexture m_Icon;
    public PlayerSpaceButton m_PlayerSpaceButton;
    public Text m_Beans;

    uint m_RoleID;

    /// <param name="rank">From 0.</param>
    /// <param name="info">Who it is.</param>
    public void SetInfo(int rank, MatchTopRankInfo info)
    {
        (m_AccountName.Value, m_RankNum.text) = (info.accountName, NumberText.Of(rank + 1));
        m_Icon.SetTexture(info.iconURL, null);
        m_PlayerSpaceButton.SetPlayerID(info.roleID, -1, null);
        m_RoleID = info.roleID;
        m_Beans.Owner.SetActive(false);
    }

    /// <summary>The best four come without their beans, which stand in the whole list.</summary>
    public void ShowBeans(HttpResponseRanks list)
    {
        int line = Array.IndexOf(list.roleID ?? [], m_RoleID);
        m_Beans.Owner.SetActive(line >= 0);
        if (line >= 0) m_Beans.Value = NumberText.Of((int)list.param1.At(line));
    }
}
