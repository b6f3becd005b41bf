using GameMessages;

namespace Game;

/// <summary>In a team's results: the time in which it can agree to play again, and what each member has said.</summary>
public class InGameTeamBRPlayAgain : Component
{
    /// <summary>What the servers say has come of it; 0 while it is open.</summary>
    public const int Starts = 1, Failed = 2;

    public Text m_Count;
    public InGameTeamBRPlayAgainItem mItemTemplate;
    public SceneObject m_Items, m_PlayAgainBtn;
    public UIPopup m_TeamBRMatchUI;

    /// <summary>They stand in what the panel leaves of their row.</summary>
    public SceneObject m_Exits;

    string m_Key = "";
    SpecialGameType m_Variant;
    int m_ReplayTime;
    bool joined;

    public void Offer(string key, SpecialGameType variant)
    {
        (m_Key, m_Variant) = (key, variant);
        Owner.SetActive(true);
        m_PlayAgainBtn.SetActive(true);
        // Without an answer there is no time left, and the panel goes.
        this.WhileShown().SendNoWait(new HttpRequestBRTeamReplay { key = key, specType = (int)variant }, answer => m_ReplayTime = answer.replayTime, () =>
        {
            joined = false;
            this.WhileShown().Every(0, 1, UpdateUI);
        });
    }

    public void PlayAgain()
    {
        m_PlayAgainBtn.SetActive(false);
        this.WhileShown().Send(new HttpRequestAddBRTeamReplay { key = m_Key, specType = (int)m_Variant }, _ => joined = true, () =>
            m_PlayAgainBtn.SetActive(true));
    }

    /// <summary>Tells the others not to wait for the player.</summary>
    public void Decline()
    {
        if (m_Key != "") GameHttpManager.Inst?.SendNoWait(new HttpRequestCancelBRTeamReplay { key = m_Key, specType = (int)m_Variant });
    }

    public void Stop() => Owner.SetActive(false);

    public void ShowMembers(BRTeamReplayStatus[] members) =>
        m_Items.Fill(mItemTemplate, members.Take(TeamBRRoomContext.TEAM_TOTAL), static (item, member) => item.SetInfo(member));
    public void ShowTime(int left) => m_Count.Value = StringUtility.Format(Localization.DoYouHaveAnotherGame, left);

    protected override void OnEnabled() => MoveExits(-Owner.Size.X);
    protected override void OnDisabled() => MoveExits(Owner.Size.X);

    /// <summary>Who has agreed waits for the servers' word, also past the time.</summary>
    void UpdateUI()
    {
        int left = Math.Max(m_ReplayTime - UtcTimeStamp.Now, 0);
        ShowTime(left);
        if (left == 0 && !joined) Stop();
        else this.WhileShown().SendNoWait(new HttpRequestBRTeamReplayStatus { key = m_Key, specType = (int)m_Variant }, OnStatus);
    }

    void MoveExits(float edge)
    {
        if (m_Exits.Alive()) m_Exits.OffsetMax += new Vector2(edge, 0);
    }

    void OnStatus(HttpResponseBRTeamReplayStatus status)
    {
        ShowMembers(status.memberSt ?? []);
        if (status.roomSt == 0) return;
        Stop();
        List<BRTeamReplayStatus> agreed = [.. (status.memberSt ?? []).Where(static member => member.status == (int)ReplayChoice.Agreed)];
        if (status.roomSt != Starts || !agreed.Exists(static member => member.roleID == LocalDataCenter.MyRoleID)) return;
        UILobby.Show<TeamBRMatchUI>(m_TeamBRMatchUI.Owner)?.SetInfo(status.teamID, agreed, m_Variant);
        Owner.GetAbove<InGameBattleRoyaleOver>()?.TellRest();
        // The next results compare with what this match has brought.
        LocalPlayerDatabase.RefreshPlayerInfo();
    }
}
