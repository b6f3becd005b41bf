/*
 * Checks rules of the matching page and of AreaPings as plain calls, without entering a match. The
 * page's rules are which places are listed and how players are sorted. The area is chosen from
 * measured pings or, without areas, from the file of those last used.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Rules on the way to a match: whom the matching page lists, and which area is asked for.</summary>
public class MatchingTests : GameTest
{
    /// <summary>
    /// At most six places are listed: the first, then five around the player, pushed inwards at
    /// either end. Of ten, place 5 gives 0 and 3 to 7, and place 8 gives 0 and 5 to 9.
    /// </summary>
    [Theory]
    [InlineData(10, 8, "056789")]
    [InlineData(10, 1, "012345")]
    [InlineData(10, 5, "034567")]
    [InlineData(3, 2, "012")]
    [InlineData(0, 0, "")]
    public void The_list_shows_the_first_and_those_around_the_player(int players, int own, string places) =>
        Assert.Equal(places, string.Concat(GameMatchUI.ShownPlaces(players, own)));

    [Fact]
    public void The_best_dressed_stand_first()
    {
        List<GameMatchPlayerInfo> players = [Player("Ann", 20, 7), Player("Ben", 21, 6), Player("Cem", 21, 4), Player("Amy", 21, 6)];
        // Sorts by the higher level, then the lower rank, then the name: Cem (21, 4) leads, Amy
        // and Ben tie at (21, 6), and Ann (20) is last.
        players.Sort(GameMatchUI.BetterDressed);
        Assert.Equal("Cem,Amy,Ben,Ann", string.Join(",", players.Select(static player => player.headInfo.name)));

        // The parameters begin with the dress level and the dress rank.
        static GameMatchPlayerInfo Player(string name, int level, int rank) => new(new HeadInfo { name = name, reservedParams = [level, rank] });
    }

    /// <summary>
    /// A tie goes to the area listed first, and an area without a ping loses even to a slow one.
    /// </summary>
    [Theory]
    [InlineData(80, 80, 1)]
    [InlineData(null, 120, 2)]
    [InlineData(1000, null, 1)]
    public void The_first_of_the_fastest_areas_is_asked_for(int? first, int? second, int best)
    {
        LocalPlayerDatabase.Settings = new HttpResponseSettings { areaIPs = [new() { areaID = 1 }, new() { areaID = 2 }] };
        // The table is static, so pings of an earlier case would still be in it.
        AreaPings.m_AreaPings.Clear();
        if (first != null) AreaPings.m_AreaPings[1] = first.Value;
        if (second != null) AreaPings.m_AreaPings[2] = second.Value;
        Assert.Equal(best, AreaPings.FindBestAreaID());
    }

    [Fact]
    public void Without_areas_the_one_played_in_most_of_late_is_asked_for()
    {
        Assert.Equal(0, AreaPings.FindBestAreaID());
        // The line that isn't a number is skipped; 3 and 5 then stand at two each, and the 3 wins.
        Files.Write("LastUseAreaID.txt", "3\nx\n5\n5\n3\n");
        Assert.Equal(3, AreaPings.FindBestAreaID());
        Files.Write("LastUseAreaID.txt", string.Join('\n', Enumerable.Repeat(4, 100).Concat(Enumerable.Repeat(6, 50))));
        // Over the whole file 4 would lead by 100 to 51, so 6 can win only because the oldest
        // entries no longer count.
        AreaPings.SaveLastUsedAreaID(6);
        Assert.Equal(6, AreaPings.FindBestAreaID());
    }
}
