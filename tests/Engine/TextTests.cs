/*
 * Lays out short texts at size 10, where a Chinese sign is 10 wide, so the expected line breaks
 * can be counted by hand: a width of 30 holds three signs. The tests hand a text, a style and a
 * box to Set, then read lines, widths, scale and overflow from the layout. A layout can be set
 * again, and its results then belong to the latest text and style.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class TextTests : EngineTest
{
    static readonly TextStyle s_Style = new() { Size = 10 };

    /// <summary>
    /// Both ends are clamped, so a line reaching past the text gives a shorter slice instead of
    /// throwing. Line ranges count shown signs, so slicing the source works for texts without tags.
    /// </summary>
    static string Lines(string text, TextLayout layout) =>
        string.Join('|', layout.Lines.Select(line => text[Math.Min(line.First, text.Length)..Math.Min(line.End, text.Length)]));

    [Theory]
    [InlineData("一二三四五六", 30, "一二三|四五六")]
    [InlineData("一二三，四五六", 30, "一二|三，四|五六")]
    [InlineData("一二（三四）五", 30, "一二|（三|四）五")]
    [InlineData("我有 gold coins", 60, "我有 gold |coins")]
    [InlineData("得到123,456分", 45, "得到|123,456|分")]
    [InlineData("WWWWWWWW", 30, "WWW|WWW|WW")]
    [InlineData("一\n\n二", 30, "一\n|\n|二")]
    [InlineData("一二三    四", 30, "一二三    |四")]
    [InlineData("，，，，", 20, "，，|，，")]
    [InlineData("", 30, "")]
    public void Lines_break_as_readers_expect(string text, float width, string expected)
    {
        TextLayout layout = new();
        layout.Set(text, s_Style, new Vector2(width, 100));
        Assert.Equal(expected, Lines(text, layout));
    }

    /// <summary>
    /// Eight signs fit into 80. In the first text the break after the comma leaves five, so it is
    /// taken; in the third nine would remain, too many for one line. In the second the rest would
    /// fit, but a pause after two signs comes too early.
    /// </summary>
    [Theory]
    [InlineData("一二三四，五六七八九", 80, "一二三四，|五六七八九")]
    [InlineData("一，二三四五六七八九", 80, "一，二三四五六七|八九")]
    [InlineData("一二三四，五六七八九十一二三", 80, "一二三四，五六七|八九十一二三")]
    public void A_centred_line_ends_at_a_pause_if_the_rest_still_fits(string text, float width, string expected)
    {
        TextLayout layout = new();
        layout.Set(text, s_Style with { Alignment = Alignment.MiddleCenter }, new Vector2(width, 100));
        Assert.Equal(expected, Lines(text, layout));
    }

    /// <summary>
    /// Nine signs fit into 90, so a full first line would leave "九。" behind. Rich text breaks at
    /// the comma instead; plain text stays full. Three signs and a stop, as in the third text, are
    /// enough for a last line.
    /// </summary>
    [Theory]
    [InlineData("一二三四，五六七八九。", 90, true, "一二三四，|五六七八九。")]
    [InlineData("一二三四，五六七八九。", 90, false, "一二三四，五六七八|九。")]
    [InlineData("一二三四，五六七八九十一。", 90, true, "一二三四，五六七八|九十一。")]
    [InlineData("一，二三四五六七八九。", 90, true, "一，二三四五六七八|九。")]
    [InlineData("一二三四五20长度", 74, true, "一二三四五|20长度")]
    [InlineData("一二三四五六七八九十一二，三四五六七八九十一二。", 220, true, "一二三四五六七八九十一二，三四五六七八|九十一二。")]
    [InlineData("一二三四五六七八九十一二三四五六七，八九十一二三。", 220, true, "一二三四五六七八九十一二三四五六七，|八九十一二三。")]
    [InlineData("一二三四，五六七八九。\n一二。", 90, true, "一二三四，|五六七八九。\n|一二。")]
    public void A_paragraph_does_not_end_in_a_lone_sign_unless_it_is_being_written(string text, float width, bool rich, string expected)
    {
        TextLayout layout = new();
        layout.Set(text, s_Style with { Rich = rich }, new Vector2(width, 100));
        Assert.Equal(expected, Lines(text, layout));
    }

    [Fact]
    public void A_text_fits_into_the_size_measured_for_it()
    {
        const string Text = "第1名：小葵 12,840.5 分 <size=17>Well done</size>！";
        foreach (float width in new[] { 20f, 33.3f, 90, 1000 })
        {
            Vector2 size = TextLayout.Measure(Text, s_Style, width);
            TextLayout layout = new();
            layout.Set(Text, s_Style, size);
            // Compared without tolerance: measuring and laying out must reach the same numbers, or
            // a box of the measured size could overflow.
            Assert.Equal((false, size), (layout.Overflows, layout.Size));
        }
    }

    [Fact]
    public void Marks_that_show_nothing_take_no_room() =>
        Assert.Equal(TextLayout.Measure("小葵", s_Style), TextLayout.Measure("\u202E小\u200D\u2066葵\u00AD\uFE0F\U000E0067", s_Style));

    [Theory]
    [InlineData("<color=#ff4200>金</color>币", 2)]
    [InlineData("<color='#FF4200'>金</color><size=\"20\">币</size>", 2)]
    [InlineData("<b>金<i>币</b></i>", 2)]
    [InlineData("</size>金币", 2)]
    [InlineData("<color=nothing>金币", 17)]
    [InlineData("1<2<b", 5)]
    [InlineData("<script>", 8)]
    public void Tags_are_followed_and_other_brackets_shown(string text, int signs)
    {
        TextLayout layout = new();
        layout.Set(text, s_Style, new Vector2(1000));
        // A followed tag adds nothing to the line's end. The unknown colour's tag is shown, so its
        // 15 signs count with the two after it: 17.
        Assert.Equal(signs, layout.Lines[0].End);
        layout.Set(text, s_Style with { Rich = false }, new Vector2(1000));
        Assert.Equal(text.Length, layout.Lines[0].End);
    }

    [Fact]
    public void Too_long_a_text_is_cut_shrunk_or_ends_with_dots()
    {
        const string Text = "一二三四五六七八九十";
        TextLayout layout = new();
        layout.Set(Text, s_Style with { Overflow = Overflow.Cut }, new Vector2(30, 25));
        Assert.Equal("一二三|四五六", Lines(Text, layout));
        layout.Set(Text, s_Style with { Overflow = Overflow.Ellipsis }, new Vector2(35, 25));
        Assert.Equal((2, 30f), (layout.Lines.Count, MathF.Round(layout.Lines[1].Width)));
        layout.Set(Text, s_Style with { Overflow = Overflow.Ellipsis, Wrap = false }, new Vector2(45, 25));
        Assert.Equal((1, 40f), (layout.Lines.Count, MathF.Round(layout.Lines[0].Width)));
        // Scale 2.5 means size 25: four signs fill a line of 100 and three lines hold all ten.
        // Anything larger leaves room for three signs a line.
        layout.Set(Text, s_Style with { BestFit = true, SmallestSize = 5, LargestSize = 40 }, new Vector2(100, 100));
        Assert.Equal((false, 2.5f), (layout.Overflows, layout.Scale));
    }

    [Fact]
    public void The_caret_goes_where_a_player_clicks()
    {
        const string Text = "一二三四\n五";
        TextLayout layout = new();
        layout.Set(Text, s_Style with { Rich = false }, new Vector2(30, 100));
        for (int i = 0; i <= Text.Length; i++)
            Assert.Equal(i, layout.IndexAt(layout.CaretAt(i) + new Vector2(1, 1), Text.Length));
        Assert.Equal(3, layout.IndexAt(new Vector2(900, -5), Text.Length));
        // The second line is "四" and its line break. A click far to its right lands before the
        // break, at 4, not behind it at 5.
        Assert.Equal(4, layout.IndexAt(new Vector2(900, -17), Text.Length));
    }
}
