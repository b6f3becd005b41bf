/*
 * Checks rules that need no journey through the game: most tests hand made-up values to one method
 * and compare the whole answer. The order of notes is tried on a live list that is changed step by
 * step, and the drifting picture needs a scene whose time is stepped by hand. The list of head
 * pictures also depends on the shared player record, so that test fills it first.
 */
using System.Text;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The small rules of the personal space.</summary>
public class SpaceRuleTests : GameTest
{
    /// <summary>
    /// An empty text splits into one empty step that matches no case, so the first row shows the
    /// list as built. A note on top or among the liked isn't repeated further down: 2 and 3 appear
    /// once.
    /// </summary>
    [Theory]
    [InlineData("", "2 3 1 8 6 4")]
    [InlineData("unpin", "3 2 1 8 6 4")]
    [InlineData("pin 6", "6 3 2 1 8 4")]
    [InlineData("pin 6, unpin", "3 2 1 8 6 4")]
    [InlineData("pin 4, unpin", "3 2 1 8 6 4")]
    [InlineData("pin 1, unpin, new 9", "3 2 1 9 8 6 4")]
    [InlineData("page 6, page 3", "2 3 1 8 4 6")]
    public void Notes_keep_their_order(string steps, string order)
    {
        NoteList list = new([Note(2, 20)], [Note(3, 30), Note(2, 20), Note(1, 19)], [Note(4), Note(8), Note(3), Note(6)]);
        foreach (string[] step in steps.Split(", ").Select(static step => step.Split(' ')))
            switch (step)
            {
                case ["unpin"]: list.CancelTop(); break;
                case ["pin", var id]: list.SetTop(int.Parse(id)); break;
                case ["new", var id]: list.AddNew(Note(int.Parse(id))); break;
                case ["page", var id]: list.AddPage([Note(int.Parse(id))]); break;
            }
        Assert.Equal(order, string.Join(' ', list.Notes.Select(static note => note.id)));

        // The id doubles as the time of writing, so a higher id is a newer note.
        static NoteInfo Note(int id, int likes = 0) => new() { id = id, addTime = id, likeNum = likes };
    }

    [Fact]
    public void A_chart_keeps_a_speck_of_each_ability_unless_all_are_nothing()
    {
        // Shares are parts of 100: 50 gives .5, while 0 and -3 are lifted to .005. Only when all
        // are zero do they stay zero.
        Assert.Equal([.005f, .005f, .5f], MySpaceMessPage.Shares([0, -3, 50]));
        Assert.Equal([0, 0, 0], MySpaceMessPage.Shares([0, 0, 0]));
        Assert.Equal(["1.5", "7%", null, "2", "0", null], MySpaceMessPage.Figures(
            new() { singleRoyalePickingSkills = 150, singleRoyaleHitSkillsProbability = 7, singleRoyaleKill = 200 }, team: false).AsEnumerable());
    }

    /// <summary>
    /// With 20 photos and 3 in review both limits are reached, and the full album is the reason
    /// given.
    /// </summary>
    [Theory]
    [InlineData(19, 2, null)]
    [InlineData(19, 3, "有三张照片正在审核，等一等再传吧")]
    [InlineData(20, 3, "相册满了，先删几张吧")]
    public void An_album_takes_only_so_many(int photos, int inReview, string? why) =>
        Assert.Equal(why, PhotoAlbum.WhyFull(AlbumPhoto.AllOf(new HttpResponsePhotoList
        {
            id = new int[photos], reviewState = [.. Enumerable.Range(0, photos).Select(i => i < inReview ? 0 : 2)],
        }), 20));

    [Fact]
    public void Head_pictures_are_listed_from_their_opening_and_after_their_end_only_for_owners()
    {
        int now = UtcTimeStamp.Now;
        LocalPlayerDatabase.PlayerInfo = new() { headIconOwned = [new() { id = 11, expiredTimeStamp = -1 }, new() { id = 13, expiredTimeStamp = -1 }] };
        HeadIconInfo[] icons =
        [
            new() { Id = 10, DownTime = -1 }, new() { Id = 11, OpenTime = now + 9, DownTime = -1 }, new() { Id = 12, DownTime = now - 9 },
            new() { Id = 13, DownTime = now - 9 }, new() { Id = 14, OpenTime = now - 9, DownTime = now + 9 },
        ];
        // 11 is owned but not yet open, 12 has ended and isn't owned. 13 has ended too, but is
        // owned, and comes before 10 and 14.
        Assert.Equal([13, 10, 14], MyHeadPage.Listed(icons).Select(static icon => icon.Id));
    }

    /// <summary>
    /// 17:00 UTC on 30 November is already 01:00 on 1 December at UTC+8, hence month 12.
    /// </summary>
    [Fact]
    public void A_season_without_a_number_is_named_by_the_month_in_which_it_ended_in_the_east() => Assert.Equal("2020.12  赛季",
        MySpaceHonourSeasonItem.NameOf(new() { endTime = (int)new DateTimeOffset(2020, 11, 30, 17, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds() }));

    [Fact]
    public void The_older_storage_gets_its_form_byte_for_byte() => Assert.Equal(
        "\r\n--B\r\nContent-Disposition: form-data; name=\"op\"\r\n\r\nupload\r\n--B\r\nContent-Disposition: form-data; name=\"fileContent\"; "
            + "filename=\"fileContent.dat\"\r\nContent-Type: application/octet-stream\r\n\r\nabc\r\n--B--\r\n",
        Encoding.UTF8.GetString(GameUploadManager.SerializeMultipartForm("B", [("op", "upload")], [.. "abc"u8])));

    [Fact]
    public void A_tall_picture_drifts_turns_at_the_end_and_rests_after_it_was_moved()
    {
        SceneObject picture = new("Picture", new SceneObject("Frame", Root) { Size = new(100) }) { Size = new(100, 120) };
        picture.Add<PhotoAutoMovement>();
        Step(30, .1);
        Assert.InRange(picture.AnchoredPosition.Y, 9, 12);
        // Moved by hand to 15, the picture must stay exactly there for .9 seconds; after 1.6 it
        // has to be drifting again.
        picture.AnchoredPosition = new(0, 15);
        Step(9, .1);
        Assert.Equal(15, picture.AnchoredPosition.Y);
        Step(7, .1);
        Assert.InRange(picture.AnchoredPosition.Y, 8, 12);
    }
}
