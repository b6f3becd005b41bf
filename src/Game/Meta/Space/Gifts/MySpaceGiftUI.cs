/*
 * Drives the gift tab of a player's space, with other buttons and news for the own space than for
 * another's. UseOtherPlayerInfo resets the tab and passes the player to the parts that show gifts,
 * then MarkDirty has the values requested and ResponseGiftValue fills in texts, red points, top
 * givers, news and ranking. The values arrive through MyGiftValueInfo, not as an argument. While
 * shown, the tab asks again when a gift was sent or the module status was refreshed.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The gifts of a space: what its player has given and received, and from whom.</summary>
public class MySpaceGiftUI : MySpaceTabPage
{
    const float c_Fade = .2f;

    public HeadItem[] m_WeekRankItem;
    public Text m_GiftValueText, m_GiftLevelText, m_CharmValueText, m_CharmLevelText;

    /// <summary>Of the own space.</summary>
    public SceneObject m_GiftBtn, m_CharmBtn, m_ShopBtn, m_GiftBagBtn, m_CharmUpArrow, m_SendGiftRedPoint, m_ReciveGiftRedPoint;
    public UIDataBinder m_MySpaceGiftNews;

    /// <summary>Of another's.</summary>
    public SceneObject m_SendGiftBtn, m_SendGiftButton;
    public MySpaceGiftOtherGiftNews m_OtherSpaceGiftNews;

    public SceneObject m_EmptyTips, m_NoEmpty, m_BlockBtn;
    public CanvasGroup m_MainInfos, m_GiftRankUI;
    public MySpaceGiftAniManager m_GiftAniManager;
    public MySpaceGiftPageUI m_MySpaceGiftPageUI;
    public MySpaceSendGiftChooseUI m_MySpaceSendGiftChooseUI;
    public MySpaceGiftBagUI m_MySpaceGiftBagUI;
    public SceneObject m_CommonStoreUI;

    string PlayerName => ShownInfo?.publicInfo?.name ?? "";

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        ResetState();
        foreach (SceneObject own in new[] { m_GiftBtn, m_CharmBtn, m_ShopBtn, m_GiftBagBtn }) own.SetActive(IsMine);
        m_SendGiftBtn.SetActive(!IsMine);
        m_SendGiftButton.SetActive(!IsMine);
        // This also lifts the pause that an open ranking had put on the show, since SetPlayerID
        // ends with StopAnimation(false).
        m_GiftAniManager.SetPlayerID(PlayerID);
        m_MySpaceGiftPageUI.SetPlayerID(PlayerID, PlayerName);
        MarkDirty();
    }

    /// <summary>
    /// Each call ends the scope of the one before, so calls in quick succession, as from
    /// UseOtherPlayerInfo and OnEnabled, come down to one request.
    /// </summary>
    public void MarkDirty() => this.RenewScope().After(0, RequestGiftValueInfo);

    public void OnClickSendGiftBtn() => MySpaceSendGiftChooseUI.ShowSendGiftChooseUI(m_MySpaceSendGiftChooseUI, PlayerID, PlayerName);
    public void OnClickGiftBagBtn() => MySpaceGiftBagUI.ShowGiftBagUI(m_MySpaceGiftBagUI);
    public void OnClickCommonStoreUI() => UILobby.Show<CommonStoreUI>(m_CommonStoreUI)?.Init(CommonStoreType.Gift, MyGiftScore, -1, 1);

    public void OnClickGiftRankBtn(bool expand)
    {
        (CanvasGroup coming, CanvasGroup going) = expand ? (m_GiftRankUI, m_MainInfos) : (m_MainInfos, m_GiftRankUI);
        SetBlockBtn(true);
        coming.Owner.SetActive(true);
        // An open ranking pauses the show of gifts, and closing it lets the show go on.
        m_GiftAniManager.StopAnimation(expand);
        coming.FadeTo(1, c_Fade);
        // The view that leaves is switched off only when its fade is over. The block is lifted at
        // the same moment, so that a press can't start the opposite fade halfway.
        going.FadeTo(0, c_Fade).OnComplete(() =>
        {
            going.Owner.SetActive(false);
            SetBlockBtn(false);
        });
    }

    /// <summary>Keeps presses from the tab while something moves.</summary>
    public void SetBlockBtn(bool active) => m_BlockBtn.SetActive(active);

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, MarkDirty);
        // After a gift sent by the player the show is fetched anew from index 0. The gifts heard
        // of through ListenForGifts below only call Renew, which leaves a show that already holds
        // gifts alone.
        shown.Listen(ref OnSendGiftSuccess, _ =>
        {
            m_GiftAniManager.SetPlayerID(PlayerID);
            m_MySpaceGiftPageUI.Renew();
            MarkDirty();
        });
        ListenForGifts(() =>
        {
            m_GiftAniManager.Renew();
            m_MySpaceGiftPageUI.Renew();
        });
        MarkDirty();
    }

    void ResetState()
    {
        SceneObject[] hidden =
        [
            m_BlockBtn, m_CharmUpArrow, m_EmptyTips, m_NoEmpty, m_SendGiftRedPoint, m_ReciveGiftRedPoint, m_MySpaceGiftNews.Owner, m_OtherSpaceGiftNews.Owner,
            m_GiftRankUI.Owner,
        ];
        foreach (SceneObject part in hidden) part.SetActive(false);
        m_MySpaceGiftNews.Owner.GetBelow<UIDataScrollView>(inactiveToo: true)?.ClearItems();
        m_GiftAniManager.m_MySpaceGiftWindowUI.ShowFirst();
        m_GiftRankUI.Owner.Get<MySpaceGiftRankUI>()!.Clear();
        m_GiftValueText.Value = m_CharmValueText.Value = m_GiftLevelText.Value = m_CharmLevelText.Value = "";
        // Fades are killed before the alphas are set, or one still running from the last visit
        // would go on changing them. The block that such a fade would have lifted is already
        // hidden by the list above.
        m_MainInfos.Owner.KillTweens();
        m_GiftRankUI.Owner.KillTweens();
        (m_MainInfos.Alpha, m_GiftRankUI.Alpha) = (1, 0);
        m_MainInfos.Owner.SetActive(true);
    }

    /// <summary>
    /// The answer is guarded by the renewed scope, so one to an earlier request isn't drawn over a
    /// player who was switched to meanwhile.
    /// </summary>
    void RequestGiftValueInfo() => RefreshMyGiftValueInfo(PlayerID, 1, this.RenewScope().Guard(ResponseGiftValue));

    void ResponseGiftValue()
    {
        // Without values the tab keeps what it shows, which after ResetState is empty texts.
        if (MyGiftValueInfo is not { } values) return;
        m_GiftValueText.Value = StringUtility.FormatAmount(values.giveGiftValue);
        m_CharmValueText.Value = StringUtility.FormatAmount(values.charmValue);
        m_GiftLevelText.Value = $"{GiftLevels.CaculateLevel(GiftValueType.GiveGift, values.giveGiftValue)}";
        m_CharmLevelText.Value = $"{GiftLevels.CaculateLevel(GiftValueType.Charm, values.charmValue)}";
        m_SendGiftRedPoint.SetActive(IsMine && ModuleStatusTip.Inst?.GetRedPoint(ModuleType.SEND_GIFT_NEW_HEAD_BOX, 0) == true);
        m_ReciveGiftRedPoint.SetActive(IsMine && ModuleStatusTip.Inst?.GetRedPoint(ModuleType.RECEIVE_GIFT_NEW_HEAD_BOX, 0) == true);
        if (IsMine)
        {
            ModuleStatusTip.Inst?.See(ModuleType.NEW_GIFTS);
            // It stays for this visit: news of anything else has the values asked for again.
            if (GetMyPreCharmValue() < values.charmValue) m_CharmUpArrow.SetActive(true);
            // Saving comes after the comparison, which needs the value from last time. With 100
            // saved and 130 received the arrow appears and 130 is saved; a second answer of 130
            // then changes nothing.
            SaveMyPreCharmValue(values.charmValue);
        }
        ShowTopGivers(values.playerInfo ?? []);
        ShowNews(values.charmValue);
        // The ranking reads its values and numbers of givers from the player's info, so the fresh
        // ones are written there before it is handed over. Without that info the ranking isn't
        // set.
        if (ShownInfo is not { } player) return;
        (player.totalReceiveGiftValue, player.totalGiftGiver) = (values.totalReceiveGiftValue, values.totalGiftGiver);
        (player.weekReceiveGiftValue, player.weekGiftGiver) = (values.weekReceiveGiftValue, values.weekGiftGiver);
        m_GiftRankUI.Owner.Get<MySpaceGiftRankUI>()!.SetPlayerInfo(PlayerID, player);
    }

    void ShowTopGivers(HeadInfo[] givers)
    {
        m_EmptyTips.SetActive(givers.Length == 0);
        m_NoEmpty.SetActive(givers.Length > 0);
        foreach ((int place, HeadItem slot) in m_WeekRankItem.Index())
        {
            slot.Owner.SetActive(place < givers.Length);
            // A slot past the last giver gets null here instead of failing on the index. With 3
            // givers and 5 slots that is so for the last 2, which the line above has hidden.
            slot.SetInfo(givers.ElementAtOrDefault(place));
        }
    }

    void ShowNews(int charm)
    {
        m_MySpaceGiftNews.Owner.SetActive(IsMine);
        m_OtherSpaceGiftNews.Owner.SetActive(!IsMine);
        if (IsMine) m_MySpaceGiftNews.Args = CommonDataCollection.Of("roleID", PlayerID).With("charm", charm);
        else m_OtherSpaceGiftNews.SetPlayerID(PlayerID);
    }
}
