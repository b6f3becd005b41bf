/*
 * Takes a team from the press of the start button to its match. OnStartGameClicked checks the
 * opening hours, then has the room's server asked, or opens matching for a player without a room.
 * The server's word arrives in OnTeamStartGame, which goes on to RequestTeamMatch or directly to
 * StartGame. Meanwhile m_ConfirmCountdownRoutine marks the start as pending: AskRoomToStart sets
 * it and EndPendingStart clears it.
 */
using System.Collections;
using GameMessages;

namespace Game;

// From the leader's press to the matching page, or straight into the match.
public partial class TeamplayRoomUI
{
    /// <summary>Of a button that counts its rest.</summary>
    enum Caption { Label, Seconds }

    public virtual void OnStartGameClicked()
    {
        if (LocalPlayerDatabase.Settings is not { teamBRTime: { } hours } settings) return;
        if (!LocalPlayerDatabase.AreHoursRunning(hours.beginDate, hours.continuedTime))
        {
            int opens = hours.beginDate, closes = opens + hours.continuedTime;
            UILobby.Current?.ShowTips($"开放时间:{UtcTimeStamp.GetLocalizationTimeStr(opens)}-{UtcTimeStamp.GetLocalizationTimeStr(closes)}");
            return;
        }
        FriendInvitePanel.Inst?.ClearAll();
        if (Context is { } room) AskRoomToStart(room);
        else if (settings.isTeamplayMatch) TeamplayMatchUI.MatchAlone(this.WhileShown(), m_TeamplayMatchUI);
    }

    public override void OnTeamStartGame(RpcTeamStartGame msg)
    {
        Context?.networkWait = false;
        if (LocalPlayerDatabase.Settings is { isTeamplayMatch: true })
        {
            RequestTeamMatch();
            return;
        }
        Debugger.Log($"Team room server confirms teamID = {msg.teamID}");
        EnterMainGame.Inst?.StartGame(0, mode: GamePlayMode.TEAM, OnSuccess: TeamplayMatchUI.LeaveRoomForMatch, OnFailed: () => Context?.ReturnToRoom(),
            teamID: msg.teamID, teamNum: msg.teamNum, teamAuthKey: msg.authKey, teamAuthTime: msg.time);
    }

    public void RequestTeamMatch()
    {
        Debugger.Log("HttpRequestTeamMatchServer");
        this.WhileShown().Send(new HttpRequestTeamMatchServer { areaID = AreaPings.FindBestAreaID() }, OnHttpTeamMatch, () =>
        {
            EndPendingStart();
            Context?.ReturnToRoom();
        });
    }

    public void OnHttpTeamMatch(HttpResponseTeamMatchServer server)
    {
        if (Context is not { } room) return;
        // Must come before the matching page opens: LeaveRoom gives up the room only while the
        // link is connected, so closing this page now keeps the team together.
        Link.Disconnect();
        UILobby.Show<TeamplayMatchUI>(m_TeamplayMatchUI.Owner)?.SetServer(server, room.teamID, room.memberLookup.Count, TeamplayMatchUI.MatchType.None);
    }

    /// <summary>Lets a button rest for so many seconds, which a text may count down.</summary>
    public static IEnumerator WaitAndEnable(float seconds, Button button, Text? countdown)
    {
        SetResting(button, true);
        // 4 seconds show 4, 3, 2, 1. A fraction rounds the rest up: 2.5 shows 2, 1, 0 and lasts
        // three seconds.
        for (float left = seconds; left > 0; left--)
        {
            countdown?.Value = NumberText.Of((int)left);
            yield return Wait.Seconds(1);
        }
        SetResting(button, false);
    }

    public static void SetResting(Button button, bool rests)
    {
        button.Owner.Get<UIStateItem>()?.By<Caption>().State = rests ? Caption.Seconds : Caption.Label;
        button.Interactable = !rests;
    }

    protected void AskRoomToStart(TeamplayRoomContext room)
    {
        if (!room.IsLeader)
        {
            Debugger.LogWarning("you are not leader !");
            return;
        }
        m_ConfirmCountdownRoutine?.Stop();
        // Set before the command goes out, so that OnTeamMemberSync already leaves the seats alone
        // when the server reacts.
        m_ConfirmCountdownRoutine = this.StartRoutine(WaitAndEnable(m_ButtonCountdown, m_ConfirmButton, null));
        Debugger.Log($"Start teamplay with team id = {room.teamID}");
        room.networkWait = true;
        Link.Send(new CmdTeamStartGame());
    }

    /// <summary>The seats follow the room again, and catch up with what they have missed.</summary>
    protected void EndPendingStart()
    {
        m_ConfirmCountdownRoutine?.Stop();
        m_ConfirmCountdownRoutine = null;
        // A stopped routine never reaches its own last step, so the button is released here.
        SetResting(m_ConfirmButton, false);
        Context?.networkWait = false;
        // Member syncs were ignored while the start was pending; this redraws the seats from the
        // room's present members.
        MarkDirty();
    }
}
