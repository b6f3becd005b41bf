/*
 * Guards the names under which saves keep a player's things against being renamed in the code. The
 * one test cuts the list of names and the text of the C# sources in src/Backend into words, and
 * reports the names that no source holds. It compares text alone and opens no save, so a name that
 * stands merely in a string counts as found too.
 */
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>
/// Saves hold names of classes and members as the code has them. Under a new name a player finds nothing of what lies under the old one.
/// </summary>
public class SavedNameTests
{
    const string c_Names = """
        Admit AnniversaryBoard BirthdayBoard Boxes BRUpgradeInfo Camps Cancellations ChestLadder Chests ClaimFriend ClothEvents ClothGifts CommonStore
        Daily DecorationDraws Deed DiamondShoot DirectionalGifts DirectStore Divination DogTribute DoubleSeven DressLevels EarlierPass Eat EventTasks
        Evolutions ExchangeTasks ExperienceSkinsTime Feedback FirstAward FirstDays FirstRecharge Flowers Friendships GiftChests GiftGiving GoldTree
        GradeStars GroupBuys Guild Guilds Harvest HolidayOffers Homeland Identity Invited Kills Knockout KoiFish Length LimitedSkin liveness LogIn
        LuckyToys LuckyWheel Match Matches MedalsWon Memories ModeAwards MysteryBox NationalDay NoticeCenter OpenChest OpenNext PassDraw PassWeek
        PendantFarewell PictureNotice PieceWishes Plantation Presents RandomStore RechargeTrack Returning RoyaleCareer RoyaleLobby RoyaleSkills
        RoyaleWheel SeasonPass SharedBoxes Sharing SingleArena SixSkins Skills SkinDraws SkinEvents SkinResale SmallPayments Stars Summary TimedMatch
        TopTens UpdateRebate WishingTrees Words
        """;

    [Fact]
    public void Every_name_that_lies_in_saves_is_still_in_the_servers_code()
    {
        // A set, as the sources repeat their words many times. It compares exactly, so liveness
        // isn't met by Liveness.
        HashSet<string> known = [.. Sources.Read("src/Backend", "*.cs").SelectMany(static file => Words(file.Text))];
        Sources.AssertNone(Words(c_Names).Where(name => !known.Contains(name)),
            "Players have something under these names. Write them as text where the class or member got another one:");

        // Takes unbroken runs of letters, digits and underscores, so only a whole word counts:
        // Chests isn't met by GiftChests.
        static IEnumerable<string> Words(string text) => Regex.Matches(text, @"\w+").Select(static word => word.Value);
    }
}
