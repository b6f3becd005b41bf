/*
 * Runs the show of a draining prop for the own snake. SetEffect puts up the ring and starts Watch;
 * OnChangingSkillSync hands each source to Take, which sends balls through SendBall, and OnEnded
 * adds what arrives to AddValue. Once endTime has passed, Watch hides the ring and, when the sum
 * has stood long enough, calls OnDie to clear up.
 */
using System.Collections;
using GameMessages;

namespace Game;

/// <summary>On the HUD's item of the prop that drains others: its reach as a ring, balls that bring the length, and their sum.</summary>
public class InGameSkillEffectsClone : GameNetBehaviour
{
    const int c_MostInFlight = 16;
    const float c_BetweenBalls = .05f, c_SumStays = 1, c_LongestFlight = 5, c_FromOutOfSight = 10;

    public AudioItem m_AddAudio;
    public Text m_AddText;
    public Skill1_xishou m_XiShouEff;
    public Skill1_trail m_BallEff;
    public SceneObject m_GrawEff;
    public Curve m_DevouredSpeed = new((0, .2f), (1, 1.5f));

    readonly List<Skill1_trail> m_Effect1DataList = [];
    Skill1_xishou? m_SceneEff;
    Text? m_AddValueText;
    /// <summary>
    /// Both on Clock.RealTime; valuePlayTime is when something was last added to the sum.
    /// </summary>
    double endTime, valuePlayTime;
    uint m_SlitherID;

    /// <summary>The length that has come since the prop began.</summary>
    public int AddValue { get; private set; }

    public void SetEffect(uint slitherID, FlyBeanDevouredInfo info)
    {
        // Kept before the checks, so that OnChangingSkillSync can tell when the item belongs to
        // another snake.
        m_SlitherID = slitherID;
        if (InGameScene.Inst is not { } scene || slitherID != scene.PlayerID || scene.FindSlither(slitherID) == null || Clock.RealTime > info.endTime) return;
        // A prop taken while the last one still runs goes on with its sum; after the end it starts
        // from 0.
        if (endTime < Clock.RealTime) AddValue = 0;
        if (info.config.ShowEffects != 1) return;
        endTime = info.endTime;
        if (!m_SceneEff.Alive()) m_SceneEff = m_XiShouEff.Copy(scene.m_SlitherContainer);
        m_SceneEff.SlitherID = slitherID;
        m_SceneEff.Owner.SetActive(true);
        m_SceneEff.SetScale(LocalResources.SkillTable.Get(info.config.SkillID).Param3);
        // A timed call goes on when the item has gone.
        this.Cancel(Watch);
        // Cancelled first, so that a prop taken again does not leave two of them running.
        this.Every(0, .1f, Watch, real: true);
    }

    public void Reset() => m_SceneEff.IfAlive()?.Owner.SetActive(false);

    /// <summary>
    /// Leaves AddValue readable; OnGameOver or a later SetEffect sets it to 0.
    /// </summary>
    public void OnDie()
    {
        while (m_Effect1DataList is [.., var last]) last.Recall();
        m_AddValueText?.Value = "";
        endTime = 0;
        Reset();
        this.Cancel(Watch);
    }

    public override void OnGameOver(RpcGameOver msg)
    {
        AddValue = 0;
        OnDie();
    }

    public override void OnChangingSkillSync(RpcChangingSkillSync msg)
    {
        if (!Owner.Active || m_SlitherID != InGameScene.Inst?.PlayerID || endTime <= Clock.RealTime) return;
        foreach (ChangingSkillInfo change in msg.infos)
            foreach (FlyBeanConfigInfo kind in LocalResources.FlyBeanTypeConfigTable)
                if (kind.SkillID == change.id)
                    foreach (ReservedParamInfo source in change.infos) Take(kind, source, change.infos.Length > 2 ? 2 : 1);
    }

    /// <summary>
    /// A value of 7 over 2 balls makes 4 and 3. With 15 in flight only one ball goes; with 16 none
    /// does, and the value is added at once.
    /// </summary>
    void Take(FlyBeanConfigInfo kind, ReservedParamInfo source, int balls)
    {
        balls = Math.Min(balls, c_MostInFlight - m_Effect1DataList.Count);
        if (balls <= 0) Add(source.value);
        // The first carries what does not divide.
        for (int i = 0; i < balls && kind.ShowEffects == 1; i++)
            this.StartRoutine(SendBall(i * c_BetweenBalls, source.value / balls + (i == 0 ? source.value % balls : 0), (uint)source.key));
    }

    IEnumerator SendBall(float delay, int value, uint from)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        // Asked again after the wait, in which the scene or the snake may have gone.
        if (InGameScene.Inst is not { } scene || scene.FindSlither(scene.PlayerID)?.Body is not { m_Head: { } own } body) yield break;
        float aside = Chance.Source.NextSingle() * 2 - 1;
        Vector3 start = scene.FindSlither(from)?.Body.m_Head is { } head
            ? head.Position + new Vector3(aside, aside, 0) : own.Position + new Vector3(aside, -c_FromOutOfSight, 0);
        Skill1_trail ball = PoolSpawner.Spawn(m_BallEff, scene.m_SlitherContainer);
        // Set before Fly, since OnEnded reads it on arrival.
        ball.ValueNum = value;
        ball.Fly(start, body, m_DevouredSpeed, OnEnded);
        m_Effect1DataList.Add(ball);
    }

    void OnEnded(Skill1_trail ball, bool arrived)
    {
        m_Effect1DataList.Remove(ball);
        // A ball that did not arrive brings nothing to the sum.
        if (!arrived) return;
        SoundManager.PlayOnce(m_AddAudio);
        Add(ball.ValueNum);
        if (InGameScene.Inst?.FindSlither(m_SlitherID)?.Body.m_Head is { } head) PoolSpawner.Spawn(m_GrawEff, head);
    }

    void Add(int value)
    {
        (AddValue, valuePlayTime) = (AddValue + value, Clock.RealTime);
        m_AddValueText ??= m_AddText.Copy(Owner.Parent);
        m_AddValueText.Value = $"+{AddValue}";
        m_AddValueText.Owner.Get<Animator>()?.Restart();
    }

    void Watch()
    {
        if (endTime > Clock.RealTime) return;
        Reset();
        // With no ball in flight the sum stays 1 second after it last grew; with some it waits up
        // to 5 for them, and then OnDie recalls them.
        if (Clock.RealTime - valuePlayTime > (m_Effect1DataList.Count == 0 ? c_SumStays : c_LongestFlight)) OnDie();
    }
}
