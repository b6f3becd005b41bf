/*
 * Writes the pendants, their offers and their groups as three tables, all from one list of rows,
 * and adds their items to s_Items. Item texts quote the skill table, which is read from the target
 * folder, so it has to lie there beforehand. Term supplies the prices, the offers and the variants
 * of an item by duration.
 */
using Game;

namespace Tools.Looks;

static partial class LookTables
{
    /// <summary>
    /// A group's id is its place here plus 1, and rows refer to that id, so a name put in the
    /// middle would move the pendants of the later groups.
    /// </summary>
    static readonly string[] s_PendantGroups = ["糖果系列", "月光系列", "海洋系列", "森林系列"];

    /// <summary>Counted as the tables count currencies.</summary>
    enum Sale { None, Coins, Diamonds }

    sealed class Pendant : IdBased
    {
        public string Name = "", Icon = "", Effect = "";
        public int Quality, Group, Skill, Rope, Charm, Start;
        public int[] Channel = [];
        /// <summary>
        /// Cast to int for Price_Type, so the order of the enum's members counts: Coins must stay 1
        /// and Diamonds 2.
        /// </summary>
        public Sale Sale;
    }

    static void WritePendants()
    {
        List<Pendant> rows = Read<Pendant>("pendants");
        IdBasedList<SkillInfo> skills = [];
        CSVReader.LoadCSVTable(File.ReadAllText($"{c_Target}/Skill.csv"), ref skills, 1);

        Save("HangWidget", rows.Select(row => new HangWidgetInfo
        {
            Id = row.Id, Name = row.Name, Icon = row.Icon, Quality = row.Quality, Priority = row.Id % 1000,
            RopeCountArray = [1], RopeIndexArray = [row.Rope], RopeWidth = .07f, DensityInterval = .5f, ShadowOpacity = .3f, ShadowWidth = .2f,
            HandleSpritePath = row.Icon, HandleSize = .36f, EffectName = row.Effect, EffectOffset = .36f, EffectSize = 1,
            SkillID = row.Skill, CanRenew = 1, Sell = 100 * row.Quality,
            StartTimeStamp = row.Start, EndTimeStamp = -1, ObtainChannel = row.Channel,
            Price_Type = (int)row.Sale, Price = row.Sale == Sale.None ? 0 : Term.RenewPrice(row.Quality, Term.Week) * (row.Sale == Sale.Coins ? 30 : 1),
            IsCanShow = 1, HangWidgetGroupID = row.Group, Charm = row.Charm,
        }), "挂件");

        Save("HangWidgetStore", rows.SelectMany(row => Term.OfPendants, (row, term) => term.PendantOffer(row.Id, row.Name, row.Quality)), "挂件商店");

        foreach (Pendant row in rows)
        {
            DropItem item = Item(row.Id, DropItemType.HangWidget, row.Name, row.Icon, row.Quality, row.Id,
                $"装扮值+{row.Charm}\n{skills.Get(row.Skill).DescObtain}");
            // Set before AddTerms, which hands this item to every term as the model for its own.
            item.ItemEffectID = row.Quality - 1;
            AddTerms(Term.OfPendants, item);
        }

        // IsCanShow is 0 just for the group of owned pendants; a count left out is written as 0.
        static HangWidgetGroupTable Group(int id, string name, int place, int count = 0) => new()
        {
            Id = id, Name = name, HangWidgetCount = count, HangWidgetCountPC = count, ShowPriority = place,
            IsCanShow = id == AdornmentStoreUI.OwnedGroup ? 0 : 1, DownFrameTime = -1,
        };
        // The groups without rows of their own count their members themselves.
        Save("HangWidgetGroup",
        [
            .. s_PendantGroups.Select((name, i) => Group(i + 1, name, 10 + i, rows.Count(row => row.Group == i + 1))),
            Group(AdornmentStoreUI.NewGroup, "新品", 2), Group(AdornmentStoreUI.AllGroup, "全部", 1), Group(AdornmentStoreUI.OwnedGroup, "已拥有", 99),
        ], "挂件分组");
    }
}
