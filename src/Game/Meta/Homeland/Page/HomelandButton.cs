/*
 * Opens the homeland from the lobby after a short wait and shows badges for a grade's award and a
 * harvest. A click leads through EnterHomeland and its unlock check to HomelandUI, or to a tip if
 * the entrance is switched off. While the button is shown, changes in the player's data lead to
 * UpdateTips.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's door to the homeland, with badges for what waits there.</summary>
public class HomelandButton : Component
{
    /// <summary>Holds the badges.</summary>
    public SceneObject m_Visitor;

    /// <summary>For a grade's award, and for a harvest.</summary>
    public SceneObject[] m_Tips;

    /// <summary>
    /// Set from the click until EnterHomeland runs, so that a second click in between does not
    /// enter twice.
    /// </summary>
    bool m_IsPlay;

    /// <summary>
    /// If the player's data or the settings are missing the comparison is false, so the homeland
    /// counts as locked.
    /// </summary>
    static bool IsUnlocked => PlayerInfo?.bestGrade >= Settings?.homelandUnlockGrade;

    public void OnClick()
    {
        if (m_IsPlay) return;
        m_IsPlay = true;
        UILobby.Current?.ShowWait(false);
        this.After(.3f, EnterHomeland);
    }

    public void EnterHomeland()
    {
        UILobby.Current?.HideWait();
        m_IsPlay = false;
        if (!CheckUnlocked()) return;
        m_Visitor.SetActive(false);
        // The settings cannot be null here, since CheckUnlocked would have failed without them.
        if (!Settings!.hlEntranceOff)
        {
            HomelandUI.Start(HomeLandJump.DEFAULT, 0);
            return;
        }
        // With the entrance off the harvest cannot be visited, so its count is cleared and its
        // badge goes at the next UpdateTips.
        HomelandHarvested = 0;
        ModuleStatusTip.Inst?.See(ModuleType.HOMELAND_VISITOR);
        UILobby.Current?.ShowTips(Localization.NotOpened);
    }

    /// <summary>Tells a player who has no home yet when there will be one.</summary>
    public static bool CheckUnlocked()
    {
        if (!IsUnlocked)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.HomelandUnlockMessage, LocalDataCenter.GetGradeString(Settings?.homelandUnlockGrade ?? 0)));
        return IsUnlocked;
    }

    public void UpdateTips()
    {
        // The order must match m_Tips, as Zip pairs them by position.
        bool[] waiting = [ModuleStatusTip.Inst?.GetValue(ModuleType.HOMELAND_GRADE_AWARD, 0) > 0, HomelandHarvested > 0];
        m_Visitor.SetActive(IsUnlocked && waiting.Contains(true));
        foreach ((SceneObject badge, bool shown) in m_Tips.Zip(waiting)) badge.SetActive(shown);
    }

    protected override void OnEnabled()
    {
        m_Visitor.SetActive(false);
        UIScope shown = this.WhileShown();
        shown.Listen(ref OnHomePlantInfoChanged, UpdateTips);
        shown.Listen(ref OnModuleStatusChanged, UpdateTips);
        shown.Listen(ref OnItemHomePlantInfoChanged, (_, _) => UpdateTips());
        shown.After(1, UpdateTips);
    }
}
