namespace Backend;

// When the computer uses a skill.
sealed partial class SkillSlots
{
    /// <summary>The chance in each step that it looks at its skill: about once a second, so that a player is quicker.</summary>
    const float c_Attention = .01f;

    /// <summary>Seconds for which it keeps a skill without a use for it, while others wait behind.</summary>
    const float c_Patience = 20;

    /// <summary>Whether the first skill is likely to do some good now.</summary>
    public bool IsWorthUsing(Seat seat) => Of(seat).Skills.Count > 0 && IsReady(seat) && m_Hazards.IsPromising(Next(seat));

    void Think(Seat seat)
    {
        Pouch pouch = Of(seat);
        if (pouch.Skills.Count == 0 || Match.Random.NextSingle() >= c_Attention) return;
        if (IsWorthUsing(seat)) Use(seat, pouch.Skills[0].Id);
        else if (pouch.IsFull && Match.Time - pouch.HeldSince > c_Patience)
        {
            DropFirst(seat);
            Match.Tell(seat, Describe(seat));
        }
    }
}
