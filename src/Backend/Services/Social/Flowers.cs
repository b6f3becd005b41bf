/*
 * Handles what a player pays for or sends in small ways: flowers, custom words and voice. Send is
 * the main path: it checks the receiver, takes gold or the daily free allowance, and only then
 * hands the bouquet to World.Bouquets, counts the deed, and tells Company and a running match.
 * Senders reads the bouquets back and clears the player's own count of new flowers, which States
 * reports.
 */
using GameMessages;

namespace Backend;

/// <summary>Small signs of liking, for coins. Friendship grows with them.</summary>
sealed class Flowers : Service
{
    public const int FreeADay = 5;
    const int c_MostAtOnce = 100, c_ThisWeek = 1;

    public override IEnumerable<ModuleState> States() => [new(ModuleType.FLOWERS, Me.newFlowers)];

    public override void AddSampleData()
    {
        // The first fan gives 99, the second 49, the third 33, down to 7 from the fourteenth.
        foreach ((int i, uint fan) in Me.fans.Skip(4).Take(14).Index()) World.Bouquets.Give(fan, Me.roleID, 99 / (1 + i));
        Me.newFlowers = 0;
    }

    public void Send(HttpRequestSendFlower request)
    {
        if (!World.Knows(request.receiverRoleID) || request.receiverRoleID == Me.roleID) throw new Refusal(Problem.NoSuchPlayer);
        int count = Math.Clamp(request.count, 1, c_MostAtOnce);
        // Free flowers are all or nothing: after 3 today, a request for 3 more is refused because
        // 6 exceeds 5. Both branches come before the giving, so a refusal here sends nothing.
        if (request.free == 0) Me.Spend(Account.Gold, count * ServerSettings.FlowerPrice);
        else if (Me.Today(nameof(Flowers)) + count > FreeADay) throw new Refusal("今天的免费鲜花送完啦");
        else Me.CountToday(nameof(Flowers), count);
        World.Bouquets.Give(Me.roleID, request.receiverRoleID, count);
        Me.Did(Deed.Flower, count);
        World.Company.ThankForFlowers(request.receiverRoleID);
        World.MatchServer.AudienceWith(Me.roleID)?.PayFlowers(Me.roleID, request.receiverRoleID, count);
    }

    public HttpResponseFlowerDetails Senders(HttpRequestFlowerDetails request)
    {
        if (request.requestRoleID == Me.roleID) Me.See(ref Me.newFlowers);
        var senders = Relations.Page(World.Bouquets.Senders(request.requestRoleID, request.type == c_ThisWeek), request.startID, request.endID);
        return new()
        {
            roleID = Array.ConvertAll(senders, static sender => sender.RoleID), flowerNum = Array.ConvertAll(senders, static sender => sender.Count),
            publicInfo = Array.ConvertAll(senders, sender => World.Public(sender.RoleID)),
        };
    }

    public HttpResponseWitnessList Words(HttpRequestSendCustomWords request)
    {
        Me.Spend(Account.Gold, ServerSettings.WordsPrice);
        World.MatchServer.AudienceWith(Me.roleID)?.PayWords(Me.roleID);
        return new();
    }

    public void Voice(HttpRequestVoiceChat request) => Me.Spend(Account.Gold, ServerSettings.VoicePrice);
}
