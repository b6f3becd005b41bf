using VARizaHall;
using static Game.AndroidSDKAdapter;

namespace Game;

/// <summary>How the simulated phone plays a shop's kit.</summary>
/// <param name="OrderAt">Which argument of "Payment" names the order.</param>
/// <param name="Login">Its answer to a login; {0} is the account.</param>
/// <param name="ByReceipt">It doesn't tell the servers of a payment, but hands the game a receipt.</param>
/// <param name="Hall">The platform of the game hall that starts the game and logs its player in; empty for a shop.</param>
public sealed record SimulatedShop(string Channel, int OrderAt = 0, string Login = "0", bool ByReceipt = false, string Hall = "")
{
    /// <summary>By which the command line knows it: the two halls share a channel.</summary>
    public string Name { get; init; } = Channel;

    const string c_HallKey = "key";

    public static readonly SimulatedShop[] All =
    [
        new(OfficialChannel),
        new(TapTapChannel),
        new(Er333Channel),
        new(HYKBChannel),
        new(HYKJChannel),
        new(HuaweiChannel, Login: "0&{0}", ByReceipt: true),
        new(VARizaChannel, Hall: LocalPlayerDatabase.VARizaPid),
        new(VARizaChannel, Hall: LocalPlayerDatabase.QQZonePid) { Name = "QQZONE" },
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

    public static SimulatedShop? Find(string name) => Array.Find(All, shop => shop.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>A game hall's account is the device's own player, as with every shop.</summary>
    public static string HallTicket => new LoginTicketResponse
    {
        loginResult = new LoginResult { openid = VirtualUniqueDeviceID.ID, openkey = c_HallKey, pf = "hall" }.ToString(),
    }.ToString();

    /// <summary>What a hall starts the game with: account, its key and the platform.</summary>
    public string? StartParameters => Hall == "" ? null : $"{VirtualUniqueDeviceID.ID}&{c_HallKey}&{Hall}";
}
