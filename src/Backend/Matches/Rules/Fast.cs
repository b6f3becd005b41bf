namespace Backend;

/// <summary>Free play in which everybody is half as fast again.</summary>
sealed class Fast : Free
{
    public override void Tick()
    {
        base.Tick();
        foreach (Seat seat in Match.Seats) seat.Snake?.SpeedFactor *= 1.5f;
    }
}
