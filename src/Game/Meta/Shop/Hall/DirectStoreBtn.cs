/*
 * Shows or hides the store's button in the lobby and its red point. OnEnabled ties a timer and
 * three listeners to the scope of WhileShown. The timer rechecks only whether the store is open,
 * while the red point follows events.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's door to the store.</summary>
public class DirectStoreBtn : Component
{
    public SceneObject m_Root, m_RedPoint;

    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.DirectStore);

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Every(.1f, 1, UpdateIcon);
        shown.Listen(ref OverDayChecker.OnOverDay, AskForGifts);
        shown.Listen(ref OnClothStoreInfoChanged, UpdateRedPoint);
        shown.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateRedPoint);
        UpdateIcon();
        UpdateRedPoint();
        // Must follow UpdateIcon, because AskForGifts does nothing while m_Root is hidden.
        if (MyClothStoreInfo == null) AskForGifts();
    }

    /// <summary>
    /// A missing player or missing settings make the comparison false.
    /// </summary>
    static bool SellsClothes => PlayerInfo?.bestGrade >= Settings?.clothUnlockGrade;

    void AskForGifts()
    {
        if (m_Root.ActiveSelf && SellsClothes) GetClothStoreInfo();
    }

    void UpdateIcon() => m_Root.SetActive(PlayerInfo?.bestGrade >= Settings?.DirectStoreGrade && IsDuringActivity(Settings?.DiretShopTime)
        && LocalResources.DirectTabConfigTable.Exists(DirectStoreTabItem.IsUnlocked));

    /// <summary>
    /// The grade for clothes restricts only the free gift; a card award shows the point without it.
    /// </summary>
    void UpdateRedPoint() => m_RedPoint.SetActive(SellsClothes && DirectStoreUI.HasFreeClothGift || DirectStoreUI.HasCardAward);
}
