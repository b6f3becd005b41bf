using Game;
using GameMessages;

namespace Backend;

/// <summary>A team makes up its mind whether to play again. Those who agree are a team once all have answered, or the time is up.</summary>
sealed class Replay(uint[] members, MatchModeInfo mode)
{
    public const int Seconds = 50;

    readonly Dictionary<uint, ReplayChoice> m_Choices = [];
    int m_OpenedAt;

    public string Key { get; } = Tokens.New();
    public int MadeAt { get; } = UtcTimeStamp.LocalNow();
    public uint[] Members => members;
    public MatchModeInfo Mode => mode;

    /// <summary>Of the team that came of it; 0 until then.</summary>
    public int TeamID { get; set; }

    /// <summary>The next round of asking, should that team's matching be called off.</summary>
    public Replay? Next { get; set; }

    public bool IsOpen => m_OpenedAt != 0;
    public int Deadline => m_OpenedAt + Seconds;
    public uint[] Agreed => Array.FindAll(members, member => ChoiceOf(member) == ReplayChoice.Agreed);
    public bool IsSettled => IsOpen && (UtcTimeStamp.LocalNow() >= Deadline || members.All(member => ChoiceOf(member) != ReplayChoice.Open));

    /// <summary>The time runs from when the first player sees the results.</summary>
    public void Open()
    {
        if (!IsOpen) m_OpenedAt = UtcTimeStamp.LocalNow();
    }

    public void Choose(uint roleID, ReplayChoice choice)
    {
        if (TeamID == 0) m_Choices[roleID] = choice;
    }

    /// <summary>Invented people answer within seconds. The first of them always stays, of the others one in four has had enough.</summary>
    public ReplayChoice ChoiceOf(uint roleID)
    {
        if (!People.Has(roleID)) return m_Choices.GetValueOrDefault(roleID);
        if (!IsOpen || UtcTimeStamp.LocalNow() < m_OpenedAt + 2 + People.Trait(roleID, $"thinks {m_OpenedAt}", 8)) return ReplayChoice.Open;
        return roleID != Array.Find(members, People.Has) && People.Trait(roleID, $"tired {m_OpenedAt}", 4) == 0 ? ReplayChoice.Declined : ReplayChoice.Agreed;
    }
}
