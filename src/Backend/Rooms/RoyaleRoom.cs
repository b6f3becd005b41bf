using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// The room of a battle royale's team. A room knows nothing of the calendar, so it has a player ask the game's servers how long its variant
/// stays open. After that it rests: nobody starts, invites or sends others away.
/// </summary>
sealed class RoyaleRoom(MatchModeInfo mode) : TeamRoom(mode)
{
    /// <summary>Seconds after which a room at rest asks again.</summary>
    const int c_Rest = 60;

    string m_Question = "";
    double m_KnownUntil;

    bool m_IsResting;

    /// <summary>What the game's servers say to a room's question. It passes through a player's hands, so it is signed.</summary>
    public static string Answer(string question, int secondsLeft) => $"{secondsLeft} {Tokens.Sign($"{question} {secondsLeft}")}";

    /// <summary>The variant that a question is about; null if no room has put it like that.</summary>
    public static SpecialGameType? VariantOf(string? question) =>
        question?.Split(' ') is [var variant, _] && int.TryParse(variant, out int number) ? (SpecialGameType)number : null;

    public override void Enter(Member member, Peer peer, bool comesBack)
    {
        base.Enter(member, peer, comesBack);
        if (m_IsResting) peer.Send(DescribeState());
        else if (Age >= m_KnownUntil) Ask();
    }

    protected override void Receive(Member from, CmdOrRpc record)
    {
        if (record is CmdPhpData answer) Learn(answer.data ?? "");
        else if (m_IsResting && record is CmdTeamStartGame or CmdTeamKick) from.Link?.Send(Error(Problem.RoomExpired));
        else base.Receive(from, record);
    }

    RpcTeamRoomState DescribeState() =>
        new() { state = (int)(m_IsResting ? TeamBRRoomContext.TeamRoomState.INACTIVE : TeamBRRoomContext.TeamRoomState.NORMAL) };

    void Ask()
    {
        if (Members.FirstOrDefault(static member => member.Link != null) is not { } player) return;
        m_Question = $"{(int)Mode.SpecType} {Tokens.New()}";
        player.Link!.Send(new RpcRequestPhpData { request = m_Question });
    }

    void Learn(string answer)
    {
        if (m_Question == "" || !int.TryParse(answer.Split(' ')[0], out int secondsLeft) || !Tokens.Same(Answer(m_Question, secondsLeft), answer)) return;
        m_Question = "";
        m_KnownUntil = Age + secondsLeft;
        After(secondsLeft > 0 ? secondsLeft : c_Rest, Ask);
        if (m_IsResting == (secondsLeft == 0)) return;
        m_IsResting = !m_IsResting;
        Broadcast(DescribeState());
    }
}
