/*
 * Checks values that message records derive from their own fields: time left, merged lists,
 * prices, sort order, weights and furniture cells. Most tests fill a record by hand and read the
 * derived members, without any server. Season task weights also depend on static tables, which
 * that test swaps and puts back.
 */
using Game;
using GameMessages;

namespace Tests;

/// <summary>What records work out from their own fields.</summary>
public class RecordTests : EngineTest
{
    [Fact]
    public void Time_left_knows_what_never_ends()
    {
        // Stamps are absolute seconds. -1 means without end and stays -1, while 0 and past stamps
        // both leave 0.
        int now = UtcTimeStamp.Now;
        Assert.Equal((-1, 0, 0, 90), (Left(-1), Left(0), Left(now - 5), Left(now + 90)));
        Assert.Equal([(true, false), (false, true), (false, true), (true, false)], new[] { -1, 0, now - 5, now + 90 }
            .Select(stamp => new BubbleBoxMsgInfo { expiredTimeStamp = stamp }).Select(box => (box.isValid, box.isExpired)));

        // A box whose time has passed can be opened, one whose time is still to come is unlocking,
        // and one with no stamp is neither.
        BoxItemInfo open = new() { cdEndTimestamp = now - 5 }, closed = new() { cdEndTimestamp = now + 5 }, idle = new();
        Assert.Equal([(false, true), (true, false), (false, false)], new[] { open, closed, idle }.Select(box => (box.Unlocking, box.CanOpen)));
        static int Left(int stamp) => new GameMessages.SkinInfo { expiredTimeStamp = stamp }.expiredTimeLeft;
    }

    [Fact]
    public void Followed_players_are_made_once_from_arrays_of_any_length()
    {
        HttpResponseFollowDetails details = new();
        Assert.Null(details.m_FollowData);
        details.roleID = [1, 2, 3];
        // Shorter than roleID on purpose: the missing labels must come out as empty strings.
        details.labels = ["one"];
        List<FollowData> list = details.m_FollowData!;
        Assert.Equal(["one", "", ""], list.Select(data => data.labels));
        Assert.Same(list, details.m_FollowData);
        // A list assigned from outside does not win: the next read again has one entry for each of
        // the three roleIDs.
        details.m_FollowData = [list[0]];
        Assert.Equal(3, details.m_FollowData!.Count);
    }

    [Fact]
    public void A_mail_box_takes_over_news_and_loses_what_is_removed()
    {
        MailParcel box = new() { mails = [Mail(1), Mail(2)] };
        // Without the all flag the new mails are added to the old ones. With it, as further down,
        // they replace the whole box.
        box.Update(new MailParcel { mails = [Mail(3)], maxID = 3 });
        Assert.False(box.Remove(9));
        Assert.True(box.Remove(1));
        Assert.Equal([2u, 3u], box.mails.Select(mail => mail.mailID));
        Assert.Equal(3u, box.maxID);
        box.Update(new MailParcel { mails = [], all = true });
        Assert.Empty(box.mails);

        // An empty box may come without a list.
        box.Update(new MailParcel { all = true });
        box.Update(new MailParcel { mails = [Mail(4)] });
        Assert.Equal(4u, Assert.Single(box.mails).mailID);
        static MailInfo Mail(uint id) => new() { mailID = id };
    }

    /// <summary>
    /// With kind 3 the counts matter: at price 10 the offer is free with 1 of 2 bought, but no
    /// longer with 2 of 2. With kind 1 the real price decides, so 0 is free even when all are
    /// bought, and 5 instead of 10 is only a discount.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 0, 2, 2, true, false)]    // all bought, and worth nothing
    [InlineData(3, 0, 10, 2, 2, false, false)]
    [InlineData(3, 0, 10, 1, 2, true, true)]
    [InlineData(1, 0, 10, 2, 2, true, true)]
    [InlineData(1, 5, 10, 0, 2, false, true)]
    public void A_clothes_offer_is_free_or_cheaper(int kind, int real, int price, int bought, int total, bool free, bool discount)
    {
        ClothGiftStoreInfo offer = new()
        {
            disCountType = kind, realPrice = real, price = price,
            boughtCount = bought, totalCount = total, discountExpiredTimeStamp = -1
        };
        Assert.Equal((free, discount), (offer.IsFree, offer.IsDiscount));
        // The stamp of -1 above never runs out. One second in the past ends the discount, whatever
        // the prices say.
        offer.discountExpiredTimeStamp = UtcTimeStamp.Now - 1;
        Assert.False(offer.IsDiscount);
    }

    [Fact]
    public void Lobby_tasks_make_room_for_the_card_between_them()
    {
        HttpResponseLobbyPTokenInfosNew info = new()
        {
            cTasks = [.. new[] { 7, 8, 9 }.Select(id => new PTokenTaskItemNew { taskId = id, eType = id })], index = 1, extraExp = 4,
        };
        // The card takes place 1, so the first task stays at 0 and the next two move on to 2 and
        // 3. An id that is not in the list gives -1.
        Assert.Equal([0, 2, 3, -1], new[] { 7, 8, 9, 5 }.Select(info.InShowTaskIndex));
        HttpResponseLobbyPTokenInfosNew copy = info.Clone();
        Assert.Equal(Json.Write(info), Json.Write(copy));
        Assert.False(info.IsQueueChange(copy));
        (copy.cTasks[0], copy.cTasks[1]) = (copy.cTasks[1], copy.cTasks[0]);
        Assert.True(info.IsQueueChange(copy));
        // After the swap this is the copy of task 8. The original still holding 8 shows that the
        // clone has task objects of its own.
        copy.cTasks[0].taskId = 5;
        Assert.Equal(8, info.cTasks[1].taskId);
    }

    [Fact]
    public void Anniversary_events_that_run_come_first()
    {
        int now = UtcTimeStamp.Now;
        AniversaryActivity Event(int type, int begin, int order) =>
            new() { type = (OpenModuleType)type, time = new(now + begin, now + 1000), order = order };
        // Event 1 has not begun and comes last in spite of the lowest order. Of the running ones 4
        // began earliest, and 3 comes before 2 because 5 is less than 9.
        AniversaryActivity[] events = [Event(1, 100, 1), Event(2, -50, 9), Event(3, -50, 5), Event(4, -90, 9)];
        Assert.Equal([4, 3, 2, 1], events.Order().Select(item => (int)item.type));
        // Neither has begun, and their different begins and orders do not separate them.
        Assert.Equal(0, events[0].CompareTo(Event(1, 7, 7)));
    }

    [Fact]
    public void Season_tasks_are_weighed_by_what_is_left_to_do()
    {
        // Both are static and seen by other tests, so they are kept here and put back at the end.
        var (tasks, infos) = (LocalResources.PTokenTaskTableNew, LocalPlayerDatabase.MyPTokenInfosNew);
        LocalResources.PTokenTaskTableNew = [new PTokenTaskTableInfoNew { Id = 1, TargetValue = 10, TaskGroupId = 700 }];
        LocalPlayerDatabase.MyPTokenInfosNew = new HttpResponsePTokenInfosNew { isRapidly = true };
        static int Weight(int value, int kind = 0, int id = 1, TaskTypes state = TaskTypes.NotComplete) =>
            new PTokenTaskItemNew { taskId = id, value = value, eType = kind, tType = state }.TaskWeight;
        // The target is 10. Reaching 8 gives 80 while 7 gives only 7, so the weight jumps between
        // them. A task ready to be received gives 100, kind 1 turns the three into 51, 81 and 101,
        // and id 2 has no row in the table and weighs 0.
        Assert.Equal([7, 80, 100, 51, 81, 101, 0],
            [Weight(7), Weight(8), Weight(0, state: TaskTypes.CanReceive), Weight(7, 1), Weight(8, 1),
                Weight(0, 1, 1, TaskTypes.CanReceive), Weight(8, id: 2)]);
        LocalPlayerDatabase.MyPTokenInfosNew = null;
        Assert.Equal(-1, Weight(8, 1));
        (LocalResources.PTokenTaskTableNew, LocalPlayerDatabase.MyPTokenInfosNew) = (tasks, infos);
    }

    /// <summary>
    /// The position 5.9 counts as cell 5, and the far cell is 5 + size - 1. A size of 2 by 3 gives
    /// 6 and 7; turning swaps the sides to give 7 and 6, except for a wall piece.
    /// </summary>
    [Theory]
    [InlineData(false, FurnitureType.Deco, 6, 7)]
    [InlineData(true, FurnitureType.Deco, 7, 6)]
    [InlineData(true, FurnitureType.WallDeco, 6, 7)]
    public void A_turned_piece_of_furniture_covers_other_cells(bool turned, FurnitureType type, int x, int y)
    {
        FurnitureTableInfo row = new() { Id = 3, Type = type, X = 2, Y = 3 };
        HomelandFurnitureItemInfo piece = new(row, new(5.9f, 5, 0), turned, 100, isNewPos: false);
        Assert.Equal(new System.Numerics.Vector3(x, y, 0), piece.LowestPosition);

        HttpResponseHomelandInfo home = new(new PlayerPublicInfo(), HomelandAreaSize.Small, [piece, piece], []);
        Assert.Equal($"3,0,{(turned ? 1 : 0)},5,5,0,100|3,0,{(turned ? 1 : 0)},5,5,0,100", home.compressData);
        HttpResponseHomelandInfo received = Json.Read<HttpResponseHomelandInfo>(Json.Write(home))!;
        // Drops the cached text, so the comparison cannot lean on it.
        received.compressDataCache = null!;
        Assert.True(home.ContentEquals(received));
        Assert.Same(received.FurnitureSetList, received.FurnitureSetList);
        received.FurnitureSetList[1].m_PosX++;
        Assert.False(home.ContentEquals(received));
        // Cuts ",100" off the second piece, which is then one field short and left out, while the
        // first is still read.
        Assert.Single(HomelandLayout.Read(home.compressData[..^4]));
    }
}
