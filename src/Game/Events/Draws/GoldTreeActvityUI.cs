/*
 * Runs a shake of the tree from the press to the coins. CheckTimes lets a press through, the
 * player confirms the price if need be, and PlayRockAnim blocks the buttons and shakes for two
 * seconds before SendRock asks the server through RunDraw. The answer goes to ShowCritEffect, and
 * then ShowRockResult shows the sum and refreshes the tree. GoldTreeInfo is the shared state:
 * RefreshUI draws from it, and runs again when it changes.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A tree that drops coins when it is shaken for diamonds. It stands in the event hall and in the store.</summary>
public class GoldTreeActvityUI : Component
{
    const int c_Coins = 1;
    const float c_ShakeSeconds = 2, c_LuckySeconds = 2;

    public Text m_TimesText, m_OnceLabel, m_OnceCost, m_MultiLabel, m_MultiCost, m_LuckyCount;
    public Animator m_Tree;
    public SceneObject m_OnceEffect, m_MultiEffect, m_CoinHeap, m_LuckySign, m_RedPoint, m_BlockBtn, m_Center, m_CoinFlyEffect;

    protected override void OnEnabled()
    {
        // A page hidden in mid-shake would still be blocked when it comes back, with its effects
        // on; this clears both.
        SetBlockBtn(false);
        this.WhileShown().Listen(ref OnGoldTreeInfoChanged, RefreshUI);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, static () => RefreshGoldTreeInfo());
        if (MyVipInfo == null) GetMyVipInfo();
        RefreshGoldTreeInfo();
    }

    public void OnOnceBtnClick()
    {
        if (CheckTimes() is { } tree) Draws.Pay(nameof(GoldTreeActvityUI), tree.oncePrice, this.WhileShown().Guard(() => PlayRockAnim(1, tree.oncePrice)));
    }

    /// <summary>
    /// A price above zero is confirmed here each time, whereas Draws.Pay asks only for the first
    /// paid shake after free ones.
    /// </summary>
    public void OnMultiBtn()
    {
        if (CheckTimes() is not { } tree || !PriceType.CanPay(PriceType.Diamonds, tree.multiplePrice)) return;
        // The day's last shake may be the free one.
        if (tree.multiplePrice == 0) OnOnceBtnClick();
        else UILobby.AskToPay(StringUtility.Format(Localization.RockGoldTreeConfirm, tree.multiplePrice, tree.multipleTimes),
            this.WhileShown().Guard(() => PlayRockAnim(tree.multipleTimes, tree.multiplePrice)), yes: Localization.MsgBoxOK);
    }

    public void OnDiamondClick()
    {
        if (PaymentUtility.CheckOpen()) JumpModuleManager.Inst?.JumpModule(OpenModuleType.DiamondStore);
    }

    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.GoldTreeProbabilityUI, null, null, null);

    void RefreshUI()
    {
        if (GoldTreeInfo is not { } tree) return;
        ModuleStatusTip.Inst?.SetValue(ModuleType.GOLD_TREE, tree.oncePrice == 0 ? 1 : 0, 0);
        m_RedPoint.SetActive(tree.oncePrice == 0);
        m_TimesText.Value = $"{tree.residueTimes}/{tree.totalTimes}";
        // A price of zero isn't enough for the free label: with no shakes left it is the usual
        // one.
        m_OnceLabel.Value = tree is { oncePrice: 0, residueTimes: > 0 } ? Localization.RockGoldTreeFree : StringUtility.Format(Localization.RockGoldTree, "1");
        m_MultiLabel.Value = StringUtility.Format(Localization.RockGoldTree, tree.multipleTimes);
        (m_OnceCost.Value, m_MultiCost.Value) = ($"{tree.oncePrice}", $"{tree.multiplePrice}");
    }

    /// <summary>The tree, if it can be shaken now.</summary>
    HttpResponseGoldTreeActivityInfos? CheckTimes()
    {
        // IsDrawing is true only once SendRock has run, so the blocker is what stops a second
        // press during the shake before it.
        if (m_BlockBtn.ActiveSelf || this.IsDrawing() || GoldTreeInfo is not { } tree) return null;
        if (tree.residueTimes > 0) return tree;
        if (IsMyVip)
            UILobby.Tell(Localization.RockGoldTreeZeroMonthCardUser);
        else
            UILobby.Ask(Localization.RockGoldTreeZeroNormalUser, OnDiamondClick, yes: Localization.BuyMonthCard);
        return null;
    }

    void PlayRockAnim(int count, int price)
    {
        SetBlockBtn(true);
        m_Tree.Play(count == 1 ? "yici" : "shici");
        (count == 1 ? m_OnceEffect : m_MultiEffect).SetActive(true);
        // The request leaves after the shake, not before; if the page is hidden by then, nothing
        // is sent.
        this.WhileShown().After(c_ShakeSeconds, () => SendRock(count, price));
    }

    /// <summary>
    /// RunDraw lifts the blocker, and with it the effects, before the last callback, so the prize
    /// opens over a resting tree. A free shake is not reported as a purchase.
    /// </summary>
    void SendRock(int count, int price) =>
        this.RunDraw<HttpResponseRockGoldTree>(answered => RockGoldTree(count, answered), SetBlockBtn, ShowCritEffect, answer =>
    {
        if (price > 0) DataAnalytics.Buy(count == 1 ? "GoldTreeSingle" : "GoldTreeMultiple", 1, price);
        ShowRockResult(answer);
    });

    void SetBlockBtn(bool show)
    {
        m_BlockBtn.SetActive(show);
        if (!show) HideAllEffect();
    }

    void ShowCritEffect(HttpResponseRockGoldTree answer, VoidCallback done)
    {
        // The callback has to be called on this path too, or the page would stay blocked while it
        // is shown.
        if (answer.critTimes < 1)
        {
            done();
            return;
        }
        m_LuckyCount.Value = StringUtility.Format(Localization.RockGoldTreeLucky, answer.critTimes);
        foreach (SceneObject sign in (SceneObject[])[m_LuckySign, m_CoinHeap])
        {
            sign.SetActive(true);
            sign.Scale = default;
            sign.ScaleTo(1, .3f).Ease(Ease.OutBack);
        }
        this.WhileShown().After(c_LuckySeconds, () => done());
    }

    void ShowRockResult(HttpResponseRockGoldTree answer)
    {
        // The counts are added whatever the item: 300 and 200 become one tile of 500 coins.
        int coins = answer.items.Sum(static item => item.itemCount);
        string sum = StringUtility.FormatAmount(coins);
        // The prize is shown even if the page is gone by then; only a running page gets the flight
        // of coins afterwards.
        CommonRewardPopupUI? popup = CommonRewardPopupUI.Show(null, Running ? this.WhileShown().Guard(OnRewardShowComplete) : null);
        if (popup?.AddDropItem(c_Coins, coins) is { } tile)
        {
            // Its name tells how many.
            tile.m_Amount?.Value = "";
            tile.m_ItemName?.Value = answer.critTimes < 1
                ? StringUtility.Format(Localization.RockGoldTreeAwardNoCtri, sum)
                : StringUtility.Format(Localization.RockGoldTreeAwardCtriTimes, answer.critTimes, sum);
        }
        RefreshGoldTreeInfo();
    }

    /// <summary>The coins fly to the page's counter.</summary>
    void OnRewardShowComplete()
    {
        if (Owner.GetAbove<UIPage>()?.Owner.GetBelow<MoneyItem>()?.m_CoinText?.Owner is not { } counter) return;
        SceneObject flight = m_CoinFlyEffect.Copy(counter);
        // The copy hangs below the counter, so it starts at m_Center and its target, the default
        // position, is the counter itself.
        flight.Position = m_Center.Position;
        flight.MoveTo(default, .8f);
        flight.ScaleTo(0, 1).Delay(.5f);
    }

    void HideAllEffect()
    {
        foreach (SceneObject effect in (SceneObject[])[m_OnceEffect, m_MultiEffect, m_CoinHeap, m_LuckySign]) effect.SetActive(false);
    }
}
