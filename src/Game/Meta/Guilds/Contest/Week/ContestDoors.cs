/*
 * Handles the ways into the contest from outside it: a glowing button, a button with title and
 * countdown, and a message that a round begins. UnionMatchButton works in a cycle: TryShowBtn
 * picks the coming round and sets timers, MatchCouwnDown updates the text, and MatchOver clears
 * the round's state at its end and calls TryShowBtn again. The schedule itself comes from
 * UnionMatchTypeManager.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Glows while a round is played.</summary>
public class UnionMatchEntryButton : Component
{
    public SceneObject? m_Effect;

    /// <summary>
    /// Checked only on enabling, so the glow doesn't follow a round that begins or ends while the
    /// button is shown.
    /// </summary>
    protected override void OnEnabled() => m_Effect?.SetActive(UnionMatchTypeManager.IsMatching());
}

/// <summary>A door that names the week's next round, and counts down its last half hour.</summary>
public class UnionMatchButton : Component, IExample
{
    const int c_Counted = 1800, c_BySeconds = 600, c_Visited = 900;

    public SceneObject m_newButton, m_oldButton;
    public Text m_title, m_CountDown;

    public UIState<Time> m_time;

    UnionMatchInfo info = new();
    /// <summary>
    /// Taken off the start time in the countdown. It stays 0 until the server confirms the guild's
    /// promotion.
    /// </summary>
    int m_PrepareTime;

    public enum Time { CountDown, Running }

    string IExample.Event => "UnionMatch:3";

    public static void OnClick()
    {
        if (UnionMatchTypeManager.InMatchingWeek() || UnionMatchTypeManager.GetMatchType() == UnionMatchType.MatchOver)
            JumpModuleManager.Inst?.JumpModule(OpenModuleType.UnionMatch);
        else UILobby.Current?.ShowTips(Localization.UnionMatchNotOpen);
    }

    /// <summary>Not to a player who has just been on the stages' page.</summary>
    public static void TryShowBeginTips()
    {
        UnionMatchInfo round = UnionMatchTypeManager.GetMatchInfo();
        // With a start at 10000 the limit is 9100: a player whose stored time is 9200 gets no
        // message, one with 9000 does. It also needs the lobby to be at home.
        if (UILobby.Current is not { InHome: true } lobby || GetPrefValueInt(UnionMatchUI.LeftKey) > UnionMatchTypeManager.StartOf(round) - c_Visited) return;
        // Who closes it stays at home.
        lobby.m_MessageBox?.Show(new()
        {
            ShowMode = UIMessageBox.Mode.ShowOK, Title = Localization.MsgBoxTitle, Message = Localization.UnionMatch + round.Name + Localization.UnionMatchBegin,
            OK = Localization.UnionMatchJoin, OnConfirm = OnClick, ShowCloseButton = true,
        });
    }

    public void Open() => OnClick();

    public void TryShowBtn()
    {
        UIScope scope = this.RenewScope();
        int now = UtcTimeStamp.Now;
        m_newButton.SetActive(UnionMatchTypeManager.InMatchingWeek());
        m_oldButton.SetActive(!m_newButton.ActiveSelf);
        // Set before the return below, because the hidden button needs this timer to appear when
        // the week begins.
        if (now < UnionMatchTypeManager.WeekBegin) scope.At(UnionMatchTypeManager.WeekBegin, MatchOver);
        if (!m_newButton.ActiveSelf) return;

        info = UnionMatchTypeManager.Coming;
        m_time.State = Time.CountDown;
        bool isOver = info.UnionMatchType == UnionMatchType.MatchOver;
        (m_title.Value, m_CountDown.Value) = (isOver ? Localization.UnionMatch : info.Name, StringUtility.Format(info.Describe, Settings?.unionMatchNum));
        // Ends with the round or the week, whichever comes first. It is set before the return for
        // a finished contest, so that this state is also refreshed.
        scope.At(Math.Min(UnionMatchTypeManager.EndOf(info), UnionMatchTypeManager.WeekEnd), MatchOver);
        if (isOver) return;
        if (info.UnionMatchType != UnionMatchType.Preliminary && LocalDataCenter.InUnion)
            scope.SendNoWait(new HttpRequestUnionMatchPromotion { type = (int)info.UnionMatchType }, answer =>
                m_PrepareTime = answer.res ? UnionMatchTypeManager.PrepareTime : 0);
        scope.Every(0, 1, MatchCouwnDown);
    }

    /// <summary>
    /// Restores the early end of a round from the store. It holds only if the saved record equals
    /// the one for this round, so a record from another round has no effect.
    /// </summary>
    protected override void OnCreated() => UnionMatchTypeManager.MatchOverEarly = Settings != null
        && UnionMatchTypeManager.GetMatchType() != UnionMatchType.Preliminary
        && Store.Get(UnionMatchOverData.Key, "") == Json.Write(UnionMatchOverData.OfThisRound());

    protected override void OnEnabled() => TryShowBtn();

    void MatchCouwnDown()
    {
        // With a PrepareTime of 300, a start 1500 seconds away counts as 1200.
        int left = UnionMatchTypeManager.StartOf(info) - m_PrepareTime - UtcTimeStamp.Now;
        if (left > c_Counted) return;
        // Above 1800 the round's description stays. From 1800 to 601 the text shows minutes, from
        // 600 to 1 a formatted time, and at 0 the state turns to Running.
        if (left > 0) m_CountDown.Value = Localization.CountDown + ":"
            + (left > c_BySeconds ? UITimeText.GetMinute(left) + Localization.Minute : UITimeText.GetFormatTime(left, ""));
        else m_time.State = Time.Running;
    }

    /// <summary>
    /// The old round's values are cleared first, so that the refresh and the redraw start without
    /// them.
    /// </summary>
    void MatchOver()
    {
        (UnionMatchTypeManager.MatchOverEarly, m_PrepareTime) = (false, 0);
        UnionMatchTypeManager.RefreshMatchInfo();
        TryShowBtn();
    }
}
