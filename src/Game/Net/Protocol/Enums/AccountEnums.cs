/*
 * Numbers the choices around accounts, logins, phone codes and VIP terms; the values of
 * AccountShowStatus are bits that can be added up.
 */
namespace GameMessages;

public enum AccountShowStatus
{
    /// <summary>
    /// DisableAccountAll is a bit of its own and does not contain the others: 1 &amp; 2 is 0.
    /// </summary>
    DisableAccountAll = 1, DisableAccountBindPhone = 2, DisableSwitchAccount = 4, DisablePhoneText = 8,
}

public enum PlatformError
{
    /// <summary>
    /// Problem.LoginKeyExpired takes its value from here, so both change together.
    /// </summary>
    LOGINKEY_EXPIRED = -1000,
}

public enum PlatformID
{
    Tourist = 0, Official = 1, VARiza = 2, QQZone = 3, TP7K7K = 4,
}

public enum PhoneAuthCodeReason
{
    Login = 1, ChangeAccountName = 2, ChangePassword = 3, Register = 4, VerifyOldPhone = 5, VerifyNewPhone = 6,
}

public enum PublicParamType
{
    DressLevel = 0, DressRank = 1, FriendshipValue = 2, HomelandDeluxe = 3, HomelandExp = 4, BattleRoyaleScores = 5,
    HistoryBattleRoyaleScores = 6, UseTitle = 7, Size = 8,
}

public enum VipTypes
{
    Month = 1, Quarter = 2, Year = 3, Week = 4, None = 0,
}
