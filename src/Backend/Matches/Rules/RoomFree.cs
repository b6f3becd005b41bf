using Game;
using GameMessages;

namespace Backend;

/// <summary>Free play in a custom room: ranked by what its maker has chosen, among as many wild snakes as they wanted.</summary>
sealed class RoomFree : Free
{
    /// <summary>Above the ids by which clients know a king, and below those of players.</summary>
    const uint c_FirstWild = 1001;

    readonly List<Seat> m_Wild = [];
    MedalType m_Counts;

    public override void Begin()
    {
        RoomOptions options = ((RoomMode)Match.Mode).Options;
        m_Counts = options[CustomRoomExtraSetting.KEY_WIN_TYPE] switch
        {
            2 => MedalType.TotalEat,
            3 => MedalType.TotalKill,
            4 => MedalType.DestroyLength,
            _ => MedalType.FinalLength,
        };
        // A new season makes nobody play worse.
        int grade = Match.Seats.Where(static seat => seat.Kind == SeatKind.Player).DefaultIfEmpty(Match.Seats[0]).Max(static seat => seat.Person.bestGrade);
        for (int i = 0; i < options[CustomRoomExtraSetting.KEY_NPC]; i++)
        {
            AIConfigInfo character = Seat.Opponent(grade, i);
            m_Wild.Add(Match.AddWild(c_FirstWild + (uint)i, $"电脑{i + 1}号", character.SkinIDs[Match.Random.Next(character.SkinIDs.Length)], character));
        }
    }

    public override void Tick()
    {
        foreach (Seat wild in m_Wild)
            if (wild.Snake == null && Match.Time >= wild.ReturnsAt) Match.Bear(wild);
    }

    /// <summary>Friends begin alike, whatever their grades are.</summary>
    public override float BirthScore(Seat seat) => MatchArena.Births.initialScore;

    public override float Score(Seat seat) => Match.Standings.Value(seat, m_Counts);
}
