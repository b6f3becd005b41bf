namespace GameMessages;

/// <summary>Why the servers refuse a request or end a stay. The client finds text and buttons of the dialog by these numbers, in the table of errors.</summary>
public enum Problem
{
    Unreadable = 1, LoginExpired = 2, NotEnoughGold = 3, NotEnoughDiamonds = 4, NotEnoughItems = 5, AlreadyClaimed = 6, NotYetClaimable = 7,
    NoMoreToday = 8, EventClosed = 9, NoSuchPlayer = 10, AlreadyOwned = 11, NameTaken = 12, NameUnfit = 13, LevelTooLow = 14, GradeTooLow = 15,
    InGuildAlready = 16, GuildFull = 17, NotAllowed = 18, MatchOver = 19, LoggedInElsewhere = 22, MatchBroken = 23,
    StorageFault = 24,
    NoSuchRoom = 30, RoomFull = 31, WrongRoomPassword = 32, RoomInMatch = 33, RoomOver = 34, OnlyTheLeader = 35, MatesNotReady = 36, RoomExpired = 37,
    MatchingOver = 38, NoOpponents = 39, AlreadyInMatch = 40,

    // These have no row but bring their own words, which are shown as a tip: the player stays in the form.
    WrongPassword = 41, WrongCode = 42, PhoneTaken = 43, NameInUse = 44, LoginKeyExpired = PlatformError.LOGINKEY_EXPIRED,

    /// <summary>Any other reason that is told in words.</summary>
    Explained = 241,
}
