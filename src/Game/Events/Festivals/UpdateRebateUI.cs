/*
 * Shows the rebate that the servers work out for the player's skins and lets the player claim it.
 * OnEnterUI draws empty values and requests the real ones; currInfo is set once they arrive, and
 * Receive does nothing without it. A failure of either request closes the popup.
 */
using GameMessages;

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
        // ShowAwardData has just stored the blank info, which Receive would otherwise take for a
        // real one.
        currInfo = null;
        Opening.Send(new HttpRequestGetUpdateRebateInfo(), ShowAwardData, onFailure);
    }

    public void Receive()
    {
        if (currInfo is not { } info) return;
        Opening.Claim(give => GameHttpManager.Inst?.Send(new HttpRequestReceiveUpdateRebate(), _ =>
        {
            // Cleared once the answer is in, so a later click sends nothing; the local info still
            // holds the amounts to show.
            currInfo = null;
            give(Paid(info));
        }, null, Opening.Guard(onFailure)), onTaken: GoBack);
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

    /// <summary>
    /// Amounts of 0 are left out: 500 coins and 0 diamonds give a single item.
    /// </summary>
    static ItemInfo[] Paid(HttpResponseUpdateRebateInfo info) =>
        [.. SkinItems.Zip([DropItem.Coins, DropItem.Diamonds], [info.rebateGoldNum, info.rebateDiamondsNum]).Where(static item => item.itemCount > 0)];

    void onFailure()
    {
        GoBack();
        Debugger.Log("UpdateRebateUI::HttpRequestGetUpdateRebateInfo:onFailure");
    }
}
