/*
 * Works the result panel that lies over the house and sends the requests that carry a run on or
 * end it. ShowResult sets the panel's state and labels the big button; the click handlers read
 * that state back to decide what a click means, so one button serves several cases. Reviving,
 * collecting and giving up each go to the server and hand on GoOn as the next step, which fetches
 * the records again and lets the redraw decide whether the panel returns.
 */
using GameMessages;
using RezeDoZe;
using static Game.LocalPlayerDatabase;

namespace Game;

// What lies over the house, and the three ways on from there: beat the boss, give up, or take the prizes.
public partial class DivinationActivityUI
{
    public CommonRewardPopupUI m_CommonRewardPopupUI;

    UI_ResultPageUI Result => m_MainUI.m_ResultPageUI;

    /// <summary>
    /// With a cost of 5 and no revive card this is true and ShowResult labels the button
    /// KillDiamond with 5; one card makes it false and gives KillCard, and a cost of 0 gives
    /// KillFree.
    /// </summary>
    static bool RevivesForDiamonds => m_RoomInfo.revivedCost > 0 && m_EntranceInfo.revivedCardCount < 1;

    public void ShowHideResultUI(bool show) => Result.Owner.SetActive(show);

    public void OnHelpButtonClicked() => ShowResult(DivinationEnumResultPageUIState.Help);
    public void OnGetAwardAndExitClicked() => ShowResult(DivinationEnumResultPageUIState.GiveUp);

    public void OnResultBigButtonClicked()
    {
        if (Result.State == DivinationEnumResultPageUIState.EncounterBoss) Revive();
        if (Result.State == DivinationEnumResultPageUIState.GetAward) Collect();
    }

    public void OnResultSmallButtonClicked()
    {
        if (Result.State == DivinationEnumResultPageUIState.GiveUp) Collect();
        if (Result.State is DivinationEnumResultPageUIState.Robbed or DivinationEnumResultPageUIState.EncounterBoss)
            Send(new HttpRequestDivinationActivityGiveUp(), _ => GoOn());
    }

    public void OnResultSmallButton02Clicked()
    {
        if (Result.State == DivinationEnumResultPageUIState.GiveUp) ShowHideResultUI(false);
    }

    public void OnResultCloseClicked()
    {
        if (Result.State is DivinationEnumResultPageUIState.Help or DivinationEnumResultPageUIState.WelCome) ShowHideResultUI(false);
        else Page.GoBack();
    }

    void ShowResult(DivinationEnumResultPageUIState state)
    {
        Result.State = state;
        if (state == DivinationEnumResultPageUIState.GetAward) Result.m_BigButton.Show(DivinationEnumDiviningButtonTextState.GetAndExit);
        else if (RevivesForDiamonds) Result.m_BigButton.Show(DivinationEnumDiviningButtonTextState.KillDiamond, m_RoomInfo.revivedCost);
        else Result.m_BigButton.Show(m_RoomInfo.revivedCost == 0 ? DivinationEnumDiviningButtonTextState.KillFree
            : DivinationEnumDiviningButtonTextState.KillCard);
        ShowHideResultUI(true);
    }

    /// <summary>A state that needs the result page shows it again.</summary>
    void GoOn() => ReLoadUI(() =>
    {
        // ReLoadUI runs this before it redraws, so a new state can open the panel again; hiding it
        // after the redraw would cover up that state's page.
        ShowHideResultUI(false);
        LoadResultList();
    });

    void Revive()
    {
        // Missing player info counts as zero diamonds. The check is skipped when the revival is
        // free or a card pays for it.
        if (RevivesForDiamonds && !ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, m_RoomInfo.revivedCost)) return;
        VoidCallback goOn = Opening.Guard(GoOn);
        GameHttpManager.Inst?.Send(new HttpRequestDivinationActivityRevive(), _ =>
        {
            RefreshAssetsInfo();
            goOn();
        }, null, Opening.Guard(ReLoadUI));
    }

    void Collect() => Opening.Claim(
        give => GameHttpManager.Inst?.Send(new HttpRequestDivinationActivityReceive(), answer => give(answer.awards), null, Opening.Guard(ReLoadUI)),
        GoOn, null, m_CommonRewardPopupUI);
}
