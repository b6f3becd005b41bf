/*
 * Fills in those parts of a player's record that depend on others. Complete changes the record it
 * is given and returns the same one: places and visitor counts for everybody, then dress rank and
 * guild for invented people only.
 */
using GameMessages;

namespace Backend;

/// <summary>What a player's space tells of their successes.</summary>
sealed class Honours : Service
{
    public HttpResponseSpaceRoyaleInfos Royale(HttpRequesSpaceRoyaleInfos request) => RoyaleCareer.Statistics(World, request.reqRoleID);

    /// <summary>Adds to a player's record what follows from the rest of the world: places among all players, visitors, the guild.</summary>
    internal static HttpResponsePlayerInfo Complete(World world, uint roleID, HttpResponsePlayerInfo info)
    {
        (info.gradeRank, info.levelRank) = (Place(static player => player.publicInfo.grade), Place(static player => player.publicInfo.levelInfo.level));
        (info.scoreRank, info.killRank) = (Place(static player => player.historyScore), Place(static player => player.killCount));
        (info.championRank, info.trophyRank) = (Place(static player => player.championCount), Place(static player => player.trophyCount));
        HttpResponseSpaceRoyaleInfos royale = RoyaleCareer.Statistics(world, roleID);
        (info.battleRoyaleTimes, info.battleRoyaleProbability) = (royale.singleRoyaleWinCount, royale.singleRoyaleWinProbability);
        info.visitorInfo = Spaces.Counts(world.SpaceOf(roleID));
        // A real player's record leaves here, with its dress rank and guild fields as they came.
        // Below, an invented person whom no guild lists gets zeros and empty texts.
        if (!People.Has(roleID)) return info;
        info.charmLocalRank = world.LocalDressRank(info);
        (info.curUnionID, info.curUnionName, info.curUnionIcon, info.curUnionGrade) =
            world.Guilds.InOrder.FirstOrDefault(guild => guild.jobs.ContainsKey(roleID)) is { } own ? (own.id, own.name, own.icon, own.grade) : (0, "", "", 0);
        return info;

        // Counts those strictly ahead, so equals share a place: 5, 5, 3 give 1, 1, 3. A figure of
        // 0 or less gives 0, for no place.
        int Place(Func<HttpResponsePlayerInfo, int> figure) =>
            figure(info) <= 0 ? 0 : 1 + world.Everybody.Count(other => figure(world.Info(other)) > figure(info));
    }
}
