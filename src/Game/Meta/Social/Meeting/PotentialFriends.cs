using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Remembers whom a player of the middle grades meets in a match, and goes with them to the lobby to propose them as friends.</summary>
public class PotentialFriends : GameNetBehaviour
{
    /// <summary>The last day on which strangers were proposed: once a day is enough.</summary>
    const string c_ShownKey = "PotentialFriends";

    [OutlivesLogin] static PotentialFriends? s_Inst;

    public ProposedFriendsUI m_PagePrefab;
    public int m_MinApplicableGrade = 10, m_MaxApplicableGrade = 15;

    /// <summary>The match is over, and somebody was met in it.</summary>
    [NonSerialized] public bool gameOver;

    readonly List<uint> m_RoleIDList = [];

    public static PotentialFriends? Inst => s_Inst.IfAlive();

    /// <summary>Those whom the player has followed meanwhile no longer count.</summary>
    public int count => m_RoleIDList.Count(IsStranger);

    public void Clear() => m_RoleIDList.Clear();
    public void Dismiss() => Owner.Destroy();

    public void OpenPage(VoidCallback? pageClose)
    {
        uint[] offered = [.. m_RoleIDList.Where(IsStranger)];
        if (offered.Length > m_PagePrefab.capacity) Chance.Source.Shuffle(offered);
        Dismiss();
        SetPrefValue(c_ShownKey, UtcTimeStamp.GetNowDateNumber);
        ModuleStatusTip.GoOnAfter(() => UILobby.Show<ProposedFriendsUI>(m_PagePrefab.Owner)?.Propose([.. offered.Take(m_PagePrefab.capacity)]), pageClose);
    }

    public override void OnNameSync(RpcNameSync msg)
    {
        if (gameOver || InGameSceneMP.Inst == null) return;
        foreach (NameInfo name in msg.names ?? [])
            if (!name.npc && !LocalDataCenter.IsMyRoleID(name.id) && !m_RoleIDList.Contains(name.id)) m_RoleIDList.Add(name.id);
    }

    public override void OnGameOver(RpcGameOver msg)
    {
        if (count == 0) return;
        gameOver = true;
        Scenes.Keep(Owner);
    }

    protected override void OnCreated()
    {
        // That of the last match is still there when the player went on without passing the lobby.
        Inst?.Dismiss();
        if (GameRuntimeMP.WitnessMode || PlayerInfo?.publicInfo?.grade is not { } grade || grade < m_MinApplicableGrade || grade > m_MaxApplicableGrade
            || GetPrefValueInt(c_ShownKey) == UtcTimeStamp.GetNowDateNumber)
        {
            Dismiss();
            return;
        }
        s_Inst = this;
        base.OnCreated();
    }

    static bool IsStranger(uint roleID) => !IsInFollowList(roleID) && !IsInFriendList(roleID);
}
