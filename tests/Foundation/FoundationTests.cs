/*
 * Checks helpers that need no running scene: time stamps, number texts, log levels, the log file
 * and splines. The tests call static methods and compare whole results. Texts, the debug level and
 * the spline's array cache are static too, so a test loads the texts before it reads them, sets
 * the level back and releases the arrays it was given.
 */
using Game;

namespace Tests;

public class FoundationTests
{
    /// <summary>
    /// Gives the stamp of a moment in February 2026, read in the game's zone.
    /// </summary>
    static int At(int day, int hour, int minute, int second) =>
        UtcTimeStamp.GetTimestamp2(new DateTime(2026, 2, day, hour, minute, second));

    [Fact]
    public void Days_begin_and_change_at_midnight_of_the_games_own_zone()
    {
        int midnight = At(10, 0, 0, 0);
        foreach (int stamp in new[] { midnight, At(10, 7, 59, 59), At(10, 23, 59, 59) })
        {
            Assert.Equal(midnight, UtcTimeStamp.GetDayBegin(stamp));
            // The end of a day is the first second of the next one, not 23:59:59, so begin and end
            // lie exactly 86400 seconds apart.
            Assert.Equal(midnight + 86400, UtcTimeStamp.GetDayEnd(stamp));
        }
        int late = At(10, 23, 59, 30), noon = At(10, 12, 0, 0);
        Assert.True(UtcTimeStamp.IsCrossDay(late, late + 60));
        Assert.False(UtcTimeStamp.IsCrossDay(noon, noon + 60));
        // The earlier stamp comes first; the wrong way round nothing is crossed. The next line
        // asks for 2 days, and a minute over a single midnight is not enough for that.
        Assert.False(UtcTimeStamp.IsCrossDay(late + 60, late));
        Assert.False(UtcTimeStamp.IsCrossDay(late, late + 60, 2));
        Assert.True(UtcTimeStamp.IsCrossMonth(At(28, 23, 59, 59), At(28, 23, 59, 59) + 1));
    }

    [Fact]
    public void Numbers_are_written_as_a_player_reads_them()
    {
        // Loads the texts first, since the expected values below are put together from them.
        new GameSettings().ReLoadLocalization();
        string many = Localization.TenThousand, most = Localization.HundredMillion, ten = Localization.Ten;
        (long Amount, string Text)[] amounts =
        [
            (9999, "9999"), (10000, $"1{many}"), (-25000, $"-2.5{many}"), (123456, $"12.35{many}"), (99990000, $"9999{many}"),
            (100000000, $"1{most}"), (long.MinValue, $"-92233720368{most}"),
        ];
        // 10000 is the first amount to be shortened, and decimals are rounded: 123456 / 10000 =
        // 12.3456 becomes 12.35. long.MinValue has no positive counterpart in a long, so dropping
        // its sign by negation would overflow.
        Assert.Equal(amounts.Select(static row => row.Text), amounts.Select(static row => StringUtility.FormatAmount(row.Amount)));

        (int Number, string Text)[] numerals =
        [
            (0, Localization.Zero), (7, Localization.Seven), (10, ten), (15, ten + Localization.Five), (20, Localization.Two + ten),
            (25, Localization.Two + ten + Localization.Five), (-3, Localization.Negative + Localization.Three),
        ];
        // A ten at the front stands without a One, so 15 is ten and five, while 20 and 25 name
        // their Two.
        Assert.Equal(numerals.Select(static row => row.Text), numerals.Select(static row => StringUtility.FormatToCharNum(row.Number)));
        // Tags, the comment and the line break with the blanks after it go, the single blanks
        // stay, and &amp; and &quot; become characters.
        Assert.Equal("a & b\"c\"", StringUtility.ContentReplace("<p>a &amp; b<br/>\r\n   &quot;c&quot;</p><!-- d -->"));
    }

    [Fact]
    public void Silent_messages_are_not_even_put_together()
    {
        using LogLines heard = new();
        int built = 0;
        // Counts how often the text is really put together, which happens only if the call
        // evaluates its interpolated parts.
        string Build() { built++; return "text"; }
        try
        {
            // At ERROR the first two calls must skip Build, so only the third raises the count.
            // The level is static and is set back even if a check fails.
            Debugger.DebugLevel = Debugger.Level.ERROR;
            Debugger.Log($"normal {Build()}");
            Debugger.LogWarning($"warning {Build()}");
            Debugger.LogError($"error {Build()}");
            Assert.Equal(1, built);
            // NONE holds nothing back: the normal message is heard again.
            Debugger.DebugLevel = Debugger.Level.NONE;
            Debugger.Log($"normal {Build()}");
            Assert.Equal(["error text", "normal text"], heard.All);
        }
        finally { Debugger.DebugLevel = Debugger.Level.NORMAL; }
    }

    [Fact]
    public void The_log_file_loses_its_older_half()
    {
        string path = Path.GetTempFileName();
        try
        {
            File.WriteAllText(path, new string('a', 300000) + new string('b', 300000));
            new LogFile(path).Write("Log", "newest", "");
            string text = File.ReadAllText(path);
            Assert.StartsWith("bbb", text);
            // Of 600000 characters the later 300000 stay, all of them b, and the new entry may add
            // up to 100.
            Assert.InRange(text.Length, 300000, 300100);
            Assert.Contains("newest", text);
        }
        finally { File.Delete(path); }
    }

    [Theory]
    [InlineData(100f, new[] { 0f, 3, 6, 9, 10 })]
    [InlineData(9f, new[] { 0f, 3, 6, 9 })]
    [InlineData(null, new[] { 0f, 3, 6 })]
    public void A_line_is_resampled_at_even_steps(float? length, float[] expected)
    {
        // The knots lie unevenly at 0, 4, 5 and 10, but the points must come every 3 units along
        // the line. A cut of 100 lies beyond the end and adds the end itself, 10; a cut of 9 stops
        // there, and without a cut the points end at 6. The returned length is 10 in all three
        // cases.
        float[] x = [0, 4, 5, 10], y = [1, 1, 1, 1];
        float total = length is { } cut
            ? CubicSpline.CubicSpline.FitParametricDt(4, x, y, 3, cut, out int count, out float[] xs, out float[] ys)
            : CubicSpline.CubicSpline.FitParametricDt(4, x, y, 3, out count, out xs, out ys);
        Assert.Equal(10, total);
        // Only the first count entries are results; the arrays come from a cache and may be
        // longer.
        Assert.Equal(expected, xs.Take(count).Select(value => MathF.Round(value, 3)));
        Assert.All(ys.Take(count), value => Assert.Equal(1, value, 3));
        CubicSpline.FloatArrayCache.Release(xs);
        CubicSpline.FloatArrayCache.Release(ys);
    }

    [Fact]
    public void A_spline_keeps_its_knots_and_its_given_slopes()
    {
        // .001 and 3.999 lie close to the ends, so the differences there come near the given
        // slopes, 7 at the start and -3 at the end.
        float[] x = [0, 1, 3, 4], y = [0, 2, -1, 5], at = [0, .001f, 1, 3, 3.999f, 4];
        float[] values = CubicSpline.CubicSpline.FitAndEval(4, x, y, at.Length, at, 7, -3);
        Assert.Equal([0, 2, -1, 5], [values[0], values[2], values[3], values[5]]);
        Assert.Equal(7, (values[1] - values[0]) / .001f, .1f);
        Assert.Equal(-3, (values[5] - values[4]) / .001f, .1f);
        // Just the returned array may still be in use, so the working arrays have gone back. The
        // count is static and holds only if other users release theirs as well.
        Assert.Equal(0, CubicSpline.FloatArrayCache.UsingCount - 1);
        CubicSpline.FloatArrayCache.Release(values);
    }
}
