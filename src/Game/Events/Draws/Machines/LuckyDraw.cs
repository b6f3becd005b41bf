using GameMessages;

namespace Game;

/// <summary>The usual ring board. Its light blinks in place, runs until it is told the result, slows down, and lands.</summary>
public class LuckyDraw : LuckyDrawBase
{
    enum Phase { SpeedUp, Loop, Landing }

    /// <summary>After so many seconds the light jumps to the result.</summary>
    const int c_Longest = 13;
    const float c_EndPause = .5f, c_TrailSeconds = .5f;

    /// <summary>Copies of its first child stay behind as its trail.</summary>
    public Image m_Cursor;
    public Animator? m_Animator;
    public AudioItem? m_TickSound, m_WinSound;

    /// <summary>How long the light stays in the first step, while it runs, and when it lands; and how long it fades.</summary>
    public float m_StartTime = .2f, m_LoopTime = .05f, m_EndTime = .2f, m_ShowTime = .03f;

    /// <summary>Steps of speeding up, of slowing down at the least, and of landing.</summary>
    public int m_StartElapseCount = 3, m_Deceleration = 6, m_EndElapseCount = 1;

    Tween m_LoopSequence, m_Deal;
    int drawTime, m_CurrentIndex;
    int? m_Result;

    public override void AwakeInit()
    {
        base.AwakeInit();
        m_Cursor.Owner.SetActive(false);
    }

    public override void InitDrawLayer(DecorateLotteryDrawInfo[] infos, VoidCallback? callback)
    {
        m_Deal.Kill();
        LayOut(infos, callback);
        m_Cursor.Owner.SetActive(false);
        SiblingOrder.SetAsLastSibling(m_Cursor.Owner);
        if (m_DrawList.Count == 0) return;
        if (closeInitAnimation)
        {
            FillAll();
            m_InitCallBack?.Invoke();
            return;
        }
        m_Deal = Tween.Sequence(this).RealTime();
        for (int i = 0; i < m_DrawList.Count; i++) m_Deal.Insert(FlipDelay(i), Flip(i));
        m_Deal.OnComplete(() => m_InitCallBack?.Invoke());
    }

    /// <summary>The first callback comes when the light begins to run.</summary>
    public override void StartDraw(VoidCallback? startCallback, VoidCallback? endCallback, int dir)
    {
        (m_AnimationStart, m_AnimationEnd) = (startCallback, endCallback);
        drawTime = UtcTimeStamp.Now;
        m_Result = null;
        m_LoopSequence.Kill();
        if (m_DrawList.Count == 0)
        {
            startCallback?.Invoke();
            End();
            return;
        }
        m_Cursor.Owner.SetActive(true);
        m_CurrentIndex = NextOpen(Count - 1);
        m_Animator?.Play("XingYunChouJiangFX_2a");
        if (NextOpen(m_CurrentIndex) != m_CurrentIndex)
        {
            AnimateLoop(Phase.SpeedUp, 0);
            return;
        }
        // The last prize is certain.
        m_AnimationStart?.Invoke();
        Land();
    }

    /// <summary>For a result that is not on the board the light slows down and goes out.</summary>
    public override void SetResult(int id)
    {
        base.SetResult(id);
        m_Result = id;
    }

    public override void Stop()
    {
        m_LoopSequence.Kill();
        if (m_Deal.Playing) FillAll();
        m_Deal.Kill();
        if (m_Result is { } result) Refill(result);
        foreach (DecorateLuckyDrawItem cell in m_DrawList)
        {
            cell.Owner.Scale = Vector3.One;
            cell.Glow(false);
        }
        m_Result = null;
        m_Cursor.Owner.SetActive(false);
    }

    public override void UpdateItemAt(int id)
    {
        Refill(id);
        m_Animator?.Play("XingYunChouJiangFX_1");
        base.UpdateItemAt(id);
    }

    public void ClearContainer()
    {
        Stop();
        foreach (DecorateLuckyDrawItem cell in m_DrawList) cell.Owner.Destroy();
        m_DrawList.Clear();
    }

    void FillAll()
    {
        for (int i = 0; i < m_DrawList.Count; i++) Refill(i);
    }

    /// <summary>The cells turn over from left to right.</summary>
    float FlipDelay(int i) => i == 0 || i > row + 2 * col - 4 ? .15f : i >= col - 1 && i <= row + col - 2 ? .45f : .3f;

    Tween Flip(int i) => Tween.Sequence(this).Call(m_DrawList[i].Animate).Wait(.13f).Call(() => Refill(i))
        .Wait(.5f).Call(() => m_DrawList[i].Glow(true)).Wait(.8f).Call(() => m_DrawList[i].Glow(false)).Wait(.1f);

    void AnimateLoop(Phase phase, int count)
    {
        float hold = phase switch
        {
            Phase.SpeedUp => float.Lerp(m_StartTime, m_LoopTime, (float)count / Math.Max(m_StartElapseCount, 1)),
            Phase.Loop => m_LoopTime * Math.Max(1, 2 * count),
            _ => count == m_EndElapseCount ? m_EndTime : float.Lerp(m_EndTime, m_LoopTime, (float)count / m_EndElapseCount),
        };
        m_Cursor.Color = m_Cursor.Color.WithAlpha(0);
        m_Cursor.Owner.AnchoredPosition = PlaceOf(m_CurrentIndex);
        SoundManager.PlayOnce(m_TickSound);
        m_LoopSequence = Tween.Sequence(this).Append(m_Cursor.FadeTo(1, m_ShowTime)).Wait(hold).Call(LeaveTrail)
            .Append(m_Cursor.FadeTo(phase == Phase.Landing && count == 0 ? 1 : 0, m_ShowTime).Ease(Ease.Linear)).OnComplete(() => Next(phase, count));
    }

    void Next(Phase phase, int count)
    {
        if (phase == Phase.Loop) Advance(count);
        else if (phase == Phase.Landing && count > 0) AnimateLoop(phase, count - 1);
        else if (phase == Phase.Landing) End();
        else if (count < m_StartElapseCount) AnimateLoop(phase, count + 1);
        else
        {
            m_Animator?.Play("XingYunChouJiangFX_2b");
            AnimateLoop(Phase.Loop, 0);
            m_AnimationStart?.Invoke();
        }
    }

    /// <summary>The count is that of the steps since the result came.</summary>
    void Advance(int count)
    {
        m_CurrentIndex = NextOpen(m_CurrentIndex);
        if (m_Result is not { } result)
        {
            AnimateLoop(Phase.Loop, 0);
            return;
        }
        if (count++ == 0) m_Animator?.Play("XingYunChouJiangFX_2c");
        // The light passes over what has been won, and would never come by such a cell.
        bool jumps = UtcTimeStamp.Now - drawTime >= c_Longest || count >= m_Deceleration && !IsOpen(result);
        if (jumps && IsOnBoard(result)) m_CurrentIndex = result;

        if (count >= m_Deceleration && !IsOnBoard(result)) End();
        else if (count < m_Deceleration || m_CurrentIndex != result) AnimateLoop(Phase.Loop, count);
        else
        {
            m_Animator?.Play("XingYunChouJiangFX_3");
            Land();
        }
    }

    void Land()
    {
        SoundManager.PlayOnce(m_WinSound);
        AnimateLoop(Phase.Landing, m_EndElapseCount);
    }

    void End() => m_LoopSequence = Tween.Sequence(this).Wait(c_EndPause).OnComplete(() =>
    {
        m_Cursor.Owner.SetActive(false);
        m_AnimationEnd?.Invoke();
    });

    void LeaveTrail()
    {
        if (m_Cursor.Owner.Children is not [var piece, ..]) return;
        SceneObject trail = piece.Copy(m_Cursor.Owner.Parent);
        trail.AnchoredPosition = m_Cursor.Owner.AnchoredPosition;
        trail.FadeTo(0, c_TrailSeconds);
        this.After(c_TrailSeconds, trail.Destroy);
    }
}
