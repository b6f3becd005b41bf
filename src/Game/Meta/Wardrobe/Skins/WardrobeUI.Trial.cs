using static Game.LocalPlayerDatabase;

namespace Game;

// The week in which some skins are free to try: how long it lasts, and a letter at its start and after its end.
public partial class WardrobeUI
{
    const int c_LetterDays = 7;

    public SceneObject m_FreeTimeLimitTimer;
    public Text m_FreeTimeLimitTimerTxt;
    public UIPopup m_FreeTimeLimitLetterUI;

    void ShowTrial()
    {
        m_FreeTimeLimitTimer.SetActive(IsSkinTrialOn);
        if (IsSkinTrialOn) m_FreeTimeLimitTimerTxt.CountTo(Settings!.ExperienceSkinsTime.endDate, () => m_FreeTimeLimitTimer.SetActive(false));
        // Not while the page is still opening.
        this.DrawSoon(ShowLetter);
    }

    void ShowLetter()
    {
        if (Settings?.ExperienceSkinsTime is not { } trial || !(PlayerInfo?.bestGrade >= Settings.ExSkinsUnlockGrade)) return;
        int since = UtcTimeStamp.Now - trial.endDate;
        bool begun = Told(0);
        bool due = begun ? since is > 0 and < c_LetterDays * UtcTimeStamp.DAYSECOND && !Told(1) : IsSkinTrialOn;
        if (!due || GetTimeLimitResidences().Count == 0) return;
        int letter = begun ? 1 : 0;
        SetPrefValue(Key(letter), trial.endDate);
        UILobby.Show<FreeTimeLimitLetterUI>(m_FreeTimeLimitLetterUI.Owner)?.ShowConfirmInfo(letter);

        // By its end, which tells one trial from the next: a season may end within one.
        bool Told(int letter) => GetPrefValueInt(Key(letter)) >= trial.endDate;
        static string Key(int letter) => $"FreeTimeLimitLetterUI{letter + 1}";
    }
}
