/*
 * Checks the texts, tabs, bars, counters and meshes of single widgets by setting their values and
 * reading what they show. The time texts are plain functions of a number or date. The other
 * widgets are put under Root, and those that change over time are moved on with Step.
 */
using Engine;
using Game;

namespace Tests;

/// <summary>What the game's own widgets show.</summary>
public class GameWidgetTests : GameTest
{
    const int c_Day = UtcTimeStamp.DAYSECOND, c_Hour = UtcTimeStamp.HOURSECOND, c_Minute = UtcTimeStamp.MINUTESECOND;

    /// <summary>
    /// Negative durations count as 0. The formats treat the remainder differently: five seconds
    /// short of a day are already 1天 in two units but 23小时59分钟55秒 in three, and 25 hours are 1天前
    /// or, in the last column, 2天前.
    /// </summary>
    [Theory]
    [InlineData(-5, "", "0秒", "0小时0分钟0秒", "刚刚", "0秒")]
    [InlineData(30, "30秒", "30秒", "0小时0分钟30秒", "刚刚", "30秒")]
    [InlineData(62 * c_Minute + 5, "1小时2分钟", "62分钟5秒", "1小时2分钟5秒", "1小时前", "1小时前")]
    [InlineData(2 * c_Hour + 9, "2小时", "120分钟9秒", "2小时0分钟9秒", "2小时前", "2小时前")]
    [InlineData(c_Day + c_Minute, "1天", "1441分钟0秒", "1天0小时1分钟", "1天前", "1天前")]
    [InlineData(c_Day + c_Hour, "1天1小时", "1500分钟0秒", "1天1小时0分钟", "1天前", "2天前")]
    [InlineData(c_Day - 5, "1天", "1439分钟55秒", "23小时59分钟55秒", "23小时前", "23小时前")]
    [InlineData(3 * c_Day - 5, "3天", "4319分钟55秒", "2天23小时59分钟", "2天前", "3天前")]
    public void Durations(int seconds, string two, string minutes, string three, string one, string roundedUp) =>
        Assert.Equal((two, minutes, three, one, roundedUp), (UITimeText.GetFormatTime(seconds, ""), UITimeText.GetFormatTimeMinuteSecond(seconds),
            UITimeText.GetFormatTime3Unit(seconds), UITimeText.GetFormatTimeShort(seconds, true), UITimeText.GetFormatTimeShort2(seconds, true)));

    /// <summary>Seen from a Thursday noon at UTC+8.</summary>
    [Theory]
    [InlineData("2025-05-08 08:05", "08:05")]
    [InlineData("2025-05-08 23:00", "23:00")]
    [InlineData("2025-05-07 08:05", "昨天 08:05")]
    [InlineData("2025-05-06 23:59", "周二 23:59")]
    [InlineData("2025-05-01 12:00", "5月1日 12:00")]
    [InlineData("2024-12-31 23:59", "2024年12月31日 23:59")]
    public void Dates_say_as_much_as_is_needed_today(string date, string shown)
    {
        // The present goes through Stamp just like the date under test, so both are read in the
        // same time zone.
        Date = DateTime.UnixEpoch.AddSeconds(Stamp("2025-05-08 12:00"));
        Assert.Equal(shown, UITimeText.GetFormatTime2(Stamp(date)));
    }

    static int Stamp(string date) => UtcTimeStamp.GetTimestamp2(DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture));

    [Fact]
    public void Tabs_select_the_next_that_is_there_and_jump_when_code_selects()
    {
        UITabPage page = Templates.Make("KitWidgets", Root)!.GetBelow<UITabPage>()!;
        int changes = 0;
        page.OnTabChanged.Add(() => changes++);
        page.m_Buttons[1].Owner.SetActive(false);
        // Tab 1 is hidden, so the selection moves on to 2 and counts as one change. Of the two
        // clicks on tab 0, the second changes nothing.
        page.SetSelectedTabIndex(1);
        Assert.Equal((2, 1), (page.GetSelectedTabIndex(), changes));
        Assert.False(page.m_Buttons[0].m_TabContent!.ActiveSelf);
        page.OnTabButtonClicked(page.m_Buttons[0]);
        page.OnTabButtonClicked(page.m_Buttons[0]);
        Assert.Equal((0, 2, true), (page.GetSelectedTabIndex(), changes, page.m_Buttons[0].m_TabContent!.ActiveSelf));
    }

    /// <summary>
    /// Four marks make three parts of a third each, whatever their span. 20 is halfway from 10 to
    /// 30, which gives 1/6; 200 is halfway from 30 to 370, which gives 1/3 + 1/6 = 1/2. Below the
    /// first mark it is 0.
    /// </summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(20, 1 / 6f)]
    [InlineData(200, 1 / 2f)]
    [InlineData(1000, 1)]
    public void A_divided_bar_gives_each_part_the_same_length(int value, float share) =>
        Assert.Equal(share, UIProgressBar.CalDivdedProgress([10, 30, 370, 1000], value), .2f);

    [Fact]
    public void Numbers_count_to_their_goal_and_tell_once()
    {
        UINumberEffect number = new() { m_SimbolAnchor = UINumberEffect.SimbolAnchor.First, m_Simbol = "x" };
        SceneObject owner = new("Number", Root);
        Text text = owner.Add<Text>();
        // The goal is taken from the text, so it must be written before the effect is added, which
        // sets the display to x0.
        text.Value = "x1000";
        owner.Add(number);
        int finished = 0;
        number.m_OnFinished.Add(() => finished++);
        Assert.Equal("x0", text.Value);
        number.Animate(0);
        Step(25);
        Assert.InRange(number.ParseText(), 450, 550);
        Step(30);
        // The count has reached its goal by then, and forcing the end must not tell of it a second
        // time.
        number.ForceFinish();
        Assert.Equal(("x1000", 1), (text.Value, finished));
    }

    [Fact]
    public void A_row_of_stars_follows_its_counts()
    {
        UIProgressImage stars = Templates.Make<UIProgressImage>("Stars", Root)!;
        (stars.m_Progress, stars.m_MaxProgress) = (7, 5);
        Step();
        // A progress of 7 is cut to the maximum of 5 by the next frame; it may be set before the
        // maximum.
        Assert.Equal((5, 5), (stars.m_Progress, stars.GetAllProgressItems().Count));
        (stars.m_Progress, stars.m_MaxProgress) = (1, 3);
        Step();
        Assert.Equal(["star", "star-off", "star-off"], stars.GetAllProgressItems().Select(static item => item.Get<Image>()!.Sprite!.Name));
    }

    /// <summary>
    /// The line is 10 long with an uneven point at 4, so a quarter must end at 2.5 by length, not
    /// by the number of points.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(.25f, 2.5f)]
    [InlineData(1, 10)]
    public void A_band_grows_along_its_line(float progress, float end)
    {
        SceneObject owner = new("Band", Root);
        owner.Add(new ShapeSampler { m_Shape = ShapeSampler.ShapeType.DirectLine, m_Points = [new(0, 0), new(4, 0), new(10, 0)] });
        LoadingSlither band = new() { m_Material = Sprites.Find("white") };
        owner.Add(band);
        band.SetProgress(progress);
        MeshBuilder mesh = new();
        owner.Get<MeshRenderer>()!.Maker!(mesh);
        // Vertices is read up to VertexCount, and DefaultIfEmpty lets a mesh without corners, as
        // at progress 0, count as ending at 0.
        Assert.Equal(end, mesh.Vertices.Take(mesh.VertexCount).Select(static corner => corner.Position.X).DefaultIfEmpty().Max());
    }
}
