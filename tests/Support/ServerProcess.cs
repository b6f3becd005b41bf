using System.Diagnostics;
using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>The game's servers in a process of their own, which can be killed at any moment.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process m_Process;

    /// <param name="folder">Where they keep their things.</param>
    /// <param name="longestFile">In bytes. What is written beyond it fails as on a full disk, in the middle of a file.</param>
    public ServerProcess(string folder, int? longestFile = null)
    {
        string limit = longestFile == null ? "" : $"trap '' XFSZ; ulimit -f {longestFile / 512}; ";
        ProcessStartInfo start = new("/bin/sh", ["-c", $"{limit}exec \"$0\" servers \"$1\"", Environment.ProcessPath!, folder])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        };
        // The runtime would want a large file for its own code.
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
        m_Process = Process.Start(start)!;
        Address = m_Process.StandardOutput.ReadLine() ?? throw new IOException("The servers don't start.");
    }

    public string Address { get; }
    public bool HasEnded => m_Process.HasExited;

    /// <summary>Puts the first red packet that waits into the chat, and answers its id; null when there is none.</summary>
    public string? SendPacket()
    {
        m_Process.StandardInput.WriteLine();
        string answer = m_Process.StandardOutput.ReadLine() ?? throw new IOException("The servers have ended.");
        return answer == "" ? null : answer;
    }

    public void Kill() => m_Process.Kill();

    public void Dispose()
    {
        m_Process.Kill();
        m_Process.WaitForExit();
        m_Process.Dispose();
    }

    /// <summary>The other process. It ends with the one that has started it.</summary>
    public static int Run(string folder)
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        MatchArena.Read();
        Log.Written += static (level, text, _) =>
        {
            if (level >= LogLevel.Error && !text.Contains(nameof(IOException))) Console.Error.WriteLine(text);
        };
        using BackendServer servers = BackendServer.Start(folder, scenario: Scenario.Beginner);
        Console.WriteLine(servers.Address);
        while (Console.ReadLine() != null) Console.WriteLine(SendPacket(servers.World));
        return 0;
    }

    /// <summary>As the chat's relay does it.</summary>
    static string SendPacket(World world)
    {
        try
        {
            return world.Change(() => world.State.envelopes.Find(static envelope => envelope.sentAt == 0) is { packet: var packet } envelope
                && world.RedPackets.Post(envelope.sender, packet, packet.type, packet.receiverID) ? packet.id : "");
        }
        catch (IOException) { return ""; }
    }
}
