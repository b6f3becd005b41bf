using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A present for coming back: diamonds and coins for the skins that the player owns.</summary>
public class UpdateRebateUI : UIEventListener, IExample
{
    public Text m_DiamondsSkinNumText, m_DiamondsText, m_GoldSkinNumText, m_GoldText;

    HttpResponseUpdateRebateInfo? currInfo;

    string IExample.Event => "UpdateRebate";

    public override void OnEnterUI(int param)
    {
        ShowAwardData(new());
        currInfo = null;
        Opening.Send(new HttpRequestGetUpdateRebateInfo(), ShowAwardData, onFailure);
    }

    public void Receive()
    {
        if (currInfo is { } info) Opening.Once(() => Opening.Send(new HttpRequestReceiveUpdateRebate(), _ => OnSuccess(info), onFailure));
    }

    public void GoBack() => Owner.Get<UIPopup>()?.GoBack();

    void ShowAwardData(HttpResponseUpdateRebateInfo info)
    {
        currInfo = info;
        m_DiamondsSkinNumText.FillIn(info.diamondsSkinNum);
        m_DiamondsText.FillIn(info.rebateDiamondsNum);
        m_GoldSkinNumText.FillIn(info.goldSkinNum);
        m_GoldText.FillIn(info.rebateGoldNum);
    }

    void OnSuccess(HttpResponseUpdateRebateInfo info)
    {
        currInfo = null;
        RefreshAssetsInfo();
        ItemInfo[] paid =
        [
            new() { itemID = DropItem.Coins, itemCount = info.rebateGoldNum },
            new() { itemID = DropItem.Diamonds, itemCount = info.rebateDiamondsNum },
        ];
        paid = Array.FindAll(paid, static item => item.itemCount > 0);
        ModuleStatusTip.GoOnAfter(() =>
        {
            if (paid.Length > 0) CommonRewardPopupUI.Show(null, paid, null);
        }, GoBack);
    }

    void onFailure()
    {
        GoBack();
        Debugger.Log("UpdateRebateUI::HttpRequestGetUpdateRebateInfo:onFailure");
    }
}
