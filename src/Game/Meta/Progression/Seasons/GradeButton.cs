using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Opens the page of all grades, names the season, and reminds of the season's end.</summary>
public class GradeButton : Component
{
    public const string GradeUnlockKey = "Grade_UnlockKey", WarnSeasonOverKey = "Grade_WarnSeasonOverKey",
        AutoPopupGradeInfoUIKey = LocalDataCenter.KEY_LAST_AUTO_POPUP_GRADEINFO;

    public Text m_SeasonNameTxt;
    public SceneObject m_Tips;
    public Text m_TipsTxt;
    public UIPage m_GradeInfoUI;

    public static bool GradeUnlock => LocalDataCenter.GradeUnlocked;

    /// <summary>A season that has a number isn't a month: it begins and ends in the middle of one.</summary>
    public static string SeasonName => Settings?.seasonID is int season and >= 1 ? StringUtility.Format(Localization.SeasonTxt, season)
        : StringUtility.Format(Localization.SeasonNameFormat, $"{UtcTimeStamp.NowDateTime.Month}{Localization.Month}");

    public void OnClick()
    {
        SetPrefValue(WarnSeasonOverKey, UtcTimeStamp.Now);
        SetPrefValue(GradeUnlockKey, true);
        m_Tips.SetActive(false);
        UILobby.Current?.GoToPage(m_GradeInfoUI);
    }

    /// <summary>Near the season's end a tip says so; nearer still, the page opens by itself once a day.</summary>
    public void TryGradeButton(VoidCallback? onComplete)
    {
        float days = ((Settings?.gradeSeasonTime?.endDate ?? 0) - UtcTimeStamp.Now) / (float)UtcTimeStamp.DAYSECOND;
        if (days > 0 && PlayerInfo?.publicInfo?.levelInfo?.level > Settings?.singleUnlockLevel)
        {
            if (days < Settings.autoPopupSeasonDays)
            {
                TryAutoPopupGradeInfoUI(onComplete);
                return;
            }
            if (days < Settings.warnSeasonOverDays) TryShowSeasonTips((int)MathF.Ceiling(days));
        }
        onComplete?.Invoke();
    }

    protected override void OnStart()
    {
        m_SeasonNameTxt.Value = SeasonName;
        m_Tips.SetActive(false);
        if (GradeUnlock && !GetPrefValue(GradeUnlockKey)) ShowTip(Localization.OpenSeason);
        TryGradeButton(null);
    }

    void TryAutoPopupGradeInfoUI(VoidCallback? onComplete) => ModuleStatusTip.GoOnAfter(() =>
    {
        if (!IsNewDaySince(AutoPopupGradeInfoUIKey)) return;
        LocalDataCenter.SaveLastAutoPopupGradeInfoTime();
        OnClick();
    }, onComplete);

    void TryShowSeasonTips(int leftDays)
    {
        if (IsNewDaySince(WarnSeasonOverKey)) ShowTip(StringUtility.Format(Localization.SeasonOverTipsFormat, leftDays));
    }

    void ShowTip(string text)
    {
        m_TipsTxt.Value = text;
        m_Tips.SetActive(true);
    }
}
