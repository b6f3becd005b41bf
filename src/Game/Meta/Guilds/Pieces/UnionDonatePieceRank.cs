/*
 * Shows who gave pieces, in two lists that share UnionPieceDonateRankItem as their row.
 * UnionDonatePieceRank fetches the ranking when it is enabled and again whenever the list of
 * wishes changes, then fills the podium and the full list from one array. UnionDonateReturnList
 * fetches only when it is enabled.
 */
using GameMessages;

namespace Game;

/// <summary>Who has given most: three on a podium, which unfolds into the whole list.</summary>
public class UnionDonatePieceRank : Component
{
    public List<UnionPieceDonateRankItem> m_SimpleItems;
    public UnionPieceDonateRankItem m_RankItemTemp;
    public SceneObject m_Content, m_ScrollRectRankAll, m_ShowAllBtn, m_EmptyTips;

    /// <summary>
    /// Only the visibility changes: UpdateContent has already filled the whole list, folded or not.
    /// </summary>
    public void OnClickRankMoreBtn() => m_ScrollRectRankAll.SetActive(!m_ScrollRectRankAll.ActiveSelf);

    /// <summary>The player gives on the same page, and wants to see where that has brought them.</summary>
    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnUnionPieceDonateListChanged, Refresh);
        Refresh();
    }

    void Refresh() => this.WhileShown().SendNoWait(new HttpRequestUnionPieceRank(), answer => UpdateContent(answer.rankPlayer ?? []));

    void UpdateContent(UnionPieceItemInfo[] givers)
    {
        // The podium relies on the order of the answer. With two givers the third item is hidden
        // and not filled.
        foreach ((int place, UnionPieceDonateRankItem item) in m_SimpleItems.Index())
        {
            item.Owner.SetActive(place < givers.Length);
            if (place < givers.Length) item.SetInfo(givers[place]);
        }
        // The givers on the podium appear here again, since the whole array is used.
        m_Content.Fill(m_RankItemTemp, givers, static (row, giver) => row.SetInfo(giver));
        m_EmptyTips.SetActive(givers.Length == 0);
        m_ShowAllBtn.SetActive(givers.Length > 0);
    }
}

/// <summary>Who has given to the player's wish.</summary>
public class UnionDonateReturnList : Component
{
    public UnionPieceDonateRankItem m_RankItemTemp;
    public SceneObject m_Content, m_EmptyTips;

    /// <summary>
    /// Fill's result has one entry for each row, so a count of 0 means that nobody has given.
    /// </summary>
    protected override void OnEnabled() => this.WhileShown().SendNoWait(new HttpRequestUnionPieceReturn(), answer =>
        m_EmptyTips.SetActive(m_Content.Fill(m_RankItemTemp, answer.returnPlayer, static (row, giver) => row.SetInfo(giver)).Count == 0));
}

public class UnionPieceDonateRankItem : Component
{
    public HeadItem m_Person;
    public Text m_ParamText;
    /// <summary>
    /// Optional: a row without this text just shows no time.
    /// </summary>
    public Text? m_Time;
    public FlowerButton m_FlowerButton;

    public void SetInfo(UnionPieceItemInfo info)
    {
        bool own = LocalDataCenter.IsMyRoleID(info.player.roleID);
        // The player's own head comes from the local data and not from the answer.
        m_Person.SetInfo(own ? LocalDataCenter.MyHeadInfo : info.player);
        m_ParamText.Value = $"{info.param}";
        // A gift stamped later than the local clock, say by 3, counts as 0 ago and not as -3.
        m_Time?.Value = UITimeText.GetFormatTimeShort(Math.Max(UtcTimeStamp.Now - info.time, 0), withAgo: true);
        m_FlowerButton.SetFlowerInfo(info.player.roleID, info.player.name, npc: false);
        m_FlowerButton.Owner.SetActive(!own);
    }
}
