/*
 * Connects the shared resale record with the reels of the diamond draw. RefreshUI loads the
 * symbols and costs, dresses the figure in the family's first skin, and then has vote awards
 * changed into free draws. After a draw the record is requested again, and its change event brings
 * the page back to RefreshUI. OnCreated has to hand the reels their request and callbacks before
 * anyone draws.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The reels of the family of skins that has won the vote.</summary>
public class SkinResaleActivityDiamondDrawUI : RecordTab
{
    public CombinationReels m_Reels;
    public Image m_HIcon;
    public Text m_Point;

    /// <summary>The template of an effect.</summary>
    public SceneObject m_GiftFX;

    /// <summary>
    /// Set once the change has been requested, and cleared each time the page is enabled.
    /// </summary>
    bool m_HasReported;

    protected override ref VoidCallback? Changed => ref OnSkinResaleActivityChanged;

    public void ShowPointStore() => UILobby.Show<PointsStoreUI>(Templates.Find(nameof(PointsStoreUI)));
    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.SkinResaleActivityProbabilityUI, null, null, null);
    public void OnShowResidenceSkinsClicked() => SkinResaleActivityUI.ShowResidenceSkinUI(SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.DiamondDraw));

    public override void RefreshUI()
    {
        // While the reels turn nothing is redrawn, as that would disturb the running draw. OnDrawn
        // asks for the record again, so the page catches up afterwards.
        if (SkinResaleActivity is not { diamondDrawInfo: { } draw } record || m_Reels.IsDrawing()) return;
        Facts.Show(SkinResaleActivityUI.TableInfo(SkinResaleActivityType.DiamondDraw).RuleDesc, record.diamondDrawTime);
        m_Point.Value = $"{draw.drawPoint}";
        m_Reels.Load(LocalResources.SkinResaleDiamondDrawActivityTable, SkinResaleActivityUI.Pieces, SkinResaleActivityUI.IsFirstSide);
        m_Reels.Show(new()
        {
            freeCount = draw.freeCount, onceDrawCost = draw.onceDrawCost, tenDrawCost = draw.tenDrawCost, luckyPoint = draw.luckyPoint,
            luckyPointMax = draw.luckyPointMax,
        }, record.diamondDrawTime);
        // Needs both a skin in the set and its row in the table; otherwise the icon and the figure
        // stay as they are.
        if (SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.DiamondDraw) is [int id, ..] && LocalResources.SkinTable.Find(id) is { } first)
        {
            m_HIcon.Sprite = SpriteSource.Inst.FindSprite(first.ShopIcon);
            m_Reels.m_Neko.Wear(first.HeadSpritePath);
        }
        CollectVoteAwards(record);
    }

    protected override void OnCreated()
    {
        // The reels only know the kind of draw; this builds the request that belongs to this
        // activity.
        m_Reels.Request = static drawType => new HttpRequestSkinResaleDiamondDraw { drawType = drawType };
        (m_Reels.ShowMask, m_Reels.OnDrawn) = (ShowMask, static () => RefreshSkinResaleActivityInfo());
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SeenOffers.MarkSeen(SkinResaleActivityUI.LAST_SKIN_RESALE_DIAMOND_DRAW_OPEN_END_DATE, SkinResaleActivity?.diamondDrawTime);
        m_HasReported = false;
    }

    /// <summary>Has the votes changed into free draws; once a visit, whatever the servers answer.</summary>
    void CollectVoteAwards(HttpResponseSkinResaleActivityInfo record)
    {
        // Sends nothing without awards to change, or outside the time of the draw, including when
        // it was ended early.
        if (m_HasReported || record.voteInfo is not { awardCount: > 0 } || IsActivityEarlyEnd(record.diamondDrawTime)
            || !IsDuringActivity(record.diamondDrawTime)) return;
        // Has to be set before sending. The refresh that follows leads back here through
        // RefreshUI, and while the record still held awards the request would be repeated.
        m_HasReported = true;
        // First the change, then the new record, then the effect on the button for a single draw.
        // The guard drops the effect if the page is no longer shown by then.
        Opening.Send(new HttpRequestSkinResalePlayChangeAnimation(), _ =>
            RefreshSkinResaleActivityInfo(this.WhileShown().Guard(() => m_GiftFX.Copy(m_Reels.m_ButtonOnceState.m_Widget.Owner))));
    }
}
