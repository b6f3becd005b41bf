/*
 * Compares what the content offers with what the code, tables and docs ask for, and lists each
 * mismatch with a hint on how to mend it. Most checks read the sources as text: the patterns at
 * the end of the class pick out names, which are matched against templates, component types,
 * localized texts or files. Others load the templates and tables or look through the assemblies by
 * reflection. A check gathers its faults and hands them to Sources.AssertNone, so one run shows
 * them together. Because names are found by their spelling, a new way of writing a reference may
 * need a change to a pattern.
 */
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Finds what is there but can never be met, and what is asked for but isn't there. Neither would fail any other test.</summary>
public partial class ContentUseTests : EngineTest
{
    public ContentUseTests()
    {
        // Has to come before templates are looked up, since they name component types. What it
        // reports is of no interest here and is cleared.
        GameContent.Register();
        Errors.Clear();
    }

    [Fact]
    public void Every_component_stands_in_a_template_or_is_added_by_code()
    {
        // Simple type names taken from the text of the code. They are turned into types further
        // down, where the components of the game's assembly are known.
        HashSet<string> added = [.. Sources.Code.SelectMany(static file => Added().Matches(file.Text)).Select(static match => match.Groups["type"].Value)];
        // A singleton adds itself.
        added.UnionWith(Sources.Code.Where(static file => file.Text.Contains("Singleton.OrCreate"))
            .Select(static file => Path.GetFileName(file.Path).Split('.')[0]));
        // Inactive parts count too, since much of a screen is hidden until it is needed.
        HashSet<Type> used = [.. Templates.Names.ToList().SelectMany(static name => Templates.Find(name)!.GetAllBelow<Component>(inactiveToo: true))
            .Select(static part => part.GetType())];
        Errors.Clear();
        List<Type> all = [.. Types.All<Component>().Where(static type => type.Assembly == typeof(GameContent).Assembly)];
        used.UnionWith(all.Where(type => added.Contains(type.Name)));
        // A class that another component derives from directly needs no template of its own; the
        // derived one is checked instead.
        HashSet<Type> bases = [.. all.Select(static type => type.BaseType!)];

        // Checked in both directions, so that an [Unused] doesn't stay on a component after it has
        // come into use.
        Sources.AssertNone(used.Where(static type => type.IsDefined(typeof(UnusedAttribute))).Select(static type => type.Name).Order(),
            "These are used now. Take their [Unused] away:");
        Sources.AssertNone(
            all.Where(type => !used.Contains(type) && !bases.Contains(type))
                .Where(static type => !type.IsDefined(typeof(UnusedAttribute)))
                .Select(static type => type.Name).Order(),
            "No template has these, and no code adds them. Put each in its template, or mark it [Unused(\"why\")]:");
    }

    [Fact]
    public void Every_template_is_used()
    {
        List<XElement> elements = [.. Sources.Read("content/screens", "*.xml").SelectMany(static file => XDocument.Parse(file.Text).Descendants())];
        // TemplatesNamedBy leaves out the name attribute. Otherwise every template would name
        // itself by its declaration and none could be found unused.
        HashSet<string> named = [.. elements.SelectMany(TemplatesNamedBy), .. WantedScreens()];
        foreach (SourceFile file in Sources.Read("content/tables", "*.csv").Concat(Sources.Read("content/graphs", "*.xml")))
            named.UnionWith(Word().Matches(file.Text).Select(static match => match.Value));
        // Scenes of game modes are put together from two parts at run time, so no source holds
        // their full names.
        named.UnionWith(GameMode.All.Select(static mode => mode.Scene + "Scene"));
        // Names whose end is known only at run time. "Arena" in this list excuses every template
        // that begins with it, such as Arena3.
        List<string> beginnings = [];
        foreach (Match match in Sources.Code.SelectMany(static file => Named().Matches(file.Text)))
        {
            // As in $"Arena{id}" and "Arena" + id.
            if (match.Groups["beginning"].Success) beginnings.Add(match.Groups["beginning"].Value);
            else named.UnionWith([match.Groups["name"].Value, match.Groups["name"].Value + "Scene"]);
        }

        // A template is reported only if neither it nor the root of its document is marked unused,
        // no source names it and no beginning fits it.
        Sources.AssertNone(
            elements.Where(static element => element.Name == "Template" && element.Attribute("unused") == null)
                .Where(static element => element.Document!.Root!.Attribute("unused") == null)
                .Select(static element => (string)element.Attribute("name")!)
                .Where(name => !named.Contains(name) && !beginnings.Exists(name.StartsWith)),
            "No template, table or code names these. Use each, or give it (or its file's <Templates>) the attribute unused=\"why\":");
    }

    /// <summary>A door whose screen is misspelt would say "opens soon" for ever.</summary>
    [Fact]
    public void Every_module_and_confirm_type_has_its_template() => Sources.AssertNone(
        WantedScreens().Where(static name => !Templates.Has(name)).Distinct(), "A module or a confirm type asks for these, but there is no such template:");

    [Fact]
    public void Every_text_gets_as_many_values_as_it_has_places()
    {
        List<string> faults = [];
        foreach (SourceFile file in Sources.Code)
            foreach (Match call in FormatCall().Matches(file.Text))
            {
                // The key is looked up as a public field of Localization; a text that were a
                // property instead would end the test with an exception.
                string key = call.Groups[1].Value, text = (string)typeof(Localization).GetField(key)!.GetValue(null)!;
                // MinimumArgumentCount is the highest place plus one, so a text with only {0} and
                // {2} takes 3. The values are counted from the end of the match, where the comma
                // before the first value is still unread.
                int places = CompositeFormat.Parse(text).MinimumArgumentCount, values = CountValues(file.Text.AsSpan(call.Index + call.Length));
                if (places != values) faults.Add($"{file.At(call.Index)}: {key}, \"{text}\", takes {places} and gets {values}");
            }
        Sources.AssertNone(faults, "Texts and their values don't fit:");
    }

    /// <summary>What is left of one player would be shown to the next. Networks, platforms and matches keep nothing of a player.</summary>
    [Fact]
    public void Every_static_of_the_lobby_says_whether_it_is_a_players()
    {
        // Only code below these folders is checked, and a file stands for the type it is named
        // after: Name.Part.cs and Name.cs both give Name, once. Files whose name is no type are
        // passed over.
        string[] folders = ["Model", "UI", "Frontend", "Modes", "Meta", "Events", "Shelf"];
        Sources.AssertNone(
            Sources.Code.Where(file => folders.Any(folder => file.Path.StartsWith($"src/Game/{folder}/", StringComparison.Ordinal)))
                .Select(static file => Types.Find(Path.GetFileName(file.Path).Split('.')[0])).OfType<Type>().Distinct()
                .SelectMany(LoginState.Unmarked).Select(static field => $"{field.DeclaringType!.Name}.{field.Name}"),
            "Mark these, or their classes: [PerLogin] to reset them at each login, else [OutlivesLogin]:");
    }

    /// <summary>A binder finds its class and its widgets by name, when it is first drawn.</summary>
    [Fact]
    public void Every_binder_has_its_class_and_its_widgets()
    {
        // There is no assertion here: a missing class or widget has to make itself known from
        // within Initialize.
        foreach (string name in Templates.Names.ToList())
            foreach (LightUI.UIDataBinder binder in Templates.Find(name)!.GetAllBelow<LightUI.UIDataBinder>(inactiveToo: true)) binder.Initialize();
    }

    /// <summary>The servers would refuse to start.</summary>
    [Fact]
    public void No_request_is_answered_by_two_services() => Sources.AssertNone(
        typeof(Backend.BackendServer).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Backend.Service)))
            .SelectMany(static type => type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly))
            .Where(static method => method.GetParameters() is [{ ParameterType.Name: var name }] && name.StartsWith("HttpRequest", StringComparison.Ordinal))
            .GroupBy(static method => method.GetParameters()[0].ParameterType).Where(static same => same.Count() > 1)
            .Select(static same => $"{same.Key.Name}: {string.Join(", ", same.Select(static method => method.DeclaringType!.Name))}"),
        "Keep one method for each of these:");

    /// <summary>
    /// Finds unseeded generators by their spelling. Chance.cs is left out because it is the place
    /// the others should draw from.
    /// </summary>
    [Fact]
    public void Every_random_number_can_be_seeded() => Sources.AssertNone(
        Sources.Code.Where(static file => !file.Path.StartsWith("src/Arena/", StringComparison.Ordinal) && file.Path != "src/Engine/Chance.cs")
            .SelectMany(static file => Unseeded().Matches(file.Text).Select(match => file.At(match.Index))),
        "Draw from Chance.Source, or from a generator of Chance.NewSource():");

    /// <summary>What was renamed or taken out stays in the docs until somebody looks for it there.</summary>
    [Fact]
    public void Every_name_in_the_docs_is_in_the_code()
    {
        string[] folders = ["benchmarks", "content", "examples", "src", "tests", "tools"];
        // File paths are added to the texts, so the docs may also name files and folders.
        HashSet<string> known = [.. folders.SelectMany(static folder => Sources.Read(folder, "*.cs")).Concat(Sources.Read("content", "*.xml"))
            .Concat(Sources.Read("content", "*.csv")).SelectMany(static file => Word().Matches($"{file.Path} {file.Text}")).Select(static match => match.Value)];
        // A name passes if a known word contains it: channelConv would pass because of
        // channelConversation. The exact lookups come first and spare most names the slow search
        // through all words. Names that a document introduces in its own example code pass in that
        // document only.
        Sources.AssertNone(
            from file in Docs()
                // Its reader is about to make what it names.
            where !file.Path.EndsWith("first-screen.md", StringComparison.Ordinal)
            let ownCode = Word().Matches(string.Concat(Example().Matches(file.Text))).Select(static match => match.Value).ToHashSet()
            from quote in Quote().Matches(file.Text)
            from name in Name().Matches(quote.Value).Select(static match => match.Value)
                // Of some only a part is quoted, as in `Forward…IRCMessage`.
            where !known.Contains(name) && !ownCode.Contains(name) && !known.Any(word => word.Contains(name))
            select $"{file.At(quote.Index)}: {name}",
            "The docs name these, but there is nothing of that name:");
    }

    /// <summary>
    /// A link is followed from the folder of its document, below the folder that holds
    /// Content.Root. It may lead to a file or a folder.
    /// </summary>
    [Fact]
    public void Every_link_in_the_docs_leads_to_a_file() => Sources.AssertNone(
        from file in Docs()
        from link in Link().Matches(file.Text)
        let target = Path.Combine(Path.GetDirectoryName(file.Path)!, link.Groups[1].Value)
        where !Path.Exists(Path.Combine(Path.GetDirectoryName(Content.Root)!, target))
        select $"{file.At(link.Index)}: {link.Groups[1].Value}",
        "There is nothing where these lead:");

    /// <summary>
    /// Takes the Markdown files of the whole tree except those under paths that begin with
    /// "artifacts".
    /// </summary>
    static IEnumerable<SourceFile> Docs() => Sources.Read("", "*.md").Where(static file => !file.Path.StartsWith("artifacts", StringComparison.Ordinal));

    static IEnumerable<string> WantedScreens()
    {
        // Fills LocalResources.ResourcePrefabs, so it must run before the rows are read. Rows and
        // confirm types with an empty name ask for no template and are left out.
        new GameSettings().ReLoadLocalResources();
        return LocalResources.ResourcePrefabs.Select(static row => row.Name)
            .Concat(Enum.GetValues<ConfirmType>().Select(ConfirmCtrl.TemplateOf)).Where(static name => name != "");
    }

    /// <summary>The element's own tag and the words of its values; but not the components that it adds or calls, nor objects by name.</summary>
    static IEnumerable<string> TemplatesNamedBy(XElement element) => element.Attributes()
        .Where(static attribute => attribute.Name.LocalName is not ("name" or "is" or "type" or "unused"))
        .SelectMany(static attribute => NamesIn(attribute.Value)).Append(element.Name.LocalName).Append(element.HasElements ? "" : element.Value.Trim());

    /// <summary>Of a call such as "UILobby.GoToPage(MailUI)" only the arguments.</summary>
    static IEnumerable<string> NamesIn(string value) => value.Split(' ', '|', '(', ')', ',', ';');

    /// <summary>Counts the commas up to the end of a call, apart from those in brackets and strings.</summary>
    static int CountValues(ReadOnlySpan<char> rest)
    {
        // Starts inside the call, so its closing bracket brings depth to -1 and ends the loop. For
        // ", a, Max(b, c))" the first two commas count, the one at depth 1 doesn't, and the result
        // is 2. The text must hold the end of the call, or the index runs past it.
        int values = 0, depth = 0;
        bool quoted = false;
        for (int i = 0; depth >= 0; i++)
        {
            char letter = rest[i];
            // Tested before the quotes, so that an escaped quote doesn't end the string: the extra
            // i++ jumps over it.
            if (letter == '\\') i++;
            else if (letter == '"') quoted = !quoted;
            else if (quoted) continue;
            else if (letter is '(' or '[' or '{') depth++;
            else if (letter is ')' or ']' or '}') depth--;
            else if (letter == ',' && depth == 0) values++;
        }
        return values;
    }

    /// <summary>
    /// Three ways to make a component: Add with a type argument, new with the type's name, and a
    /// declaration followed by a bare new(. All fill the same group, so the caller needn't know
    /// which one matched.
    /// </summary>
    [GeneratedRegex(@"Add<(?<type>\w+)>|\bnew (?<type>\w+)\b|\b(?<type>\w+) \w+ = new\(")]
    private static partial Regex Added();

    /// <summary>
    /// The order matters: a quoted word followed by + must be tried as a beginning before it can
    /// match as a whole name. Beginnings need four letters, or a short one would excuse too many
    /// templates. Of a path or a nameof only the last part is taken.
    /// </summary>
    [GeneratedRegex("""\$"(?<beginning>\w{4,})\{|"(?<beginning>\w{4,})" \+|"([\w/]+/)?(?<name>\w+)"|nameof\((\w+\.)*(?<name>\w+)\)""")]
    private static partial Regex Named();

    /// <summary>
    /// Looks ahead to the comma or bracket without consuming it, because CountValues needs to see
    /// it.
    /// </summary>
    [GeneratedRegex(@"Format\(\s*Localization\.(\w+)(?=\s*[,)])")]
    private static partial Regex FormatCall();

    /// <summary>
    /// A generator that is given a seed, as in new Random(5), doesn't match.
    /// </summary>
    [GeneratedRegex(@"Random\.Shared|new Random\(\)|Random \w+ = new\(\)")]
    private static partial Regex Unseeded();

    /// <summary>A block of code in Markdown.</summary>
    [GeneratedRegex(@"^    .*\n", RegexOptions.Multiline)]
    private static partial Regex Example();

    /// <summary>
    /// Leaves out web addresses, since a colon ends the match, and links within the same page. Of
    /// guide.md#start only guide.md is kept.
    /// </summary>
    [GeneratedRegex(@"\]\(([^)#:]+)(#[^)]*)?\)")]
    private static partial Regex Link();

    [GeneratedRegex("`[^`\n]+`")]
    private static partial Regex Quote();

    /// <summary>As code writes names: a capital within the word.</summary>
    [GeneratedRegex(@"\w*[a-z]\w*[A-Z]\w*")]
    private static partial Regex Name();

    /// <summary>
    /// Needs a letter and at least one more character, so the plain numbers in tables are no words.
    /// </summary>
    [GeneratedRegex(@"[A-Za-z]\w+")]
    private static partial Regex Word();
}
