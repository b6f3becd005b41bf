using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tools.Snakes;

/// <summary>Draws everything that snakes wear from skins.txt and pieces.svg: atlases of body cells, heads, tails, pictures, and the table of looks.</summary>
sealed class SnakeArt
{
    const string c_Sources = "tools/Snakes", c_Target = "content/art/snakes";
    const int c_AtlasSize = 1024, c_CellSize = 100, c_Padding = 2, c_Columns = c_AtlasSize / (c_CellSize + c_Padding), c_CellsPerAtlas = c_Columns * c_Columns;

    /// <summary>A round body, each point of which rises a little; and one of beads.</summary>
    static readonly string[] s_Shades = ["tube", "rib"], s_BeadShades = ["bead"];

    readonly Pieces m_Pieces = new($"{c_Sources}/pieces.svg"), m_Fronts = new($"{c_Sources}/fronts.svg"), m_Wear = new($"{c_Sources}/wear.svg");

    /// <summary>The drawings that the rows of wings and tail pipes name; "wings-plume-mint" is a piece of wear.svg in a skin's colours.</summary>
    readonly HashSet<string> m_Wanted = [.. ((string[])["wings", "tailpipes"])
        .SelectMany(static rows => File.ReadAllText($"tools/Looks/Rows/{rows}.csv").Split(','))];

    readonly List<List<string>> m_Atlases = [[]];
    readonly List<string> m_Looks =
        ["Look,AtlasId,SkinIndexArray,SkinCountArray,SkinHighArray,AngularVelocity,FrameNumber,FrameInterval,NeckCount,NeckIndexArray,NeckCountArray,HemCount,HemIndexArray,HemCountArray,TailIndex,DensityInterval,GlowIndexArray,HeadSpritePath,TailSpritePath,ShopIcon"];

    public static void Draw() => new SnakeArt().DrawAll();

    void DrawAll()
    {
        if (Directory.Exists(c_Target)) Directory.Delete(c_Target, true);
        Directory.CreateDirectory(c_Target);
        List<Skin> skins = Skin.Read($"{c_Sources}/skins.txt");
        skins.ForEach(DrawSkin);
        DrawMascot(skins[0]);
        for (int i = 0; i < m_Atlases.Count; i++) Save($"snake-body-{i}", c_AtlasSize, Grid(m_Atlases[i], c_CellSize, c_Columns));
        Save("snake-glow", "width='256' height='256' viewBox='0 0 256 256' data-soft='yes'", Grid(Glow.Cells, 60, 4));
        Save("snake-rope", 512, Grid(Rope.Cells, 40, 12));
        File.WriteAllLines($"{c_Target}/looks.csv", m_Looks);
    }

    void DrawSkin(Skin skin)
    {
        Run[] runs = skin.Runs;
        List<string> cells = [];
        int[] places = new int[runs.Length];
        foreach (var (i, run) in runs.Index())
        {
            string[] frames = [.. run.Frames(m_Pieces).Select(piece => Cell(skin, run with { Piece = piece }))];
            // The editor's skins name the game's cells by their numbers, so the older skins keep one for each run.
            places[i] = skin.Moves ? PlaceOf(frames, cells) : cells.Count;
            cells.AddRange(frames.Skip(cells.Count - places[i]));
        }
        cells.Add(TailCell(skin));
        if (m_Atlases[^1].Count + cells.Count > c_CellsPerAtlas) m_Atlases.Add([]);
        int first = m_Atlases[^1].Count;
        m_Atlases[^1].AddRange(cells);

        Save($"head-{skin.Name}", 192, Centred(96, Head(skin)));
        foreach (string wear in skin.Wear) Save($"head-{skin.Name}-{wear}", 192, Centred(96, Head(skin) + m_Pieces.Take(wear, skin.Colours)));
        if (skin.Moves)
            foreach (string piece in skin.Head.Append("eyes-closed"))
                Save($"part-{skin.Name}-{piece.Split(':')[0]}", 192, Centred(96, m_Pieces.TakeOrdered(piece, skin.Colours)));
        Portrait portrait = new(m_Fronts);
        Save($"avatar-{skin.Name}", Portrait.Size, portrait.Avatar(skin));
        SaveForHero($"hero-{skin.Name}", -160, -190, 320, 320, portrait.Head(skin));
        Hide hide = new(skin, m_Pieces);
        SaveForHero($"hero-body-{skin.Name}", 0, -Hide.Height / 2, hide.Length, Hide.Height, hide.Draw());
        string tail = skin.Tail == "" ? "" : m_Pieces.TakeOrdered(skin.Tail, skin.Colours);
        if (tail != "") Save($"tail-{skin.Name}", 192, Centred(96, tail));
        Save($"skin-{skin.Name}", 256, new SnakePicture(skin, [.. places.Select(place => cells[place]), cells[^1]], portrait.Wearing(skin, "mood-smile"), tail).Draw());

        DrawWear(skin, portrait);
        m_Looks.Add(Look(skin, [.. places.Select(place => first + place)], first + cells.Count - 1));
    }

    /// <summary>The first place where the frames lie already, or where they can go on from the last cells.</summary>
    static int PlaceOf(string[] frames, List<string> cells) =>
        Enumerable.Range(0, cells.Count + 1).First(at => cells.Skip(at).Take(frames.Length).SequenceEqual(frames.Take(cells.Count - at)));

    void DrawWear(Skin skin, Portrait portrait)
    {
        foreach (string wear in skin.Wear)
        {
            string head = portrait.Wearing(skin, "mood-smile", "hat-" + wear.Replace("-hat", ""));
            Save($"worn-{skin.Name}-{wear}", 256, $"<g transform='translate(128 158) scale(.76)'>{head}</g>");
        }
        foreach (string piece in m_Wear.Names.Where(piece => m_Wanted.Contains($"{piece}-{skin.Name}")))
            Save($"{piece}-{skin.Name}", piece.StartsWith("wings", StringComparison.Ordinal)
                ? "width='320' height='200' viewBox='-160 -80 320 200'"
                : "width='128' height='160' viewBox='-64 -30 128 160' data-pivot='0.5 0.1875'", m_Wear.Take(piece, skin.Colours));
    }

    /// <summary>The first skin under its crown is the game's face.</summary>
    void DrawMascot(Skin skin)
    {
        foreach (string mood in (string[])["smile", "wink", "cheer", "love", "wow", "sad", "sleep"])
        {
            string head = new Portrait(m_Fronts).Wearing(skin, "mood-" + mood, "hat-crown");
            Save(mood == "smile" ? "mascot" : "mascot-" + mood, 256, $"<g transform='translate(128 166) scale(.92)'>{head}</g>");
        }
    }

    /// <param name="cells">Of each run, in the atlas.</param>
    string Look(Skin skin, int[] cells, int tail)
    {
        int neck = skin.Neck.Length, hem = neck + skin.Body.Length;
        return string.Join(',',
            skin.Name,
            m_Atlases.Count - 1,
            List(cells[neck..hem]),
            List(skin.Body.Select(static run => run.Count)),
            EachPoint(skin, static run => run.Raised ? 1 : 0, 0),
            EachPoint(skin, static run => run.Turns, 0),
            EachPoint(skin, run => run.Frames(m_Pieces).Length, 1),
            EachPoint(skin, static run => run.Seconds, 0),
            Length(skin.Neck), List(cells[..neck]), List(skin.Neck.Select(static run => run.Count)),
            Length(skin.Hem), List(cells[hem..]), List(skin.Hem.Select(static run => run.Count)),
            tail,
            Text(skin.Density),
            Glow.Nearest(skin.Colours.A),
            $"head-{skin.Name}",
            skin.Tail == "" ? "" : $"tail-{skin.Name}",
            $"skin-{skin.Name}");
    }

    static int Length(Run[] runs) => runs.Sum(static run => run.Count);

    static string List(IEnumerable<int> numbers) => string.Join('|', numbers);

    /// <summary>One value where all points have the usual one, else one for each.</summary>
    static string EachPoint(Skin skin, Func<Run, float> value, float usual) => Array.TrueForAll(skin.Body, run => value(run) == usual) ? Text(usual)
        : string.Join('|', skin.Body.SelectMany(run => Enumerable.Repeat(Text(value(run)), run.Count)));

    static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);

    string Head(Skin skin) => string.Concat(skin.Head.Select(piece => m_Pieces.TakeOrdered(piece, skin.Colours)));

    string Cell(Skin skin, Run run) =>
        run.Raised ? m_Pieces.Take(run.Piece, skin.Colours.Pick(run.Order)) : Point(skin, run, skin.Beads ? "outline-bead" : "outline");

    /// <summary>The last point alone shows its rear, so it has the outline there too.</summary>
    string TailCell(Skin skin) => Point(skin, skin.Body.First(run => !run.Raised), "outline-tail");

    /// <summary>Points cover each other up to a strip at the tail's side. Outlined at the sides only, they give one to the body and not to each point.</summary>
    string Point(Skin skin, Run run, string outline)
    {
        Palette colours = skin.Colours.Pick(run.Order);
        string pattern = m_Pieces.Take(run.Piece, colours);
        if (pattern != "") pattern = $"<g clip-path='url(#disc)'>{pattern}</g>";
        string shades = string.Concat((skin.Beads ? s_BeadShades : s_Shades).Select(shade => $"<circle r='48' fill='url(#{shade}-{colours.Line[1..]})'/>"));
        return $"<circle r='48' fill='{colours.A}'/>{pattern}{shades}{m_Pieces.Take(outline, colours)}";
    }

    static string Grid(IEnumerable<string> cells, int size, int columns) =>
        string.Concat(cells.Select((cell, i) =>
            $"<g transform='translate({i % columns * (size + c_Padding) + size / 2} {i / columns * (size + c_Padding) + size / 2})'>{cell}</g>"));

    static string Centred(int middle, string drawing) => $"<g transform='translate({middle} {middle})'>{drawing}</g>";

    void Save(string name, int size, string drawing) => Save(name, $"width='{size}' height='{size}' viewBox='0 0 {size} {size}'", drawing);

    /// <summary>A quarter larger than its box, and placed by its origin, like the drawings of the folder heroes.</summary>
    void SaveForHero(string name, float x, float y, float width, float height, string drawing) => Save(name, FormattableString.Invariant(
        $"width='{width * 1.25}' height='{height * 1.25}' viewBox='{x} {y} {width} {height}' data-pivot='{(0 - x) / width} {-y / height}'"), drawing);

    void Save(string name, string measures, string drawing)
    {
        string shared = string.Concat(XElement.Parse($"<defs>{m_Pieces.Shared}{m_Fronts.Shared}</defs>").Elements().Select(e => Shared(e, drawing)));
        string defs = shared == "" ? "" : $"<defs>{shared}</defs>";
        XElement svg = XElement.Parse($"<svg xmlns='http://www.w3.org/2000/svg' {measures}>{defs}{drawing}</svg>");
        File.WriteAllText($"{c_Target}/{name}.svg", svg + "\n");
    }

    /// <summary>What a drawing refers to: a clip as it is, a shade once for each outline that it stands for.</summary>
    static string Shared(XElement element, string drawing)
    {
        string id = element.Attribute("id")!.Value, text = element.ToString(SaveOptions.DisableFormatting);
        if (drawing.Contains($"#{id})")) return text;
        return string.Concat(Regex.Matches(drawing, $@"#{id}-(\w+)\)").Select(static found => found.Groups[1].Value).Distinct()
            .Select(line => text.Replace($"id=\"{id}\"", $"id=\"{id}-{line}\"").Replace("#000000", "#" + line)));
    }
}
