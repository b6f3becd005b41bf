/*
 * Checks the chat's text functions by their results, without opening the chat window: writing a
 * custom chat, cleaning what was typed, finding a channel for a province, wording the system's
 * news and measuring emoji. The tests share no state and can run in any order.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>How the chat's texts are written, read and put into words.</summary>
public class ChatTextTests : GameTest
{
    [Fact]
    public void An_emotion_is_written_as_other_clients_read_it() => Assert.Equal("""{$*_{"chatType":16,"parameter":[5],"stringParameter":[]}""",
        new CustomChat { chatType = ChatType.EMOTION, parameter = [5] }.ToMessageText());

    /// <summary>
    /// Cleaning has to go on until no marker is left: taking "{$&amp;*_" out of the second text
    /// joins its neighbours to "{$*_", which must go too, leaving "{}".
    /// </summary>
    [Theory]
    [InlineData("a{$&*_b", "ab")]
    [InlineData("{${$&*_*_{}", "{}")]
    [InlineData("Recoder#3#http://x", "Recoder＃3＃http://x")]
    [InlineData("1#2#3", "1#2#3")]
    public void A_typed_text_stays_a_text(string typed, string sent) => Assert.Equal(sent, ConversationMessageExtensions.AsPlainText(typed));

    /// <summary>
    /// A leading country name changes nothing, and an unknown place falls back to 999.
    /// </summary>
    [Theory]
    [InlineData("中国 天津", 2)]
    [InlineData("天津", 2)]
    [InlineData("北京 天津 河北", 1)]
    [InlineData("月球", 999)]
    public void The_channel_follows_from_the_province(string area, int region) => Assert.Equal(region, GameIRCPublicChannelManager.RegionOf(area));

    /// <summary>
    /// Eight days without the chairman give an empty text, ten give a sentence.
    /// </summary>
    [Theory]
    [InlineData(ChatType.UNION_MATCH, new[] { 3, 0 }, "公会赢下了9进3，太棒了！")]
    [InlineData(ChatType.UNION_MATCH, new[] { 4, 0 }, "我们是冠军！")]
    [InlineData(ChatType.UNION_MATCH, new[] { 4, 1 }, "公会止步总决赛，下次再来！")]
    [InlineData(ChatType.UNION_IMPEACH, new[] { 10 }, "会长10天没有上线，副会长.女神.大神可以发起弹劾")]
    [InlineData(ChatType.UNION_IMPEACH, new[] { 8 }, "")]
    [InlineData(ChatType.UNION_DISBAND, new[] { 1, 2 }, "下赛季我们是青叶公会")]
    public void News_is_put_into_words(ChatType type, int[] numbers, string words) =>
        Assert.Equal(words, ChatNews.OfSystem(new ConversationMessageData(), new CustomChat { chatType = type, parameter = numbers }));

    [Fact]
    public void Each_emoji_is_one_square_and_an_unknown_word_stays()
    {
        TextStyle style = new() { Size = 40, Pictures = EmojiText.Find };
        Assert.NotEmpty(EmojiText.Tokens);
        // Two pictures side by side at size 40 must be 2 × 40 = 80 wide.
        Assert.All(EmojiText.Tokens, token => Assert.Equal(80, TextLayout.Measure(token + token, style).X));
        Assert.Equal(TextLayout.Measure("[unknown]", style with { Pictures = null }), TextLayout.Measure("[unknown]", style));
    }
}
