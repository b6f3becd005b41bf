using System.Diagnostics;
using System.Globalization;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The game's servers in a process of their own, which can be killed at any moment.</summary>
sealed class ServerProcess : IDisposable
{
    readonly Process m_Process;

    /// <param name="folder">Where they keep their things.</param>
    /// <param name="clock">What their clock showed when this machine was started: it goes on from one process to the next.</param>
    /// <param name="longestFile">In bytes. What is written beyond it fails as on a full disk, in the middle of a file.</param>
    public ServerProcess(string folder, DateTime clock, int? longestFile = null)
    {
        string limit = longestFile == null ? "" : $"trap '' XFSZ; ulimit -f {longestFile / 512}; ";
        ProcessStartInfo start = new("/bin/sh", ["-c", $"{limit}exec \"$0\" servers \"$1\" $2", Environment.ProcessPath!, folder, $"{clock.Ticks}"])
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
    public string? SendPacket() => Do(nameof(SendPacket));

    /// <summary>Plays a match of the contest for a player's guild, and answers its name; null where no guild can play.</summary>
    public string? PlayMatch() => Do(nameof(PlayMatch));

    string? Do(string what)
    {
        m_Process.StandardInput.WriteLine(what);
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
    public static int Run(string folder, string clock)
    {
        DateTime begin = new(long.Parse(clock, CultureInfo.InvariantCulture), DateTimeKind.Utc);
        Clock.Utc = () => begin.AddMilliseconds(Environment.TickCount64);
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        MatchArena.Read();
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable) mode.Seconds = 1;
        Log.Written += static (level, text, _) =>
        {
            if (level >= LogLevel.Error && !text.Contains(nameof(IOException))) Console.Error.WriteLine(text);
        };
        using BackendServer servers = BackendServer.Start(folder, scenario: Scenario.Beginner);
        Console.WriteLine(servers.Address);
        while (Console.ReadLine() is { } what) Console.WriteLine(what == nameof(SendPacket) ? SendPacket(servers.World) : PlayMatch(servers.World));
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

    /// <summary>The last moments are played as all matches are, and paid by the servers' own thread.</summary>
    static string PlayMatch(World world)
    {
        Guild? guild = null;
        Match? match = world.Change(() =>
        {
            if (world.Players.FirstOrDefault(static player => player.info.curUnionID != 0) is not { roleID: var player }) return null;
            world.Me = world.Account(player)!;
            (guild, Contest week) = (world.Guilds.Mine!, world.Contests.ThisWeek());
            if (!week.CanPlay(guild)) return null;
            world.ContestRooms.Line(week, guild, [player, .. People.RoleIDs.Take(Contest.TeamSize(week.AreaOf(guild)) - 1)]);
            world.MatchServer.Start(new HttpRequestStartGame { playMode = (int)GamePlayMode.UNIONMATCH });
            Match begun = world.MatchServer.MatchOf(player)!;
            begun.HasBegun = true;
            while (begun.TimeLeft > .1f) begun.Advance(.05);
            return begun;
        });
        while (match is { IsOver: false }) Thread.Sleep(1);
        // The turn comes when it has been paid.
        return world.Change(() => match == null ? "" : guild!.name);
    }
}
