using Game;
using GameMessages;

namespace Backend;

/// <summary>The photos of players. Those of invented people lie among the game's files.</summary>
static class Albums
{
    public const string Path = "/albums/";
    const int c_Pictures = 12;

    /// <summary>The photos that the player who asks may see: of others, those that have passed the review.</summary>
    public static List<Photo> Of(World world, uint roleID) =>
        world.SpaceOf(roleID).photos.FindAll(photo => roleID == world.Me.roleID || photo.State == PhotoReviewState.Passed);

    /// <summary>Gives a space so many of the pictures, taken on earlier days.</summary>
    public static void Invent(Space space, uint roleID, int count)
    {
        foreach (int number in Enumerable.Range(1, c_Pictures).OrderBy(number => People.Trait(roleID, $"photo {number}", 1000)).Take(count))
        {
            int praised = 3 + People.Trait(roleID, $"praised {number}", 120);
            space.photos.Add(new Photo
            {
                id = ++space.lastPhoto, time = UtcTimeStamp.LocalNow() - UtcTimeStamp.DAYSECOND, praised = praised, scanned = praised * 3 + number,
                icon = $"{Path}{number}-small.jpg", full = $"{Path}{number}.jpg",
            });
        }
    }
}
