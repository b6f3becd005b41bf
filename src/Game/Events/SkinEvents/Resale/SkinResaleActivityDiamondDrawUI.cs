using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;
using Combination = Game.SkinResaleDiamondDrawActivityTableInfo;

namespace Game;

/// <summary>Three reels for diamonds. As they stop one by one, the list of combinations narrows down to what can still come.</summary>
public class SkinResaleActivityDiamondDrawUI : RecordTab
{
    const int c_Once = 1, c_Ten = 2, c_TenRows = 10, c_FirstRest = 3;

    public SlotMachine[] m_SlotMachines;
    public UIDataScrollView m_UIScrollView;
    public RewardPageUI[] m_RewardPages;
    public Image m_LuckyPointPro, m_HIcon;
    public Text m_LuckyPointText, m_LuckyPointTipsTxt, m_Point, m_OnceCost, m_OnceFreeCount, m_TenCost;

    /// <summary>Free, or paid.</summary>
    public UIStateItem m_ButtonOnceState;
    public Hero m_Neko;
    public Animator m_NekoAnimator;
    public UITipsCommonController m_LuckyPointArea;
    public SceneObject m_LuckyPointTips, m_RollingFX, m_LuckyPointMaxFX;

    /// <summary>Templates of effects.</summary>
    public SceneObject m_GiftFX, m_GetAwardLuckyFX, m_GetAwardNormalFX;

    /// <summary>What each reel has stopped on; none while it runs, and before any draw.</summary>
    readonly int?[] m_CurPieces = new int?[3];
    bool m_HasReported;

    protected override ref VoidCallback? Changed => ref OnSkinResaleActivityChanged;

    public void ShowPointStore() => UILobby.Show<PointsStoreUI>(Templates.Find(nameof(PointsStoreUI)));
    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.SkinResaleActivityProbabilityUI, null, null, null);
    public void OnShowResidenceSkinsClicked() => SkinResaleActivityUI.ShowResidenceSkinUI(SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.DiamondDraw));

    public override void RefreshUI()
    {
        if (SkinResaleActivity is not { diamondDrawInfo: { } draw } record || this.IsDrawing()) return;
        SkinResaleActivitysTableInfo row = SkinResaleActivityUI.TableInfo(SkinResaleActivityType.DiamondDraw);
        Facts.Show(row.RuleDesc, record.diamondDrawTime);
        m_LuckyPointPro.FillAmount = (float)draw.luckyPoint / Math.Max(draw.luckyPointMax, 1);
        (m_LuckyPointText.Value, m_LuckyPointTipsTxt.Value) = ($"{draw.luckyPoint}/{draw.luckyPointMax}", row.Param1);
        m_LuckyPointMaxFX.SetActive(draw.luckyPoint >= draw.luckyPointMax);
        m_ButtonOnceState.State = draw.freeCount < 1 ? 1 : 0;
        (m_Point.Value, m_OnceCost.Value, m_TenCost.Value) = ($"{draw.drawPoint}", $"{draw.onceDrawCost}", $"{draw.tenDrawCost}");
        m_OnceFreeCount.Value = $"{Localization.FreeRefresh}x{draw.freeCount}";
        ShowFamily();
        Array.Clear(m_CurPieces);
        RefreshAwardShow();
        CollectVoteAwards(record);
    }

    public void OnDrawClicked(int drawType)
    {
        if (drawType is not (c_Once or c_Ten) || SkinResaleActivity is not { diamondDrawInfo: { } draw } record) return;
        if (IsActivityEarlyEnd(record.diamondDrawTime))
        {
            UILobby.Current?.ShowTips(Localization.SkinResaleDiamondDrawEnd);
            return;
        }
        int cost = drawType == c_Ten ? draw.tenDrawCost : draw.freeCount < 1 ? draw.onceDrawCost : 0;
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, cost)) return;
        this.RunDraw(new HttpRequestSkinResaleDiamondDraw { drawType = drawType }, Block, (answer, stopped) =>
        {
            if (cost > 0) DataAnalytics.Buy("SkinResaleDraw" + drawType, 1, cost);
            else if (drawType == c_Once) draw.freeCount = Math.Max(0, draw.freeCount - 1);
            Spin(RowsOf(answer), stopped);
        }, ShowResult);
    }

    protected override void OnCreated()
    {
        m_LuckyPointArea.onEnterCallBack = () => m_LuckyPointTips.SetActive(true);
        m_LuckyPointArea.onExitCallBack = () => m_LuckyPointTips.SetActive(false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SkinResaleActivityUI.MarkSeen(SkinResaleActivityUI.LAST_SKIN_RESALE_DIAMOND_DRAW_OPEN_END_DATE, SkinResaleActivity?.diamondDrawTime);
        m_HasReported = false;
        foreach (RewardPageUI list in m_RewardPages) list.OnEnterUI(0);
    }

    protected override void OnDisabled() => Array.ForEach(m_RewardPages, static list => list.StopRequestRewards());

    static List<Combination> RowsOf(HttpResponseSkinResaleDiamondDraw answer) =>
        [.. (answer.awards ?? []).Select(static award => LocalResources.SkinResaleDiamondDrawActivityTable.Find(award.awardID)).OfType<Combination>()];

    static void ShowResult(HttpResponseSkinResaleDiamondDraw answer)
    {
        List<Combination> rows = RowsOf(answer);
        RefreshSkinResaleActivityInfo();
        if (rows.Count >= c_TenRows && UILobby.Show<SkinResaleActivityDrawTenUI>(Templates.Find(nameof(SkinResaleActivityDrawTenUI))) is { } popup)
            popup.SetInfo(rows, ShowAwards);
        else ShowAwards();

        void ShowAwards() => SkinResaleActivityUI.ShowAwards([.. (answer.awards ?? []).SelectMany(static award => award.item ?? [])], null, showTips: true);
    }

    /// <summary>The lists of winners would give the result away.</summary>
    void Block(bool drawing)
    {
        if (!this.Alive()) return;
        ShowMask(drawing);
        m_RollingFX.SetActive(drawing);
        m_Neko.Mood = drawing ? Hero.Expression.Wow : Hero.Expression.Smile;
        foreach (RewardPageUI list in m_RewardPages)
            if (drawing || !Running) list.StopRequestRewards();
            else list.StartRequestRewards();
    }

    /// <summary>Of several combinations the reels show the last lucky one, or else the first.</summary>
    void Spin(List<Combination> rows, VoidCallback stopped)
    {
        if ((rows.FindLast(static row => row.GreatLucky == 1) ?? rows.FirstOrDefault()) is not { } shown)
        {
            stopped();
            return;
        }
        Array.Clear(m_CurPieces);
        UIScope visit = this.WhileShown();
        m_NekoAnimator.Trigger("DiamondDraw002");
        foreach ((int i, SlotMachine reel) in m_SlotMachines.Index())
            reel.Play(shown.Combination[i] - 1, () =>
            {
                if (visit.Ended) return;
                m_CurPieces[i] = shown.Combination[i];
                RefreshAwardShow();
                if (m_CurPieces.Contains(null)) return;
                (shown.GreatLucky == 1 ? m_GetAwardLuckyFX : m_GetAwardNormalFX).Copy(m_SlotMachines[1].Owner);
                m_Neko.Mood = Hero.Expression.Cheer;
                visit.After(1, () => stopped());
            });
    }

    void ShowFamily()
    {
        List<Sprite> pieces = SkinResaleActivityUI.Pieces;
        if (pieces.Count == 0 || pieces.SequenceEqual(m_SlotMachines[0].m_Item.m_Sprites)) return;
        foreach ((int i, SlotMachine reel) in m_SlotMachines.Index())
        {
            reel.m_Item.m_Sprites = pieces;
            reel.SetInfo(c_FirstRest + i);
        }
        SkinInfo first = LocalResources.SkinTable.Get(SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.DiamondDraw)[0]);
        m_HIcon.Sprite = SpriteSource.Inst.FindSprite(first.ShopIcon);
        m_Neko.Wear(first.HeadSpritePath);
    }

    void RefreshAwardShow() => m_UIScrollView.SetItems(CommonDataCollection.Rows(
        LocalResources.SkinResaleDiamondDrawActivityTable.FindAll(row => row.Combination.Zip(m_CurPieces).All(static pair => pair.Second is null || pair.Second == pair.First)),
        static row => CommonDataCollection.Of("TableInfo", row).With("ItemInfo", (SkinResaleActivityUI.IsFirstSide ? row.Awards1 : row.Awards2).FirstOrDefault() ?? new())));

    /// <summary>Has the votes changed into free draws; once a visit, whatever the servers answer.</summary>
    void CollectVoteAwards(HttpResponseSkinResaleActivityInfo record)
    {
        if (m_HasReported || record.voteInfo is not { awardCount: > 0 } || IsActivityEarlyEnd(record.diamondDrawTime) || !IsDuringActivity(record.diamondDrawTime)) return;
        m_HasReported = true;
        Opening.Send(new HttpRequestSkinResalePlayChangeAnimation(), _ => RefreshSkinResaleActivityInfo(this.WhileShown().Guard(() => m_GiftFX.Copy(m_ButtonOnceState.Owner))));
    }
}
