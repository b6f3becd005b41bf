using GameMessages;

namespace Game;

/// <summary>A member of the player's team: kills, length, and the share of the team's length.</summary>
public class InGameTeamInfoItem : Component
{
    public enum Absence { Skull, Away }

    const int c_Mate = 0, c_Own = 1, c_Away = 2;

    public TeamOrderBadge m_Order;
    public Text mNameTxt, mKillTxt, mLenTxt, mProgressTxt;
    public Image mProgress;
    public UIState<Absence> mOnlineSt;

    /// <summary>Of the name: a mate's, the player's own, and that of one who is away.</summary>
    public Color[] mColor = [];

    int m_Percent = -1;

    public void SetInfo(InGameTeamInfo teamInfo)
    {
        TeamMemInfo? member = TeamOrderBadge.GetMember(teamInfo.roleID);
        bool away = member == null || teamInfo.state != 0;
        mNameTxt.Color = mColor[away ? c_Away : teamInfo.roleID == LocalDataCenter.MyRoleID ? c_Own : c_Mate];
        mOnlineSt.State = away ? Absence.Away : Absence.Skull;
        if (member == null) return;
        m_Order.Show(teamInfo.roleID);
        (mNameTxt.Value, mKillTxt.Value, mLenTxt.Value) = (member.name, NumberText.Of((int)teamInfo.kill), NumberText.Grouped((int)teamInfo.length));
        float share = mProgress.FillAmount = UIProgressBar.Share(teamInfo.length, teamInfo.teamLength);
        if (m_Percent != (int)(share * 100)) mProgressTxt.Value = (m_Percent = (int)(share * 100)) + "%";
    }
}
