using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A row of the panel of invitations that goes after a minute.</summary>
public abstract class ContestNotice : Component
{
    const int c_Seconds = 60;

    public Text m_CountDown;

    protected static void OpenRoom() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.UnionMatchRoom);

    public void OnClickCancel() => Owner.Destroy();

    protected override void OnEnabled() => m_CountDown.CountTo(UtcTimeStamp.Now + c_Seconds, OnClickCancel, static left => $"({left}s)");
}

/// <summary>A member asks the player into the team.</summary>
public class UnionMatchInviteItem : ContestNotice
{
    public UnionBaseItem m_UnionItem;
    public Text m_Inviter;

    public void SetInfo(string unionIcon, string unionName, HeadInfo head)
    {
        m_UnionItem.SetInfo(0, unionName, unionIcon);
        m_Inviter.Value = $"{head.name}邀你上场";
    }

    public void OnAgree() => UILobby.Leave(() =>
    {
        OnClickCancel();
        GameHttpManager.Inst?.Send(new HttpRequestUnionMatchAcceptInvite(), static _ =>
        {
            if (UILobby.Current?.IsCurrentPage<UnionMatchRoomUI>() == true) UnionMatchRoomContext.Inst.RefreshMembers(false, null, true);
            else OpenRoom();
        });
    });
}

/// <summary>A member wants the player as the team's captain.</summary>
public class UnionMatchAppointmentItem : ContestNotice
{
    public Text m_Info;
    public string mTextFormat;

    uint m_Inviter;

    public void SetInfo(UnionMatchInviter inviter) => (m_Inviter, m_Info.Value) = (inviter.head.roleID, StringUtility.Format(mTextFormat, inviter.head.name));

    public void OnConfirm() => UILobby.Leave(() => this.WhileShown().Send(new HttpRequestAcceptUnionCaptain { targetRoleID = m_Inviter }, _ =>
    {
        OpenRoom();
        OnClickCancel();
    }, static () => UILobby.Current?.ShowTips(Localization.JoinUnionMatchFailed)));
}

/// <summary>The leader is wanted in the room, also from a match that they only watch.</summary>
public class UnionMatchApplyCallItem : ContestNotice
{
    public void OnConfirm() => UILobby.Leave(() =>
    {
        OnClickCancel();
        if (InGameScene.Inst is { } watched)
        {
            PlayedMatch.Current.RemainPageType = [OpenModuleType.UnionMatchRoom];
            watched.BackToLobby();
        }
        else RefreshUnionMatchInfos(OpenRoom);
    });
}
