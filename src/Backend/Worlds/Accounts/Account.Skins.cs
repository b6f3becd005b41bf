using Game;

namespace Backend;

// What skins bring besides their looks, and those that are earned by playing.
sealed partial class Account
{
    public List<int> residenceAwards = [];

    /// <summary>The family whose talent is on trial; 0 for none.</summary>
    public int trialFamily;
    public int trialEnd;

    /// <summary>The last skin worn that is the player's for good; it comes back when a lent one ends.</summary>
    public int ownSkin;

    /// <summary>The awards that a talent on trial stands in for, until the family is complete and gives them for good.</summary>
    public int[] AwardsOnTrial => trialFamily == 0 || UtcTimeStamp.LocalNow() >= trialEnd ? []
        : Array.FindAll(LocalResources.ResidenceTable.Get(trialFamily).Awards,
            id => LocalResources.ResidenceAwardTable.Get(id) is { IsSkill: true } award && SkinsOf(trialFamily) < award.Reach);

    public void GrantSkin(int skinID) => Grant(SkinItems.ForGood(skinID));

    /// <summary>Until a time, with its talent.</summary>
    public void Borrow(int skinID, int until)
    {
        GameMessages.SkinInfo skin = Entry(ref info.skinsOwned, skinID, static skin => ref skin.skinID);
        (skin.expiredTimeStamp, skin.level, skin.skillID) = (Math.Max(skin.expiredTimeStamp, until), 1, LocalResources.SkinTable.Get(skinID).SkillID);
    }

    /// <summary>Gives the skins whose level or grade the player has reached.</summary>
    public void EarnSkins()
    {
        foreach (SkinInfo skin in LocalResources.SkinTable)
        {
            bool reached = skin.UnlockLevel > 0 && info.publicInfo.levelInfo.level >= skin.UnlockLevel || skin.UnlockGrade > 0
                && info.bestGrade >= skin.UnlockGrade;
            if (reached && !OwnsSkin(skin.Id)) GrantSkin(skin.Id);
        }
    }

    /// <summary>A skin that stays brings its picture for the player's head.</summary>
    void EarnHeads()
    {
        foreach (HeadIconInfo head in LocalResources.HeadIconTable)
            if (head.SkinID > 0 && OwnsSkin(head.SkinID) && !Owns(head.Id)) Grant(head.Id);
    }

    public void Activate(ResidenceAwardInfo award)
    {
        residenceAwards.Add(award.Id);
        foreach (GameMessages.SkinInfo skin in info.skinsOwned.Append(info.currentSkin))
            if (skin.skillID == 0) skin.skillID = TalentOf(skin.skinID);
    }

    /// <summary>Lets the skins of a family have their talent until a time, before the family has given it.</summary>
    public void TryTalent(int family, int until)
    {
        // The family that was on trial before goes back to what it has earned.
        if (trialFamily != family) trialEnd = 0;
        EndTalentTrial();
        (trialFamily, trialEnd) = (family, until);
        RenewTalents();
    }

    void EndTalentTrial()
    {
        if (trialFamily == 0 || UtcTimeStamp.LocalNow() < trialEnd) return;
        RenewTalents();
        trialFamily = 0;
    }

    void RenewTalents()
    {
        foreach (GameMessages.SkinInfo skin in info.skinsOwned.Append(info.currentSkin))
            if (LocalResources.SkinTable.Get(skin.skinID).ResidenceID == trialFamily) skin.skillID = TalentOf(skin.skinID);
    }

    int TalentOf(int skinID) => LocalResources.SkinTable.Get(skinID) is var skin && skin.ResidenceID == trialFamily && UtcTimeStamp.LocalNow() < trialEnd
        ? skin.SkillID : EarnedTalentOf(skinID);

    /// <summary>0 until the skin's family has given it.</summary>
    int EarnedTalentOf(int skinID) => residenceAwards.Select(LocalResources.ResidenceAwardTable.Get)
        .FirstOrDefault(award => award.IsSkill && award.Award == LocalResources.SkinTable.Get(skinID).SkillID)?.Award ?? 0;

    public bool HasReached(SkinEvolutionInfo point) => Array.Exists(info.skinsOwned, skin => skin.skinID == point.SkinId && skin.level >= point.MaxLevel);

    /// <summary>Whether a skin has evolved to this look, which then waits there to be activated for nothing.</summary>
    public bool CanActivate(int itemID) => LocalResources.m_SkinEvolutionTable.Exists(point =>
        point.ItemId == itemID && point.IsOpen && HasReached(point) && !activePoints.Contains(point.Id));

    /// <summary>Refuses to sell a look that the player has, or can have for nothing.</summary>
    public void CheckForSale(int itemID)
    {
        if (Owns(itemID)) throw new Refusal("你已经拥有它了");
        if (CanActivate(itemID)) throw new Refusal($"{LocalResources.DropItemTable.Get(itemID).Name}在进化里就能激活，不用花钱");
    }

    public int BonusOf(ResidenceBonus kind) =>
        residenceAwards.Select(LocalResources.ResidenceAwardTable.Get).Where(award => award.Bonus == kind).Sum(static award => award.AwardNum);

    /// <summary>What the worn skin, its level and all families add to a match.</summary>
    public Perks ToPerks()
    {
        SkinInfo skin = LocalResources.SkinTable.Get(info.currentSkin.skinID);
        int level = Array.Find(info.skinsOwned, owned => owned.skinID == skin.Id)?.level ?? 0;
        int Grown(Func<SkinEvolutionInfo, int> step) => LocalResources.m_SkinEvolutionTable.Where(band => band.SkinId == skin.Id && band.MinLevel <= level)
            .Sum(band => step(band) * (Math.Min(level, band.MaxLevel) - band.MinLevel + 1));
        return new Perks(skin.EnterLength + Grown(static band => band.EnterLengthGrowth) + BonusOf(ResidenceBonus.EnterLength),
            skin.RespawnLength + Grown(static band => band.RespawnLengthGrowth), BonusOf(ResidenceBonus.Eating), BonusOf(ResidenceBonus.Kills));
    }
}
