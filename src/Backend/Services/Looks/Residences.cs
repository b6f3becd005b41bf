/*
 * Hands out the awards of skin families and reports which of them a player has. Receive finds the
 * award and its family, compares the skins owned with the award's reach, activates it and answers
 * with a fresh Status. Status also asks TrialSkins.Lend for the week's loan, so a mere query can
 * change what the player has borrowed.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Families of skins: owning more of one for good brings its bonuses, and at last its talent.</summary>
sealed class Residences : Service
{
    const int c_Complete = 1, c_AwardWaiting = 2, c_Evolved = 12612, c_Level = 9;

    public HttpResponseResidenceAwardStatus Status(HttpRequestResidenceAwardStatus request) =>
        new() { receiveID = [.. Me.residenceAwards], receiveFreeID = [.. TrialSkins.Lend(Me, World.Calendar), .. Me.AwardsOnTrial] };

    public HttpResponseResidenceAwardStatus Receive(HttpRequestReceiveResidenceAward request)
    {
        ResidenceAwardInfo award = LocalResources.ResidenceAwardTable.Find(request.receiveID) ?? throw new Refusal(Problem.Unreadable);
        // The award row doesn't name its family, so the family is found by the list that holds the
        // award's id.
        ResidenceInfo family = LocalResources.ResidenceTable.Find(row => row.Awards.Contains(award.Id)) ?? throw new Refusal(Problem.Unreadable);
        if (Me.residenceAwards.Contains(award.Id)) throw new Refusal(Problem.AlreadyClaimed);
        // Reach is a number of skins of this family, as counted by SkinsOf.
        if (Me.SkinsOf(family.Id) < award.Reach) throw new Refusal(Problem.NotYetClaimable);
        Me.Activate(award);
        return Status(new());
    }

    /// <summary>One family is complete, in another an award waits, and two skins have evolved.</summary>
    public override void AddSampleData()
    {
        // These skins must come before the loop below, which compares each family's count with the
        // reach of its awards.
        foreach (Game.SkinInfo skin in LocalResources.SkinTable.Where(skin => skin.ResidenceID == c_Complete && !Me.OwnsSkin(skin.Id))) Me.GrantSkin(skin.Id);
        // The family left out keeps its reached awards unclaimed, so that one is there to receive.
        foreach (ResidenceInfo family in LocalResources.ResidenceTable.Where(static family => family.Id != c_AwardWaiting))
            foreach (ResidenceAwardInfo award in family.Awards.Select(LocalResources.ResidenceAwardTable.Get))
                if (Me.SkinsOf(family.Id) >= award.Reach) Me.Activate(award);
        // Most have used up their pieces.
        foreach (SkinPieceInfo pieces in Me.info.skinsOwnedPiece.Where(pieces => Me.OwnsSkin(pieces.skinID) && pieces.skinID % 4 != 3)) pieces.pieceNum = 3;
        TrialSkins.Pass(Me);
        // Emptied after the grants, so that the sample wardrobe starts with no skin marked as new.
        Me.news.newSkins = [];
        foreach (GameMessages.SkinInfo skin in Me.info.skinsOwned)
            if (skin.skinID == Me.info.currentSkin.skinID || skin.skinID == c_Evolved) skin.level = c_Level;
    }
}
