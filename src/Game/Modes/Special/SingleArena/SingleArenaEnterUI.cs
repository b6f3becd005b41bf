/*
 * Draws the price, hours and prizes of a run from MySingleArenaInfo and sends the purchase.
 * OnEnterUI fetches that info and runs Init, which also claims a first award that waits; later
 * fetches only redraw. OnJoinClick checks the hours and the means, and OnEntered drops the stored
 * info before it jumps to the arena.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Where a run in the single arena is bought, for a ticket or else for diamonds, and what each number of wins would bring.</summary>
public class SingleArenaEnterUI : UIEventListener, IExample
{
    public SingleArenaAwardItem m_AwardItem;
    public SceneObject m_AwardItemGrid;

    /// <summary>From one win on.</summary>
    public Toggle[] m_AwardToggleList = [];
    public Text m_Time, m_AwardTitle, m_ButtonText, m_TicketCount;
    public SceneObject m_DiamondImage, m_TicketImage;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("nine", () => m_AwardToggleList[^1].IsOn = true),
        new("no-ticket", () =>
        {
            MySingleArenaInfo!.ticketCount = 0;
            RefreshUI();
        }) { MadeUp = true },
    ];

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OverDayChecker.OnOverDay, Fetch);
        GetSingleArenaInfo(Opening.Guard(Init));
    }

    public void Init()
    {
        RefreshUI();
        // The next run counts from 0. If the old counts stayed, say 5 wins, the arena page would
        // not see the first win of a new run as new.
        SingleArenaUI.Remember(0, 0);
        // Fetch follows the claim, and it ends in RefreshUI rather than Init, so a claim does not
        // lead to another.
        if (MySingleArenaInfo is { firstAward: true })
            Opening.Claim(new HttpRequestSingleArenaFirstAwardReceive(), static answer => answer.items, Fetch);
    }

    void Fetch() => GetSingleArenaInfo(Opening.Guard(RefreshUI));

    public void RefreshUI()
    {
        if (MySingleArenaInfo is not { } arena) return;
        // Index 0 is the tab for one win, so the third tab, index 2, gives 3. With no tab on,
        // FindLastIndex returns -1, which Max lifts to 0, and the prizes for one win are shown.
        int wins = 1 + Math.Max(Array.FindLastIndex(m_AwardToggleList, static tab => tab.IsOn), 0);
        m_AwardItemGrid.Fill(m_AwardItem, arena.awardList.At(wins)?.items, static (tile, item) => tile.SetInfo(item.itemID, item.itemCount, 0));
        m_AwardTitle.Value = StringUtility.Format(Localization.SingleArenaShowAwardListItemTitleStr, wins);
        m_TicketImage.SetActive(arena.ticketCount > 0);
        m_DiamondImage.SetActive(arena.ticketCount < 1);
        m_ButtonText.Value = $"x{(arena.ticketCount > 0 ? 1 : arena.costDiamonds)}";
        (m_Time.Value, m_TicketCount.Value) = (SingleArenaUI.Hours(arena), NumberText.Of(arena.ticketCount));
    }

    public void OnJoinClick()
    {
        if (MySingleArenaInfo is not { } arena) return;
        // While a ticket is held, the || leaves IsDiamondEnough uncalled; diamonds are looked at
        // only without one.
        if (!SingleArenaUI.IsOpen(arena)) UILobby.Current?.ShowTips(Localization.SingleArenaEnterTimeOut);
        else if (arena.ticketCount > 0 || ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, arena.costDiamonds))
            Opening.OnceForPlayer(new HttpRequestSingleArenaEnter(), answer => OnEntered(arena, answer.success));
    }

    public void OnCloseClick() => Owner.Get<UIPage>()?.GoBack();

    void OnEntered(HttpResponseSingleArenaInfo paid, bool success)
    {
        if (!success)
        {
            UILobby.Current?.ShowTips(Localization.SingleArenaEnterError);
            return;
        }
        // The info held at the click tells how the run was paid: fewer than one ticket there means
        // diamonds.
        if (paid.ticketCount < 1) DataAnalytics.Buy("SingleArenaTicket", 1, paid.costDiamonds);
        // What is stored tells of the time before the run.
        MySingleArenaInfo = null;
        // The answer can arrive after the page has closed. Then the purchase still counts, but the
        // player is told so and not moved.
        if (Opening.Ended)
        {
            // No purse in the lobby shows that the ticket is gone.
            UILobby.Current?.ShowTips("已经报名了，随时来打擂台");
            return;
        }
        OnCloseClick();
        RefreshPlayerInfo();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.SingleArena);
    }
}
