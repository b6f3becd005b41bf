/*
 * Shows the team while the servers look for an opponent, then leads into the match or back to the
 * room. OnEnterUI starts a poll whose answers go to MatchStatusResponse, which starts the game,
 * closes the page, keeps waiting or, past m_MatchTimeout, has the captain's client cancel. A
 * cancel stops the poll, and m_Cancelling keeps a second one from being sent meanwhile. After a
 * success, m_MatchSuccess blocks further cancels and a second start.
 */
using GameMessages;

namespace Game;

/// <summary>Where the guild's team waits for its opponents. Only the captain can call that off.</summary>
public class UnionMatchMatchUI : UIEventListener, IExample
{
    const int c_FirstAsking = 2;

    public Text m_StateTips;
    public Button m_CloseButton;
    public float m_MatchTimeout, m_ShowCloseButtonDelay;
    public UnionMatchMatchItem m_ItemPrefab;
    public SceneObject m_Members;

    Poller? m_Asking;
    int m_MatchStartTime;
    bool m_MatchSuccess, m_Cancelling;

    static UnionMatchRoomContext Room => UnionMatchRoomContext.Inst;

    public override void OnEnterUI(int param)
    {
        m_MatchSuccess = m_Cancelling = false;
        m_MatchStartTime = UtcTimeStamp.Now;
        m_StateTips.Value = Localization.MatchStart + "...";
        m_CloseButton.Owner.SetActive(false);
        // Captain and success are looked at when the delay ends, so a match found by then keeps
        // the button hidden.
        Opening.After(m_ShowCloseButtonDelay, () => m_CloseButton.Owner.SetActive(Room.IsCaptain && !m_MatchSuccess));
        Opening.Every(1, 1, UpdateMatchingTime);
        m_Members.Fill(m_ItemPrefab, Room.TeamMembers, static (banner, member) => banner.SetInfo(member));
        RequestMatchStatus();
    }

    public void OnClose() => RequestCancelMatch(manual: true);

    void IExample.ShowExample()
    {
        m_Asking?.Stop();
        Opening.Send(new HttpRequestUnionMembersList { endID = 4 }, answer => m_Members.Fill(m_ItemPrefab, answer.unionMembersList,
            static (banner, member) => banner.SetInfo(new() { head = member.player, grade = member.grade, captain = member.curUnionJob == UnionJob.Leader })));
    }

    void RequestMatchStatus()
    {
        (m_Cancelling, m_CloseButton.Interactable) = (false, true);
        // The last function turns an answer's waitingMS into seconds; dividing by a float keeps
        // the fraction, so 1500 gives 1.5.
        m_Asking = Opening.Poll(.1f, c_FirstAsking, static () => new HttpRequestUnionMatchStatus(), MatchStatusResponse, static answer =>
            answer.waitingMS / 1000f);
    }

    void MatchStatusResponse(HttpResponseUnionMatchStatus msg)
    {
        // The timeout matters only while the status is Matching. Past it the captain's client asks
        // the servers to cancel, while the others leave the page without a tip.
        if (msg.status == MatchStatus.Success) StartGame();
        else if (msg.status != MatchStatus.Matching) Close(Localization.MatchCancelledTips);
        else if (UtcTimeStamp.Now - m_MatchStartTime <= m_MatchTimeout) return;
        else if (Room.IsCaptain) RequestCancelMatch(manual: false);
        else Close(null);
    }

    /// <summary>The answer tells of a match that was found meanwhile, so the question that may be under way isn't waited for.</summary>
    void RequestCancelMatch(bool manual)
    {
        if (m_MatchSuccess || m_Cancelling) return;
        m_Asking?.Stop();
        (m_Cancelling, m_CloseButton.Interactable, m_StateTips.Value) = (true, false, Localization.CancellingMatchTips);
        Opening.Send(new HttpRequestUnionMatchCancel(), answer =>
        {
            // If the answer is neither a cancel nor a match, polling begins anew. m_MatchStartTime
            // stays as it was, so the seconds shown go on and the timeout isn't extended.
            if (answer.status == MatchStatus.CancelSuccess) Close(manual ? Localization.MatchCancelledTips : Localization.MatchingTimeoutTips);
            else if (answer.status == MatchStatus.Success) StartGame();
            else RequestMatchStatus();
        }, () => Close(null));
    }

    void UpdateMatchingTime()
    {
        // Keeps the seconds from overwriting the texts for cancelling and success.
        if (!m_MatchSuccess && !m_Cancelling)
            m_StateTips.Value = StringUtility.Format("{0}({1})...", Localization.MatchStart, UtcTimeStamp.Now - m_MatchStartTime);
    }

    void Close(string? why)
    {
        if (why != null) UILobby.Current?.ShowTips(why);
        Owner.Get<UIPopup>()!.GoBackFromBelow();
        Room.RefreshTeamMembers();
    }

    void StartGame()
    {
        // Both the poll and the answer to a cancel can report success; the flag makes the second
        // report do nothing.
        if (m_MatchSuccess) return;
        m_Asking?.Stop();
        (m_MatchSuccess, m_StateTips.Value) = (true, Localization.MatchSucceed);
        m_CloseButton.Owner.SetActive(false);
        EnterMainGame.Inst?.StartGame(GamePlayMode.UNIONMATCH, Opening.Guard(() =>
        {
            Close(null);
            GameLobbyUI.OnStartGameTimeOut(GamePlayMode.UNIONMATCH, 0);
        }));
    }
}

public class UnionMatchMatchItem : Component
{
    public HeadItem m_HeadItem;
    public SceneObject m_Leader;

    public void SetInfo(UnionMatchTeamMember member)
    {
        m_HeadItem.SetInfo(member.head, member.grade);
        m_Leader.SetActive(member.captain);
    }
}
