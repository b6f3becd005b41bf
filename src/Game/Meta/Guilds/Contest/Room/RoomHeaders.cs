/*
 * Drives the heads of the two kinds of match room. SetInfo is the way into both: it keeps the
 * info, fills the widgets and starts a tick each second in a renewed scope, so that repeated calls
 * don't pile up ticks. The tick derives its text from the clock and, once the closing time has
 * passed, ends itself and calls the shared LeaveRoom.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A room's head for one day of the preliminary. Ten minutes after that day it leads back to the contest's page.</summary>
public class UnionMatchPreliminaryUI : Component, IExample
{
    const int c_Rounds = 5, c_StaysOpen = 600;

    public Text m_CurRank, m_CurScore, m_CountDownTips;
    public UnionBaseItem m_UnionItem;
    public PreliminaryProgress m_Progress;

    UnionMatchPreliminary m_Info = new();

    public static void LeaveRoom()
    {
        UILobby.Current?.GoHome(true);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.UnionMatch);
    }

    public void SetInfo(UnionMatchPreliminary info)
    {
        (m_Info, m_CurRank.Value, m_CurScore.Value) = (info, $"{info.curRank}", $"{info.curScore}");
        m_UnionItem.SetInfo(PlayerInfo?.curUnionID ?? 0, PlayerInfo?.curUnionName, PlayerInfo?.curUnionIcon);
        m_Progress.SetInfo(info.curRound, info.cups);
        this.RenewScope().Every(0, 1, UpdateCountDown);
    }

    void IExample.ShowExample() => SetInfo(new() { finishTimestamp = UtcTimeStamp.Now + 1500, curScore = 190, curRank = 12, curRound = 3, cups = [1, 3, 2] });

    void UpdateCountDown()
    {
        // With left at -480, closes is 120, and the room shuts in two minutes. The closing text
        // can also come before the day's end, as soon as curRound is past c_Rounds.
        int left = m_Info.finishTimestamp - UtcTimeStamp.Now, closes = left + c_StaysOpen;
        if (m_Info.curRound <= c_Rounds && left > 0)
            m_CountDownTips.Value = StringUtility.Format(Localization.UnionMatchPreCountDownFormat, UITimeText.GetFormatTimeMinuteSecond(left));
        else if (closes >= 0) m_CountDownTips.Value = (m_Info.curRound <= c_Rounds ? Localization.UnionMatchPreFinishedTips
            : Localization.UnionMatchPreCompletedTips) + ","
            + StringUtility.Format(Localization.RoomWillCloseSecondsFormat, closes > UITimeText.minute ? UITimeText.GetMinutePure(closes) + Localization.Minute
                : UITimeText.GetFormatTimeMinuteSecond(closes));
        else
        {
            // Ends the tick first, or it would call LeaveRoom again each second.
            this.RenewScope();
            LeaveRoom();
        }
    }
}

/// <summary>A room's head for the knockout: the player's guild between its opponents, and the seconds to their match.</summary>
public class UnionMatchKnockoutUI : Component, IExample
{
    const int c_BigDigits = 10, c_StaysOpen = 30;

    public Text m_Title, m_CountDownTips, m_CoundDownEffect;
    public KnockoutUnionItem m_MyUnionItem, m_LeftUnionItem, m_RightUnionItem;

    public UIState<Match> m_VSState;
    public PreliminaryProgress m_Progress;

    UnionMatchKnockout m_KnockoutInfo = new();
    VoidCallback? m_OnAutoStartCallback;
    /// <summary>
    /// 0 until a tick finds the own round over.
    /// </summary>
    int m_RoomCloseTimestamp;

    public enum Match { Before, Running }

    public KnockoutUnion? MyUnion => m_KnockoutInfo.groups?.FirstOrDefault(static guild => LocalDataCenter.IsMyUnion(guild.unionInfo.unionID));
    /// <summary>
    /// The opponent with the lower rank number stands left and the other right: ranks 3 and 10 give
    /// 3 left and 10 right. With two guilds the right place stays empty, and with one both do.
    /// </summary>
    public KnockoutUnion? LeftUnion => m_KnockoutInfo.groups?.Length >= 2 ? Others.MinBy(static guild => guild.preliminaryRank) : null;
    public KnockoutUnion? RightUnion => m_KnockoutInfo.groups?.Length == 3 ? Others.MaxBy(static guild => guild.preliminaryRank) : null;

    /// <summary>
    /// Doesn't test groups for null, so callers check its length first, as LeftUnion and RightUnion
    /// do.
    /// </summary>
    IEnumerable<KnockoutUnion> Others => m_KnockoutInfo.groups.Where(guild => guild != MyUnion);

    public void SetInfo(UnionMatchKnockout info, VoidCallback? onAutoStart)
    {
        (m_KnockoutInfo, m_OnAutoStartCallback, m_Title.Value) = (info, onAutoStart, LocalResources.GetUnionMatchInfo(info.round)?.Name);
        // The groups are recast as a room's answer so that the tiles can use SetInfos. The order
        // is that of the tiles, the own guild first; a missing opponent becomes an entry without a
        // guild, which is drawn vacant. Type 2 gives such a tile the text for an opponent still to
        // be announced, unless the room is blocked.
        HttpResponseUnionMatchRoomInfo room = new()
        {
            type = 2,
            groups = [.. new[] { MyUnion, LeftUnion, RightUnion }.Select(static guild =>
                new GameMessages.UnionMatchInfo { unionInfo = guild?.unionInfo!, rank = guild?.preliminaryRank ?? 0, curScore = guild?.curScore ?? 0 })],
        };
        foreach ((int i, KnockoutUnionItem tile) in new[] { m_MyUnionItem, m_LeftUnionItem, m_RightUnionItem }.Index()) tile.SetInfos(room, i, i == 0);
        // There is one score for each round played, so their number is the progress.
        m_Progress.SetInfo(info.scores?.Length ?? 0, info.scores);
        this.RenewScope().Every(0, 1, UpdateCountDown);
    }

    /// <summary>
    /// The own guild is put in front, so that DistinctBy drops its second entry and not this one,
    /// and Take can't cut it off.
    /// </summary>
    void IExample.ShowExample() => this.WhileShown().Send(new HttpRequestUnionItemList { showNeedReview = 1 }, answer => SetInfo(new()
    {
        startTimestamp = UtcTimeStamp.Now + 90, round = UnionMatchType.Knockout9In3, scores = [5, 3],
        groups = [.. answer.unionItemList.Select(static each =>
            new UnionBaseInfo { unionID = each.unionInfo.id, name = each.unionInfo.name, icon = each.unionInfo.icon })
            .Prepend(new() { unionID = PlayerInfo!.curUnionID, name = PlayerInfo.curUnionName, icon = PlayerInfo.curUnionIcon })
                .DistinctBy(static guild => guild.unionID).Take(3)
            .Select(static (guild, i) => new KnockoutUnion { unionInfo = guild, preliminaryRank = 3 + 4 * i, curScore = 8 - i })],
    }, null));

    void UpdateCountDown()
    {
        (UnionMatchRoomContext room, int now) = (UnionMatchRoomContext.Inst, UtcTimeStamp.Now);
        int left = m_KnockoutInfo.startTimestamp - now;
        if (room.IsAwaited(left, !room.KnockoutMyRoundOver))
        {
            m_OnAutoStartCallback.Raise();
            // Cleared after use, so that a later tick can't start the match a second time.
            m_OnAutoStartCallback = null;
        }
        // At 0 the match still counts as ahead; it runs from -1 on.
        m_VSState.State = left < 0 && !room.KnockoutMyRoundOver ? Match.Running : Match.Before;
        m_CoundDownEffect.Value = left is >= 0 and < c_BigDigits && !room.KnockoutMyRoundOver ? $"{left}" : "";
        // After the start the same figure counts upwards: -75 is shown as 75 seconds.
        m_CountDownTips.Value = StringUtility.Format(left < 0 ? Localization.UnionMatchKnockoutTimeFormat : Localization.UnionMatchKnockoutCountDownFormat,
            UITimeText.GetFormatTimeMinuteSecond(Math.Abs(left)));
        if (!room.KnockoutMyRoundOver) return;
        // Set once, so the 30 seconds run from the tick that first saw the round over and are not
        // pushed on by later ones.
        if (m_RoomCloseTimestamp == 0) m_RoomCloseTimestamp = now + c_StaysOpen;
        m_CountDownTips.Value = Localization.MatchOverTips + ","
            + StringUtility.Format(Localization.RoomWillCloseSecondsFormat, m_RoomCloseTimestamp - now + Localization.Second);
        // When both are equal the text still shows 0 seconds; the room is left on the next tick.
        if (now <= m_RoomCloseTimestamp) return;
        this.RenewScope();
        UnionMatchPreliminaryUI.LeaveRoom();
    }
}
