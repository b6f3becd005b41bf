/*
 * Runs as a small state machine: added value, pause, level climb, pause, rank climb, then back to
 * Default. DressLevelManager enters through StartAnimation, which reuses the living overlay or
 * makes one. SetState shows the parts that belong to a state and starts its tween, whose end sets
 * the next state. The level climb is skipped when the level has not risen, the rank climb when the
 * rank has not improved. Exit ends the run and invokes the gathered callbacks. Taps act on m_Step,
 * the running tween, except in the rank climb, which DressLevelRankUI drives with its own.
 */
using GameMessages;
using DressLevel = Game.DressLevelManager.DressLevel;

namespace Game;

/// <summary>Tells above all screens what a new look has brought: dress value, then levels one by one, then places in the rank. A tap hurries it.</summary>
public class DressLevelUpAnimationUI : Component, IExample
{
    public enum State { ShowAddValue, ValueLevelGap = 2, LevelUpAnimate, LevelRankGap, ShowRankAnimate, Default }

    const float c_FillSeconds = 1, c_OutSeconds = .5f, c_InSeconds = .52f, c_RestSeconds = .3f;
    static readonly Vector2 s_Roll = new(0, 60);

    public SceneObject m_Bg, m_AddValueContent, m_LevelUp, m_LevelUpEff;
    public Text m_AddValueText, m_LevelOld, m_LevelNew;
    public Image m_DressupProgress, m_DressupProgressBg;
    public DressLevelRankUI m_RankUp;
    public float m_ShowNewAddValueTime = 2, m_GapWaitingTime = 1;
    public AudioItem? m_GotDressValue_Audio, m_LevelUp_Audio;
    public Signal OnLevelAnimationStart = new(), OnLevelAnimationEnd = new();

    DressLevel m_OldDressLevel, m_NewDressLevel;
    RankMsgInfo[] m_RankInfos = [];
    VoidCallback? m_OnComplete;
    Vector2 m_LevelTextOldPos;
    Tween m_Step;

    public static DressLevelUpAnimationUI? Inst { get => field.IfAlive(); private set; }
    public static bool IsPlaying => Inst is { CurrentState: not State.Default };

    public State CurrentState { get; private set; } = State.Default;

    /// <summary>False outside the lobby, where it doesn't play.</summary>
    /// <param name="oldLevel">What the player knew.</param>
    /// <param name="newLevel">What is so now.</param>
    /// <param name="rankInfos">The player's own new entry, then those around it.</param>
    /// <param name="onComplete">Follows its end.</param>
    public static bool StartAnimation(DressLevel oldLevel, DressLevel newLevel, RankMsgInfo[] rankInfos, VoidCallback? onComplete)
    {
        if (UILobby.Current is not { IsInLobby: true } lobby) return false;
        DressLevelUpAnimationUI? overlay = Inst ?? Templates.Make<DressLevelUpAnimationUI>(nameof(DressLevelUpAnimationUI), lobby.Owner);
        overlay?.DoStartAnimation(oldLevel, newLevel, rankInfos, onComplete);
        // On false nothing has taken over onComplete, so the caller has to invoke it, as Celebrate
        // in DressLevelManager does.
        return overlay != null;
    }

    /// <summary>A rise that comes during another is told together with it, and both callers hear of the end.</summary>
    public void DoStartAnimation(DressLevel oldLevel, DressLevel newLevel, RankMsgInfo[] rankInfos, VoidCallback? onComplete)
    {
        // During a run the old level stays as it was, so the told rise spans both: 3150 to 3390,
        // interrupted by a rise to 3500, starts again and shows +350.
        if (CurrentState == State.Default) m_OldDressLevel = oldLevel;
        (m_NewDressLevel, m_RankInfos) = (newLevel, rankInfos);
        m_OnComplete += onComplete;
        OnLevelAnimationStart.Raise();
        SetState(State.ShowAddValue);
    }

    public void OnBgClick()
    {
        // Completing the step also runs its OnComplete, so a tap moves on to the next state. The
        // added value can't be hurried.
        if (CurrentState == State.ShowRankAnimate) m_RankUp.SetToEndState();
        else if (CurrentState != State.ShowAddValue) m_Step.Complete();
    }

    public void Exit()
    {
        // Default comes before the callbacks, so that IsPlaying is already false when they run.
        SetState(State.Default);
        Events.Take(ref m_OnComplete)?.Invoke();
        OnLevelAnimationEnd.Raise();
    }

    protected override void OnCreated()
    {
        Inst = this;
        // Taken before Roll first moves the text; both numbers are placed relative to this spot.
        m_LevelTextOldPos = m_LevelOld.Owner.AnchoredPosition;
    }

    void SetState(State state)
    {
        CurrentState = state;
        m_RankUp.clear();
        m_Bg.SetActive(state != State.Default);
        m_AddValueContent.SetActive(state is State.ShowAddValue or State.ValueLevelGap);
        m_LevelUp.SetActive(state is State.LevelUpAnimate or State.LevelRankGap);
        m_RankUp.Owner.SetActive(state == State.ShowRankAnimate);
        // Must precede the switch: the cases below store their new tween in m_Step, and a former
        // one left running would later set a state of its own.
        m_Step.Kill();
        switch (state)
        {
            case State.ShowAddValue:
                // The three sections are for positive, negative and zero: 3390 after 3150 gives
                // +240, no change gives a plain 0.
                m_AddValueText.Value = StringUtility.Format("{0:+#,0;-#,0;0}", m_NewDressLevel.value - m_OldDressLevel.value);
                SoundManager.PlayOnce(m_GotDressValue_Audio);
                Pause(m_ShowNewAddValueTime, State.ValueLevelGap);
                break;
            case State.ValueLevelGap:
                Pause(m_GapWaitingTime, m_NewDressLevel.level > m_OldDressLevel.level ? State.LevelUpAnimate : State.ShowRankAnimate);
                break;
            case State.LevelUpAnimate:
                AddLevelAni();
                break;
            case State.LevelRankGap:
                Pause(m_GapWaitingTime, State.ShowRankAnimate);
                break;
            // A smaller rank is better, so 20 to 9 plays and 9 to 9 doesn't. The guarded case has
            // to stand before the plain one, which ends the run at once.
            case State.ShowRankAnimate when m_NewDressLevel.rank < m_OldDressLevel.rank && m_RankInfos is { Length: > 0 }:
                m_RankUp.Show(m_RankInfos, m_OldDressLevel, Exit);
                break;
            case State.ShowRankAnimate:
                Exit();
                break;
        }
    }

    void Pause(float seconds, State next) => Run(Tween.Sequence(this).Wait(seconds).RealTime(), next);

    void Run(Tween step, State next) => m_Step = step.OnComplete(() =>
    {
        // Cleared before SetState, not after: SetState would otherwise kill the tween that is just
        // completing, and clearing later would lose the one it has started.
        m_Step = default;
        SetState(next);
    });

    void AddLevelAni()
    {
        m_LevelUpEff.SetActive(false);
        ShowLevel(m_OldDressLevel.level);
        Tween climb = Tween.Sequence(this);
        // Each round announces one level, beginning with the one after the old: from 29 the first
        // is 30. Its order is fill the bar, reach, roll the numbers, settle, rest.
        foreach (int reached in Enumerable.Range(m_OldDressLevel.level + 1, Told.Count(m_NewDressLevel.level - m_OldDressLevel.level)))
            climb.Append(this.Animate(0, 1, c_FillSeconds, fill => m_DressupProgress.FillAmount = fill))
                .Call(() => Reach(reached))
                .Append(this.Animate(0, 1, c_InSeconds, Roll))
                .Call(() => ShowLevel(reached))
                .Wait(c_RestSeconds);
        Run(climb, State.LevelRankGap);
    }

    void ShowLevel(int level)
    {
        (m_LevelOld.Value, m_LevelNew.Value) = (NumberText.Of(level), "");
        (m_DressupProgress.FillAmount, m_DressupProgressBg.Sprite) = (0, DressLevelItemUI.BadgeOf(level));
        Roll(0);
    }

    void Reach(int level)
    {
        (m_LevelNew.Value, m_DressupProgressBg.Sprite) = (NumberText.Of(level), DressLevelItemUI.BadgeOf(level));
        m_LevelUpEff.ShowAnew();
        SoundManager.PlayOnce(m_LevelUp_Audio);
    }

    /// <summary>The old number leaves upwards as the new one comes from below.</summary>
    void Roll(float part)
    {
        // The old number leaves slightly faster than the new one arrives: at part 1 the quotient
        // is .52 / .5 = 1.04, which Min holds at 1 so that the alpha doesn't fall below 0.
        float gone = Math.Min(part * c_InSeconds / c_OutSeconds, 1);
        (m_LevelOld.Owner.AnchoredPosition, m_LevelOld.Color) = (m_LevelTextOldPos + s_Roll * gone, m_LevelOld.Color.WithAlpha(1 - gone));
        (m_LevelNew.Owner.AnchoredPosition, m_LevelNew.Color) = (m_LevelTextOldPos - s_Roll * (1 - part), m_LevelNew.Color.WithAlpha(part));
    }

    void IExample.ShowExample()
    {
        (m_OldDressLevel, m_NewDressLevel) = (new(29, 3150, 20), new(30, 3390, 9));
        SetState(State.ShowAddValue);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("level", () => SetState(State.LevelUpAnimate)),
        new("rank", () => this.WhileShown().Send(new HttpRequestDressLevelRanksNearMe(), answer =>
        {
            m_RankInfos = answer.ranks;
            // Compares the ranks already in the fields: with 20 and 9 from ShowExample the climb
            // plays, with both still 0 it exits at once.
            SetState(State.ShowRankAnimate);
        })),
    ];
}
