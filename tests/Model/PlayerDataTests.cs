/*
 * Checks what LocalPlayerDatabase and LocalDataCenter conclude from the player's and the server's
 * records. The constructor stops the clock at c_Now and puts in fresh records, so that each test
 * can fill in the few fields it needs and write times as distances from now. The functions read
 * those static records, not arguments, unless a test hands over another player.
 */
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;
using OwnedSkin = GameMessages.SkinInfo;

namespace Tests;

/// <summary>What is read out of the player's data without asking a server.</summary>
public class PlayerDataTests : GameTest
{
    /// <summary>
    /// A constant, because the attributes of the theories below can take nothing else.
    /// </summary>
    const int c_Now = 1_700_000_000;

    public PlayerDataTests()
    {
        Date = DateTime.UnixEpoch.AddSeconds(c_Now);
        PlayerInfo = new HttpResponsePlayerInfo { publicInfo = new PlayerPublicInfo() };
        Settings = new HttpResponseSettings();
    }

    /// <summary>Held at all, usable, and held for good.</summary>
    [Theory]
    [InlineData(-1, true, true, true)]
    [InlineData(0, true, false, false)]
    [InlineData(c_Now, true, false, false)]
    [InlineData(c_Now + 1, true, true, false)]
    public void A_pendant_can_be_held_without_being_usable(int expires, bool held, bool usable, bool forGood)
    {
        // The end itself no longer counts as usable: a pendant that expires at c_Now is held but
        // ended, while one second more keeps it usable. Only -1 stands for no end.
        PlayerInfo!.pendants = [new PendantInfo { pendantID = 7, expiredTimeStamp = expires }];
        Assert.Equal((held, usable, forGood), (IsPendantOwned(7), IsPendantCanUse(7), IsAbsolutePendantOwned(7)));
        Assert.False(IsPendantOwned(8));
    }

    [Fact]
    public void Skins_are_found_whatever_replaced_the_list()
    {
        OwnedSkin trial = new() { skinID = 1, expiredTimeStamp = c_Now + 5 }, forGood = new() { skinID = 1, expiredTimeStamp = -1 };
        // The same skin is there twice, for a time and for good, and both questions must be
        // answered with yes. The null entry has to be passed over.
        PlayerInfo!.skinsOwned = [trial, forGood, null!];
        Assert.True(IsAbsoluteSkinOwned(1) && IsTimeLimitSkin(1) && !HasForeverOfSkin(1));
        // An expiry of -2 is told apart from -1: it satisfies HasForeverOfSkin but not
        // IsAbsoluteSkinOwned, just the other way round from skin 1.
        AddLocalOwnedSkin(2, -2);
        Assert.True(IsSkinOwned(2) && HasForeverOfSkin(2) && !IsAbsoluteSkinOwned(2));
        HttpResponsePlayerInfo other = new() { skinsOwned = [new OwnedSkin { skinID = 3 }] };
        // A search in another player's record must neither find nor replace the own skins: 3 is
        // only there, 2 is only here.
        Assert.True(FindSkinsOwnedItemInfo(3, other) != null && FindSkinsOwnedItemInfo(3) == null && FindSkinsOwnedItemInfo(2) != null);
    }

    [Fact]
    public void Skins_that_end_within_a_day_are_told_and_ended_ones_go()
    {
        Settings!.experienceSkins = [5];
        PlayerInfo!.skinsOwned =
        [
            new OwnedSkin { skinID = 1, expiredTimeStamp = c_Now - 1 }, new OwnedSkin { skinID = 2, expiredTimeStamp = c_Now + 86399 },
            new OwnedSkin { skinID = 3, expiredTimeStamp = c_Now + 86400 }, new OwnedSkin { skinID = 4, expiredTimeStamp = -1 },
            new OwnedSkin { skinID = 5, expiredTimeStamp = c_Now + 9 },
        ];
        // Skin 1 ended a second ago and skin 2 ends in 86399 seconds, so both are told. Skin 3 has
        // exactly a day left and skin 4 no end. Skin 5 ends in nine seconds but is among the
        // experience skins of the settings and is kept quiet.
        Assert.Equal([1, 2], ValidateLocalOwnedSkin());
        // Of the two that were told only the ended one is removed, and the others keep their
        // order.
        Assert.Equal([2, 3, 4, 5], PlayerInfo.skinsOwned.Select(static skin => skin.skinID));
    }

    /// <summary>At its bounds an event neither waits nor runs nor is over.</summary>
    [Theory]
    [InlineData(1, 100, true, false, false)]
    [InlineData(0, 100, false, false, false)]
    [InlineData(-100, 0, false, false, false)]
    [InlineData(-100, -1, false, false, true)]
    [InlineData(-1, 1, false, true, false)]
    public void An_event_has_open_bounds(int begins, int ends, bool waits, bool runs, bool isOver)
    {
        // With begins at 0 the event starts at this very second: it is no longer waiting but not
        // yet running either, so all three answers are false.
        ActivityTime window = new(c_Now + begins, c_Now + ends);
        Assert.Equal((waits, runs, isOver), (HasActivityNotStarted(window), IsDuringActivity(window), HasActivityEnded(window)));
        // The same window in the settings decides whether the Carnival module is open, which must
        // agree with IsDuringActivity.
        Settings!.turnTableTime = window;
        Assert.Equal(runs, LocalDataCenter.IsModuleOpen(OpenModuleType.Carnival));
    }

    [Theory]
    [InlineData("6", 4, true)]
    [InlineData("6", 8, false)]
    [InlineData("7", 0, false)]
    public void The_server_switches_reports_of_clicks_by_their_age(string click, int statSwitch, bool reported)
    {
        // The table is static and shared with other tests, so it is kept here and put back before
        // the assertion, which may throw.
        IdBasedList<ReportClickEventInfo> before = LocalResources.ReportClickEventTable;
        // Click 6 has the priority OLDER and is reported with switch 4 but not with 8. Click 7 has
        // -1 and is not reported with switch 0.
        LocalResources.ReportClickEventTable = [new() { Id = 6, Priority = (int)ReportClickManager.Priority.OLDER }, new() { Id = 7, Priority = -1 }];
        using LogLines log = new();
        Settings!.statSwitch = statSwitch;
        ReportClickEvent(click);
        LocalResources.ReportClickEventTable = before;
        Assert.Equal(reported, log.All.Any(static line => line.Contains("CLICK_COUNT")));
    }

    [Fact]
    public void Titles_marks_and_chests_change_in_place()
    {
        PlayerInfo!.showTitleIds = [5, 0, 0];
        PlayerInfo.titles = [new TitleServerData { id = 5 }, new TitleServerData { id = 6, expiredTS = c_Now }, new TitleServerData { id = 7 }];
        // A 0 marks a free place, so the first free one is at index 1, after title 5 at index 0.
        Assert.Equal((1, 0), (GetFreeShowTitleIndex(PlayerInfo), GetInShowTitleIndex(5, PlayerInfo)));
        // Title 5 is already shown and title 6 ends at this second, so neither can be chosen.
        // Title 7 has no expiry set and can.
        Assert.True(!IsCanShowTitle(5, PlayerInfo) && !IsCanShowTitle(6, PlayerInfo) && IsCanShowTitle(7, PlayerInfo));
        AddBoxListInfo(new BoxItemInfo { boxPosition = 2 });
        // The first number is the position of the chest, by which it is found, and the second its
        // new end of waiting.
        UpdateBoxListInfo(2, 9);
        Assert.Equal(9, FindOneBoxListInfo(2)!.cdEndTimestamp);
        DeleteBoxListInfo(2);
        Assert.Null(FindOneBoxListInfo(2));
    }
}
