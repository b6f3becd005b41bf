using GameMessages;

namespace Backend;

// The matching pages that only count who has been found.
sealed partial class MatchServer
{
    public const int PollMilliseconds = 1000;

    public HttpResponseBattleRoyale PollRoyale(HttpRequestBattleRoyale request)
    {
        Lineup lineup = Queue.Join(Me.roleID, World.Competition.Admit(Mode(GamePlayMode.BATTLEROYALE, (SpecialGameType)request.specType)));
        return new() { roomId = RoomOf(lineup), waitingCount = lineup.Found.Count(), totalCount = lineup.Mode.Seats, waitingMS = PollMilliseconds };
    }

    public HttpResponseBattleRoyaleCancelMatch CancelRoyale(HttpRequestBattleRoyaleCancelMatch _) =>
        new() { success = Queue.Leave(Me.roleID), roomId = RoomOf(Queue.Of(Me.roleID)) };

    public HttpResponseGamePlayMatchStatus PollMode(HttpRequestGamePlayMatchStatus request)
    {
        Lineup lineup = Queue.Join(Me.roleID, World.Competition.Admit(Mode((GamePlayMode)request.mode, (SpecialGameType)request.specType)));
        return new()
        {
            roomId = RoomOf(lineup), matched = lineup.Found.Count(), total = lineup.Mode.Seats, waitingMS = PollMilliseconds,
            isCancel = HasClosed(lineup)
        };
    }

    public HttpResponseGamePlayMatchCancel CancelMode(HttpRequestGamePlayMatchCancel _) =>
        new() { success = Queue.Leave(Me.roleID), roomId = RoomOf(Queue.Of(Me.roleID)) };

    public HttpResponseBioMatchStatus PollBio(HttpRequestBioMatch _)
    {
        Lineup lineup = Queue.Join(Me.roleID, Mode(GamePlayMode.BIOHAZARD));
        return new() { roomId = RoomOf(lineup), matched = lineup.Found.Count(), total = lineup.Mode.Seats, isCancel = HasClosed(lineup) };
    }

    public HttpResponseBioCancelMatch CancelBio(HttpRequestBioCancelMatch _) =>
        new() { success = Queue.Leave(Me.roleID), roomId = RoomOf(Queue.Of(Me.roleID)) };

    /// <summary>Who still waits when a mode of the day closes is sent back.</summary>
    bool HasClosed(Lineup lineup) => !lineup.IsFull && World.Calendar.SecondsLeft(lineup.Mode.Mode) == 0;

    /// <summary>Any number but 0 tells a page that it may enter. The queue knows where, without being told it again.</summary>
    public static uint RoomOf(Lineup? lineup) => lineup is { IsFull: true } ? (uint)lineup.Mode.Id : 0;
}
