using GameMessages;

namespace Game;

/// <summary>The page of further modes. Where too few are open, tiles that promise more fill it up.</summary>
public class MoreGameMode : UIEventListener
{
    public GameModeElement[] m_Modes = [];
    public SceneObject m_WaitForOpenPrefab, m_ModeContainer;
    public int m_LeastCount;

    /// <summary>For the modes that have their day.</summary>
    public CommonGamePlayMode m_TimedTile;
    public UIScrollRect m_ScrollRect;

    public static MoreGameMode? Inst { get => field.IfAlive(); private set; }

    readonly List<SceneObject> m_WatiOpenList = [];

    protected override void OnCreated()
    {
        Inst = this;
        m_Modes = [.. MakeTimedTiles(), .. m_Modes];
        m_ScrollRect.ScrollToStart();
    }

    /// <summary>The skill mess and the biohazard have tiles of their own.</summary>
    IEnumerable<GameModeElement> MakeTimedTiles()
    {
        int place = 0;
        foreach (GameMode mode in GameMode.All.OrderBy(static mode => mode.Place))
        {
            if (mode is { Day: 0 } or { PlayMode: GamePlayMode.MESS or GamePlayMode.BIOHAZARD }) continue;
            CommonGamePlayMode tile = m_TimedTile.Copy(m_ModeContainer);
            tile.Owner.SiblingIndex = place++;
            tile.SetMode(mode);
            yield return tile;
        }
    }

    public override void OnEnterUI(int param) => Opening.Follow(ref OverDayChecker.OnOverDay, ShowTiles);

    void ShowTiles()
    {
        foreach (GameModeElement mode in m_Modes) mode.OnEnterUI();
        InstantiateWaitOpenObject(m_ModeContainer.Children.Count(tile => tile.ActiveSelf && !m_WatiOpenList.Contains(tile)));
    }

    public override void OnExitUI()
    {
        foreach (GameModeElement mode in m_Modes) mode.OnExitUI();
        foreach (SceneObject tile in m_WatiOpenList) tile.SetActive(false);
    }

    /// <param name="count">The tiles that are there already.</param>
    public void InstantiateWaitOpenObject(int count)
    {
        int missing = m_LeastCount - count;
        while (m_WatiOpenList.Count < missing) m_WatiOpenList.Add(m_WaitForOpenPrefab.Copy(m_ModeContainer));
        for (int i = 0; i < m_WatiOpenList.Count; i++) m_WatiOpenList[i].SetActive(i < missing);
    }

    /// <summary>Presses a mode's tile for the player who comes back from a match of it. Without such a tile nothing follows.</summary>
    public void BackToMode(GamePlayMode playMode, VoidCallback? onFinished) => Array.Find(m_Modes, mode => mode.ModeType == playMode)?.OnClick(onFinished);
}
