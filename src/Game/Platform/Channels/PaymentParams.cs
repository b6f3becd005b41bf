namespace Game;

/// <summary>An order of the game's server, as it is handed to the shop's kit.</summary>
public record PaymentParams(string OrderID, string GoodsID, int Amount, int Count, string RoleID, string AccountName, string Balance,
    string Server, string Desc, byte[]? ResData, string TransNo, string Signature, string PayCallbackURL, string ChargePointID,
    string OrderInfo, int PlatformID, int PayTS, string extInfo)
{
    public override string ToString() =>
        $"[PaymentParams: OrderID={OrderID}, GoodsID={GoodsID}, Amount={Amount}, RoleID={RoleID}, AccountName={AccountName}, " +
        $"Balance={Balance}, Server={Server}, Desc={Desc}, ResData={ResData}, " +
        $"TransNo={TransNo}, Signature={Signature}, extInfo={extInfo}]";
}
