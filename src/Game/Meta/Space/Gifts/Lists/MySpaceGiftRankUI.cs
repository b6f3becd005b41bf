/*
 * Shows who gave a player the most, in two rankings fed by one call. SetPlayerInfo hands each
 * ranking its value and number of givers, and the ranking then asks for the records itself: once
 * for the podium and, if there are more givers, once for the page beside it. The number of givers
 * decides how many pages there are, so it has to be known before the request. An inactive ranking
 * only stores what it is given and asks when it is enabled.
 */
using GameMessages;

namespace Game;

/// <summary>Who gave a player the most: this week, and ever.</summary>
public class MySpaceGiftRankUI : Component
{
    public MySpaceGiftTotalRankUI m_TotalRankUI, m_WeekRankUI;

    public void Clear()
    {
        m_TotalRankUI.Clear();
        m_WeekRankUI.Clear();
    }

    public void SetPlayerInfo(uint id, HttpResponsePlayerInfo info)
    {
        m_TotalRankUI.SetPlayerInfo(id, info.totalReceiveGiftValue, info.totalGiftGiver);
        m_WeekRankUI.SetPlayerInfo(id, info.weekReceiveGiftValue, info.weekGiftGiver);
    }
}

/// <summary>The first givers on a podium, the others page by page beside it.</summary>
public class MySpaceGiftTotalRankUI : Component
{
    public enum GiftRankType { Total, Week }

    public GiftRankType m_GiftRankType;
    public MySpaceGiftRankUI_ItemTemp[] m_FirstThreeItem;
    public MySpaceGiftRankUI_ItemTemp m_ItemTemp;
    public UIPageSelector m_PageSelector;
    public SceneObject m_Content, m_EmptyTips, m_NoEmpty, m_NoMore;
    public Text m_TotalGiftValueText;
    public int m_ItemNumPerPage = 5;

    uint m_RoleID;
    int m_TotalGiverNum;

    public void SetPlayerInfo(uint id, int value, int givers)
    {
        (m_RoleID, m_TotalGiverNum, m_TotalGiftValueText.Value) = (id, givers, $"{value}");
        if (Owner.Active) MarkDirty();
    }

    public void MarkDirty() => this.DrawSoon(RequestPageContent);

    /// <summary>Forgets the ranks of the space before, and the page that was read.</summary>
    public void Clear()
    {
        m_PageSelector.SetPageNum(1, 0);
        m_EmptyTips.SetActive(false);
        m_NoEmpty.SetActive(false);
        UpdateContent([], 0);
        UpdateFirstThreeRanks([]);
    }

    protected override void OnEnabled() => MarkDirty();

    void RequestPageContent()
    {
        // The podium's places come off first and the rest is rounded up to whole pages. With 3
        // slots and 5 rows a page, 9 givers make (9 - 3 + 4) / 5 = 2 pages. Max catches a result
        // below zero, as with no givers and one row a page.
        int slots = m_FirstThreeItem.Length, pages = Math.Max(0, (m_TotalGiverNum - slots + m_ItemNumPerPage - 1) / m_ItemNumPerPage);
        m_EmptyTips.SetActive(m_TotalGiverNum < 1);
        m_NoEmpty.SetActive(m_TotalGiverNum >= 1);
        m_NoMore.SetActive(pages == 0);
        m_PageSelector.SetPageNum(m_PageSelector.CurrentNum, pages);
        if (m_TotalGiverNum < 1) return;
        // Both requests share the renewed scope, so turning the page ends whatever was still being
        // asked for the page before.
        UIScope asking = this.RenewScope();
        // Positions count from 0 here, while the places shown count from 1. With 3 slots and 5
        // rows, page 2 starts at 3 + 5 * 1 = 8, Ranks asks for 8 to 12 with the end included, and
        // the first row shows place 9.
        int start = slots + m_ItemNumPerPage * (m_PageSelector.CurrentNum - 1);
        if (pages > 0) asking.Send(Ranks(start, m_ItemNumPerPage), answer => UpdateContent(answer.playerInfo ?? [], start));
        else UpdateContent([], start);
        asking.Send(Ranks(0, slots), answer => UpdateFirstThreeRanks(answer.playerInfo ?? []));
    }

    HttpRequestGiftRankDetail Ranks(int start, int count) =>
        new() { requestRoleID = m_RoleID, type = (int)m_GiftRankType, start = start, end = start + count - 1 };

    void UpdateContent(GiftRecord[] givers, int start) =>
        m_Content.Fill(m_ItemTemp, givers.Index(), (row, giver) => row.SetInfo(giver.Item, start + giver.Index + 1));

    void UpdateFirstThreeRanks(GiftRecord[] givers)
    {
        // A slot past the last giver is hidden and not filled, so an answer shorter than the
        // podium, or the empty list from Clear, is never indexed beyond its end.
        foreach ((int place, MySpaceGiftRankUI_ItemTemp slot) in m_FirstThreeItem.Index())
        {
            slot.Owner.SetActive(place < givers.Length);
            if (place < givers.Length) slot.SetInfo(givers[place], place + 1);
        }
    }
}

public class MySpaceGiftRankUI_ItemTemp : Component
{
    public HeadItem m_Giver;
    public Text m_Place, m_TotalValue;

    /// <summary>In a rank the record's count is the value given.</summary>
    public void SetInfo(GiftRecord info, int place)
    {
        m_Giver.SetInfo(info.giverInfo);
        (m_Place.Value, m_TotalValue.Value) = ($"{place}", $"{info.giftNum}");
    }
}
