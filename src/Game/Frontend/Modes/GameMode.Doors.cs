using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// When a mode is open and from which grade, as the servers' settings say, and the way to its page. Older modes have settings of their own.
public partial class GameMode
{
    static readonly SpecialGameType[] s_Competitions =
        [SpecialGameType.DEFAULT, SpecialGameType.OFFICIAL_COMPITITION, SpecialGameType.JOY, SpecialGameType.LARGE_HEAD];

    /// <summary>What its doors call it: a variant by its own name, the mode itself by that of all its forms.</summary>
    public string DoorName => SpecialType == SpecialGameType.DEFAULT ? LocalResources.GetPlayModeName(PlayMode) : Title;

    /// <summary>The best grade that the player needs.</summary>
    public int UnlockGrade => Settings is not { } set ? 0 : PlayMode switch
    {
        _ when SpecialType == SpecialGameType.OFFICIAL_COMPITITION => set.officialCompetitionGrade,
        GamePlayMode.TEAM => set.teamplayUnlockGrade,
        GamePlayMode.BATTLEROYALE when SpecialType == SpecialGameType.DEFAULT => set.messUnlockGrade,
        GamePlayMode.OFFICIAL_COMPITITION => set.officialCompetitionGrade,
        GamePlayMode.MESS => set.skillMessUnlockGrade,
        GamePlayMode.BIOHAZARD => set.bioUnlockGrade,
        GamePlayMode.SINGLEARENA => set.singleArenaUnlockGrade,
        GamePlayMode.JACKPOT => set.jackpotUnlockGrade,
        GamePlayMode.UNIONMATCH => set.unionMatchUnlockGrade,
        GamePlayMode.CUSTOMROOM => set.crUnlockGrade,
        GamePlayMode.INFINITE => set.infiniteUnlockGrade,
        _ => set.GetGamePlayGrade(PlayMode, SpecialType),
    };

    /// <summary>The mode's days and hours; null for a mode that has none now, or none at all.</summary>
    public ActivityTime? Hours => PlayMode switch
    {
        GamePlayMode.MESS => Settings?.skillMessTime,
        GamePlayMode.OFFICIAL_COMPITITION =>
            s_Competitions.Select(variant => Settings?.GetGamePlayTime(PlayMode, variant)).FirstOrDefault(static time => time != null),
        _ => Settings?.GetGamePlayTime(PlayMode, SpecialType),
    };

    /// <summary>The mode had its day, and that is over.</summary>
    public bool IsOver => Day > 0 && !IsDuringActivity(Hours);

    /// <summary>Opens its page, unless a match of the player still runs.</summary>
    public void Open() => StartGate.Pass(GamePlayMode.NONE, OpenPage, SpecialType);

    /// <summary>Opens the page where its players are gathered: a royale's teams in their room, all others where they wait for each other.</summary>
    public void Gather()
    {
        if (PlayMode == GamePlayMode.SINGLE && SpecialType == SpecialGameType.DEFAULT) EnterMainGame.StartSingleWithMatch();
        else if (PlayMode == GamePlayMode.BATTLEROYALE && HasTeams)
            JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.TeamBRRoom, subModule: (int)SpecialType);
        else
        {
            // An invitation that is accepted now would lead into a room, and the matching out of it again.
            FriendInvitePanel.Inst?.ClearAll();
            UILobby.Current?.Popup(Templates.Find(Matching == "" ? nameof(GamePlayMatchUI) : Matching)?.Get<UIPopup>(), Id);
        }
    }

    public void OpenPage()
    {
        if (Module == OpenModuleType.NoneType)
        {
            UILobby.Current?.Popup(Templates.Find("ModeIntroUI")?.Get<UIPopup>(), Id);
            JumpModuleManager.CloseOnceOver(() => IsOver, Localization.ActivityTooLate);
        }
        else if (Module is OpenModuleType.OfficialCompetition or OpenModuleType.JoyTeamBRIntro) StartGameUIDemo.OpenWithCompetitionInfo(Module);
        else JumpModuleManager.Inst?.JumpModule(Module);
    }
}
