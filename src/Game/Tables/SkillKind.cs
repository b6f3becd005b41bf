namespace Game;

/// <summary>What a row of the skill table does, by its TypeId. Param1 says how much, Param2 for how many seconds, or how often.</summary>
public enum SkillKind
{
    // Effects that last a while.
    Shield = 67, Drain = 68, Speed = 69,

    // Skills of the battle royale, some of which are props too. Each number is also its card, and the fly bean that it lays on a snake or into the arena.
    Magnet = 101, Bomb = 102, NoBoost = 103, FireBall = 104, Stun = 105, Venom = 106, Appetite = 107, Telescope = 108,
    SecondLife = 109, Bag = 110, Strength = 118,

    // Talents of skins.
    Gourmet = 1001, FurryField = 1002, Sunshine = 1003, Surfer = 1004, Juicer = 1005, Company = 1006, Guardian = 1007, Clockwork = 1008, Gravity = 1016,

    // Talents of pendants.
    Trophy = 2019, Teeth = 2021, Reserve = 2022, IceCream = 2023,

    /// <summary>Only in a battle royale: Param1 more slots, and Param2 skills to begin with.</summary>
    Prepared = 2620,
}
