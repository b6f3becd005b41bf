/*
 * Answers the death of a captain or king with a line of text and, in team play, an effect on the
 * map where its head was. OnTeamCaptainDeath chooses a word id from who killed whom, and Tell
 * passes it to InGameSysInfo in the form of an RpcSysInfoWords.
 */
using GameMessages;

namespace Game;

// Lines about captains and kings that died.
public partial class InGameMiniMap
{
    const int c_KingDefeated = 37, c_BoxWon = 102;

    /// <summary>By the order of the killer's team and of the captain's, from 1 on; 4 are wild snakes. Nothing is said of a team's own captain.</summary>
    static readonly int[][] s_CaptainWords = [[0, 22, 23], [20, 0, 24], [19, 21, 0], [25, 26, 27]];

    public override void OnTeamCaptainDeath(RpcTeamCaptainDeathSync msg)
    {
        bool ownKill = GameRuntimeMP.Counts && InGameScene.Inst is { } scene && msg.killerRoleID == scene.PlayerID;
        if (!GameRuntimeMP.IsPlayWithTeam)
        {
            if (GameRuntimeMP.SingleMode && ownKill && IsBoss(msg.id)) Tell(msg, c_BoxWon);
            return;
        }
        // The template was hidden in OnCreated; Place switches the copy on.
        Place(m_TeamCaptainDeathEff?.Copy(m_NoFriendLayout), msg.head);
        // A captain's line needs both names, a king's line does without. Killer team 2 and captain
        // team 1 read s_CaptainWords[1][0], which is 20; equal teams read 0 and stay silent.
        NameInfo? killer = InGameSceneMP.Inst?.GetNameInfo(msg.killerRoleID), dead = InGameSceneMP.Inst?.GetNameInfo(msg.id);
        if (IsBoss(msg.id))
        {
            Tell(msg, c_KingDefeated, LocalResources.TeamLocalTable.Find(msg.killerTeamOrder)?.Color ?? "", killer?.name ?? "");
            if (ownKill && GameRuntimeMP.IsBoxActivityOpen) Tell(msg, c_BoxWon);
        }
        else if (killer != null && dead != null && msg is { killerTeamOrder: >= 1 and <= 4, teamOrder: >= 1 and <= 3 }
            && s_CaptainWords[msg.killerTeamOrder - 1][msg.teamOrder - 1] is not 0 and var word) Tell(msg, word, killer.name, dead.name);
    }

    static void Tell(RpcTeamCaptainDeathSync msg, int word, params string[] parameters) =>
        InGameSysInfo.Inst?.OnRpcSysInfoWords(new RpcSysInfoWords
        {
            playerID = msg.killerRoleID, wordID = word,
            name = parameters.FirstOrDefault() ?? "", paramList = parameters
        });
}
