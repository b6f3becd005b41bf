using GameMessages;

namespace Game;

/// <summary>The way from an accepted invitation into its room: out of the room and the pages that the player is in, and into the new one.</summary>
static class InvitedRoom
{
    /// <summary>The variant of the battle royale whose page is open; null for any other page. Only that of the invitation stays below its room.</summary>
    static SpecialGameType? RoyalePage
    {
        get
        {
            if (UILobby.Current is not { } lobby) return null;
            if (lobby.IsCurrentPage<MessLobbyMainUI>()) return SpecialGameType.DEFAULT;
            if (lobby.IsCurrentPage<OfficialCompetitionUI>()) return SpecialGameType.OFFICIAL_COMPITITION;
            if (lobby.IsCurrentPage<AniversaryActivitiesUI>()) return SpecialGameType.UNLIMIT_FIRE;
            return lobby.CurrentPopup()?.Owner.Get<GamePlayIntroUI>() is { GameMode: GamePlayMode.BATTLEROYALE, SpecialType: var variant } ? variant : null;
        }
    }

    public static void Accept(InviterInfo info)
    {
        GameHttpManager.Inst?.SendNoWait(new HttpRequestInvitationAccept { invitorID = info.roleID }, null);
        Debugger.Log($"Accept invitation from {info.roleID} to team {info.teamID}");
        if ((TeamplayRoomContext.instance ?? TeamBRRoomContext.instance) is { } room) room.ExitTeamRoom(() => Enter(info));
        else Enter(info);
    }

    static void Enter(InviterInfo info)
    {
        bool royale = info.roomGradeId == GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE;
        int variant = royale ? info.specType : 0;
        if (UILobby.Current is { } lobby)
        {
            TeamplayRoomUI.Shown?.Close();
            if (royale ? RoyalePage is { } page && (int)page != variant : lobby.IsCurrentPage<MessLobbyMainUI>()) lobby.CurrentPage()?.GoBack();
        }
        TeamplayRoomContext? room = Templates.Find(royale ? nameof(TeamBRRoomContext) : nameof(TeamplayRoomContext))?.Get<TeamplayRoomContext>()?.Instantiate();
        room?.Initiate(info.teamID, info.roleID, info.teamServerIP, info.teamServerPort, info.roomAuthKey, info.time, 0, () =>
        {
            FriendInvitePanel.Inst?.ClearAll();
            room.EnterTeamRoom(null, variant);
        });
    }
}
