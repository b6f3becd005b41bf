using GameMessages;
using static Game.InGameGuideArrowUI;

namespace Game;

// The marks of the other snakes.
public partial class InGameMiniMap
{
    MiniMapMarks? m_Others, m_Friends;

    /// <summary>Snakes with a mark of their own kind.</summary>
    readonly List<(uint ID, SceneObject Mark)> m_Given = [];

    /// <summary>Marks the snakes where nobody has a team.</summary>
    void ShowAll(MiniSlitherInfo[] snakes, InGameScene scene)
    {
        UseOwnMark(m_MiniPlayer);
        m_Others ??= new MiniMapMarks(m_MiniOtherTemplate, m_NoFriendLayout);
        m_Friends ??= new MiniMapMarks(m_MiniMyFriendPlayer, m_FriendLayout);
        Sort(snakes);
        GiveRankMark(m_MiniTheFristPlayer, snakes, 0);
        GiveRankMark(m_MiniTheSecondPlayer, snakes, 1);
        GiveRankMark(m_MiniTheThirdPlayer, snakes, 2);
        ShowMarks(m_Others, scene);
        ShowMarks(m_Friends, scene);
        if (!GameRuntimeMP.Has(Trait.Revenge)) return;
        CheckSnakeKing(snakes);
        CheckEnmey(snakes, scene);
    }

    /// <summary>Friends are always shown, of the others only the first.</summary>
    void Sort(MiniSlitherInfo[] snakes)
    {
        bool alike = NeedAntiCheating;
        uint enemy = !alike && GameRuntimeMP.Has(Trait.Revenge) ? InGameSceneMP.Inst?.EnemyID ?? 0 : 0;
        m_Others!.Entries.Clear();
        m_Friends!.Entries.Clear();
        for (int i = 0; i < snakes.Length; i++)
        {
            if (enemy != 0 && snakes[i].id == enemy) continue;
            if (!alike && LocalPlayerDatabase.IsInFriendList(snakes[i].id)) m_Friends.Entries.Add(snakes[i]);
            else if (i < rankNum) m_Others.Entries.Add(snakes[i]);
        }
    }

    void GiveRankMark(SceneObject? mark, MiniSlitherInfo[] snakes, int place)
    {
        if (mark == null) return;
        if (place < snakes.Length) m_Given.Add((snakes[place].id, mark));
        else mark.SetActive(false);
    }

    /// <summary>A snake has one mark: the one it was given, else a common one. That of the player is elsewhere.</summary>
    /// <param name="marks">The snakes, and their common marks.</param>
    /// <param name="scene">The arena.</param>
    /// <param name="onlyGiven">Snakes without a mark of their own stay hidden.</param>
    void ShowMarks(MiniMapMarks marks, InGameScene scene, bool onlyGiven = false)
    {
        marks.Fit();
        for (int i = 0; i < marks.Entries.Count; i++)
        {
            MiniSlitherInfo snake = marks.Entries[i];
            SceneObject? given = GivenMark(snake.id), common = marks[i];
            SceneObject? shown = snake.id == scene.PlayerID ? null : given ?? (onlyGiven ? null : common);
            if (given != shown) given?.SetActive(false);
            if (common != shown) common?.SetActive(false);
            Place(shown, snake.head);
        }
    }

    SceneObject? GivenMark(uint id)
    {
        foreach (var (known, mark) in m_Given)
            if (known == id) return mark;
        return null;
    }

    void CheckSnakeKing(MiniSlitherInfo[] snakes)
    {
        if (m_TeamKingObj == null) return;
        int king = Array.FindIndex(snakes, snake => IsBoss(snake.id));
        bool shown = m_TeamKingObj.ActiveSelf;
        if (king >= 0)
        {
            // One that was there before the player came gives no show.
            if (!shown && !m_FirstCheckKing) m_TeamKingEff?.Copy(m_TeamKingObj).SetActive(true);
            Place(m_TeamKingObj, snakes[king].head);
            PointArrow(ArrowType.SnakeKing, snakes[king].head, 0);
        }
        else if (shown)
        {
            m_TeamKingObj.DestroyChildren();
            m_TeamKingObj.SetActive(false);
            FinishArrow(ArrowType.SnakeKing);
        }
        m_FirstCheckKing = false;
    }

    /// <summary>Whoever killed the player last has a mark of its own, in place of any other.</summary>
    void CheckEnmey(MiniSlitherInfo[] snakes, InGameScene scene)
    {
        uint enemy = NeedAntiCheating ? 0 : InGameSceneMP.Inst?.EnemyID ?? 0;
        int place = enemy == 0 ? -1 : Array.FindIndex(snakes, snake => snake.id == enemy);
        foreach (var (id, mark) in m_Given) mark.SetActive(id != scene.PlayerID && (place < 0 || id != enemy));
        if (place >= 0) Place(m_MiniEnemy, snakes[place].head);
        else m_MiniEnemy?.SetActive(false);
    }
}
