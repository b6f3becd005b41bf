using GameMessages;

namespace Game;

/// <summary>A board of prizes along the border of a grid, counted clockwise from the upper left corner. A light runs around it.</summary>
public abstract class LuckyDrawBase : Component
{
    public DecorateLuckyDrawItem m_Template;

    /// <summary>Fills the cells at once, without turning them over.</summary>
    public bool closeInitAnimation;
    public int row = 3, col = 3;

    /// <summary>From the middle of one cell to that of the next.</summary>
    public int DesignWidth = 280, DesignHeight = 180;

    [NonSerialized] public IntCallback? OnEventCall;
    [NonSerialized] public List<DecorateLuckyDrawItem> m_DrawList = [];
    [NonSerialized] public DecorateLotteryDrawInfo[] m_Infos = [];

    /// <summary>In cells from the board's middle, y upwards.</summary>
    [NonSerialized] public Vector2[] posIndexList = [];
    [NonSerialized] protected VoidCallback? m_AnimationStart, m_AnimationEnd, m_InitCallBack;

    public int Count => (row + col) * 2 - 4;

    public virtual void AwakeInit()
    {
        if (row < 2 || col < 2) Debugger.LogError("Init err: row < 2 or col < 2.");
        else posIndexList = [.. Enumerable.Range(0, Count).Select(RingPosition)];
    }

    /// <summary>Deals the board: one prize for each cell, in the ring's order.</summary>
    public virtual void InitDrawLayer(DecorateLotteryDrawInfo[] infos, VoidCallback? callback) { }

    /// <summary>For a board that is told its result while it runs.</summary>
    public virtual void StartDraw(VoidCallback? startCallback, VoidCallback? endCallback, int dir) { }

    /// <summary>For a board that knows its results from the start.</summary>
    public virtual void StartDraw(int drawType, int[] results, int critical, VoidCallback? startCallback, VoidCallback? endCallback) { }
    public virtual void SetResult(int id) => Debugger.Log($"SetResult :{id}");

    /// <summary>Ends a draw without calling back. A board that is hidden does so by itself.</summary>
    public virtual void Stop() { }
    public virtual void UpdateItemAt(int id) => Debugger.Log($"UpdateItemAt id:{id}");

    protected override void OnCreated() => AwakeInit();
    protected override void OnDisabled() => Stop();

    protected Vector2 PlaceOf(int index) => posIndexList[index] * new Vector2(DesignWidth, DesignHeight);
    protected bool IsOnBoard(int index) => index >= 0 && index < Math.Min(m_DrawList.Count, m_Infos.Length);
    protected bool IsOpen(int index) => IsOnBoard(index) && m_Infos[index].hadDrew == 0;

    /// <summary>The next cell that has not been won yet; where there is none, this one.</summary>
    protected int NextOpen(int index)
    {
        for (int step = 1; step <= Count; step++)
            if (IsOpen((index + step) % Count)) return (index + step) % Count;
        return index;
    }

    /// <summary>Stores the prizes and makes the cells, if they aren't there. Cells for which no prize came are hidden.</summary>
    protected void LayOut(DecorateLotteryDrawInfo[]? infos, VoidCallback? callback)
    {
        (m_Infos, m_InitCallBack) = (infos ?? [], callback);
        if (posIndexList.Length == 0) AwakeInit();
        for (int i = m_DrawList.Count; i < posIndexList.Length; i++)
        {
            DecorateLuckyDrawItem cell = m_Template.Copy(Owner);
            cell.Owner.AnchoredPosition += PlaceOf(i);
            m_DrawList.Add(cell);
        }
        foreach ((int i, DecorateLuckyDrawItem cell) in m_DrawList.Index()) cell.Owner.SetActive(IsOnBoard(i));
    }

    protected void Refill(int index)
    {
        if (IsOnBoard(index)) m_DrawList[index].SetItem(m_Infos[index], index);
    }

    Vector2 RingPosition(int i)
    {
        int right = col - 1, bottom = row - 1;
        (int x, int down) = (0, Count - i);
        if (i <= right) (x, down) = (i, 0);
        else if (i <= right + bottom) (x, down) = (right, i - right);
        else if (i <= 2 * right + bottom) (x, down) = (2 * right + bottom - i, bottom);
        return new(x - right / 2f, bottom / 2f - down);
    }
}
