namespace Backend;

/// <summary>
/// What strangers have left with others goes when they are forgotten. Else a program that logs in under a thousand names, and greets everybody
/// with each, would fill the save for good. No guild takes them in.
/// </summary>
static class Traces
{
    public static void Remove(WorldState world, IEnumerable<Account> players, Predicate<uint> isGone)
    {
        world.bouquets.RemoveAll(bouquet => isGone(bouquet.from) || isGone(bouquet.to));
        foreach (Space space in world.spaces.Values) Remove(space, isGone);
        foreach (Account player in players)
        {
            Remove(player.space, isGone);
            Remove(player.friendship, isGone);
            Remove(player.newFriendship, isGone);
            player.moments.RemoveAll(moment => isGone(moment.with));
            player.newFans.RemoveAll(isGone);
            if (player.fans.RemoveAll(isGone) > 0) player.CountFriends();
        }
    }

    static void Remove(Space space, Predicate<uint> isGone)
    {
        space.visits.RemoveAll(visit => isGone(visit.roleID));
        space.notes.RemoveAll(note => isGone(note.writer));
        foreach (Note note in space.notes) note.likers.RemoveAll(isGone);
        foreach (Photo photo in space.photos) photo.praisers.RemoveAll(isGone);
    }

    static void Remove<T>(Dictionary<uint, T> ofPlayers, Predicate<uint> isGone)
    {
        foreach (uint roleID in ofPlayers.Keys)
            if (isGone(roleID)) ofPlayers.Remove(roleID);
    }
}
