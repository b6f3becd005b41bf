using GameMessages;

namespace Backend;

/// <summary>How earlier seasons went for a player, the latest first.</summary>
sealed class Seasons : Service
{
    const int c_Remembered = 6;

    public HttpResponseSeasonRecords Records(HttpRequestSeasonRecords request)
    {
        uint roleID = request.playerID == 0 ? Me.roleID : request.playerID;
        HttpResponsePlayerInfo info = World.Info(roleID);
        ActivityTime now = Calendar.SeasonTime;
        int length = now.endDate - now.beginDate, first = World.Account(roleID)?.created ?? 0;
        SeasonRecordInfo[] all =
        [
            .. Enumerable.Range(1, c_Remembered).Where(back => now.endDate - back * length > first).Select(Record),
        ];
        return new() { seasonRecords = [.. Ranks.Slice(all, request.startID, request.endID)] };

        // A weaker season has the lower grade, the later place and the smaller share of players behind it.
        SeasonRecordInfo Record(int back)
        {
            int behind = 1 + People.Trait(roleID, $"season {Calendar.Season - back}", 50);
            return new()
            {
                seasonID = Calendar.Season - back, endTime = now.endDate - back * length, grade = Math.Max(1, info.bestGrade - behind / 4),
                rank = 100 * behind - People.Trait(roleID, $"rank {Calendar.Season - back}", 100), betterThan = 1 - behind / 100.0,
            };
        }
    }
}
