using Game;
using GameMessages;

namespace Backend;

// Three right answers complete a day; missed days can be made up for. The player has one current question, whichever day it counts for.
sealed partial class NationalDay
{
    const string c_Quiz = nameof(HttpResponseSettings.AntiepidemicQNATime), c_Asked = "asked", c_Right = "right", c_Day = "day";
    const int c_AnswersADay = NationalDaySignPageUI.QuestionsADay;

    static readonly ItemInfo[] s_Days =
    [
        Luck.Item(Account.Gold, 300), Luck.Item(Account.UniversalPieces, 3), Luck.Item(Account.CapsuleTicket), Luck.Item(Account.Diamonds, 15),
        Luck.Item(Account.Gold, 800), Luck.Item(Account.UniversalPieces, 6), Luck.Item(105044),
    ];

    public HttpResponseNationalDayQNA Questions(HttpRequestNationalDayQNA request) => new()
    {
        curDay = World.Calendar.Weekday,
        state = [.. s_Days.Select((_, day) => new NationalDayQNA
        {
            itemID = Award(day).itemID, itemCount = Award(day).itemCount, state = DayState(day), nums = Run.Count($"{c_Right} {day}"), questID = Question.Id,
        })],
    };

    public HttpResponseNationalDayAnswer Answer(HttpRequestNationalDayAnswer request)
    {
        World.Calendar.MustRun(c_Holidays, c_Quiz);
        if (request.day < 0 || request.day > World.Calendar.Weekday || request.questID != Question.Id) throw new Refusal(Problem.Unreadable);
        if (DayState(request.day) != c_Waiting) throw new Refusal(Problem.AlreadyClaimed);
        bool isRight = Question.Answer == request.answer;
        if (isRight) Run.Add($"{c_Right} {request.day}");
        Run.Add(c_Asked);
        return new() { ret = isRight, day = request.day, questID = Question.Id };
    }

    public HttpResponseNationalDayQNAAward ReceiveDay(HttpRequestNationalDayQNAAward request)
    {
        World.Calendar.MustRun(c_Holidays, c_Quiz);
        if (DayState(request.day) == c_Waiting) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Day} {request.day}");
        return new() { items = Me.Grant([Award(request.day)]) };
    }

    static IdBasedList<ActivityQnaInfo> All => LocalResources.ActivityQnaInfoTable;

    /// <summary>A week goes on where the one before it has ended.</summary>
    ActivityQnaInfo Question => All[(Run.begin / UtcTimeStamp.DAYSECOND * c_AnswersADay + Run.Count(c_Asked)) % All.Count];
    bool QuizWaits => Enumerable.Range(0, World.Calendar.Weekday + 1).Any(day => DayState(day) != c_Received);

    /// <summary>The holidays follow on the week that has the quiz alone, so their last day brings another skin.</summary>
    ItemInfo Award(int day) => day == s_Days.Length - 1 && World.Calendar.Runs(c_Holidays) ? Luck.Item(114054) : s_Days[day];

    int DayState(int day) => Run.Count($"{c_Day} {day}") > 0 ? c_Received : Run.Count($"{c_Right} {day}") >= c_AnswersADay ? c_Ready : c_Waiting;
}
