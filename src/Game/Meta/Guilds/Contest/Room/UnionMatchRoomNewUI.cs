/*
 * Runs the contest room page on top of what its base does for starting, leaving and polling.
 * OnEnterUI resets the flags, subscribes to events and asks for fresh data; the handlers then
 * adjust m_ShowsMembers, m_ShowsApplicants and m_HidesApplicants and let DrawPanels work out what
 * is visible. Member rows and team places reach the open page through Inst, and room, team and
 * applicants come from the shared UnionMatchRoomContext.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guild's contest room: the round, the team, who is there and who wants to play.</summary>
[OutlivesLogin]
public class UnionMatchRoomNewUI : UnionMatchRoomUI, IExample
{
    public const int Expired = 0, Agree = 1, Refuse = 2;

    const string UnionMatchRoomNewUI_PREF_KEY = "UnionMatchRoomNewUI_PREF_KEY";

    /// <summary>Seconds for which the applicants stay away after they were put away.</summary>
    const int CheckInterval = 5;

    public UnionMatchInfoUI m_UnionMatchInfoUI;
    public SceneObject m_Chat, m_ShowMemberBtn, m_ShowApplicantsBtn, m_MemberPanel, m_ApplicantsPanel, m_Applicants, m_StartTip,
        m_PanelStartTip, m_BuffRedPoint;
    public UnionApplyItem m_ApplyItem;

    /// <summary>
    /// Static, so a tip that was dismissed or followed stays away when the page is opened again.
    /// </summary>
    static bool ClickedStart, _startPanelTip;

    /// <summary>
    /// Time of the last toggle of the applicants panel. The 0 set on entering makes CheckInterval
    /// count as long past, so the first applicants can show at once.
    /// </summary>
    int isEnterCheck;
    bool m_ShowsMembers, m_ShowsApplicants;

    /// <summary>The player has turned to something else, and isn't called back by every further applicant.</summary>
    bool m_HidesApplicants;

    /// <summary>While it is open.</summary>
    public static UnionMatchRoomNewUI? Inst { get => field.IfAlive(); private set; }

    static string Today => UtcTimeStamp.NowDateTime.ToShortDateString();

    IEnumerable<ExampleState> IExample.States =>
    [
        new("team", m_UnionMatchInfoUI.OnApply), new("chat", () => ToggleMemberPanel(false)), new("knockout", static () => { }, "UnionMatch:3"),
        new("added", static () => { }, "UnionMatch:Added"), new("summary", static () => { }, "UnionMatch:Summary"),
        new("rematch", static () => { }, "UnionMatch:Rematch"), new("final", static () => { }, "UnionMatch:Final"),
    ];

    public override void OnEnterUI(int param)
    {
        Inst = this;
        isEnterCheck = 0;
        m_ShowsMembers = m_ShowsApplicants = m_HidesApplicants = false;
        UnionMatchTypeManager.RefreshMatchInfo();
        m_Context.EnterUnionMatchRoom();
        // The base subscribes OnRoomInfoChanged and OnTeamMemberChanged and asks for both kinds of
        // data. Those handlers read the flags, which is why they are reset above.
        base.OnEnterUI(param);
        Opening.Listen(ref UnionMatchRoomContext.OnMemberStatusChanged, OnMemberStatusChanged);
        Opening.Listen(ref OnUnionMatchBasicInfoRef, Refresh);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPoint);
        Opening.Listen(ref OverDayChecker.OnOverDay, DoClose);
        Opening.Listen(ref OnUnionChanged, LeaveWithoutGuild);
        m_Context.RefreshMembers(false, null, false);
        RefreshUnionMatchInfos(static () => RefreshUnionMatchBasicInfo());
        m_StartTip.SetActive(false);
        m_PanelStartTip.SetActive(false);
        DrawPanels();
        m_UnionMatchInfoUI.Init(this);
        RefreshRedPoint();
    }

    public override void OnExitUI()
    {
        // Cleared before the base resets the context, so that rows calling through Inst no longer
        // find this page.
        Inst = null;
        base.OnExitUI();
    }

    public override void OnComeBackUI()
    {
        Inst = this;
        RefreshRedPoint();
    }

    public void ToggleMemberPanel(bool flag)
    {
        // Set before the applicants are put away, because that call already redraws with this
        // flag.
        m_ShowsMembers = flag;
        OnToggleApplicantsPanel(false);
        if (flag) m_Context.RefreshMembers(true, null, false);
        else DismissPanelTip();
    }

    public void DismissPanelTip()
    {
        _startPanelTip = true;
        m_PanelStartTip.SetActive(false);
    }

    /// <summary>The player has done today what the tip asks for.</summary>
    public void SetStatTips()
    {
        m_StartTip.SetActive(false);
        SetPrefValue(UnionMatchRoomNewUI_PREF_KEY, Today);
        ClickedStart = true;
    }

    /// <summary>
    /// Closing by hand also sets m_HidesApplicants, which keeps OnMemberStatusChanged from opening
    /// the panel again while the same people wait. Both directions restart the CheckInterval.
    /// </summary>
    public void OnToggleApplicantsPanel(bool flag)
    {
        (isEnterCheck, m_ShowsApplicants, m_HidesApplicants) = (UtcTimeStamp.Now, flag, !flag);
        DrawPanels();
    }

    public void OnApplyCallback(uint roleID, int type)
    {
        // The application is marked here without waiting for the server, and before DrawPanels
        // reads Waiting. Expired ends with that; only Agree and Refuse are sent on.
        foreach (UnionMemberStatus application in m_Context.ApplyMemberStatus.Where(each => each.roleID == roleID))
            (application.hide, application.expiredTs) = (true, UtcTimeStamp.Now);
        DrawPanels();
        if (type != Expired) m_Context.Operate(new HttpRequestUnionMatchAgreeBattle { targetRoleID = roleID, type = type });
    }

    protected override void OnRoomInfoChanged()
    {
        m_UnionMatchInfoUI.SetInfo(m_Context.RoomInfo!);
        // The tip is for a player outside a team that still has room, once a day: SetStatTips
        // stores today's date, and the comparison fails until the date changes.
        bool showTip = !m_Context.InTeam && !m_Context.TeamFull && GetPrefValue(UnionMatchRoomNewUI_PREF_KEY, "") != Today && !UnionMatchMainUI.HasChampion
            && !m_Context.TodayMatchOver;
        m_StartTip.SetActive(showTip && !ClickedStart);
        // A manager gets the member list opened along with its tip at each room update, until
        // DismissPanelTip sets _startPanelTip.
        if (!showTip || _startPanelTip || !m_Context.IsManager) return;
        m_PanelStartTip.SetActive(true);
        m_ShowsMembers = true;
        DrawPanels();
    }

    protected override void OnTeamMemberChanged()
    {
        m_UnionMatchInfoUI.OnTeamMemberChanged();
        if (m_Context.InTeam) m_StartTip.SetActive(false);
        if (m_Context.TeamFull) m_PanelStartTip.SetActive(false);
        // Only a member who isn't captain polls, and only with a full team in the preliminary. Any
        // other team state stops a poll that is still running.
        if (m_Context is { InTeam: true, IsCaptain: false, InPreliminary: true, TeamFull: true }) TryStartQueryMatchStatus();
        else StopQueryMatchStatus();
    }

    void OnMemberStatusChanged()
    {
        m_Context.RefreshRoomInfoSlient();
        // The wish to hide lapses as soon as nobody waits, so a later applicant may open the panel
        // again.
        m_HidesApplicants &= m_Context.Waiting.Any();
        // Closed at 100 and with the queue empty at 102, an applicant at 104 doesn't open the
        // panel, as 4 isn't above 5; a status change at 106 does.
        m_ShowsApplicants |= !m_HidesApplicants && UtcTimeStamp.Now - isEnterCheck > CheckInterval;
        DrawPanels();
        m_UnionMatchInfoUI.OnTeamMemberChanged();
    }

    /// <summary>Applicants, members and chat share one place. The chat only shrinks, so that it goes on hearing.</summary>
    void DrawPanels()
    {
        UnionMemberStatus[] waiting = m_Context.IsManager ? [.. m_Context.Waiting] : [];
        // Takes back the flag when nobody waits or the player is no manager. The lines below rely
        // on this, since applicants take precedence over members, and both over the chat.
        m_ShowsApplicants &= waiting.Length > 0;
        m_ApplicantsPanel.SetActive(m_ShowsApplicants);
        m_ShowApplicantsBtn.SetActive(waiting.Length > 0 && !m_ShowsApplicants);
        m_MemberPanel.SetActive(m_ShowsMembers && !m_ShowsApplicants);
        m_ShowMemberBtn.SetActive(!m_ShowsMembers && !m_ShowsApplicants);
        m_Chat.Scale = m_ShowMemberBtn.ActiveSelf ? Vector3.One : Vector3.Zero;
        // Waiting is read again inside the callback, because applicants can come or go before
        // their player info arrives.
        if (m_ShowsApplicants) m_Context.AcquirePlayerPublicInfo(waiting, Opening.Guard(() =>
            m_Applicants.Fill(m_ApplyItem, m_Context.Waiting.ToList(), (row, application) =>
                row.SetInfo(this, application, m_Context.GetPlayerInfo(application.roleID)))));
    }

    void RefreshRedPoint() => m_BuffRedPoint.SetActive(UnionMatchMainUI.HasEnergyToUse());

    void Refresh()
    {
        RefreshRedPoint();
        m_UnionMatchInfoUI.OnTeamMemberChanged();
        // The result is fetched only while the page is active and the basic info announces an
        // award.
        if (Owner.Active && UmBasicInfo?.mAwardRef == true) UnionMatchNewManager.GetResult();
    }

    static void LeaveWithoutGuild()
    {
        if (!LocalDataCenter.InUnion) UILobby.Current?.GoHome(true);
    }
}
