using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>The room of one team, in any mode that has teams. It outlasts its matches.</summary>
class TeamRoom(MatchModeInfo mode) : Room(mode, mode.TeamSize)
{
    /// <summary>Seconds after which an invented leader starts.</summary>
    const double c_InventedStart = 8;

    /// <summary>Seconds in which clients leave the room for the match that was started.</summary>
    const double c_Departure = 10;

    /// <summary>From the start until the first player is back.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Who opened it.</summary>
    uint m_Owner;

    public override int RoomGradeID => Mode.PlayMode == GamePlayMode.BATTLEROYALE ? GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE : 0;
    public override bool TakesGuests => !IsPlaying;

    /// <summary>Who comes back from a match says later that they are ready.</summary>
    public virtual void Enter(Member member, Peer peer, bool comesBack)
    {
        Link(member, peer);
        if (comesBack && Mode.PlayMode == GamePlayMode.TEAM) Grow();
        member.IsReady = !comesBack;
        if (IsPlaying)
            foreach (Member person in Members.Where(static other => other.IsInvented)) Soon(() => SetReady(person, true));
        IsPlaying = false;
        if (People.Has(Leader)) After(c_InventedStart, StartByInventedLeader);
        Sync();
    }

    protected override CmdOrRpc Describe() => new RpcTeamMemberSync
    {
        teamID = ID,
        leaderRoleID = Leader,
        teamOwnerRoleID = m_Owner == 0 ? m_Owner = Leader : m_Owner,
        roleID = Array.ConvertAll(Seats, static member => member?.RoleID ?? 0),
        info = [.. Members.Select(PublicInfo)],
        SummarizingState = [.. Members.Select(static member => member.IsReady ? 1 : 0)],
    };

    protected override CmdOrRpc Error(Problem problem) => new RpcTeamError { errorState = (int)problem };

    protected override void Receive(Member from, CmdOrRpc record)
    {
        switch (record)
        {
            case CmdTeamKick kick: Kick(from, kick.roleID); break;
            case CmdTeamSubmitSummarizingState state: SetReady(from, state.State == 1); break;
            case CmdTeamExit:
                // Who goes of their own will needs no word about it.
                from.Link = null;
                Remove(from);
                break;
            case CmdTeamStartGame when Leads(from):
                if (Members.All(static member => member.IsReady)) Start();
                else from.Link?.Send(Error(Problem.MatesNotReady));
                break;
            default: base.Receive(from, record); break;
        }
    }

    void Grow()
    {
        Mode = Teams.NextMode(World, Mode, Members.Select(static member => member.RoleID));
        Seats = [.. Seats, .. new Member?[Mode.TeamSize - Seats.Length]];
    }

    /// <summary>The members now ask for their match, each by themselves.</summary>
    protected virtual void Start()
    {
        uint[] team = [.. Members.Select(static member => member.RoleID)];
        if (Mode.PlayMode == GamePlayMode.TEAM) World.TeamMatching.Expect(ID, team, Mode);
        else World.RoyaleTeams.Expect(ID, team, Mode);
        IsPlaying = true;
        KeepSeatsForMatch();
        foreach (Member person in Members.Where(static member => member.IsInvented)) person.IsReady = false;
        Broadcast(new RpcTeamStartGame { teamID = ID, teamNum = team.Length, authKey = "", time = UtcTimeStamp.LocalNow() });
        After(c_Departure, CallOffUnheardStart);
    }

    /// <summary>Who looked at another page has missed the start. If all did, the team waits for the next one.</summary>
    void CallOffUnheardStart()
    {
        if (!IsPlaying || Members.Any(static member => member is { IsInvented: false, Link: null })) return;
        IsPlaying = false;
        foreach (Member person in Members.Where(static member => member.IsInvented)) person.IsReady = true;
        Sync();
    }

    /// <summary>Once: afterwards it is for the players to say when they play on.</summary>
    void StartByInventedLeader()
    {
        if (!People.Has(Leader) || Members.FirstOrDefault(static member => !member.IsInvented) is not { } player) return;
        Leader = player.RoleID;
        if (Members.All(static member => member.IsReady)) Start();
        else Sync();
    }

    void SetReady(Member member, bool ready)
    {
        member.IsReady = ready;
        Sync();
    }
}
