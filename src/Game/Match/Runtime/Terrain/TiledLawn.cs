namespace Game;

/// <summary>Grass that hides what is in it. The player sees through it while the own head, or a team mate's in a battle royale, is inside.</summary>
public class TiledLawn : TiledUITerrain
{
    const int c_Corner = 0, c_Edge = 1, c_Inner = 2;
    const float c_SeeThrough = 0.5f, c_FadeSeconds = 0.3f;

    /// <summary>A tile as corner, edge and inner part, and the three things that grow on it during the anniversary.</summary>
    public UIStateImage m_TiledPrefab, m_TiledLittleThing;

    /// <summary>The side of a tile, which covers two units of the arena.</summary>
    public float m_UnitLength = 360;

    CanvasGroup m_CanvasGroup;
    float m_LastTargetAlpha;

    /// <summary>Which tile stands in a cell of a lawn with so many on each side, and its turn in degrees. Row 0 is the lowest.</summary>
    public static (int State, float Turn) TileAt(int row, int column, int side)
    {
        bool bottom = row == 0, top = row == side - 1, left = column == 0, right = column == side - 1;
        if (bottom) return left ? (c_Corner, 90) : (right ? c_Corner : c_Edge, 180);
        if (top) return right ? (c_Corner, 270) : (left ? c_Corner : c_Edge, 0);
        if (left) return (c_Edge, 90);
        return right ? (c_Edge, 270) : (c_Inner, 0);
    }

    public override void UpdateLawn()
    {
        base.UpdateLawn();
        if (!m_Initialized || PlayerController.Inst is not { } player) return;
        float alpha = Holds(player.Slither) || HoldsTeamMate() ? c_SeeThrough : InGameGrass.Inst?.m_GrassAlpha ?? 1;
        if (alpha == m_LastTargetAlpha) return;
        m_LastTargetAlpha = alpha;
        Tweens.Kill(m_CanvasGroup);
        m_CanvasGroup.FadeTo(alpha, c_FadeSeconds);
    }

    /// <summary>Whether a snake has its head in here.</summary>
    public bool Holds(Slither? snake) => snake?.HeadInfo is { } info && AABB.Contains(info.head);

    protected override float Build(float radius)
    {
        int side = (int)radius;
        m_CanvasGroup = Owner.GetOrAdd<CanvasGroup>();
        m_CanvasGroup.Alpha = c_SeeThrough;
        for (int cell = 0; cell < side * side; cell++)
        {
            (int state, float turn) = TileAt(cell / side, cell % side, side);
            Lay(m_TiledPrefab, state, new Vector2(cell % side, cell / side) * m_UnitLength).Rotation = turn;
        }
        if (LocalPlayerDatabase.IsDuringActivity(LocalPlayerDatabase.Settings?.Aniversary3ActivityTime))
            for (int cell = 0; cell < side * side; cell++) GenFestivalObjects(cell / side, cell % side);
        m_Container.AnchoredPosition = new Vector2((1 - side) * m_UnitLength / 2);
        return side;
    }

    void GenFestivalObjects(int row, int column)
    {
        const int Stray = 30;
        int size = Chance.Source.Next(10);
        if (size is 0 or > 2) return;
        Vector2 at = new Vector2(column, row) * m_UnitLength + new Vector2(Chance.Source.Next(-Stray, Stray), Chance.Source.Next(-Stray, Stray));
        Lay(m_TiledLittleThing, (column + size) % 3, at).Scale = new Vector3(size);
    }

    SceneObject Lay(UIStateImage template, int state, Vector2 at)
    {
        UIStateImage piece = template.Copy(m_Container);
        piece.State = state;
        piece.Owner.AnchoredPosition = at;
        return piece.Owner;
    }

    bool HoldsTeamMate()
    {
        if (!GameRuntimeMP.TeamBattleRoyaleMode) return false;
        foreach (uint mate in GameRuntimeMP.TeamMemDict.Keys)
            if (Holds(InGameScene.Inst?.FindSlither(mate))) return true;
        return false;
    }
}
