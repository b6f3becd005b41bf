/*
 * Fills a player's card in two steps. SetInfo draws at once what the caller hands over, and
 * decides by the player, a running match and the place of opening which buttons show. ShowDetails
 * clears the rest, then runs again when the requested details arrive. The card can be filled again
 * for another player, so m_RoleID is set before the helpers that read it, and parts without data
 * are hidden or emptied.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A player's card: who they are, their snake and photos, and what can be done with them from where it was opened.</summary>
public partial class PlayerDetailUI : UIEventListener, IExample
{
    public enum Watching { Watch, NotInGame }

    public PlayerInfoUI m_PlayerInfo;
    public PlayerSpaceButton m_PlayerSpaceButton, m_PhotoSpaceButton, m_DressSpaceButton;
    public FollowStateItem m_FollowStateItem;
    public FollowChat m_FollowChat;
    public FlowerButton m_FlowerButton;
    public Text m_PersonalitySignTxt, m_UnionName;
    public SceneObject m_PersonalitySignPlaceholder, m_UnionInfo;
    public Button m_UnionBtn;
    public Image m_UnionIcon;
    public SlitherPreviewUI m_PreviewUI;
    public HomeLandRank m_HomeLandRank;
    public ShieldChatButton m_ShieldChatButton;
    public TeamInviteButton m_TeamInviteButton;
    public CustomRoomInviteBtn m_CustomRoomInviteBtn;
    public TeamBRInviteButton m_TeamBRInviteButton;
    public AudioUI m_Audio;
    public Text m_PlayNumTxt;

    public UIState<Watching> m_WatchStates;

    /// <summary>Without it a guild can't be looked at.</summary>
    public UIPopup m_UnionSearchResultUI;

    uint m_RoleID;
    int m_UnionID;

    public uint RoleID => m_RoleID;

    public void SetInfo(PlayerPublicInfo info, uint roleID, bool isNpc, OpenPlayerPublicType type, int unionID, string unionIcon,
        string unionName, int bestGrade)
    {
        m_RoleID = roleID;
        // An NPC or the own player is not other, and so blocked. During a match another player is
        // blocked as well, yet other stays true: the flower button shows, while the space, talk,
        // guild and invitation buttons are off.
        bool other = !isNpc && !LocalDataCenter.IsMyRoleID(roleID), blocked = !other || GameRuntimeMP.InGame;
        bool spaceAllowed = !blocked && type != OpenPlayerPublicType.SendFlower && JumpModuleManager.CanGoFromLobby;
        m_PlayerInfo.UseOtherPlayerInfo(info, roleID);
        m_FollowStateItem.SetFollowInfo(roleID, info.name, isNpc);
        // Null takes away the handler that was set for a player shown before.
        m_FollowChat.OnClickedBtn = spaceAllowed && RelayLink.IsUnlocked ? () => Talk(info) : null;
        m_FollowChat.SetFollowInfo(roleID, isNpc);
        m_FlowerButton.Owner.SetActive(other && (GameRuntimeMP.InGame || type == OpenPlayerPublicType.SendFlower));
        m_FlowerButton.SetFlowerInfo(roleID, info.name, false);
        m_HomeLandRank.SetInfo(info, spaceAllowed, roleID);
        ShowSpaceButtons(info, spaceAllowed);
        ShowUnion(unionID, unionIcon, unionName, spaceAllowed);
        ShowChatButtons(info, bestGrade, !blocked && type == OpenPlayerPublicType.ChatStatusTips);
        ShowDetails(null);
        // ShowDetails doesn't check whom an answer is about, so the scope is renewed to end the
        // request for the player shown before.
        this.RenewScope().Send(new HttpRequestPlayerDetaiInfo { requestRoleID = roleID }, ShowDetails);
    }

    public void OnClickWitness() => JumpModuleManager.GoFromLobby(() => FriendsMatch.Watch(m_RoleID));
    public static void ShowNotInGameTips() => UILobby.Current?.ShowTips(Localization.TipsNotInGame);

    public void OnClickUnionBtn() => SearchUnionResultUI.Open(Opening, m_UnionID, m_UnionSearchResultUI.Owner);

    protected override void OnCreated()
    {
        m_PlayerSpaceButton.OnClickedSpace = m_DressSpaceButton.OnClickedSpace = Close;
        m_PhotoSpaceButton.OnClickedSpace = () =>
        {
            // Set before the card closes, so that the photo page can start at the photo seen here.
            MyPhotoUI.TargetSelectedIndex = ShownPhoto;
            Close();
        };
        m_UIPageSelector.OnPageChanged.Add(OnPageChange, this);
    }

    void Close() => Owner.Get<UIPopup>()?.GoBack();

    void Talk(PlayerPublicInfo friend)
    {
        Close();
        RelayChatButton.Inst?.TalkTo(m_RoleID, friend);
    }

    void ShowSpaceButtons(PlayerPublicInfo info, bool allowed)
    {
        foreach (PlayerSpaceButton button in new[] { m_PlayerSpaceButton, m_PhotoSpaceButton, m_DressSpaceButton })
        {
            // -1 is no place in the list of fans, so a press leaves the marks of new fans alone.
            button.SetPlayerID(m_RoleID, -1, info);
            button.Owner.SetActive(allowed);
        }
    }

    /// <summary>From the chat a player can be blocked, or asked into the room that one is in.</summary>
    void ShowChatButtons(PlayerPublicInfo info, int bestGrade, bool fromChat)
    {
        m_ShieldChatButton.Owner.SetActive(fromChat);
        m_ShieldChatButton.SetShielChatInfo(m_RoleID);
        m_ShieldChatButton.SetShieldButtonState();
        bool inRoyaleRoom = UILobby.Current?.IsCurrentPage<TeamBRRoomUI>() == true;
        bool inCustomRoom = CustomRoomContext.instance != null;
        // Somebody who is in the team's or the custom room already needs no invitation.
        bool isHere = TeamplayRoomContext.Current?.memberLookup.ContainsKey(m_RoleID) == true
            || CustomRoomContext.instance?.roomMembers.ContainsKey(m_RoleID) == true;
        bool mayInvite = fromChat && !isHere;
        m_CustomRoomInviteBtn.Owner.SetActive(mayInvite && inCustomRoom);
        m_CustomRoomInviteBtn.SetPublicInfo(info, m_RoleID);
        // A missing PlayerInfo or Settings makes the comparison false, which hides the button. A
        // custom or royale room rules the team invitation out.
        m_TeamInviteButton.Owner.SetActive(mayInvite && !inCustomRoom && !inRoyaleRoom && PlayerInfo?.publicInfo?.grade >= Settings?.teamplayUnlockGrade);
        m_TeamInviteButton.SetPublicInfo(info, m_RoleID);
        // This checks the own best grade; the bestGrade passed on below is the other player's.
        m_TeamBRInviteButton.Owner.SetActive(mayInvite && inRoyaleRoom && PlayerInfo?.bestGrade >= Settings?.messUnlockGrade);
        m_TeamBRInviteButton.SetPublicInfo(info, m_RoleID, bestGrade);
    }

    void ShowUnion(int id, string icon, string name, bool mayOpen)
    {
        m_UnionID = id;
        m_UnionInfo.SetActive(id > 0);
        // Without a guild the block is hidden, and the rest needn't be filled.
        if (id < 1) return;
        m_UnionBtn.Enabled = mayOpen && m_UnionSearchResultUI != null;
        (m_UnionName.Value, m_UnionIcon.Sprite) = (name, GuildSigns.Crest(icon));
    }

    /// <summary>Null while the answer is on its way, so that nothing of the last player stays.</summary>
    void ShowDetails(HttpResponsePlayerDetaiInfo? details)
    {
        // Null empties the photos too, without the text for an empty album, since nothing is known
        // yet.
        ShowPhotos(details);
        m_PersonalitySignTxt.Value = details?.description ?? "";
        // The placeholder waits for the answer: details that are still null don't mean an empty
        // signature.
        m_PersonalitySignPlaceholder.SetActive(details != null && string.IsNullOrEmpty(details.description));
        m_Audio.Owner.SetActive(RemoteTexture.IsAddress(details?.mySpaceAudio?.uploadUrl));
        m_Audio.SetData(m_RoleID, details?.mySpaceAudio);
        // Relies on the SetActive above: the count shows when the sound has an address.
        m_PlayNumTxt.Value = m_Audio.Owner.ActiveSelf ? Localization.PlayNumTxt + details?.audioPlayNum : "";
        m_WatchStates.m_Widget.Owner.SetActive(!GameRuntimeMP.InGame);
        // Details that are still on their way count as not in game.
        m_WatchStates.State = details != null && LocalDataCenter.CanWitness(details.gamePlayMode) ? Watching.Watch : Watching.NotInGame;
        m_PreviewUI.Owner.SetActive(details?.curDressInfo != null);
        if (details?.curDressInfo is not { } worn) return;
        // A curClothID from 1 on wins over the worn skin: with curClothID 7 and skinID 12 the
        // preview shows 7, with curClothID 0 it shows 12.
        int look = details.curClothID >= 1 ? details.curClothID : worn.skinID;
        m_PreviewUI.PreviewSkins(look, worn.pendantID, worn.ornamentID, worn.tailPipeID, worn.wingsID, worn.bodyID);
    }

    void IExample.ShowExample() => ShowExample(FollowType.FRIENDS, OpenPlayerPublicType.None);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("chat", () => ShowExample(FollowType.FOLLOWNOTFRIEND, OpenPlayerPublicType.ChatStatusTips)),
        new("flower", () => ShowExample(FollowType.SUBSCRIBE, OpenPlayerPublicType.SendFlower)),
    ];

    /// <summary>
    /// Fetches a friend, requests the player info and hands it to SetInfo, as a press on a
    /// PlayerSpaceButton does.
    /// </summary>
    void ShowExample(FollowType among, OpenPlayerPublicType type) => ExampleFriend.Fetch(Opening, friend =>
        Opening.Send(new HttpRequestPlayerInfo { requestRoleID = friend.roleID },
            all => SetInfo(all.publicInfo, friend.roleID, false, type, all.curUnionID, all.curUnionIcon, all.curUnionName, all.bestGrade)), among);
}
