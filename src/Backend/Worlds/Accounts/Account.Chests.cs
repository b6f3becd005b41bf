using Game;
using GameMessages;

namespace Backend;

sealed partial class Account
{
    const int c_ChestPlaces = 4;

    public List<BoxItemInfo> chests = [];
    public List<int> openedPlaces = [];

    /// <summary>Ids of chests that wait to be opened where they were earned.</summary>
    public List<int> earnedChests = [];

    /// <summary>Places that the grade has not opened yet, or whose opening the player has not confirmed.</summary>
    public int[] LockedPlaces => [.. Enumerable.Range(0, c_ChestPlaces).Where(place => GradeForPlace(place) > 0 && !openedPlaces.Contains(place))];

    /// <summary>The table counts places from 1.</summary>
    public static int GradeForPlace(int place) => LocalResources.BoxLockTable.Find(place + 1)?.UnlockGrade ?? 0;

    /// <summary>Puts a chest into a free place; its place is -1 when there is none.</summary>
    public BoxItemInfo WinChest(int rank)
    {
        int[] locked = LockedPlaces;
        int place = Enumerable.Range(0, c_ChestPlaces).Except(chests.Select(static chest => chest.boxPosition)).OrderBy(locked.Contains)
            .FirstOrDefault(place => info.bestGrade >= GradeForPlace(place), -1);
        List<BoxInfo> kinds = LocalResources.GetBoxListByType(BoxType.Match);
        if (place < 0 || kinds.Count == 0) return new BoxItemInfo { boxPosition = ClientNeeds.NoChest };
        // Rather than lose a chest, it opens a place that the grade has brought.
        if (locked.Contains(place)) openedPlaces.Add(place);
        // A better place brings the better chest more often.
        int kind = 0;
        while (kind < kinds.Count - 1 && Luck.In100(rank <= 3 ? 45 : rank <= 10 ? 25 : 10)) kind++;
        BoxItemInfo chest = new() { boxPosition = place, boxID = kinds[kind].Id };
        chests.Add(chest);
        return chest;
    }

    public ItemInfo[] Open(BoxInfo chest)
    {
        Did(Deed.OpenChest);
        return Unpack(chest);
    }

    /// <summary>Makes room for the next season's chest: what is in the last one, which was never opened, comes by letter.</summary>
    public void SendSeasonChest(int boxID)
    {
        earnedChests.Remove(boxID);
        Send("赛季奖励", "以前赛季的宝箱一直没有打开，里面的奖励都在这里。", () => Unpack(LocalResources.BoxTable.Get(boxID)));
    }

    /// <summary>What a chest of a kind brings, also where it isn't called one: its common items, some coins, and one of the others.</summary>
    public ItemInfo[] Unpack(BoxInfo chest)
    {
        List<ItemInfo> inside = [.. chest.CommonAwards ?? []];
        string[] coins = chest.CoinsRange.Split('-');
        if (coins.Length == 2 && int.TryParse(coins[0], out int least) && int.TryParse(coins[1], out int most) && most >= least)
        {
            inside.RemoveAll(static item => item.itemID == Gold);
            inside.Insert(0, Luck.Item(Gold, Chance.Source.Next(least, most + 1)));
        }
        if (chest.RandomAwards is { Length: > 0 } others) inside.Add(Luck.Pick(others));
        return Grant(inside);
    }
}
