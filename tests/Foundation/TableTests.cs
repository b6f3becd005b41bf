/*
 * Checks how CSV text becomes rows and how the game's tables are searched. CSVReader fills the
 * fields of a Row by the names in the header, Values.Parse reads single values by type, and the
 * methods of LocalResources look up steps in tables. Warnings runs an action and returns the lines
 * logged meanwhile, so a test can demand certain messages or none. The tables are static, so the
 * test that replaces some loads the real ones again at its end.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class TableTests
{
    /// <summary>
    /// The defaults differ from what an empty cell could give, so the test can tell a field left
    /// alone from one that was cleared.
    /// </summary>
    sealed class Row : IdBased
    {
        public string Name = "nobody";
        public int Count = 7;
        public bool Flag;
        public Vector2 Scale = Vector2.One;
        public int[] Numbers = [5];
        public ItemInfo[] Items = [];
        /// <summary>
        /// An int in the row but read by the names of LogLevel, combined as bits: Warning|Error is
        /// 1 | 2 = 3.
        /// </summary>
        [CSV(typeof(Engine.LogLevel))] public int Levels;
    }

    const string c_Table = """"
        rows for a test,,
        Id,Name,[Skip]Note,Count,id,Flag,Scale,Numbers,Items,Levels
        1,"a, ""b""",note,12.9,9,TRUE,2|3,1|2,1001*5|x*2|7,Warning|Error
        2,,,,,1,,,,

        ,,only a note,,,,,,,
        2,second,,x,,,,,,
        """";

    static string[] Warnings(Action action)
    {
        using LogLines heard = new();
        action();
        return heard.All;
    }

    [Fact]
    public void Rows_are_filled_by_the_names_in_the_header()
    {
        IdBasedList<Row> table = [];
        // The 1 skips the title line above the header.
        string[] warnings = Warnings(() => CSVReader.LoadCSVTable(c_Table, ref table, 1));

        Row first = table[0], second = table[1];
        // Id stays 1 although the column "id" holds 9, so names must match in case. 12.9 is cut to
        // 12.
        Assert.Equal((1, "a, \"b\"", 12, true, new Vector2(2, 3), 3), (first.Id, first.Name, first.Count, first.Flag, first.Scale, first.Levels));
        Assert.Equal([1, 2], first.Numbers);
        // An item is id*count: an unreadable id becomes 0, as does a count left out, and neither
        // gives a warning.
        Assert.Equal([(1001, 5), (0, 2), (7, 0)], first.Items.Select(item => (item.itemID, item.itemCount)));

        // Empty cells keep plain defaults and clear the rest; a bad one is told with its place and costs nothing else.
        Assert.Equal(("nobody", 7, Vector2.Zero, 0), (second.Name, second.Count, second.Scale, second.Numbers.Length));
        // The line with only a note has no Id and makes no row. The second row with Id 2 counts in
        // full.
        Assert.Equal(3, table.Count);
        Assert.Equal(2, warnings.Length);
        Assert.StartsWith("rows for a test,,\r\nRow 4, Col 6 : ", warnings[0]);
        // Rows and columns count from 1 with the title as row 1. The empty line is not counted,
        // but the one with the note is, which makes the last line row 6.
        Assert.StartsWith("rows for a test,,\r\nRow 6, Col 4 : ", warnings[1]);

        // Of two rows with the same Id, Find gives the first.
        Assert.Same(second, table.Find(2));
        // Get gives one and the same object for an unknown Id each time, where Find gives null;
        // neither adds a row to the table.
        Assert.Same(table.Get(99), table.Get(99));
        Assert.Null(table.Find(99));
        Assert.Equal(3, table.Count);
    }

    [Fact]
    public void A_table_of_a_wrong_shape_changes_nothing()
    {
        IdBasedList<Row> table = [new Row()];
        // Three cells under two names. The exception must come before the table passed by ref is
        // touched, so the one old row stays.
        Assert.Throws<FormatException>(() => CSVReader.LoadCSVTable("Id,Name\n1,a,b", ref table, 0));
        Assert.Throws<FormatException>(() => CSVReader.LoadCSVTable("", ref table, 0));
        Assert.Single(table);
    }

    [Fact]
    public void All_tables_and_texts_load_without_a_word() => Assert.Empty(Warnings(new GameSettings().ReLoadLocalResources));

    [Fact]
    public void Values_lead_to_the_row_that_they_reach()
    {
        new GameSettings().ReLoadLocalResources();
        LocalResources.FriendshipIconInfoTable = [new() { Value = 0 }, new() { Value = 10 }, new() { Value = 30 }];
        // The distance to the next step: 10 - 5 = 5, then 30 - 10 = 20 because a step just reached
        // is behind; past the last there is none, so -1.
        Assert.Equal([5, 20, -1], new[] { 5, 10, 40 }.Select(LocalResources.GetFriendshipNextValue));
        Assert.Equal([0, 1, 2], new[] { -1, 29, 40 }.Select(LocalResources.GetFriendshipIndex));

        LocalResources.BattleRoyaleGradesTable = [new() { minScores = 100, scores = 30, startStar = 2 }];
        BattleRoyaleGrade grade = LocalResources.GetBRGrade(175)!;
        // 175 - 100 = 75 points in the grade; 75 / 30 gives 2 whole stars on top of the 2 at the
        // start, and 15 points remain.
        Assert.Equal((75, 4, 15), (grade.scoresInGrade, grade.starsInGrade, grade.scoresInStar));
        Assert.Null(LocalResources.GetBRGrade(99));

        // The last step only ends the one before.
        LocalResources.GradeMappingTable = [new() { Id = 1, GradeId = 1 }, new() { Id = 2, GradeId = 2 }, new() { Id = 3, GradeId = 3 }];
        Assert.Equal([0, 1, 2, 2], new[] { -3, 1, 2, 99 }.Select(static step => LocalResources.GetGradeMapping(step).Id));

        LocalResources.GradeMappingBattleRoyaleTable =
        [
            new() { TeamMinGrade = 20, LevelUpMedalCount = 4 }, new() { TeamMinGrade = -1, LevelUpMedalCount = 9 }, new() { TeamMinGrade = 5, LevelUpMedalCount = 3 },
        ];
        // The rows are unsorted on purpose: the highest TeamMinGrade not above the value wins, so
        // 19 takes the row of 5 and 20 its own. The row with -1 does not count, so 4 finds none
        // and gets 1, not 9.
        Assert.Equal([1, 3, 4], new[] { 4, 19, 20 }.Select(LocalResources.GetGradeMappingTeamBRLevelUpRank));
        new GameSettings().ReLoadLocalResources();
    }

    /// <summary>
    /// Whole numbers are cut, not rounded, also inside arrays; an enum is read by name or number,
    /// and &lt;br&gt; becomes a line break.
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
        // A third part is more than a Vector2 needs and is left out; the cases below show that too
        // few parts throw.
        Assert.Equal(new Vector2(1.5f, 2), Values.Parse("1.5|2|9", typeof(Vector2)));
        Assert.Equal("#FF8000FF", Values.Parse("FF8000FF", typeof(Color))!.ToString());
        Assert.Equal("#FF8000FF", Values.Parse("#FF8000", typeof(Color))!.ToString());
    }

    /// <summary>
    /// Names of an enum must match in case, unlike TRUE for a bool, and one bad element spoils the
    /// whole array.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", typeof(int))]
    [InlineData("1", typeof(bool))]
    [InlineData("1|2", typeof(Vector3))]
    [InlineData("1|x", typeof(int[]))]
    [InlineData("warning", typeof(LogLevel))]
    public void What_is_no_value_throws(string text, Type type) => Assert.ThrowsAny<Exception>(() => Values.Parse(text, type));
}
