/*
 * Numbers the choices of shops, gifts, draws and skin events; each enum counts for itself, so
 * equal names need not have equal numbers.
 */
namespace GameMessages;

public enum BuyButtonStateType
{
    CanBuy = 0, CanReceive = 1, Got = 2,
}

public enum CommonAwardListType
{
    ClothStore = 0, HangWidgetDown = 1, Skin6RmbActivity = 2, DecorateUpRmbActivity = 3, DecorateUpLuckyActivity = 4,
    SkinResaleRmbDrawActivity = 5,
}

public enum DirectionalGiftEnum
{
    /// <summary>
    /// Login is -1, so an unset value reads as LuckyToy.
    /// </summary>
    Login = -1, LuckyToy = 0, RandomStore = 1, Evolution = 2, FirstRecharge = 3, ClothActivity = 4,
}

public enum DivinationBuffType
{
    None = 0, Coin = 1, SkinPiece = 2,
}

public enum DivinationState
{
    None = -1, RESET = 0, NORMAL = 1, BOSS = 2, REVIVED = 3, DEFEAT = 4, VICTORY = 5,
}

public enum DrawType
{
    Free = 1, Single = 2, Multiple = 3, TenFree = 4, CoinFree = 5, CoinSingle = 6, CoinTen = 7,
}

public enum ObtainChannelConditionType
{
    /// <summary>
    /// GradeAndTime, 3, is a case of its own and not Level plus Grade, so these are compared as
    /// whole values and not tested as bits.
    /// </summary>
    None = 0, Level = 1, Grade = 2, GradeAndTime = 3,
}

public enum ObtainChannelType
{
    Pendant = 1, Ornament = 2, Piece = 3, NewPlayerSkin = 4, PendantAndPackage = 5, TailPipe = 6, Wings = 7, LoginAward = 8,
}

public enum PendantActivityType
{
    PendantDraw = 1, BuyAllPendant = 2, DrawProbabilityUp = 3, DiscountDraw = 4,
}

public enum RechargeType
{
    MonthCard = 200001, WeekCard = 200004,
}

public enum SkinActivitStates
{
    /// <summary>
    /// UpFrame is 1 here and 0 in SkinActivityEnum, where 1 is DownFrame, so a cast between the two
    /// picks another event.
    /// </summary>
    None = 0, UpFrame = 1, DownFrame = 2, luckyToyActivity = 3, DrawSkinActivity = 4,
}

public enum SkinActivityEnum
{
    UpFrame = 0, DownFrame = 1, CollectActivity = 2, LuckyToyRestoreActivity = 3, PieceRestoreActivity = 4,
    LuckyToyActivity = 5, LuckyToyGift = 6, TheServerLuckyToyRestoreActivity = 7, Draw6Yuan = 8, DoublePiece = 9,
    DecorationOFF = 10,
}
