using System.Numerics;

namespace Backend;

// Where the computer goes.
partial class Gems
{
    /// <summary>So near a gem tempts whatever else there is to do; so near the mine a snake waits by feeding.</summary>
    const float c_AtHand = 4, c_AtMine = 8;

    /// <summary>A team that is about to win takes its gems home, and the others hunt its richest. Else all go for the nearest gem, or the mine.</summary>
    void Direct()
    {
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            if (seat is not { IsSteeredByComputer: true, Snake: { Goal: null } snake }) continue;
            Vector2 head = snake.Position();
            Vector2? gem = snake.Nearest(Mine.Lying);
            if (Holder == null || gem is { } near && Vector2.Distance(head, near) < c_AtHand) snake.Goal = gem ?? snake.Towards(Match.Arena.Center(), c_AtMine);
            else if (Holder.Order == seat.Team) snake.Goal = snake.Towards(Birthplace(seat)!.Value, c_AtMine);
            else snake.Goal = Holder.Captain?.Snake?.Ahead() ?? gem;
        }
    }
}
