/*
 * Makes the table rows for one look out of one short input row: the look itself, the items that
 * stand for it and, depending on the kind, store offers and lots of the random shop. Each
 * generator copies the columns that it names, turns the typed times into numbers and then goes
 * through the terms, which give an item or offer its own id and duration. ConfigMakerUI calls the
 * generators line by line and checks their rows, also with IsAnothers. The season methods instead
 * build a preview from the loaded award tables. Nothing here writes a table.
 */
using static Game.Columns;
using static Game.EditorConfigPath;

namespace Game;

/// <summary>From one short row for a look to all rows that it needs. What is wrong with a short row is a <see cref="FormatException"/>.</summary>
public static class LookRows
{
    /// <summary>
    /// Shared by Body and Skin. Id and SkinID are missing on purpose, as the two fill them
    /// differently. A new body column that the inputs should carry over has to be named here.
    /// </summary>
    const string c_BodyColumns = """
        Name Priority AtlasId SkinIndexArray SkinCountArray TailIndex AngularVelocity FrameNumber FrameInterval LastSkinIndexArray IsTailHigh
        TailAngularVelocity PointCountOffset DensityInterval BodyScaler GlowIndexArray GlowCountArray GlowIntensity NeckCount NeckIndexArray
        NeckCountArray HemCount HemIndexArray HemCountArray TailSpritePath TailAdapt TailpipeOffset ObtainChannel
        """;

    /// <summary>
    /// Fills the cost and piece columns of an offer where there is no real amount to give.
    /// </summary>
    const int c_NotForSale = 99999999;

    public static IEnumerable<IdBased> Decoration(Decoration_Info input)
    {
        DecorationInfo row = Copy<DecorationInfo>(input, "Id Name DecorationSpritePath Adapt SkinID Sell ShowPriority Charm ObtainChannel Price_Type Price");
        // Converted apart from the copied columns, because the input hides the number of this name
        // with a text.
        row.OpenTime = Time(input.OpenTime);
        DropItem item = Item(input, DropItemType.Decoration, input.Name, input.Icon, GetDropItemFrame(input.Quality),
            ChangesLook(input.Sname), $"{input.Sname}【饰品】");
        // Any value but 1 keeps it out of the random shop.
        if (input.InRshop != 1) return [row, item];
        // Decoration 12 gets lot 90000121. An id too large for the sum throws an
        // OverflowException, which AtLine reports with the line, instead of wrapping round to
        // another lot's id.
        rshop_item_Info lot = Lot(checked(90000001 + input.Id * 10), type: 1, priceType: 2, item, input.RStartTimeStamp, input.REndTimeStamp);
        (lot.weight, lot.count, lot.count_weight) = (100, "1", "100");
        // Any quality but 1 and 3 gets the last pair.
        lot.price = input.Quality switch { 1 => [500, 150], 3 => [300, 100], _ => [800, 200] };
        return [row, item, lot];
    }

    public static IEnumerable<IdBased> Body(Bodys_Info input)
    {
        // The space before Id is needed, or it would run together with the last name of the shared
        // list.
        BodyInfo row = Copy<BodyInfo>(input, c_BodyColumns + " Id SkinID SkinHighArray Quality Charm");
        (row.GlowScaler, row.OpenTime) = (1, Time(input.OpenTime));
        DropItem item = Item(input, DropItemType.Body, input.Name, input.Icon, GetDropItemFrame(input.Quality), ChangesLook(input.Sname),
            $"{input.Sname}【{input.Name}】");
        // Set before the terms make their items from this one.
        item.ItemEffectID = 3;
        // Each term adds two rows, an item and an offer.
        return [row, .. Term.OfBodies.Select(term => term.Item(item)), .. Term.OfBodies.Select(term => term.BodyOffer(input.Id, input.Name, 0, 15000))];
    }

    /// <summary>
    /// An iterator: nothing runs, and nothing is thrown, until the caller reads the rows.
    /// </summary>
    public static IEnumerable<IdBased> Skin(Skins_Info input)
    {
        yield return Copy<SkinInfo>(input, """
            Id Name IsCanShow HeadSpritePath ExchangeNum UnlockCondition ShopIcon Desc SkillID ActivationCondition ActivationPara ResidenceID
            Quality EnterLength Dexterity Charm SkinHeadPath
            """);
        BodyInfo body = Copy<BodyInfo>(input, c_BodyColumns);
        // Here the input's Id is the skin's, so the base body takes its own from BId and points
        // back through SkinID.
        body.Id = input.BId;
        body.SkinID = input.Id;
        // IsAnothers relies on this mark to keep a skin's base body from being overwritten by
        // another body.
        body.BaseBody = 1;
        body.SkinHighArray = [0];
        body.GlowScaler = 1;
        // The body opens at the moment when the skin's offers start.
        body.OpenTime = Time(input.startTimeStamp);
        yield return body;

        // Looked up one step higher than the skin's quality: 2 gives PurpleFrame and 3 gives
        // OrangeFrame.
        string frame = GetDropItemFrame(input.Quality + 1);
        // The page that shows the tip fills in how many of the family are owned.
        string family = $"“{input.Rname}”系列皮肤之一" + (input.ResidenceID is 98 or 99 ? "" : "，集齐后激活天赋技能。<br>收集进度：{0}/6");
        foreach (Term term in Term.OfSkins)
        {
            yield return SkinOffer(input, term);
            // Only the lasting item explains the family and has a title; the items for a limited
            // time have an empty tip and none.
            DropItem item = Item(input, DropItemType.Skin, input.Name, input.ShopIcon, frame, term.IsForEver ? Brown(family)
                : "", term.IsForEver ? input.Name : null);
            item.ItemEffectID = input.ItemEffectID;
            yield return term.Item(item);
        }

        // Item gives the piece the skin's id twice. The next step replaces Id with the piece's
        // own, while TypeId goes on naming the skin. That has to happen before the lots are made,
        // because Lot copies the item's Id.
        DropItem piece = Item(input, DropItemType.SkinPiece, input.Name + "碎片", input.PIcon, frame, Brown($"集齐后可以合成{input.Name}皮肤。"), $"{input.Name}【碎片】");
        (piece.Id, piece.ItemEffectID) = (input.PId, input.ItemEffectID);
        yield return piece;
        // Lots 0 to 2 have type 4 and price type 1, lots 3 to 5 type 5 and lot 6 type 6, these
        // four with price type 2. Skin 12 gets the ids 80000121 to 80000127; the factor of ten
        // leaves room for the seven, so that the lots of two skins never share one.
        for (int i = 0; input.InRshop == 1 && i < 7; i++)
        {
            rshop_item_Info lot = Lot(checked(80000001 + input.Id * 10 + i), type: 4 + i / 3, priceType: i < 3 ? 1
                : 2, piece, input.RStartTimeStamp, input.REndTimeStamp);
            GetRSkinsData(lot, i, input.Quality);
            yield return lot;
        }
    }

    public static IEnumerable<IdBased> Pendant(HangWidget_Info input)
    {
        // Looked up before the first row, so a skill without a text stops the line at once.
        string tips = GetHangWidgetTipsBySkill(input.SkillID);
        if (tips == "") throw new FormatException($"{input.Name}的技能未找到对应DropItem Tips");
        HangWidgetInfo row = Copy<HangWidgetInfo>(input, """
            Id Name Icon Quality atlasID RopeIndexArray HandleSpritePath HandleAdapt HandleSize SkillID EffectName EffectOffset EffectSize
            ObtainChannel HangWidgetGroupID RopeCountArray RopeWidth DensityInterval Charm
            """);
        // Priority simply follows the id, so pendants with higher ids have higher values.
        row.Priority = input.Id;
        row.CanRenew = 1;
        row.Price = 600;
        row.IsCanShow = 1;
        (row.StartTimeStamp, row.EndTimeStamp) = (Time(input.StartTimeStamp), Time(input.EndTimeStamp));
        yield return row;
        DropItem item = Item(input, DropItemType.HangWidget, input.Name, input.Icon, GetDropItemFrame(input.Quality), tips);
        foreach (Term term in Term.OfPendants)
        {
            // The offer and the item of each term are made from the same pendant, so a new term in
            // OfPendants adds both.
            yield return term.PendantOffer(input.Id, input.Name, input.Quality);
            yield return term.Item(item);
            // The random shop gets the pendant for a week only, so there is at most one such lot
            // for each, even with several terms.
            if (input.InRshop != 1 || term.Seconds != Term.Week) continue;
            // The term's item is made again here because the lot must name the id of the week's
            // item and not that of the plain one. Pendant 12 gets lot 70000012.
            rshop_item_Info lot = Lot(checked(70000000 + input.Id), type: 2, priceType: 2, term.Item(item), input.StartTimeStamp, input.EndTimeStamp);
            lot.weight = 100;
            lot.weight2 = 1;
            lot.price = [600, 540];
            lot.price_rate = [1, 99];
            lot.count = "1";
            lot.count_weight = "100";
            yield return lot;
        }
    }

    public static IEnumerable<IdBased> HeadBox(HeadBox_Info input)
    {
        HeadBoxTableInfo row = Copy<HeadBoxTableInfo>(input, "Id Name Icon Desc Charm Type Effect");
        (row.StartTimeStamp, row.OutOfPrintTime) = (Time(input.StartTimeStamp), Time(input.OutOfPrintTime));
        // The frame and the tip come from the input as typed, not from a quality as with bodies.
        return [row, .. Term.OfBoxes.Select(term => term.Item(Item(input, DropItemType.IconBox, input.Name, input.Icon, input.Frame, input.Tips)))];
    }

    public static IEnumerable<IdBased> Bubble(Bubble_Info input)
    {
        // Name is left out of the copy, because the typed name goes to Desc and to the items,
        // while Name gets a fixed text.
        BubbleBoxInfo row = Copy<BubbleBoxInfo>(input, "Id Sprite TopDecorateSprite FrameInterval EffectName EffectXSizeDeviation Color Charm");
        (row.Name, row.Desc, row.startTimeStamp) = ("Tarnvale", input.Name, Time(input.startTimeStamp));
        return [row, .. Term.OfBoxes.Select(term => term.Item(Item(input, DropItemType.BubbleBox, input.Name, input.Sprite, input.Frame, input.Tips)))];
    }

    public static IEnumerable<IdBased> HeadIcon(HeadIcon_Info input)
    {
        HeadIconInfo row = Copy<HeadIconInfo>(input, "Id Name Texture SkinID Charm GetTips");
        (row.OpenTime, row.DownTime) = (Time(input.OpenTime), Time(input.DownTime));
        // The item is made from the finished row, and there is just one, as head icons have no
        // terms here.
        return [row, HeadIconItem(row)];
    }

    public static DropItem HeadIconItem(HeadIconInfo icon) =>
        Item(icon, DropItemType.HeadIcon, "头像-" + icon.Name, icon.Texture, "OrangeFrame", "获得后可在个人空间使用该头像");

    /// <summary>A level of the season -1 belongs to every season.</summary>
    public static List<PTokenAwardTableInfoNew> LevelsOf(int season) =>
        LocalResources.PTokenAwardTableNew.FindAll(level => level.Season == season || level.Season == -1);

    /// <summary>What the pages that advertise a season show of its paid awards.</summary>
    public static PTokenAwardPreviewInfo SeasonPreview(int season)
    {
        // Flattens the levels to one entry for each paid item. The type is null for an item that
        // the table doesn't have, and such an award matches none of the filters below.
        var awards = LevelsOf(season)
            .SelectMany(static level => level.PayAward, static (level, item) =>
                (level.Level, Item: item, LocalResources.DropItemTable.Find(item.itemID)?.Type)).ToList();
        // Both lists of page 2 come from this one, so an item and its level stand at the same
        // place in each.
        var skins = awards.FindAll(static award => award.Type == DropItemType.Skin);
        // Page 4 takes bubbles and boxes of any level, but pendants of level 1 only, and ends with
        // two fixed items.
        return new PTokenAwardPreviewInfo
        {
            Id = season,
            page2Item = [.. skins.Select(static skin => skin.Item)],
            page2Level = [.. skins.Select(static skin => skin.Level)],
            page4Item =
            [
                .. awards.Where(static award =>
                    award is { Type: DropItemType.BubbleBox or DropItemType.IconBox } or { Type: DropItemType.HangWidget, Level: 1 })
                    .Select(static award => award.Item),
                new() { itemID = 2, itemCount = 300 }, new() { itemID = 1, itemCount = 1610000 },
            ],
        };
    }

    /// <summary>The row would take an item, or a skin its only body, from the players who have it. Most often an id was copied with its line.</summary>
    public static bool IsAnothers(IdBased row) => row switch
    {
        DropItem item => LocalResources.DropItemTable.Find(item.Id) is { } old && (old.Type, old.TypeId) != (item.Type, item.TypeId),
        BodyInfo body => LocalResources.BodyTable.Find(body.Id) is { BaseBody: 1 } old && (old.BaseBody, old.SkinID) != (body.BaseBody, body.SkinID),
        _ => false,
    };

    /// <summary>
    /// The lasting offer is composed from the pieces that the input asks for. The others are got by
    /// level: their piece columns are closed with the constant and they give 2 pieces. Both id
    /// columns hold the term's id, while skinID names the skin.
    /// </summary>
    static StoreItem SkinOffer(Skins_Info input, Term term) => new()
    {
        Id = term.IdOf(input.Id), id = term.IdOf(input.Id), skinID = input.Id, costCoin = c_NotForSale, costDiamond = c_NotForSale,
        remainingTimes = input.remainingTimes, pos = input.pos, expiredTime = term.Seconds,
        startTimeStamp = Time(input.startTimeStamp), endTimeStamp = Time(input.endTimeStamp), getType = term.IsForEver ? "Compose" : "Level",
        needPieces = term.IsForEver ? input.needPieces : c_NotForSale, canUseAll = term.IsForEver ? input.canUseAll : c_NotForSale,
        givePieces = term.IsForEver ? input.givePieces : 2,
    };

    /// <summary>
    /// Id and TypeId start out equal. A term or the caller may give the item another Id, but TypeId
    /// has to stay the look's, since IsAnothers tells by Type and TypeId whether an id already
    /// serves something else.
    /// </summary>
    static DropItem Item(IdBased look, DropItemType type, string name, string icon, string frame, string tips, string? title = null) => new()
    {
        Id = look.Id, TypeId = look.Id, Type = type, Name = name, Icon = icon, Frame = frame, Tips = tips,
        Title = title == null ? null : $"<size=32><color=#ff4200>{title}</color></size>",
    };

    /// <summary>
    /// Copies the item's id, type and name as they are now, so the item must be finished first.
    /// Weights, prices and counts are left to the caller.
    /// </summary>
    static rshop_item_Info Lot(int id, int type, int priceType, DropItem item, string start, string end) => new()
    {
        Id = id, id = id, type = type, price_type = priceType, item_type = item.Type, item_id = item.Id, rName = item.Name,
        start_time = Time(start), end_time = Time(end),
    };

    static string Brown(string tip) => $"<size=28><color=#ac5c27>{tip}</color></size>";
    static string ChangesLook(string skin) => Brown($"装扮后可以改变“{skin}”的身体外观");
}
