using System.Numerics;
using Game;
using GameMessages;
using InnerAIParams = Zavur_Uraz.InnerAIParams;
using InnerSlitherInfo = Zavur_Uraz.InnerSlitherInfo;

namespace Backend;

enum SeatKind
{
    /// <summary>Somebody at a client. The computer stands in while they are away.</summary>
    Player,
    /// <summary>One of the invented people.</summary>
    Bot,
    /// <summary>Part of the arena, as the king is: in no ranking, and born only when the rules say so.</summary>
    Wild,
}

/// <summary>One place in a match, through all lives of its snake.</summary>
sealed class Seat
{
    public Seat(uint id, SeatKind kind, HttpResponsePlayerInfo person, AIConfigInfo character)
    {
        (ID, Kind, Person) = (id, kind, person);
        Character = LocalServerSP.ConvertAIParams(character, 0);
        // The stand-in has none of the computer's advantages.
        if (kind == SeatKind.Player) Character.eatBeanFactor = 1;
        Looks = LooksOf(person);
        Name = new NameInfo
        {
            id = id,
            name = person.publicInfo.name,
            npc = kind == SeatKind.Wild,
            teamOrderID = kind == SeatKind.Wild ? (int)TeamType.Npc : 0,
            skinID = Looks.skinID,
            hangWidgetID = Looks.hangWidgetID,
            decorationID = Looks.decorationID,
            tailPipeID = Looks.tailPipeID,
            wingsID = Looks.wingsID,
            teamName = "",
            publicInfo = Reply.Complete(person.publicInfo),
            propsInfo = [],
            reservedParams = [new ReservedParamInfo { key = (int)ParamKey.BodyID, value = Looks.bodyID }],
        };
    }

    /// <summary>Steers for a player who is away: it eats, and keeps out of trouble.</summary>
    public static AIConfigInfo StandIn => LocalResources.AIConfigTable.Get(2);

    /// <summary>One of the company that a player of this grade would meet offline.</summary>
    public static AIConfigInfo Opponent(int grade, int slot)
    {
        int[] company = Terms(grade).AIIds;
        return LocalResources.AIConfigTable.Get(company[slot % company.Length]);
    }

    /// <summary>How free play is at this grade. The highest ones share the last row.</summary>
    public static SingleFreeAIConfigInfo Terms(int grade) =>
        LocalResources.SingleFreeAIConfigTable.FindLast(row => row.Grade <= grade) ?? LocalResources.SingleFreeAIConfigTable[0];

    /// <summary>The player id, which is the snake's too.</summary>
    public uint ID { get; }
    public SeatKind Kind { get; }
    public HttpResponsePlayerInfo Person { get; }
    public InGameSkinInfo Looks { get; }
    public Perks Perks { get; set; }

    /// <summary>The levels and looks of its skills, as the player has them on cards. One that is missing has the first level.</summary>
    public BRSkillInfo[] Cards { get; set; } = [];

    /// <summary>Talents that it was dealt for this match, in place of those of its skin and pendant.</summary>
    public int[]? Dealt { get; set; }
    public Tally Tally { get; } = new();

    /// <summary>The player's run, for the single arena.</summary>
    public ArenaRun ArenaRun { get; set; } = new();

    /// <summary>How the computer steers it.</summary>
    public InnerAIParams Character { get; }

    /// <summary>The seat's number in the match, which stands for the id in body records.</summary>
    public byte Slot { get; set; }

    /// <summary>The arena's team: mates can't hurt each other. 0 is none.</summary>
    public int Team { get; set; }

    /// <summary>What clients know of it. Who changes it sets <see cref="NameChanged"/>, and the next sync tells them.</summary>
    public NameInfo Name { get; }
    public bool NameChanged { get; set; }

    /// <summary>Null between lives.</summary>
    public Snake? Snake { get; set; }

    /// <summary>The figures of the running or the last life, with the totals of all; null before the first.</summary>
    public InnerSlitherInfo? Life { get; set; }

    /// <summary>How many it has had, the running one included.</summary>
    public int Lives { get; set; }

    /// <summary>The match's time at which a latecomer took it; 0 for all others.</summary>
    public float JoinedAt { get; set; }

    /// <summary>From when on the computer, while it steers, asks for the next life.</summary>
    public float ReturnsAt { get; set; }

    /// <summary>The greatest length of all its lives, as players see it.</summary>
    public int Longest { get; set; }

    /// <summary>The score that a player has lost in the last seconds, and that counts in the ranking all the same.</summary>
    public float SparedScore { get; set; }

    /// <summary>The place in the ranking, from 1; 0 for a wild snake.</summary>
    public int Rank { get; set; }

    /// <summary>The client of a player who has come.</summary>
    public Viewer? Viewer { get; set; }

    /// <summary>The player was asked whether to come, and has not.</summary>
    public bool IsUndecided => Viewer is { IsAsked: true, HasLoggedIn: false };

    /// <summary>The player has left by choice, and may play elsewhere while the computer goes on here.</summary>
    public bool HasQuit => Viewer is { HasQuit: true };

    /// <summary>The player won't see the results, where mates would wait for an answer.</summary>
    public bool HasGone => Viewer is { HasLeft: true } or { HomeFor: not null };
    public bool IsSteeredByComputer => Viewer is not { IsPresent: true };

    /// <summary>What the player last asked of this life.</summary>
    public (Vector2 Direction, bool Boost) Wish { get; set; }

    /// <summary>The match is over for this seat.</summary>
    public bool IsFinished { get; set; }

    /// <summary>What it brought was paid too, so that a later fault returns nothing.</summary>
    public bool IsSettled { get; set; }

    public int Get(ParamKey key) => Name.GetReservedValue((int)key, 0);

    /// <summary>Sets one of the name record's keyed values, adding the key where it is new.</summary>
    public void Set(ParamKey key, int value)
    {
        ReservedParamInfo? known = Array.Find(Name.reservedParams, param => param.key == (int)key);
        if (known?.value == value) return;
        if (known != null) known.value = value;
        else Name.reservedParams = [.. Name.reservedParams, new ReservedParamInfo { key = (int)key, value = value }];
        NameChanged = true;
    }

    /// <summary>Adds to the length as players read it. What is given was not eaten.</summary>
    public void Grow(float length) => Snake?.Grow(length);
    public void Eat(float length) => Snake?.Eat(length);

    public void Wear(int skinID)
    {
        NameChanged |= Name.skinID != skinID;
        Name.skinID = skinID;
        // What it leaves behind has the looks of what it wore.
        Snake?.Info().skinID = (uint)skinID;
    }

    /// <summary>What is worn over a skin belongs to the own one, and would hide whose side this is.</summary>
    public void WearUniform(int skinID)
    {
        Wear(skinID);
        (Name.decorationID, Name.tailPipeID, Name.wingsID) = (0, 0, 0);
        Set(ParamKey.BodyID, 0);
    }

    public static InGameSkinInfo LooksOf(HttpResponsePlayerInfo person)
    {
        int skin = person.currentSkin.skinID;
        SkinRelation worn = Array.Find(person.skinRelation, relation => relation.skinID == skin) ?? new SkinRelation();
        // What has run out stays in the skin's record, so that it is worn again once it is renewed.
        PendantInfo? pendant = Array.Find(person.pendants, owned => owned.pendantID == worn.pendantID && owned.expiredTimeLeft != 0);
        bool hasBody = Array.Exists(person.bodysOwned, owned => owned.bodyID == worn.bodyID && owned.expiredTimeLeft != 0);
        return new InGameSkinInfo
        {
            skinID = skin,
            skinSkillID = person.currentSkin.skillID,
            decorationID = worn.ornamentID,
            hangWidgetID = pendant?.pendantID ?? 0,
            pendantSkillID = pendant?.skillID ?? 0,
            tailPipeID = worn.tailPipeID,
            wingsID = worn.wingsID,
            clothID = person.currentCloth,
            bodyID = hasBody ? worn.bodyID : 0,
        };
    }
}
