/*
 * Lets battle royale teams vote through the same code as other teams. Each method copies the key
 * into the general request, calls its counterpart and copies the answer into the royale record, so
 * votes, deadlines and refusals are shared.
 */
using Game;
using GameMessages;

namespace Backend;

// The battle royale asks the same with records of its own.
sealed partial class Replays
{
    public HttpResponseBRTeamReplay OpenRoyale(HttpRequestBRTeamReplay request) => new() { replayTime = Open(new() { key = request.key }).replayTime };

    public HttpResponseAddBRTeamReplay JoinRoyale(HttpRequestAddBRTeamReplay request) => new() { key = Join(new() { key = request.key }).key };

    public void DeclineRoyale(HttpRequestCancelBRTeamReplay request) => Decline(new() { key = request.key });

    public HttpResponseBRTeamReplayStatus RoyaleStatus(HttpRequestBRTeamReplayStatus request)
    {
        // For an unknown key this has no member list, which becomes an empty one below. States
        // other than Starts and Failed are sent as 0.
        HttpResponseTeamReplayStatus status = Status(new() { key = request.key });
        return new()
        {
            interval = status.interval,
            teamID = status.teamID,
            teamMemberNum = status.teamMemberNum,
            roomSt = (ReplayState)status.roomSt switch
            {
                ReplayState.Starts => InGameTeamBRPlayAgain.Starts,
                ReplayState.Failed => InGameTeamBRPlayAgain.Failed,
                _ => 0,
            },
            memberSt = [.. (status.memberSt ?? []).Select(static member =>
                new BRTeamReplayStatus { roleID = member.roleID, publicInfo = member.publicInfo, status = member.status })],
        };
    }
}
