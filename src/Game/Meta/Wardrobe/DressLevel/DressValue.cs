/*
 * Adds up the charm of a player's looks by walking the resource tables and matching their rows
 * against the player's records. Of sums the owned part of all kinds, and LevelOf turns such a
 * value into a level. Count handles a single kind and fills a CharmModel with what is owned and
 * what exists. The rules for what counts as owned differ by kind, and rows that have not opened
 * yet are left out where the table gives an opening time.
 */
using GameMessages;

namespace Game;

/// <summary>What the looks of a player add up to, which the records call charm. Servers and screens count it here, so that all say the same.</summary>
public static class DressValue
{
    /// <summary>
    /// The numbers are matched against the Id of guide rows in Count, so they must stay in step
    /// with that table. A row with another Id gets its model back uncounted.
    /// </summary>
    public enum Kind { Skins = 1, Pendants, Clothes, Ornaments, HeadBoxes, Bubbles }

    public static int Of(HttpResponsePlayerInfo player) =>
        Enum.GetValues<Kind>().Sum(kind => Count(new DressLevelGuidInfo { Id = (int)kind }, player).Owned);

    /// <summary>The level that a value reaches.</summary>
    public static int LevelOf(int value) => LocalResources.DressLevelTable.LastOrDefault(row => row.MinValue <= value)?.Id ?? 1;

    /// <summary>One kind of look: what of it the player has, and what there is.</summary>
    public static CharmModel Count(DressLevelGuidInfo row, HttpResponsePlayerInfo player)
    {
        CharmModel model = new(row);
        switch ((Kind)row.Id)
        {
            case Kind.Skins:
                CountSkins(model, player);
                break;
            // A pendant is left out altogether when its group is missing or has not begun.
            case Kind.Pendants:
                foreach (HangWidgetInfo pendant in LocalResources.HangWidgetTable)
                    if (LocalResources.HangWidgetGroupTable.Find(pendant.HangWidgetGroupID) is { } group && HasBegun(group.UpFrameTime))
                        model.Count(pendant.Charm, Has(player.pendants, one => one.pendantID == pendant.Id), HasEnded(group.DownFrameTime));
                break;
            case Kind.Clothes:
                // Not those in the colours of teams. Only the last star of each counts towards the whole.
                foreach (SkinInfo cloth in LocalResources.SkinTable.Where(static skin => ClothManager.IsCloth(skin) && skin.Id / 10 == skin.ClothTypeID))
                {
                    // Only permanent clothes count, marked by -1. Each owned star adds its own
                    // charm here, while the total below takes just the row with the highest ID of
                    // its cloth.
                    if (Has(player.clothOwned, one => one.clothID == cloth.Id && one.expiredTimeLeft == -1)) model.currentCharmNormal += cloth.Charm;
                    if (cloth.Id == ClothManager.GetClothMaxID(cloth.Id)) model.totalCharm += cloth.Charm;
                }
                break;
            case Kind.Ornaments:
                CountOrnaments(model, player);
                break;
            case Kind.HeadBoxes:
                // Any time left will do here, so a box on loan counts until it reaches 0, unlike
                // skins and clothes, which must be permanent.
                foreach (HeadBoxTableInfo box in LocalResources.m_HeadBoxTable.Where(static box => box.Platform is 0 or 2))
                    model.Count(box.Charm, Has(player.headBoxesOwned, one => one.id == box.Id && one.expiredTimeLeft != 0));
                break;
            case Kind.Bubbles:
                foreach (BubbleBoxInfo box in LocalResources.BubbleBoxTable.Where(static box => box.Platform is 0 or 2))
                    model.Count(box.Charm, Has(player.bubbleBoxesOwned, one => one.id == box.Id && one.isValid));
                break;
        }
        return model;
    }

    /// <summary>What an evolution brings counts only once that skin can evolve.</summary>
    public static bool IsObjectResolutionOpen(int objectId) =>
        LocalResources.m_SkinEvolutionTable.Find(row => row.ItemId == objectId) is not { } step || EvolutionData.IsOpenEvolution(step.SkinId);

    /// <summary>
    /// A skin whose family isn't in the table is entered as not owned without a look at the
    /// player's records; one whose family has not begun is skipped.
    /// </summary>
    static void CountSkins(CharmModel model, HttpResponsePlayerInfo player)
    {
        foreach (SkinInfo skin in LocalResources.SkinTable.Where(static skin => !ClothManager.IsCloth(skin)))
        {
            ResidenceInfo? family = LocalResources.ResidenceTable.Find(skin.ResidenceID);
            if (family == null) model.Count(skin.Charm, owned: false);
            else if (HasBegun(family.UpFrameTime))
                model.Count(skin.Charm, Has(player.skinsOwned, one => one.skinID == skin.Id && one is { expiredTimeLeft: -1, remainingTimes: <= 0 }),
                    HasEnded(family.DownFrameTime));
        }
    }

    static void CountOrnaments(CharmModel model, HttpResponsePlayerInfo player)
    {
        foreach (DecorationInfo row in LocalResources.DecorationTable)
            Add(row.Id, row.OpenTime, row.Charm, Has(player.ornaments, one => one.ornamentID == row.Id));
        foreach (WingsInfo row in LocalResources.m_WingsTable) Add(row.Id, row.OpenTime, row.Charm, Has(player.wings, one => one.wingsID == row.Id));
        foreach (TailPipeInfo row in LocalResources.m_TailPipeTable)
            Add(row.Id, row.OpenTime, row.Charm, Has(player.tailPipes, one => one.tailPipeID == row.Id));
        // Evolution rows are looked up by a longer id than the body's own: body 12 is checked as
        // 121, yet ownership is still matched by 12.
        foreach (BodyInfo row in LocalResources.BodyTable.Where(static row => row.BaseBody != 1))
            Add(row.Id * 10 + 1, row.OpenTime, row.Charm, Has(player.bodysOwned, one => one.bodyID == row.Id && one.expiredTimeLeft == -1));

        void Add(int id, int openTime, int charm, bool owned)
        {
            // A row that fails either test adds nothing to the total, nor to the owned part, even
            // if the player has it.
            if (HasBegun(openTime) && IsObjectResolutionOpen(id)) model.Count(charm, owned);
        }
    }

    static bool Has<T>(T[]? owned, Predicate<T> match) => owned != null && Array.Exists(owned, match);
    /// <summary>
    /// A time of 0 or below counts as begun.
    /// </summary>
    static bool HasBegun(double time) => time <= UtcTimeStamp.Now;
    /// <summary>
    /// -1 stands for no end and has to be excluded first, since it is also smaller than the present
    /// time.
    /// </summary>
    static bool HasEnded(double time) => time != -1 && time < UtcTimeStamp.Now;
}
