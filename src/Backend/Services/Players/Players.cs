using Engine;
using GameMessages;

namespace Backend;

/// <summary>What players are and own.</summary>
sealed class Players : Service
{
    public HttpResponsePlayerInfo Info(HttpRequestPlayerInfo request)
    {
        if (World.Account(request.requestRoleID) is not { } account) return Honours.Complete(World, request.requestRoleID, World.People[request.requestRoleID]);
        account.Refresh(World);
        Honours.Complete(World, account.roleID, account.info);
        if (account == Me) return account.info;
        HttpResponsePlayerInfo shown = Game.Json.Read<HttpResponsePlayerInfo>(Game.Json.Write(account.info))!;
        shown.phone = "";
        return shown;
    }

    /// <summary>The part of the own information that purchases change: every field that both records have.</summary>
    public HttpResponseAssetsInfo Assets(HttpRequestAssetsInfo request)
    {
        Me.Refresh(World);
        HttpResponseAssetsInfo assets = new() { ghostSkinOwned = Me.ghosts };
        foreach (var field in MemberMap.Of(typeof(HttpResponseAssetsInfo)).Fields)
            if (MemberMap.Of(typeof(HttpResponsePlayerInfo)).Field(field.Name) is { } source) field.SetValue(assets, source.GetValue(Me.info));
        assets.charmLevel = Me.Param(PublicParamType.DressLevel);
        assets.charmRank = Me.Param(PublicParamType.DressRank);
        assets.useTitleId = Me.Param(PublicParamType.UseTitle);
        return assets;
    }

    public HttpResponseRelationCount Relations(HttpRequestRelationCount request)
    {
        HttpResponsePlayerInfo info = World.Info(request.requestRoleID);
        return new()
        {
            followNum = info.followNum, fansNum = info.fansNum, friendNum = info.friendNum, flowerTotalNum = info.flowerTotalNum,
            flowerWeekNum = info.flowerWeekNum, flowerSenderNum = info.flowerSenderNum, flowerSenderWeekNum = info.flowerSenderWeekNum,
            totalReceiveGiftCount = info.totalReceiveGiftCount,
        };
    }

    public HttpResponseBatchPlayerInfo Several(HttpRequestBatchPlayerInfo request)
    {
        uint[] known = Array.FindAll(request.requestedRoleID ?? [], World.Knows);
        return new()
        {
            requestedRoleID = known, info = Array.ConvertAll(known, roleID => World.Info(roleID).publicInfo),
            status = Array.ConvertAll(known, static roleID => (int)People.Status(roleID)),
            gameMode = Array.ConvertAll(known, static _ => ClientNeeds.NoMode), subMode = new int[known.Length],
        };
    }

    public HttpResponseBatchHeadInfo Heads(HttpRequestBatchHeadInfo request) =>
        new() { heads = [.. (request.roleIDs ?? []).Where(World.Knows).Select(World.Head)] };

    public HttpResponsePlayerDetaiInfo Details(HttpRequestPlayerDetaiInfo request)
    {
        HttpResponsePlayerInfo info = World.Info(request.requestRoleID);
        int skin = info.currentSkin.skinID;
        return Photos.Fill(World, new HttpResponsePlayerDetaiInfo
        {
            description = info.description, gamePlayMode = ClientNeeds.NoMode, audioPlayNum = info.audioPlayNum, mySpaceAudio = info.mySpaceAudio,
            curDressInfo = Array.Find(info.skinRelation, relation => relation.skinID == skin) ?? new SkinRelation { skinID = skin },
            curClothID = info.currentCloth,
        }, request.requestRoleID);
    }

    public HttpResponsePlayerOnlineStatus Online(HttpRequestPlayerOnlineStatus request)
    {
        if (request.isOpenSpace == 1) Spaces.Enter(World, request.requestID);
        return new() { onlineStatus = (int)People.Status(request.requestID) };
    }
}
