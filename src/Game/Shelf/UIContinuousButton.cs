/*
 * A press sets TotalTimes to 1 and has TrySend called repeatedly, which counts on while MayCount
 * holds and otherwise ends the hold just as a release does.
 */
namespace Game;

/// <summary>Counts one for a press and goes on counting while it is held.</summary>
[Unused("A general part that no template needs so far.")]
public class UIContinuousButton : CountingButton
{
    public float m_Delay = 1;
    public float m_Interval = .2f;

    public void OnDown()
    {
        // A hold that is already counting must not start a second repetition.
        if (TotalTimes > 0 || !MayCount) return;
        TotalTimes = 1;
        this.Every(m_Delay, m_Interval, TrySend);
    }

    public void TrySend()
    {
        if (TotalTimes == 0) return;
        if (MayCount) Count();
        else OnUp();
    }

    public void OnUp() => Finish();

    protected override void OnCreated()
    {
        EventTriggerListener listener = Owner.Add<EventTriggerListener>();
        listener.onDown = OnDown;
        listener.onUp = OnUp;
    }
}
