using GameMessages;

namespace Game;

/// <summary>For trying the payment: it pays for any goods.</summary>
public class DirectionalGifTexamineUI : Component
{
    public void Buy(int itemID)
    {
        bool redPacket = itemID is >= 700001 and <= 799999;
        PaymentUtility.Buy(itemID, static _ => UILobby.Current?.ShowTips("Pay Success"),
            redPacket ? Json.Write(new RedPacketPayParam { goodsID = itemID, number = 1, message = "Test" }) : "");
    }
}
