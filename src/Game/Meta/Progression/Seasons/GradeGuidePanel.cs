/*
 * Draws the season's poster afresh from the settings whenever it is enabled; missing settings or a
 * negative number count as season 0.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The poster of the season: its number and dates, in one of three themes that take turns.</summary>
public class GradeGuidePanel : Component
{
    public enum Digits { SingleNum, Two }

    const int c_Themes = 3;

    public Text m_SeasonID, m_Time;

    public UIState<Digits> m_NumState;
    public UIStateImage m_SingleNum, m_Num1, m_Num2;
    public UIStateItem m_ItemState;

    public void OpenSeason() => UILobby.Current?.GoBack();

    protected override void OnEnabled()
    {
        int season = Math.Max(Settings?.seasonID ?? 0, 0);
        m_SeasonID.Value = StringUtility.Format(Localization.SeasonShortForm, season);
        m_NumState.State = season > 9 ? Digits.Two : Digits.SingleNum;
        // Season 13 gives 1 here, 3 for both units images and theme 13 % 3 = 1. Season 7 shows
        // only the single digit. From 100 on the hundreds are dropped.
        m_Num1.State = season / 10 % 10;
        m_SingleNum.State = m_Num2.State = season % 10;
        m_ItemState.State = season % c_Themes;
        m_Time.Value = (Settings?.gradeSeasonTime).Written(static at => UITimeText.FormatDate(at, false));
    }
}
