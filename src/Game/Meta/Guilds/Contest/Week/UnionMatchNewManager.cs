/*
 * Fetches the result of a round with its awards and shows both in a popup. GetResult sends the
 * request and has Show present the answer outside a match; the popup's callback then runs GoOn,
 * which refreshes the basic info and calls GetResult again while an award is still due. All
 * callers share requestTime, which keeps requests apart.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Tells the player how a round has ended, and hands over what it has brought.</summary>
[PerLogin]
public static class UnionMatchNewManager
{
    const int requestTimeST = 60;

    static int requestTime;

    public static void GetResult(VoidCallback? onCompleteCallBack = null, VoidCallback? onFailCallBack = null)
    {
        // A call within 60 seconds of the last request returns without running either callback.
        if (UtcTimeStamp.Now < requestTime + requestTimeST) return;
        // Set before sending, so events that arrive before the answer cause no second request; a
        // failed request keeps the pause too.
        requestTime = UtcTimeStamp.Now;
        GameHttpManager.Inst?.Send(new HttpRequestUnionMatchResultAward(), answer =>
        {
            Debugger.Log("家族战战果领取" + Json.Write(answer));
            RefreshAssetsInfo();
            // The next match may have begun.
            Presentation.OutsideMatch(() => Show(answer, onCompleteCallBack));
        }, null, onFailCallBack);
    }

    /// <summary>Who is due two awards hears of the second when the first is taken.</summary>
    static void GoOn()
    {
        // Without this reset the pause would swallow the request for the second award.
        requestTime = 0;
        RefreshUnionMatchBasicInfo(static () =>
        {
            if (UmBasicInfo?.mAwardRef == true) GetResult();
        });
    }

    static void Show(HttpResponseUnionMatchResultAward answer, VoidCallback? onComplete)
    {
        // Null becomes an empty array, whose length then decides on the texts about mail and on
        // the mascot.
        ItemInfo[] awards = answer.awards ?? [];
        if (CommonRewardPopupUI.Show(null, awards, onComplete + GoOn) is not { } popup) return;
        (RewardPopupTitleType title, string line) = answer.result switch
        {
            0 => (RewardPopupTitleType.UnionMatchNewResultLose, awards.Length > 0 ? "" : Localization.GetAwardFromMail),
            1 => (RewardPopupTitleType.UnionMatchNewResultWin, Localization.UnionMatchPromotionTipsSuccess),
            2 => (RewardPopupTitleType.UnionMatchNewResultOver, StringUtility.Format(Localization.OfficialCompetitionRankResult, answer.rank)),
            _ => (RewardPopupTitleType.UnionMatchNextRound, ""),
        };
        popup.SetTitle(title);
        popup.SetTips1(line);
        popup.SetTips(answer.result == 2 && awards.Length == 0 ? Localization.OfficialCompetitionRankGetMailTips : "");
        popup.SetUnionMatchMascotState(awards.Length == 0);
        popup.EnableButton();
    }
}
