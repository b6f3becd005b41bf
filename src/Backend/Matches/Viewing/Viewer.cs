using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// One client of a match: its keys, its links, and what it has been told of the arena. After a disconnect it waits for the
/// client to reconnect, until the timeout.
/// </summary>
sealed partial class Viewer(Match match, uint roleID, string name, Seat followed, Seat? own)
{
    /// <summary>Timeouts: seconds without a word after which the computer steers, and after which the player has left. Clients ping every second.</summary>
    const double c_Away = 5, c_Left = 20;

    /// <summary>The longest pause between two words of a client that is there.</summary>
    const double c_BetweenWords = 1.5;

    /// <summary>A client that still speaks so many seconds after the end records has had them.</summary>
    const double c_Delivered = 2;

    ILink? m_Stream, m_Datagrams;
    double m_HeardAt = match.Age, m_EndToldAt = double.MaxValue;
    double? m_LeftAt;
    CmdOrRpc[]? m_End;

    public Match Match => match;
    public uint RoleID => roleID;
    public string Name => name;
    public string Key { get; } = Tokens.New();
    public string UdpKey { get; } = Tokens.New();

    /// <summary>The seat that it plays; null for one who only watches.</summary>
    public Seat? Seat { get; } = followed.ID == roleID ? followed : null;

    /// <summary>The seat whose result it waits for: the one that it plays, or has played.</summary>
    public Seat? Own { get; } = own;

    /// <summary>The seat from which it sees the match.</summary>
    public Seat Followed { get; private set; } = followed;

    public bool UsesDatagrams { get; set; }
    public bool IsPaused { get; set; }
    public bool HearsVoices { get; set; }

    /// <summary>The player was asked whether to come at all.</summary>
    public bool IsAsked { get; set; }

    public bool HasLoggedIn => m_Stream != null;
    public bool IsLinked => m_Stream is { IsOpen: true };

    /// <summary>The client's scene was loaded, at some time and over the present link.</summary>
    public bool HasScene { get; private set; } = own != null && own != followed;
    public bool IsInScene { get; private set; }

    /// <summary>The client hears what goes on in the arena.</summary>
    public bool IsWatching => IsInScene && IsLinked && !HasEnded;

    /// <summary>The match is over for this client, which has its result or gets it in the arena.</summary>
    public bool HasEnded => m_End != null;
    public bool IsPresent => IsWatching && !IsPaused && match.Age - m_HeardAt < c_Away;
    public bool HasLeft => !HasScene || HasQuit || match.Age - m_HeardAt >= c_Left;

    /// <summary>The player has left by choice, and not by a lost connection.</summary>
    public bool HasQuit => Seat is { IsFinished: false } && HomeFor != null;

    /// <summary>Seconds since the player left by choice, also once the match has ended for their seat; null for any other.</summary>
    public double? HomeFor => match.Age - m_LeftAt;

    /// <summary>The client has spoken just now.</summary>
    public bool IsHeard => match.Age - m_HeardAt < c_BetweenWords;

    public void Send(CmdOrRpc record) => Send(record, mayBeLost: record is UdpCmdOrRpc);

    void Send(CmdOrRpc record, bool mayBeLost)
    {
        ILink? link = mayBeLost && UsesDatagrams && m_Datagrams is { IsOpen: true } ? m_Datagrams : m_Stream;
        if (link is { IsOpen: true }) link.Send(record);
    }

    public void Link(ILink stream)
    {
        if (m_HeardAt < m_EndToldAt + c_Delivered) m_EndToldAt = double.MaxValue;
        if (m_Stream != stream) m_Stream?.Close();
        m_Stream = stream;
        m_LeftAt = null;
        IsInScene = false;
        UsesDatagrams = false;
        IsPaused = false;
        Heard();
    }

    public void LinkDatagrams(ILink datagrams)
    {
        if (m_Datagrams != datagrams) m_Datagrams?.Close();
        m_Datagrams = datagrams;
        datagrams.Send(new RpcLoginUdpConfirmed());
    }

    public void Heard() => m_HeardAt = match.Age;

    /// <summary>The player leaves by choice. Nobody can leave what they have paid for, nor a match that has ended for them.</summary>
    public void Leave()
    {
        if (!match.Rules.HasStakes && m_End == null) m_LeftAt = match.Age;
    }

    public void Enter()
    {
        HasScene = IsInScene = true;
        TellEnd();
    }

    /// <summary>
    /// The records are kept for a client whose link is broken just now. It must not get them twice, nor others after them: it would end twice.
    /// </summary>
    public void End(CmdOrRpc[] records)
    {
        m_End ??= records;
        TellEnd();
    }

    void TellEnd()
    {
        if (m_End == null || !IsInScene || !IsLinked || m_EndToldAt <= match.Age) return;
        foreach (CmdOrRpc record in m_End) Send(record);
        m_EndToldAt = match.Age;
    }

    /// <param name="reason">None for a client that knows why.</param>
    public void Dismiss(Problem? reason)
    {
        if (reason != null) Send(new RpcError { errorState = (int)reason });
        m_Stream?.Close();
        m_Datagrams?.Close();
        match.Arena.DeleteView(m_ViewID);
    }
}
