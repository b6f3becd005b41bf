namespace Backend;

/// <summary>What a row of the skill table does, by its TypeId. Param1 says how much, Param2 for how many seconds, or how often.</summary>
enum SkillKind
{
    // Effects that last a while.
    Magnet = 1, NoBoost = 3, Stun = 5, Appetite = 7, Telescope = 8, Shield = 67, Drain = 68, Speed = 69,

    // Talents of skins.
    Gourmet = 1001, FurryField = 1002, Sunshine = 1003, Surfer = 1004, Juicer = 1005, Company = 1006, Guardian = 1007, Clockwork = 1008, Gravity = 1016,

    // Talents of pendants.
    Trophy = 2019, Teeth = 2021, Reserve = 2022, IceCream = 2023,
}
