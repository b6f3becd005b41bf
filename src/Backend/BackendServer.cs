using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Backend;

/// <summary>The game's servers in miniature: one world, kept in a folder, that answers every message. Only this machine reaches them.</summary>
public sealed class BackendServer : IDisposable
{
    const string c_Folder = "servers";

    /// <summary>The ending of a file that lies beside the folder while that is there, and tells of it when it is gone.</summary>
    const string c_Mark = ".known";
    const long c_LongestRequest = 8 << 20;

    readonly Task<World> m_World;
    readonly Task<KestrelServer> m_Server;
    readonly LinkPump m_Pump;
    readonly Calendar m_Calendar = new();
    readonly Scenario m_Scenario;
    readonly string m_Folder;

    BackendServer(Socket socket, string folder, Faults faults, Scenario scenario, bool isKept, bool expectsSave)
    {
        (m_Scenario, m_Folder) = (scenario, folder);
        Mark(folder);
        TurnTo(null);
        Game.GameServer.Own = Address = $"http://{socket.LocalEndPoint}";
        Faults = faults;
        m_World = Task.Run(() => new World(folder, m_Calendar, scenario.Player, faults.Links)
        {
            Address = Address, Channel = scenario.Channel, IsKept = isKept, ExpectsSave = expectsSave,
        });
        m_Server = Task.Run(async () => await Open(socket, await m_World, Path.GetFullPath(Path.Combine(folder, "..", Publication.Name))));
        m_Pump = new LinkPump(m_World, StepWithFrames);
    }

    /// <summary>Servers that start from now on have no thread for their links: each frame of the game pumps them. For tests and pictures.</summary>
    public static bool StepWithFrames { get; set; }

    internal World World => m_World.Result;

    /// <summary>The client asks for everything below it, first for the version file.</summary>
    public string Address { get; }

    /// <summary>What goes wrong on purpose. Can be changed at any time.</summary>
    public Faults Faults { get; }

    /// <summary>
    /// Returns at once, with an address that can be used at once: what asks before the server is up waits in the socket's queue.
    /// The world is read when its first message comes, after the tables. A <paramref name="showcase"/> is a world of its own, of
    /// seasoned players; it begins anew each time. Without a <paramref name="scenario"/> other players are new, and the calendar shows today.
    /// The <paramref name="port"/> is taken if it is free.
    /// </summary>
    public static BackendServer Start(string dataFolder, Faults? faults = null, bool showcase = false, Scenario? scenario = null, int port = 0)
    {
        Socket socket = Listen(port);
        string folder = Path.Combine(dataFolder, showcase ? "showcase" : c_Folder);
        if (showcase && Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        bool expectsSave = !showcase && (Directory.Exists(folder) || File.Exists(folder + c_Mark))
            && Engine.Saves.Exists(Path.Combine(dataFolder, Game.VirtualUniqueDeviceID.FileName));
        return new BackendServer(socket, folder, faults ?? new Faults(), scenario ?? (showcase ? new Scenario() : Scenario.NewPlayer), isKept: !showcase, expectsSave);
    }

    static void Mark(string folder)
    {
        string file = folder + c_Mark;
        try
        {
            if (!Directory.Exists(folder)) File.Delete(file);
            else if (!File.Exists(file)) Engine.Files.Write(file, "");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Engine.Log.Warning($"{file}: {error.Message}"); }
    }

    static Socket Listen(int port)
    {
        Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
            return socket;
        }
        catch (Exception error) when (port != 0 && error is SocketException or ArgumentOutOfRangeException)
        {
            socket.Dispose();
            return Listen(0);
        }
    }

    /// <summary>
    /// Turns the calendar to where one of <see cref="Scenario.Events"/> runs, unless the scenario names an event itself; null, or a module
    /// that is no event, turns it back. A client learns of it with its next settings.
    /// </summary>
    public void TurnTo(string? name)
    {
        if (name != null && Scenario.FindEvent(name) == null && Enum.TryParse(name, out GameMessages.OpenModuleType _)) name = null;
        m_Calendar.TurnTo(m_Scenario.Event ?? name, m_Scenario.Week);
    }

    async Task<KestrelServer> Open(Socket socket, World world, string updates)
    {
        world.Chat.Web = new Messages(world, Faults);
        KestrelServerOptions options = new() { AddServerHeader = false, Limits = { MaxRequestBodySize = c_LongestRequest } };
        options.Listen((IPEndPoint)socket.LocalEndPoint!);
        SocketTransportOptions transport = new() { CreateBoundListenSocket = _ => socket };
        KestrelServer server = new(Options.Create(options),
            new SocketTransportFactory(Options.Create(transport), NullLoggerFactory.Instance), NullLoggerFactory.Instance);
        await server.StartAsync(new Site(Address, world, Faults, updates), CancellationToken.None);
        // How a save is written is compiled by now, and not while the first player waits for the login.
        _ = Game.Json.Write(new Account()) + Game.Json.Write(new WorldState());
        return server;
    }

    public void Dispose()
    {
        KestrelServer server = m_Server.Result;
        // Nobody's answer is worth a wait at the end of the program.
        server.StopAsync(new CancellationToken(canceled: true)).Wait();
        server.Dispose();
        m_Pump.Dispose();
        // The first evening has only now left something.
        Mark(m_Folder);
    }
}
