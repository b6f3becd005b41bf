using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// What a mode does when it is chosen. Most first ask the server whether a match of the player still runs.
public partial class StartGameUIDemo
{
    public static void OnClicked(SubGameButtonData data)
    {
        if (data.IsLocked)
        {
            UILobby.Current?.ShowTips(data.LockText);
            return;
        }
        switch (data.type)
        {
            case GameButtonType.Free: OnSingleClicked(); break;
            case GameButtonType.Team:
                FriendInvitePanel.Inst?.ClearAllUnionMatchInvite();
                OnTeamClicked(data);
                break;
            case GameButtonType.CustomMode: GameLobbyUI.TryOpenCustomRoomList(); break;
            case GameButtonType.InfiniteMode: EnterMainGame.Inst?.StartInfinite(PlayerInfo?.publicInfo?.name ?? ""); break;
            case GameButtonType.UnionMatchMode: OnUnionMatchBattleClicked(); break;
            default: data.Mode?.Open(); break;
        }
    }

    static void Jump(OpenModuleType module) => JumpModuleManager.Inst?.JumpModule(module);

    /// <summary>Opens a module once what everybody may know of the official competition is there.</summary>
    public static void OpenWithCompetitionInfo(OpenModuleType module)
    {
        if (OfficialCompetitionPublicInfo != null) Jump(module);
        else RefreshOfficialCompetitionPublicInfo(() => Jump(module));
    }

    /// <summary>Leads to the rooms of teams, unless a match of the player still runs.</summary>
    public static void OnTeamClicked(SubGameButtonData? data) => StartGate.Pass(GamePlayMode.NONE, static () => ShowTeamPage(null, null));

    public static void ShowTeamPage(VoidCallback? onClose, VoidCallback? onShow) => ShowTeamplayButtonClicked(onClose, onShow);

    public static void ShowTeamplayButtonClicked(VoidCallback? onClose, VoidCallback? onShow) =>
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Teamplay, onClose, () =>
        {
            onShow?.Invoke();
            UILobby.Current?.CurrentPage()?.Owner.Get<TeamplayRoomUI>()?.OfflineInitialize();
        });

    /// <summary>Free play. Online it may first offer a present for watching an advertisement.</summary>
    public static void OnSingleClicked()
    {
        if (GameLobbyUI.PlaysOffline) EnterMainGame.Inst?.StartSingleFree();
        else if (PlayerInfo is not { inGamePlayMode: -1, matchMode: -1 }) StartGame();
        else RefreshBoxList(static () =>
        {
            if (AdSDKManager.Inst?.AdEnabled == true && getAdAwardItem(1) is { tdyDlgShowTimes: > 0 } award)
                ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.GetFreeSkinAD, award, StartGame, StartGame);
            else StartGame();
        });
    }

    static void StartGame()
    {
        FriendInvitePanel.Inst?.ClearAll();
        if (GameLobbyUI.Inst != null) GameLobbyUI.OnStartGameClicked();
    }

    /// <summary>The guilds' contest opens its room shortly before a battle, else its page or its result.</summary>
    static void OnUnionMatchBattleClicked()
    {
        RefreshUnionMatchInfos(() => RefreshUnionMatchBasicInfo(Open, Open));

        static void Open()
        {
            int now = UtcTimeStamp.Now;
            bool over = UnionMatchInfos is not { uArea: not 0 } || UmBasicInfo is { hasChampion: true } or { status: UnionMatchMainUI.DoneForToday };
            UnionMatchTimeInfo? time = Settings?.umTime;
            bool soon = time is { HasMatches: true } && time.umSTime < now + UtcTimeStamp.HOURSECOND && (time.Day == ContestDay.Sunday || now < time.umETime);
            if (!over && soon) Jump(OpenModuleType.UnionMatchRoom);
            else JumpModuleManager.Inst?.RequestAndJump(time?.Day == ContestDay.Results ? OpenModuleType.UnionMatchResult : OpenModuleType.UnionMatch);
        }
    }
}
