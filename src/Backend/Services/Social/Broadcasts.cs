using Game;
using GameMessages;

namespace Backend;

/// <summary>What has come up for a player since the last question, a few seconds ago: gifts, and what others are lucky with.</summary>
sealed class Broadcasts : Service
{
    const int c_MarqueeSeconds = 900, c_GiftSeconds = 600, c_LastingSeconds = 100, c_RareGift = 4;

    public HttpResponseBeInvitedStatus News(HttpRequestBeInvitedStatus request)
    {
        World.Company.Keep();
        return World.GuildDoor.Tell(new()
        {
            inviters = World.Invitations.Take(), pollingInterval = 10, marqueeIDs = [UtcTimeStamp.LocalNow() / c_MarqueeSeconds],
            myGifts = [.. World.State.GiftsTo(Me.roleID).Where(gift => gift.time > request.lastMyGiftTime).Reverse()],
            gifts = Gift() is { } gift && gift.time > request.lastBroadcastGiftTime ? [gift] : [],
        });
    }

    public HttpResponseMarquee Marquees(HttpRequestMarquee request) => new() { marquees = Array.ConvertAll(request.marqueeIDs ?? [], Marquee) };

    static uint Someone(string question, int time) => People.RoleID(People.Trait((uint)time, question, People.Count));

    /// <summary>A pretty gift that somebody gave to somebody else just now.</summary>
    GiftBroadcastInfo? Gift()
    {
        int time = UtcTimeStamp.LocalNow() / c_GiftSeconds * c_GiftSeconds;
        uint giver = Someone("giver", time), receiver = Someone("receiver", time);
        List<GiftTableInfo> rare = LocalResources.GiftTable.FindAll(static row => row.Quality >= c_RareGift);
        if (UtcTimeStamp.LocalNow() - time > c_LastingSeconds || giver == receiver || rare.Count == 0) return null;
        return new()
        {
            giverInfo = World.Head(giver), receiverID = receiver, receiverName = World.Info(receiver).publicInfo.name, time = time, giftNum = 1,
            giftID = rare[People.Trait(giver, $"gift {time}", rare.Count)].Id,
        };
    }

    MarqueeInfo Marquee(int id)
    {
        uint lucky = Someone("lucky", id);
        HttpResponsePlayerInfo info = World.Info(lucky);
        string skin = LocalResources.SkinTable.Find(info.currentSkin.skinID)?.Name ?? "新皮肤";
        return new() { marqueeID = id, content = $"恭喜 {info.publicInfo.name} 开宝箱得到了「{skin}」！", function = (int)lucky, loops = 1, topic = "" };
    }
}
