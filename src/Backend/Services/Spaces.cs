/*
 * Draws the visitors of the player's space from People.Trait instead of storing them. Open counts
 * them and List shows them, and the two agree because both ask Visitors, as long as Trait gives
 * the same number for the same key.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Visits to players' spaces. A few people come by every day.</summary>
sealed class Spaces : Service
{
    const int c_Remembered = 14;

    public HttpResponseOpenMySpace Open(HttpRequestOpenMySpace request)
    {
        int today = Visitors(0).Count(), yesterday = Visitors(1).Count();
        Me.info.visitorInfo = new VisitorInfo { today = today, yestoday = yesterday, total = Enumerable.Range(0, c_Remembered).Sum(day => Visitors(day).Count()) };
        return new() { visitorInfo = Me.info.visitorInfo };
    }

    /// <summary>
    /// Days run from today backwards and each day is sorted latest first, so the joined list is in
    /// order without another sort.
    /// </summary>
    public HttpResponseMyVisitorList List(HttpRequestMyVisitorList request) => new()
    {
        visitors = [.. Ranks.Slice([.. Enumerable.Range(0, c_Remembered).SelectMany(Visitors)], request.start, request.end)],
    };

    /// <summary>
    /// Visits still to come are held back, so today's list grows with the clock: a guest drawn for
    /// second 36000 shows up from ten o'clock on.
    /// </summary>
    IEnumerable<MyVisitorListInfo> Visitors(int daysAgo)
    {
        int day = UtcTimeStamp.GetDayBegin(UtcTimeStamp.LocalNow()) - daysAgo * UtcTimeStamp.DAYSECOND;
        return People.RoleIDs.Where(roleID => People.Trait(roleID, $"visits {Me.roleID} {day}", 12) == 0)
            .Select(roleID => new MyVisitorListInfo { roleID = roleID, timeStamp = day + People.Trait(roleID, $"{day}", UtcTimeStamp.DAYSECOND), publicInfo = World.Info(roleID).publicInfo })
            .Where(static visit => visit.timeStamp <= UtcTimeStamp.LocalNow()).OrderByDescending(static visit => visit.timeStamp);
    }
}
