/*
 * Runs the ghost skin's offer page. Entering it fills the two award tiles, starts the figure's
 * animation, follows ownership changes and asks for fresh data and for unfinished payments.
 * UpdateUI then switches between buying and going to the skin, by ownership alone. Both buttons
 * work on the item whose id the lobby icon holds.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells a ghost skin for real money, and leads its owner to where it is put on.</summary>
public class GhostSkinActivityUI : UIEventListener, IExample
{
    public enum Sale { BuyBtn, GotoBtn }

    const int ActivityGoodsID = 2300001;
    const string PREFKEY = "GhostSkinActivity_Bubble_KEY";

    public DropItemUI m_Award1, m_Award2;

    public UIState<Sale> m_BuySt;
    public SceneObject m_Go2Tip, m_Figure;
    public Text m_TimeText;

    GhostAnimator? m_Animator;

    /// <summary>
    /// Pairs ids with counts by position: one of the skin item, then 120 of item 2. OnEnterUI reads
    /// both entries by index, so the order and length matter.
    /// </summary>
    public static ItemInfo[] Bundle => SkinItems.Zip([GhostSkinActivityIcon.ActivityGhostItemID, 2], [1, 120]);

    public void UpdateUI()
    {
        bool owned = IsOwnedGhostSkin(GhostSkinActivityIcon.ActivityGhostItemID);
        m_BuySt.State = owned ? Sale.GotoBtn : Sale.BuyBtn;
        // The tip is for owners who haven't pressed the button yet; GotoClick stores the flag that
        // ends it.
        m_Go2Tip.SetActive(owned && !GetPrefValue(PREFKEY));
        m_TimeText.Value = "活动时间:" + Settings?.ghostSkinActivityTime.Days();
    }

    public void BuyClick() => PaymentUtility.BuyPack(ActivityGoodsID, Bundle, static () => RefreshGhostSkinInfo());

    /// <summary>A match that still runs goes first.</summary>
    public void GotoClick()
    {
        UILobby.Current?.GoBack();
        SetPrefValue(PREFKEY, true);
        // The steps are nested because each needs the one before: fresh match status, then the
        // lobby, then the panel with the item selected. The jump is handed to TryContinueIngame as
        // a callback, so a match to be resumed is dealt with first.
        RefreshIngameStatus(static () => GameLobbyUI.TryContinueIngame(GamePlayMode.NONE,
            static () => JumpModuleManager.Inst?.JumpModule(OpenModuleType.MessLobby, null, static () =>
                JumpModuleManager.Inst?.JumpModule(OpenModuleType.MessGhostSkinPanel, item: LocalResources.DropItemTable.Get(GhostSkinActivityIcon.ActivityGhostItemID))),
            GameLobbyUI.OnAutoStartGame, GameLobbyUI.OnAutoMatch, null, null, SpecialGameType.DEFAULT));
    }

    public override void OnEnterUI(int param)
    {
        m_Award1.SetInfo(Bundle[0]);
        m_Award2.SetInfo(Bundle[1]);
        // One animator is kept over later openings. If Make gives null, the calls below are
        // skipped and the next opening tries again.
        m_Animator ??= GhostAnimator.Make(LocalResources.DropItemTable.Get(GhostSkinActivityIcon.ActivityGhostItemID).TypeId, m_Figure);
        m_Animator?.SetSpan(8);
        m_Animator?.StartAnimation();
        Opening.Follow(ref OnGhostSkinInfoChange, UpdateUI);
        RefreshGhostSkinInfo();
        PaymentUtility.RestorePay();
        Opening.ReportStay("91", "92");
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("offer", () =>
        {
            m_BuySt.State = Sale.BuyBtn;
            m_Go2Tip.SetActive(false);
        }) { MadeUp = true },
    ];
}
