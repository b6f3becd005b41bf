/*
 * Simulates capsules in a round globe. StartGashaponMachine sets timers for the handle, the wind
 * and the drops, while OnFrame moves each visible capsule by one step. A dropped capsule is merely
 * hidden, and Reset brings it back. Reset must also run before the capsules can move at all, since
 * it fills m_Before, over which OnFrame loops.
 */
namespace Game;

/// <summary>A globe of capsules: its handle turns, a wind whirls them about, and one falls out for each talent.</summary>
public class GashaponMachine : Component
{
    /// <summary>
    /// Times count in seconds from the start. With a wind of 3 seconds the handle turns at 0.5, the
    /// wind blows from 0.75 to 3.75, and capsules fall from 5.25 on, 0.17 apart.
    /// </summary>
    const float c_Shake = .5f, c_Wind = .75f, c_Rattle = 1, c_Settling = 1.5f, c_DropInterval = .17f, c_RockerRest = 6, c_RockerPulled = -20;
    const float c_Gravity = 1800, c_Gust = 5200, c_Drag = 1.5f, c_LongestStep = 1 / 30f;

    /// <summary>Holds the capsules, which stay within the circle that fills it.</summary>
    public SceneObject m_CircleContainer;
    public SceneObject m_Effector, m_Rocker;
    public float m_EffectorDuration = 3;
    public AudioItem m_RockerAudio, m_CollideAudio;

    /// <summary>Where each capsule was a step ago, which gives its speed.</summary>
    Vector2[] m_Before = [];
    VoidCallback? m_OnFinish;
    int m_DropTotal;

    IReadOnlyList<SceneObject> Balls => m_CircleContainer.Children;

    public void StartGashaponMachine(int dropTotal, VoidCallback? onFinish)
    {
        (m_DropTotal, m_OnFinish) = (dropTotal, onFinish);
        this.After(c_Shake, ShakeRocker);
        this.After(c_Wind, () => m_Effector.SetActive(true));
        this.After(c_Rattle, () => SoundManager.PlayOnce(m_CollideAudio));
        this.After(c_Wind + m_EffectorDuration, () => m_Effector.SetActive(false));
        this.After(c_Wind + m_EffectorDuration + c_Settling, StartDropBall);
    }

    public void Reset()
    {
        // Drops timers left from an earlier run, which would otherwise hide capsules after the
        // reset.
        this.CancelAll();
        m_Effector.SetActive(false);
        foreach (SceneObject ball in Balls.Where(static ball => !ball.ActiveSelf))
        {
            (ball.AnchoredPosition, ball.Rotation) = (new Vector2(Chance.Source.Next(-120, 120), Chance.Source.Next(-120, 120)), Chance.Source.Next(360));
            ball.SetActive(true);
        }
        // Equal places now and a step ago mean that every capsule starts at rest.
        m_Before = [.. Balls.Select(static ball => ball.AnchoredPosition)];
    }

    protected override void OnFrame()
    {
        // A long frame counts as 1/30 second at most, which keeps the moves small. In such a step
        // gravity adds 1800 / 900 = 2 units.
        float step = Math.Min(Clock.Delta, c_LongestStep);
        for (int i = 0; i < m_Before.Length; i++)
            if (Balls[i].ActiveSelf) Tumble(i, step);
    }

    /// <summary>
    /// Speed is not stored: the way moved since the last step is carried on, less drag (5% at 1/30
    /// second), plus force times the step squared.
    /// </summary>
    void Tumble(int index, float step)
    {
        SceneObject ball = Balls[index];
        Vector2 place = ball.AnchoredPosition, moved = place - m_Before[index], force = -Vector2.UnitY * c_Gravity;
        // The wind reaches only capsules below the centre, each step at a new random angle from 0
        // to 0.8 pi.
        if (m_Effector.ActiveSelf && place.Y < 0) force += MathUtility.Direction(Chance.Source.NextSingle() * MathF.PI * .8f) * c_Gust;
        m_Before[index] = place;
        place += moved * (1 - c_Drag * step) + force * step * step;
        for (int i = 0; i < Balls.Count; i++)
        {
            Vector2 away = place - Balls[i].AnchoredPosition;
            float overlap = ball.Size.X * .9f - away.Length();
            // Capsules may overlap by a tenth of their width. Beyond that this one moves off by a
            // quarter of the excess. Two at the same place are skipped, as a zero vector has no
            // direction.
            if (i != index && Balls[i].ActiveSelf && overlap > 0 && away != Vector2.Zero) place += Vector2.Normalize(away) * overlap / 4;
        }
        // Pulls a capsule outside the circle back to its edge: with room 200 and distance 250 the
        // place is scaled by 0.8. The lower limit of 1 prevents a division by zero at the centre.
        float room = (m_CircleContainer.Size.X - ball.Size.X) / 2;
        (ball.AnchoredPosition, ball.Rotation) = (place * Math.Min(1, room / Math.Max(place.Length(), 1)), ball.Rotation - moved.X);
    }

    void ShakeRocker()
    {
        Tween.Sequence(this).Append(Turn(c_RockerRest, c_RockerPulled, .25f)).Append(Turn(c_RockerPulled, c_RockerRest, .5f));
        SoundManager.PlayOnce(m_RockerAudio);

        Tween Turn(float from, float to, float seconds) => this.Animate(from, to, seconds, angle => m_Rocker.Rotation = angle);
    }

    void StartDropBall()
    {
        // The callback runs before the first capsule falls, not after the last.
        m_OnFinish?.Invoke();
        for (int i = 0; i < m_DropTotal; i++) this.After(i * c_DropInterval, DropBall);
    }

    /// <summary>
    /// Hides the lowest capsule still visible, and does nothing when none is left.
    /// </summary>
    void DropBall() => Balls.Where(static ball => ball.ActiveSelf).MinBy(static ball => ball.AnchoredPosition.Y)?.SetActive(false);
}
