/*
 * Runs a prize wheel whose spins are counted, and reminds the player of a missing address.
 * OnLottery checks the dates and the spins left, then hands Turn and ShowPrize to RunDraw as the
 * steps of a draw. Dates and count come from the shared CarnivalInfo, which ShowInfo draws again
 * when OnCarnivalInfoChanged is raised, so the page keeps no count of its own.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The carnival's wheel, whose spins are free but counted, with the lists of who has won what.</summary>
public class CarnivalUI : UIEventListener, IExample
{
    const float c_ResultDelay = .3f;

    public AudioItem m_ClickLotteryAudio;
    public Text m_OpenTimeText, m_LotteryTimesText;
    public TurnTable m_TurnTable;
    public SceneObject m_BlockButton, m_EffectIdle, m_EffectStart, m_NeedRewardAddressRedDot;
    public UIPopup m_RewardAddressUI;
    public UILobbyElement m_MatchPrefab, m_WitnessPrefab;

    /// <summary>A list for each tab.</summary>
    public RewardPageUI[] m_Pages;
    public UITabPage m_TabPage;

    public RewardPageUI ActivePage => m_Pages[m_TabPage.GetSelectedTabIndex()];

    /// <summary>
    /// Built at its first use and then kept, so the fields it takes must be set by then.
    /// </summary>
    PrizeWheel Wheel => field ??= new(m_TurnTable, m_Pages, m_BlockButton, m_EffectIdle, m_EffectStart);

    string IExample.Event => "CarnivalWheel";

    public override void OnEnterUI(int param)
    {
        // The address may have been given elsewhere. If not, the player's own list lights it again.
        m_NeedRewardAddressRedDot.SetActive(false);
        Wheel.SetEffectActive(true);
        m_TabPage.SetSelectedTabIndex(0);
        // Listening starts before the refresh below, so that its result is not missed. ShowInfo
        // draws what is already known in the meantime.
        Opening.Listen(ref OnCarnivalInfoChanged, ShowInfo);
        Opening.Listen(RewardAddressUI.OnRewardAddressSended, () => m_NeedRewardAddressRedDot.SetActive(false));
        Opening.Listen(ref OverDayChecker.OnOverDay, static () => RefreshCarnivalInfo());
        ShowInfo();
        RefreshCarnivalInfo();
        // Only once the address is known can a list tell that one is needed.
        RefreshRewardAddress(Opening.Guard(() =>
            Array.Find(m_Pages, static list => list.m_Type == RewardPageUI.Type.MyReward)?.m_OnNeedRewardAddress = OnNeedRewardAddress));
    }

    public void OnLottery()
    {
        // Without the info there are no dates or count to check, and a press during a draw is
        // dropped, so that draws don't overlap.
        if (CarnivalInfo is not { } wheel || this.IsDrawing()) return;
        if (UtcTimeStamp.Now < wheel.startTime) UILobby.Current?.ShowTips(Localization.ActivityTooEarly);
        else if (UtcTimeStamp.Now > wheel.endTime) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (wheel.remainTimes < 1) UILobby.Current?.ShowTips(Localization.LotteryTimesEmptyTips);
        else this.RunDraw(new HttpRequestWheelClick(), Wheel.SetBlockBtn, Turn, ShowPrize);
    }

    public void OnPlayAudio() => SoundManager.PlayOnce(m_ClickLotteryAudio);
    public void OnGotoMatch() => GoToMatch(m_MatchPrefab);
    public void OnGotoWitness() => GoToMatch(m_WitnessPrefab);
    public void OnAddressClick() => UILobby.Current?.Popup(m_RewardAddressUI);

    /// <summary>The selected tab lies on top, and each other one above those that follow it.</summary>
    public void OnTabChanged()
    {
        // Each tab is moved to the last place in turn, so the one moved last ends on top. False
        // sorts before true and OrderBy keeps the order of equals: with tabs 0, 1, 2 and tab 1
        // selected, the moves run 2, 0, 1.
        foreach (UITabButton tab in Enumerable.Reverse(m_TabPage.m_Buttons).OrderBy(tab => tab == m_TabPage.m_SelectedButton))
            tab.Owner.SiblingIndex = m_TabPage.m_Buttons.Count - 1;
    }

    public void OnNeedRewardAddress()
    {
        // With an address on record there is nothing to remind of, so neither dot nor tip appears.
        if (!IsRewardAddressEmpty) return;
        m_NeedRewardAddressRedDot.SetActive(true);
        UILobby.Current?.ShowTips(Localization.TipsNeedRewardAddress);
    }

    protected override void OnCreated() => m_TurnTable.LoadTurnTable(TurnTable.TableType.Carnival);

    static void GoToMatch(UILobbyElement page)
    {
        if (CheckMatchDateTime()) UILobby.Show<UILobbyElement>(page.Owner);
    }

    void ShowInfo()
    {
        // Until the info has come, the texts stay as they are.
        if (CarnivalInfo is not { } wheel) return;
        m_LotteryTimesText.Value = $"{wheel.remainTimes}";
        m_OpenTimeText.Value = new ActivityTime(wheel.startTime, wheel.endTime).Days();
    }

    void Turn(HttpResponseWheelClick answer, VoidCallback done)
    {
        // Asked for before the wheel turns, so the count of spins left may change while it is
        // still turning.
        RefreshCarnivalInfo();
        Wheel.Turn(answer.gridID, done, c_ResultDelay);
    }

    void ShowPrize(HttpResponseWheelClick answer) =>
        CommonRewardPopupUI.Show(null, [new() { itemID = answer.itemID, itemCount = answer.itemCount }], Opening.Guard(() =>
        {
            // The address form opens only for a prize whose lottery row has Entity 1, and only
            // while the address is empty. A prize without a row ends here.
            if (LocalResources.GetLotteryItem(answer.itemID, answer.itemCount) is not { Entity: 1 } || !IsRewardAddressEmpty) return;
            OnAddressClick();
            OnNeedRewardAddress();
        }));

    void IExample.ShowExample() => m_Pages[0].RequestRewards();
}
