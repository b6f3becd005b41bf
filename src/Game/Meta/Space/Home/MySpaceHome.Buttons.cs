/*
 * Handles the clicks on a space's first tab. The handlers take their target from PlayerID and
 * ShownInfo, so the same button can serve the player's own space and a visited one, and several
 * branch on IsMine or IsOtherPlayer for that. They keep no state of their own in the class; what
 * has to last, the frames already seen, goes into Store. Which buttons can be clicked at all is
 * mostly decided by ShowButtons and ShowBadges at each redraw.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public partial class MySpaceHome
{
    /// <summary>
    /// Follows the role ID in the Store key, so each account on a device has its own list of seen
    /// frames.
    /// </summary>
    const string HasNewHeadBoxTips = "HasNewHeadBoxTips";
    const string c_PermissionReason = "为了在个人空间正常发送和收听空间录音，需要获取录音权限和存储读写权限。若您已拒绝授权，请到 设置-> 应用管理 ->Tarnvale，打开权限。";

    public UIPage m_HeadPanel, m_AccountManageUI;
    public UIPopup m_VisitorUI, m_FriendshipList;
    public UILobbyElement m_ChangeAccountNameUI, m_UnionSearchResultUI;
    public MySpaceSendGiftChooseUI m_MySpaceSendGiftChooseUI;

    public void CopyPlayerName() => Copy(ShownInfo?.publicInfo?.name ?? "");
    public void CopyRoleID() => Copy($"{PlayerID}");

    public void OnClickWitness() => Follow(Event.WITNESS, JoinType.JOIN_WITNESS);
    public void OnClickJoinRoom() => Follow(Event.JOIN_ROOM, JoinType.JOIN_NORMAL);

    /// <summary>Tells a visitor why there is nothing to watch.</summary>
    public void ShowNotInGameTips()
    {
        // ShowButtons has set m_Watch by the same play mode. A jackpot match hides it although the
        // player is in a game, hence the tip of its own below.
        if (!IsOtherPlayer || m_Watch.ActiveSelf) return;
        UILobby.Current?.ShowTips(ShownInfo?.inGamePlayMode == (int)GamePlayMode.JACKPOT ? Localization.JackpotCantWatch : Localization.TipsNotInGame);
    }

    public void OnChangeDescription()
    {
        // Text equal to the saved description sends no request; a missing description counts as
        // empty.
        if (IsOtherPlayer || m_Description.Value == (ShownInfo?.description ?? "")) return;
        ChangeDescription(m_Description.Value, this.WhileShown().Guard(MarkDirty));
    }

    public void OnChangeAccountName() => UILobby.Current?.Open(m_ChangeAccountNameUI);
    public void OnAccountManageClicked() => UILobby.Current?.GoToPage(m_AccountManageUI);
    public void OnClickVisitorBtn() => UILobby.Current?.Popup(m_VisitorUI);

    /// <summary>Opens on the frames when one of them is owned that wasn't at the last opening.</summary>
    public void OnClickHeadIcon()
    {
        // When the panel doesn't open, the method ends before the stored list is touched, so the
        // new frame still counts as new next time.
        if (IsOtherPlayer || UILobby.Show<HeadPortraiPanel>(m_HeadPanel.Owner) is not { } panel) return;
        string key = LocalDataCenter.MyRoleID + HasNewHeadBoxTips;
        string[] owned = Array.ConvertAll(PlayerInfo?.headBoxesOwned ?? [], static box => $"{box.id}");
        // With "3|7|" stored and 3, 7 and 9 owned, 9 is left over, so "3|7|9|" is written and the
        // frames open. The empty piece after the last bar matches no ID. A frame that has been
        // lost leaves nothing over and so doesn't rewrite the list.
        if (owned.Except(Store.Get(key, "").Split('|')).Any())
        {
            Store.Set(key, string.Concat(owned.Select(static id => id + "|")));
            panel.m_PanelPage.SetSelectedTabIndex(HeadPortraiPanel.HeadBoxTab);
        }
        else if (HasNews(ModuleType.NEW_HEAD_ICON)) panel.m_PanelPage.SetSelectedTabIndex(HeadPortraiPanel.HeadIconTab);
    }

    public void OnRecordClick() => AndroidSDKAdapter.Instance?.CheckAndGrantPermission(
        ["android.permission.RECORD_AUDIO", .. PhotoAlbum.StoragePermissions], [c_PermissionReason], result =>
        {
            // The answer may come after the page is gone or shows somebody else, so both are
            // tested again before the recording window opens.
            if (result == 0 && this.Alive() && !IsOtherPlayer)
                ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.Recording, null, static () => RefreshAssetsInfo(), null);
        });

    public void OnClickInviteJoinUnion() => this.WhileShown().OnceForPlayer(new HttpRequestInviteJoinUnion { playerID = PlayerID },
        static _ => UILobby.Current?.ShowTips(Localization.TipsUnionInviteSuccess));

    public void OnClickUnionBtn() => SearchUnionResultUI.Open(Opening, ShownInfo?.curUnionID ?? 0, m_UnionSearchResultUI.Owner);

    public void OnClickGiftNumBtn()
    {
        if (IsMine) Page?.GotoTab(SpaceTab.Gifts);
        else MySpaceSendGiftChooseUI.ShowSendGiftChooseUI(m_MySpaceSendGiftChooseUI, PlayerID, ShownInfo?.publicInfo?.name ?? "");
    }

    public void OnClickDressLevel()
    {
        if (IsMine) JumpModuleManager.Inst?.JumpModule(OpenModuleType.DressLevelGuides);
        else Page?.GotoTab(SpaceTab.Dress);
    }

    public void OnFriendshipListButtonClicked()
    {
        // Kept from before the request, so that the ID and the answer belong to the same player
        // even if the space has changed meanwhile.
        uint roleID = PlayerID;
        Opening.Send(new HttpRequestPlayerInfo { requestRoleID = roleID }, info =>
            UILobby.Current?.ShowUI(m_FriendshipList, HistoryList.About(roleID, info.publicInfo)));
    }

    /// <param name="use">The button is that of the worn title, so without one it does nothing.</param>
    public void OnMySpaceTitleButtonClick(bool use)
    {
        if (!use || LocalDataCenter.GetParam(ShownInfo?.publicInfo, PublicParamType.UseTitle) > 0) Page?.GotoMySpaceTitle();
    }

    static void Copy(string text)
    {
        ClipboardTool.CopyToSystemClipboard(text);
        UILobby.Current?.ShowTips(Localization.CopySuccess);
    }

    /// <summary>Goes into the player's match, and reports from which page the way led there.</summary>
    void Follow(Event deed, JoinType join)
    {
        // From "RanksUI" the report carries "2"; a page that isn't listed gives null and no
        // report, but the match is entered all the same.
        string? source = UILobby.Current?.GetTopStateCurrentPage()?.Owner.Name switch { "SocialUI" => "1", "RanksUI" => "2", "WitnessUI" => "6", _ => null };
        if (source != null) ReportEvent(deed, source, "");
        FriendsMatch.Enter(PlayerID, join);
    }
}
