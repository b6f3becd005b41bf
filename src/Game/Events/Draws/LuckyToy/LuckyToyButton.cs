using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's way to the capsule machines. It tells of a new theme once, and of raised odds once a day.</summary>
public class LuckyToyButton : Component
{
    const string m_NewThemeKey = "NewTheme";
    const int c_SkinEvent = 1, c_PendantEvent = 3;

    /// <summary>The player has looked at the event of skins.</summary>
    [PerLogin] static bool m_IsClick;

    public SceneObject m_NewMark, m_RedPoint, m_Tip, m_NewThemeEffect;
    public Animator m_Animation;
    public Text m_ProbabilityText;

    bool m_TriggerPlay;

    static bool SkinEventRuns => IsDuringActivity(Settings?.luckyToyActivityTime);
    static bool PendantEventRuns => Settings is { isOpenHangWidget: true } set && IsDuringActivity(set.pendantDownActivityTime);

    /// <summary>True once for each new theme.</summary>
    public static bool HasNewTheme()
    {
        int time = Settings?.newThemeTime ?? 0;
        if (GetPrefValueInt(m_NewThemeKey) == time) return false;
        SetPrefValue(m_NewThemeKey, time);
        return true;
    }

    public void TryTriggerPlay()
    {
        m_NewThemeEffect.SetActive(m_TriggerPlay);
        if (!m_TriggerPlay) return;
        Debugger.Log("<color=red>新主题上线</color>");
        m_Animation.Play("New");
        m_TriggerPlay = false;
    }

    public void OnOpenLuckyToy()
    {
        m_IsClick |= SkinEventRuns;
        m_Tip.SetActive(false);
        int panel = SkinEventRuns ? c_SkinEvent : PendantEventRuns ? c_PendantEvent : 0;
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.LuckyToy, subModule: panel);
    }

    public void UpdateStatus()
    {
        m_NewMark.SetActive(UtcTimeStamp.Now < Settings?.newThemeTime);
        m_ProbabilityText.Value = StringUtility.Format(Localization.LuckyToyProbability, PendantEventRuns
            ? LocalDataCenter.LuckyToyPendantDrawDownProbability
            : IsDuringActivity(Settings?.upFrameTime) ? LocalDataCenter.LuckyToySkinDrawUpProbability : LocalDataCenter.LuckyToySkinDrawDownProbability);
        if (ModuleStatusTip.Inst is { } states) m_RedPoint.SetActive(states.GetRedPoint(ModuleType.POINT_LUCKY_TOY, 0));
        ShowTips();
    }

    public void ShowTips()
    {
        DateTime today = UtcTimeStamp.NowDateTime;
        string key = $"LuckyToyButton{today.Year}{today.Month}{today.Day}";
        // It stays until the button is pressed: the states are refreshed faster than it can be read.
        m_Tip.SetActive((m_Tip.ActiveSelf || !GetPrefValue(key)) && !m_IsClick && (SkinEventRuns || PendantEventRuns));
        if (m_Tip.ActiveSelf) SetPrefValue(key, true);
    }

    public void OnLockyToyInfoChanged()
    {
        if (LuckyToyThemes.All is not [{ } first, ..] themes) return;
        m_RedPoint.SetActive(themes.Sum(static theme => theme.coinFreeReaminCount) >= 1 && UtcTimeStamp.Now >= first.coinFreeTime);
        // Tickets call too, and their state may be the same as before.
        if (!m_RedPoint.ActiveSelf) ModuleStatusTip.Inst?.RefreshStatus(UpdateStatus);
    }

    protected override void OnStart()
    {
        UIScope life = new(this);
        life.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateStatus);
        life.Listen(ref OnLuckyToyInfoChanged, OnLockyToyInfoChanged);
        life.Follow(ref OverDayChecker.OnOverDay, UpdateStatus);
        m_TriggerPlay = m_NewMark.ActiveSelf && HasNewTheme();
        TryTriggerPlay();
    }
}
