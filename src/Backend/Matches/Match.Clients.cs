using GameMessages;
using LightNet;

namespace Backend;

// What every match says to its clients, whatever its rules.
sealed partial class Match
{
    /// <summary>
    /// Expects a client, which plays its <paramref name="followed"/> seat or only watches another's. The keys of an earlier
    /// client of the same person end here.
    /// </summary>
    public Viewer Expect(uint roleID, string name, Seat followed)
    {
        Seat? own = SeatOf(roleID) is { } seat && (seat == followed || Rules.StandIn(seat) != null) ? seat : null;
        if (m_Viewers.Find(other => other.RoleID == roleID) is { } earlier)
        {
            // Who goes from playing to watching, or back, is the same client.
            earlier.Dismiss(own != null && (own != followed || earlier.Seat == null) ? null : Problem.LoginExpired);
            m_Viewers.Remove(earlier);
        }
        Viewer viewer = new(this, roleID, name, followed, own);
        own?.Viewer = viewer;
        // The team's last has fallen while this one was on the way to watch.
        if (own is { IsFinished: true }) viewer.End([.. Rules.End(own)]);
        m_Viewers.Add(viewer);
        Deserted = 0;
        return viewer;
    }

    /// <summary>A client has shown its key. One that comes back has its scene already, but who only watches loads it anew.</summary>
    public void Greet(Viewer viewer, ILink link, bool comesBack)
    {
        HasBegun = true;
        bool hadScene = comesBack && viewer is { HasScene: true, Seat: not null };
        viewer.Link(link);
        Description.timeLeft = (int)MathF.Round(Math.Max(TimeLeft, 0));
        viewer.Send(Description);
        if (hadScene) Receive(viewer, new CmdSceneLoadComplete());
    }

    public void Receive(Viewer viewer, CmdOrRpc command)
    {
        using var dice = new OwnDice(m_Dice);
        viewer.Heard();
        switch (command)
        {
            case CmdPing ping:
                viewer.Send(new RpcPong { i = ping.i });
                break;
            case CmdUdpState state:
                viewer.UsesDatagrams = state.useUdp;
                break;
            case CmdPause pause:
                viewer.IsPaused = pause.pause;
                break;
            // Who watches may have been on the way into the arena twice when the link broke.
            case CmdSceneLoadComplete when !viewer.IsInScene || viewer.Seat == null:
                Enter(viewer);
                break;
            case CmdWantNameInfo:
                viewer.Send(Names());
                break;
            case CmdWantMedalInfo:
                TellMedals(viewer);
                break;
            case CmdTurn turn when viewer.Seat is { } seat:
                seat.Wish = (turn.targetDir, turn.accelarating);
                Steer(seat);
                break;
            case CmdReSpawn when viewer is { Seat: { } seat, IsWatching: true } && MayBeBorn(seat):
                Respawn(seat);
                break;
            case not null when viewer.IsWatching:
                foreach (MatchPart part in m_Parts) part.Command(viewer, command);
                break;
        }
    }

    /// <summary>A client sees the match from another seat from now on.</summary>
    public void Switch(Viewer viewer, Seat seat)
    {
        viewer.Follow(seat);
        foreach (MatchPart part in m_Parts) part.Welcome(viewer);
    }

    void Enter(Viewer viewer)
    {
        viewer.Enter();
        if (!viewer.IsWatching) return;
        if (viewer.Seat is { } seat && MayBeBorn(seat)) Bear(seat);
        viewer.Follow(viewer.Followed);
        viewer.Send(Names());
        foreach (MatchPart part in m_Parts) part.Welcome(viewer);
        Standings.Update();
        TellStandings(viewer);
    }

    void TellMedals(Viewer viewer) => viewer.Send(new RpcMedalInfo { medalCurInfos = Rules.Medals(viewer.Followed) });

    RpcNameSync Names() => new() { names = [.. m_Seats.Select(static seat => seat.Name)] };
}
