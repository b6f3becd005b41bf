/*
 * Turns one guild message into at most one action. SetUp matches the message's custom chat, sets
 * the look and tells whether there is a button at all. Flower and voice news hand their data to
 * m_Flower and m_Voice; the rest go through Offer, which stores the action that OnClick runs. The
 * order of the cases matters, because the first that fits wins.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The button beside a guild member's news: it sends a flower, shows a photo or a mood, plays a voice, or joins a team or a guild.</summary>
public class UnionChatButton : Component
{
    public enum Look { Go, Flower, Voice }

    public UIState<Look> m_Look;
    public Text m_Label;
    public FlowerButton m_Flower;
    public AudioUI m_Voice;
    public TeamplayRoomContext m_TeamplayRoomContext;

    Action? m_Click;

    /// <summary>False for a message that has no button.</summary>
    public bool SetUp(ConversationMessageData message, CustomChat? chat)
    {
        uint roleID = message.roleID;
        switch (chat)
        {
            case { chatType: ChatType.JOIN_UNION or ChatType.NEW_GRADE or ChatType.NEW_SKIN }:
                m_Look.State = Look.Flower;
                m_Flower.SetFlowerInfo(roleID, message.playerInfo?.name ?? "", npc: false);
                return true;
            // The seconds are cast to uint, so a negative number must not match: -1 would become a
            // length of over four billion. A message that fails the pattern goes on to the later
            // cases.
            case { chatType: ChatType.NEW_VOICE, parameter: [>= 0 and var seconds, ..], stringParameter: [{ } address, ..] }:
                m_Look.State = Look.Voice;
                m_Voice.SetData(roleID, new AudioUploadInfo { timeSec = (uint)seconds, uploadUrl = address });
                return true;
            case { chatType: ChatType.NEW_PICTURE }: return Offer(Localization.UnionChatLook, () => OpenSpace(roleID, SpaceTab.Album));
            case { chatType: ChatType.NEW_FEELING }: return Offer(Localization.UnionChatLook, () => OpenSpace(roleID, SpaceTab.Home));
            // Stands before the UNION_RECRUIT case, so that a message with this horn type leads to
            // Horns.ShowGuild and not to the general guild search.
            case not null when message.hornType == HornType.UnionRecruit:
                return Offer(Localization.UnionChatLook, () => Horns.ShowGuild(message, this.WhileShown()));
            case { chatType: ChatType.UNION_RECRUIT }:
                return Offer(Localization.UnionChatJoin, static () => JumpModuleManager.GoFromLobby(UnionButton.FindGuild));
            // The pattern proves that three numbers and two strings that aren't null exist before
            // they are used. The sender's own invitation fails the guard and ends in the default
            // case, without a button.
            case { chatType: ChatType.UNION_TEAM_INVITE, parameter: [var team, var port, var time, ..], stringParameter: [{ } ip, { } key, ..] }
                when !LocalDataCenter.IsMyRoleID(roleID):
                return Offer(Localization.UnionChatJoin, () => JoinTeam(new InviterInfo
                {
                    teamID = team, roleID = roleID, teamServerIP = ip, teamServerPort = port, roomAuthKey = key, time = time,
                }));
            default: return false;
        }
    }

    public void OnClick() => m_Click?.Invoke();

    bool Offer(string label, Action click)
    {
        (m_Label.Value, m_Click) = (label, click);
        m_Look.State = Look.Go;
        return true;
    }

    void OpenSpace(uint roleID, int tab) => JumpModuleManager.GoFromLobby(() =>
    {
        // The player's own space opens at once, with 0 for the id and no answer. For anyone else
        // the player info is requested first, and the space opens when it arrives.
        if (LocalDataCenter.IsMyRoleID(roleID)) MySpaceUI.Open(0, null, tab);
        else this.RenewScope().Send(new HttpRequestPlayerInfo { requestRoleID = roleID }, answer => MySpaceUI.Open(roleID, answer, tab));
    });

    /// <summary>
    /// Gives the first obstacle found, or null when the player may join. Without Settings the
    /// comparison with null is false, so the grade stops nobody.
    /// </summary>
    static string? ObstacleFor(HttpResponsePlayerInfo me)
    {
        if (me.publicInfo.grade < Settings?.teamplayUnlockGrade) return Localization.UnionTeamPlayNoAllow;
        if (TeamplayRoomContext.Current != null) return Localization.AlreadyInTeam;
        // An invitation may be old, and its team gone: the custom room would be given up for nothing.
        if (!JumpModuleManager.CanGoFromLobby) return Localization.TipsFromLobbyOnly;
        return me.inGamePlayMode != (int)GamePlayMode.NONE ? Localization.AlreadyInGame : null;
    }

    void JoinTeam(InviterInfo invitation)
    {
        if (PlayerInfo is not { } me) return;
        if (ObstacleFor(me) is { } obstacle)
        {
            UILobby.Current?.ShowTips(obstacle);
            return;
        }
        // The room is created only after the obstacles are ruled out. The invitations and the chat
        // are put away when Initiate calls back, just before the room is entered, so until then
        // they stay as they were.
        TeamplayRoomContext room = m_TeamplayRoomContext.Instantiate();
        room.Initiate(invitation.teamID, invitation.roleID, invitation.teamServerIP, invitation.teamServerPort, invitation.roomAuthKey,
            invitation.time, me.curUnionID, () =>
        {
            FriendInvitePanel.Inst?.CancelTeamInvitations();
            RelayChatUI.instance?.OnRetractButtonClicked();
            room.EnterTeamRoom(null, 0);
        });
    }
}
