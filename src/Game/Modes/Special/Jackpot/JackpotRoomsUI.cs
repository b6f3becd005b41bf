/*
 * Fills the jackpot's lobby and leads from a clicked room to the match page. OnCreated binds the
 * places to the rooms; OnEnterUI prepares each visit, and today's JackpotInfo, at hand or fetched,
 * brings OnRefreshJackpotInfoSuccess, which writes the hours and may give beans. A click goes
 * through OnRoomClicked and TryOpenRoom, which may choose another room, to StartJackpotRoom, which
 * asks the server and hands its answer to JackpotMatchUI.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The rooms of the jackpot, its wheels and its ranks. It welcomes who comes for the first time, and helps out who has run low.</summary>
public partial class JackpotRoomsUI : UIEventListener, IExample
{
    /// <summary>Holds the places of the rooms.</summary>
    public SceneObject m_Container;
    public Text m_OpeningTimeTxt;
    public UIPage m_MatchUI;
    public CommonRewardPopupUI m_RewardPopup;

    /// <summary>Points at the first room, until this guide is complete.</summary>
    public SceneObject m_GuideEffect;
    public int m_GuideID;
    public UITabPage m_RankTabPage;
    public RankViewUI m_BeanRank;

    /// <summary>
    /// The beans on entering, or those at which the ranks were last reset.
    /// </summary>
    double m_LastSugarBean;
    bool m_FirstEnter;

    static double Beans => PlayerInfo?.sugarBean ?? 0;

    IEnumerable<ExampleState> IExample.States => [new("guide", () => m_GuideEffect.SetActive(true))];

    public override void OnEnterUI(int param)
    {
        (m_FirstEnter, m_LastSugarBean) = (true, Beans);
        m_GuideEffect.SetActive(false);
        m_RankTabPage.SetSelectedTabIndex(m_RankTabPage.m_DefaultTabIndex);
        // Listening must begin before the refresh below, whose result reaches the page through
        // this event.
        Opening.Listen(ref OnJackpotInfoChanged, OnRefreshJackpotInfoSuccess);
        Opening.Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, OnPlayerInfoChanged);
        Opening.Listen(ref OverDayChecker.OnOverDay, static () => RefreshJackpotInfo());
        if (IsOfToday) OnRefreshJackpotInfoSuccess();
        else RefreshJackpotInfo();
    }

    public void OnGoBack() => UILobby.Current?.GoHome(true);

    protected override void OnCreated()
    {
        // Zip stops at the shorter side: with five places and four rooms, the fifth place is left
        // as it was.
        foreach ((SceneObject place, JackpotRoomInfo room) in m_Container.Children.Zip(LocalResources.JackpotRoomsTable))
        {
            place.SetActive(true);
            place.Get<RoomItem>()!.SetInfo(room);
            place.Get<Button>()!.Clicked.Add(() => OnRoomClicked(room));
        }
    }

    void OnRefreshJackpotInfoSuccess()
    {
        m_OpeningTimeTxt.Value = OpeningHours;
        // Only the first info of a visit may bring beans; a refresh on a new day just updates the
        // hours.
        if (m_FirstEnter) TryGuide(() => TryGetBenefit(m_RewardPopup, null, null));
        m_FirstEnter = false;
    }

    void TryGuide(VoidCallback onFinish)
    {
        // Starting a room completes the guide. Until then the initial benefit is asked for, and
        // the day's beans are tried only if it brings none.
        if (IsGuideComplete(m_GuideID)) onFinish();
        else Opening.OnceForPlayer(new HttpRequestJackpotInitialBenefit(), answer =>
        {
            m_GuideEffect.SetActive(true);
            if (answer.benefit < 1) Opening.Guard(onFinish)();
            else ShowBeans(m_RewardPopup, answer.benefit, StringUtility.Format(Localization.JackpotInitialBenefitTips, answer.benefit));
        });
    }

    void OnPlayerInfoChanged()
    {
        // Other changes of the player's info leave the ranks alone.
        if (Beans == m_LastSugarBean) return;
        m_LastSugarBean = Beans;
        m_BeanRank.Reset();
    }

    void OnRoomClicked(JackpotRoomInfo room)
    {
        Debugger.Log($"OnClick Room {room.RoomName} , id = {room.Id}");
        if (Clock.Time > GameRuntimeMP.JackpotCancelledTime) TryOpenRoom(room.Id, StartJackpotRoom, null);
        else UILobby.Current?.ShowTips(Localization.YouOperateTooFast);
    }

    void StartJackpotRoom(JackpotRoomInfo room) => StartGate.Pass(GamePlayMode.NONE, Opening.Guard(() =>
        Opening.OnceForScreen(new HttpRequestJackpotStartGame { jackpotLevel = room.Id }, answer =>
        {
            SetGuide(m_GuideID);
            m_GuideEffect.SetActive(false);
            // The page must be shown before it gets the answer: its OnEnabled clears all timers,
            // and would stop a heartbeat that was already started.
            UILobby.Show<JackpotMatchUI>(m_MatchUI.Owner)?.SetJackpotStartGameResponse(answer);
        })));
}
