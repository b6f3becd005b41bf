/*
 * Checks how a player's region is read from two forms of answer, a line of script in GBK and JSON,
 * and how it reaches the texts that show it. The parsers are called directly with made-up answers;
 * the last test goes through RemoteIPRegion and counts the web requests.
 */
using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>Where players are from.</summary>
public class RegionTests : SocialTest
{
    /// <summary>
    /// The ids are the name's GBK bytes written in decimal one after another: 浙 is 213 227, so 浙江省
    /// begins with 213227. A missing city gives an empty id, but an empty, unclosed or marked-up
    /// province makes the whole answer null.
    /// </summary>
    [Theory]
    [InlineData("var lo=\"浙江省\", lc=\"杭州市\";", "中国 浙江省", "213227189173202161", "186188214221202208")]
    [InlineData("var lo=\"北京\", other", "中国 北京", "177177190169", "")]
    [InlineData("var lo=\"\", lc=\"杭州市\";", null, null, null)]
    [InlineData("var lo=\"浙江省", null, null, null)]
    [InlineData("<html>lo=\"<b>\",", null, null, null)]
    public void A_line_of_script_is_read(string answer, string? region, string? province, string? city)
    {
        RegionInfoSimply? read = RegionAnswers.Parse126Text(RegionAnswers.Gbk.GetBytes(answer));
        Assert.Equal((region, province, city), (read?.region, read?.provinceID, read?.cityID));
    }

    /// <summary>
    /// 213 opens a two-byte character, and the quote after it cannot complete one.
    /// </summary>
    [Fact]
    public void Half_a_character_is_no_region() => Assert.Null(RegionAnswers.Parse126Text([.. "lo=\""u8, 213, .. "\","u8]));

    [Fact]
    public void Json_takes_its_names_from_the_table()
    {
        EnterLobby();
        // The names x and y must be ignored in favour of the ids, and a city_id that is a number
        // must not stop the reading.
        const string Place = """ "data":{"country":"x","region":"y","country_id":"CN","region_id":"330000","city_id":7}}""";
        Assert.Equal("中国 浙江", RegionAnswers.ParseJson("", """{"code":0,""" + Place)?.region);
        Assert.Null(RegionAnswers.ParseJson("", """{"code":1,""" + Place));
    }

    [Fact]
    public void An_address_is_asked_for_once_and_a_text_that_shows_somebody_else_keeps_that()
    {
        EnterLobby();
        Assert.Equal("浙江", OnServers(static world => world.Me.info.publicInfo.area));
        // Destroying the manager makes the address unknown again, so that the next question really
        // starts a request.
        RemoteIPRegionManager.Inst!.Owner.Destroy();
        Step(1);
        Text[] texts = [.. Enumerable.Range(0, 4).Select(static _ => Templates.Make<Text>("Text", Lobby.Owner)!)];
        int before = WebRequest.StartedCount;
        foreach (Text text in texts[..3]) RemoteIPRegion.SetRegionText(text, Regions.OwnAddress, "");
        // This text is given another region while the answer is under way, and the late answer
        // must not overwrite it. The fourth text asks afterwards and is filled at once.
        RemoteIPRegion.SetRegionText(texts[2], Regions.OwnAddress, "中国 云南");
        Assert.Equal(before + 1, WebRequest.StartedCount);
        Until("the answer is there", () => texts[0].Value != "");
        RemoteIPRegion.SetRegionText(texts[3], Regions.OwnAddress, null);
        Assert.Equal(["浙江省", "浙江省", "云南", "浙江省"], texts.Select(static text => text.Value));
    }
}
