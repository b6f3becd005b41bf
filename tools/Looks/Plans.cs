/*
 * Turns furnished homes, given as lists of pieces with their places, into one line of text for
 * each size of a home. WritePlans picks the pieces that a size has, and Layout puts them down one
 * after another, keeping for each cell how high it is filled and what lies on top. A piece that
 * doesn't fit stops the whole run, so a plan is either right in all four sizes or the table isn't
 * written. The order of the rows matters: what carries something has to come before it.
 */
using Game;

namespace Tools.Looks;

static partial class LookTables
{
    /// <summary>Cells up each wall, and along each edge of the floor for each size of a home.</summary>
    const int c_WallHeight = 12;
    /// <summary>
    /// The sizes count from 1 in PlanPiece.From, so From 3 means the edges 40 and 48. WritePlans
    /// takes exactly four layouts by index, in this order.
    /// </summary>
    static readonly int[] s_Edges = [24, 32, 40, 48];

    /// <summary>A furnished home that the shop offers.</summary>
    sealed class Plan : IdBased
    {
        public string Name = "", Icon = "", Tips = "";
        public int Priority, Theme, Floor, Wall;
    }

    /// <summary>
    /// A piece of the plan's theme by its model, or any by its id. It stands in all
    /// homes from a size on; on another piece when that lies before it.
    /// </summary>
    sealed class PlanPiece
    {
        public int Plan, X, Y, From;
        public string Piece = "";
        public bool Flip;
    }

    static void WritePlans(Dictionary<int, FurnitureTableInfo> furniture)
    {
        List<PlanPiece> pieces = Read<PlanPiece>("planpieces");
        Dictionary<string, int> models = Read<Piece>("furniture").ToDictionary(row => row.Model, row => row.Id);
        Save("HomelandRecommendData", Read<Plan>("plans").Select(plan =>
        {
            string[] layouts = [.. s_Edges.Select((edge, size) => Layout(plan, edge, pieces.Where(piece => piece.Plan == plan.Id && piece.From <= size + 1)))];
            return new HomelandRecommendDataInfo
            {
                Id = plan.Id, Name = plan.Name, ShowPriority = plan.Priority, Icon = plan.Icon, Tips = plan.Tips,
                PlanSmall = layouts[0], PlanMiddle = layouts[1], PlanLarge = layouts[2], PlanMax = layouts[3],
            };
        }));

        string Layout(Plan plan, int edge, IEnumerable<PlanPiece> placed)
        {
            // Area 0 is the floor, 1 and 2 are the two walls. The two dictionaries are filled
            // together, so a cell with a height also has a piece on top.
            Dictionary<(int Area, int X, int Y), FurnitureTableInfo> top = [];
            Dictionary<(int Area, int X, int Y), int> heights = [];
            List<string> text = [$"{plan.Floor}.1.0.0.0.0.0", $"{plan.Wall}.1.0.0.0.0.0"];
            foreach (PlanPiece piece in placed)
            {
                // A number is a furniture id as it stands; other text is a model, looked up within
                // the theme: theme 2 and a model whose row has id 5 give 810205.
                FurnitureTableInfo row = furniture[int.TryParse(piece.Piece, out int id) ? id : 810000 + plan.Theme * 100 + models[piece.Piece]];
                bool onWall = row.Type == FurnitureType.WallDeco;
                // Flip turns a piece on the floor, which swaps its sides, but on a wall it chooses
                // the second wall and leaves the sides alone.
                int area = !onWall ? 0 : piece.Flip ? 2 : 1;
                (int width, int depth) = piece.Flip && !onWall ? (row.Y, row.X) : (row.X, row.Y);
                var cells = from x in Enumerable.Range(piece.X, width) from y in Enumerable.Range(piece.Y, depth) select (area, x, y);
                int height = heights.GetValueOrDefault((area, piece.X, piece.Y));
                top.TryGetValue((area, piece.X, piece.Y), out FurnitureTableInfo? below);
                // The cells must be equally high and have the same row on top, so nothing stands
                // half on a table and half on the floor. Above height 0 the piece must also allow
                // stacking and the one below must carry things. A piece with Z 0 leaves the height
                // at 0, so others may stand there as on the bare floor.
                bool fits = piece.X + width <= edge && piece.Y + depth <= (onWall ? c_WallHeight : edge)
                    && cells.All(cell => heights.GetValueOrDefault(cell) == height && (height == 0 || top[cell] == below))
                    && (height == 0 || row.CanStack && below!.TopStack);
                if (!fits) throw new InvalidDataException($"Plan {plan.Id}, edge {edge}: {piece.Piece} has no room at {piece.X}, {piece.Y}.");
                // On the floor a piece with Z 4 raises its cells to 4, and what is put there next
                // is written with height 4.
                foreach (var cell in cells) (heights[cell], top[cell]) = (height + row.Z, row);
                text.Add($"{row.Id}.1.{(piece.Flip ? 1 : 0)}.{piece.X}.{piece.Y}.{height}.0");
            }
            return string.Join('|', text);
        }
    }
}
