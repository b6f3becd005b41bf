/*
 * Turns the dress level a player has reached into presents that can each be claimed one time. Open
 * decides which rows wait, and the badge, the list of levels and the claim all read it. Receive
 * records a claim under Me.Always with the row's id as key, which takes the row out of Open.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Presents for the levels that the dress value reaches.</summary>
sealed class DressLevels : Service
{
    public override IEnumerable<ModuleState> States() => Open.Any() ? [new(ModuleType.DRESS_LEVEL_AWARDS, 1)] : [];

    /// <summary>The first of them are claimed.</summary>
    public override void AddSampleData()
    {
        foreach (DressLevelInfo row in LocalResources.DressLevelTable.Where(static row => row.Point > 0).Take(3))
            Me.Always(nameof(DressLevels)).Once($"{row.Id}");
    }

    public HttpResponseDressLevelAwards Ready(HttpRequestDressLevelAwards request) => new() { canReceiveLevels = [.. Open.Select(static row => row.Id)] };

    public HttpResponseReceiveDressLevelAwards Receive(HttpRequestReceiveDressLevelAwards request)
    {
        // Searching only Open gives unknown, unreached, empty and already claimed levels the same
        // refusal.
        DressLevelInfo row = Open.FirstOrDefault(row => row.Id == request.level) ?? throw new Refusal(Problem.NotYetClaimable);
        Me.Always(nameof(DressLevels)).Once($"{row.Id}");
        return new() { awards = Me.Grant(Luck.Items(row.RewardIds, row.RewardCounts)) };
    }

    /// <summary>
    /// Row ids serve as the levels themselves: with a parameter of 5, rows 1 to 5 qualify if they
    /// have rewards.
    /// </summary>
    IEnumerable<DressLevelInfo> Open => LocalResources.DressLevelTable
        .Where(row => row.RewardIds.Length > 0 && row.Id <= Me.Param(PublicParamType.DressLevel) && Me.Always(nameof(DressLevels)).Count($"{row.Id}") == 0);
}
