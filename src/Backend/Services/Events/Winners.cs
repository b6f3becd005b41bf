using Game;
using GameMessages;

namespace Backend;

/// <summary>What other players have won lately in the draws of looks.</summary>
sealed class Winners : Service
{
    /// <summary>What each <see cref="CommonAwardListType"/> is about.</summary>
    static readonly DropItemType[] s_Prizes =
        [DropItemType.Cloth, DropItemType.HangWidget, DropItemType.Skin, DropItemType.Decoration, DropItemType.Decoration, DropItemType.Skin];

    public HttpResponseAwardList List(HttpRequestAwardList request)
    {
        DropItemType kind = s_Prizes[Math.Clamp(request.type, 0, s_Prizes.Length - 1)];
        ItemInfo[] prizes = Luck.ForGood(kind, LocalResources.DropItemTable.Select(static item => item.TypeId));
        return new()
        {
            infos = [.. Luck.Winners(World, $"notice {request.type}", prizes).Select(static winner => new AwardInfo
            {
                roleId = (int)winner.roleID, playerName = winner.roleName, itemIDs = [Luck.Item(winner.itemID)],
            })],
        };
    }
}
