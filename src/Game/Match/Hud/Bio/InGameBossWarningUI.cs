/*
 * Waits after an announcement until few enough seconds are left, then shows the content and steps
 * the picture down once a second, with a sound each time, until it hides itself.
 */
using GameMessages;

namespace Game;

/// <summary>Counts the last seconds before a boss that the server has announced.</summary>
public class InGameBossWarningUI : GameNetBehaviour, IHudExample
{
    const int c_KingSoon = 40, c_BossComes = 70014, c_Steps = 3;

    public SceneObject m_Content;

    /// <summary>One, two, three.</summary>
    public UIStateImage m_CountDown;
    public int m_WarnBefore = c_Steps;
    public AudioItem m_Audio;

    int m_Step;

    IEnumerable<ExampleState> IExample.States => [new("boss", WarnBossComing) { MadeUp = true }];

    public override void OnRpcSysInfoWords(RpcSysInfoWords msg)
    {
        // A boss announced with fewer than three seconds left gets no countdown; c_KingSoon gets
        // one regardless, at once if time is short. With 10 seconds and m_WarnBefore at 3 the wait
        // is 7.
        if (msg.wordID is c_KingSoon or c_BossComes && int.TryParse(msg.paramList?.FirstOrDefault(), out int seconds)
            && (msg.wordID == c_KingSoon || seconds >= c_Steps))
            this.After(Math.Max(seconds - m_WarnBefore, 0), WarnBossComing);
    }

    protected override void OnStart() => m_Content.SetActive(false);

    void WarnBossComing()
    {
        m_Content.SetActive(true);
        m_Step = c_Steps;
        this.Cancel(WarnStep);
        this.Every(0, 1, WarnStep);
    }

    void WarnStep()
    {
        // Shows the states 2, 1 and 0; the fourth call ends it.
        if (--m_Step < 0)
        {
            this.Cancel(WarnStep);
            m_Content.SetActive(false);
            return;
        }
        m_CountDown.State = m_Step;
        m_CountDown.Owner.ShowAnew();
        SoundManager.PlayOnce(m_Audio);
    }
}
