using Game;
using GameMessages;

namespace Backend;

/// <summary>Invitations into a friend's match. They are handed out together with those into rooms, unless the player wants none.</summary>
sealed class Invitations : Service
{
    const int c_Lasts = 30, c_UndisturbedSeconds = 600, c_MostGuests = 5;

    readonly List<(uint From, uint To, int Until)> m_Waiting = [];

    public void Refuse(HttpRequestRefuseInvitation request) => Me.undisturbedUntil = UtcTimeStamp.LocalNow() + c_UndisturbedSeconds;

    /// <summary>The player is about to start a match. Invented friends take their seats in it, real ones are asked.</summary>
    public void AskIntoMatch(uint[] guests)
    {
        uint[] friends = [.. guests.Intersect(Me.Friends).Take(c_MostGuests)];
        World.MatchServer.Queue.Host(Me.roleID, MatchServer.Mode(GamePlayMode.SINGLE), Array.FindAll(friends, People.Has));
        foreach (uint friend in friends.Where(static friend => !People.Has(friend))) File(Me.roleID, friend);
    }

    public void File(uint from, uint to)
    {
        m_Waiting.RemoveAll(earlier => earlier.From == from && earlier.To == to || earlier.Until < UtcTimeStamp.LocalNow());
        m_Waiting.Add((from, to, UtcTimeStamp.LocalNow() + c_Lasts));
        World.Pushes.Tell(to, GameMsgUdpService.Invitations);
    }

    /// <summary>Each is handed out once.</summary>
    public InviterInfo[] Take()
    {
        int now = UtcTimeStamp.LocalNow();
        InviterInfo[] all =
        [
            .. World.Rooms.InvitationsFor(Me.roleID),
            .. m_Waiting.Where(one => one.To == Me.roleID && one.Until >= now)
                .Select(one => new InviterInfo { roleID = one.From, publicInfo = World.Public(one.From), time = now }),
        ];
        m_Waiting.RemoveAll(one => one.To == Me.roleID);
        return now < Me.undisturbedUntil ? [] : all;
    }
}
