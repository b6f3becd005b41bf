/*
 * Sells three bags in a chain, where opening the next one moves the player on. A bag goes from to
 * buy to bought, received and done: OnBuyClicked, OnReceiveClicked and OnOpenNext each take it one
 * step. They write the step into m_Info with SetState, and Draw paints the page from m_Info and
 * currentIndex. RequestInfo replaces m_Info with the server's answer, and ShowChain then picks the
 * bag to stand on.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Three lucky bags for real money, each with a random number of diamonds. Opening one brings out the next.</summary>
public partial class KoiFishActivityUI : UIEventListener, IExample
{
    /// <summary>What there is to do with a bag.</summary>
    public enum BagButton { Buy, Receive, Received, Loading }

    /// <summary>What sells the first bag; the others follow.</summary>
    public const int FirstGoods = 1600002;

    // A bag's state. The first three are also those of its button.
    const int c_ToBuy = 0, c_Bought = 1, c_Received = 2, c_Done = 3;
    const int c_LastBag = 2, c_FirstTabReport = 78;

    sealed record Bag(int GoodID, string Name, string Price, string OpenNext, ConfirmType Odds);

    static readonly Bag[] s_Bags =
    [
        new(FirstGoods, "锦鲤福袋", "1元购买", "￥3\n开启吉祥福袋", ConfirmType.KoiFishActivityProbabilityUI),
        new(FirstGoods + 1, "吉祥福袋", "3元购买", "￥6\n开启臻享福袋", ConfirmType.KoiFishActivityProbabilityUI1),
        new(FirstGoods + 2, "臻享福袋", "6元购买", "", ConfirmType.KoiFishActivityProbabilityUI2),
    ];

    public Text m_Time, m_CurrentPriceTxt, m_OpenPriceTxt, m_ActiveTxt, m_ReceiveTxt, m_MostTxt;
    public string m_ActiveTxtFormat = "";
    public UIState<BagButton> m_ButtonState;
    public UIStateItem m_BGSt, m_RewardPageUISt;
    public RewardPageUI[] m_rewardPageUI;
    public UITabPage m_TabPage;

    /// <summary>Each holds a tab; the lines lead to the second and third.</summary>
    public SceneObject[] m_TabHolders;
    public SceneObject m_OpenNext, m_Line1, m_Line2;

    /// <summary>
    /// In the order of s_Bags, and empty until the first answer; Draw then returns at once, so the
    /// button stays on Loading.
    /// </summary>
    KoiFishActivityInfo[] m_Info = [];
    int currentIndex;

    public override void OnEnterUI(int param)
    {
        m_ButtonState.State = BagButton.Loading;
        m_OpenNext.SetActive(false);
        m_GotPackPanel.SetActive(false);
        m_Time.CountTo(Settings?.koiFishGiftActivityTime?.endDate ?? 0, null, static left => UITimeText.GetFormatTime(left, ""));
        PaymentUtility.RestorePay();
        RequestInfo();
    }

    public void OnTabSelect()
    {
        int index = m_TabPage.GetSelectedTabIndex();
        // Only a change is reported: ShowChain sets currentIndex before it selects the tab, so its
        // own selection doesn't count as a click.
        if (index != currentIndex) ReportClickEvent($"{c_FirstTabReport + currentIndex}");
        currentIndex = index;
        this.DrawSoon(Draw);
    }

    public void OnBuyClicked()
    {
        // Only buying checks the time of the event; OnReceiveClicked doesn't, so a paid bag can
        // still be asked for afterwards.
        if (!IsDuringActivity(Settings?.koiFishGiftActivityTime))
        {
            UILobby.Current?.ShowTips(Localization.ActivityTooLate);
            return;
        }
        // The tab may have changed when the payment comes back, so the bag is the one that was
        // pressed.
        int bag = currentIndex;
        PaymentUtility.Buy(s_Bags[bag].GoodID, _ =>
        {
            UILobby.Current?.ShowTips(Localization.BuySuccessTxt);
            SetState(bag, c_Bought);
        });
    }

    public void OnOpenNext()
    {
        int bag = currentIndex;
        Opening.OnceForScreen(new HttpRequestOpenNextKoiFish(), _ =>
        {
            // ShowChain counts the done bags, so this has to be set before it.
            SetState(bag, c_Done);
            ShowChain();
        });
    }

    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(s_Bags[currentIndex].Odds, null, null, null);

    void RequestInfo() => Opening.Send(new HttpRequestKoiFishActivityInfo(), answer =>
    {
        m_Info = answer.info ?? [];
        ModuleStatusTip.Inst?.RefreshStatus();
        ShowChain();
    });

    void SetState(int bag, int state)
    {
        m_Info.ElementAtOrDefault(bag)?.buyState = state;
        this.DrawSoon(Draw);
    }

    /// <summary>Goes to the first bag that isn't done. On the first one there are no tabs, except in a build that is being reviewed.</summary>
    void ShowChain()
    {
        // Counts the done bags at the start of the chain: states 3, 2, 0 give 1, the second bag.
        // With all three done the count is 3, held at the last index 2.
        currentIndex = Math.Min(c_LastBag, m_Info.TakeWhile(static bag => bag.buyState == c_Done).Count());
        // At index 1 the first two tabs show and the third stays hidden; at index 0 none do.
        foreach ((int i, SceneObject holder) in m_TabHolders.Index()) holder.SetActive(Settings?.isTexamine == true || currentIndex > 0 && i <= currentIndex);
        m_TabPage.SetSelectedTabIndex(currentIndex);
        this.DrawSoon(Draw);
    }

    void Draw()
    {
        if (m_Info.ElementAtOrDefault(currentIndex) is not { } bag) return;
        bool hasNext = currentIndex < c_LastBag;
        // Done is 3, the same number as Loading, so the clamp shows a done bag as Received.
        m_ButtonState.State = (BagButton)Math.Clamp(bag.buyState, c_ToBuy, c_Received);
        m_BGSt.State = m_RewardPageUISt.State = currentIndex;
        m_OpenNext.SetActive(bag.buyState == c_Received && hasNext);
        if (hasNext)
            foreach (UIStateImage icon in m_NextBagIcons) icon.State = currentIndex;
        (m_CurrentPriceTxt.Value, m_OpenPriceTxt.Value) = (s_Bags[currentIndex].Price, s_Bags[currentIndex].OpenNext);
        // The same count fills both texts: OnReceiveClicked overwrites it with the diamonds found,
        // and the parent of m_MostTxt is hidden from then on.
        m_ReceiveTxt.Value = m_MostTxt.Value = $"{bag.count}";
        m_MostTxt.Owner.Parent?.SetActive(bag.buyState < c_Received);
        m_ActiveTxt.Value = hasNext ? StringUtility.Format(m_ActiveTxtFormat, s_Bags[currentIndex + 1].Name) : Localization.KoiFishLastBag;
        m_Line1.SetActive(m_TabHolders[1].ActiveSelf);
        m_Line2.SetActive(m_TabHolders[2].ActiveSelf);
        for (int i = 0; i < s_Bags.Length; i++)
        {
            m_TabPage.m_Buttons[i].Owner.Scale = new(i == currentIndex ? 1.2f : 1);
            if (i == currentIndex) m_rewardPageUI[i].StartRequestRewards();
            else m_rewardPageUI[i].StopRequestRewards();
        }
    }

    void IExample.ShowExample() => Array.ForEach(m_rewardPageUI, static list => list.RequestRewards());

    IEnumerable<ExampleState> IExample.States =>
    [
        new("received", () => Pretend(c_Done, c_Received)) { MadeUp = true },
        new("last", () => Pretend(c_Done, c_Done, c_Bought)) { MadeUp = true },
        new("new-bag", ShowNewBag) { MadeUp = true },
    ];

    /// <summary>
    /// States beyond the bags in m_Info are dropped by SetState, so an example needs an answer from
    /// the server first.
    /// </summary>
    void Pretend(params int[] states)
    {
        foreach ((int bag, int state) in states.Index()) SetState(bag, state);
        ShowChain();
    }
}
