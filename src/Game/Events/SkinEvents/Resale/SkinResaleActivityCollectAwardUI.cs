/*
 * Shows the skins of the collect award with their ownership, and lets the award be claimed when
 * the servers say so. RefreshUI draws from the shared resale record and the table row, and runs
 * again when the record changes. Claiming refreshes the assets and the record, so the new state
 * comes back through that event rather than being set here.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>An award for owning the whole family.</summary>
public class SkinResaleActivityCollectAwardUI : RecordTab
{
    /// <summary>As the servers count them.</summary>
    public enum Award { Lacking, Claim, Claimed }

    public SceneObject m_TargetSkins;
    public SkinResaleTargetItem m_Target;
    public DropItemUI m_AwardItem;
    public UIState<Award> m_AwardState;
    public Hero m_Hero;

    protected override ref VoidCallback? Changed => ref OnSkinResaleActivityChanged;

    public override void RefreshUI()
    {
        // Without a record or its collect part, the page keeps what it showed.
        if (SkinResaleActivity is not { allCollectedInfo: { } info } record) return;
        SkinResaleActivitysTableInfo row = SkinResaleActivityUI.TableInfo(SkinResaleActivityType.CollectAward);
        int[] skins = SkinResaleActivityUI.SkinsOf(SkinResaleActivityType.CollectAward);
        Facts.Show(row.RuleDesc, record.allCollectedTime);
        m_TargetSkins.Fill(m_Target, skins, static (item, id) => item.SetInfo(id));
        // The first skin of the set stands for all of them; with an empty set the figure stays as
        // it was.
        if (skins is [var first, ..]) m_Hero.Wear(LocalResources.SkinTable.Get(first).HeadSpritePath);
        // The side that won decides which list of awards applies, and only its first entry is
        // shown.
        if ((SkinResaleActivityUI.IsFirstSide ? row.Awards1 : row.Awards2) is [var award, ..]) m_AwardItem.SetInfo(award);
        // The servers' number is cast directly, so the enum's order has to match it.
        m_AwardState.State = (Award)info.receiveStatus;
    }

    public void OnReceiveClicked()
    {
        // Goes by the state last drawn. When there is nothing to claim, the player is asked
        // whether to go to the diamond draw, where skins can be won.
        if (m_AwardState.State != Award.Claim)
        {
            UILobby.Ask(Localization.NeedCollectAllSkin,
                Opening.Guard(() => Owner.GetAbove<SkinResaleActivityUI>()?.JumpToPage(SkinResaleActivityType.DiamondDraw)), yes: Localization.GetPendant);
            return;
        }
        Opening.OnceForPlayer(new HttpRequestSkinResaleAllCollectedReceiveAward(), static answer =>
        {
            RefreshAssetsInfo();
            RefreshSkinResaleActivityInfo();
            // A missing list is shown as an empty one.
            Presentation.Show(answer.awards ?? [], null);
        });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Remembers this period's time as seen under the tab's own key.
        SeenOffers.MarkSeen(SkinResaleActivityUI.LAST_SKIN_RESALE_COLLECT_AWARD_OPEN_END_DATE, SkinResaleActivity?.allCollectedTime);
        RefreshSkinResaleActivityInfo();
    }
}

public class SkinResaleTargetItem : Component
{
    public DropItemUI m_Tile;
    public SceneObject m_GotMark, m_NotOwnMark;

    /// <summary>A skin on loan doesn't count for the award.</summary>
    public void SetInfo(int skinID)
    {
        // Only permanent ownership counts, and the two marks are opposites, so exactly one of them
        // is on.
        bool owned = HasForeverOfSkin(skinID);
        m_Tile.SetInfo(SkinItems.ForGood(skinID), 1);
        m_GotMark.SetActive(owned);
        m_NotOwnMark.SetActive(!owned);
    }
}
