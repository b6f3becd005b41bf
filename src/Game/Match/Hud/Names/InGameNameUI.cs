using GameMessages;

namespace Game;

/// <summary>Names over all snakes in view. Tags are used again; official matches have none.</summary>
public partial class InGameNameUI : GameNetBehaviour, IHudExample
{
    /// <summary>Canvas units that a tag keeps from its place, however far the camera is. Below the head a battle mark comes first.</summary>
    const float c_GapAbove = 22, c_GapBelow = 48;

    public InGameNameItem m_NameItemPrefab;

    /// <summary>From the head to the tag, in units of the arena, and further down for each unit of the snake's width.</summary>
    public Vector2 m_Offset = new(0, -0.5f);
    public float m_HeadScaleOffset = 0.5f;

    /// <summary>While a snake heads down, its tag changes to the head's other side, off the body.</summary>
    public bool m_AvoidsBody;

    /// <summary>The own name stands out.</summary>
    public Color m_OwnColor = Color.White, m_OtherColor = Color.White;

    static InGameNameUI? s_Inst;
    readonly List<(Slither Snake, InGameNameItem Tag)> m_NameItemCache = new(50);
    readonly Queue<InGameNameItem> m_FreeNameItems = [];

    /// <summary>Whether the place over a snake's head is taken by its name.</summary>
    public static bool IsAbove(Slither snake)
    {
        if (s_Inst.IfAlive() is { Owner.Active: true } names)
            foreach (var (known, tag) in names.m_NameItemCache)
                if (known == snake) return !tag.IsBelow;
        return false;
    }

    public override void OnNameSync(RpcNameSync msg)
    {
        if (!GameRuntimeMP.BattleRoyaleMode) return;
        foreach (NameInfo info in msg.names)
            if (info.id == LocalDataCenter.MyRoleID && InGameScene.Inst?.FindSlither(info.id) is { } own)
                AcquireItem(own).SetStrengEff(info.GetReservedValue((int)ParamKey.Streng_Eff, 0));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        s_Inst = this;
        m_NameItemPrefab.Owner.SetActive(false);
        if (GameRuntimeMP.IsOfficialMatch) Owner.SetActive(false);
    }

    // After the camera has moved.
    protected override void OnLateFrame()
    {
        if (InGameScene.Inst is not { } scene || PlayerCamera.Inst?.Camera is not { } camera) return;
        ValidateCache(scene.Slithers);
        foreach (Slither snake in scene.Slithers)
        {
            if (!HeadAnchor.HasHead(snake)) continue;
            InGameNameItem tag = AcquireItem(snake);
            float side = m_AvoidsBody ? tag.FollowHeading(HeadingOf(snake)) : 1;
            Vector2 gap = new(0, m_AvoidsBody ? side * (side < 0 ? c_GapBelow : c_GapAbove) : 0);
            tag.Owner.AnchoredPosition = HeadAnchor.Place(Owner, camera, snake, m_Offset * side, m_HeadScaleOffset * side) + gap;
            Fill(tag, snake, scene);
        }
    }

    void IExample.ShowExample()
    {
        PlayerPublicInfo honoured = new() { curHeadBox = 41006, vipExpireTime = int.MaxValue, reservedParams = new int[(int)PublicParamType.Size] };
        LocalDataCenter.SetParam(honoured, PublicParamType.UseTitle, 950015);
        if (PlayerController.Inst?.Slither is { } own) AcquireItem(own).m_ShowVipInfo?.SetHeadInfo(own.ID, honoured);
    }

    /// <summary>A ghost has no body to avoid, and its time runs down below it.</summary>
    static Vector2 HeadingOf(Slither snake) => InGameSceneMP.Inst?.GetNameInfo(snake.ID) is { } name && Survival.Of(name) == Survival.Ghost
        ? Vector2.UnitY : snake.Body.HeadDirection;

    void ValidateCache(List<Slither> visible)
    {
        for (int i = 0; i < m_NameItemCache.Count; i++)
        {
            if (visible.Contains(m_NameItemCache[i].Snake)) continue;
            m_NameItemCache[i].Tag.SetFree();
            m_FreeNameItems.Enqueue(m_NameItemCache[i].Tag);
            m_NameItemCache.RemoveAt(i--);
        }
    }

    InGameNameItem AcquireItem(Slither snake)
    {
        foreach (var (known, tag) in m_NameItemCache)
            if (known == snake) return tag;
        if (!m_FreeNameItems.TryDequeue(out InGameNameItem? free)) free = m_NameItemPrefab.Copy(Owner);
        free.Owner.SetActive(true);
        free.m_NameText.Color = snake.ID == InGameScene.Inst?.PlayerID ? m_OwnColor : m_OtherColor;
        free.Group.Alpha = 1;
        m_NameItemCache.Add((snake, free));
        return free;
    }
}
