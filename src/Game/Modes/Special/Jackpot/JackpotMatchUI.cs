/*
 * Runs the wait for a jackpot match, from the answer to the start request until the match begins
 * or the player goes back. JackpotRoomsUI shows the page and then calls
 * SetJackpotStartGameResponse, which connects; the server's messages then deal the talents, cancel
 * the wait or name the partners. OnJackpotSkill sets the timestamps from which OnFrame shows the
 * clock and the cancel button. A response that isn't null means that a wait is on; Disconnect ends
 * it by dropping the response, the link and, through Clear, the timers.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Waits for a jackpot: a machine deals the talents, a clock counts until the other two are found, and then the match begins.</summary>
public partial class JackpotMatchUI : GameJackpotNetBehaviour, IExample
{
    /// <summary>Seconds of the deal's show, and of one that is all gold.</summary>
    const int c_Show = 9, c_GoldShow = 11;
    const float c_CancelTimeout = 3, c_PauseAfterCancel = 1.5f;

    public JackpotMatchSuccess m_JackpotMatchSuccess;
    public GashaponMachine m_GashaponMachine;
    public JackpotSkillsUI m_JackpotSkillsUI;

    /// <summary>By the room's quality.</summary>
    public UIStateImage m_JackpotLevelImg;
    public Text m_MatchingTips;
    public SceneObject m_MatchingTipsPanel, m_MatchingEffect;
    public Button m_CancelBtn;

    /// <summary>What the room costs, shown and hidden with its parent.</summary>
    public Text m_CostTipsTxt;
    public UIPage m_JackpotRoomUI;

    /// <summary>Null while the page is idle.</summary>
    HttpResponseJackpotStartGame? m_JackpotStartGameResponse;
    /// <summary>
    /// Set by the first deal, so that one sent again after a reconnection isn't played as a show.
    /// </summary>
    bool m_SkillsGotten;
    /// <summary>
    /// The first two are in seconds of UtcTimeStamp. A start of 0 means that nothing is dealt yet.
    /// The cancel time is kept one second later than the server's and must have passed: sent as
    /// 100, it lets the button appear at 102 at the earliest.
    /// </summary>
    int m_CancelableTimestamp, m_FakeStartMatchTimestamp, m_MatchSecs;

    /// <summary>The opening in which another page has covered the wait.</summary>
    UIScope? m_Covered;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("dealt", () => ShowDealt([201903, 202102, 202201, 202303])) { MadeUp = true }, new("beginner", () => ShowDealt([201901, 202302])) { MadeUp = true },
        new("found", () => ShowPartners([.. Enumerable.Repeat(new PartnerInfo { roleID = LocalDataCenter.MyRoleID, publicInfo = PlayerInfo!.publicInfo,
            sugarBean = 16800 }, 3)])) { MadeUp = true },
    ];

    /// <summary>Another match in the room that the results have chosen.</summary>
    public void RequestJackpotStartGame(VoidCallback? onFailure) =>
        this.WhileShown().Send(new HttpRequestJackpotStartGame { jackpotLevel = GameRuntimeMP.JackpotContinueLevel }, SetJackpotStartGameResponse, onFailure);

    public void SetJackpotStartGameResponse(HttpResponseJackpotStartGame response)
    {
        m_JackpotStartGameResponse = response;
        // Must come before the deal, whose locked places subtract this count from their rounds. It
        // also shows the talents again, which ShowPartners hides.
        m_JackpotSkillsUI.SetNewBieCount(response.newbieCount);
        // States count from 0 and qualities from 1; an unknown room gets state 0.
        m_JackpotLevelImg.State = (LocalResources.JackpotRoomsTable.Find(response.jackpotLevel)?.Quality ?? 1) - 1;
        // The locked places read their rounds from JackpotInfo, so it is fetched before the server
        // can deal.
        if (LocalPlayerDatabase.JackpotInfo != null) OnJackpotConnect();
        else RefreshJackpotInfo(OnJackpotConnect, this.WhileShown().Guard(() => GiveUp(null)));
    }

    public void OnGoBack() => UILobby.Current?.GoToPage(m_JackpotRoomUI);

    public void OnCancel()
    {
        Link.Send(new CmdJackpotWantCancel());
        // The button stays visible but dead, and as OnFrame enables only a hidden one, it stays so
        // until the server answers or the timer runs out.
        ShowCancelButton(interactable: false, Localization.CancellingMatchTips);
        this.After(c_CancelTimeout, OnCancelTimeout);
    }

    public override void OnJackpotSkill(RpcJackpotSkill msg)
    {
        int[] skills = msg.skillIDs ?? [];
        Debugger.Log($"JackpotMatchUI OnJackpotSkill {skills.Length} , now = {UtcTimeStamp.Now} , startMatchTimestamp = {msg.startMatchTimestamp}");
        // Resume sets this match mode before it connects. Such a deal appears at once, and its
        // clock goes on from the server's start.
        bool resumes = PlayerInfo?.matchMode == (int)GamePlayMode.JACKPOT, shows = !m_SkillsGotten && !resumes;
        (m_SkillsGotten, m_CancelableTimestamp) = (true, msg.cancelableTimestamp + 1);
        m_JackpotSkillsUI.SetSkillsInfo(skills, shows);
        // Otherwise the clock starts when the show is over: a deal at 1000 gives 1009, or 1011 if
        // all is gold. SetSkillsInfo works out IsFullGold, so it must run first.
        m_FakeStartMatchTimestamp = resumes ? msg.startMatchTimestamp : UtcTimeStamp.Now + (m_JackpotSkillsUI.IsFullGold ? c_GoldShow : c_Show);
        if (!shows) return;
        m_CostTipsTxt.Value = StringUtility.FormatAmount(m_JackpotStartGameResponse?.jackpotTicket ?? 0);
        m_CostTipsTxt.Owner.Parent!.SetActive(true);
        m_GashaponMachine.StartGashaponMachine(skills.Length, m_JackpotSkillsUI.StartAnimation);
    }

    public override void OnJackPotCancelled(RpcJackpotCancelled msg)
    {
        Debugger.Log("JackpotMatchUI OnJackPotCancelled " + (msg.ret == 0 ? "success" : "server timeout cancelled"));
        // JackpotRoomsUI refuses clicks on rooms until this time: after a cancellation at 40, a
        // room can be chosen once 41.5 has passed.
        GameRuntimeMP.JackpotCancelledTime = Clock.Time + c_PauseAfterCancel;
        GiveUp(msg.ret == 0 ? Localization.MatchCancelledTips : Localization.MatchingTimeoutTips);
    }

    public override void OnJackpotMatchSuccess(RpcJackpotMatchSuccess msg)
    {
        Debugger.Log("JackpotMatchUI OnJackpotMatchSuccess");
        ShowPartners(msg.partners ?? []);
        m_JackpotMatchSuccess.StartSoon();
    }

    void IExample.ShowExample() => RefreshJackpotInfo();

    protected override void OnEnabled()
    {
        Clear();
        m_JackpotMatchSuccess.Owner.SetActive(false);
        m_MatchingEffect.SetActive(true);
        // The same opening means that the page was only covered. After GiveUp m_Covered is null,
        // and a later opening is another one.
        if (m_Covered == Owner.Get<UIPage>()!.Opening) Resume();
    }

    protected override void OnDisabled()
    {
        // Must be read before Disconnect nulls the response. While the partners are shown it is
        // null already, so their panel counts as a wait too.
        m_Covered = m_JackpotStartGameResponse != null || m_JackpotMatchSuccess.Owner.ActiveSelf ? Owner.Get<UIPage>()!.Opening : null;
        if (m_JackpotStartGameResponse != null) Disconnect();
    }

    protected override void OnFrame()
    {
        int now = UtcTimeStamp.Now, elapsed = now - m_FakeStartMatchTimestamp;
        // Nothing is dealt yet, or the show still runs.
        if (m_FakeStartMatchTimestamp < 1 || elapsed < 0) return;
        m_MatchingTipsPanel.SetActive(true);
        // At 0 seconds the panel stands without a number. m_MatchSecs is 0 then too, so no text is
        // written before second 1, and later just when the second changes.
        m_MatchingTips.Owner.SetActive(elapsed > 0);
        if (elapsed != m_MatchSecs)
        {
            m_MatchSecs = elapsed;
            m_MatchingTips.Value = $"({elapsed}{Localization.Second})";
        }
        if (now > m_CancelableTimestamp && !m_CancelBtn.Owner.ActiveSelf) EnableCancelButton();
    }

    /// <summary>A page that covers this one cuts its link, but the ticket is paid and the seat kept.</summary>
    void Resume() => this.WhileShown().Send(new HttpRequestJackpotStartGame(), answer =>
    {
        PlayerInfo?.matchMode = (int)GamePlayMode.JACKPOT;
        // The match may have begun while the page was covered, and then there is nothing left to
        // wait for.
        if (answer.existGame) JackpotMatchSuccess.StartJackpotGame();
        else SetJackpotStartGameResponse(answer);
    }, OnGoBack);

    void ShowDealt(int[] skills)
    {
        m_JackpotSkillsUI.SetNewBieCount(0);
        m_JackpotSkillsUI.SetSkillsInfo(skills, needAnimation: false);
        (m_FakeStartMatchTimestamp, m_CostTipsTxt.Value) = (UtcTimeStamp.Now - 1, "500");
        m_CostTipsTxt.Owner.Parent!.SetActive(true);
    }

    void ShowPartners(PartnerInfo[] partners)
    {
        // Comes first, because it stops the heartbeat, whose timeout would otherwise take the
        // player out of the match just found.
        Disconnect();
        m_MatchingEffect.SetActive(false);
        m_JackpotSkillsUI.Owner.SetActive(false);
        m_JackpotMatchSuccess.Owner.SetActive(true);
        m_JackpotMatchSuccess.SetInfo(partners);
    }

    void EnableCancelButton() => ShowCancelButton(interactable: true, Localization.CancelMatchTips);

    void ShowCancelButton(bool interactable, string text)
    {
        m_CancelBtn.Owner.SetActive(true);
        (m_CancelBtn.Interactable, m_CancelBtn.Owner.GetBelow<Text>()!.Value) = (interactable, text);
    }

    /// <summary>The box may outlast the matching.</summary>
    void OnCancelTimeout() => UILobby.Ask(Localization.CancelMatchTimeoutTips, () => GiveUp(null), () =>
        {
            // After a no the wait goes on, and it may be cancelled again.
            if (m_JackpotStartGameResponse != null) EnableCancelButton();
        });

    void GiveUp(string? tip)
    {
        // The first failure ends the wait. Those that follow find no response, and bring neither a
        // second step back nor another tip.
        if (m_JackpotStartGameResponse == null) return;
        // Must precede the way back: with the response gone, OnDisabled doesn't take the exit for
        // a covered wait that is to be resumed.
        Disconnect();
        OnGoBack();
        if (!string.IsNullOrEmpty(tip)) UILobby.Current?.ShowTips(tip);
    }

    void Disconnect()
    {
        m_JackpotStartGameResponse = null;
        PlayerInfo?.matchMode = (int)GamePlayMode.NONE;
        Link.Disconnect();
        Clear();
    }

    void Clear()
    {
        // Ends the heartbeat, its timeout and the wait for a cancellation. OnEnabled comes here
        // too, so a wait must be started after the page is shown.
        this.CancelAll();
        m_MatchSecs = 0;
        m_HeartBeatCount = 0;
        m_FakeStartMatchTimestamp = 0;
        m_SkillsGotten = false;
        foreach (SceneObject part in (SceneObject[])[m_MatchingTipsPanel, m_CancelBtn.Owner, m_CostTipsTxt.Owner.Parent!]) part.SetActive(false);
        m_GashaponMachine.Reset();
        m_JackpotSkillsUI.Clear();
    }
}
