using Game;

namespace Backend;

// The guild's bots want the player, who is elsewhere in the lobby, in the contest.
sealed partial class ContestRooms
{
    const string c_Called = "called to the contest";

    /// <summary>Seconds that nobody calls who has only just come in.</summary>
    const int c_Arriving = 600;

    /// <summary>Once a day. Their leader is asked to let somebody in; others are asked to join, some of them as captain.</summary>
    void Call(Guild guild)
    {
        if (Me.Today(c_Called) > 0 || UtcTimeStamp.LocalNow() - Me.lastLogin < c_Arriving) return;
        Contest week = World.Contests.ThisWeek();
        // Every page asks for news: by Room, who only asks would count as being there.
        bool isThere = m_Rooms.GetValueOrDefault(guild.id)?.IsPresent(Me.roleID) == true;
        if (isThere || !week.CanPlay(guild) || guild.jobs.Count < Contest.TeamSize(week.AreaOf(guild))) return;
        Me.CountToday(c_Called);
        if (guild.Leader() == Me.roleID)
        {
            if (guild.Regulars().FirstOrDefault(roleID => !Room.IsManager(roleID)) is not 0 and var keen) Room.Apply(keen);
        }
        else if (guild.Officer() is not 0 and var officer)
            Room.Invite(Me.roleID, officer, asCaptain: People.Trait(officer, $"captain {Calendar.Today}", 3) == 0);
    }
}
