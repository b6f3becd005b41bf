/*
 * Leads from the battle royale lobby to its matches, pages and popups. StartSingle and StartTeam
 * both go through Start, which runs their opening step only once StartGate has passed them, the
 * mode is unlocked and its hours are running. The other buttons open a popup or page directly, or
 * go through JumpModuleManager.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What its buttons lead to.
public partial class MessLobbyMainUI : IExample
{
    const int c_AmongFriends = 1;

    public UIPopup m_BattleRoyaleMatchUI, m_MessSkillHelpUI, m_MessAwardUI;
    public UIPage m_TeamBRRoomUI, m_TBGradeRankUI;

    /// <summary>
    /// True means locked. Without settings the grade asked for is 0.
    /// </summary>
    public static bool CheckIsLock(GamePlayMode mode) => !GameModeElement.CheckGrade(mode, Settings?.messUnlockGrade ?? 0, SpecialGameType.DEFAULT);

    public void StartSingle() => Start(Settings?.messTime, () =>
    {
        FriendInvitePanel.Inst?.ClearAll();
        UILobby.Current?.Popup(m_BattleRoyaleMatchUI);
    });

    public void StartTeam() => Start(Settings?.teamBRTime, () =>
    {
        FriendInvitePanel.Inst?.ClearAllUnionMatchInvite();
        if (UILobby.Show<TeamBRRoomUI>(m_TeamBRRoomUI.Owner) is not { } room) return;
        room.OfflineInitialize();
        room.SetSpecialType(SpecialGameType.DEFAULT);
    });

    public void ShowSkillHelp() => UILobby.Current?.Popup(m_MessSkillHelpUI);

    /// <summary>Begins with the form that has a chest to open.</summary>
    public void OnOpenAward() => UILobby.Current?.Popup(m_MessAwardUI, CheckBRAward() && !CheckMessAward() ? MessAwardUI.Team : 0);

    public void OnTBGradeRankUI()
    {
        // Whoever follows somebody begins at the friends' tab; otherwise the static index keeps
        // its last value.
        if (Follows?.friendIDs is { Length: > 0 }) RanksUI.RanksTopTabPageIndex = c_AmongFriends;
        UILobby.Current?.GoToPage(m_TBGradeRankUI);
    }

    public void OnTBSkillUI() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.MessSkill);
    /// <summary>
    /// The shop expects its offers to have been asked for before it opens, hence the request with
    /// the jump.
    /// </summary>
    public void OnCardBagBtnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.BRCardBagShop);
    public void OnTBGhostSkin() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.MessGhostSkinPanel);

    public void OnTurnableBtnClick()
    {
        SetRedPointToday();
        RefreshTicketValueUI();
    }

    /// <summary>
    /// The switch to the battle royale part waits for onShow, since it looks up MySpaceUI on the
    /// page that is current by then.
    /// </summary>
    public void OpenMySpace() =>
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.MySpace, onShow: static () =>
            UILobby.Current?.CurrentPage()?.Owner.Get<MySpaceUI>()?.GotoMySpaceMess());

    void Start(ActivityTime2? hours, VoidCallback open) => StartGate.Pass(GamePlayMode.NONE, Opening.Guard(() =>
    {
        // Checked inside the callback, so lock and hours are judged after the gate, not at the
        // press. Null hours open nothing.
        if (!CheckIsLock(GamePlayMode.BATTLEROYALE) && hours != null && IsOpen(hours.beginDate, hours.continuedTime)) open();
    }));

    void IExample.ShowExample()
    {
        SetPrefValue(FristKey, true);
        // The help may still be pending or already open, so the call is cancelled and then any
        // present popup is closed.
        Opening.Cancel(ShowFirstHelp);
        if (UILobby.Current?.CurrentPopup() is { } rules) rules.GoBack();
    }
}
