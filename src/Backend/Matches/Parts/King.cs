using Game;
using GameMessages;

namespace Backend;

/// <summary>A huge wild snake that hunts in the middle of the match. Whoever defeats it feasts; else it leaves again.</summary>
sealed class King : MatchPart
{
    /// <summary>Clients know a king by an id up to 100; those up to 3 stand for teams.</summary>
    public const uint ID = 4;
    const int c_Character = 8, c_Comes = 36, c_Defeated = 37, c_Leaves = 38, c_ComesSoon = 40;
    const int c_Notice = 10, c_BannerOnly = 1;
    const float c_ShareBefore = .4f, c_ShareOfStay = .25f, c_Score = 100;

    Seat? m_Seat;
    bool m_Announced;

    public Seat? Slayer { get; private set; }

    public override void Begin() => Match.Description.bossFromStart = (int)(Match.Mode.Seconds * c_ShareBefore);

    public override void Tick()
    {
        float stayed = Match.Time - Match.Description.bossFromStart;
        if (!m_Announced && stayed >= -c_Notice)
        {
            m_Announced = true;
            Match.Announce(c_ComesSoon, $"{(int)MathF.Round(-stayed)}");
        }
        if (m_Seat == null && stayed >= 0) Come();
        if (m_Seat?.Snake == null || stayed < Match.Mode.Seconds * c_ShareOfStay) return;
        Match.TakeOut(m_Seat);
        TellOfLeaving();
    }

    public override void Died(Seat victim, Seat? killer)
    {
        if (victim != m_Seat) return;
        Slayer = killer;
        if (killer == null)
        {
            TellOfLeaving();
            return;
        }
        int team = killer.Name.teamOrderID;
        Match.Broadcast(new RpcTeamCaptainDeathSync
        {
            id = ID,
            head = victim.Life!.head,
            killerRoleID = killer.ID,
            killerTeamOrder = team,
            teamOrder = (int)TeamType.Npc,
        });
        // In a team match the client words this itself, in the team's colour.
        if (killer.Team == 0) Match.Announce(c_Defeated, LocalResources.TeamLocalTable.Get((int)TeamType.Yellow).Color, killer.Name.name);
    }

    /// <summary>Last in the list, where no rank mark falls on it.</summary>
    public override void Map(Viewer viewer, RpcMiniMapSync map)
    {
        if (m_Seat?.Snake == null) return;
        map.slithersNpc = [.. map.slithersNpc, Standings.Mark(m_Seat)];
        map.slithers = [.. map.slithers, Standings.Mark(m_Seat)];
    }

    /// <summary>A banner goes with this word, and a line below it would say the same.</summary>
    void TellOfLeaving() => Match.Broadcast(new RpcSysInfoWords { name = "", wordID = c_Leaves, type = c_BannerOnly, paramList = [] });

    void Come()
    {
        AIConfigInfo character = LocalResources.AIConfigTable.Get(c_Character);
        m_Seat = Match.AddWild(ID, "蛇王", character.SkinIDs[0], character);
        Match.Bear(m_Seat, c_Score, Match.Arena.Center());
        Match.Announce(c_Comes);
    }
}
