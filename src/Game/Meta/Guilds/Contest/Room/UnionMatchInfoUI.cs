/*
 * Fills the head of the contest room and drives it by the clock. Init comes before SetInfo, since
 * it drops the stored info and the flags of an earlier stay. Once SetInfo has stored an info, Tick
 * runs each second while the component is shown and works out buttons, tips and countdowns anew
 * from that info, the shared UnionMatchRoomContext and the current time. m_Closing carries the
 * result of CheckWillCloseRoom to the later steps of Tick.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The head of the room: the round, its guilds and its times. It also takes the team into a match of the knockout when that begins.</summary>
public class UnionMatchInfoUI : Component
{
    /// <summary>Seconds for which a room stays open after its matches.</summary>
    public const int CloseTimeSpan = 900;

    const int c_ApplyPause = 30, c_BigDigits = 9, c_RulesText = 3;

    public Text m_TitleArea, m_Title, m_CountDownTips, m_CloseTips, m_CenterTips;
    public UIIntervalButton m_ApplyButton;
    public SceneObject m_JoinButton, m_MatchKnockoutMapBtn, m_CoundDownContainer;
    public UITipsDialogController? m_TipsController;

    /// <summary>The first is the player's guild.</summary>
    public List<KnockoutUnionItem> m_UnionItems;
    public ArtNum m_CoundDownEffect;
    public UIState<Play> m_PlayingSt;
    public UIState<Mood> m_EffectSt;
    public UnionMatchProgressInday m_Progress;

    UnionMatchRoomNewUI? m_RoomUIManager;
    HttpResponseUnionMatchRoomInfo? mRoomInfo;

    /// <summary>The start for which the team was sent off. After a match that was called off the servers name a new one.</summary>
    int m_AutoStarted;
    bool m_Closing;

    /// <summary>What the player can do for the team now: nothing, watch it or start it.</summary>
    public enum Play { Idle, WitnessButton, StartButton }
    public enum Mood { Calm, Fight }

    static UnionMatchRoomContext Room => UnionMatchRoomContext.Inst;

    public void Init(UnionMatchRoomNewUI manager)
    {
        m_RoomUIManager = manager;
        // Until SetInfo stores an info again, Tick returns at once and neither the apply nor the
        // join button is shown.
        mRoomInfo = null;
        m_AutoStarted = 0;
        m_Closing = false;
        m_ApplyButton.SetInfo(c_ApplyPause, OnApply);
        if (LocalResources.SpecialTextTable.Find(c_RulesText) is { } rules) m_TipsController?.SetTips(rules.Text, Localization.UnionMatchTip);
        m_MatchKnockoutMapBtn.SetActive(false);
        m_CoundDownContainer.SetActive(false);
        OnTeamMemberChanged();
    }

    public void SetInfo(HttpResponseUnionMatchRoomInfo info)
    {
        mRoomInfo = info;
        // FindIndex gives -1 when the player's guild isn't among the groups; Math.Max turns that
        // into 0, so the first group takes the front tile.
        int mine = Math.Max(0, Array.FindIndex(info.groups ?? [], static each => LocalDataCenter.IsMyUnion(each.unionInfo?.unionID ?? 0)));
        foreach ((int i, KnockoutUnionItem tile) in m_UnionItems.Index())
        {
            // The player's guild moves to the front and the groups before it shift back by one:
            // with mine at 2, the tiles 0, 1, 2, 3 show the groups 2, 0, 1, 3.
            tile.SetInfos(info, i == 0 ? mine : i <= mine ? i - 1 : i, i == 0);
            if (UnionMatchMainUI.HasChampion) tile.SetChampion();
        }
        bool isRematch = info.finalRounds < 0 && info.curRound >= info.maxRound + info.addRound;
        // A positive finalRounds names the round, a negative one a rematch or an added round. With
        // zero, 8 guilds of which 4 go on give " 8进4名", and fewer than 2 promoted guilds add
        // nothing.
        m_Title.Value = UnionMatchMainUI.GetMatchTypeName(info.type) + info switch
        {
            { finalRounds: > 0 } => " " + StringUtility.Format(Localization.UnionMatchRound, info.finalRounds),
            { finalRounds: < 0 } => " " + (isRematch ? Localization.UnionMatchRematch : Localization.UnionMatchAddRound),
            { curUnionNums: not 0, promoteUnionNums: >= 2 } => $" {info.curUnionNums}进{info.promoteUnionNums}名",
            _ => "",
        };
        m_TitleArea.Value = info.area == UnionMatchData.TheQueenArea ? Localization.NormalCourt : Localization.KingCourt;
        // The rematch case stands first because it outranks the type, whatever that is.
        m_CenterTips.Value = info.type switch
        {
            _ when isRematch => Localization.UnionMatchRematchTips,
            <= 0 => Localization.UnionMatchInfoUITips1,
            1 => Localization.UnionMatchInfoUITips2,
            _ => Localization.UnionMatchInfoUITips3,
        };
        // InKnockout reads the context's RoomInfo and not the parameter, so the context has to
        // hold the new info before this method is called.
        m_MatchKnockoutMapBtn.SetActive(Room.InKnockout);
        m_Progress.SetProgress(info);
        Tick();
    }

    public void OnTeamMemberChanged()
    {
        Play playing = UnionMatchRoomContext.MatchStatus == UnionMatchMainUI.Playing || Room.InBattle ? Play.WitnessButton
            : Room is { InPreliminary: true, IsCaptain: true, TeamFull: true } ? Play.StartButton : Play.Idle;
        // The end of the day or a passed finish turns the buttons off, but the effect below
        // follows the unfiltered value, so Fight can stay on while this state is Idle. Without a
        // room info the comparison with the finish is false.
        m_PlayingSt.State = Room.TodayMatchOver || UtcTimeStamp.Now > mRoomInfo?.finishTimestamp ? Play.Idle : playing;
        m_EffectSt.State = playing == Play.WitnessButton ? Mood.Fight : Mood.Calm;
        // Joining is offered only to a player outside the team while there is nothing to watch or
        // start; the manager's role then decides between the two buttons.
        bool outside = mRoomInfo != null && !Room.IsBlocked && !Room.InTeam && m_PlayingSt.State == Play.Idle;
        m_ApplyButton.Owner.SetActive(outside && !Room.IsManager);
        m_JoinButton.SetActive(outside && Room.IsManager);
    }

    public void OnApply()
    {
        m_RoomUIManager?.SetStatTips();
        // Somebody may have joined the guild since the room was entered.
        RefreshUnionMatchInfos(static () =>
        {
            if (UnionMatchInfos?.join == true) Room.Operate(new HttpRequestUnionMatchApplyBattle());
            else UILobby.Current?.ShowTips(Localization.NoEnoughtUnionActive);
        });
    }

    protected override void OnEnabled() => this.WhileShown().Every(1, 1, Tick);

    static string Duration(int seconds) => UITimeText.GetFormatTime(Math.Max(1, seconds), "");

    void Tick()
    {
        if (mRoomInfo is not { } info) return;
        OnTeamMemberChanged();
        // CheckWillCloseRoom has to run before LeadIntoKnockout and the countdown text, because
        // both read the m_Closing that it sets.
        m_CloseTips.Value = CheckWillCloseRoom(info);
        m_CenterTips.Owner.SetActive(m_CloseTips.Value == "" && !Room.KnockoutMyRoundOver);
        LeadIntoKnockout(info);
        m_CountDownTips.Value = m_Closing ? Localization.UnionMatchOver : Room.InPreliminary ? PreliminaryCountdown(info) : KnockoutCountdown(info);
        m_CountDownTips.Owner.Parent!.SetActive(m_CountDownTips.Value != "");
    }

    /// <summary>Counts the last seconds in big digits, and takes the team into the match.</summary>
    void LeadIntoKnockout(HttpResponseUnionMatchRoomInfo info)
    {
        int left = info.startTimestamp - UtcTimeStamp.Now;
        bool plays = !m_Closing && !Room.InPreliminary && !Room.KnockoutMyRoundOver && UtcTimeStamp.Now <= info.finishTimestamp;
        m_CoundDownContainer.SetActive(plays && left is >= 0 and <= c_BigDigits && Room is { TeamFull: true, InTeam: true });
        if (m_CoundDownContainer.Active) m_CoundDownEffect.SetNum(left, 0);
        // IsAwaited stays true for several seconds and Tick runs each second, so the start is
        // remembered. The same startTimestamp leads the player off once; a new one does so again.
        if (!plays || !Room.IsAwaited(left, Room.TeamFull) || m_AutoStarted == info.startTimestamp) return;
        m_AutoStarted = info.startTimestamp;
        m_RoomUIManager?.GotoMatchUI();
    }

    /// <summary>Answers what is to be said of it.</summary>
    string CheckWillCloseRoom(HttpResponseUnionMatchRoomInfo info)
    {
        int now = UtcTimeStamp.Now, close = info.finishTimestamp + CloseTimeSpan;
        // An early closing time counts only if it lies after this match's start, and it can only
        // bring the closing forward. A finish at 1000 gives 1900; an early time of 1500 makes that
        // 1500, one of 2500 leaves it at 1900.
        if (UmBasicInfo?.mRoomCloseTime is > 0 and var early && early > info.startTimestamp) close = Math.Min(close, early);
        if (info.finishTimestamp < now && now < info.summaryTime && info.summaryTime < close)
            return Localization.SummaryCountDown + Duration(info.summaryTime - now);
        // m_Closing still holds the value of the tick before, so DoClose is called on the first
        // tick past the closing time and not on each one after it. If a newer info moves that time
        // ahead, the flag falls back to false.
        if (now > close && !m_Closing) m_RoomUIManager?.DoClose();
        m_Closing = now > close;
        // With the closing at 1900 the tip starts at 1001, when 899 seconds are left. At 1900
        // itself Duration turns the zero into one second.
        return close - now is >= 0 and < CloseTimeSpan ? StringUtility.Format(Localization.RoomWillCloseSecondsFormat, Duration(close - now)) : "";
    }

    static string PreliminaryCountdown(HttpResponseUnionMatchRoomInfo info)
    {
        int now = UtcTimeStamp.Now;
        // The player's day can be over before finishTimestamp, so the status is asked before the
        // clock.
        if (Room.PreliminaryMyRoundOver)
            return info.curRound >= info.maxRound + info.addRound ? Localization.UnionMatchPreCompletedTips : Localization.PromoteFailed;
        if (now < info.startTimestamp) return Localization.UnionMatchTodayStartTime + Left(info.startTimestamp);
        if (now <= info.finishTimestamp) return Localization.UnionMatchTodayEndTime + Left(info.finishTimestamp);
        return now < info.nextStartTime ? Localization.UnionMatchTomorrowStartTime + Left(info.nextStartTime) : Localization.MatchHourTooLate;

        string Left(int end) => $"<color=\"#FFE020FF\">{Duration(end - now)}</color>";
    }

    static string KnockoutCountdown(HttpResponseUnionMatchRoomInfo info)
    {
        if (UtcTimeStamp.Now > info.finishTimestamp)
            return UtcTimeStamp.Now < info.summaryTime ? Localization.UnionMatchRoundOver : Localization.MatchHourTooLate;
        // The empty string makes Tick hide the label's parent.
        if (Room.KnockoutMyRoundOver) return UnionMatchMainUI.HasChampion ? "" : Localization.PromoteFailed;
        // Once the round runs this is negative, and its absolute value is the time since the
        // start: 90 seconds in, -90 is shown as a duration of 90.
        int left = info.startTimestamp - UtcTimeStamp.Now;
        return StringUtility.Format(left < 0 ? Localization.UnionMatchKnockoutTimeFormat
            : Localization.UnionMatchKnockoutCountDownFormat, Duration(Math.Abs(left)));
    }
}
