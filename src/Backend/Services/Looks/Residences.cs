using Game;
using GameMessages;

namespace Backend;

/// <summary>Families of skins: owning more of one for good brings its awards.</summary>
sealed class Residences : Service
{
    public HttpResponseResidenceAwardStatus Status(HttpRequestResidenceAwardStatus request) => new() { receiveID = [.. Me.residenceAwards] };

    public HttpResponseResidenceAwardStatus Receive(HttpRequestReceiveResidenceAward request)
    {
        ResidenceAwardInfo award = LocalResources.ResidenceAwardTable.Find(request.receiveID) ?? throw new Refusal(Problem.Unreadable);
        ResidenceInfo family = LocalResources.ResidenceTable.Find(row => row.Awards.Contains(award.Id)) ?? throw new Refusal(Problem.Unreadable);
        if (Me.residenceAwards.Contains(award.Id)) throw new Refusal(Problem.AlreadyClaimed);
        if (Me.SkinsOf(family.Id) < award.Reach) throw new Refusal(Problem.NotYetClaimable);
        Me.residenceAwards.Add(award.Id);
        // The others are skills and lengths, which the client reads from the table.
        if (award.Award > 0) Me.Grant(award.Award, Math.Max(1, award.AwardNum));
        return Status(new());
    }
}
