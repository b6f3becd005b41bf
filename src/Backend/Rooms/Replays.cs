/*
 * Runs the votes by which a team plays again. Offer creates a vote, Open starts its clock, and
 * Join and Decline record answers. Status is what players poll, and it also does the work: the
 * first poll that finds the vote settled hands those who agreed to matching under a new team ID.
 * The votes of all teams share one list, in which a player finds only their own.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Playing again with the same team, straight from the results.</summary>
sealed partial class Replays : Service
{
    const int c_KeptSeconds = 600;

    readonly List<Replay> m_Replays = [];

    /// <summary>Opens a vote, whose key goes to each player of the team with the rewards.</summary>
    public Replay Offer(uint[] team, MatchModeInfo mode)
    {
        // Old votes are dropped only here, when a new one is offered.
        m_Replays.RemoveAll(static old => UtcTimeStamp.LocalNow() - old.MadeAt > c_KeptSeconds);
        m_Replays.Add(new Replay(team, mode));
        return m_Replays[^1];
    }

    /// <summary>The asking player's.</summary>
    public Replay? Find(string? key) => m_Replays.Find(replay => Tokens.Same(replay.Key, key) && replay.Members.Contains(Me.roleID));

    public HttpResponseTeamReplay Open(HttpRequestTeamReplay request)
    {
        Replay replay = Find(request.key) ?? throw Gone;
        replay.Open();
        return new() { replayTime = replay.Deadline };
    }

    public HttpResponseAddTeamReplay Join(HttpRequestAddTeamReplay request)
    {
        if (Find(request.key) is not { IsOpen: true, TeamID: 0 } replay || UtcTimeStamp.LocalNow() > replay.Deadline) throw Gone;
        replay.Choose(Me.roleID, ReplayChoice.Agreed);
        // The first to join creates the next vote, and later ones get the same key. Its members
        // are those who haven't declined so far, the undecided included.
        replay.Next ??= Offer(Array.FindAll(replay.Members, member => replay.ChoiceOf(member) != ReplayChoice.Declined), replay.Mode);
        return new() { key = replay.Next.Key };
    }

    public HttpResponseTeamReplayStatus Status(HttpRequestTeamReplayStatus request)
    {
        if (Find(request.key) is not { } replay) return new() { roomSt = (int)ReplayState.Failed };
        // Needs at least one real player among those who agreed. Setting TeamID keeps later polls
        // from registering the team again, and from then on Choose ignores answers.
        if (replay is { IsSettled: true, TeamID: 0 } && Array.Exists(replay.Agreed, static member => !People.Has(member)))
        {
            replay.TeamID = World.Rooms.NextID();
            if (replay.Mode.PlayMode == GamePlayMode.TEAM)
                World.TeamMatching.Expect(replay.TeamID, replay.Agreed, Teams.NextMode(World, replay.Mode, replay.Agreed));
            else World.RoyaleTeams.Expect(replay.TeamID, replay.Agreed, replay.Mode);
            World.Rooms.Of(Me.roleID)?.KeepSeatsForMatch();
        }
        ReplayState state;
        // The order matters: a vote that has a team is settled too, so TeamID is checked before
        // IsSettled can mean failure.
        if (!replay.IsOpen) state = ReplayState.NotOpened;
        else if (replay.TeamID != 0) state = ReplayState.Starts;
        else state = replay.IsSettled ? ReplayState.Failed : ReplayState.Open;
        return new()
        {
            roomSt = (int)state,
            interval = 1,
            teamID = replay.TeamID,
            teamMemberNum = replay.Agreed.Length,
            memberSt = Array.ConvertAll(replay.Members,
                member => new TeamReplayStatus { roleID = member, publicInfo = World.Public(member), status = (int)replay.ChoiceOf(member) }),
        };
    }

    public void Decline(HttpRequestCancelTeamReplay request)
    {
        // Goes on through the later votes, so that who agreed first and then backs out isn't
        // counted in the next round either.
        for (Replay? replay = Find(request.key); replay != null; replay = replay.Next) replay.Choose(Me.roleID, ReplayChoice.Declined);
    }

    static Refusal Gone => new(Localization.TeamplayCantReplayAgain);
}
