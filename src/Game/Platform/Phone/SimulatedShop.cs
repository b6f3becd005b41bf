using VARizaHall;
using static Game.AndroidSDKAdapter;

namespace Game;

/// <summary>How the simulated phone plays a shop's kit.</summary>
/// <param name="OrderAt">Which argument of "Payment" names the order.</param>
/// <param name="Login">Its answer to a login; {0} is the account.</param>
/// <param name="ByReceipt">It doesn't tell the servers of a payment, but hands the game a receipt.</param>
public sealed record SimulatedShop(string Channel, int OrderAt = 0, string Login = "0", bool ByReceipt = false)
{
    public static readonly SimulatedShop[] All =
    [
        new(OfficialChannel),
        new(TapTapChannel),
        new(Er333Channel),
        new(HYKBChannel),
        new(HYKJChannel),
        new(HuaweiChannel, Login: "0&{0}", ByReceipt: true),
        new(VARizaChannel),
        new(TmgpChannel, OrderAt: 3, Login: "0&{0}&key&platform&platform key"),
        new(UCChannel),
        new(WdjChannel),
        new(VivoChannel, Login: "{0}"),
        new(M4399Channel, OrderAt: 2),
        new(MiChannel),
        new(MZChannel, OrderAt: 2, Login: "0&{0}&key"),
        new(OppoChannel),
        new(QihooChannel),
        new(QuickSDKChannel, OrderAt: 1),
        new(BaiduChannel, Login: "0&{0}"),
        new(DuokuChannel),
    ];

    public static SimulatedShop? Find(string channel) => Array.Find(All, shop => shop.Channel.Equals(channel, StringComparison.OrdinalIgnoreCase));

    /// <summary>The game hall knows a player by the role's id, which is how its payment host finds the order.</summary>
    public static string HallTicket => new LoginTicketResponse
    {
        loginResult = new LoginResult { openid = $"{LocalDataCenter.MyRoleID}", openkey = "key", pf = "hall" }.ToString(),
    }.ToString();
}
