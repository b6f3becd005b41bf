using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Loading a home, and keeping the player's own.
public partial class HomelandUI
{
    /// <summary>Whether the room has the layout that was saved. A home that was never saved lists neither the plain floor nor the plain wallpaper.</summary>
    bool IsAsSaved
    {
        get
        {
            List<HomelandFurnitureItemInfo> now = Chosen(HomelandController.Inst?.AllRecords ?? HomelandController.UnsavedLayout),
                saved = Chosen(m_MyHomelandInfo?.FurnitureSetList);
            return now.Count == saved.Count && saved.TrueForAll(piece => now.Exists(other => other.ContentEquals(piece)));

            static List<HomelandFurnitureItemInfo> Chosen(IEnumerable<HomelandFurnitureItemInfo>? layout) =>
                [.. (layout ?? []).Where(static piece => piece.m_ItemID is not (HomelandController.m_DefaultFloorItemID or HomelandController.m_DefaultWallItemID))];
        }
    }

    /// <summary>Shows the own home again as it was saved. The room changes at once: an edit that is thrown away mustn't outlast a lost answer.</summary>
    public void ResetHomeland(VoidCallback? onCompete)
    {
        if (m_MyHomelandInfo == null || !IsOwn) return;
        Show(HomelandManager.Copy(m_MyHomelandInfo)!);
        onCompete?.Invoke();
    }

    public void SavePlayerHomelandInfo(HttpResponseHomelandInfo info)
    {
        if (m_MyHomelandInfo is { } before) info.junkList = before.junkList;
        m_MyHomelandInfo = HomelandManager.Copy(info);
        if (IsOwn) m_CurrentHomelandInfo = HomelandManager.Copy(info);
    }

    void Init(uint roleID)
    {
        if (roleID == NpcRoleID)
        {
            InitNPC();
            return;
        }
        Begin(roleID);
        if (IsOwn && m_MyHomelandInfo is { } known && !known.IsNull())
            Ask(roleID, new HttpRequestHomelandJunkInfo { targetId = roleID }, answer =>
            {
                m_MyHomelandInfo.junkList = answer.junkList;
                Show(HomelandManager.Copy(m_MyHomelandInfo)!);
            });
        else if (IsOpenHomeland) LoadHomelandInfo(roleID);
        else Ask(roleID, new HttpRequestHomelandOpen(), _ => LoadHomelandInfo(roleID));
    }

    void Begin(uint roleID)
    {
        LeaveNeighbour();
        (m_RoleID, m_Initialize) = (roleID, false);
        ShowIsland();
    }

    /// <summary>An answer about a home that is no longer wanted is dropped: it would pass for the one that is.</summary>
    void Ask<T>(uint roleID, HttpRequestBase<T> request, ObjectCallback<T> onResponse) where T : HttpResponseBase, new() => Opening.Send(request, answer =>
    {
        if (m_RoleID == roleID) onResponse(answer);
    }, () => StayHere(roleID));

    /// <summary>A home didn't come. The page remains that of the one in the room, so that its buttons fit.</summary>
    void StayHere(uint lost)
    {
        if (m_RoleID == lost && m_CurrentHomelandInfo != null) (m_RoleID, m_Initialize) = (HomelandController.m_RoleID, true);
    }

    void LoadHomelandInfo(uint targetID) => RefreshMyFurnitureOwnInfo(
        () => Ask(targetID, new HttpRequestHomelandInfo { targetId = targetID }, Take), () => StayHere(targetID));

    void Take(HttpResponseHomelandInfo answer)
    {
        HomelandFurnitureItemInfo[] pieces = Array.FindAll(answer.FurnitureSetList ?? [], static piece => HomelandManager.ShopKey(piece) != 0);
        // Older layouts were stored on a grid of half as many cells.
        foreach (HomelandFurnitureItemInfo piece in pieces.Where(static piece => !piece.isNewPos))
            (piece.m_Position, piece.isNewPos) = (piece.m_Position * 2, true);
        answer.FurnitureSetList = pieces;
        answer.junkList ??= [];
        answer.publicInfo ??= IsOwn ? PlayerInfo!.publicInfo : new();
        if (answer.IsNull()) answer.size = HomelandAreaSize.Small;
        SweepsLeft = answer.sweepCount;
        if (IsOwn)
        {
            TakePublicInfo(answer.publicInfo);
            m_MyHomelandInfo = HomelandManager.Copy(answer);
        }
        else
        {
            m_FollowStatus?.SetFollowInfo(m_RoleID, answer.publicInfo.name, false);
            if (answer.junkList.Length == 0) Social?.RefresItem(m_RoleID);
            TryShowFriendshipChange(m_RoleID, answer.publicInfo.name);
        }
        Show(HomelandManager.Copy(answer)!);
    }

    void Show(HttpResponseHomelandInfo home)
    {
        m_CurrentHomelandInfo = home;
        HomelandController.SetInfo(home, m_RoleID, enterEditorMode: false);
        TryRefreshUI();
        if (!m_Initialize) this.DrawSoon(SetUpParts);
    }

    /// <summary>In a room that is made anew, with what was changed and not saved yet.</summary>
    void ShowAgain(HttpResponseHomelandInfo home)
    {
        if (m_HomeUI.IsEditing && HomelandController.UnsavedLayout is { } edited) HomelandController.SetInfo(edited, enterEditorMode: true);
        else Show(home);
    }

    void SetUpParts()
    {
        if (m_Initialize || m_CurrentHomelandInfo == null || HomelandController.m_RoleID != m_RoleID) return;
        m_Initialize = true;
        Social?.SetOnUserClicked(OnChangeUser, OnChangeNPC);
        Social?.RefreshCleanCount();
        LoadingEnd();
        m_PlayerInfoUI.Owner.SetActive(true);
        m_HomeUI.Init();
        TryRefreshUI();
        if (IsOwn && ModuleStatusTip.Inst?.GetValue(ModuleType.HOMELAND_GRADE_AWARD, 0) > 0) m_HomelandGradeButton?.Click();
        else InitJumpUI();
    }

    void InitJumpUI()
    {
        if (JumpTo == HomeLandJump.OPEN_VISTOR)
        {
            Social?.SelectTab(0, 2);
            m_HomeUI.SetVisitorOff();
        }
        JumpTo = HomeLandJump.DEFAULT;
    }
}
