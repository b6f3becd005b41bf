using GameMessages;

namespace Game;

/// <summary>A reel of prizes that rolls until it is told the result, and stops with that in its middle. Hidden, it stops and doesn't call back.</summary>
public class LotteryDraw : Component
{
    enum Phase { SpeedUp, Loop, Landing }

    public const int HEIGHT = 220, Count = 4;
    const int c_Middle = 1;

    public DecorateLotteryItem m_Template;
    public Animator? m_Animator;
    public AudioItem? m_TickSound, m_WinSound;

    /// <summary>Seconds of the first step, of one while it rolls, and of the last.</summary>
    public float m_StartTime = .4f, m_LoopTime = .13f, m_EndTime = 1.5f;

    /// <summary>Steps of speeding up, of rolling on after the result has come, and of landing.</summary>
    public int m_StartElapseCount = 3, m_AfterResultCount = 15, m_EndElapseCount = 6;

    /// <summary>From the bottom to the top.</summary>
    [NonSerialized] public List<DecorateLotteryItem> m_DrawList = [];

    ItemInfo[] m_Infos = [];
    VoidCallback? m_AnimationStart, m_AnimationEnd;
    Tween m_LoopSequence;
    int m_CurrentIndex;
    int? m_Result;

    ItemInfo? Won => m_Result is { } index ? m_Infos.ElementAtOrDefault(index) : null;

    public void InitDrawLayer(ItemInfo[]? infos)
    {
        if (infos is not { Length: > 0 }) return;
        (m_Infos, m_CurrentIndex, m_Result) = (infos, 0, null);
        while (m_DrawList.Count < Count) m_DrawList.Add(m_Template.Copy(Owner));
        Stop();
    }

    /// <summary>The first callback comes when the reel is at full speed.</summary>
    public void StartDraw(VoidCallback? startCallback, VoidCallback? endCallback, int dir)
    {
        (m_AnimationStart, m_AnimationEnd) = (startCallback, endCallback);
        m_LoopSequence.Kill();
        if (m_Infos.Length == 0)
        {
            startCallback?.Invoke();
            End();
            return;
        }
        AnimateLoop(Phase.SpeedUp, 0);
        m_Animator?.Play("XinPinTeHuiFX_2a");
    }

    /// <summary>For a result that is not among the prizes the reel stops on whatever comes.</summary>
    public void SetResult(int index) => m_Result = index;

    public void ResetLottery()
    {
        m_Result = null;
        m_Animator?.Play("XinPinTeHuiFX_1");
    }

    public void Stop()
    {
        m_LoopSequence.Kill();
        Slide(0);
        foreach ((int i, DecorateLotteryItem slot) in m_DrawList.Index()) slot.SetItem(i == c_Middle && Won is { } won ? won : m_Infos[i % m_Infos.Length]);
        ResetLottery();
    }

    protected override void OnDisabled()
    {
        if (m_LoopSequence.Playing) Stop();
    }

    void AnimateLoop(Phase phase, int count)
    {
        float seconds = phase switch
        {
            Phase.SpeedUp => float.Lerp(m_StartTime, m_LoopTime, (float)count / Math.Max(m_StartElapseCount, 1)),
            Phase.Landing => float.Lerp(m_EndTime, m_LoopTime, (float)count / Math.Max(m_EndElapseCount, 1)),
            _ => m_LoopTime,
        };
        m_DrawList[c_Middle + 1].SetItem(phase == Phase.Landing && count == 0 && Won is { } won ? won : m_Infos[(m_CurrentIndex + 3) % m_Infos.Length]);
        m_LoopSequence = this.Animate(0, 1, seconds, Slide).Ease(Ease.Linear).OnComplete(() => Next(phase, count));
    }

    void Slide(float slots)
    {
        for (int i = 0; i < m_DrawList.Count; i++) m_DrawList[i].Owner.AnchoredPosition = new(0, HEIGHT * (i - c_Middle - slots));
    }

    void Next(Phase phase, int count)
    {
        m_CurrentIndex = (m_CurrentIndex + 1) % m_Infos.Length;
        m_DrawList.Add(m_DrawList[0]);
        m_DrawList.RemoveAt(0);
        Slide(0);
        SoundManager.PlayOnce(m_TickSound);
        switch (phase)
        {
            case Phase.SpeedUp when count + 1 >= m_StartElapseCount:
                m_Animator?.Play("XinPinTeHuiFX_2b");
                AnimateLoop(Phase.Loop, 0);
                m_AnimationStart?.Invoke();
                break;
            case Phase.Loop when m_Result == null:
                AnimateLoop(phase, 0);
                break;
            case Phase.Loop when count >= m_AfterResultCount:
                m_Animator?.Play("XinPinTeHuiFX_2c");
                AnimateLoop(Phase.Landing, m_EndElapseCount);
                break;
            case Phase.Landing when count == 0:
                SoundManager.PlayOnce(m_WinSound);
                End();
                break;
            default:
                AnimateLoop(phase, phase == Phase.Landing ? count - 1 : count + 1);
                break;
        }
    }

    void End() => m_LoopSequence = Tween.Sequence(this).OnComplete(() => m_AnimationEnd?.Invoke());
}
