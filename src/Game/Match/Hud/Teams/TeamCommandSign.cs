using GameMessages;

namespace Game;

/// <summary>The picture of a team's command, in the team's colour. There are three for gathering and then three for attacking.</summary>
static class TeamCommandSign
{
    public static void ShowOrder(this UIStateImage sign, TeamCommand command, int team) => sign.State = (command == TeamCommand.Gather ? 0 : 3) + team - 1;
}
