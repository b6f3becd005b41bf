/*
 * Numbers the homeland's messages, planting steps and states; an unset HomelandPlantedItemState
 * reads as NotOpen, since NotObtained is -1.
 */
namespace GameMessages;

public enum HomeLandMsgType
{
    Visit = 0, Clean = 1, WishListRemind = 100,
}

public enum HomelandPlantedGridOperationType
{
    Plant = 1, Clear = 2, Move = 3, NewPlayerPlant = 4,
}

public enum HomelandPlantedItemState
{
    NotObtained = -1, NotOpen = 0, Empty = 1, Initial = 2, Metaphase = 3, Mature = 4,
}

public enum OperateCodeSt
{
    Clean = 1, HasGift = 2,
}
