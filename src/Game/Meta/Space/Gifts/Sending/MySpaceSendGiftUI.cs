using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sends so many of one gift: first those that the player has, the rest for diamonds. It stays open for more.</summary>
public class MySpaceSendGiftUI : UIEventListener, IExample
{
    /// <summary>The rows of this type in the table of awards are the counts to choose from.</summary>
    const int c_SendCount = 3;

    public List<MySpaceSendGiftTimesItem> m_GiftList;
    public MySpaceGiftShowSendGiftResultUI m_MySpaceGiftShowSendGiftResultUI;
    public SceneObject m_ResultTransform, m_HadGiftNumObj;
    public MySpaceShowGiftInfoItem m_Gift;
    public Text m_PlayerNameText, m_HadGiftNumText, m_NeedDiamondsText;

    int m_SendGiftNum = 1;
    uint m_RoleID;

    /// <summary>What the same choice cost last time; null for one that wasn't sent yet.</summary>
    int? m_LastCost;

    int BoughtNum => Math.Max(0, m_SendGiftNum - GetOwnedGiftNum(m_Gift.m_GiftID));
    int NeedDiamonds => BoughtNum * MySpaceShowGiftInfoItem.RowOf(m_Gift.m_GiftID).Price;

    IEnumerable<ExampleState> IExample.States => [new("sent", () => ShowResult(m_Gift.m_GiftID, 12)) { MadeUp = true }];

    public static int GetOwnedGiftNum(int giftID) => MyOwnedGifts?.ownedGifts?.FirstOrDefault(gift => gift.giftID == giftID)?.giftNum ?? 0;

    public override void OnEnterUI(int param)
    {
        GiftAwardTableInfo[] counts = [.. LocalResources.GiftAwardTable.Where(static row => row.Type == c_SendCount)];
        foreach ((int i, MySpaceSendGiftTimesItem choice) in m_GiftList.Index()) choice.SetInfo(counts.ElementAtOrDefault(i));
        m_GiftList[0].m_Toggle.IsOn = true;
        SetSendGiftNum(m_GiftList[0].Times);
        foreach (MySpaceGiftShowSendGiftResultUI left in m_ResultTransform.GetAllBelow<MySpaceGiftShowSendGiftResultUI>()) left.OnClickStopAniBtn();
        Opening.Listen(ref OnMyOwnedGiftsChanged, UpdateCenterInfo);
        RefreshMyOwnedGifts();
    }

    public void SetGiftInfo(int giftID, uint playerID, string playerName)
    {
        (m_RoleID, m_PlayerNameText.Value) = (playerID, playerName);
        m_Gift.SetGift(giftID);
        UpdateCenterInfo();
    }

    public void SetSendGiftNum(int count)
    {
        (m_SendGiftNum, m_LastCost) = (count, null);
        UpdateCenterInfo();
    }

    /// <summary>Once the bag is empty the same button costs diamonds, so a further press asks first.</summary>
    public void OnClickSendGiftButton()
    {
        if (!ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, NeedDiamonds)) return;
        if (!(NeedDiamonds > m_LastCost)) Opening.Once(RequestSendGift);
        else ConfirmCtrl.Inst.ShowConfirmUI(StringUtility.Format(Localization.GiftBagEmpty, NeedDiamonds), Localization.MsgBoxConfirm,
            Opening.Guard(() => Opening.Once(RequestSendGift)), cancel: Localization.MsgBoxConsidering, costs: true);
    }

    void IExample.ShowExample() => SetGiftInfo(5, MySpaceSendGiftChooseUI.ExampleReceiver, "糯米团子");

    void UpdateCenterInfo()
    {
        int owned = GetOwnedGiftNum(m_Gift.m_GiftID);
        m_HadGiftNumObj.SetActive(owned > 0);
        (m_HadGiftNumText.Value, m_NeedDiamondsText.Value) = ($"{owned}", $"{NeedDiamonds}");
    }

    void RequestSendGift()
    {
        // By the time of the answer the popup may be closed, or show another choice.
        GiftBroadcastInfo gift = new()
        {
            receiverID = m_RoleID, receiverName = m_PlayerNameText.Value, giftID = m_Gift.m_GiftID, giftNum = m_SendGiftNum,
            giverInfo = LocalDataCenter.MyHeadInfo!,
        };
        (int bought, int diamonds, UIScope opening) = (BoughtNum, NeedDiamonds, Opening);
        m_LastCost = diamonds;
        GameHttpManager.Inst?.Send(new HttpRequestSendGift { requestRoleID = gift.receiverID, giftID = gift.giftID, num = gift.giftNum }, answer =>
        {
            if (!opening.Ended) ShowResult(gift.giftID, answer.myCreateGiftValue);
            RefreshAssetsInfo();
            RefreshMyOwnedGifts();
            ModuleStatusTip.Inst?.RefreshStatus();
            gift.time = UtcTimeStamp.Now;
            OnSendGiftSuccess.Raise(gift);
            TryShowFriendshipChange(gift.receiverID, gift.receiverName);
            DataAnalytics.Buy("SendGift", bought, diamonds);
        });
    }

    void ShowResult(int giftID, int growNum) => m_MySpaceGiftShowSendGiftResultUI.Copy(m_ResultTransform).SetGiftInfo(giftID, growNum);
}

/// <summary>A count to choose, and what it stands for.</summary>
public class MySpaceSendGiftTimesItem : Component
{
    public Toggle m_Toggle;
    public Image m_Icon;
    public Text m_DesText, m_NumText;

    public int Times { get; private set; } = 1;

    /// <summary>Without a row it is hidden.</summary>
    public void SetInfo(GiftAwardTableInfo? info)
    {
        Owner.SetActive(info != null);
        if (info == null) return;
        (Times, m_DesText.Value, m_NumText.Value) = (info.NeedParam, info.Name, $"{info.NeedParam}");
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(info.Icon);
    }

    public void OnToggleChanged(bool on)
    {
        if (on) Owner.GetAbove<MySpaceSendGiftUI>()?.SetSendGiftNum(Times);
    }
}

/// <summary>Acts out a gift that was just sent, with the value that it brought its giver.</summary>
public class MySpaceGiftShowSendGiftResultUI : Component
{
    public GiftStage m_GiftItems;
    public Text m_GrowNum;

    public void SetGiftInfo(int giftID, int growNum)
    {
        GiftTableInfo gift = MySpaceShowGiftInfoItem.RowOf(giftID);
        m_GrowNum.Value = $"{growNum}";
        m_GiftItems.Play(gift);
        this.After(gift.AniTime, OnClickStopAniBtn);
    }

    public void OnClickStopAniBtn() => Owner.Destroy();
}
