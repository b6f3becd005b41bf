using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>A skill that a seat brings into the match with its skin or pendant.</summary>
sealed class Talent(Match match, Seat seat, SkillInfo row)
{
    /// <summary>Clients know a skill that the player sets off by so many more uses than it has.</summary>
    const int c_ActiveOffset = 10000;

    float m_ChargingSince;
    int m_Uses = row.RemainTimes - c_ActiveOffset;

    public Seat Seat => seat;
    public SkillInfo Row => row;
    public SkillKind Kind => (SkillKind)row.TypeId;

    float Factor => 1 + row.Param1 / 100;

    /// <summary>From 0 to 1. Only those that work again and again need time.</summary>
    float Charge => Kind is SkillKind.Sunshine or SkillKind.Company or SkillKind.Clockwork ? Math.Min((match.Time - m_ChargingSince) / row.Param2, 1) : 1;

    /// <summary>Those of other modes do nothing here.</summary>
    bool Works => Enum.IsDefined(Kind) && Kind != SkillKind.Prepared && (!row.isActiveSkill || m_Uses > 0);

    public TalentedSkillInfo Describe() => new()
    {
        id = (uint)row.Id,
        // In steps that a bar can show, so that it is not told in every sync.
        progress = (byte)(MathF.Floor(Charge * 40) * 5),
        remainCount = (ushort)(row.isActiveSkill ? c_ActiveOffset + m_Uses : TalentedSkillInfo.remainCountMax),
        state = (byte)(!Works ? TalentedSkillState.Invalid : Charge < 1 ? TalentedSkillState.Inactive : TalentedSkillState.Active),
    };

    public void Tick(Snake snake)
    {
        if (LastingTalents.Apply(row, snake)) return;
        switch (Kind)
        {
            case SkillKind.FurryField:
                snake.ReachFactor *= float.Lerp(1, Factor, Math.Min(match.Standings.Value(seat, MedalType.TotalEat) / row.Param2, 1));
                break;
            case SkillKind.Sunshine when Charge >= 1: Gain(row.Param1); break;
            case SkillKind.Company when Charge >= 1 && Companion(snake) is { } friend:
                friend.Grow(row.Param1);
                Gain(row.Param1);
                break;
            case SkillKind.Clockwork when seat.IsSteeredByComputer && snake.Accelarating(): Use(); break;
        }
    }

    public void Born(bool again)
    {
        m_ChargingSince = match.Time;
        if (Kind == SkillKind.Reserve && again) Gain(row.Param1);
        if (Kind == SkillKind.Guardian) Bring(Props.Shield, row.Param2);
    }

    public void Killed(Seat victim)
    {
        if (Kind == SkillKind.Trophy) Gain(row.Param1);
        if (Kind == SkillKind.Juicer) Gain(victim.Life!.score * match.Arena.Params().scoreScale * row.Param1 / 100);
    }

    /// <summary>How much more an ice cream that is being eaten is worth.</summary>
    public float AteFlyBean()
    {
        if (Kind != SkillKind.IceCream) return 1;
        SetOff();
        return Factor;
    }

    public void Use()
    {
        if (Kind != SkillKind.Clockwork || !Works || Charge < 1 || seat.Snake == null) return;
        m_Uses--;
        Bring(Props.Speed, row.Param1);
    }

    void Gain(float length)
    {
        seat.Grow(length);
        SetOff();
    }

    void Bring(int prop, float seconds)
    {
        match.Part<Props>()!.Give(seat, prop, seconds);
        SetOff();
    }

    void SetOff()
    {
        m_ChargingSince = match.Time;
        match.Tell(seat, new RpcTalentedSkillSetOff { skillIDs = [(uint)row.Id] });
    }

    /// <summary>A mate within the skill's range; where there are no teams, anybody.</summary>
    Seat? Companion(Snake snake)
    {
        foreach (Snake other in match.Arena.AllSlithers())
            if (other != snake && other.Team == snake.Team && Vector2.Distance(other.Position(), snake.Position()) <= row.SkillRange)
                return match.SeatOf(other.ID());
        return null;
    }
}
