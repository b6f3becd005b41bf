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
            .. Enumerable.Range(1, c_Remembered).Where(back => now.endDate - back * length > first).Select(back => new SeasonRecordInfo
            {
                seasonID = Calendar.Season - back, endTime = now.endDate - back * length,
                grade = Math.Max(1, info.bestGrade - People.Trait(roleID, $"season {Calendar.Season - back}", 5)),
                rank = 1 + People.Trait(roleID, $"rank {Calendar.Season - back}", 5000),
                betterThan = .5 + People.Trait(roleID, $"better {Calendar.Season - back}", 50) / 100.0,
            }),
        ];
        return new() { seasonRecords = [.. Ranks.Slice(all, request.startID, request.endID)] };
    }
}
