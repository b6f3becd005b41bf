using Game;
using GameMessages;

namespace Backend;

/// <summary>What the invented people say.</summary>
static class SmallTalk
{
    static readonly TableIndex<SmallTalkInfo, TalkOccasion, SmallTalkInfo> s_Table =
        new(static () => LocalResources.SmallTalkTable, static row => row.When, static row => row);

    /// <summary>What friends write to a player who was away.</summary>
    public static IEnumerable<string[]> Letters => Rows(TalkOccasion.Letter).Select(static row => row.Lines);

    /// <summary>One of the lines for an occasion. It is empty where none fits what was heard.</summary>
    public static string Line(TalkOccasion when, int number, string heard = "")
    {
        string[]? lines = Rows(when).Find(row => row.Heard.Length == 0 || Array.Exists(row.Heard, heard.Contains))?.Lines;
        return lines?[number % lines.Length] ?? "";
    }

    /// <summary>Each has a favourite.</summary>
    public static int BubbleOf(uint roleID) =>
        LocalResources.BubbleBoxTable.ElementAtOrDefault(People.Trait(roleID, "bubble", LocalResources.BubbleBoxTable.Count))?.Id ?? 0;

    /// <summary>The lines of a subject. The subjects come round in turn, each time with other speakers.</summary>
    public static IEnumerable<(uint RoleID, string Text)> Subject(bool inGuild, int number, uint[] speakers, People people)
    {
        List<SmallTalkInfo> subjects = Rows(inGuild ? TalkOccasion.Guild : TalkOccasion.Channel);
        foreach (string line in subjects[number % subjects.Count].Lines)
        {
            uint roleID = speakers[(number * 5 + number / subjects.Count + line[0] - '0') % speakers.Length];
            yield return (roleID, line[1..] switch
            {
                "{emotion}" => Emotion(0),
                "{grade}" => News(ChatType.NEW_GRADE, people[roleID].publicInfo.grade),
                "{skin}" => News(ChatType.NEW_SKIN, People.NewestSkin(people[roleID]), 2),
                "{photo}" => News(ChatType.NEW_PICTURE),
                "{mood}" => News(ChatType.NEW_FEELING),
                string text => text,
            });
        }
    }

    /// <summary>Empty where nothing fits.</summary>
    public static string AnswerTo(string heard, int time) => ConversationMessageExtensions.ToCustomChat(heard)?.chatType switch
    {
        null => Line(TalkOccasion.Answer, time, heard),
        ChatType.EMOTION => Emotion(time % 3),
        ChatType.REDPACKET => Line(TalkOccasion.RedPacket, time),
        _ => "",
    };

    static List<SmallTalkInfo> Rows(TalkOccasion when) => s_Table.Find(when) ?? [];

    /// <summary>The first rows of the table are the friendly ones.</summary>
    static string Emotion(int row) => News(ChatType.EMOTION, LocalResources.EmotionTable.ElementAtOrDefault(row)?.Id ?? 0);

    static string News(ChatType type, params int[] numbers) => new CustomChat { chatType = type, parameter = numbers }.ToMessageText();
}
