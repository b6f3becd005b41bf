/*
 * Adds up the charm of the looks a player owns and turns the sum into a dress level. Both steps
 * read only the loaded tables and change nothing, so the level has to be worked out again after
 * the looks change.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What owning looks makes of a player: charm, and the dress level that it reaches.</summary>
static class Looks
{
    /// <summary>
    /// Kinds with expiredTimeLeft drop out at 0, bubble boxes go by isValid, and ornaments, tail
    /// pipes and wings count regardless. An id without a table row adds 0.
    /// </summary>
    public static int Charm(HttpResponsePlayerInfo info) =>
        info.skinsOwned.Sum(static skin => skin.expiredTimeLeft != 0 ? LocalResources.SkinTable.Find(skin.skinID)?.Charm ?? 0 : 0)
            + info.clothOwned.Sum(static cloth => cloth.expiredTimeLeft != 0 ? LocalResources.SkinTable.Find(cloth.clothID)?.Charm ?? 0 : 0)
            + info.ornaments.Sum(static ornament => LocalResources.DecorationTable.Find(ornament.ornamentID)?.Charm ?? 0)
            + info.pendants.Sum(static pendant => pendant.expiredTimeLeft != 0 ? LocalResources.HangWidgetTable.Find(pendant.pendantID)?.Charm ?? 0 : 0)
            + info.tailPipes.Sum(static pipe => LocalResources.m_TailPipeTable.Find(pipe.tailPipeID)?.Charm ?? 0)
            + info.wings.Sum(static wings => LocalResources.m_WingsTable.Find(wings.wingsID)?.Charm ?? 0)
            + info.headBoxesOwned.Sum(static box => box.expiredTimeLeft != 0 ? LocalResources.m_HeadBoxTable.Find(box.id)?.Charm ?? 0 : 0)
            + info.bubbleBoxesOwned.Sum(static box => box.isValid ? LocalResources.BubbleBoxTable.Find(box.id)?.Charm ?? 0 : 0)
            + info.bodysOwned.Sum(static body => body.expiredTimeLeft != 0 ? LocalResources.BodyTable.Find(body.bodyID)?.Charm ?? 0 : 0);

    /// <summary>
    /// Takes the last row reached, so rows must stand in rising MinValue: with minimums 0, 100 and
    /// 300, charm 250 gives the second row's Id. Below them all it is 1.
    /// </summary>
    public static int DressLevel(int charm) => LocalResources.DressLevelTable.LastOrDefault(row => row.MinValue <= charm)?.Id ?? 1;
}
