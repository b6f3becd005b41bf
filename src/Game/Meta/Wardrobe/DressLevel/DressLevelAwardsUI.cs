/*
 * Lists the levels with points by rising id and scrolls to the one that matters. The rows are
 * filled and the listener is set before RefreshAwards, so OnAwardsChanged finds a list to search.
 */
namespace Game;

/// <summary>The dress levels that bring an award, at the first that can be claimed.</summary>
public class DressLevelAwardsUI : UIEventListener
{
    public UIScrollRect m_ScrollView;
    public DressLevelAwardItem m_Row;

    List<DressLevelInfo> m_AwardLevelInfos = [];

    public override void OnEnterUI(int param)
    {
        m_AwardLevelInfos = [.. LocalResources.DressLevelTable.Where(static level => level.Point > 0).OrderBy(static level => level.Id)];
        m_ScrollView.Content!.Fill(m_Row, m_AwardLevelInfos, static (row, level) => row.SetInfo(level));
        Opening.Listen(DressLevelManager.OnAwardsChanged, OnAwardsChanged);
        DressLevelManager.Inst.RefreshAwards();
    }

    void OnAwardsChanged()
    {
        int first = DressLevelManager.Inst.FirstLevelCanReceive(), wanted = first > 0 ? first : DressLevelManager.Inst.CurLevel;
        // With rows for 5, 10 and 15, level 7 and nothing to claim, this goes to 10. Past 15 no
        // row is found and the list stays put.
        if (m_AwardLevelInfos.FindIndex(level => level.Id >= wanted) is >= 0 and var row) m_ScrollView.ScrollToItem(row, false);
        if (first == 0) ModuleStatusTip.Inst?.ClearStatus(GameMessages.ModuleType.DRESS_LEVEL_AWARDS, 0);
    }
}
