/*
 * Draws one chest slot and handles the taps on it. SetInfo binds the slot to a position, looks up
 * its chest and draws the lock and the chest; OnFrame then keeps the countdown current and raises
 * m_OnReady when it ends. A tap opens a ready chest through TreasureBox, or shows BoxUnLockUI for
 * one that waits or counts. Unlocking the slot itself is a separate request, and while its
 * animation plays a pending DrawLock call marks the slot as busy.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A slot for a chest. It is locked or empty, or its chest waits, counts down or is ready.</summary>
public class BoxItem : Component
{
    /// <summary>A locked slot has its pin until the player has the grade.</summary>
    public enum Lock { Unlocked, Locked }

    const float c_UnlockSeconds = 3;

    public Image m_Bg;
    public Sprite m_InitSpriteBg, m_TimeSpriteBg, m_OpenedSpriteBg;
    public BoxSprite m_Box;
    public Animator m_BoxAnimator, m_Animator;
    public Text m_BoxName, m_TimeCountDown, m_Price, m_LockText;
    public UITimeText m_CostTimeText;
    public SceneObject m_EmptyMark, m_ClickToUnlock, m_Timer, m_OpenRightNowTxt, m_Diamond, m_OpenTips, m_AdButton;

    /// <summary>Says that another chest is being unlocked.</summary>
    public SceneObject m_UnlockYet;

    public UIState<Lock> m_LockState;
    public SceneObject m_Dingzi;

    public BoxUnLockUI m_BoxUnLockInfoUI;
    public BoxOpenUI m_BoxOpenUI;

    BoxItemInfo? m_BoxItemInfo;
    BoxInfo m_BoxInfo = new();
    VoidCallback? m_OnReady;
    int m_BoxPosition;

    /// <summary>What the countdown shows; 0 while there is none.</summary>
    int m_LastSeconds;

    /// <summary>
    /// A comparison with null is false, so without PlayerInfo the grade counts as not reached.
    /// </summary>
    bool HasGrade => PlayerInfo?.bestGrade >= TreasureBox.GradeFor(m_BoxPosition);
    string GradeText => StringUtility.Format(Localization.BoxPositionGradeUnlock, LocalResources.GetGradeInfo(TreasureBox.GradeFor(m_BoxPosition)).Name);

    /// <param name="position">Which slot it is, from 0.</param>
    /// <param name="onReady">Hears when the countdown ends, since the other chests can then be unlocked.</param>
    public void SetInfo(int position, VoidCallback onReady)
    {
        // Comes first, as the lock, the grade and the check for other chests all go by the
        // position.
        m_BoxPosition = position;
        m_OnReady = onReady;
        m_BoxItemInfo = FindOneBoxListInfo(position);
        Owner.Name = $"Slot{position}";
        DrawLock();
        DrawChest();
    }

    public void ShowBoxInfo()
    {
        if (m_BoxItemInfo is not { } chest) return;
        // A ready chest is opened only while no request is under way, so a second tap does
        // nothing. The lambda keeps this chest, since SetInfo may have replaced m_BoxItemInfo by
        // the time the answer comes.
        if (!chest.CanOpen) ShowPopup(chest);
        else if (GameHttpManager.Inst is { IsIdle: true }) TreasureBox.Open(chest.boxPosition, items => OnShowItem(chest, items));
    }

    public void OnAdClicked()
    {
        // The popup is opened first because it runs the advert and sends the request that follows
        // it.
        if (TeamplayRoomUI.InTeamplayRoomUI) UILobby.Current?.ShowTips(Localization.DoNotShowAdInTeamRoomTips);
        else if (m_BoxItemInfo is { } chest) ShowPopup(chest)?.OnAd();
    }

    public void OnBoxPositonUnlockClick()
    {
        // While DrawLock is pending the slot has just been unlocked, so a further tap sends no
        // second request.
        if (!HasGrade) UILobby.Current?.ShowTips(GradeText);
        else if (!this.IsWaiting(DrawLock)) RequestBoxPositionUnlock(m_BoxPosition, HideLockUI, static () => RefreshBoxList());
    }

    protected override void OnFrame()
    {
        // The texts are rewritten only when the seconds differ from those shown. A slot without a
        // countdown has 0 here and stops at the first test.
        if (m_LastSeconds == 0 || m_BoxItemInfo is not { } chest || chest.LeftTime == m_LastSeconds) return;
        // Whoever hears m_OnReady has to call SetInfo again: DrawChest then sets m_LastSeconds to
        // 0, without which the callback would be raised again on the next frame.
        if (chest.Unlocking) DrawCountdown(chest);
        else m_OnReady.Raise();
    }

    void DrawLock()
    {
        // The lock that is just flying off is left to it.
        if (this.IsWaiting(DrawLock)) return;
        m_LockState.State = TreasureBox.IsLocked(m_BoxPosition) ? Lock.Locked : Lock.Unlocked;
        m_Dingzi.SetActive(!HasGrade);
        m_LockText.Value = HasGrade ? Localization.BoxPositionClickUnlock : GradeText;
    }

    void DrawChest()
    {
        BoxItemInfo? chest = m_BoxItemInfo;
        // A null chest matches none of the three, so an empty slot switches off all that depends
        // on them.
        bool waiting = chest is { isActive: false }, counting = chest is { Unlocking: true }, ready = chest is { CanOpen: true };
        bool blocked = TreasureBox.IsAnotherUnlocking(m_BoxPosition);
        // Ready is tested before counting, here and for the animation below.
        m_Bg.Sprite = ready ? m_OpenedSpriteBg : counting ? m_TimeSpriteBg : m_InitSpriteBg;
        m_EmptyMark.SetActive(chest == null);
        m_Bg.Owner.SetActive(chest != null);
        m_CostTimeText.Owner.Parent!.SetActive(waiting);
        // A waiting chest shows exactly one of these two marks, depending on whether another chest
        // is being unlocked.
        m_ClickToUnlock.SetActive(waiting && !blocked);
        m_UnlockYet.SetActive(waiting && blocked);
        m_Timer.SetActive(counting);
        m_OpenRightNowTxt.SetActive(counting);
        m_Diamond.SetActive(counting);
        m_AdButton.SetActive(counting && TreasureBox.CanShowAd);
        m_OpenTips.SetActive(ready);
        // Stops OnFrame for this slot unless DrawCountdown sets it again below; it stands before
        // the return so that an emptied slot is reset too.
        m_LastSeconds = 0;
        if (chest == null) return;

        // Must be set before DrawCountdown, which works out the price from it, and before
        // ShowPopup, which hands it on.
        m_BoxInfo = LocalResources.BoxTable.Get(chest.boxID);
        m_Box.SetBoxId(chest.boxID);
        m_BoxName.Value = m_BoxInfo.Name;
        // OpenCostTime is in minutes; the product is rounded because the text takes whole seconds.
        m_CostTimeText.SetTime((int)MathF.Round(m_BoxInfo.OpenCostTime * UITimeText.minute));
        m_BoxAnimator.Trigger(ready ? "TimeOut" : counting ? "OpenNow" : "Rest");
        if (counting) DrawCountdown(chest);
    }

    void DrawCountdown(BoxItemInfo chest)
    {
        m_LastSeconds = chest.LeftTime;
        m_TimeCountDown.Value = UITimeText.GetFormatTime(m_LastSeconds, "");
        m_Price.Value = NumberText.Of(TreasureBox.PriceOf(m_BoxInfo, chest));
    }

    BoxUnLockUI? ShowPopup(BoxItemInfo chest)
    {
        BoxUnLockUI? popup = UILobby.Show<BoxUnLockUI>(m_BoxUnLockInfoUI.Owner);
        popup?.SetInfo(m_BoxInfo, chest, null, disableOpen: false);
        return popup;
    }

    /// <summary>The show is a page, and would take the player out of a team's room.</summary>
    void OnShowItem(BoxItemInfo chest, ItemInfo[]? items)
    {
        if (TeamplayRoomUI.InTeamplayRoomUI) CommonRewardPopupUI.Show(null, items, null);
        else BoxOpenUI.Show(m_BoxOpenUI, chest.boxID, items, null);
    }

    void HideLockUI(HttpResponseBoxUnlockPosition answer)
    {
        Debugger.Log($"Unlocked the chest slot {answer.boxPosition}");
        m_Animator.Play("BoxUnlock");
        // Until this call runs, DrawLock returns early and taps are ignored, so a refresh in the
        // meantime can't cut the animation short. The call itself then draws the lock as it
        // stands.
        this.After(c_UnlockSeconds, DrawLock);
    }
}
