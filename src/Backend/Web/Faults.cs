using System.Collections.Concurrent;
using System.Globalization;

namespace Backend;

public enum FaultKind
{
    /// <summary>The answer is late.</summary>
    Delay,
    /// <summary>The answer is an error code.</summary>
    Refuse,
    /// <summary>The server says that it failed.</summary>
    Fail,
    /// <summary>The connection ends before the answer.</summary>
    Cut,
    /// <summary>The answer holds nothing.</summary>
    Empty,
    /// <summary>The answer is a record without any of its fields.</summary>
    Bare,
}

public sealed record Fault(FaultKind Kind, float Seconds = 0, int Code = 0);

/// <summary>Answers that go wrong on purpose, by message id, so that waits and error dialogs can be seen. 0 stands for every message.</summary>
public sealed class Faults
{
    readonly ConcurrentDictionary<int, Fault> m_ByMessage = new();
    readonly ConcurrentDictionary<int, bool> m_Asked = new();

    /// <summary>The messages that have come so far: those that a fault could spoil.</summary>
    public ICollection<int> Asked => m_Asked.Keys;

    public Fault? this[int message]
    {
        get => m_ByMessage.TryGetValue(message, out Fault? fault) || m_ByMessage.TryGetValue(0, out fault) ? fault : null;
        set
        {
            if (value == null) m_ByMessage.TryRemove(message, out _);
            else m_ByMessage[message] = value;
        }
    }

    /// <summary>Changes the text of an answer of this type on its way.</summary>
    internal Func<Type, string, string>? Rewrite { get; set; }

    public LinkFaults Links { get; } = new();

    internal Fault? Meet(int message)
    {
        Fault? fault = this[message];
        m_Asked[message] = true;
        return fault;
    }

    public void Clear()
    {
        m_ByMessage.Clear();
        Links.Clear();
    }

    /// <summary>Adds one that is written as 30002=delay:3, =refuse:CODE, =fail, =cut, =empty or =bare, or as link=WHAT. False for anything else.</summary>
    public bool Add(string text)
    {
        string[] sides = text.Split('=');
        if (sides is ["link", var what]) return Links.Add(what);
        if (sides.Length != 2 || !ushort.TryParse(sides[0], out ushort message)) return false;
        string[] words = sides[1].Split(':');
        float seconds = 0;
        int code = 0;
        if (!Enum.TryParse(words[0], ignoreCase: true, out FaultKind kind) || char.IsDigit(words[0][0])) return false;
        bool read = kind switch
        {
            FaultKind.Delay => words.Length == 2 && float.TryParse(words[1], NumberStyles.Float, CultureInfo.InvariantCulture, out seconds) && seconds >= 0,
            FaultKind.Refuse => words.Length == 2 && int.TryParse(words[1], out code) && code != 0,
            _ => words.Length == 1,
        };
        if (read) this[message] = new Fault(kind, seconds, code);
        return read;
    }
}

/// <summary>What goes wrong with one post, which may carry several messages.</summary>
sealed class Exchange(Faults faults)
{
    public TimeSpan Delay { get; private set; }
    public bool Fails { get; private set; }
    public bool Breaks { get; private set; }

    public Fault? Meet(int message)
    {
        Fault? fault = faults.Meet(message);
        // Messages that travel together are late together.
        if (fault is { Kind: FaultKind.Delay }) Delay = TimeSpan.FromSeconds(Math.Max(Delay.TotalSeconds, fault.Seconds));
        Fails |= fault is { Kind: FaultKind.Fail };
        Breaks |= fault is { Kind: FaultKind.Cut };
        return fault;
    }
}
