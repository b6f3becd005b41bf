using Xunit.Runner.InProc.SystemConsole;

namespace Tests;

/// <summary>Runs the tests, or with "servers FOLDER" only the game's servers, for tests that kill them.</summary>
static class Program
{
    static async Task<int> Main(string[] args) => args is ["servers", var folder, var clock] ? ServerProcess.Run(folder, clock) : await ConsoleRunner.Run(args);
}
