/*
 * Fills one row of the invitation panel and takes it away when its time is up. SetInfo and
 * SetGetSugarBeanInfo both end in Begin, which shows the sender, chooses the buttons and starts
 * the countdown. SetInfo alone sets m_Info, so null marks a present. Each call of Begin starts a
 * repeating timer, so a row is to be filled once.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>An invitation, or the news of a present. It counts down and then goes.</summary>
public class FriendInviteItem : Component
{
    /// <summary>Into a match that runs, or into a team's room.</summary>
    public enum Into { MatchDesc, TeamModeDesc }
    public enum Kind { Plain, Royale }

    const int c_PresentSeconds = 4;

    public PlayerInfoUI m_PlayerInfo;

    public UIState<Into> m_TeamState;
    public UIState<Kind> m_BRState;
    public Text m_TimeText, m_MatchDesc, m_TeamModeDesc, m_TypeDesc;
    public SceneObject m_ConfirmBtn, m_CancelBtn, m_OkBtn, m_RefuseInvitationTxt;

    /// <summary>Seconds that it stays, and that lie between two refusals of all invitations.</summary>
    public int m_AutoCancelTime = 15, m_Interval = 600;

    InviterInfo? m_Info;
    int m_CountdownTime;

    /// <summary>
    /// Team id 0 means a running match, which is joined through the inviter's role id.
    /// </summary>
    public bool isTeamGame => m_Info is { teamID: not 0 };

    /// <summary>A countdown below 0 is the usual one.</summary>
    public void SetInfo(InviterInfo info, int overrideCountdown)
    {
        m_Info = info;
        bool royale = info.roomGradeId == GameRuntimeMP.TEAM_BATTLE_ROYALE_GRADE;
        m_TeamState.State = isTeamGame ? Into.TeamModeDesc : Into.MatchDesc;
        m_BRState.State = royale ? Kind.Royale : Kind.Plain;
        m_TeamModeDesc.Value = StringUtility.Format(Localization.InviteTips, GameMode.Find(royale ? GamePlayMode.BATTLEROYALE : GamePlayMode.TEAM, inTeam: true).Title);
        GameMode mode = GameMode.Find(GamePlayMode.BATTLEROYALE, (SpecialGameType)info.specType, inTeam: true);
        // Emptied unless the invitation is to a special kind of battle royale.
        m_TypeDesc.Value = royale && mode.SpecialType != SpecialGameType.DEFAULT ? StringUtility.Format(Localization.TypeDesc, mode.Title) : "";
        Begin(info.roleID, info.publicInfo, overrideCountdown < 0 ? m_AutoCancelTime : overrideCountdown);
    }

    public void SetGetSugarBeanInfo(PlayerRoleInfo info)
    {
        m_MatchDesc.Value = StringUtility.Format(Localization.JackpotGetSuccessTips, Settings?.jackpotGiveSugarBean, Localization.SugarBean);
        Begin(info.roleID, info.publicInfo, c_PresentSeconds);
    }

    public void Cancel() => Owner.Destroy();
    public static void RefuseInvitation() => FriendInvitePanel.RefuseInvitation();

    /// <summary>
    /// The row goes and the joining starts only in the callback of UILobby.Leave. A present has no
    /// m_Info, so nothing happens.
    /// </summary>
    public void Confirm()
    {
        if (m_Info is { } info) UILobby.Leave(() =>
        {
            Cancel();
            if (info.teamID == 0) FriendsMatch.Join(info.roleID);
            else InvitedRoom.Accept(info);
        });
    }

    void Begin(uint roleID, PlayerPublicInfo sender, int seconds)
    {
        m_PlayerInfo.UseOtherPlayerInfo(sender, roleID);
        bool asks = m_Info != null;
        m_ConfirmBtn.SetActive(asks);
        m_CancelBtn.SetActive(asks);
        m_OkBtn.SetActive(!asks);
        // With 600 seconds, a refusal at time 1000 brings the offer back from 1600 on.
        m_RefuseInvitationTxt.SetActive(asks && UtcTimeStamp.Now - RefuseInvitationTime >= m_Interval);
        // One more, because CountDown takes one off at once: 15 becomes 16, the row first reads
        // 15, and it goes 15 seconds later.
        m_CountdownTime = seconds + 1;
        CountDown();
        // Invitations run out at any time, but news only while it can be read.
        this.Every(1, 1, () =>
        {
            // The clock of a present stands still while the rows are folded; if there is no panel
            // it runs.
            if (asks || FriendInvitePanel.Inst is not { IsUnfolded: false }) CountDown();
        });
    }

    void CountDown()
    {
        if (--m_CountdownTime <= 0) Cancel();
        else m_TimeText.Value = m_CountdownTime + Localization.Second;
    }
}
