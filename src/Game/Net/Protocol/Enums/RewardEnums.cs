/*
 * Numbers the kinds and states of boxes, quests, mails, sign-ins and tasks that bring rewards.
 * Zero is a real state in several of them: an unset TaskTypes reads as CanReceive, so a state has
 * to be filled in before it is shown.
 */
namespace GameMessages;

public enum BoxType
{
    Store = 0, Level = 1, GradeSummary = 2, Special = 3, Invite = 4, Match = 5, FINALMatch = 6, FIRSTCHANGE = 7, VipCard = 8,
    Activity = 9, GradeActivity = 10, MessAward = 11, Bottle = 12, DailyMedals = 13, Union = 14, LuckyToy = 15,
    DogActivity = 16, SkillMessAward = 17, TeamBRAward = 18, BattleRoyalGradeSummary = 19, BioAward = 20, JoyTeamBRAward = 21,
    LargeHeadAward = 22,
}

public enum GameQuestStatus
{
    New = 1, Ongoing = 2, Completed = 3, Claimed = 4,
}

public enum GameQuestType
{
    /// <summary>
    /// Not bits, although 1, 2 and 8 look like it: Prior is 9, which would also pass a bit test for
    /// Bonus, 8.
    /// </summary>
    Regular = 1, Campaign = 2, Bonus = 8, Prior = 9,
}

public enum GradeSummaryNoteType
{
    None = 0, Rank = 1, Best = 2, Percent = 3, Round = 4,
}

public enum MailStatus
{
    /// <summary>
    /// Not a scale: Read, 2, lies between ReadUnclaimed, 1, and ReadClaimed, 3, so a comparison by
    /// size cannot tell claimed from unclaimed.
    /// </summary>
    Unread = 0, ReadUnclaimed = 1, Read = 2, ReadClaimed = 3, Deleted = 4, Expired = 5,
}

public enum MailType
{
    Text = 0, Enclosure = 1,
}

public enum QualityType
{
    GreenFrame = 0, BlueFrame = 1, PurpleFrame = 2, OrangeFrame = 3,
}

public enum ResidenceCollectAwardType
{
    DropItems = 0, Buffs = 1, Skills = 2,
}

public enum SevenDaySignStatus
{
    DEFAULT = 0, NOTSIGNED = 1, RETROACTIVE = 2, SIGNED = 3, RETROACTIVED = 4,
}

public enum Sign7DayLoginType
{
    SIGN_CURRENT = 0, SIGN_RETROACTIVE = 1,
}

public enum TaskTypes
{
    CanReceive = 0, NotComplete = 1, Received = 2, Nont = 3,
}

public enum PTokenStoreLockCondiction
{
    PTokenBuy = 1, PTokenLevel = 2, PToken = 3,
}

public enum PTokenTaskItemTemplateType
{
    MainTask = 0, SecondaryTask = 1,
}

public enum PTokenTaskType
{
    WeekTask = 0, ChallengeTask = 1,
}
