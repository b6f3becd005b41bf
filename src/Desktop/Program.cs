/*
 * Carries the program from its arguments to its exit code. The data folder is settled and claimed
 * before servers start from Files.Home, and GameServer.Address is set before the window is built.
 * The window then either takes pictures or runs until the game ends; on return it is disposed
 * before the servers.
 */
using Backend;
using Desktop;
using Engine;
using Game;

Options options = Options.Read(args);
// Null goes on; an empty text prints only the help and exits with 0, any other text exits with 2.
if (options.Problem is { } problem)
{
    if (problem != "") Console.Error.WriteLine(problem);
    Console.WriteLine(Options.Help);
    return problem == "" ? 0 : 2;
}

if (!Directory.Exists(Content.Root))
{
    Console.Error.WriteLine($"The game's pictures, sounds and texts are missing: the folder {Content.Root} belongs beside the program.");
    return 1;
}
// Pictures without a given seed use 1, so that chance repeats from run to run.
if (options.Seed != null || options.Shots != null) Chance.Seed(options.Seed ?? 1);
if (options.Data != null) Files.Data = Path.GetFullPath(options.Data);
try
{
    if (!options.IsShowcase && !Files.Claim())
    {
        Console.Error.WriteLine($"The game is already open, and keeps its things in {Files.Data}. To open a second one, give it another folder: --data DIR");
        return 1;
    }
    if (options.IsStage) Files.KeepApart();
    // The other servers hear the device's name and keys, which would let them in here too.
    else if (options.Server != null) Files.KeepApart("visits");
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"The game can't keep its things in {Files.Data}: {error.Message.TrimEnd('.')}. Give it another folder: --data DIR");
    return 1;
}
BackendServer.StepWithFrames = options.Shots != null;
// At the same address as last time, so that a friend's game finds the way back to one that was started again.
const string Port = "ServerPort";
using BackendServer? servers = options.Server == null
    ? BackendServer.Start(Files.Home, options.Faults, options.IsShowcase, options.Scenario, options.IsShowcase ? 0 : Store.Get(Port, 0)) : null;
// The servers are null only when options.Server is set, so the right side finds an address.
GameServer.Address = options.Server ?? servers!.Address;
if (servers != null && !options.IsShowcase)
{
    Store.Set(Port, new Uri(servers.Address).Port);
    Console.WriteLine($"To play together on this computer, start another game with: --data DIR --server {servers.Address}");
    Console.WriteLine("Its player begins anew in this game, and what DIR has kept from playing alone stays as it is.");
}
if (servers != null) ScreenStage.TurnCalendar = servers.TurnTo;

AppDomain.CurrentDomain.UnhandledException += static (_, crash) => CrashReportLogger.RecordCrash(crash.ExceptionObject);
AutomationAgent.WantedPort = options.Automation;
MainThread.Claim();
Log.Written += static (level, text, stack) =>
{
    if (level != LogLevel.Normal) Console.Error.WriteLine($"{level}: {text}");
    if (level == LogLevel.Exception) Console.Error.WriteLine(stack);
};

if (options.Shots == null) EndSignals.Await();
using Window window = new(options);
// The exit code counts screens that are unknown or didn't open, or is 1 for a match that didn't
// begin.
if (options.Shots != null) return Shots.Take(window, options);
// Asked only after the window is built: until the library has a video driver, this would be false
// everywhere.
if (!Sdl.HasDisplay)
{
    Console.Error.WriteLine("There is no display to open a window on. Without one, ./play plays on a virtual one, and ./shots takes pictures.");
    return 1;
}
window.Run();
return 0;
