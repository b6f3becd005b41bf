using GameMessages;

namespace Backend;

/// <summary>Who pays for a membership of the game hall's platform: every fourth of the invented people.</summary>
sealed class Memberships : Service
{
    public HttpResponseBlueVip Own(HttpRequestBlueVip request) => new() { info = Of(Me.roleID, request.pfID) };

    public HttpResponseBlueVipBatch Others(HttpRequestBlueVipBatch request) =>
        new() { roleIDs = request.roleIDs ?? [], infos = Array.ConvertAll(request.roleIDs ?? [], roleID => Of(roleID, request.pfID)) };

    static BlueVipInfo Of(uint roleID, int platform) => People.RoleIDs.Contains(roleID) && roleID % 4 == 0
        ? new() { pfID = platform, isVip = true, isYearVip = roleID % 8 == 0, vipLevel = (int)(roleID % 7) + 1 } : new() { pfID = platform };
}
