/*
 * Fills the page with m_MaxCount chest slots and redraws them when the chest data or the day
 * changes. OnEnterUI subscribes, asks for the list if none is held and draws at once with what
 * there is. UpdateItems redraws slots, tips, guide and sale line together, and is also each slot's
 * callback, since the end of one countdown changes what the others offer.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The slots in which the chests of matches wait to be unlocked.</summary>
public class BoxUI : UIEventListener, IExample
{
    /// <summary>The guide to this page, which ends here.</summary>
    public const int FirstChestGuide = 119;

    public BoxItem m_BoxItemTemplate;
    public SceneObject m_Content, m_FullTips, m_EmptyTips;
    public int m_MaxCount = 4;
    public BoxPositionUnlockGuide m_Guide;
    public Text m_BoxActivityTimeTips;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnBoxInfoChanged, UpdateItems);
        Opening.Listen(ref OverDayChecker.OnOverDay, UpdateItems);
        if (BoxListInfo == null) RefreshBoxList();
        SetGuide(FirstChestGuide);
        UpdateItems();
    }

    public void UpdateItems()
    {
        m_Content.Fill(m_BoxItemTemplate, Enumerable.Range(0, m_MaxCount), (slot, position) => slot.SetInfo(position, UpdateItems));
        m_EmptyTips.SetActive(TreasureBox.IsBoxHouseEmpty());
        // Before the list has come, the slots aren't called full.
        m_FullTips.SetActive(BoxListInfo != null && TreasureBox.IsBoxHouseFull());
        TreasureBox.OpenGuide(m_Guide);

        // Null without a running sale, which hides the line together with its parent.
        ActivityTime? sale = IsDuringActivity(Settings?.boxTime) ? Settings!.boxTime : null;
        m_BoxActivityTimeTips.Owner.Parent!.SetActive(sale != null);
        if (sale != null) m_BoxActivityTimeTips.Value = StringUtility.Format(Localization.BoxHalfCostFormat, EventDates.WithYear(sale.beginDate), EventDates.WithYear(sale.endDate));
    }

    public void ShowProbabilityUI() => ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.BoxsProbabilityUI, null, null, null);

    IEnumerable<ExampleState> IExample.States => [new("empty", ShowAsNewPlayer), new("sale", UpdateItems, "BoxActivity")];

    void ShowAsNewPlayer()
    {
        // Changes only the data held here: grade 1, no chests, and slots 2 and 3, counted from 0,
        // locked.
        PlayerInfo?.bestGrade = 1;
        BoxListInfo = new() { boxList = [], lockedBoxPositionList = [2, 3] };
        UpdateItems();
    }
}
