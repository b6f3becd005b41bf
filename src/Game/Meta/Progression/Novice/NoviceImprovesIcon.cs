/*
 * Runs the lobby icon of the novice programme, with a hint of what can be claimed and a countdown
 * near the end. While the icon is shown, RefreshUI follows the module status and Tick repeats on a
 * timer. Tick also hides the whole icon when time is up or the player has no grade above 0.
 */
using GameMessages;

namespace Game;

/// <summary>The lobby's way to the novice programme. It says what waits there, and counts down the last three days.</summary>
public class NoviceImprovesIcon : Component
{
    const int c_CountdownSeconds = 3 * UtcTimeStamp.DAYSECOND;

    public SceneObject m_RedPoint, m_Tips;
    public Text m_TipsText, m_Timer;

    /// <summary>Makes way for the tips.</summary>
    public Text m_Name;

    /// <summary>
    /// Without settings or an end date this is the current time negated, so Tick treats the
    /// programme as over.
    /// </summary>
    static int SecondsLeft => (LocalPlayerDatabase.Settings?.noviceNew?.endDate ?? 0) - UtcTimeStamp.Now;

    public void OnClick() => JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.NoviceImprovesLogin);

    public void RefreshUI()
    {
        Novice.Waiting waits = Novice.WhatWaits;
        m_RedPoint.SetActive(waits != 0);
        m_Tips.SetActive(waits != 0);
        m_Name.Owner.SetActive(waits == 0);
        // Several bits can be set at once, so the order ranks them: 48, Skin with RedPacket, gives
        // the skin text. The keys text also covers 0, when m_Tips is hidden anyway.
        m_TipsText.Value = waits.HasFlag(Novice.Waiting.Skin) ? Localization.NoviceSkinWaits
            : waits.HasFlag(Novice.Waiting.RedPacket) ? Localization.NoviceRedPacketWaits : Localization.NoviceKeysWait;
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshUI);
        shown.Every(1, 1, Tick);
        RefreshUI();
        Tick();
    }

    void Tick()
    {
        int left = SecondsLeft;
        m_Timer.Owner.SetActive(left is > 0 and < c_CountdownSeconds);
        if (m_Timer.Owner.ActiveSelf) m_Timer.Value = StringUtility.Format(Localization.TipsRemainTime, UITimeText.GetShortTime(left));
        if (left <= 0 || LocalPlayerDatabase.PlayerInfo is not { bestGrade: > 0 }) Owner.SetActive(false);
    }
}
