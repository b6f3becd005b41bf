using GameMessages;

namespace Game;

// Those who were found, and what the player can do for them.
public partial class GameMatchUI
{
    /// <summary>Who has had the one free flower of this matching.</summary>
    static readonly HashSet<uint> m_sentFlowerList = [];

    readonly List<GameMatchPlayerInfo> m_Players = [];
    bool entered;

    /// <summary>Which of so many sorted players are shown: the first, and five around the own one.</summary>
    public static IEnumerable<int> ShownPlaces(int players, int own)
    {
        int first = Math.Max(1, Math.Min(own - 2, players - 5));
        return Enumerable.Range(first, 5).Prepend(0).Where(place => place < players);
    }

    public static void SendFlower(GameMatchPlayerInfo? info, VoidCallback? callback)
    {
        // A second click while a flower is on its way would cost one.
        if (info?.headInfo is not { } head || GameHttpManager.Inst is not { IsIdle: true }) return;
        LocalPlayerDatabase.SendFlower(head.roleID, !m_sentFlowerList.Contains(head.roleID), head.name, () =>
        {
            m_sentFlowerList.Add(head.roleID);
            info.sentFlowerSt = 1;
            callback?.Invoke();
        });
    }

    public static void Follow(GameMatchPlayerInfo? info, VoidCallback? callback)
    {
        if (info == null) return;
        if (info.IsOwn) UILobby.Current?.ShowTips(Localization.TipsCannotFollowSelf);
        else LocalPlayerDatabase.Follow(info.headInfo.roleID, () =>
        {
            info.sentFlowerSt = 2;
            callback?.Invoke();
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsFollowSuccess, StringUtility.AsText(info.headInfo.name)));
        });
    }

    void ShowPlayers(HttpResponseSingleMatchStatus status)
    {
        m_MatchTotalTxt.Value = $"/ {status.total}";
        m_PlayerNumber.GrowTo(status.matched);
        m_Players.RemoveAll(player => status.cancelRoleIDs?.Contains(player.headInfo.roleID) == true);
        foreach (GameMatchInfo found in status.heads ?? [])
            if (found.headInfo is { } head && !m_Players.Exists(player => player.headInfo.roleID == head.roleID)) m_Players.Add(new(head) { isNPC = found.isNPC });
        m_Players.Sort(BetterDressed);
        foreach ((int place, GameMatchPlayerInfo player) in m_Players.Index()) player.rank = place + 1;

        int own = Math.Max(m_Players.FindIndex(static player => player.IsOwn), 0);
        List<GameMatchPlayerInfo> shown = [.. ShownPlaces(m_Players.Count, own).Select(place => m_Players[place])];
        if (entered) m_GameMatchLayer.UpdateLayer(shown, own);
        else m_GameMatchLayer.LayerEnter(shown, own);
        entered = true;
    }

    /// <summary>A high level comes first, and within it a low rank: the first of all has rank 1.</summary>
    public static int BetterDressed(GameMatchPlayerInfo a, GameMatchPlayerInfo b) =>
        (b.DressLevel, a.DressRank).CompareTo((a.DressLevel, b.DressRank)) is not 0 and var order ? order
            : string.CompareOrdinal(a.headInfo.name, b.headInfo.name);
}
