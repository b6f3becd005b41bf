/*
 * Lays the listed levels side by side and keeps a pool of reused cells over the part in view.
 * ListLevels works out where each level begins and hides the cells, so UpdateAwardItem has to run
 * after it. That reads the content's position, frees the cells out of range, has ShowLevel fill
 * the gaps and CountPassed count what lies behind the left edge. ScrollTo only moves the content.
 */
using GameMessages;

namespace Game;

// The track has cells only for the levels near the view, so its length costs nothing.
public partial class PTokenAwardPanelNew
{
    /// <summary>The width of one paid award.</summary>
    public const float PayItemW = 160;

    const float c_Margin = 12, c_Overlap = 10;

    public ScrollRect m_AwardScroll;
    public SceneObject m_AwardItemContent;
    public PTokenAwardItemNew m_AwardItem;
    public float m_ScrollTime = .4f;

    /// <summary>Counts, for a player without the pass, its awards that were scrolled past.</summary>
    public SceneObject m_CloseAwardTipUI;
    public Text m_CloseAwardTipTxt;

    /// <summary>The listed levels, and where each begins.</summary>
    readonly List<PTokenAwardTableInfoNew> m_SeasonConfigTable = [];
    /// <summary>
    /// Runs parallel to m_SeasonConfigTable: the same index means the same level in both.
    /// </summary>
    readonly List<float> m_AwardItemPos = [];
    readonly List<PTokenAwardItemNew> m_AwardItemList = [];

    /// <summary>The first and the last level with such an award, and how many there are.</summary>
    PTokenAwardTableInfoNew? m_FristHideConfig, m_HideConfig;
    int m_Passed;
    Tween m_Scrolling;

    protected override void OnCreated() => m_AwardScroll.ValueChanged.Add(_ => UpdateAwardItem(), this);

    /// <summary>
    /// Levels with one and two shown awards begin at 12 and 162, as each start is 10 short of the
    /// full width before it. The content is then 494 wide: the last level ends at 482, plus the
    /// margin.
    /// </summary>
    void ListLevels(IEnumerable<PTokenAwardTableInfoNew> levels)
    {
        m_SeasonConfigTable.Clear();
        m_AwardItemPos.Clear();
        float x = c_Margin;
        foreach (PTokenAwardTableInfoNew level in levels)
        {
            m_SeasonConfigTable.Add(level);
            m_AwardItemPos.Add(x);
            x += level.Shown(m_QualityFiltering).Count() * PayItemW - c_Overlap;
        }
        m_AwardItemContent.SizeDelta = m_AwardItemContent.SizeDelta with { X = x + c_Overlap + c_Margin };
        // ShowLevel leaves an active cell of the same level alone, so a cell kept on here would
        // hold its old place and filter.
        foreach (PTokenAwardItemNew cell in m_AwardItemList) cell.Owner.SetActive(false);
    }

    /// <summary>The middle of an award, from the track's beginning; null for a level that isn't listed.</summary>
    float? PlaceOf(PTokenAwardTableInfoNew level, int index) => m_SeasonConfigTable.IndexOf(level) is >= 0 and int row
        ? m_AwardItemPos[row] + (level.Shown(m_QualityFiltering).Count(shown => shown < index) + .5f) * PayItemW : null;

    void ScrollTo(PTokenAwardTableInfoNew level, int index, float seconds)
    {
        if (PlaceOf(level, index) is not { } place) return;
        // Content narrower than the view would make the limit negative, and Math.Clamp throws when
        // its maximum is below its minimum.
        float view = m_AwardScroll.View.Size.X, farthest = Math.Max(m_AwardItemContent.Size.X - view, 0);
        Vector2 to = m_AwardItemContent.AnchoredPosition with { X = -Math.Clamp(place - view / 2, 0, farthest) };
        m_Scrolling.Kill();
        m_AwardScroll.StopMovement();
        // The selection that follows a jump to the same award can find the content already in
        // place, and then needs no tween.
        if (seconds <= 0) m_AwardItemContent.AnchoredPosition = to;
        else if (to != m_AwardItemContent.AnchoredPosition) m_Scrolling = m_AwardItemContent.MoveTo(to, seconds).Ease(Ease.Linear);
    }

    void UpdateAwardItem()
    {
        float left = -m_AwardItemContent.AnchoredPosition.X, right = left + m_AwardScroll.View.Size.X;
        int first = 0, end = 0;
        // Ends before the first level that begins more than one award right of the view, which
        // relies on rising positions. With single awards and a view from 500 to 1100, first is 2
        // (at 312) and end is 9 (after the one at 1212).
        for (int i = 0; i < m_AwardItemPos.Count && m_AwardItemPos[i] < right + PayItemW; i++)
        {
            if (m_AwardItemPos[i] < left - PayItemW) first = i;
            end = i + 1;
        }
        // Goes before the showing, so that the cells given up here can be reused at once.
        foreach (PTokenAwardItemNew cell in m_AwardItemList)
            if (cell.Owner.ActiveSelf && m_SeasonConfigTable.IndexOf(cell.ConfigInfo!, first, end - first) < 0) cell.Owner.SetActive(false);
        for (int i = first; i < end; i++) ShowLevel(m_SeasonConfigTable[i], m_AwardItemPos[i]);
        CountPassed(left);
    }

    /// <summary>
    /// Returns early if the level has a cell already; otherwise takes the first inactive one, and
    /// copies the template only when none is free.
    /// </summary>
    void ShowLevel(PTokenAwardTableInfoNew level, float x)
    {
        PTokenAwardItemNew? free = null;
        foreach (PTokenAwardItemNew cell in m_AwardItemList)
        {
            if (!cell.Owner.ActiveSelf) free ??= cell;
            else if (cell.ConfigInfo == level) return;
        }
        if (free == null) m_AwardItemList.Add(free = m_AwardItem.Copy(m_AwardItemContent));
        free.Owner.AnchoredPosition = new(x, 0);
        free.Owner.SetActive(true);
        free.SetData(level, m_QualityFiltering);
    }

    void CountPassed(float left)
    {
        int count = 0;
        m_FristHideConfig = m_HideConfig = null;
        for (int row = 0; row < m_AwardItemPos.Count && m_AwardItemPos[row] < left; row++)
        {
            PTokenAwardTableInfoNew level = m_SeasonConfigTable[row];
            float x = m_AwardItemPos[row];
            for (int i = 0; i < level.PayAward.Length; i++)
            {
                // x is now the right edge of a shown award. One that the filter leaves out adds no
                // width, but is still counted by the edge before it.
                if (level.Quality.At(i) >= m_QualityFiltering) x += PayItemW;
                if (x >= left || level.Free.At(i) != 0) continue;
                count++;
                m_HideConfig = level;
                m_FristHideConfig ??= level;
            }
        }
        m_CloseAwardTipUI.SetActive(count > 0 && !LocalPlayerDatabase.HasPass);
        if (count == m_Passed) return;
        m_Passed = count;
        m_CloseAwardTipTxt.Value = StringUtility.FormatAmountX(count);
    }
}
