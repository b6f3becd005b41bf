namespace Game;

/// <summary>A prize wheel that comes to rest with the grid that it is given under its pointer. Hidden, it stops and doesn't call back.</summary>
public partial class TurnTable : Component
{
    public enum TableType { Normal, Luxury, Supremacy, Carnival, Activity }

    const float c_StartDelay = .2f, c_TweenDuration = 5, c_TweenCircles = 5, c_PointerSwing = 22, c_SoundFade = .1f;

    /// <summary>A carnival's wheel ticks with the first; the others start with the last. The second loops while any turns.</summary>
    public AudioItem? m_Audio, m_BackAudio, m_WindAudio;

    /// <summary>Grid i is its child "Grids/Grid" + i, whose middle lies i + 1 grids clockwise from the pointer.</summary>
    public SceneObject m_Wheel;

    /// <summary>The pegs between the grids knock it aside.</summary>
    public SceneObject? m_Pointer;
    public bool m_Clockwise, m_UseTween;
    public Curve m_TweenCurve = new((0, 0), (1, 1));
    public WheelItem m_WheelItemPrefab;
    public int m_GridCount = 10;

    /// <summary>So many degrees it stays away from both edges of a grid.</summary>
    public int offset = 10;

    [NonSerialized] public Dictionary<int, WheelItem> m_WheelItemDict = [];
    [NonSerialized] public TableType m_TableType;

    VoidCallback? m_OnComplete;
    Tween m_Tween;
    int m_GridIdx;
    float m_TargetAngle, m_LastAudioAngle;

    int GridAngle => m_GridCount == 0 ? 0 : 360 / m_GridCount;
    int Direction => m_Clockwise ? -1 : 1;
    bool IsTurning => m_Tween.Playing || m_State != State.READY || m_OnComplete != null;

    public void LoadTurnTable(TableType type)
    {
        m_TableType = type;
        // What was won last is none of the new prizes.
        m_Wheel.Rotation = 0;
        Debugger.Log($"m_TableType : {type}");
        foreach (LotteryItem row in LocalResources.LotteryTable)
            if (row.Type == (int)type && LocalResources.DropItemTable.Find(row.ItemID) is { } item) ItemAt(row.Grid)?.SetInfo(item, row);
    }

    public void StartTurn(int idx, VoidCallback? onComplete)
    {
        Debugger.Log($"StartTurn {idx}");
        Stop();
        (m_GridIdx, m_OnComplete) = (idx, onComplete);
        this.After(c_StartDelay, Turn, real: true);
    }

    public virtual void Turn()
    {
        int first = m_GridIdx % Math.Max(m_GridCount, 1) * GridAngle + offset;
        m_TargetAngle = first + Chance.Source.Next(Math.Max(0, GridAngle - 2 * offset)) + GridAngle / 2 - (m_Clockwise ? 360 : 0);
        m_LastAudioAngle = m_Wheel.Rotation = (m_Wheel.Rotation % 360 + 360) % 360;
        SoundManager.PlayLoop(m_BackAudio, .2f);
        if (m_TableType != TableType.Carnival) SoundManager.PlayOnce(m_WindAudio);
        if (!m_UseTween)
        {
            SpeedUp();
            return;
        }
        m_Tween = this.Animate(m_Wheel.Rotation, m_TargetAngle + Direction * c_TweenCircles * 360, c_TweenDuration, ShowAngle)
            .Ease(m_TweenCurve).RealTime().OnComplete(OnTurnComplete);
    }

    public void TryPlayTickAudio(float angle)
    {
        if (m_TableType != TableType.Carnival || Math.Abs(angle - m_LastAudioAngle) <= GridAngle) return;
        m_LastAudioAngle = angle;
        SoundManager.PlayOnce(m_Audio);
    }

    public void OnTurnComplete()
    {
        VoidCallback? complete = m_OnComplete;
        Stop();
        complete?.Invoke();
    }

    /// <summary>The cell of a grid, made when it is first asked for; none for a grid that the wheel lacks.</summary>
    protected WheelItem? ItemAt(int grid)
    {
        if (m_Wheel.Find($"Grids/Grid{grid}") is not { } anchor) return null;
        WheelItem item = anchor.GetBelow<WheelItem>(inactiveToo: true) ?? m_WheelItemPrefab.Copy(anchor);
        return m_WheelItemDict[grid] = item;
    }

    protected override void OnDisabled()
    {
        // At rest it still shows what was won when the prizes that covered it are gone.
        if (IsTurning) m_Wheel.Rotation = 0;
        Stop();
        SoundManager.StopLoop(m_WindAudio, c_SoundFade);
    }

    void Stop()
    {
        if (IsTurning) SoundManager.StopLoop(m_BackAudio, .5f);
        this.Cancel(Turn);
        m_Tween.Kill();
        (m_State, m_OnComplete) = (State.READY, null);
        m_Pointer?.Rotation = 0;
    }

    void ShowAngle(float angle)
    {
        m_Wheel.Rotation = angle;
        TryPlayTickAudio(angle);
        if (m_Pointer == null || GridAngle == 0) return;
        float grids = Direction * angle / GridAngle + .5f, pastPeg = grids - MathF.Floor(grids);
        m_Pointer.Rotation = -Direction * c_PointerSwing * Math.Max(0, 1 - pastPeg * 4);
    }
}
