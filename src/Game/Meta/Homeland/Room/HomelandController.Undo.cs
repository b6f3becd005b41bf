/*
 * Keeps the steps of editing, each with the records before and after it, and takes back the newest
 * on request. Whatever changes the layout in editor mode reports to RecordOperation, which ignores
 * calls outside that mode. RevokeOperation removes the last step from the list, takes out what it
 * added and places what it took away, without recording that again. Leaving editor mode empties
 * the list.
 */
using GameMessages;
using static Game.HomelandOperationType;

namespace Game;

// The steps of editing, and taking them back.
public partial class HomelandController
{
    const int m_MaxOperationCount = 100;

    [NonSerialized] public List<HomelandOperation> m_Operations = [];

    /// <summary>Picking a piece up and putting it down become one move, or nothing where it stays in its place.</summary>
    public void RecordOperation(HomelandOperationType type, IEnumerable<HomelandFurnitureItemInfo> oldInfos, IEnumerable<HomelandFurnitureItemInfo> newInfos)
    {
        if (!IsEditorMode) return;
        HomelandOperation step = new(type, oldInfos, newInfos);
        HomelandOperation? last = m_Operations.LastOrDefault();
        if (type == Clear && last?.m_HomelandOperationType == Clear) return;
        // Lifting a stack of three and putting the same three down leaves one move, not a Remove
        // and an Add.
        if (type == Add && last is { m_HomelandOperationType: Remove, m_OldInfos: [var lifted, ..] } && step.m_NewInfos is [var put, ..]
            && lifted.m_ItemID == put.m_ItemID && last.m_OldInfos.Count == step.m_NewInfos.Count)
        {
            m_Operations.Remove(last);
            if (lifted.ContentEquals(put, ignoreTime: true)) return;
            step = new(MoveAndInverse, last.m_OldInfos, step.m_NewInfos);
        }
        m_Operations.Add(step);
        if (m_Operations.Count > m_MaxOperationCount) m_Operations.RemoveAt(0);
    }

    /// <summary>While something from the shop is tried, only moves can be taken back.</summary>
    public void RevokeOperation()
    {
        if (!IsEditorMode || !IsComplete || !Settle()) return;
        if (m_Operations is not [.., var step] || IsPreviewMode && step.m_HomelandOperationType != MoveAndInverse)
        {
            UILobby.Current?.ShowTips(Localization.HomelandRevokeOperationEnd);
            return;
        }
        m_Operations.Remove(step);
        if (step.m_HomelandOperationType is Clear or SetMultiFurnitures)
        {
            RemoveAllFurniture(false);
            SetAllFurniture(step.m_OldInfos);
            return;
        }
        // Compared by content, as refilling the room places copies of records. The first record is
        // enough, since its stack goes with it. Floors and wallpapers aren't in this list; placing
        // the old one replaces them.
        if (step.m_NewInfos is [var put, ..] && m_FurnitureList.FindLast(piece => piece.m_Info.ContentEquals(put, ignoreTime: true)) is { } added)
            RemoveFurniture(added, destoryItem: true);
        foreach (HomelandFurnitureItemInfo old in step.m_OldInfos) SetFurniture(old, resetSize: true, resetTime: false, record: false);
    }
}
