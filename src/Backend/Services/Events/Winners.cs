/*
 * List answers with recent wins for one kind of draw. The type in the request picks the prizes and
 * the name of the run that holds the player's own wins. Luck.Winners supplies entries for those
 * prizes, the player's own are added, and all are sent oldest first.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What has been won lately in the draws of looks, by others and by the player.</summary>
sealed class Winners : Service
{
    public HttpResponseAwardList List(HttpRequestAwardList request)
    {
        (string? draw, ItemInfo[] prizes) = (CommonAwardListType)request.type switch
        {
            CommonAwardListType.ClothStore => (null, Luck.ForGood(DropItemType.Cloth, LocalResources.DropItemTable.Select(static item => item.TypeId))),
            CommonAwardListType.HangWidgetDown => (nameof(PendantFarewell), PendantFarewell.All),
            CommonAwardListType.DecorateUpRmbActivity => (DecorationDraws.Lever, DecorationDraws.Prizes),
            CommonAwardListType.DecorateUpLuckyActivity => (nameof(DecorationDraws), DecorationDraws.Ornaments(Me)),
            _ => (nameof(SkinDraws), SkinDraws.Prizes(World)),
        };
        // The cloth store names no run, so nothing of the player's own is added there. For the
        // other draws, wins of things outside the prize list are left out.
        IEnumerable<WheelRewardInfo> mine =
            draw == null ? [] : Me.Wins(Me.Run(draw)).Where(win => Array.Exists(prizes, prize => prize.itemID == win.itemID));
        return new()
        {
            infos = [.. Luck.Winners(World, $"notice {request.type}", prizes).Concat(mine).OrderBy(static win => win.time).Select(static win => new AwardInfo
            {
                roleId = (int)win.roleID, playerName = win.roleName, itemIDs = [Luck.Item(win.itemID)],
            })],
        };
    }
}
