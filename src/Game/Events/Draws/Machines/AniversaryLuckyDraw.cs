using GameMessages;

namespace Game;

/// <summary>
/// The anniversary's ring board. Several prizes at once run as a train of lights; a critical strike stops on the last cell first and then
/// races to the prize; a multiple draw flashes all its cells.
/// </summary>
public class AniversaryLuckyDraw : LuckyDrawBase
{
    enum Run { Plain, ToStrike, FromStrike }

    const int c_Single = 0;

    /// <summary>Full laps before the light lands.</summary>
    public int round = 3;

    /// <summary>Seconds a step takes while the train enters the ring, and afterwards.</summary>
    public float timeStartSpan = 1, timeSpan = .2f;

    /// <summary>In the last half lap each step takes so many times as long as the one before.</summary>
    public float speedDownRatio = 1.9f;
    public AudioItem? m_StartSound, m_WinSound, m_TickSound, m_CriticalSound;

    /// <summary>Hears of a click on the cell that stands for many prizes.</summary>
    [NonSerialized] public IntCallback? ItemClickCallback;

    /// <summary>The train's cells, its head first.</summary>
    readonly List<int> mCurrentIndexs = [];
    int[] mResult = [];
    bool isInited;

    /// <summary>Only the first deal calls back.</summary>
    public override void InitDrawLayer(DecorateLotteryDrawInfo[] infos, VoidCallback? callback)
    {
        LayOut(infos, callback);
        foreach ((int i, DecorateLuckyDrawItem cell) in m_DrawList.Index())
        {
            (cell as AniversaryLuckyDrawNewItem)?.ItemClickCallback = id => ItemClickCallback?.Invoke(id);
            Refill(i);
        }
        if (isInited) return;
        isInited = true;
        m_InitCallBack?.Invoke();
    }

    /// <summary>In a single draw the train's head stops on the first result, and the others on the cells before it.</summary>
    public override void StartDraw(int drawType, int[] results, int critical, VoidCallback? startCallback, VoidCallback? endCallback)
    {
        Stop();
        (mResult, m_AnimationEnd) = (results, endCallback);
        startCallback?.Invoke();
        if (results.Length > 0) SoundManager.PlayOnce(m_StartSound);
        // No run ends on a cell that is won or not there.
        if (drawType != c_Single || results.Length == 0 || !IsOpen(results[0]))
        {
            Light(results);
            Shine(results, 3);
            Later(1.5f, End);
            return;
        }
        int target = critical != 0 ? Count - 1 : results[0], moveCount = OpenBefore(target) + round * OpenBefore(Count);
        Debugger.Log($"result:{results[0]}  moveCount:{moveCount} isCriticalStrike:{critical != 0}");
        Step(0, moveCount, timeSpan, critical != 0 ? Run.ToStrike : Run.Plain);
    }

    public override void Stop()
    {
        this.CancelAll();
        mCurrentIndexs.Clear();
        Light([]);
    }

    int OpenBefore(int index) => Enumerable.Range(0, index).Count(IsOpen);
    void Later(float seconds, Action call) => this.After(seconds, call, real: true);

    void Step(int count, int moveCount, float span, Run run)
    {
        if (count > moveCount)
        {
            SoundManager.PlayOnce(run == Run.ToStrike ? m_CriticalSound : m_WinSound);
            if (run == Run.ToStrike) Later(1, Strike);
            else Later(.5f, End);
            return;
        }
        float delay = count < mResult.Length ? timeStartSpan : span;
        if (run == Run.FromStrike) delay = span / 3;
        else if (count > moveCount - OpenBefore(Count) / 2 && count < moveCount) delay = span *= speedDownRatio;

        MoveTrain(count);
        Light(mCurrentIndexs);
        SoundManager.PlayOnce(m_TickSound);
        Later(delay, () => Step(count + 1, moveCount, span, run));
        if (count != moveCount) return;
        if (run == Run.ToStrike)
        {
            Shine([Count - 1], 6);
            OnEventCall?.Invoke(1);
        }
        else Shine(mCurrentIndexs, 3);
    }

    /// <summary>The head moves on; the last light stays behind as long as another is to enter.</summary>
    void MoveTrain(int count)
    {
        mCurrentIndexs.Insert(0, NextOpen(count == 0 ? Count - 1 : mCurrentIndexs[0]));
        if (mCurrentIndexs.Count > mResult.Length) mCurrentIndexs.RemoveAt(mResult.Length);
    }

    void Strike()
    {
        int open = OpenBefore(Count), toFirst = open - OpenBefore(mCurrentIndexs[0]);
        int moveCount = mResult.Length - 1 + toFirst + 2 * open + OpenBefore(mResult[0]);
        Debugger.Log($"result:{mResult[0]}  moveCount:{moveCount}");
        Step(mResult.Length, moveCount, timeSpan, Run.FromStrike);
    }

    void End()
    {
        Light([]);
        m_AnimationEnd?.Invoke();
    }

    void Light(IReadOnlyList<int> cells)
    {
        for (int i = 0; i < m_DrawList.Count; i++) m_DrawList[i].LightUp(cells.Contains(i));
    }

    void Shine(IEnumerable<int> cells, int times)
    {
        foreach (int cell in cells.Where(IsOnBoard)) m_DrawList[cell].Shine(times);
    }
}
