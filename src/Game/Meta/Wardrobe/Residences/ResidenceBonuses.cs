namespace Game;

/// <summary>The bonuses that families have given the player, in words.</summary>
public static class ResidenceBonuses
{
    public static List<ResidenceAwardInfo> Received()
    {
        List<ResidenceAwardInfo> found = [];
        foreach (int id in LocalPlayerDatabase.ResidenceAwardStatus?.receiveID ?? [])
            if (LocalResources.ResidenceAwardTable.Find(id) is not { } award)
                Debugger.LogError($"ResidenceAward table error. table:{LocalResources.ResidenceAwardTable.Count} receiveID:{id}");
            else if (Enum.IsDefined(award.Bonus)) found.Add(award);
        return found;
    }

    /// <summary>The sum of one kind; null without any.</summary>
    public static string? Total(ResidenceBonus kind, List<ResidenceAwardInfo> awards) =>
        awards.Where(award => award.Bonus == kind).Sum(static award => award.AwardNum) is > 0 and var sum
            ? StringUtility.Format(Formats(kind).Total, sum) : null;

    /// <summary>What one award gives, after the name of its family; null if none lists it.</summary>
    public static string? Line(ResidenceAwardInfo award) => LocalPlayerDatabase.GetResidenceFromAward(award.Id) is { } residence
        ? StringUtility.Format(Formats(award.Bonus).Line, residence.Name, award.AwardNum) : null;

    static (string Total, string Line) Formats(ResidenceBonus kind) => kind switch
    {
        ResidenceBonus.EnterLength => (Localization.ResidenceEnhanceOne, Localization.ResidenceEnhanceOne2),
        ResidenceBonus.Gold => (Localization.ResidenceEnhanceTwo, Localization.ResidenceEnhanceTwo2),
        ResidenceBonus.Eating => (Localization.ResidenceEnhanceThree, Localization.ResidenceEnhanceThree2),
        _ => (Localization.ResidenceEnhanceFour, Localization.ResidenceEnhanceFour2),
    };
}
