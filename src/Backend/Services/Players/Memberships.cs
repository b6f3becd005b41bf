using GameMessages;

namespace Backend;

/// <summary>Who pays for a membership of the game hall's platform: seasoned players, and every fourth of the invented people.</summary>
sealed class Memberships : Service
{
    public HttpResponseBlueVip Own(HttpRequestBlueVip request) => new() { info = Of(Me) };

    public HttpResponseBlueVipBatch Others(HttpRequestBlueVipBatch request) =>
        new() { roleIDs = request.roleIDs ?? [], infos = Array.ConvertAll(request.roleIDs ?? [], roleID => Of(roleID, request.pfID)) };

    public override void AddSampleData() => Me.isHallMember = true;

    public static BlueVipInfo Of(Account account) =>
        new() { pfID = (int)account.platform, isVip = account.isHallMember && account.ComesFromHall, vipLevel = account.isHallMember ? 1 : 0 };

    static BlueVipInfo Of(uint roleID, int platform) => People.RoleIDs.Contains(roleID) && roleID % 4 == 0
        ? new() { pfID = platform, isVip = true, isYearVip = roleID % 8 == 0, vipLevel = (int)(roleID % 7) + 1 } : new() { pfID = platform };
}
