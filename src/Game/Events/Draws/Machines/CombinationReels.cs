/*
 * Runs a paid or free draw on three reels and filters the list of combinations by what the reels
 * have stopped on. Load supplies table and symbols, Show the current prices and luck; a click then
 * goes through OnDrawClicked, the payment, Draw and Spin, and ends in ShowResult. The stops in
 * m_CurPieces are shared by Spin, which fills them one by one, and RefreshAwardShow, which reads
 * them. Load should come before Show, because Show builds the luck text and the list from the
 * table.
 */
using GameMessages;
using LightUI;
using Combination = Game.SkinResaleDiamondDrawActivityTableInfo;

namespace Game;

/// <summary>
/// Three reels that are turned for diamonds, with their prices, luck and lists. As they stop one by one, the list of combinations narrows
/// down to what can still come.
/// </summary>
public class CombinationReels : UIEventListener
{
    public enum SinglePull { Free, Once, Half }

    /// <summary>
    /// Reel i rests on symbol c_FirstRest + i before its first spin, so the three start on indices
    /// 3, 4 and 5.
    /// </summary>
    const int c_Ten = 2, c_TenRows = 10, c_FirstRest = 3;

    public SlotMachine[] m_SlotMachines;
    public UIDataScrollView m_UIScrollView;
    public RewardPageUI[] m_RewardPages;
    public Image m_LuckyPointPro;
    public Text m_LuckyPointText, m_LuckyPointTipsTxt, m_OnceCost, m_HalfCost, m_OnceFreeCount, m_TenCost;
    public UIState<SinglePull> m_ButtonOnceState;
    public SceneObject m_TenButton;
    public Hero m_Neko;
    public Animator m_NekoAnimator;
    public UITipsCommonController m_LuckyPointArea;
    public SceneObject m_LuckyPointTips, m_RollingFX, m_LuckyPointMaxFX;

    /// <summary>Templates of effects.</summary>
    public SceneObject m_ButtonFX, m_GetAwardLuckyFX, m_GetAwardNormalFX;

    /// <summary>Makes the request for a kind of draw.</summary>
    [NonSerialized] public Func<int, HttpRequestBase<HttpResponseSkinResaleDiamondDraw>>? Request;

    /// <summary>Raises and lifts the page's mask.</summary>
    [NonSerialized] public Action<bool>? ShowMask;
    [NonSerialized] public VoidCallback? OnDrawn;

    /// <summary>What each reel has stopped on; none while it runs, and before any draw.</summary>
    readonly int?[] m_CurPieces = new int?[3];
    IdBasedList<Combination> m_Table = [];
    List<Sprite> m_Pieces = [];
    Aniversary3DiamondDrawInfo? m_Draw;
    ActivityTime? m_Time;
    bool m_IsFirstSide;

    /// <param name="table">The combinations.</param>
    /// <param name="pieces">The symbols, in the order in which the combinations count them.</param>
    /// <param name="isFirstSide">Whether the first column of awards holds.</param>
    public void Load(IdBasedList<Combination> table, List<Sprite> pieces, bool isFirstSide)
    {
        (m_Table, m_IsFirstSide) = (table, isFirstSide);
        // The table and the side are already stored here, so they change even if the symbols
        // don't. Reels with unchanged symbols are left alone and keep their position.
        if (pieces.Count == 0 || pieces.SequenceEqual(m_Pieces)) return;
        m_Pieces = pieces;
        foreach ((int i, SlotMachine reel) in m_SlotMachines.Index())
        {
            reel.m_Item.m_Sprites = pieces;
            reel.SetInfo(c_FirstRest + i);
        }
    }

    public void Show(Aniversary3DiamondDrawInfo draw, ActivityTime? time)
    {
        // A refresh during a draw is dropped, as it would clear the stops and widen the list while
        // the reels still turn.
        if (this.IsDrawing()) return;
        (m_Draw, m_Time) = (draw, time);
        // The lower bound of 1 keeps a maximum of 0 from dividing by zero.
        m_LuckyPointPro.FillAmount = (float)draw.luckyPoint / Math.Max(draw.luckyPointMax, 1);
        // The tip for the items of the lucky rows takes the place of the numbers; only when it is
        // null does the text read like 30/100.
        m_LuckyPointText.Value = Ownership.CompleteTip([.. m_Table.FindAll(static row => row.GreatLucky == 1)
            .SelectMany(row => m_IsFirstSide ? row.Awards1 : row.Awards2).Select(static award => award.itemID)]) ?? $"{draw.luckyPoint}/{draw.luckyPointMax}";
        m_LuckyPointTipsTxt.Value = SkinResaleActivityUI.TableInfo(SkinResaleActivityType.DiamondDraw).Param1;
        m_LuckyPointMaxFX.SetActive(draw.luckyPoint >= draw.luckyPointMax);
        // A free draw goes before the half price, and that before the full one; OnDrawClicked
        // works out the cost in the same order.
        m_ButtonOnceState.State = draw.freeCount > 0 ? SinglePull.Free : draw.isHalf ? SinglePull.Half : SinglePull.Once;
        (m_OnceCost.Value, m_HalfCost.Value, m_TenCost.Value) = ($"{draw.onceDrawCost}", $"{draw.onceDrawCost / 2}", $"{draw.tenDrawCost}");
        m_OnceFreeCount.Value = $"{Localization.FreeRefresh}x{draw.freeCount}";
        // With no stops set, the refresh that follows lists every combination.
        Array.Clear(m_CurPieces);
        RefreshAwardShow();
    }

    /// <summary>Draws once with 1, ten times with 2.</summary>
    public void OnDrawClicked(int drawType)
    {
        if (m_Draw is not { } draw || Request == null || this.IsDrawing()) return;
        if (LocalPlayerDatabase.IsActivityEarlyEnd(m_Time))
        {
            UILobby.Current?.ShowTips(Localization.SkinResaleDiamondDrawEnd);
            return;
        }
        // Integer division, as in the label of the button: a price of 25 is halved to 12. A free
        // draw then overrides both prices with 0.
        int once = draw.isHalf ? draw.onceDrawCost / 2 : draw.onceDrawCost;
        if (draw.freeCount > 0) once = 0;
        int cost = drawType == c_Ten ? draw.tenDrawCost : once;
        Draws.Pay(nameof(CombinationReels), cost, this.WhileShown().Guard(() => Draw(drawType, draw, cost)));
    }

    /// <summary>
    /// Updates the draw's state in place once an answer is there, and only for single draws. With
    /// the half price on and 2 free draws, a free one leaves the half price and 1 free draw; with
    /// none left, a paid one uses up the half price and the count stays at 0.
    /// </summary>
    void Draw(int drawType, Aniversary3DiamondDrawInfo draw, int cost)
    {
        m_ButtonFX.Copy(drawType == c_Ten ? m_TenButton : m_ButtonOnceState.m_Widget.Owner);
        this.RunDraw(Request!(drawType), Block, (answer, stopped) =>
        {
            if (cost > 0) DataAnalytics.Buy("SkinResaleDraw" + drawType, 1, cost);
            // Until the servers tell the new state.
            if (drawType != c_Ten) (draw.isHalf, draw.freeCount) = (draw.isHalf && cost == 0, Math.Max(0, draw.freeCount - 1));
            Spin(RowsOf(answer), stopped);
        }, ShowResult);
    }

    protected override void OnCreated()
    {
        m_LuckyPointArea.onEnterCallBack = () => m_LuckyPointTips.SetActive(true);
        m_LuckyPointArea.onExitCallBack = () => m_LuckyPointTips.SetActive(false);
    }

    protected override void OnEnabled() => Array.ForEach(m_RewardPages, static list => list.OnEnterUI(0));
    protected override void OnDisabled() => Array.ForEach(m_RewardPages, static list => list.StopRequestRewards());

    /// <summary>
    /// Awards whose ID finds no combination are dropped here, so the result can be shorter than the
    /// answer, or empty. The order of the answer is kept.
    /// </summary>
    List<Combination> RowsOf(HttpResponseSkinResaleDiamondDraw answer) =>
        [.. (answer.awards ?? []).Select(award => m_Table.Find(award.awardID)).OfType<Combination>()];

    void ShowResult(HttpResponseSkinResaleDiamondDraw answer)
    {
        List<Combination> rows = RowsOf(answer);
        OnDrawn?.Invoke();
        // The popup for ten needs at least ten known rows and shows the awards through its
        // callback. With fewer rows, or if the popup can't be opened, they are shown directly.
        if (rows.Count >= c_TenRows && UILobby.Show<SkinResaleActivityDrawTenUI>(Templates.Find(nameof(SkinResaleActivityDrawTenUI))) is { } popup)
            popup.SetInfo(rows, m_Pieces, ShowAwards);
        else ShowAwards();

        void ShowAwards()
        {
            // Items come from the answer and not from the rows, so an award missing in the table
            // is still presented.
            ItemInfo[] items = [.. (answer.awards ?? []).SelectMany(static award => award.item ?? [])];
            Presentation.Show(items, null)?.ShowExtraTip(StringUtility.Format(Localization.MultiCommonRewardPopupExtraTip, items.Length));
        }
    }

    /// <summary>The lists of winners would give the result away.</summary>
    void Block(bool drawing)
    {
        if (!this.Alive()) return;
        ShowMask?.Invoke(drawing);
        m_RollingFX.SetActive(drawing);
        m_Neko.Mood = drawing ? Hero.Expression.Wow : Hero.Expression.Smile;
        // Requests start again only when the draw is over and this component is running; otherwise
        // they are stopped, even at the end of a draw.
        foreach (RewardPageUI list in m_RewardPages)
            if (drawing || !Running) list.StopRequestRewards();
            else list.StartRequestRewards();
    }

    /// <summary>Of several combinations the reels show the last lucky one, or else the first.</summary>
    void Spin(List<Combination> rows, VoidCallback stopped)
    {
        // Without a known row there is nothing to spin to, so the draw is reported as stopped at
        // once; otherwise it would wait for reels that never ran.
        if ((rows.FindLast(static row => row.GreatLucky == 1) ?? rows.FirstOrDefault()) is not { } shown)
        {
            stopped();
            return;
        }
        Array.Clear(m_CurPieces);
        // Ties the callbacks to this showing of the page: a reel that stops after it has ended
        // changes nothing and doesn't report.
        UIScope visit = this.WhileShown();
        m_NekoAnimator.Trigger("DiamondDraw002");
        // Combinations count symbols from 1, the reels from 0, hence the - 1; m_CurPieces keeps
        // the count from 1 so that it compares directly with the rows.
        foreach ((int i, SlotMachine reel) in m_SlotMachines.Index())
            reel.Play(shown.Combination[i] - 1, () =>
            {
                if (visit.Ended) return;
                m_CurPieces[i] = shown.Combination[i];
                m_UIScrollView.ResetContentPosition();
                RefreshAwardShow();
                // Whichever reel stops last goes on from here, whatever the order. The effect is
                // placed on the middle reel, and the draw counts as stopped a second later.
                if (m_CurPieces.Contains(null)) return;
                (shown.GreatLucky == 1 ? m_GetAwardLuckyFX : m_GetAwardNormalFX).Copy(m_SlotMachines[1].Owner);
                m_Neko.Mood = Hero.Expression.Cheer;
                visit.After(1, () => stopped());
            });
    }

    /// <summary>
    /// A reel without a stop matches any symbol. After the stops 2, none, none a row 2-5-1 stays
    /// and 3-5-1 goes; after all three only rows equal to them remain. A row without awards gets an
    /// empty item.
    /// </summary>
    void RefreshAwardShow() => m_UIScrollView.SetItems(CommonDataCollection.Rows(
        m_Table.FindAll(row => row.Combination.Zip(m_CurPieces).All(static pair => pair.Second is null || pair.Second == pair.First)),
        row => CommonDataCollection.Of("TableInfo", row).With("Pieces", m_Pieces)
            .With("ItemInfo", (m_IsFirstSide ? row.Awards1 : row.Awards2).FirstOrDefault() ?? new())));
}
