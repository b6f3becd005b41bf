using Game;
using GameMessages;

namespace Backend;

/// <summary>What has come up for a player since the last question, a few seconds ago: gifts, red packets, and what others are lucky with.</summary>
sealed class Broadcasts : Service
{
    const int c_MarqueeSeconds = 900, c_GiftSeconds = 600, c_LastingSeconds = 100, c_RareGift = 4, c_FirstGifts = 5;

    /// <summary>An announcement runs in the middle third of its quarter of an hour, and a gift is given halfway through its ten minutes.</summary>
    const int c_Offset = 300;

    /// <summary>What pressing an announcement opens.</summary>
    const int c_Competition = 92;

    static int Now => UtcTimeStamp.LocalNow();

    public HttpResponseBeInvitedStatus News(HttpRequestBeInvitedStatus request)
    {
        World.Company.Keep();
        World.RedPackets.ReturnExpired();
        int special = World.RedPackets.RainToCatch ?? 0;
        int[] ordinary = Now % c_MarqueeSeconds / c_Offset == 1 ? [Now / c_MarqueeSeconds] : [];
        return World.GuildDoor.Tell(new()
        {
            inviters = World.Invitations.Take(), pollingInterval = 10, marqueeIDs = special == 0 ? ordinary : [.. ordinary, special], specialID = special,
            myRedPacks = World.RedPackets.Rain(request.lastRedPacksTS), jackpotSugarBeanGiver = JackpotPurse.TakeGivers(World),
            // A computer that has played none yet isn't to play all that there ever were.
            myGifts = [.. World.State.GiftsTo(Me.roleID).Where(gift => gift.time > request.lastMyGiftTime)
                .Take(request.lastMyGiftTime == 0 ? c_FirstGifts : int.MaxValue).Reverse()],
            gifts = [.. GiftsOfOthers().Where(gift => gift.time > request.lastBroadcastGiftTime).OrderBy(static gift => gift.time)],
        });
    }

    public HttpResponseMarquee Marquees(HttpRequestMarquee request) => new() { marquees = Array.ConvertAll(request.marqueeIDs ?? [], Marquee) };

    static uint Someone(string question, int time) => People.Active.MinBy(person => People.Trait(person, $"{question} {time}", 1000));

    IEnumerable<GiftBroadcastInfo> GiftsOfOthers() => World.State.gifts.TakeWhile(static gift => Now - gift.time <= c_LastingSeconds)
        .Where(gift => gift.receiverID != Me.roleID && gift.giverInfo.roleID != Me.roleID).Concat(Gift() is { } invented ? [invented] : []);

    /// <summary>A pretty gift that somebody gave to somebody else just now.</summary>
    GiftBroadcastInfo? Gift()
    {
        int time = Now - (Now - c_Offset) % c_GiftSeconds;
        uint giver = Someone("giver", time), receiver = Someone("receiver", time);
        List<GiftTableInfo> rare = LocalResources.GiftTable.FindAll(static row => row.Quality >= c_RareGift);
        if (Now - time > c_LastingSeconds || giver == receiver || rare.Count == 0) return null;
        return new()
        {
            giverInfo = World.Head(giver), receiverID = receiver, receiverName = World.Info(receiver).publicInfo.name, time = time, giftNum = 1,
            giftID = rare[People.Trait(giver, $"gift {time}", rare.Count)].Id,
        };
    }

    MarqueeInfo Marquee(int id)
    {
        if (id == World.RedPackets.RainBegin) return new() { marqueeID = id, content = "红包雨正在下，快去聊天里抢钻石！", channel = 1, period = 60 };
        if (id % 4 == 1 && World.Competition.IsOpenToMe && Me.info.bestGrade >= Gates.Of(GamePlayMode.OFFICIAL_COMPITITION))
            return new() { marqueeID = id, content = "官方赛事等你来战，和全服的高手比一比，名次越高奖励越好！", function = c_Competition, loops = 1 };
        if (id % 4 == 3) return new() { marqueeID = id, content = "每晚八点下红包雨，记得来聊天里看看。玩久了也要让眼睛歇一歇哦。", loops = 1 };
        uint lucky = Someone("lucky", id);
        HttpResponsePlayerInfo info = World.Info(lucky);
        string skin = LocalResources.SkinTable.Find(People.NewestSkin(info))?.Name ?? "新皮肤";
        return new() { marqueeID = id, content = $"恭喜 {info.publicInfo.name} 得到了“{skin}”！", function = (int)lucky, loops = 1, topic = "" };
    }
}
