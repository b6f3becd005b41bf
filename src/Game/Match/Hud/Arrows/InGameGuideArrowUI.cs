using GameMessages;

namespace Game;

/// <summary>Arrows at the edge of the screen towards what is out of view, one of each kind. The maps say where they point.</summary>
public class InGameGuideArrowUI : Component
{
    [Serializable]
    public class ArrowItemParam
    {
        public ArrowType type;
        public Color color = Color.White;
        public Sprite? sprite;
        public InGameGuideArrowItem.RefreshMode mode = InGameGuideArrowItem.RefreshMode.Interval;
    }

    /// <summary>Seconds at the start of a match without the captain's arrow, and for which nothing else must have pointed before it shows.</summary>
    const float c_QuietStart = 15, c_CaptainDelay = 3;

    public InGameGuideArrowItem m_ArrowPrefab;
    public List<ArrowItemParam> m_Params = [];

    readonly Dictionary<ArrowType, InGameGuideArrowItem> m_ArrowItems = [];
    bool m_EnableCaptainArrow;

    public static InGameGuideArrowUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>With a text it shows that in place of the sign. Like all here, it does nothing for a kind that the template lacks.</summary>
    public void SetArrow(ArrowType type, Color color, Sprite? signSpr, string text, Color txtColor) =>
        m_ArrowItems.GetValueOrDefault(type)?.Initialize(color, signSpr, text, txtColor);

    /// <summary>Both are places in the arena: the own head, and the target.</summary>
    public void SetDirection(ArrowType arrowType, Vector2 from, Vector2 to)
    {
        if (m_ArrowItems.GetValueOrDefault(arrowType) is not { } arrow) return;
        if (arrowType == ArrowType.Captain) CheckEnableCaptainArrow();
        if (arrowType == ArrowType.Captain && !m_EnableCaptainArrow && !GameRuntimeMP.GemBattlMode) arrow.Hide();
        else arrow.SetDirection(from, to);
    }

    public void FinishGuideDirection(ArrowType arrowType) => m_ArrowItems.GetValueOrDefault(arrowType)?.Hide();

    /// <summary>From the own head.</summary>
    public static void PointArrow(ArrowType type, Vector2 target)
    {
        if (PlayerController.OwnHead is { } head) Inst?.SetDirection(type, head.Position.AsVector2(), target);
    }

    public static void FinishArrow(ArrowType type) => Inst?.FinishGuideDirection(type);

    public bool ArrowEnabled(ArrowType type) => m_ArrowItems.GetValueOrDefault(type) is { Showing: true };

    protected override void OnStart()
    {
        Inst = this;
        m_ArrowPrefab.Hide();
        foreach (ArrowItemParam kind in m_Params)
        {
            InGameGuideArrowItem arrow = m_ArrowItems[kind.type] = m_ArrowPrefab.Copy(m_ArrowPrefab.Owner.Parent);
            arrow.Initialize(kind.color, kind.sprite, "", Color.White);
            arrow.m_RefreshMode = kind.mode;
        }
    }

    void CheckEnableCaptainArrow()
    {
        if (InGameScene.Inst is not { TimeElapsed: > c_QuietStart } || ArrowEnabled(ArrowType.Attack) || ArrowEnabled(ArrowType.Gather)
            || !GameRuntimeMP.TeamMode && ArrowEnabled(ArrowType.SnakeKing))
        {
            this.Cancel(EnableCaptaionArrow);
            m_EnableCaptainArrow = false;
        }
        else if (!m_EnableCaptainArrow && !this.IsWaiting(EnableCaptaionArrow)) this.After(c_CaptainDelay, EnableCaptaionArrow);
    }

    void EnableCaptaionArrow() => m_EnableCaptainArrow = true;
}
