/*
 * Draws a store section from two tables: a grid of goods filtered by item type, and a pager
 * through suits. OnSelected keeps the tab and rebuilds the type buttons; ChangeType and the
 * database's signals lead to UpdateData, which reads the selected button and refills the cards.
 * The pager stands apart: TurnTo moves m_CurrSuitId and UpdateDirectSuitStore draws the suit at
 * that place.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A section of the store with the goods of some kinds, and beside them suits for skins.</summary>
public class LimitStore : Component
{
    /// <summary>
    /// Limits the buttons, not the goods: a tab with seven types gets at most five type buttons,
    /// and the other two types appear only under the first button, which shows all.
    /// </summary>
    const int c_MostTypes = 5;

    public SceneObject m_Cards, m_Btns;
    public ScrollRect m_ScrollView;
    public LimitStoreTemplate m_Card;
    public LimitStoreSuitTemplate m_SuitTemplate;
    public UITabPage m_TabPage;
    public UITabButton m_Chip;
    public Text m_PageTxt;

    /// <summary>Where there is no other suit that way, there is no arrow.</summary>
    public SceneObject m_Prev, m_Next;

    DirectTabConfigInfo m_Data = new();

    /// <summary>The place in the table of suits, from 1.</summary>
    int m_CurrSuitId = 1;

    /// <summary>Shows the goods of a tab of the hall.</summary>
    public void OnSelected(DirectTabConfigInfo tab)
    {
        (m_Data, m_CurrSuitId) = (tab, 1);
        // The buttons come before ChangeType, because UpdateData reads the selected index as a
        // place in m_Data.Param1.
        SetBtnState();
        OnPieceStoreInfo();
        ReportClickEvent("96", $"{tab.Id}");
        ChangeType();
        this.DrawSoon(UpdateDirectSuitStore);
    }

    /// <summary>Also when a page that covered the hall has been closed.</summary>
    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(m_TabPage.OnTabChanged, ChangeType);
        shown.Listen(ref OnPlayerInfoChanged, UpdateData);
        shown.Listen(ref OnPlayerInfoChanged, UpdateDirectSuitStore);
        shown.Listen(ref OnPieceStoreInfoChange, UpdateData);
        shown.Listen(ref OverDayChecker.OnOverDay, static () => OnPieceStoreInfo());
        shown.Poll(0, 10, static poller => OnGlobalPieceStoreInfo(isSelf: false, () => poller.Next(), () => poller.Next()));
        this.DrawSoon(UpdateData);
        this.DrawSoon(UpdateDirectSuitStore);
    }

    public void NextPage() => TurnTo(m_CurrSuitId + 1);
    public void PrevPage() => TurnTo(m_CurrSuitId - 1);

    void TurnTo(int suit)
    {
        // With three suits, NextPage on the third asks for 4 and changes nothing. An empty table
        // refuses every number.
        if (suit < 1 || suit > LocalResources.DirectSuitStoreTable.Count) return;
        m_CurrSuitId = suit;
        UpdateDirectSuitStore();
    }

    void UpdateDirectSuitStore()
    {
        IdBasedList<DirectSuitStoreInfo> suits = LocalResources.DirectSuitStoreTable;
        // The page counts from 1 and the list from 0. An empty table gives null, which hides the
        // suit and both arrows.
        DirectSuitStoreInfo? suit = suits.ElementAtOrDefault(m_CurrSuitId - 1);
        m_PageTxt.Value = $"{m_CurrSuitId}/{suits.Count}";
        m_Prev.SetActive(m_CurrSuitId > 1);
        m_Next.SetActive(m_CurrSuitId < suits.Count);
        m_SuitTemplate.Owner.SetActive(suit != null);
        if (suit != null) m_SuitTemplate.SetData(suit);
    }

    void SetBtnState()
    {
        // One type or none needs no choice, so only the caption for all remains, and the bar is
        // hidden below.
        string[] captions = [Localization.StoreAllTypes, .. m_Data.Param1.Length < 2 ? [] : m_Data.Param2.Take(Math.Min(m_Data.Param1.Length, c_MostTypes))];
        m_TabPage.Fill(m_Btns.Fill(m_Chip, captions.Length), i => (captions[i], null!));
        m_Btns.SetActive(captions.Length > 1);
    }

    void ChangeType()
    {
        UpdateData();
        // Only a change of type scrolls back to the start; the signals call UpdateData directly
        // and leave the player's place alone.
        m_ScrollView.Content?.AnchoredPosition = default;
    }

    void UpdateData()
    {
        int filter = m_TabPage.GetSelectedTabIndex();
        // Button 0 means all types, so button 2 stands for Param1[1]. An index beyond the types
        // also falls back to all.
        DropItemType[] types = filter < 1 || filter > m_Data.Param1.Length ? m_Data.Param1 : [m_Data.Param1[filter - 1]];
        IEnumerable<DirectGoods> shelf = LocalResources.DirectStoreTable.Select(static row => new DirectGoods(row))
            .Where(goods => types.Contains(goods.Item.Type));
        // False sorts before true, so goods that can still be bought lead: if row 1 is owned, rows
        // 1, 2, 3 appear as 2, 3, 1.
        m_Cards.Fill(m_Card, shelf.OrderBy(static goods => (goods.IsOwned || goods.IsSoldOut, goods.Row.Id)), static (card, goods) => card.SetInfo(goods));
    }
}
