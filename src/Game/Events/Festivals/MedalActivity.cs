using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Tells of the event that brings more medals: how many times as many, how many are left, and for how long.</summary>
public class MedalActivity : Component
{
    public Text? m_TimerTxt, m_ProgressTxt, m_MultipleTxt;

    [NonSerialized] public MedalActivityData? m_Info;

    public void SetData()
    {
        if (RunningMedalActivity is not { } running) return;
        m_Info = running;
        m_ProgressTxt?.Value = StringUtility.Format(Localization.TipsRemainTime2, Math.Max((int)running.residueMedal, 0));
        m_MultipleTxt?.Value = StringUtility.Format(Localization.MultipleStr, running.multiple);
        ShowTime(running);
        this.Cancel(UpdateTimer);
        this.Every(1, 1, UpdateTimer);
    }

    public void UpdateTimer()
    {
        if (m_Info is not { } info) return;
        ShowTime(info);
        if (info.TimeLeft >= 1) return;
        this.Cancel(UpdateTimer);
        OnMedalActivityInfo();
    }

    void ShowTime(MedalActivityData info)
    {
        m_TimerTxt?.Value = UITimeText.GetFormatTime(info.TimeLeft, "");
    }
}
