using GameMessages;

namespace Game;

public enum HomelandOperationType { None, MoveAndInverse, Add, Remove, Replace, Clear, SetMultiFurnitures }

/// <summary>A step of editing that can be taken back. It holds copies of the records before and after it; of a whole layout those before.</summary>
public class HomelandOperation(HomelandOperationType type, IEnumerable<HomelandFurnitureItemInfo> oldInfos, IEnumerable<HomelandFurnitureItemInfo> newInfos)
{
    public readonly HomelandOperationType m_HomelandOperationType = type;
    public readonly List<HomelandFurnitureItemInfo> m_OldInfos = HomelandManager.Copies(oldInfos), m_NewInfos = HomelandManager.Copies(newInfos);
}
