namespace Game;

/// <summary>Badges at the heads of the best snakes in view.</summary>
public class InGameAnchoredRankUI : InGameRankingNetBehaviour
{
    public Vector2 m_Offset = new(0, -1);

    /// <summary>Further down for each unit of the snake's width.</summary>
    public float m_HeadScaleOffset = 0.5f;

    /// <summary>Canvas units that a badge keeps from its place where a name is below it, and where it sits on the head.</summary>
    public float m_OverName, m_OnHead;
    public SceneObject m_AnchorRoot;
    public UIStateImage m_ItemPrefab;

    readonly Dictionary<uint, UIStateImage> m_RankItemLookup = [];
    readonly List<uint> m_PrevSlithersID = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        m_ItemPrefab.Owner.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        if (InGameSceneMP.Inst is not { } scene || PlayerCamera.Inst?.Camera is not { } camera) return;
        foreach (uint id in m_PrevSlithersID)
            if (scene.FindSlither(id) is not { } snake || !HeadAnchor.HasHead(snake) || PlaceOf(id) < 0) m_RankItemLookup[id].Owner.SetActive(false);
        m_PrevSlithersID.Clear();
        foreach (Slither snake in scene.Slithers)
        {
            int place = PlaceOf(snake.ID);
            if (place < 0 || !HeadAnchor.HasHead(snake)) continue;
            if (!m_RankItemLookup.TryGetValue(snake.ID, out UIStateImage? badge)) m_RankItemLookup[snake.ID] = badge = m_ItemPrefab.Copy(m_AnchorRoot);
            badge.Owner.SetActive(InGameGrass.Inst?.IsOtherHeadInGrass(snake.ID) != true);
            badge.State = place;
            bool named = InGameNameUI.IsAbove(snake);
            badge.Owner.AnchoredPosition = HeadAnchor.Place(m_AnchorRoot, camera, snake, named ? m_Offset : default, m_HeadScaleOffset)
                + new Vector2(0, named ? m_OverName : m_OnHead);
            m_PrevSlithersID.Add(snake.ID);
        }
    }

    int PlaceOf(uint id)
    {
        for (int i = 0; i < Math.Min(sortedRankInfo.Count, m_ItemPrefab.m_Sprites.Count); i++)
            if (sortedRankInfo[i].id == id) return i;
        return -1;
    }
}
