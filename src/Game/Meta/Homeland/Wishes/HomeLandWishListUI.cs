/*
 * Shows the wishes that HomelandManager holds, grouped by type, and lets the player strike pieces
 * out locally before anything is sent. RefreshUI draws the page from two sources: the held list
 * and deleteTable, the item ids struck out. A row reports a tap to OnItemToggle, which changes
 * that set and redraws. Saving sends the set and empties it on the answer, while cancelling the
 * edit empties it at once.
 */
using GameMessages;

namespace Game;

/// <summary>The wish list, by type of furniture. What is struck out while it is edited only goes when that is saved.</summary>
public class HomeLandWishListUI : UIEventListener, IExample
{
    public enum Filling { Filled, Empty }
    public enum Mode { Reading, Editing }

    public SceneObject m_Sections;
    public HomeLandWishListItem m_Section;
    public Text m_NumText, m_WishCount, m_RecommendText;

    public UIState<Filling> m_EmptyStateItem;
    public UIState<Mode> m_EditStateItem;
    public UIPopup m_ClearConfirmUI;

    readonly HashSet<int> deleteTable = [];
    /// <summary>
    /// Each label's first text is its format. It is kept before the result overwrites it, or the
    /// second refresh would find no placeholder to fill.
    /// </summary>
    string? m_NumTextFormat, m_WishCountFormat, m_RecommendTextFormat;

    public bool editMode => m_EditStateItem.State == Mode.Editing;

    /// <summary>The shop ids of the wished plan's pieces.</summary>
    public HashSet<int> PlanPieces { get; private set; } = [];

    public static void Show() => UILobby.Show<HomeLandWishListUI>(Templates.Find(nameof(HomeLandWishListUI)));

    public override void OnEnterUI(int param)
    {
        // Draws the list already held, in reading mode, and draws again when the query answers.
        OnCancelEditClick();
        HomelandManager.QueryWishList(Opening.Guard(OnResponse));
    }

    public void OnResponse()
    {
        deleteTable.Clear();
        RefreshUI();
    }

    /// <summary>Types in their order, and within each the pieces as the shop ranks them.</summary>
    public List<IGrouping<FurnitureType, WishListFurniture>> ListFurnitures() =>
        [.. (HomelandManager.m_HLWishList?.items ?? []).Where(wish => wish.itemId != 0 && !deleteTable.Contains(wish.itemId))
            .OrderByDescending(static wish => LocalResources.HomeLandShopInfoTable.Find(wish.itemId)?.ShowPriority)
            .GroupBy(static wish => LocalResources.FurnitureInfoTable.Find(wish.itemId)?.Type ?? FurnitureType.All).OrderBy(static section => section.Key)];

    public void RefreshUI()
    {
        HttpResponseHLWishListGet? list = HomelandManager.m_HLWishList;
        List<IGrouping<FurnitureType, WishListFurniture>> sections = ListFurnitures();
        // Struck out pieces are filtered out already: of 12 wishes with 2 marks, 10 count, and a
        // maximum of 30 shows 20 free places.
        int count = sections.Sum(static section => section.Count());
        HomelandRecommendDataInfo? plan = LocalResources.HomelandRecommendDataTable.Find(list?.recommendId ?? 0);
        // Set before the rows are filled, since each row reads it to choose its colour.
        PlanPieces = plan == null ? [] : [.. HomelandManager.GetRecommendItemList(plan.Id, HomelandManager.MySize, false).Select(HomelandManager.ShopKey)];

        m_NumText.Value = StringUtility.Format(m_NumTextFormat ??= m_NumText.Value, (list?.maxWhishCount ?? 0) - count);
        m_WishCount.Value = StringUtility.Format(m_WishCountFormat ??= m_WishCount.Value, count);
        m_RecommendText.Value = StringUtility.Format(m_RecommendTextFormat ??= m_RecommendText.Value, plan?.Name ?? "");
        // The plan is named only while none of its pieces is struck out.
        m_RecommendText.Owner.SetActive(plan != null && count > 0 && !PlanPieces.Overlaps(deleteTable));
        m_WishCount.Owner.SetActive(count > 0);
        // Marks count too, so striking out the last wish doesn't bring up the empty state while
        // that can still be cancelled.
        m_EmptyStateItem.State = count + deleteTable.Count == 0 ? Filling.Empty : Filling.Filled;
        m_Sections.Fill(m_Section, sections, (row, section) => row.SetInfo(section, this));
    }

    /// <summary>With false the piece is struck out.</summary>
    public void OnItemToggle(int furnitureId, bool val)
    {
        if (val) deleteTable.Remove(furnitureId);
        else deleteTable.Add(furnitureId);
        RefreshUI();
    }

    public void OnEditClick()
    {
        m_EditStateItem.State = Mode.Editing;
        RefreshUI();
    }

    public void OnCancelEditClick()
    {
        m_EditStateItem.State = Mode.Reading;
        OnResponse();
    }

    public void OnSaveClick()
    {
        // Without marks there is nothing to send, so the page just returns to reading.
        if (deleteTable.Count == 0) OnCancelEditClick();
        else SaveWithDelete(OnCancelEditClick);
    }

    /// <summary>
    /// Leaves the page once the save is answered, where OnSaveClick stays on it.
    /// </summary>
    public void OnConfirmClick() => SaveWithDelete(OnCancelClick);
    public void OnCancelClick() => Owner.Get<UIPopup>()?.GoBack();

    /// <summary>
    /// Nothing is sent until the question is confirmed; the answer then returns the page to
    /// reading.
    /// </summary>
    public void OnClearClick() => WishListDelConfirmUI.Show(m_ClearConfirmUI, () =>
        HomelandManager.ClearAllFurnitureInWishList(Opening.Guard(OnCancelEditClick)));

    /// <summary>The marks stay until the servers have the new list, so that a failed save can be repeated.</summary>
    public void SaveWithDelete(VoidCallback callback) => HomelandManager.ClearFurnitureInWishList([.. deleteTable], false, Opening.Guard(() =>
    {
        // Needed here because OnCancelClick, one of the callbacks, only leaves the page and clears
        // no marks.
        deleteTable.Clear();
        UILobby.Current?.ShowTips(Localization.WishListSaved);
        callback();
    }));

    IEnumerable<ExampleState> IExample.States =>
    [
        new("editing", OnEditClick),
        new("plan", () => HomelandManager.AddRecommendWishList(LocalResources.HomelandRecommendDataTable[^1].Id, OnResponse)),
        new("empty", () => HomelandManager.ClearAllFurnitureInWishList(OnResponse)),
    ];
}
