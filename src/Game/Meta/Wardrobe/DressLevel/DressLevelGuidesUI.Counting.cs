/*
 * Adds up the dress value of one kind of look for one player, apart for what is still sold and
 * what no longer is. GenCharmModel passes the index to Count, which walks the tables of that kind
 * and tests each row against the player's lists. Most rows go through CharmModel.Count; clothes
 * write to the sums directly. Nothing is kept between calls, so each one reads the tables and the
 * clock anew.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The dress value of each kind of look.
public partial class DressLevelGuidesUI
{
    /// <summary>
    /// The numbers are the ids of the DressLevelGuidInfo rows, which are cast to this type, so the
    /// order here must match the table.
    /// </summary>
    enum Kind { Skins = 1, Pendants, Clothes, Ornaments, HeadBoxes, Bubbles }

    /// <summary>The sums of a kind of look for any player, the own without one. False for a kind that isn't open to the own player.</summary>
    public static bool GenCharmModel(int index, out int currentNor, out int currentOp, out int total, out int totalOp, HttpResponsePlayerInfo? pInfo = null)
    {
        // A row with just an id will do, since the sums never read its weights or texts. Without a
        // model all four sums are 0.
        CharmModel? model = Count(new DressLevelGuidInfo { Id = index }, pInfo);
        (currentNor, currentOp, total, totalOp) = model == null ? default
            : (model.currentCharmNormal, model.currentCharmOp, model.totalCharm, model.totalCharmOp);
        return model != null;
    }

    /// <summary>What an evolution brings counts only once that skin can evolve.</summary>
    public static bool IsObjectResolutionOpen(int objectId) =>
        LocalResources.m_SkinEvolutionTable.Find(row => row.ItemId == objectId) is not { } step || EvolutionData.IsOpenEvolution(step.SkinId);

    static CharmModel? Count(DressLevelGuidInfo row, HttpResponsePlayerInfo? player)
    {
        player ??= PlayerInfo;
        // Whether a kind is open depends on the own player and settings, even when another
        // player's looks are counted.
        if (player == null || !IsOpen((Kind)row.Id)) return null;
        CharmModel model = new(row);
        switch ((Kind)row.Id)
        {
            case Kind.Skins:
                CountSkins(model, player);
                break;
            case Kind.Pendants:
                // A pendant whose group is missing or has not begun is left out of every sum, even
                // if owned. Once the group has ended it counts among what is no longer sold.
                foreach (HangWidgetInfo pendant in LocalResources.HangWidgetTable)
                    if (LocalResources.HangWidgetGroupTable.Find(pendant.HangWidgetGroupID) is { } group && HasBegun(group.UpFrameTime))
                        model.Count(pendant.Charm, Has(player.pendants, one => one.pendantID == pendant.Id), HasEnded(group.DownFrameTime));
                break;
            case Kind.Clothes:
                // Not those in the colours of teams. Only the last star of each counts towards the whole.
                foreach (SkinInfo cloth in LocalResources.SkinTable.Where(static skin => ClothManager.IsCloth(skin) && skin.Id / 10 == skin.ClothTypeID))
                {
                    // Owned and total are added separately, because an owned star below the last
                    // one brings its own value but must not raise the total. Only a cloth held for
                    // good, with -1 as its time left, is counted.
                    if (Has(player.clothOwned, one => one.clothID == cloth.Id && one.expiredTimeLeft == -1)) model.currentCharmNormal += cloth.Charm;
                    if (cloth.Id == ClothManager.GetClothMaxID(cloth.Id)) model.totalCharm += cloth.Charm;
                }
                break;
            case Kind.Ornaments:
                CountOrnaments(model, player);
                break;
            case Kind.HeadBoxes:
                // Any time left but 0 counts as owned here, so a box on loan adds its value while
                // it lasts, unlike a skin or a cloth.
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

    /// <summary>
    /// For ornaments, a comparison with null is false, so they stay closed until both the player
    /// and the settings are there.
    /// </summary>
    static bool IsOpen(Kind kind) => kind switch
    {
        Kind.Pendants => Settings is { isOpenHangWidget: true },
        Kind.Clothes => ClothManager.IsClothOpen(),
        Kind.Ornaments => PlayerInfo?.bestGrade >= Settings?.randomStoreUnlockGrade,
        _ => true,
    };

    static void CountSkins(CharmModel model, HttpResponsePlayerInfo player)
    {
        foreach (SkinInfo skin in LocalResources.SkinTable.Where(static skin => !ClothManager.IsCloth(skin)))
        {
            ResidenceInfo? family = LocalResources.ResidenceTable.Find(skin.ResidenceID);
            // Without a family there are no times to test: the skin raises the total, but never
            // the owned sum.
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

        void Add(int id, int openTime, int charm, bool owned)
        {
            // No end is passed on, so ornaments, wings and tail pipes all go into the sums of what
            // is still sold.
            if (HasBegun(openTime) && IsObjectResolutionOpen(id)) model.Count(charm, owned);
        }
    }

    /// <summary>
    /// A missing list means that nothing is owned.
    /// </summary>
    static bool Has<T>(T[]? owned, Predicate<T> match) => owned != null && Array.Exists(owned, match);
    static bool HasBegun(double time) => time <= UtcTimeStamp.Now;
    /// <summary>
    /// -1 stands for no end; without that test it would lie before the present and everything
    /// unlimited would count as ended.
    /// </summary>
    static bool HasEnded(double time) => time != -1 && time < UtcTimeStamp.Now;
}
