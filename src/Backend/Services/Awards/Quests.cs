/*
 * Keeps three open quests on the account and lets the player exchange or claim them. Open fills
 * the list up to three whenever it is read, and Place finds a quest through it, so a position is
 * valid for Next, which puts a new quest in the same place.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Three quests at a time. One that is done and claimed, or not liked, gives way to the next.</summary>
sealed class Quests : Service
{
    const int c_AtOnce = 3, c_ExchangesADay = 3, c_Hours = 24;
    static readonly (Deed Deed, int Target, int Gold)[] s_Quests = [(Deed.Match, 2, 150), (Deed.Knockout, 8, 200), (Deed.Eat, 5000, 180),
        (Deed.TopTen, 2, 200), (Deed.OpenChest, 2, 120), (Deed.Flower, 3, 100)];

    public HttpResponseGameQuests List(HttpRequestQueryGameQuests request) => new()
    {
        quests = [.. Open.Select(Show)], renewCount = c_ExchangesADay - Me.Today(nameof(Quests)),
    };

    public HttpResponseGameQuest Exchange(HttpRequestRenewGameQuest request)
    {
        if (Me.Today(nameof(Quests)) >= c_ExchangesADay) throw new Refusal(Problem.NoMoreToday);
        // Found before the exchange is counted, so an unknown id costs none of the day's three.
        int place = Place(request.questID);
        Me.CountToday(nameof(Quests));
        Next(place);
        return new() { quest = Show(Open[place]), renewCount = c_ExchangesADay - Me.Today(nameof(Quests)) };
    }

    public void Claim(HttpRequestClaimQuestReward request)
    {
        int place = Place(request.questID);
        GameQuest quest = Show(Open[place]);
        if (quest.status != GameQuestStatus.Completed) throw new Refusal(Problem.NotYetClaimable);
        Me.Grant(quest.rewards);
        Next(place);
    }

    List<Quest> Open
    {
        get
        {
            while (Me.quests.Count < c_AtOnce) Me.quests.Add(New());
            return Me.quests;
        }
    }

    int Place(uint id) => Open.FindIndex(quest => quest.id == id) is >= 0 and int place ? place : throw new Refusal(Problem.Unreadable);
    void Next(int place) => Me.quests[place] = New();

    // Numbers go on, so that the client can tell a new quest from an old one of the same kind.
    Quest New()
    {
        // The id also chooses the kind: 7 % 6 = 1 is the quest for 8 knockouts, and 12 % 6 = 0
        // starts the table over.
        int id = ++Me.lastQuest;
        (Deed deed, int target, _) = s_Quests[id % s_Quests.Length];
        return new() { id = id, deed = deed, target = target };
    }

    /// <summary>
    /// Target and progress come from the stored quest, but the gold is looked up again by id.
    /// Changing the table's length or order would therefore change the reward of quests already
    /// dealt.
    /// </summary>
    static GameQuest Show(Quest quest) => new()
    {
        id = (uint)quest.id, typeValue = (int)GameQuestType.Regular, progress = quest.value, progressMax = quest.target,
        duration = c_Hours * UtcTimeStamp.HOURSECOND, deadlineTimestamp = ClientNeeds.NextDay,
        statusValue = (int)(quest.value >= quest.target ? GameQuestStatus.Completed : GameQuestStatus.Ongoing),
        rewards = [Luck.Item(Account.Gold, s_Quests[quest.id % s_Quests.Length].Gold)],
    };
}
