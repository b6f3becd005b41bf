/*
 * Leads from the selected room in the list to entering or watching it. FindSelected asks for the
 * room anew; then TryEnterRoom sorts out full, playing and locked rooms before CheckPassword and
 * EnterRoom, or StartWitness takes over. A refusal goes through OnPwdResult, which offers watching
 * for a room in battle. m_Witnessing holds the current search for a player to watch, and
 * StartWitness ends an earlier one before it begins.
 */
using GameMessages;

namespace Game;

// From the list into a room, or into its match as a spectator.
public partial class CustomRoomListUI
{
    const int c_WitnessRetries = 5, c_WitnessInterval = 5;

    public CustomRoomCreatePopUI m_CreateCustomRoomUI;
    public CustomRoomCheckPwdPopUI m_CheckPwdPopUI;
    public CustomRoomContext m_CustomRoomContextPref;

    /// <summary>While a room's match is asked for somebody to watch.</summary>
    UIScope? m_Witnessing;

    /// <summary>Asks for one room as it is now; null when it is gone.</summary>
    public static void FindRoom(UIScope scope, int roomID, ObjectCallback<CustomRoomInfo?> onFound, VoidCallback? onFailure = null) =>
        scope.Send(new HttpRequestGetCustomRoomLists { search = $"{roomID}" }, answer =>
            onFound(answer.infos?.FirstOrDefault(room => room?.roomID == roomID)), onFailure);

    /// <summary>Says why a room didn't let the player in. One that plays can be watched instead.</summary>
    public static void OnPwdResult(CheckPwdErrorRet result, VoidCallback watch, VoidCallback? decline = null)
    {
        if (result != CheckPwdErrorRet.CUSTOM_ROOM_IN_BATTLE) UILobby.Current?.ShowTips(ErrorInfo.TextOf((int)result));
        else UILobby.Ask(Localization.CustomRoomAtGaming, watch, decline, yes: Localization.MsgBoxOK);
    }

    public void OnCreateClicked()
    {
        int needed = LocalPlayerDatabase.Settings?.crUnlockGrade ?? 0;
        // A missing PlayerInfo makes the comparison false, so the tip shows even where needed is
        // 0.
        if (LocalPlayerDatabase.PlayerInfo?.bestGrade >= needed) CustomRoomCreatePopUI.Create(m_CreateCustomRoomUI, Opening.Guard<CustomRoomInfo?>(EnterRoom));
        else UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsCreateRoomGrade, LocalResources.GetGradeInfo(needed).Name));
    }

    public void OnEnterRoomClicked()
    {
        FriendInvitePanel.Inst?.ClearAll();
        FindSelected(TryEnterRoom);
    }

    /// <summary>Where the match has ended meanwhile, the card offers to enter the room.</summary>
    public void OnWitnessClicked() => FindSelected(fresh =>
    {
        // Any status but 0 goes on to watching. With 0, the fresh room replaces its old entry, so
        // that the list shows its present state.
        if (fresh.roomStatus != 0)
        {
            StartWitness(fresh);
            return;
        }
        UILobby.Current?.ShowTips(Localization.TipsNoParticipantToWitness);
        // The list may have renewed itself meanwhile.
        if (m_RoomLists.FindIndex(room => room.roomID == fresh.roomID) is >= 0 and var place) m_RoomLists[place] = fresh;
        ShowRooms(select: fresh.roomID);
    });

    /// <summary>The list may be old, and its room gone.</summary>
    void FindSelected(ObjectCallback<CustomRoomInfo> onFound)
    {
        if (GetCustomRoom(m_SelectedID) is not { } room) return;
        Opening.Once(() => FindRoom(Opening, room.roomID, fresh =>
        {
            if (fresh == null) OnPwdResult(room, CheckPwdErrorRet.CUSTOM_ROOM_NOT_EXIST);
            else onFound(fresh);
        }));
    }

    void TryEnterRoom(CustomRoomInfo info)
    {
        // Witnesses count too: the room is full once players and witnesses together reach
        // maxPlayers plus WITNESS_COUNT. This is tested before the status, so a full room in
        // battle is reported as full and isn't offered for watching. The password comes last, so
        // nobody types one for a room already known to refuse.
        if (info.participants + info.witnessNum >= info.maxPlayers + CustomRoomData.WITNESS_COUNT) OnPwdResult(info, CheckPwdErrorRet.CUSTOM_ROOM_FULL);
        else if (info.roomStatus == 1) OnPwdResult(info, CheckPwdErrorRet.CUSTOM_ROOM_IN_BATTLE);
        else if (info.pwdFlag == 0) CheckPassword(info, "");
        else UILobby.Show<CustomRoomCheckPwdPopUI>(m_CheckPwdPopUI.Owner)?.m_CheckPwdCallback = pwd => CheckPassword(info, pwd);
    }

    /// <summary>
    /// A room without a password passes through here too, with an empty one, so the answer can
    /// still refuse entry.
    /// </summary>
    void CheckPassword(CustomRoomInfo info, string pwd) => Opening.Send(new HttpRequestCheckRoomPwd { roomID = info.roomID, pwd = pwd }, answer =>
    {
        if (answer.result == 0) EnterRoom(info);
        else OnPwdResult(info, (CheckPwdErrorRet)answer.result);
    });

    void OnPwdResult(CustomRoomInfo info, CheckPwdErrorRet result) => OnPwdResult(result, Opening.Guard(() => StartWitness(info)));

    void EnterRoom(CustomRoomInfo? info)
    {
        FriendInvitePanel.Inst?.ClearAll();
        // The invitations are cleared even where no room came back.
        if (info == null) return;
        // Initiate reports whether the player got in; if not, an exit is sent for the room, and
        // its answer isn't used.
        m_CustomRoomContextPref.Instantiate().Initiate(info, entered =>
        {
            if (!entered) GameHttpManager.Inst?.SendNoWait(new HttpRequestCustomRoomExit { roomID = info.roomID }, null);
        });
        needRefresh = true;
    }

    void StartWitness(CustomRoomInfo info)
    {
        // The earlier search must end before ShowWait, since StopWitness also hides the wait sign
        // and would take away the new one.
        StopWitness();
        UILobby.Current?.ShowWait(false);
        TryWitness(m_Witnessing = new UIScope(this), info, 0);
    }

    void StopWitness()
    {
        // Null and an ended scope both return here, so a second call doesn't hide a wait sign that
        // belongs to something else.
        if (m_Witnessing is not { Ended: false }) return;
        m_Witnessing.End();
        UILobby.Current?.HideWait();
    }

    /// <summary>A lost answer counts like one without a player.</summary>
    void TryWitness(UIScope scope, CustomRoomInfo info, int witnessTimes) =>
        scope.SendNoWait(new HttpRequestCustomRoomWitness { roomID = info.roomID }, answer =>
    {
        Debugger.Log($"TryWitness room:{info.roomID}  response:{answer.roleID}");
        // Without a player the scope stays open, so the search isn't over yet.
        if (answer.isNoBattler || answer.roleID == 0) return;
        StopWitness();
        CustomRoomContext.Watch(answer.roleID);
    }, () =>
    {
        Debugger.Log($"TryWitness witnessTimes:{witnessTimes}");
        // Tries 0 to 4 schedule the next one and try 5 gives up, which makes six requests at most.
        if (witnessTimes < c_WitnessRetries)
        {
            scope.After(c_WitnessInterval, () => TryWitness(scope, info, witnessTimes + 1));
            return;
        }
        UILobby.Current?.ShowTips(Localization.TipsNoParticipantToWitness);
        StopWitness();
    });
}
