/*
 * Leads through the contest by a tick each second: CountDown compares the clock with m_matchInfo
 * and sets the text, the buttons and the glow of the tabs. OnEnterUI shows the present stage
 * through Begin, then init asks for the week, and its answer lets InitCountDown set up the coming
 * round. At a round's end MatchOver goes through these steps again and raises OnMatchOver, which
 * KnockoutUI hears as it does OnMatchBegin. While m_matchInfo is null, the tick neither begins nor
 * ends a round.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The contest stage by stage, with a countdown that leads through the present round.</summary>
public class UnionMatchUI : UIEventListener, IExample
{
    /// <summary>When the page was last left.</summary>
    public const string LeftKey = "UnionMatchBeginTips";

    public SceneObject m_buttonGroup, m_preliminaryUI, m_ResultUI, m_joinButton, m_witnessButton, m_awardRedPoint, m_Bets;
    public List<UnionMatchTabButton> m_Tabs;
    public KnockoutUI m_knockoutUI;
    public UnionMatchUnionInfoItem m_Champion;
    public Text m_countDown;

    [NonSerialized] public VoidCallback? OnMatchBegin, OnMatchOver;

    /// <summary>Null until the servers have told of the week.</summary>
    UnionMatchInfo? m_matchInfo;
    /// <summary>
    /// Empty rather than null, so that the tick can look for a rematch before the first answer.
    /// </summary>
    HttpResponseUnionMatchBaseInfo m_Week = new();
    /// <summary>
    /// m_PrepareTime is above 0 only when the servers have said that the own guild plays the coming
    /// knockout round. It both shortens the countdown and opens the join button.
    /// </summary>
    int m_PrepareTime, m_RoundEnd;
    bool m_HasBegun;

    static bool CanShowResult => UnionMatchKnockoutGroups?.champion?.unionID is not (null or 0);

    string IExample.Event => "UnionMatch:2";
    IEnumerable<ExampleState> IExample.States =>
    [
        new("knockout", static () => { }, "UnionMatch:3"),
        new("rematch", static () => { }, "UnionMatch:Rematch"),
        new("over", static () => { }, "UnionMatch:4"),
    ];

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateRedPoint);
        Opening.Listen(ref UnionMatchTypeManager.OnMatchOverEarly, InitCountDown);
        Opening.Listen(ref m_knockoutUI.OnSetInfo, TryShowResult);
        // The last matches of a day are added up after its end.
        Opening.Listen(ref OverDayChecker.OnOverDay, MatchOver);
        Opening.Every(0, 1, CountDown);
        UpdateRedPoint();
        Begin(anew: true);
        init();
    }

    public override void OnExitUI()
    {
        SetPrefValue(LeftKey, UtcTimeStamp.Now);
        Store.Flush();
    }

    public void SelecetMatchButton(UnionMatchType type)
    {
        // With no stage at all each tab can be opened; otherwise a stage that hasn't come only
        // shows its description as a tip.
        if (UnionMatchTypeManager.GetMatchType() != UnionMatchType.None && !UnionMatchTypeManager.HasCome(type))
        {
            UILobby.Current?.ShowTips(LocalResources.GetUnionMatchInfo(type)!.Describe);
            return;
        }
        // The first round of the knockout has a page of its own.
        if (type is UnionMatchType.None or UnionMatchType.Knockout81In27) type = UnionMatchType.Preliminary;
        foreach (UnionMatchTabButton tab in m_Tabs) tab.Select(tab.m_type == type);
        m_preliminaryUI.SetActive(type == UnionMatchType.Preliminary);
        m_knockoutUI.Owner.SetActive(type != UnionMatchType.Preliminary);
        ShowResult(type == UnionMatchType.MatchOver && CanShowResult);
    }

    public void OnMatchDetail() => SelecetMatchButton(UnionMatchType.Knockout3In1);
    public void OnClickJoinBtn() => UnionMatchMainUI.TryEnterRoom(UnionMatchMainUI.GotoMatchUI);

    void UpdateRedPoint() => m_awardRedPoint.SetActive(ModuleStatusTip.Inst?.GetValue(ModuleType.UNION_MATCH_AWARD, 0) is not (null or 0));
    void TryShowResult() => ShowResult(CanShowResult);

    void ShowResult(bool shown)
    {
        m_ResultUI.SetActive(shown);
        m_Champion.SetInfo(UnionMatchKnockoutGroups?.champion);
        // Scaled to nothing and not deactivated, so the bracket stays active behind the result and
        // can still raise OnSetInfo.
        m_knockoutUI.Owner.Scale = shown ? Vector3.Zero : Vector3.One;
        m_buttonGroup.SetActive(!shown && UnionMatchTypeManager.GetMatchType() != UnionMatchType.None);
    }

    void init() => Opening.Send(new HttpRequestUnionMatchBaseInfo(), answer =>
    {
        (m_Week, Settings!.unionMatchTime) = (answer, answer.time);
        InitCountDown();
    });

    void InitCountDown()
    {
        UnionMatchTypeManager.RefreshMatchInfo();
        (m_matchInfo, m_PrepareTime, m_HasBegun) = (UnionMatchTypeManager.Coming, 0, false);
        m_RoundEnd = UnionMatchTypeManager.EndOf(UnionMatchTypeManager.GetMatchInfo());
        m_Bets.SetActive(UnionMatchTypeManager.HasCome(UnionMatchType.Knockout27In9));
        if (m_matchInfo.UnionMatchType is not (UnionMatchType.None or UnionMatchType.MatchOver or UnionMatchType.Preliminary) && LocalDataCenter.InUnion)
        {
            // Asked at once for a page that is opened late, and again when the preparation begins,
            // as the first answer may have come before the groups were decided.
            AskWhetherGuildPlays();
            // Groups with players are decided only some minutes after the round before.
            Opening.At(UnionMatchTypeManager.StartOf(m_matchInfo) - UnionMatchTypeManager.PrepareTime, AskWhetherGuildPlays);
        }
        CountDown();
    }

    void AskWhetherGuildPlays() => Opening.Send(new HttpRequestUnionMatchPromotion { type = (int)UnionMatchTypeManager.Coming.UnionMatchType }, answer =>
        m_PrepareTime = answer.res ? UnionMatchTypeManager.PrepareTime : 0);

    /// <summary>Waiting, preparation, the round and its end all follow from the clock. A rematch goes before them.</summary>
    void CountDown()
    {
        int now = UtcTimeStamp.Now;
        UnionMatchInfo? round = m_matchInfo is { EndTime: > 0, UnionMatchType: not UnionMatchType.MatchOver } ? m_matchInfo : null;
        // For a start at 1000, a preparation of 300 and the clock at 640, a guild that plays has
        // 60 seconds left and another one 360.
        int left = round == null ? 0 : UnionMatchTypeManager.StartOf(round) - m_PrepareTime - now;
        // Without a rematch the first comparison is with null and false, so endDate is not read.
        bool rematch = m_Week.reMatch?.beginDate <= now && now < m_Week.reMatch.endDate;
        bool open = round != null && left < 1, isEarly = round?.UnionMatchType == UnionMatchType.Preliminary;
        // A rematch needs the guild's id on its list, the preliminary only membership in a guild,
        // and a knockout round the servers' yes, which is kept as m_PrepareTime.
        bool plays = rematch ? m_Week.reMatchId?.Contains(PlayerInfo?.curUnionID ?? 0) == true
            : open && (isEarly ? LocalDataCenter.InUnion : m_PrepareTime != 0);
        // Without a round left is 0, so round is not null where its name is read.
        m_countDown.Value = rematch || left < 1 ? "" : round!.Name + Localization.CountDown + ":" + UITimeText.GetFormatTime(left, "");
        m_joinButton.SetActive(plays);
        // In the preliminary a member gets both buttons; in a knockout round or a rematch they
        // exclude each other.
        m_witnessButton.SetActive(rematch ? !plays : open && (isEarly || !plays));

        // Counted from the true start, so a guild that plays can join m_PrepareTime before its tab
        // glows.
        bool runs = round != null && now >= UnionMatchTypeManager.StartOf(round);
        foreach (UnionMatchTabButton tab in m_Tabs) tab.IsMatching = runs && tab.m_type == round!.UnionMatchType;
        if (runs && !m_HasBegun)
        {
            m_HasBegun = true;
            // Only a tick within a second of the start raises the event. Who opens the page in the
            // middle of a round just gets m_HasBegun set.
            if (now - UnionMatchTypeManager.StartOf(round!) <= 1) OnMatchBegin.Raise();
        }
        // Unlike round above, this lets UnionMatchType.MatchOver through, so the end of that stage
        // is noticed too. It stands last because MatchOver replaces m_matchInfo.
        if (m_matchInfo is { EndTime: > 0 } && now >= m_RoundEnd) MatchOver();
    }

    /// <summary>Shows the present stage. Who reads the ranks of the preliminary while the knockout goes on stays there.</summary>
    /// <param name="anew">With other lists than before.</param>
    void Begin(bool anew)
    {
        (UnionMatchTypeManager.MatchOverEarly, m_matchInfo) = (false, null);
        UnionMatchTypeManager.RefreshMatchInfo();
        // Once hidden, the test below holds, so new lists always lead to a selection.
        if (anew) m_preliminaryUI.SetActive(false);
        if (!m_preliminaryUI.ActiveSelf || !UnionMatchTypeManager.HasCome(UnionMatchType.Knockout27In9)) SelecetMatchButton(UnionMatchTypeManager.GetMatchType());
    }

    void MatchOver()
    {
        bool isOtherWeek = UnionMatchTypeManager.GetMatchType() is UnionMatchType.MatchOver or UnionMatchType.MatchHide or UnionMatchType.None;
        Begin(isOtherWeek);
        // Within a week the times are known and only the round moves on; otherwise the week is
        // asked for again, and the tick idles until the answer.
        if (isOtherWeek) init();
        else InitCountDown();
        OnMatchOver.Raise();
    }
}

/// <summary>A stage's tab. While the stage is played it glows, red when it is chosen and else blue.</summary>
public class UnionMatchTabButton : Component
{
    public UnionMatchType m_type;
    public SceneObject m_select, m_blueEffect, m_redEffect;
    public Text m_Name, m_timeText;

    public bool IsMatching
    {
        get;
        set
        {
            // Selecting again with the present choice is what brings both effects in line with the
            // new value.
            field = value;
            Select(m_select.ActiveSelf);
        }
    }

    public void Select(bool select)
    {
        m_select.SetActive(select);
        m_blueEffect.SetActive(IsMatching && !select);
        m_redEffect.SetActive(IsMatching && select);
    }

    /// <summary>
    /// The page is looked up through the hierarchy, so a tab must lie below it.
    /// </summary>
    public void OnClicked() => Owner.GetAbove<UnionMatchUI>()!.SelecetMatchButton(m_type);

    protected override void OnStart()
    {
        // A stage without a local entry keeps the texts of its template.
        if (LocalResources.GetUnionMatchInfo(m_type) is { } round) (m_Name.Value, m_timeText.Value) = (round.Name, round.Describe);
    }
}
