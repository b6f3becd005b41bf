/*
 * Keeps the tile's hours, new mark and reward mark in step with the player's data. OnEnterUI fills
 * the tile and ends in OnComeBackUI, which alone sets the reward mark and runs again on a return
 * and on a module status refresh. A press passes the lock check and then StartGate before the jump
 * to the lobby.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The tile that leads to the lobby of the battle royale.</summary>
public class MessStartButton : UIEventListener
{
    public enum Reward { None, Task, Season }

    /// <summary>The button is marked as new until it was pressed, which the key remembers.</summary>
    public bool m_IsNewGamePlay;
    public string m_FlagKey = "";
    public SceneObject? m_NewGameplayTips;
    public Text m_Time;

    public UIState<Reward> m_State;

    /// <summary>
    /// A comparison with null is false, so the mode counts as locked while the player or the
    /// settings are absent.
    /// </summary>
    static bool IsUnlocked => PlayerInfo?.bestGrade >= Settings?.messUnlockGrade;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, OnComeBackUI);
        if (Settings is not { teamBRTime: { } hours } settings) return;
        m_NewGameplayTips?.SetActive(m_IsNewGamePlay && IsUnlocked && !GetPrefValue(m_FlagKey));
        m_Time.Value = hours.continuedTime >= UtcTimeStamp.DAYSECOND ? Localization.OpenAllDay
            : $"{UtcTimeStamp.GetLocalizationTimeStr(hours.beginDate)} - {UtcTimeStamp.GetLocalizationTimeStr(hours.beginDate + hours.continuedTime)}";
        Owner.Get<ButtonEffectUnLock>()?.SetUnlockGrade(settings.messUnlockGrade);
        Owner.Get<ButtonEffectUnLock>()?.TryTriggerPlay();
        OnComeBackUI();
    }

    public override void OnComeBackUI()
    {
        // One state holds one reward, so the season's award hides a task's when both wait.
        m_State.State = RoyaleSeasonAward ? Reward.Season : RoyaleTaskAward ? Reward.Task : Reward.None;
        m_State.m_Widget.Owner.SetActive(m_State.State != Reward.None);
    }

    public void OnEnterNewGameplayIntroduction()
    {
        // The key is written only once the mode is unlocked, so a player still below the grade
        // sees the mark later.
        if (!m_IsNewGamePlay || !IsUnlocked) return;
        SetPrefValue(m_FlagKey, true);
        m_NewGameplayTips?.SetActive(false);
    }

    public void OnClick_MessButton()
    {
        if (MessLobbyMainUI.CheckIsLock(GamePlayMode.BATTLEROYALE)) return;
        StartGate.Pass(GamePlayMode.NONE, static () =>
        {
            StartGameUI.Inst?.Hide();
            JumpModuleManager.Inst?.JumpModule(OpenModuleType.MessLobby);
        });
    }
}
