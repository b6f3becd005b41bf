/*
 * Opens the divination page, keeps it in step with the two server records and routes its clicks.
 * OnEnterUI fetches the records if they are missing, and Init then sets up listeners, the
 * repeating result list and the music. ReLoadUI fetches again and redraws; RefreshUI draws either
 * the entrance or the room. Clicks are only queued in m_ClickedEvent by the handlers that Bind
 * attaches, and run from OnFrame. m_LastUIState holds the room state last drawn, from which the
 * room tells what has changed.
 */
using GameMessages;
using RezeDoZe;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// The divination house. A run climbs level by level, one of four cards each time, and keeps its prizes until a boss is turned up.
/// The servers decide everything; the page draws their two records and acts out the way from one state to the next.
/// </summary>
public partial class DivinationActivityUI : UIEventListener
{
    const float c_ResultListSeconds = 10;
    const string c_Music = "music-fortune";

    public AudioItem m_ClickCardSound;

    /// <summary>Of several clicks in one frame only the first counts.</summary>
    readonly List<Action> m_ClickedEvent = [];
    DivinationState m_LastUIState = DivinationState.None;

    /// <summary>The skin whose pieces are the great prize.</summary>
    int m_AwardSkinID = SkinItems.FirstSkin;
    float m_PreviewSlitherTime;

    /// <summary>
    /// Bound on first use and kept. Bind adds the click handlers, so binding the same view twice
    /// would queue each click twice.
    /// </summary>
    public UI_DivinationActivityUI m_MainUI => field ??= Bind(Page.View!.Get<UI_DivinationActivityUI>()!);

    static HttpResponseDivinationActivityEntranceInfo m_EntranceInfo => DivinationActivityEntranceInfo!;
    static HttpResponseDivinationActivityRoomInfo m_RoomInfo => DivinationActivityRoomInfo!;
    /// <summary>
    /// The two properties above only silence the null warning and check nothing; using a missing
    /// record would throw, so this has to hold first.
    /// </summary>
    static bool HasRecords => DivinationActivityEntranceInfo != null && DivinationActivityRoomInfo != null;

    UIPageToolkit Page => Owner.Get<UIPageToolkit>()!;
    Sprite? PieceIcon => IconOf(LocalResources.DropItemTable.Find(item => item.Type == DropItemType.SkinPiece && item.TypeId == m_AwardSkinID));

    public override void OnEnterUI(int param)
    {
        // The page stays locked while the records are on their way; DrawRoom unlocks it for a run.
        MainUITouchable(false);
        ShowHideResultUI(false);
        // Whoever opens the page without its records has it fetch them.
        if (HasRecords) Init();
        else RefreshDivinationActivityInfo(Opening.Guard(Init), Opening.Guard(Page.GoBack));
    }

    public override void OnComeBackUI() => RefreshUI(playEnter: false);

    public void RefreshUI(bool playEnter)
    {
        if (!HasRecords) return;
        // The entrance record chooses between entrance and room, while the room's own scenes
        // follow the state in the room record.
        bool isRunning = m_EntranceInfo.state != DivinationState.RESET;
        m_MainUI.m_ActivityState.State = isRunning ? DivinationEnumActivityState.Room : DivinationEnumActivityState.Entrance;
        if (isRunning) DrawRoom(playEnter);
        else DrawEntrance();
        RefreshResourcesUI();
        // Must stay last: ActOutState needs the former state to know which passage to play.
        m_LastUIState = m_RoomInfo.state;
    }

    public void ReLoadUI() => ReLoadUI(null);

    /// <summary>
    /// On success the callback runs before the redraw, which GoOn relies on to hide the result
    /// panel first. On failure the callback is skipped and the page is redrawn from the records at
    /// hand, without the entrance scene.
    /// </summary>
    public void ReLoadUI(VoidCallback? callback) => RefreshDivinationActivityInfo(Opening.Guard(() =>
    {
        callback?.Invoke();
        RefreshUI(playEnter: true);
    }), Opening.Guard(() => RefreshUI(playEnter: false)));

    public void MainUITouchable(bool value) => Page.SetTouchable(value);

    protected override void OnFrame()
    {
        if (Entrance.m_SkinLoader.Running) Entrance.m_SkinLoader.UpdateBody(m_PreviewSlitherTime += Clock.Delta);
        if (m_ClickedEvent is not [{ } first, ..]) return;
        // Emptied before the click runs, and even when the wait window is up, so clicks made while
        // waiting are dropped and not carried out later.
        m_ClickedEvent.Clear();
        if (UILobby.Current?.m_WaitInst is not { Owner.Active: true }) first();
    }

    static Sprite? IconOf(DropItem? item) => SpriteSource.Inst.FindSprite(item?.Icon);

    void Init()
    {
        HeartBeat();
        // Set before the first drawing, so opening the page on a run already won, lost or revived
        // plays no passage into that state.
        m_LastUIState = m_RoomInfo.state;
        Result.m_WelcomDate.Value = (Settings?.divinationActivityTime).Days();
        m_MainUI.m_Time.Value = Localization.ActivityTimeFormat + Result.m_WelcomDate.Value;
        // The last skin piece among the showcased items names the skin; without one the former ID
        // stays.
        m_AwardSkinID = Showcase.LastOrDefault(static item => item.Type == DropItemType.SkinPiece)?.TypeId ?? m_AwardSkinID;
        Opening.Listen(ref OnPlayerInfoChanged, RefreshResourcesUI);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshTaskRedPoint);
        Opening.Listen(ref OverDayChecker.OnOverDay, () =>
        {
            // The day's free run is of no use to one that is under way.
            if (m_EntranceInfo.state == DivinationState.RESET) ReLoadUI();
        });
        Opening.Every(0, c_ResultListSeconds, LoadResultList);
        // The music is changed only if some is playing. The lobby's path is saved before it is
        // overwritten, and played again when the opening ends.
        if (BGMCtrl.Inst is { IsPlaying: true } music)
        {
            string? lobby = music.m_Path;
            music.m_Path = c_Music;
            music.Play();
            Opening.OnEnd(() =>
            {
                music.m_Path = lobby;
                music.Play();
            });
        }
        RefreshUI(playEnter: true);
    }

    UI_DivinationActivityUI Bind(UI_DivinationActivityUI view)
    {
        On(view.m_CloseButton, Page.GoBack);
        On(view.m_HelpButton, OnHelpButtonClicked);
        On(view.m_DiamondCount.m_Button!, OnRechargeClicked);
        On(view.m_EntranceUI.m_DiviningButton.m_Button, OnDiviningButtonClicked);
        On(view.m_EntranceUI.m_TaskBtn, OnTaskClicked, silent: true);
        On(view.m_EntranceUI.m_ProgressBar.m_ComposeButton, OnComposeClicked, silent: true);
        On(view.m_RoomUI.m_GiveUpButton, OnGetAwardAndExitClicked);
        // Cards are numbered from 1 here, as cardOpenID and tipIDs number them.
        foreach ((int i, UI_CardItem card) in view.m_RoomUI.m_Cards.Index()) On(card.m_Button, () => OnCardClicked(i + 1));
        On(view.m_ResultPageUI.m_Close, OnResultCloseClicked);
        On(view.m_ResultPageUI.m_SmallButton, OnResultSmallButtonClicked);
        On(view.m_ResultPageUI.m_SmallButton02, OnResultSmallButton02Clicked);
        On(view.m_ResultPageUI.m_BigButton.m_Button, OnResultBigButtonClicked);
        return view;

        // The sound is played when the queued click runs, not when the button is pressed, so a
        // dropped click is also silent.
        void On(Button button, Action click, bool silent = false) => button.Clicked.Add(() => m_ClickedEvent.Add(() =>
        {
            if (!silent) SoundManager.PlayOnce(m_ClickCardSound);
            click();
        }));
    }

    /// <summary>After a failure the page shows what the servers know.</summary>
    void Send<T>(HttpRequestBase<T> request, ObjectCallback<T> onResponse) where T : HttpResponseBase, new() => Opening.Send(request, onResponse, ReLoadUI);

    void PlayLater(float seconds, AudioItem sound) => Opening.After(seconds, () => SoundManager.PlayOnce(sound));
}
