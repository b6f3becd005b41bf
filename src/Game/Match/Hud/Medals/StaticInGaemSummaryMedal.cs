namespace Game;

public static class StaticInGaemSummaryMedal
{
    /// <summary>The short name of a medal, for results.</summary>
    public static string Name(GameMessages.MedalType type) => InGameMedalItem.MedalShortNameDic.GetValueOrDefault(type, "--");
}
