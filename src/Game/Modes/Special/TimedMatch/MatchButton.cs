/*
 * Switches between a lively look, a plain one and a countdown. RefreshMatchInfo runs on enabling
 * and when the player's info changes: it shows the plain look, fetches MatchInfo and, if the level
 * suffices, lets CheckState choose the look every half second.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The door of the timed match. It is lively while the player can play, and counts down the last hours before it opens.</summary>
public class MatchButton : Component
{
    const float c_Interval = .5f;
    const int c_LongestCountdown = 12 * UtcTimeStamp.HOURSECOND;

    /// <summary>The lively look, and the plain one.</summary>
    public SceneObject m_EffectBtn, m_ImageBtn;
    public UITimeText m_CountDown;
    public ButtonEffectUnLock m_LockEffect;
    public UILobbyElement m_Prefab;

    /// <summary>
    /// These hold until the server's answer replaces them; CheckMatch may use openLevel before
    /// that.
    /// </summary>
    int openLevel = 5, mathNum = 10;

    static int Level => PlayerInfo?.publicInfo?.levelInfo?.level ?? 0;

    public void RefreshMatchInfo()
    {
        Show(lively: false, countdown: false);
        m_LockEffect.SetUnlockLevel(openLevel);
        // The answer and the repeated check both hang on this scope, which is renewed because the
        // method runs again with each change of the player's info.
        UIScope shown = this.RenewScope();
        LocalPlayerDatabase.RefreshMatchInfo(shown.Guard(() =>
        {
            (openLevel, mathNum) = (MatchInfo!.matchLevel, MatchInfo.matchTimesTotal);
            m_LockEffect.SetUnlockLevel(openLevel);
            if (Level < openLevel) return;
            m_LockEffect.TryTriggerPlay();
            shown.Every(0, c_Interval, CheckState);
        }));
    }

    public void CheckState()
    {
        if (MatchInfo is not { } match) return;
        int now = UtcTimeStamp.Now, ahead = match.openHour - now;
        // With an hour to go it counts down, and with twelve or more it stays plain. From 0 on it
        // is lively until closeHour, that second included, while matches are left.
        Show(lively: ahead <= 0 && now <= match.closeHour && match.matchTimes < mathNum, countdown: ahead is > 0 and < c_LongestCountdown);
        if (m_CountDown.Owner.Active) m_CountDown.SetTime(ahead);
    }

    public void CheckMatch()
    {
        if (Level < openLevel) UILobby.Current?.ShowTips(StringUtility.Format(Localization.MatchOpenLevel, openLevel));
        else UILobby.Current?.Open(m_Prefab);
    }

    protected override void OnEnabled()
    {
        RefreshMatchInfo();
        this.WhileShown().Listen(ref OnPlayerInfoChanged, RefreshMatchInfo);
    }

    void Show(bool lively, bool countdown)
    {
        m_EffectBtn.SetActive(lively);
        m_ImageBtn.SetActive(!lively && !countdown);
        m_CountDown.Owner.SetActive(countdown);
    }
}
