using GameMessages;

namespace Backend;

/// <summary>Small signs of liking, for gold. Friendship grows with them.</summary>
sealed class Flowers : Service
{
    const int c_MostAtOnce = 100, c_FreeADay = 5, c_FlowerDeed = 2;

    public void Send(HttpRequestSendFlower request)
    {
        if (!World.Knows(request.receiverRoleID) || request.receiverRoleID == Me.roleID) throw new Refusal(Problem.NoSuchPlayer);
        int count = Math.Clamp(request.count, 1, c_MostAtOnce);
        if (request.free == 0) Me.Spend(Account.Gold, count * ServerSettings.FlowerPrice);
        else if (Me.Today(nameof(Flowers)) + count > c_FreeADay) throw new Refusal(Problem.NoMoreToday);
        else Me.CountToday(nameof(Flowers), count);
        World.GiveFlowers(request.receiverRoleID, count);
        Me.info.flowerSenderNum += count;
        Me.Did(Deed.Flower, count);
        Me.Befriend(request.receiverRoleID, c_FlowerDeed, count);
    }

    public HttpResponseFlowerDetails Senders(HttpRequestFlowerDetails request)
    {
        uint[] senders = [.. Ranks.Slice([.. People.RoleIDs.Where(roleID => roleID != request.requestRoleID)
            .OrderByDescending(roleID => Sent(roleID, request))], request.startID - 1, request.endID - 1)];
        return new()
        {
            roleID = senders, publicInfo = Array.ConvertAll(senders, roleID => World.Info(roleID).publicInfo),
            flowerNum = Array.ConvertAll(senders, roleID => Sent(roleID, request)),
        };
    }

    public HttpResponseWitnessList Words(HttpRequestSendCustomWords request)
    {
        Me.Spend(Account.Gold, ServerSettings.WordsPrice);
        return new();
    }

    public void Voice(HttpRequestVoiceChat request) => Me.Spend(Account.Gold, ServerSettings.VoicePrice);

    /// <summary>What has grown since the client last asked.</summary>
    public HttpResponseFriendshipChange Grown(HttpRequestFriendshipChange request)
    {
        uint[] players = request.targetID ?? [];
        FriendshipChangeInfo[] changes = Array.ConvertAll(players,
            roleID => new FriendshipChangeInfo { targetID = roleID, value = Me.newFriendship.GetValueOrDefault(roleID) });
        foreach (uint roleID in players) Me.newFriendship.Remove(roleID);
        return new() { changeInfos = changes };
    }

    public HttpResponseFriendshipChangeList Deeds(HttpRequestFriendshipChangeList request) =>
        new() { actions = [.. Ranks.Slice([.. Me.friendshipDeeds.Where(deed => deed.playerID == (int)request.targetID)], request.start, request.end)] };

    static int Sent(uint roleID, HttpRequestFlowerDetails request) =>
        People.Trait(roleID, $"flowers {request.requestRoleID} {request.type}", request.type == 1 ? 20 : 200);
}
