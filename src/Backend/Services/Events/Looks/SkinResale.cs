using Game;
using GameMessages;

namespace Backend;

/// <summary>Players vote which of two families of skins comes back; from the middle of the week the winner's skins can be drawn.</summary>
sealed class SkinResale : Service
{
    const int c_Home = 0, c_Collect = 4, c_Goods = 800004;
    const string c_Votes = "votes", c_Drawn = "drawn", c_Award = "award";

    public HttpResponseSkinResaleActivityInfo Info(HttpRequestSkinResaleActivityInfo request)
    {
        ActivityTime vote = World.Calendar.Window(Schedule.ResaleVote), draw = World.Calendar.Window(Schedule.ResaleDraw);
        return new()
        {
            residenceID = Winner, voteTime = vote, rmbDrawTime = draw, diamondDrawTime = draw, allCollectedTime = draw, voteInfo = Votes,
            rmbDrawInfo = new SkinResaleRmbDrawInfo { skinID = Run.Count(c_Drawn), buyStatus = Run.Count(c_Drawn) > 0 ? 2 : Me.Unused(c_Goods) > 0 ? 1 : 0 },
            diamondDrawInfo = new SkinResaleDiamondDrawInfo
            {
                freeCount = Reels.Free, onceDrawCost = Reels.Price, tenDrawCost = Reels.TenPrice, drawPoint = Reels.Points, luckyPoint = Reels.Gathered,
                luckyPointMax = Reels.LuckyAt,
            },
            allCollectedInfo = new SkinResaleAllCollectedInfo { receiveStatus = Run.Count(c_Award) > 0 ? 2 : HasAll ? 1 : 0 },
        };
    }

    public HttpResponseSkinResaleVote Vote(HttpRequestSkinResaleVote request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.skinResaleActivityTime));
        if (request.select is not (1 or 2) || request.count is < 1 or > 10) throw new Refusal(Problem.Unreadable);
        if (Me.Today(c_Votes) > 0) throw new Refusal(Problem.NoMoreToday);
        Me.CountToday(c_Votes);
        Run.Add($"{c_Votes} {request.select}", request.count);
        return new() { info = Votes };
    }

    public HttpResponseSkinResaleRMBDraw DrawPaid(HttpRequestSkinResaleRMBDraw request)
    {
        Me.Use(c_Goods);
        int skin = Luck.Pick(Luck.ForGood(DropItemType.Skin, Skins)).itemID;
        Run.counts[c_Drawn] = skin;
        Me.Grant(skin);
        return new() { skinID = skin, count = 1 };
    }

    public HttpResponseSkinResaleDiamondDraw Draw(HttpRequestSkinResaleDiamondDraw request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.skinResaleActivityTime));
        return Reels.Turn(request.drawType);
    }

    public HttpResponseSkinResaleAllCollectedReceiveAward ReceiveCollected(HttpRequestSkinResaleAllCollectedReceiveAward request)
    {
        if (!HasAll) throw new Refusal(Problem.NotYetClaimable);
        Run.Once(c_Award);
        return new() { awards = Me.Grant(IsFirst ? Row(c_Collect).Awards1 : Row(c_Collect).Awards2) };
    }

    public HttpResponseSkinResalePointStore Store(HttpRequestSkinResalePointStoreInfo request) => Reels.Store(Skins);
    public HttpResponseSkinResalePointStoreBuy Buy(HttpRequestSkinResalePointStoreBuy request) => Reels.Buy(Skins, request.buyID);
    public HttpResponseSkinResalePublicAwards Winners(HttpRequestSkinResalePublicAwards request) => Reels.Winners();
    public HttpResponseSkinResaleMyAwards Mine(HttpRequestSkinResaleMyAwards request) => Reels.Mine(request.startIndex);

    EventRun Run => Me.Run(nameof(SkinResale));
    Reels Reels => new(World, nameof(SkinResale), LocalResources.SkinResaleDiamondDrawActivityTable, IsFirst);

    static SkinResaleActivitysTableInfo Row(int type) => LocalResources.SkinResaleActivityTable.Find(row => row.Type == type) ?? new();

    SkinResaleVoteInfo Votes
    {
        get
        {
            int others = (UtcTimeStamp.LocalNow() - Calendar.Week.beginDate) / 40,
                first = others * (40 + People.Trait(1, $"vote {Calendar.Week.beginDate}", 21)) / 100;
            return new()
            {
                residenc1Votes = first + Run.Count($"{c_Votes} 1"), residenc2Votes = others - first + Run.Count($"{c_Votes} 2"),
                awardCount = others / 1000, voteToday = Me.Today(c_Votes),
            };
        }
    }

    int Winner => Votes.residenc1Votes >= Votes.residenc2Votes ? Row(c_Home).Residence1Id : Row(c_Home).Residence2Id;
    bool IsFirst => Winner == Row(c_Home).Residence1Id;
    int[] Skins => IsFirst ? Row(c_Home).Skins1 : Row(c_Home).Skins2;
    bool HasAll => Array.TrueForAll(Skins, Me.OwnsSkin);
}
