using GameMessages;

namespace Game;

/// <summary>The contest of the game hall's players: its ranks, its prizes, and the number under which the hall hands them out.</summary>
[OutlivesLogin]
public class VARizaPlayerUI : UIEventListener
{
    const int c_HallTab = 5;

    /// <summary>Of the hall's pages on the web, as the version file says.</summary>
    public static string WebHost = "";

    public Text m_Time;
    public VARizaPlayerMessageUI m_MessageUI;
    public VARizaPlayerAwardsUI m_AwardsUI;
    public RankPageViewUI m_Page;

    HttpResponseVARizaPlayerActivity? m_Info;

    public override void OnEnterUI(int param)
    {
        m_Page.OnChangeTabType(c_HallTab);
        m_Time.FillIn("", "");
        Opening.Follow(ref OverDayChecker.OnOverDay, Fetch);
    }

    public void OnAwardClick() => UILobby.Show<VARizaPlayerAwardsUI>(m_AwardsUI.Owner)?.m_MainUI = this;

    public void RecordQQ()
    {
        if (m_Info is { } info) VARizaPlayerMessageUI.Show(m_MessageUI, info.submitedQQ, number => info.submitedQQ = number);
    }

    void Fetch() => Opening.Send(new HttpRequestVARizaPlayerActivity(), answer =>
    {
        m_Info = answer;
        m_Time.FillIn(UITimeText.FormatDate(answer.startTime, true), UITimeText.FormatDate(answer.endTime, true));
    });

    public void OnJump()
    {
        if (m_Info == null) return;
        if (!string.IsNullOrEmpty(m_Info.jump)) PlatformUtility.OpenURL(m_Info.jump);
        else if (WebHost != "") PlatformUtility.OpenURL($"http://{WebHost}/a20190704dwk/home.html");
        else UILobby.Current?.ShowTips("活动详情请到游戏大厅查看");
    }
}
