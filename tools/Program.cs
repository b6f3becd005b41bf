/*
 * Runs the tool that the first argument names. The table holds for each tool its call, a
 * description and the action; the loop finds the entry, checks the number of arguments and runs
 * it. The exit code is 0 or what the tool set, 1 after an expected error, and 2 with the list of
 * tools when nothing matched.
 */
using Backend;
using Tools;
using Tools.Arena;
using Tools.Furniture;
using Tools.Looks;
using Tools.Snakes;

(string Call, string Does, Action Run)[] tools =
[
    ("looks", "writes the tables of all looks from tools/Looks/Rows", LookTables.Write),
    ("snakes", "draws all that snakes wear, from tools/Snakes", SnakeArt.Draw),
    ("furniture", "draws the furniture, from tools/Furniture", FurnitureArt.Draw),
    ("sheet", "puts the drawings of each folder beside each other, in artifacts/sheets", ContactSheet.Draw),
    ("sounds", "renders all sounds to artifacts/sounds, and tells how loud they are", SoundFiles.Write),
    ("arena [MODE ...] [MATCHES]", "has bots play matches, and tells how they went", () => ArenaTuner.Run(args[1..])),
    ("publish FROM TO", "packs an update for players", () => Console.WriteLine(Publication.Publish(args[1], args[2]).Tags("https://…"))),
    ("remarks FILE...", "says what the analyzers remark in these files", () => Environment.ExitCode = Remarks.Print(args[1..]) > 0 ? 1 : 0),
    ("binder TEMPLATE FILE", "writes a template's binder class, or renews its fields", () => BinderWriter.Write(args[1], args[2])),
];

foreach ((string call, _, Action run) in tools)
{
    // Words before the first " [" are required: "publish FROM TO" needs three arguments, "arena
    // [MODE ...] [MATCHES]" just one. A known tool with too few ends at the list below, so its
    // action may index args freely.
    string[] needed = call.Split(" [")[0].Split(' ');
    if (args.Length < needed.Length || args[0] != needed[0]) continue;
    try { run(); }
    catch (Exception error) when (error is ArgumentException or FormatException or IOException or InvalidDataException or KeyNotFoundException)
    {
        Console.Error.WriteLine(error.Message);
        return 1;
    }
    // Remarks reports what it found through Environment.ExitCode, so a plain 0 here would lose
    // that.
    return Environment.ExitCode;
}
foreach ((string call, string does, _) in tools) Console.Error.WriteLine($"./tool {call,-28}{does}");
return 2;
