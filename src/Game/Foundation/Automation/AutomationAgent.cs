using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Text;

namespace Game;

/// <summary>
/// Lets one test driver on this machine call the methods of <see cref="AutomateTestManager"/>: it writes a method's name on a line, and
/// reads the result, or "ok", on a line. Any other line ends the connection, so a page in a browser gets no further than its header.
/// </summary>
public class AutomationAgent : Component
{
    const int c_LongestLine = 64;

    static AutomationAgent? s_Inst;

    readonly StringBuilder m_Line = new();
    AutomateTestManager m_Hooks = null!;
    TcpListener? m_Listener;
    Socket? m_Driver;

    /// <summary>Where it is to listen; 0 takes any free port. Null, as it is for players, leaves it off.</summary>
    public static int? WantedPort { get; set; }

    public static int? Port => (s_Inst.IfAlive()?.m_Listener?.LocalEndpoint as IPEndPoint)?.Port;

    public static void Start()
    {
        if (WantedPort != null) Singleton.OrCreate(ref s_Inst);
    }

    protected override void OnCreated()
    {
        m_Hooks = Owner.Add<AutomateTestManager>();
        TcpListener listener = new(IPAddress.Loopback, WantedPort ?? 0);
        listener.Start();
        m_Listener = listener;
        Debugger.LogWarning($"A test driver can steer this game at {listener.LocalEndpoint}");
    }

    protected override void OnDestroyed()
    {
        Hangup();
        m_Listener?.Dispose();
    }

    protected override void OnFrame()
    {
        try
        {
            if (m_Driver == null && m_Listener?.Pending() == true) m_Driver = m_Listener.AcceptSocket();
            Span<byte> next = stackalloc byte[1];
            while (m_Driver?.Poll(0, SelectMode.SelectRead) == true)
                if (m_Driver.Receive(next) == 0 || m_Line.Length > c_LongestLine) Hangup();
                else if (next[0] == '\n') Answer(m_Line.ToString().Trim());
                else m_Line.Append((char)next[0]);
        }
        catch (SocketException) { Hangup(); }
    }

    void Answer(string name)
    {
        m_Line.Clear();
        MethodInfo? hook = typeof(AutomateTestManager).GetMethod(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
        if (hook == null) Hangup();
        else m_Driver!.Send(Encoding.UTF8.GetBytes($"{hook.Invoke(m_Hooks, null) ?? "ok"}\n"));
    }

    void Hangup()
    {
        m_Driver?.Dispose();
        m_Driver = null;
        m_Line.Clear();
    }
}
