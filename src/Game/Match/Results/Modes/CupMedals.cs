using System.Collections;
using GameMessages;

namespace Game;

/// <summary>The day's medals on an end screen whose cups go by what was reached, and not by a place.</summary>
static class CupMedals
{
    /// <param name="Needed">What three, two and one cups take.</param>
    public readonly record struct Feat(MedalType Type, int Value, int[]? Needed)
    {
        public int Cups => CupsFor(Needed, Reaches);

        bool Reaches(int least) => Value >= least;
    }

    /// <param name="steps">What three, two and one cups take.</param>
    /// <param name="reached">Whether a step was reached.</param>
    public static int CupsFor(int[]? steps, Predicate<int> reached) => Array.FindIndex(steps ?? [], reached) is >= 0 and < 3 and var first ? 3 - first : 0;

    /// <summary>The flight runs on the page stack, so that its medals count also when the screen is left.</summary>
    public static void Show(AssetBundlePrefab container, params Feat[] feats)
    {
        container.Owner.SetActive(GameRuntimeMP.Counts);
        if (!GameRuntimeMP.Counts) return;
        // These screens have no page for the grade. Who plays again at once doesn't see the medals arrive, but reads this.
        UILobby.Current?.ShowTips(OfStar());
        UILobby.Current?.StartRoutine(ShowMedal(container, feats));
    }

    static IEnumerator ShowMedal(AssetBundlePrefab container, Feat[] feats)
    {
        yield return container.LoadObject();
        if (container.GetObject()?.Get<InGameSummaryMedal>() is not { } panel) yield break;
        int[] cups = Array.ConvertAll(feats, static feat => feat.Cups);
        panel.SetMedalType(cups, Array.ConvertAll(feats, static feat => feat.Value), Array.ConvertAll(feats, static feat => feat.Type));
        yield return panel.ProcessProgress(cups);
    }

    /// <summary>Says that the match has brought a star, in place of the grade's page. Null without one.</summary>
    public static string? OfStar() =>
        GameRuntimeMP.GameRewards is { } rewards && Array.Exists(rewards.upgradeInfos ?? [], static reason => reason is { ids.Length: > 0, completed: true })
            ? StringUtility.Format(Localization.TipsStarWon, LocalResources.GetGradeInfo(rewards.newGrade).Name) : null;
}
