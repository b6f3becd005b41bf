/*
 * Runs the showing of one pendant, from the wrapped present to the buttons. Show opens the popup
 * and sets its mode and end callback, then one of the AddItem overloads fills in the card, texts
 * and choice of button and starts Reveal, which uncovers the parts step by step. Unwrap runs the
 * same steps without waits. The button handlers close the popup through OnRuturn, and OnExitUI
 * then calls whoever waits for the end. OnEnterUI clears what the last showing left, so AddItem
 * has to come after it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Unwraps a pendant that the player has just got, says what it does, and offers what is best done with it.</summary>
public class CommonHangWidgetPopupUI : UIEventListener, IReward, IExample
{
    public CommonRewardItem m_ItemTemplate;
    /// <summary>
    /// Of m_ReplaceBtn, m_GoToWardrobeBtn and m_SellBtn, ChooseButton picks one for each pendant.
    /// m_Buttons is activated by the last step of Reveal and so also marks that the reveal is over.
    /// </summary>
    public SceneObject m_ItemPlace, m_Buttons, m_Layout, m_AlterEffect, m_ReplaceBtn, m_GoToWardrobeBtn, m_SellBtn;
    public HangWidgetUseGuide m_HangWidgetUseGuide;
    public AudioItem? m_ChargeAudio, m_AppearAudio;

    /// <summary>The skill, what a second one was changed into, how long it stays, and what the caller has to add.</summary>
    public Text m_Tips, m_Tips02, m_RenewTips, m_TipsExtra;
    public Text m_SellTip, m_SellPrice;
    public float m_InitialTweenDelay = .5f;

    VoidCallback? m_OnComplete;
    CommonRewardItem? m_Item;

    /// <summary>The pendant's skill is better than those of its kind that the player has.</summary>
    bool m_IsUp;

    /// <summary>The popup is one of several that follow each other, and offers nothing.</summary>
    bool m_Auto;
    /// <summary>
    /// Kept for the buttons, which are pressed long after AddItem has returned.
    /// </summary>
    int m_ItemID, m_SkillID;

    /// <param name="template">Null for the one that all share.</param>
    public static CommonHangWidgetPopupUI? Show(CommonHangWidgetPopupUI? template, bool auto, VoidCallback? onComplete)
    {
        // The result is null when the lobby gives no popup, so callers must check it before they
        // add an item.
        var popup = UILobby.Show<CommonHangWidgetPopupUI>(template?.Owner ?? Templates.Find(nameof(CommonHangWidgetPopupUI)));
        // OnEnterUI sets m_Auto to false, so the mode is stored only after the lobby has shown the
        // popup.
        if (popup != null) (popup.m_Auto, popup.m_OnComplete) = (auto, onComplete);
        return popup;
    }

    /// <summary>How long an item's pendant stays; empty for an item without an offer.</summary>
    public static string RenewNote(int itemID, bool exchanged)
    {
        // An item without a store offer or without a row of its own has no note, which also keeps
        // m_RenewTips hidden in ShowNotes.
        if (LocalResources.m_HangWidgetStoreTable.Find(itemID) is not { } offer || LocalResources.DropItemTable.Find(itemID) is not { } item) return "";
        if (offer.isTypeRenew < 1) return Localization.ActivityHangWidgetTips;
        string quality = RenewTickets.NameOf(item.Quality);
        int days = UITimeText.GetDay(offer.expiredTime);
        // Days are used from one full day on. When GetDay gives 0, the same time is told in hours
        // instead, so that the note never says "0 days".
        string note = days >= 1 ? StringUtility.Format(Localization.HangWidgetTimeAdd, quality, days)
            : StringUtility.Format(Localization.HangWidgetTimeAddHour, quality, UITimeText.GetHour(offer.expiredTime));
        return exchanged ? $"{Localization.OwnedStr}，{note}" : note;
    }

    /// <summary>
    /// Takes the skill from the pendant's own row: the item's TypeId leads to the HangWidgetTable,
    /// and that row to SkillID. Callers that know another skill use the overload with skillID.
    /// </summary>
    public void AddItem(ItemInfo itemInfo) => AddItem(itemInfo.itemID,
        LocalResources.HangWidgetTable.Get(LocalResources.DropItemTable.Get(itemInfo.itemID).TypeId).SkillID, itemInfo.exchangeItemID,
            itemInfo.exchangeItemCount);

    public void AddItem(int itemID, int skillID, int exchangeID, int exchangCount)
    {
        (m_ItemID, m_SkillID) = (itemID, skillID);
        Opening.TellWhoIsLedAway(new ItemInfo { itemID = itemID, exchangeItemID = exchangeID, exchangeItemCount = exchangCount });
        DropItem item = LocalResources.DropItemTable.Get(itemID);
        // Creates m_Item, which Reveal needs below. The texts must also be set before Reveal,
        // because ShowNotes leaves out those that are empty.
        AddItem(item);
        ProcessSkill(LocalResources.SkillTable.Find(skillID), LocalResources.HangWidgetTable.Get(item.TypeId));
        // An exchangeID below 1 means that nothing was exchanged, and the text stays empty.
        m_Tips02.Value = LocalResources.DropItemTable.Find(exchangeID) is { } exchanged && exchangeID >= 1
            ? StringUtility.Format(Localization.AutoExchange, exchanged.Name, StringUtility.FormatAmount(exchangCount)) : "";
        m_RenewTips.Value = RenewNote(itemID, exchangeID > 0);
        RefreshAssetsInfo();
        if (!m_Auto) ChooseButton(item.TypeId).SetActive(true);
        Reveal(m_Item!);
    }

    public void AddItem(DropItem dropItem)
    {
        // An item that is no pendant is only logged; its card is still built and shown.
        if (dropItem.Type == DropItemType.HangWidget) RefreshWardrobeNewObtain();
        else Debugger.LogError("非挂件");
        // The card of an earlier item goes first, so that a second AddItem doesn't leave two in
        // m_ItemPlace.
        m_Item?.Owner.Destroy();
        m_Item = m_ItemTemplate.Copy(m_ItemPlace);
        // Set before the card is activated, so that a tween that starts on activation already has
        // its delay.
        m_Item.Owner.Get<TweenScale>()?.m_Delay = m_InitialTweenDelay;
        m_Item.Owner.SetActive(true);
        m_Item.Owner.Get<DropItemUI>()?.SetInfo(dropItem);
        m_Item.m_QualityEffect?.Get<UIStateItem>()?.State = dropItem.ItemEffectID;
    }

    /// <summary>For who doesn't wait until the present bursts by itself.</summary>
    public void Unwrap()
    {
        // Does nothing without a card or once the buttons are out, so it may be called at any time
        // and repeatedly.
        if (m_Item != null && !m_Buttons.ActiveSelf) Reveal(m_Item, pace: 0);
    }

    public void SetTips(string tips) => m_Tips.Value = tips;
    public void SetTipsExtra(string tips) => m_TipsExtra.Value = tips;
    public void ShowLayout(bool show) => m_Layout.SetActive(show);

    public void OnRuturn() => Owner.Get<UIPopup>()?.GoBack();

    public void OnReplace()
    {
        // The popup closes at once and doesn't wait for the change. The callback is static and
        // uses nothing of this popup, so it can run after the closing.
        ChangePendantForUsing(m_ItemID, static () =>
        {
            UILobby.Current?.ShowTips(Localization.UsingSuccess);
            RefreshPlayerInfo();
        });
        OnRuturn();
    }

    public void OnGoToWardrobe()
    {
        // Looked up before OnRuturn, since closing can run the end callback, and a new showing
        // resets m_ItemID.
        DropItem? pendant = LocalResources.DropItemTable.Find(m_ItemID);
        OnRuturn();
        GarderobeUI.JumpToPage(GarderobeTabIndex.Pendant, 0, pendant);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Garderobe);
    }

    public void OnSellPendant()
    {
        // Whoever waits for the end may fill this popup anew.
        string what = $"{m_ItemID}|{m_SkillID}";
        // Closed only after the ids are in the text: item 300173 with skill 7 gives "300173|7",
        // whatever the fields hold afterwards.
        OnRuturn();
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Sell, what, null, null);
    }

    public override void OnEnterUI(int param)
    {
        // m_OnComplete is left out of this reset; it is emptied where it is called, in OnExitUI.
        foreach (SceneObject part in (SceneObject[])[m_AlterEffect, m_ReplaceBtn, m_GoToWardrobeBtn, m_SellBtn, m_Buttons, m_Layout]) part.SetActive(false);
        ShowNotes(false);
        m_Tips.Value = m_Tips02.Value = m_RenewTips.Value = m_TipsExtra.Value = "";
        m_Item?.Owner.Destroy();
        m_Item = null;
        m_ItemID = m_SkillID = 0;
        m_IsUp = m_Auto = false;
    }

    /// <summary>
    /// Taken out of the field before the call, so that it runs once and a callback that shows the
    /// popup again can store a new one.
    /// </summary>
    public override void OnExitUI() => Events.Take(ref m_OnComplete)?.Invoke();

    /// <summary>A page that covered it has ended the show.</summary>
    public override void OnComeBackUI() => Unwrap();

    void ProcessSkill(SkillInfo? skill, HangWidgetInfo pendant)
    {
        // Its colours are made for light cards.
        m_Tips.Value = StringUtility.ContentReplace(skill?.DescObtain ?? "");
        m_SellPrice.Value = StringUtility.FormatAmount(pendant.Sell);
        m_SellTip.Value = StringUtility.Format(Localization.HangWidgetBetter, pendant.Name);
        // A pendant whose row has no skill is compared with nothing and counts as better.
        SkillInfo? best = pendant.SkillID == 0 ? null : FindBestPendantSkillFromOwned(pendant.SkillID);
        // Only a higher level counts: level 3 against an owned 3 is no gain, so the sell button is
        // offered. A missing skill is no gain either if there is a best one.
        m_IsUp = best == null || skill?.SkillLevel > best.SkillLevel;
    }

    SceneObject ChooseButton(int pendantID)
    {
        if (!m_HangWidgetUseGuide.m_IsGuideComplete) return m_GoToWardrobeBtn;
        if (!m_IsUp) return m_SellBtn;
        // A better pendant can be swapped in directly if some skin already wears one with the same
        // id; otherwise the player is led to the wardrobe.
        return ArrayUtility.FindIndex(PlayerInfo?.skinRelation, worn => worn.pendantID == pendantID) >= 0 ? m_ReplaceBtn : m_GoToWardrobeBtn;
    }

    /// <param name="pace">0 skips the waits.</param>
    void Reveal(CommonRewardItem item, float pace = 1)
    {
        // Each reveal gets a new scope, so that the quick one from Unwrap takes over from the slow
        // one.
        UIScope scope = this.RenewScope();
        float time = 0;
        // The seconds are the gap after the step before, and time adds them up. The notes come at
        // .8 + .33 + 1.87 + .33 + .05 = 3.38 seconds and the buttons at 3.68, or .3 earlier with
        // m_Auto. With pace 0 each sum is 0.
        void Then(float seconds, Action step) => scope.After(time += seconds * pace, step);
        Opening.OnEnd(scope.End);
        Then(m_Auto ? .5f : .8f, () => m_AlterEffect.SetActive(true));
        Then(.33f, () => SoundManager.PlayOnce(m_ChargeAudio));
        Then(1.87f, () => item.Owner.Get<Animator>()?.Play("Open"));
        Then(.33f, () => SoundManager.PlayOnce(m_AppearAudio));
        Then(.05f, () =>
        {
            ShowNotes(true);
            item.m_QualityEffect?.SetActive(true);
        });
        Then(.1f, () => item.m_Up?.SetActive(m_IsUp));
        Then(.2f, () =>
        {
            m_Buttons.SetActive(true);
            ShowLayout(true);
        });
    }

    void ShowNotes(bool show)
    {
        // An empty note stays hidden even when notes are shown. m_TipsExtra isn't handled here, as
        // the caller fills it.
        foreach (Text note in (Text[])[m_Tips, m_Tips02, m_RenewTips]) note.Owner.SetActive(show && note.Value != "");
    }

    void IExample.ShowExample() => AddItem(new ItemInfo { itemID = 300173 });

    IEnumerable<ExampleState> IExample.States => [new("unwrapped", Unwrap)];
}
