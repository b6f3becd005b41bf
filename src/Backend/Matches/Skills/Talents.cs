/*
 * Keeps the talents of each seat and passes the events of the match on to them: steps, births,
 * kills, commands and eaten ice creams. What a talent does is decided in Talent; here it is found,
 * called and reported. Welcome tells a viewer who has which talents, and Sync then sends the
 * viewer's own whenever their visible state has changed.
 */
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>The talents that skins and pendants carry, for players and bots alike. It needs <see cref="Props"/> in the match.</summary>
sealed class Talents : MatchPart
{
    readonly Dictionary<Seat, Talent[]> m_Talents = [];
    /// <summary>
    /// What each viewer was last sent, for Sync to compare with.
    /// </summary>
    readonly Dictionary<Viewer, TalentedSkillInfo[]> m_Told = [];

    /// <summary>
    /// The factors multiply: with 10 IceCreams and a talent whose Param1 is 50 it is 1.1 * 1.5 =
    /// 1.65. Call it once for each ice cream eaten, since AteFlyBean also sets the talent off and
    /// tells the player.
    /// </summary>
    public float FlyBeanFactor(Seat eater) => Of(eater).Aggregate(1 + eater.Perks.IceCreams / 100f, static (factor, talent) => factor * talent.AteFlyBean());

    /// <summary>One more for the rest of the match.</summary>
    public void Learn(Seat seat, SkillInfo row) => m_Talents[seat] = [.. Of(seat), new Talent(Match, seat, row)];

    public override void Tick()
    {
        for (int i = 0; i < Match.Seats.Count; i++)
            if (Match.Seats[i].Snake is { } snake)
                foreach (Talent talent in Of(Match.Seats[i])) talent.Tick(snake);
    }

    public override void Born(Seat seat)
    {
        // Reserve pays only from the second life on.
        foreach (Talent talent in Of(seat)) talent.Born(again: seat.Lives > 1);
    }

    public override void Died(Seat victim, Seat? killer)
    {
        // A killer who has no snake at this moment gains nothing.
        if (killer?.Snake == null) return;
        foreach (Talent talent in Of(killer)) talent.Killed(victim);
    }

    public override void Command(Viewer from, CmdOrRpc command)
    {
        // SkillSlots gets the same command; here only an id among the seat's talents counts, and
        // Talent.Use checks kind, charge and uses left.
        if (command is CmdSendSkill use && from.Seat is { } seat) Array.Find(Of(seat), talent => talent.Row.Id == use.skillID)?.Use();
    }

    public override void Welcome(Viewer viewer)
    {
        Talent[] all = [.. Match.Seats.SelectMany(Of)];
        viewer.Send(new RpcTalentedSkillInit
        {
            roleID = Array.ConvertAll(all, static talent => talent.Seat.ID),
            talentedSkillsID = Array.ConvertAll(all, static talent => (uint)talent.Row.Id),
        });
        // Forgetting what was told makes the next Sync send the talents again, if there are any.
        m_Told.Remove(viewer);
    }

    public override void Sync(Viewer viewer)
    {
        if (viewer.Seat is not { } seat) return;
        TalentedSkillInfo[] now = Array.ConvertAll(Of(seat), static talent => talent.Describe());
        // A seat without talents equals the empty default, so nothing is sent for it.
        if (now.Select(Shown).SequenceEqual(m_Told.GetValueOrDefault(viewer, []).Select(Shown))) return;
        viewer.Send(new RpcTalentedSkillSync { skills = m_Told[viewer] = now });
    }

    static (byte, ushort, byte) Shown(TalentedSkillInfo info) => (info.progress, info.remainCount, info.state);

    /// <summary>Found when first asked for, since latecomers and wild snakes get their seats during the match.</summary>
    Talent[] Of(Seat seat) => m_Talents.TryGetValue(seat, out Talent[]? known) ? known : m_Talents[seat] = Find(seat);

    /// <summary>
    /// Dealt, where it is set, replaces the talents of the looks. An id given twice counts once,
    /// and ids without a row drop out.
    /// </summary>
    Talent[] Find(Seat seat) =>
    [
        .. (seat.Dealt ?? [seat.Looks.skinSkillID, seat.Looks.pendantSkillID]).Distinct().Select(static id => LocalResources.SkillTable.Find(id))
            .OfType<SkillInfo>().Select(row => new Talent(Match, seat, row)),
    ];
}
