using GameMessages;

namespace Game;

/// <summary>In the results: how long the team still has to make up its mind, and what each member has said.</summary>
public class TeamPlayAgainPanelUI : Component
{
    const int c_MostRows = 5;

    /// <summary>The seconds; the template's text is their format.</summary>
    public Text m_Count;
    public TeamPlayAgainItem mItemTemplate;

    /// <summary>Seconds between two drawings.</summary>
    public int m_Interval = 1;

    string? m_CountFormat;
    bool joined;

    SceneObject Rows => mItemTemplate.Owner.Parent!;

    public void SetInfo()
    {
        joined = false;
        this.Cancel(UpdateUI);
        this.Every(m_Interval, m_Interval, UpdateUI, real: true);
        UpdateUI();
    }

    public void JoinedGame()
    {
        Debugger.Log("TeampPlayAgainPanelUI JoinedGame");
        joined = true;
        UpdateUI();
    }

    public void Stop()
    {
        this.Cancel(UpdateUI);
        Owner.SetActive(false);
    }

    /// <summary>For another round of asking, after a matching that was called off.</summary>
    public void Reset()
    {
        this.Cancel(UpdateUI);
        Rows.Fill(mItemTemplate, 0);
        if (TeamPlayagainMgr.Inst is not { } again) return;
        again.SetReplayKey("", true);
        foreach (TeamReplayStatus member in again.TeamStatus?.memberSt ?? []) member.status = (int)ReplayChoice.Open;
    }

    protected override void OnEnabled() => UpdateUI();

    void UpdateUI()
    {
        if (!Owner.Active || TeamPlayagainMgr.Inst is not { } again) return;
        m_Count.Value = StringUtility.Format(m_CountFormat ??= m_Count.Value, again.SecondsLeft);
        TeamReplayStatus[] members = again.TeamStatus?.memberSt ?? [];
        if (joined) Array.Find(members, static member => member.roleID == LocalDataCenter.MyRoleID)?.status = (int)ReplayChoice.Agreed;
        Rows.Fill(mItemTemplate, members.OrderBy(static member => TeamOrderBadge.GetMember(member.roleID)?.orderID).Take(c_MostRows),
            static (row, member) => row.SetInfo(member));
    }
}
