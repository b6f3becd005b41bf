namespace Backend;

/// <summary>What tasks count. The numbers are those that the table of tasks uses.</summary>
enum Deed
{
    Match = 1, Knockout = 2, Length = 3, Flower = 4, Eat = 5, TopTen = 6, OpenChest = 7, Harvest = 8, BattleRoyale = 9, LogIn = 11, Team = 12,
    Gift = 13,
}
