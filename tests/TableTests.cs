/*
 * Checks how Values.Parse turns a text into a value of a requested type, with accepted texts in
 * two tests and texts that must throw in the third.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class TableTests
{
    /// <summary>
    /// An int loses its fraction, also inside an array: 12.9 gives 12 and 2.5 gives 2.
    /// </summary>
    [Theory]
    [InlineData("12.9", typeof(int), 12)]
    [InlineData("-3", typeof(int), -3)]
    [InlineData("TRUE", typeof(bool), true)]
    [InlineData("1e-2", typeof(float), .01f)]
    [InlineData("a<br>b", typeof(string), "a\nb")]
    [InlineData("Warning", typeof(LogLevel), LogLevel.Warning)]
    [InlineData("2", typeof(LogLevel), LogLevel.Error)]
    [InlineData("1|2.5|3", typeof(int[]), new[] { 1, 2, 3 })]
    public void A_value_is_read_by_its_type(string text, Type type, object expected) => Assert.Equal(expected, Values.Parse(text, type));

    [Fact]
    public void Vectors_and_colours_are_values()
    {
        Assert.Equal(new Vector2(1.5f, 2), Values.Parse("1.5|2|9", typeof(Vector2)));
        Assert.Equal("#FF8000FF", Values.Parse("FF8000FF", typeof(Color))!.ToString());
        // Six digits get full opacity, hence the added FF.
        Assert.Equal("#FF8000FF", Values.Parse("#FF8000", typeof(Color))!.ToString());
    }

    /// <summary>
    /// Enum names are case-sensitive, though TRUE passes for a bool.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", typeof(int))]
    [InlineData("1", typeof(bool))]
    [InlineData("1|2", typeof(Vector3))]
    [InlineData("1|x", typeof(int[]))]
    [InlineData("warning", typeof(LogLevel))]
    public void What_is_no_value_throws(string text, Type type) => Assert.ThrowsAny<Exception>(() => Values.Parse(text, type));
}
