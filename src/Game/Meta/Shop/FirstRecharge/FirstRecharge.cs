using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The award for the first payment.</summary>
public static class FirstRecharge
{
    public enum Stage { Unpaid, Waiting, Collected }

    /// <summary>The servers count 0 to 2 for the older award, and 3 to 5 for the gift bag.</summary>
    public static Stage State => PlayerInfo?.firstChargeStatus switch { 0 or 3 => Stage.Unpaid, 1 or 4 => Stage.Waiting, _ => Stage.Collected };

    /// <summary>The bag for small change, while that offer stands.</summary>
    public static DirectionalGift? Offer => State == Stage.Unpaid && IsOpen(FirstRechargeGift) ? FirstRechargeGift : null;

    /// <summary>Calls whenever the state may have changed.</summary>
    public static void Listen(UIScope scope, Action draw)
    {
        scope.Listen(ref OnRechargeRecordChanged, draw);
        scope.Listen(ref OnFirstRechargeStatesChanged, draw);
        scope.Listen(ref OnPlayerInfoChanged, draw);
        scope.Listen(ref OnFirstRechargeGiftDataChanged, draw);
    }

    /// <summary>The award counts as collected only once its chest is open, so that a failure on the way loses nothing.</summary>
    /// <param name="boxID">The chest.</param>
    /// <param name="onComplete">Follows its show.</param>
    /// <param name="bought">What the payment itself has brought, which the chest shows too.</param>
    public static void Collect(int boxID, VoidCallback onComplete, params ItemInfo[] bought) => GameHttpManager.Inst?.Send(new HttpRequestReceiveFirstCharge(), _ =>
        GameHttpManager.Inst?.Send(new HttpRequestBoxOpenByTypeID { boxID = boxID, boxType = (int)BoxType.FIRSTCHANGE }, answer =>
        {
            PlayerInfo?.firstChargeStatus = 5;
            OnFirstRechargeStatesChanged.Raise();
            BoxOpenUI.Show(null, boxID, [.. answer.itemList ?? [], .. bought], () =>
            {
                RefreshPlayerInfo();
                onComplete();
            });
        }));
}
