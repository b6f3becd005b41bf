/*
 * Holds three dialogs of the wishing draw, each opened through ConfirmCtrl and filled in
 * ShowConfirmInfo. The first reads its state from the shared WishingDrawInfo, the second from the
 * number passed along as the confirmation's data. The last finds the player's prize among the
 * winners or falls back to the consolation, and claims it on confirmation.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The three things that bring a chance each, and which of them the player has done.</summary>
public class WishingDrwaConditionUI : Component, IConfirmDialog, IExample
{
    public enum Condition { Met, Open }

    public UIState<Condition> m_StateItem1, m_StateItem2, m_StateItem3;

    public void ShowConfirmInfo(Confirmation info)
    {
        // Without draw info the tip appears and the dialog is still filled, from a factor of 0, so
        // all three conditions show as Open.
        if (WishingDrawInfo == null) UILobby.Current?.ShowTips("活动未开启~");
        Show(WishingDrawInfo?.factor ?? 0);
    }

    /// <summary>A decimal digit for each, the first in the units.</summary>
    void Show(int factor)
    {
        foreach (UIState<Condition> condition in (UIState<Condition>[])[m_StateItem1, m_StateItem2, m_StateItem3])
        {
            // Takes the lowest digit, then drops it. With 101 the digits come out as 1, 0, 1: the
            // first and third are Met, the second is Open.
            condition.State = factor % 10 > 0 ? Condition.Met : Condition.Open;
            factor /= 10;
        }
    }

    void IExample.ShowExample() => Show(101);
}

/// <summary>Says that no chance is left.</summary>
public class WishingDrawCountEndUI : Component, IConfirmDialog, IExample
{
    public const int NoChance = 0, LastChanceUsed = 1;

    public UIStateItem m_StateUI;

    public static void Show(int state) => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.WishingDrawCountEndUI, state, null, null);

    /// <summary>
    /// Data that is missing or no int counts as NoChance.
    /// </summary>
    public void ShowConfirmInfo(Confirmation info) => m_StateUI.State = info.Data as int? ?? NoChance;

    IEnumerable<ExampleState> IExample.States => [new("last", () => m_StateUI.State = LastChanceUsed)];
}

/// <summary>Hands over what a past draw brought: the prize, or something for having joined.</summary>
public class ReceiveWishingDrawAwardUI : UIEventListener, IConfirmDialog, IExample
{
    public enum Outcome { Won, Consoled }

    public UIState<Outcome> m_StateUI, m_BtnTextState;
    public Text m_ReceiveText, m_ReceiveNomalText;
    public DropItemUI m_Award;
    public CommonRewardPopupUI m_RewardPopupUI;

    ItemInfo? m_AwardItem;

    public void ShowConfirmInfo(Confirmation info) => ShowAward();

    void ShowAward()
    {
        WishingDrawWinnerData? winner = null;
        bool won = IsWishingDrawLuckyRole(LocalDataCenter.MyRoleID, ref winner);
        // A loser gets joinAward. If neither source yields an item, nothing is filled in and only
        // the error is logged.
        if ((won ? winner!.item : WishingDrawInfo?.joinAward) is { } award) Show(award, won);
        else Debugger.LogError($"许愿抽奖服务器返回有奖励未领取，但中奖列表与安慰奖里均没有相应的奖励，角色ID:{LocalDataCenter.MyRoleID}");
    }

    public void OnConfirmClick()
    {
        // Taken before the request, as the fallback for an answer that lists no items.
        ItemInfo[] offered = m_AwardItem == null ? [] : [m_AwardItem];
        Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestReceiveWishingDrawAward(), answer =>
        {
            // Asks for the draw info anew, since the award no longer waits once it is claimed.
            OnWishingDrawInfo();
            give(answer.items is { Length: > 0 } granted ? granted : offered);
        }), popup: m_RewardPopupUI);
        // Runs right after the claim is started, without waiting for the answer.
        Owner.Get<UIPopup>()?.GoBack();
    }

    void Show(ItemInfo award, bool won)
    {
        // Remembers the award as well as showing it, because OnConfirmClick reads it later.
        m_Award.SetInfo(m_AwardItem = award);
        m_StateUI.State = m_BtnTextState.State = won ? Outcome.Won : Outcome.Consoled;
        m_ReceiveText.Value = StringUtility.Format(Localization.ReceiveWishingDrawAwardStr, WishingDrawUI.NameOf(award));
        m_ReceiveNomalText.Value = StringUtility.Format(Localization.ReceiveWishingDrawAwardNomalStr, WishingDrawUI.NameOf(award));
    }

    string? IExample.Event => $"{OpenModuleType.WishingDraw}:2";
    void IExample.ShowExample() => OnWishingDrawInfo(ShowAward);
    IEnumerable<ExampleState> IExample.States => [new("won", () => Show(new() { itemID = 2, itemCount = 500 }, true)) { MadeUp = true }];
}
