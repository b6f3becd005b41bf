/*
 * Answers questions about players, from the full record of one to short entries for many. Info
 * treats the asking player differently from others: their own record comes with the running match,
 * while another's loses the phone and gets the public view. The remaining methods put their
 * answers together from the account, World.Bouquets and World.Presence. Unknown numbers are left
 * out of the batch answers, and Relations counts zero for what it reads from a missing account.
 */
using Engine;
using GameMessages;

namespace Backend;

/// <summary>What players are and own.</summary>
sealed class Players : Service
{
    public HttpResponsePlayerInfo Info(HttpRequestPlayerInfo request)
    {
        uint roleID = request.requestRoleID;
        if (roleID == Me.roleID)
        {
            // The servers may have ended in the middle of a match, and this player's game may have gone on without a new login.
            if (!World.MatchServer.Matches.Any(match => !match.IsOver && match.SeatOf(roleID) != null)) JackpotPurse.SettleInterrupted(Me);
        }
        // Comes after the settling above and before the record is put together, so that the record
        // can show the results of both. A number without an account is passed over.
        World.Account(roleID)?.Refresh(World);
        HttpResponsePlayerInfo info = Honours.Complete(World, roleID, World.Bouquets.Counted(roleID));
        if (roleID == Me.roleID)
        {
            // Must come before Running is asked, or the match being left could be offered to the
            // player again.
            if (request.leavesMatch) World.MatchServer.Leave(roleID);
            // The lobby goes by this when it offers a running match after the login.
            HttpResponseExistGame running = World.MatchServer.Running(new());
            (info.inGamePlayMode, info.specialType, info.matchMode) = (running.gameMode, running.specialType, running.matchMode);
            return info;
        }
        (info.phone, info.publicInfo, info.inGamePlayMode) = ("", World.Public(roleID), World.Presence.Mode(roleID));
        return info;
    }

    /// <summary>The part of the own information that purchases change: every field that both records have.</summary>
    public HttpResponseAssetsInfo Assets(HttpRequestAssetsInfo request)
    {
        // Brings the account up to date before its fields are copied below.
        Me.Refresh(World);
        // Set by hand from Me.ghosts; the loop below copies from Me.info alone.
        HttpResponseAssetsInfo assets = new() { ghostSkinOwned = Me.ghosts };
        // Fields are matched by name, so one added to both records under the same name is carried
        // over without a change here, while a renamed one silently stops being filled. The types
        // have to fit as well.
        foreach (var field in MemberMap.Of(typeof(HttpResponseAssetsInfo)).Fields)
            if (MemberMap.Of(typeof(HttpResponsePlayerInfo)).Field(field.Name) is { } source) field.SetValue(assets, source.GetValue(Me.info));
        // These three come from the account's parameters and are set after the loop, so they win
        // over a copied field of the same name.
        assets.charmLevel = Me.Param(PublicParamType.DressLevel);
        assets.charmRank = Me.Param(PublicParamType.DressRank);
        assets.useTitleId = Me.Param(PublicParamType.UseTitle);
        return assets;
    }

    public HttpResponseRelationCount Relations(HttpRequestRelationCount request)
    {
        HttpResponsePlayerInfo info = World.Bouquets.Counted(request.requestRoleID);
        // Null for a number without an account. Subscriptions then count 0, and the comparison of
        // a null partner with 0 is false, so CPNum is 0 too.
        Account? account = World.Account(request.requestRoleID);
        return new()
        {
            followNum = info.followNum, fansNum = info.fansNum, friendNum = info.friendNum, flowerTotalNum = info.flowerTotalNum,
            flowerWeekNum = info.flowerWeekNum, flowerSenderNum = info.flowerSenderNum, flowerSenderWeekNum = info.flowerSenderWeekNum,
            totalReceiveGiftCount = info.totalReceiveGiftCount, subscribedNum = account?.subscribed.Count ?? 0, CPNum = account?.partner > 0 ? 1 : 0,
        };
    }

    public HttpResponseBatchPlayerInfo Several(HttpRequestBatchPlayerInfo request)
    {
        // The arrays below run parallel: entry i of each belongs to known[i]. Unknown numbers are
        // dropped, so the answer can be shorter than the request, and the client has to go by the
        // returned requestedRoleID. A missing list counts as empty.
        uint[] known = Array.FindAll(request.requestedRoleID ?? [], World.Knows);
        return new()
        {
            requestedRoleID = known, info = Array.ConvertAll(known, World.Public),
            status = Array.ConvertAll(known, roleID => (int)World.Presence.Status(roleID)),
            gameMode = Array.ConvertAll(known, World.Presence.Mode), subMode = Array.ConvertAll(known, roleID => (int)World.Presence.SubModeOf(roleID)),
        };
    }

    /// <summary>
    /// Unknown numbers are skipped and a missing list gives no heads, so positions needn't match
    /// those in the request.
    /// </summary>
    public HttpResponseBatchHeadInfo Heads(HttpRequestBatchHeadInfo request) =>
        new() { heads = [.. (request.roleIDs ?? []).Where(World.Knows).Select(World.Head)] };

    public HttpResponsePlayerDetaiInfo Details(HttpRequestPlayerDetaiInfo request)
    {
        HttpResponsePlayerInfo info = World.Info(request.requestRoleID);
        // Picks the dress worn with the current skin. When skinRelation has no entry for it, a new
        // relation that carries only the skin's number stands in, so curDressInfo isn't null.
        int skin = info.currentSkin.skinID;
        return Photos.Fill(World, new HttpResponsePlayerDetaiInfo
        {
            description = info.description, gamePlayMode = World.Presence.Mode(request.requestRoleID),
            audioPlayNum = info.audioPlayNum, mySpaceAudio = info.mySpaceAudio,
            curDressInfo = Array.Find(info.skinRelation, relation => relation.skinID == skin) ?? new SkinRelation { skinID = skin },
            curClothID = info.currentCloth,
        }, request.requestRoleID);
    }

    public HttpResponsePlayerOnlineStatus Online(HttpRequestPlayerOnlineStatus request)
    {
        // Only the value 1 counts as a visit to the space; otherwise the status is merely read.
        if (request.isOpenSpace == 1) Spaces.Enter(World, request.requestID);
        // A space tells only whether its owner is there, and who plays is.
        return new() { onlineStatus = (int)(World.Presence.Status(request.requestID) == OnlineStatus.OFFLINE ? OnlineStatus.OFFLINE : OnlineStatus.ONLINE) };
    }
}
