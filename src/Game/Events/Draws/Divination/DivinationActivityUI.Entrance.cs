/*
 * Draws the page that comes before a divination run and answers its buttons. DrawEntrance sets the
 * start button, the prizes and the skin's progress from m_EntranceInfo and the player's pieces,
 * greets the player if the session is new, and allows touches again. Starting a run sends a
 * request and then reloads the UI, while composing buys the skin with its pieces. LoadResultList
 * fills the list of other players' results separately, through its own request.
 */
using GameMessages;
using RezeDoZe;
using static Game.LocalPlayerDatabase;

namespace Game;

// Before a run: the prizes, the skin that their pieces make, and how the others fared.
public partial class DivinationActivityUI
{
    const string LAST_ENTER_DIVINATION_ACTIVITY_SESSION = nameof(LAST_ENTER_DIVINATION_ACTIVITY_SESSION);
    const int c_Tasks = 1;
    const float c_SmallestFill = .05f;

    public UIPage m_DiamondStoreUI;
    public UIPopup m_DivinationTaskUI;
    public GainNewRoleUI m_GainNewRoleUI;

    UI_EntranceUI Entrance => m_MainUI.m_EntranceUI;

    /// <summary>
    /// Awards whose item isn't in the table give null, which OfType leaves out, so callers get only
    /// real items.
    /// </summary>
    static IEnumerable<DropItem> Showcase =>
        (m_EntranceInfo.awards ?? []).Select(static prize => LocalResources.DropItemTable.Find(prize.itemID)).OfType<DropItem>();

    public void OnDiviningButtonClicked()
    {
        // A free run needs no ticket; otherwise at least one must be there, or only the tip
        // appears.
        if (!m_EntranceInfo.free && m_EntranceInfo.ticketCount < 1) UILobby.Current?.ShowTips(Localization.DivinationTicketNoEnough);
        else Send(new HttpRequestDivinationActivityStart(), _ => ReLoadUI(static () => ModuleStatusTip.Inst?.RefreshStatus()));
    }

    public void OnRechargeClicked()
    {
        if (!PaymentUtility.CheckOpen()) return;
        ReportClickEvent("57");
        UILobby.Current?.GoToPage(m_DiamondStoreUI);
    }

    public void OnComposeClicked()
    {
        // Copied because the callback runs after the purchase, and the skin shown then must be the
        // one that was bought.
        int skinID = m_AwardSkinID;
        if (GetSkinForeverDropItem(skinID) is { } skin)
            BuySkin(skin.Id, StoreData.BuyStoreTypeOfPiece, () => Presentation.OutsideMatch(() =>
                GainNewRoleUI.ShowGainNewRole(m_GainNewRoleUI, skinID, static () => DressLevelManager.Inst.TryShowLevelUpAnimation())));
    }

    public void OnTaskClicked() => UILobby.Current?.Popup(m_DivinationTaskUI);

    public void LoadResultList()
    {
        // The results are fetched only in the RESET state, and an answer without a list leaves the
        // rows as they are.
        if (m_RoomInfo.state != DivinationState.RESET) return;
        Opening.SendNoWait(new HttpRequestDivinationActivityResultList(), answer =>
        {
            if (answer.results == null) return;
            Entrance.m_PlayerResultList.Fill(Entrance.m_PlayerResultItem, answer.results, static (row, result) =>
            {
                row.m_ResultState.State = result.result;
                row.m_Text.Set(("level", result.level), ("name", StringUtility.AsText(result.name)));
            });
        });
    }

    public void RefreshResourcesUI()
    {
        m_MainUI.m_DiamondCount.m_Text.Value = StringUtility.FormatAmount(PlayerInfo?.diamonds ?? 0);
        m_MainUI.m_ReviveCardCount.m_Text.Value = $"{m_EntranceInfo.revivedCardCount}";
        m_MainUI.m_TicketCardCount.m_Text.Value = $"{m_EntranceInfo.ticketCount}";
    }

    public void RefreshTaskRedPoint() => Entrance.m_TaskRedPoint.SetActive(ModuleStatusTip.Inst?.GetRedPoint(ModuleType.DIVINATION_ACTIVITY, c_Tasks) == true);

    void DrawEntrance()
    {
        Entrance.m_DiviningButton.Show(m_EntranceInfo.free ? DivinationEnumDiviningButtonTextState.FreeDivination
            : DivinationEnumDiviningButtonTextState.Divination);
        Entrance.m_RedPoint.SetActive(m_EntranceInfo.free || m_EntranceInfo.ticketCount > 0);
        RefreshTaskRedPoint();
        // Skin pieces are left out here because DrawSkin shows them in the progress bar. Zip stops
        // at the shorter side, so surplus prizes don't appear and surplus slots keep what they
        // had.
        foreach ((UI_ShowAwardItem slot, DropItem item) in Entrance.m_AwardList.Zip(Showcase.Where(static item => item.Type != DropItemType.SkinPiece)))
        {
            slot.m_Icon.Sprite = IconOf(item) ?? slot.m_Icon.Sprite;
            slot.m_TipsHolder.SetTips(item.Id);
        }
        DrawSkin();
        Welcome();
        // Lifts the block that OnCardOpened may have set before this page was reached.
        MainUITouchable(true);
    }

    void DrawSkin()
    {
        UI_SkinCollectBar bar = Entrance.m_ProgressBar;
        int pieces = PiecesOf(m_AwardSkinID), needed = PiecesNeeded(m_AwardSkinID);
        Entrance.m_SkinLoader.SetSkinID(m_AwardSkinID, 0, 0, 0, 0);
        Entrance.m_OwnMark.SetActive(HasForeverOfSkin(m_AwardSkinID));
        // The bar and the own mark exclude each other: a skin owned forever has nothing left to
        // collect.
        bar.Owner.SetActive(!HasForeverOfSkin(m_AwardSkinID));
        (bar.m_Value.Value, bar.m_TextureLoader.Sprite) = ($"{pieces}/{needed}", PieceIcon);
        // At least a twentieth is filled, so the bar can be seen even without a single piece.
        bar.m_Fill.FillAmount = Math.Max(UIProgressBar.Share(pieces, needed), c_SmallestFill);
        bar.m_ComposeButton.Owner.SetActive(pieces >= needed);
    }

    void Welcome()
    {
        // With 4 stored, session 4 stops here, while session 5 is stored and greeted. Storing it
        // first means that later redraws in the same session don't open the greeting again.
        if (GetPrefValueInt(LAST_ENTER_DIVINATION_ACTIVITY_SESSION) >= m_EntranceInfo.sessionNumber) return;
        SetPrefValue(LAST_ENTER_DIVINATION_ACTIVITY_SESSION, m_EntranceInfo.sessionNumber);
        Result.m_WelcomeSession.Set(("count", m_EntranceInfo.sessionNumber));
        Result.m_desc.Set(("skinName", LocalResources.SkinTable.Get(m_AwardSkinID).Name));
        ShowResult(DivinationEnumResultPageUIState.WelCome);
    }
}
