using GameMessages;

namespace Game;

/// <summary>A member who wants to play. The button that refuses counts down the application's time.</summary>
public class UnionApplyItem : Component
{
    public HeadItem m_HeadItem;
    public UIApplyingButton acceptApplyButton;

    UnionMatchRoomNewUI? mRoomUI;
    uint m_RoleID;
    bool isActionDone;

    public void SetInfo(UnionMatchRoomNewUI roomUI, UnionMemberStatus status, PlayerPublicInfo? info)
    {
        (mRoomUI, m_RoleID, isActionDone) = (roomUI, status.roleID, false);
        m_HeadItem.SetInfo(status.roleID, info);
        if (UtcTimeStamp.Now >= status.expiredTs) acceptApplyButton.ReSet();
        else acceptApplyButton.SetInfo(status.expiredTs - UtcTimeStamp.Now, () => Report(UnionMatchRoomNewUI.Refuse), () =>
            Report(UnionMatchRoomNewUI.Expired));
    }

    public void OnAgreeClick()
    {
        if (UnionMatchRoomContext.Inst.TeamFull) UILobby.Current?.ShowTips(Localization.TeamFullTips);
        else Report(UnionMatchRoomNewUI.Agree);
    }

    protected override void OnDisabled() => acceptApplyButton.ReSet();

    /// <summary>A frame later: the row is given to the next applicant by then, and its button must have ended first.</summary>
    void Report(int decision)
    {
        if (isActionDone) return;
        isActionDone = true;
        (UnionMatchRoomNewUI room, uint applicant) = (mRoomUI!, m_RoleID);
        room.After(0, () => room.OnApplyCallback(applicant, decision));
    }
}
