/*
 * Adds two side entrances to the greeting chain. The result of sugar bean matches leads to the
 * recharge message and joins at TryShowUpdateRebate; the anniversary notice joins at
 * TryShowBuyMonthCard. Both go on at once when there is nothing to tell.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Further greetings that no screen starts. They lead into the others.
public partial class ModuleStatusTip
{
    /// <summary>
    /// Preference that, once true, keeps the anniversary notice from opening.
    /// </summary>
    public const string AnniversaryViewedKey = "ANIVERSARY_VIEWED";

    /// <summary>
    /// Where TryShowFlyCoin lets the coins fly; null skips that step.
    /// </summary>
    public MoneyItem? m_MoneyItem;
    public SceneObject? m_DailyMedalAwardButton;

    /// <summary>Tells what the last matches with sugar beans brought.</summary>
    public void TryShowJackpotLoseSugarBean() => Message(m_JackpotLoseSugarBean != 0, StringUtility.Format(
        m_JackpotLoseSugarBean < 0 ? Localization.LastLoseTips : Localization.LastWinTips, LocalResources.GetPlayModeName(GamePlayMode.JACKPOT),
        StringUtility.FormatAmount(Math.Abs((long)m_JackpotLoseSugarBean)), Localization.SugarBean), TryShowRechargeSuccessBox);

    public void TryShowRechargeSuccessBox() => Message(m_RechargeStatus >= 1, StringUtility.Format(Localization.RechargeSuccessFormat, m_RechargeStatus), () =>
    {
        // This also runs when no message was due, so the check is repeated to refresh assets and
        // goods only after a recharge.
        if (m_RechargeStatus >= 1)
        {
            RefreshAssetsInfo();
            RefreshGoodsStatus();
        }
        TryShowUpdateRebate();
    });

    static void Message(bool due, string text, VoidCallback next)
    {
        // Without a lobby the text is dropped, but the chain goes on.
        if (due && UILobby.Current != null) UILobby.Tell(text, next);
        else next();
    }

    public void TryShowAniversaryHisNotice()
    {
        // A missing player fails the grade comparison, so the notice is skipped.
        if (!GetPrefValue(AnniversaryViewedKey) && UILobby.Current is { IsInLobby: true, LoadModuleWaiting: false, InHome: true }
            && IsDuringActivity(Settings?.AniversaryHistoryTime) && PlayerInfo?.bestGrade >= Settings!.aniversaryHistoryGrade
            && JumpModuleManager.ToGreetWith(OpenModuleType.AniversatyHistoryNotice) is { } jump)
            jump.JumpModule(OpenModuleType.AniversatyHistoryNotice, TryShowBuyMonthCard);
        else TryShowBuyMonthCard();
    }
}
