using System.Collections;

namespace Game;

/// <summary>Covers the screen between the lobby and a match, with tips to read. It outlives the change of scenes.</summary>
public class LoadingGameTips : Component
{
    /// <summary>An alpha that nobody sees, at which the pictures are still rendered before the tips fade in.</summary>
    const float c_Faint = .004f;

    /// <summary>From this grade on nobody needs to be told how to steer.</summary>
    const int c_KnowsHow = 5;

    /// <summary>Seconds.</summary>
    public float m_Duration = 0.4f;
    public CanvasGroup m_Black, m_Tips;

    /// <summary>How to steer, for those who have just begun; and what is there in its place.</summary>
    public SceneObject m_Cards, m_Mascot;

    static LoadingGameTips? s_Inst;

    /// <summary>The page that is there, if one is.</summary>
    public static LoadingGameTips? Inst => s_Inst.IfAlive();

    protected override void OnCreated()
    {
        if (!this.BecomeOnly(ref s_Inst)) return;
        m_Black.Alpha = m_Tips.Alpha = 0;
        m_Cards.SetActive(!(LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade >= c_KnowsHow));
        m_Mascot.SetActive(!m_Cards.ActiveSelf);
    }

    /// <summary>Fades the cover in, then the tips; below 0 it takes <see cref="m_Duration"/>.</summary>
    public void Show(float duration)
    {
        if (duration < 0) duration = m_Duration;
        m_Black.FadeTo(1, duration);
        this.StartRoutine(ShowTips(duration / 2));
    }

    public void HideAndDestroy()
    {
        HideBlack();
        this.StopRoutines();
        m_Tips.FadeTo(0, m_Duration / 2).OnComplete(Owner.Destroy);
    }

    public void HideBlack() => m_Black.Owner.SetActive(false);

    /// <summary>The tips appear with their pictures.</summary>
    IEnumerator ShowTips(float duration)
    {
        m_Tips.Alpha = c_Faint;
        yield return RenderBudget.WholeFrame();
        m_Tips.FadeTo(1, duration).Delay(duration);
    }
}
