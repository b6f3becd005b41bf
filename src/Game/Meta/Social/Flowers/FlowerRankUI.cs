/*
 * Shows a flower ranking in two parts that are requested apart: the first ranks for the places of
 * honour, and one page of the ranks after them. Paging, a new player and a changed number of
 * senders all lead to MarkDirty, which schedules Load. Load takes the number of senders from the
 * player info, works out the pages from it and only then asks for rows. Row i of an answer has the
 * rank at which its request began, plus i.
 */
using GameMessages;

namespace Game;

/// <summary>Who gave a player the most flowers: the first ones in places of honour, the others a page at a time.</summary>
public class FlowerRankUI : Component, IExample
{
    public enum RankType { Total, Week }

    public RankType m_RankType;
    public UIPageSelector m_PageSelector;
    public FlowerRankItem m_ItemTemplate;
    public FlowerRankItem[] m_FirstRankItems;
    public SceneObject m_Content, m_Empty, m_NoneEmpty;
    public int m_ItemNumPerPage = 5;

    [NonSerialized] public VoidCallback? OnFlowerRankSelected;

    uint m_OtherPlayerID;
    HttpResponsePlayerInfo? m_OtherPlayerInfo;

    /// <summary>How many senders the list held when it was drawn.</summary>
    int m_Senders;

    /// <summary>
    /// Another player whose info is null counts as having no senders, so the empty view is shown.
    /// </summary>
    int Senders => (m_OtherPlayerID != 0 ? m_OtherPlayerInfo : LocalPlayerDatabase.PlayerInfo) is not { } player ? 0
        : m_RankType == RankType.Week ? player.flowerSenderWeekNum : player.flowerSenderNum;

    /// <summary>0 is the own player.</summary>
    public void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        (m_OtherPlayerID, m_OtherPlayerInfo) = (id, info);
        // The rows of the last player go at once, while the new ones wait for the scheduled Load.
        Clear();
        MarkDirty();
    }

    public void MarkDirty() => this.DrawSoon(Load);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(m_PageSelector.OnPageChanged, MarkDirty);
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, () =>
        {
            // Player info changes for many reasons; only a different number of senders is worth
            // new requests.
            if (m_Senders != Senders) MarkDirty();
        });
        MarkDirty();
    }

    void Clear()
    {
        m_PageSelector.SetPageNum(1, 0);
        m_Empty.SetActive(false);
        m_NoneEmpty.SetActive(false);
        ShowFirst(new());
        ShowPage(new(), 0);
    }

    void Load()
    {
        int senders = m_Senders = Senders, honoured = m_FirstRankItems.Length;
        // Rounds up what the places of honour leave over: 12 senders, 3 places and 5 a page give
        // (12 - 3 + 4) / 5 = 2 pages. Fewer senders than places can make it negative, hence the
        // Max.
        int pages = Math.Max(0, (senders - honoured + m_ItemNumPerPage - 1) / m_ItemNumPerPage);
        m_Empty.SetActive(senders < 1);
        m_NoneEmpty.SetActive(senders > 0);
        // A change of the number of pages brings it here again.
        if (m_PageSelector.SetPageNum(m_PageSelector.CurrentNum, pages)) return;

        UIScope loading = this.RenewScope();
        // Ranks start at 1 and the pages go on after the places of honour: with 3 places and 5 a
        // page, page 2 starts at 3 + 5 + 1 = 9.
        int first = honoured + m_ItemNumPerPage * (m_PageSelector.CurrentNum - 1) + 1;
        if (pages > 0) loading.Send(Request(first, m_ItemNumPerPage), answer => ShowPage(answer, first));
        else ShowPage(new(), 0);
        if (senders > 0 && honoured > 0) loading.Send(Request(1, honoured), ShowFirst);
        OnFlowerRankSelected.Raise();
    }

    HttpRequestFlowerDetails Request(int first, int count) => new()
    {
        requestRoleID = m_OtherPlayerID != 0 ? m_OtherPlayerID : LocalDataCenter.MyRoleID, startID = first, endID = first + count - 1, type = (int)m_RankType,
    };

    void ShowPage(HttpResponseFlowerDetails answer, int firstRank) =>
        m_Content.Fill(m_ItemTemplate, Enumerable.Range(0, answer.roleID?.Length ?? 0), (row, i) => Show(row, answer, i, firstRank));

    void ShowFirst(HttpResponseFlowerDetails answer)
    {
        foreach ((int i, FlowerRankItem place) in m_FirstRankItems.Index())
        {
            // A comparison with null is false, so an answer without roleID hides all the places.
            place.Owner.SetActive(i < answer.roleID?.Length);
            if (place.Owner.ActiveSelf) Show(place, answer, i, 1);
        }
    }

    static void Show(FlowerRankItem item, HttpResponseFlowerDetails answer, int i, int firstRank) =>
        item.SetInfo(answer.publicInfo.At(i), answer.flowerNum.At(i), answer.roleID[i], firstRank + i);

    IEnumerable<ExampleState> IExample.States => [new("empty", () => UseOtherPlayerInfo(1, new HttpResponsePlayerInfo()))];
}
