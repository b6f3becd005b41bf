/*
 * Derives the visitor counts and the visitor list of the player's space from People.Visitors, one
 * day at a time, with day 0 being today.
 */
using GameMessages;

namespace Backend;

/// <summary>Visits to players' spaces. A few people come by every day.</summary>
sealed class Spaces : Service
{
    /// <summary>
    /// Days 0 to 13, so today is among the fourteen.
    /// </summary>
    const int c_Remembered = 14;

    public HttpResponseOpenMySpace Open(HttpRequestOpenMySpace request)
    {
        int today = Visitors(0).Count(), yesterday = Visitors(1).Count();
        Me.info.visitorInfo = new VisitorInfo
        {
            today = today, yestoday = yesterday, total = Enumerable.Range(0, c_Remembered).Sum(day => Visitors(day).Count()),
        };
        return new() { visitorInfo = Me.info.visitorInfo };
    }

    /// <summary>
    /// Days run from today backwards, and positions count from 0 with both ends included.
    /// </summary>
    public HttpResponseMyVisitorList List(HttpRequestMyVisitorList request) => new()
    {
        visitors = [.. Ranks.Slice([.. Enumerable.Range(0, c_Remembered).SelectMany(Visitors)], request.start, request.end)],
    };

    /// <summary>
    /// Evaluated lazily: each count or listing asks for the day's visits again.
    /// </summary>
    IEnumerable<MyVisitorListInfo> Visitors(int daysAgo) => People.Visitors(Me.roleID, "space", daysAgo)
        .Select(visit => new MyVisitorListInfo { roleID = visit.RoleID, timeStamp = visit.Time, publicInfo = World.Info(visit.RoleID).publicInfo });
}
