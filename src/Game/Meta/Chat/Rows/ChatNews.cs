/*
 * Turns a chat message's type and its list of numbers into a line of text. OfPlayer words what
 * players' messages report and feeds the bubbles of the message rows; OfSystem words the system's
 * news. Both match type and parameters together, so a list that is too short falls through to the
 * empty string, as an unknown type does.
 */
using GameMessages;
using static Game.StringUtility;

namespace Game;

/// <summary>Puts the news of the chat into words. What names a thing that the tables lack, or is of an unknown kind, has none.</summary>
public static class ChatNews
{
    /// <summary>How a skin was got, from 1.</summary>
    static readonly string[] m_GetSkinType = ["购买", "碎片合成", "开宝箱", "扭蛋", "活动"];

    /// <summary>
    /// NORMAL and UNION_RECRUIT carry their words as the first string, which may be absent. A
    /// negative grade matches no arm and gives an empty text.
    /// </summary>
    public static string OfPlayer(CustomChat chat) => (chat.chatType, chat.parameter) switch
    {
        (ChatType.NORMAL or ChatType.UNION_RECRUIT, _) => chat.stringParameter.FirstOrDefault() ?? "",
        (ChatType.JOIN_UNION, _) => Localization.UnionNewsJoinUnion,
        (ChatType.NEW_PICTURE, _) => Localization.UnionNewsPerNewPhoto,
        (ChatType.NEW_GRADE, [>= 0 and var grade, ..]) => Format(Localization.UnionNewsPerNewGrade, LocalResources.GetGradeInfo(grade).Name),
        (ChatType.NEW_SKIN, [var id, var way, ..]) => OfSkin(LocalResources.SkinTable.Find(id), way),
        (ChatType.UNION_TEAM_INVITE, _) => Localization.UnionGameInvite,
        (ChatType.NEW_FEELING, _) => Localization.UnionNewsMood,
        (ChatType.NEW_VOICE, _) => Localization.UnionNewsVoice,
        _ => "",
    };

    /// <summary>
    /// An impeachment is worded for 7, 10 or 13 days only, which stand for job 2, jobs 2 to 4 and
    /// jobs 2 to 5. A job missing from the table leaves an empty place between the dots.
    /// </summary>
    public static string OfSystem(ConversationMessageData message, CustomChat chat) => (chat.chatType, chat.parameter) switch
    {
        (ChatType.TURNTABLE_AWARD, [var prize, ..]) => Format(Localization.ChatTableSystemMsgFormat, message.playerInfo?.name ?? "", prize),
        (ChatType.UNION_MATCH, [var stage, var lost, ..]) => OfContest((UnionMatchType)stage, lost != 0),
        (ChatType.UNION_IMPEACH, [(7 or 10 or 13) and var days, ..]) => Format(Localization.TipsUnionImpeachChat, days, JobsThatMayImpeach(days, '.')),
        (ChatType.UNION_DISBAND, [var next, var grade, ..]) when LocalResources.UnionTable.Find(grade) is { } row =>
            Format(Localization.TipsUnionNewsDisband, next != 0 ? Localization.NextSeason : Localization.ThisSeason, row.UnionGradeName),
        _ => "",
    };

    /// <summary>
    /// A way of 3 reads index 2, the third entry; 0 or 6 lies outside the five entries and yields
    /// an empty text.
    /// </summary>
    internal static string OfSkin(SkinInfo? skin, int way) =>
        skin != null && m_GetSkinType.ElementAtOrDefault(way - 1) is { } how ? Format(Localization.UnionNewsPerGotNewSkin, how, skin.Name) : "";

    internal static string OfContest(UnionMatchType stage, bool lost)
    {
        // Winning this stage has a line of its own and comes before the lookup, so it needs no
        // table row.
        if (!lost && stage == UnionMatchType.Knockout3In1) return Localization.UnionMatchPromotionTipsWinChampion;
        if (LocalResources.GetUnionMatchInfo(stage) is not { } row) return "";
        return lost ? Format(Localization.UnionMatchPromotionFailureTips, row.Name) + Localization.UnionMatchPromotionTipsFail
            : Format(Localization.UnionMatchPromotionTips, row.Name) + Localization.UnionMatchPromotionTipsSuccess;
    }

    /// <summary>The longer the leader stays away, the more may take over, from the deputy down.</summary>
    internal static string JobsThatMayImpeach(int days, char between) =>
        string.Join(between, Enumerable.Range(2, days == 7 ? 1 : days == 10 ? 3 : 4).Select(static job => LocalResources.UnionJobTable.Find(job)?.Job));
}
