using GameMessages;

namespace Backend;

/// <summary>How earlier seasons went for a player, the latest first. Those of the invented people are invented.</summary>
sealed class Seasons : Service
{
    const int c_Invented = 6;

    public override void AddSampleData() => Me.pastSeasons = Invent(Me.roleID);

    public HttpResponseSeasonRecords Records(HttpRequestSeasonRecords request)
    {
        uint roleID = request.playerID == 0 ? Me.roleID : request.playerID;
        List<SeasonRecordInfo> all = World.Account(roleID)?.pastSeasons ?? Invent(roleID);
        return new() { seasonRecords = [.. Ranks.Slice([.. all], request.startID, request.endID)] };
    }

    /// <summary>Keeps the grade with which the player has ended a season, and how it compares with everybody's.</summary>
    internal static SeasonRecordInfo Remember(World world, Account player, int season)
    {
        int grade = player.info.publicInfo.grade;
        int[] others = [.. People.RoleIDs.Select(world.People.TopGrade)];
        SeasonRecordInfo record = new()
        {
            seasonID = season, endTime = EndOf(season), grade = grade,
            rank = 1 + others.Count(other => other > grade), betterThan = others.Count(other => other < grade) / (double)others.Length,
        };
        player.pastSeasons.RemoveAll(known => known.seasonID == season);
        player.pastSeasons.Insert(0, record);
        return record;
    }

    static int EndOf(int season) => Calendar.SeasonTime.endDate - (Calendar.Season - season) * (Calendar.SeasonTime.endDate - Calendar.SeasonTime.beginDate);

    /// <summary>A weaker season has the lower grade, the later place and the smaller share of players behind it.</summary>
    List<SeasonRecordInfo> Invent(uint roleID) => [.. Enumerable.Range(1, c_Invented).Select(back => Calendar.Season - back).Select(season =>
    {
        int ahead = People.Trait(roleID, $"season {season}", People.Count);
        return new SeasonRecordInfo
        {
            seasonID = season, endTime = EndOf(season), grade = Math.Max(1, World.Info(roleID).bestGrade - ahead / 5),
            rank = 1 + ahead, betterThan = 1 - (1 + ahead) / (double)People.Count,
        };
    })];
}
