/*
 * Draws the map of a gem battle from the server's messages. Each OnMiniMapSync refills the entries
 * of the three teams, and then updates the pointer, the command mark and the gems. Between syncs
 * OnLateFrame keeps the player's own mark on the head, along with the command mark while that is
 * on the player. Teams go by their orders, 1 to 3, which TeamOf turns into places in m_Teams.
 */
using GameMessages;

namespace Game;

/// <summary>The map of a gem battle: all three teams with the richest of each, and the gems that lie about.</summary>
public partial class InGameGemBattleMiniMap : GameNetBehaviour
{
    sealed record Team(MiniMapMarks Marks, SceneObject FirstMark);

    /// <summary>Marks hang on its upper left corner.</summary>
    public SceneObject m_Map;
    public SceneObject m_Player, m_MiniDeadPlayer;

    /// <summary>Templates, whose copies go into the container.</summary>
    public SceneObject m_bluePlayer, m_redPlayer, m_yellowPlayer, m_GemBeanTemplate;
    public SceneObject m_CommonContainer;
    public SceneObject m_buleFirstPlayer, m_redFirstPlayer, m_yellowFirstPlayer;

    /// <summary>Points at the richest of the team that is about to win.</summary>
    public InGameTargetPointer mInGameTarget;

    /// <summary>
    /// Grows to the most gems seen in one sync and is reused. With 5 copies and 3 gems, the last
    /// two are hidden, not destroyed.
    /// </summary>
    readonly List<SceneObject> m_GemBeanList = [];
    Team[] m_Teams = [];

    /// <summary>The earliest of those with the most gems; none while nobody has any.</summary>
    public static MiniSlitherInfo? GetFirstPlayer(List<MiniSlitherInfo> entries)
    {
        // Only a strictly greater count takes over: counts of 0, 4 and 4 give the second entry,
        // and all zeros give null.
        MiniSlitherInfo? first = null;
        foreach (MiniSlitherInfo entry in entries)
            if (entry.totalKill > (first?.totalKill ?? 0)) first = entry;
        return first;
    }

    public override void OnMiniMapSync(RpcMiniMapSync msg)
    {
        if (!GameRuntimeMP.GemBattlMode || InGameSceneMP.Inst is not { } scene) return;
        // The order picks the marks, not the colour in the field's name: slithersRed fills the
        // blue marks and slithersGreen the red ones.
        ShowTeam(1, msg.slithersRed, scene);
        ShowTeam(2, msg.slithersGreen, scene);
        ShowTeam(3, msg.slithersYellow, scene);
        // This and the command mark read the entries that ShowTeam has just refilled, so both come
        // after it.
        UpdatePointer(scene);
        UpdateTeamCommandObj();
        MiniFlyBeanInfo[] gems = msg.flyBeans ?? [];
        while (m_GemBeanList.Count < gems.Length) m_GemBeanList.Add(m_GemBeanTemplate.Copy(m_CommonContainer));
        for (int i = 0; i < m_GemBeanList.Count; i++) Place(m_GemBeanList[i], i < gems.Length ? gems[i].position : null);
    }

    public override void OnRpcKiller(RpcKiller msg)
    {
        InGameMiniMap.MarkDeath(m_MiniDeadPlayer, m_Player);
        m_Player.SetActive(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PlayerController.OnOtherWatched.Add(() => m_MiniDeadPlayer.SetActive(false), this);
        PlayerController.OnOtherWatched.Add(FinishTeamCommandEffect);
        m_Teams =
        [
            new(new(m_bluePlayer, m_CommonContainer), m_buleFirstPlayer), new(new(m_redPlayer, m_CommonContainer), m_redFirstPlayer),
            new(new(m_yellowPlayer, m_CommonContainer), m_yellowFirstPlayer),
        ];
    }

    protected override void OnLateFrame()
    {
        SceneObject? head = PlayerController.OwnHead;
        // While a command is on the player, its mark stands in for the own mark and follows the
        // head each frame.
        bool commanded = m_TeamCommandObjNameInfo is { } target && target.id == InGameScene.Inst?.PlayerID;
        m_Player.SetActive(head != null && !commanded);
        if (head == null) return;
        (m_Player.AnchoredPosition, m_Player.Rotation) = (InGameMiniMap.GetMiniMapPosition(head.Position.AsVector2(), m_Map), head.Rotation);
        if (commanded) m_TeamCommandObj.Owner.AnchoredPosition = m_Player.AnchoredPosition;
    }

    /// <summary>
    /// Order 2 and any order outside 1 to 3 give index 1, so a caller that may hold no team has to
    /// check first.
    /// </summary>
    Team TeamOf(int order) => m_Teams[order is 1 or 3 ? order - 1 : 1];

    void ShowTeam(int order, MiniSlitherInfo[]? snakes, InGameSceneMP scene)
    {
        (MiniMapMarks marks, SceneObject firstMark) = TeamOf(order);
        marks.Entries.Clear();
        marks.Entries.AddRange(snakes ?? []);
        marks.Fit();
        // The richest of the own team keeps a mate's mark.
        MiniSlitherInfo? first = order == scene.PlayerNameInfo?.teamOrderID ? null : GetFirstPlayer(marks.Entries);
        // A snake that the first mark or m_Player shows has its common mark hidden. In the own
        // team first is null, so only the player is left out.
        for (int i = 0; i < marks.Entries.Count; i++)
            Place(marks[i]!, marks.Entries[i] is var snake && snake.id != first?.id && snake.id != scene.PlayerID ? snake.head : null);
        Place(firstMark, first?.head);
    }

    void UpdatePointer(InGameScene scene)
    {
        int winning = InGameGemBattleRankUI.Inst?.TheWiningGroup ?? 0;
        // The range check keeps 0 and -1 from reaching TeamOf, which would take them for team 2.
        // If nobody in the winning team has gems, its first entry is the target; an empty team
        // gives none.
        MiniSlitherInfo? richest = winning is >= 1 and <= 3 && TeamOf(winning).Marks.Entries is [var any, ..] team ? GetFirstPlayer(team) ?? any : null;
        if (richest is not { } target || target.id == scene.PlayerID)
        {
            mInGameTarget.Hide();
            return;
        }
        mInGameTarget.Show(winning - 1);
        if (PlayerController.OwnHead is { } head) mInGameTarget.SetDirection(head.Position, new Vector3(target.head, 0));
    }

    /// <summary>Without a place it is hidden.</summary>
    void Place(SceneObject mark, Vector2? worldPos)
    {
        mark.SetActive(worldPos != null);
        if (worldPos is { } place) mark.AnchoredPosition = InGameMiniMap.GetMiniMapPosition(place, m_Map);
    }
}
