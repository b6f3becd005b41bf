using Game;
using GameMessages;

namespace Backend;

/// <summary>Families of skins: owning more of one for good brings its bonuses, and at last its talent.</summary>
sealed class Residences : Service
{
    const int c_Complete = 1, c_AwardWaiting = 2;

    public HttpResponseResidenceAwardStatus Status(HttpRequestResidenceAwardStatus request) => new() { receiveID = [.. Me.residenceAwards] };

    public HttpResponseResidenceAwardStatus Receive(HttpRequestReceiveResidenceAward request)
    {
        ResidenceAwardInfo award = LocalResources.ResidenceAwardTable.Find(request.receiveID) ?? throw new Refusal(Problem.Unreadable);
        ResidenceInfo family = LocalResources.ResidenceTable.Find(row => row.Awards.Contains(award.Id)) ?? throw new Refusal(Problem.Unreadable);
        if (Me.residenceAwards.Contains(award.Id)) throw new Refusal(Problem.AlreadyClaimed);
        if (Me.SkinsOf(family.Id) < award.Reach) throw new Refusal(Problem.NotYetClaimable);
        Me.Activate(award);
        return Status(new());
    }

    /// <summary>One family is complete, and in another an award waits.</summary>
    public override void Furnish()
    {
        foreach (Game.SkinInfo skin in LocalResources.SkinTable.Where(skin => skin.ResidenceID == c_Complete && !Me.OwnsSkin(skin.Id))) Me.GrantSkin(skin.Id);
        foreach (ResidenceInfo family in LocalResources.ResidenceTable.Where(static family => family.Id != c_AwardWaiting))
            foreach (ResidenceAwardInfo award in family.Awards.Select(LocalResources.ResidenceAwardTable.Get))
                if (Me.SkinsOf(family.Id) >= award.Reach) Me.Activate(award);
        Me.news.newSkins = [];
    }
}
