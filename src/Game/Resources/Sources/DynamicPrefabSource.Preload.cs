using System.Collections;
using GameMessages;

namespace Game;

// The looks of a coming match, made ready while its loading page is shown.
public static partial class DynamicPrefabSource
{
    /// <summary>Reads the templates and renders the drawings of all looks that the match will show, or of all there are where nobody says which.</summary>
    /// <param name="coroTarget">The work ends with it.</param>
    /// <param name="mine">What the player wears.</param>
    /// <param name="start">The server's answer; null for a match on this device.</param>
    public static void PreLoadLooks(Component coroTarget, SkinRelation? mine, HttpResponseStartGame? start) =>
        coroTarget.StartRoutine(Prepare(LooksOf(mine, start)));

    /// <summary>The drawings and templates that a match will show. Of a kind for which the server sends no list, that is all there are.</summary>
    public static string?[] LooksOf(SkinRelation? mine, HttpResponseStartGame? start)
    {
        InGameResourceInfo? res = start == null ? OfflineLooks() : start.res;
        int[]? skillSkins = res?.skillSkinIDs == null ? null : [.. res.skillSkinIDs, .. start?.brSkills?.Select(static skill => skill.skin) ?? []];
        IEnumerable<string?> names =
        [
            .. Names(LocalResources.BRSkillSkinTable, skillSkins, null, static row => [row.PrefabName]),
            .. Names(LocalResources.SkinTable, res?.skinIDs, mine?.skinID,
                static row => [row.HeadSpritePath, row.BaseBodyInfo?.TailSpritePath, row.BaseBodyInfo?.AtlasName]),
            .. Names(LocalResources.BodyTable, res?.bodyIDs, mine?.bodyID, static row => [row.TailSpritePath, row.AtlasName]),
            .. Names(LocalResources.DecorationTable, res?.decorationIDs, mine?.ornamentID, static row => [row.DecorationSpritePath]),
            .. Names(LocalResources.HangWidgetTable, res?.hangWidgetIDs, mine?.pendantID, static row => [row.EffectName, row.HandleSpritePath]),
            .. Names(LocalResources.m_TailPipeTable, res?.tailPipeIDs, mine?.tailPipeID, static row => [row.PrefabName, row.Icon]),
            .. Names(LocalResources.m_WingsTable, res?.wingIDs, mine?.wingsID, static row => [row.WingPrefabName, row.Icon]),
        ];
        return [.. names.Distinct()];
    }

    /// <summary>Computer snakes wear the skins of their characters, and nothing else.</summary>
    static InGameResourceInfo OfflineLooks() => new()
    {
        skinIDs = [.. LocalResources.GetSingleFreeAIConfig().AIIds.SelectMany(static id => LocalResources.AIConfigTable.Get(id).SkinIDs).Distinct()],
        bodyIDs = [], decorationIDs = [], hangWidgetIDs = [], tailPipeIDs = [], wingIDs = [], skillSkinIDs = [],
    };

    static IEnumerable<string?> Names<T>(IdBasedList<T> table, int[]? ids, int? own, Func<T, string?[]> names) where T : IdBased, new() =>
        (ids == null ? table : ids.Append(own ?? 0).Select(table.Find).OfType<T>()).SelectMany(names);

    /// <summary>A few at a time, the drawings beside the game.</summary>
    static IEnumerator Prepare(string?[] names)
    {
        foreach (string?[] few in names.Chunk(4))
        {
            foreach (string? name in few) PrefabSource.Inst.FindPrefab(name);
            Task rendering = Task.WhenAll(few.Select(static name => SpriteSource.Inst.FindSprite(name)?.Prepare() ?? Task.CompletedTask));
            do yield return null;
            while (!rendering.IsCompleted);
        }
    }
}
