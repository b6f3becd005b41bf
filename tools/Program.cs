using Backend;
using Tools;
using Tools.Arena;
using Tools.Furniture;
using Tools.Looks;
using Tools.Snakes;

Dictionary<string, Action> tools = new()
{
    ["looks"] = LookTables.Write,
    ["snakes"] = SnakeArt.Draw,
    ["furniture"] = FurnitureArt.Draw,
    ["sheet"] = ContactSheet.Draw,
    ["sounds"] = SoundFiles.Write,
    ["arena"] = () => ArenaTuner.Run(args[1..]),
    ["publish"] = () => Console.WriteLine(Publication.Publish(args[1], args[2]).Tags("https://…")),
    ["remarks"] = () => Environment.ExitCode = Remarks.Print(args[1..]) > 0 ? 1 : 0,
    ["binder"] = () => BinderWriter.Write(args[1], args[2]),
};

if (args.Length == 0 || !tools.TryGetValue(args[0], out Action? tool))
{
    Console.Error.WriteLine("Say which tool to run: " + string.Join(", ", tools.Keys));
    return 2;
}
tool();
return Environment.ExitCode;
