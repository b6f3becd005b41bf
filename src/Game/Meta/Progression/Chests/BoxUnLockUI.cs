/*
 * Shows one chest and sends the requests that start its timer, shorten it, or open the chest for
 * diamonds. SetInfo binds the chest, and Draw, repeated four times a second, works out the state
 * to show from it. Starting and shortening both end in OnTimerSet, which writes the new end time
 * to the chest and the held list and tells the caller. A watched advert goes through OnAdWatched,
 * which picks one of the two.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One chest that is not ready: the player starts its timer, shortens it with an advert, or pays to open it at once.</summary>
public class BoxUnLockUI : UIEventListener, IExample
{
    public enum State { Waiting, Counting, Ready, ViewOnly }

    /// <summary>What the caller is told.</summary>
    const int c_Timing = 1, c_Opened = 2;

    /// <summary>A chest of so many minutes can be started with an advert.</summary>
    const int c_LongWait = 180;

    const string c_AdOffered = "20", c_AdWatched = "5";

    public BoxSprite m_Box;
    public Text m_BoxName, m_CoinText, m_Des, m_TimeCountDownTxt, m_AnotherUnlocking, DamondTxt;
    public UITimeText m_CostTimeTxt, m_CostTimeTxtInDisableOpen;
    public UIState<State> m_StateItem;
    public SceneObject m_AdButton, m_OneHourLabel, m_ThreeHourLabel, m_ClockEffect;
    public BoxOpenUI m_BoxOpenUI;

    /// <summary>
    /// Empty objects rather than null, so that Draw can run before SetInfo has bound a chest.
    /// </summary>
    BoxInfo m_BoxInfo = new();
    BoxItemInfo m_BoxItemInfo = new();
    IntCallback? m_OnChangeBoxIcon;
    bool m_DisableOpen, m_AdShowed;

    int Position => m_BoxItemInfo.boxPosition;

    /// <summary>A second press while the first is on its way would be refused, or paid twice.</summary>
    static bool IsIdle => GameHttpManager.Inst is { IsIdle: true };

    public override void OnEnterUI(int param)
    {
        m_OneHourLabel.SetActive(AdSDKManager.Inst.AdType == AdType.InterstitialAd);
        m_ThreeHourLabel.SetActive(AdSDKManager.Inst.AdType == AdType.RewardedVideo);
        // Repeated because the countdown, its end and the other slots change the state without
        // calling this popup.
        Opening.Every(.25f, .25f, Draw);
    }

    /// <param name="info">Its kind.</param>
    /// <param name="box">The chest in its slot.</param>
    /// <param name="onStatus">Hears 1 when its timer was started or shortened, 2 when it was opened.</param>
    /// <param name="disableOpen">It is only looked at.</param>
    public void SetInfo(BoxInfo info, BoxItemInfo box, IntCallback? onStatus, bool disableOpen)
    {
        m_BoxInfo = info;
        m_BoxItemInfo = box;
        m_OnChangeBoxIcon = onStatus;
        m_DisableOpen = disableOpen;
        m_AdShowed = false;
        m_Box.SetBoxId(info.Id);
        m_BoxName.Value = info.Name;
        m_CoinText.Value = info.CoinsRange;
        m_Des.Value = info.Desc;
        // Rounded up, so that a part of a second doesn't become 0.
        int seconds = (int)MathF.Ceiling(info.OpenCostTime * UITimeText.minute);
        m_CostTimeTxt.SetTime(seconds);
        m_CostTimeTxtInDisableOpen.SetTime(seconds);
        Draw();
        // Asked after Draw, which decides whether the button shows.
        if (m_AdButton.ActiveSelf) ReportClickEvent(c_AdOffered);
    }

    public void UnLockNow()
    {
        // Copied for the answer, since SetInfo may reset the field before it comes.
        bool ad = m_AdShowed;
        // After an advert the request goes out even while another is under way, or what the player
        // watched would be lost.
        if (!ad && !IsIdle) return;
        GameHttpManager.Inst?.Send(new HttpRequestBoxUnlock { boxPosition = Position, ad = ad }, answer =>
        {
            OnTimerSet(answer.boxPosition, answer.cdEndTimestamp, ad);
            // An advert leaves the popup open with the new countdown, which OnTimerSet has already
            // drawn.
            if (ad) return;
            UILobby.Current?.ShowTips(Localization.BoxUnlocking);
            Close();
        });
    }

    public void UnLockWithDiamond()
    {
        // Both are fixed at the press, so that the sum reported and taken off in the answer is the
        // one checked against the player's diamonds.
        int price = TreasureBox.PriceOf(m_BoxInfo, m_BoxItemInfo), boxID = m_BoxItemInfo.boxID;
        if (!IsIdle || !ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, price)) return;
        TreasureBox.Open(Position, items =>
        {
            DataAnalytics.Buy("UnlockBox", 1, price);
            // The cards tell new totals.
            PlayerInfo?.diamonds -= price;
            m_OnChangeBoxIcon?.Invoke(c_Opened);
            Close();
            BoxOpenUI.Show(m_BoxOpenUI, boxID, items, null);
        });
    }

    /// <summary>
    /// BoxItem.OnAdClicked also calls this, straight after it has opened the popup and bound the
    /// chest.
    /// </summary>
    public void OnAd()
    {
        if (TeamplayRoomUI.InTeamplayRoomUI) UILobby.Current?.ShowTips(Localization.DoNotShowAdInTeamRoomTips);
        else AdSDKManager.Inst.ShowAd(AdScene.OPEN_BOX, OnAdWatched);
    }

    void OnAdWatched()
    {
        ReportClickEvent(c_AdWatched);
        // Set before UnLockNow, which reads it to mark its request as earned by an advert; Draw
        // hides the button meanwhile.
        m_AdShowed = true;
        Draw();
        // A chest not yet started has its timer started, and one already started has it shortened.
        if (!m_BoxItemInfo.isActive) UnLockNow();
        else GameHttpManager.Inst?.Send(new HttpRequestBoxSpeedUp { boxPosition = Position }, answer =>
            OnTimerSet(answer.boxPosition, answer.cdEndTimestamp, true));
    }

    void OnTimerSet(int position, int end, bool ad)
    {
        // The held count is lowered by hand, for example from 3 to 2; a timer started without an
        // advert leaves it alone.
        if (ad) BoxListInfo?.adCntTdy -= 1;
        // Draw reads this chest, so it gets the new end directly, while the held list is updated
        // by position.
        m_BoxItemInfo.cdEndTimestamp = end;
        UpdateBoxListInfo(position, end);
        m_OnChangeBoxIcon?.Invoke(c_Timing);
        // The data and the caller are brought up to date even if the popup was closed before the
        // answer; only the redraw needs it open.
        if (!ad || Opening.Ended) return;
        // Binding the same chest again resets m_AdShowed, so that a further advert can be offered.
        SetInfo(m_BoxInfo, m_BoxItemInfo, m_OnChangeBoxIcon, m_DisableOpen);
        m_ClockEffect.Copy(m_Box.Owner);
    }

    void Draw()
    {
        // Only a chest that hasn't been started can be blocked by another.
        bool blocked = !m_BoxItemInfo.isActive && TreasureBox.IsAnotherUnlocking(Position);
        State state = State.Waiting;
        // View-only wins over everything else. A blocked chest shares the Counting state, which
        // carries the price, and the lines below swap its countdown for the note about the other
        // chest.
        if (m_DisableOpen) state = State.ViewOnly;
        else if (blocked || m_BoxItemInfo.Unlocking) state = State.Counting;
        else if (m_BoxItemInfo.CanOpen) state = State.Ready;
        m_StateItem.State = state;

        // Any counting chest qualifies, but a waiting one only from 180 minutes on, so one of 179
        // gets no button.
        bool worthAnAd = state == State.Counting || state == State.Waiting && m_BoxInfo.OpenCostTime >= c_LongWait;
        m_AdButton.SetActive(worthAnAd && TreasureBox.CanShowAd && !blocked && !m_AdShowed);
        // The widgets below are filled only for the Counting state.
        if (state != State.Counting) return;
        m_AnotherUnlocking.Owner.SetActive(blocked);
        m_TimeCountDownTxt.Owner.Parent!.SetActive(!blocked);
        if (!blocked) m_TimeCountDownTxt.Value = UITimeText.GetFormatTime(m_BoxItemInfo.LeftTime, "");
        DamondTxt.Value = NumberText.Of(TreasureBox.PriceOf(m_BoxInfo, m_BoxItemInfo));
    }

    void Close()
    {
        // An answer can arrive after the popup has ended, and GoBack would then be called once too
        // often.
        if (!Opening.Ended) Owner.Get<UIPopup>()!.GoBack();
    }

    void IExample.ShowExample() => RefreshBoxList(() => ShowFirst(static chest => !chest.isActive));

    IEnumerable<ExampleState> IExample.States =>
    [
        new("counting", () => ShowFirst(static chest => chest.Unlocking)),
        new("ready", () => ShowFirst(static chest => chest.CanOpen)),
        new("won", () => SetInfo(m_BoxInfo, m_BoxItemInfo, null, disableOpen: true)),
    ];

    void ShowFirst(Func<BoxItemInfo, bool> wanted)
    {
        // One that was opened meanwhile can only be looked at.
        BoxItemInfo? chest = BoxListInfo?.boxList.FirstOrDefault(wanted);
        // With no match the id falls back to 0, and if the table has no such row its first row is
        // shown, with an empty chest.
        SetInfo(LocalResources.BoxTable.Find(chest?.boxID ?? 0) ?? LocalResources.BoxTable[0], chest ?? new(), null, disableOpen: chest == null);
    }
}
