/*
 * Fetches and holds what the play modes report. Each refresh method sends its request through Ask,
 * and the handler stores the answer in a static field; many then raise an event, after storing, so
 * that listeners read the new state. Modes without a field of their own share GamePlayInfos and
 * GamePlayAwards, two lists searched by mode and sub-mode together. The Check methods send
 * nothing: they look only at answers already held, so the matching refresh has to come first.
 */
using GameMessages;

namespace Game;

// What play modes have to say about themselves: whether a match runs or can be watched, their rules and their awards.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnJackpotWheelInfoChanged;
    public static VoidCallback? OnJackpotInfoChanged;
    /// <summary>
    /// Shared by the mess, skill mess, team, bio and general play mode answers. It carries no
    /// argument, so a listener can't tell which of them changed and has to read again what it
    /// shows.
    /// </summary>
    public static VoidCallback? OnMessInfoChanged;
    public static VoidCallback? OnWitnessListChanged;

    public static HttpResponseJackpotInfo? JackpotInfo;
    public static HttpResponseJackpotWheelInfo? JackpotWheelInfo;
    public static HttpResponseSingleArenaInfo? MySingleArenaInfo;
    public static HttpResponseMessInfo? MessInfo;
    public static HttpResponseSkillMessInfo? SkillMessInfo;
    public static HttpResponseTeamBRInfo? TeamBRInfo;
    public static HttpResponseBioInfo? BioInfo;
    public static HttpResponseWitnessList? WitnessList;
    public static HttpResponseOfficialCompetitionMyInfo? OfficialCompetitionMyInfo;
    public static HttpResponseOfficialCompetitionPublicInfo? OfficialCompetitionPublicInfo;
    /// <summary>
    /// Holds at most one entry for a pair of mode and specType, as long as entries are added
    /// through SetGamePlayInfo. The list object itself is never replaced, only its content changes.
    /// </summary>
    [PerLogin] public static readonly List<GamePlayInfo> GamePlayInfos = [];
    /// <summary>
    /// The same rule as for GamePlayInfos, kept by SetGamePlayAward.
    /// </summary>
    [PerLogin] public static readonly List<GamePlayAward> GamePlayAwards = [];

    /// <summary>Asks whether a match of the player still runs, and writes it into <see cref="PlayerInfo"/>. Every start of a mode asks first.</summary>
    public static GameAsyncCallback? RefreshIngameStatus(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestExistGame(), static answer =>
        {
            // Without a player record the answer is dropped, as there is nowhere to keep it. The
            // three values are written together because they describe one match.
            if (PlayerInfo == null) return;
            (PlayerInfo.inGamePlayMode, PlayerInfo.matchMode, PlayerInfo.specialType) = (answer.gameMode, answer.matchMode, answer.specialType);
        }, onSuccess, onFailure);

    public static GameAsyncCallback? RefreshWitnessList(VoidCallback? onSuccess = null) => Ask(new HttpRequestWitnessList(), static answer =>
    {
        WitnessList = answer;
        // A missing list becomes an empty one, so listeners can loop over it without a null check.
        // The sort is ascending and stable: entries with equal recommendType keep the order in
        // which they came. It has to be done before the event is raised.
        answer.witnessList = [.. (answer.witnessList ?? []).OrderBy(static entry => entry.recommendType)];
        OnWitnessListChanged.Raise();
        Debugger.Log("RefreshWitnessList");
    }, onSuccess);

    /// <summary>
    /// Only stores the answer and raises no event, so a screen that waits for it has to pass
    /// onSuccess.
    /// </summary>
    public static GameAsyncCallback? RefreshOfficialCompetitionMyInfo(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestOfficialCompetitionMyInfo(), static answer => OfficialCompetitionMyInfo = answer, onSuccess);

    public static GameAsyncCallback? RefreshOfficialCompetitionPublicInfo(VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestOfficialCompetitionPublicInfo(), static answer => OfficialCompetitionPublicInfo = answer, onSuccess);

    public static GameAsyncCallback? RefreshJackpotInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestJackpotInfo(), static answer =>
        {
            Debugger.Log("OnRefreshJackpotInfo");
            JackpotInfo = answer;
            OnJackpotInfoChanged.Raise();
        }, onSuccess, onFailure);

    public static GameAsyncCallback? GetJackpotBenefit(ObjectCallback<HttpResponseJackpotBenefit>? response, VoidCallback? onSuccess = null,
        VoidCallback? onFailure = null) => Ask(new HttpRequestJackpotBenefit(), answer =>
        {
            // Only the count of used benefits is copied into the held answer, which is enough for
            // JackpotBenefitAvailable to change. With no jackpot answer held this does nothing,
            // and OnJackpotInfoChanged isn't raised in either case.
            JackpotInfo?.benefitUsedCnt = answer.benefitUsedCnt;
            response?.Invoke(answer);
        }, onSuccess, onFailure);

    /// <summary>Whether a player who is short of sugar beans can have some for nothing.</summary>
    public static bool JackpotBenefitAvailable => JackpotInfo is { } jackpot && PlayerInfo?.sugarBean < jackpot.benefitLimit
        && jackpot.benefitUsedCnt < jackpot.benefitTotalCnt;

    public static void RefreshJackpotWheelInfo(VoidCallback? onSuccess = null) => Ask(new HttpRequestJackpotWheelInfo(), static answer =>
    {
        JackpotWheelInfo = answer;
        OnJackpotWheelInfoChanged.Raise();
        Debugger.Log("OnJackpotWheelInfoChanged");
    }, onSuccess);

    /// <summary>
    /// Raises no event; the caller learns of the new answer through onSuccess.
    /// </summary>
    public static GameAsyncCallback? GetSingleArenaInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestSingleArenaInfo(), static answer => MySingleArenaInfo = answer, onSuccess, onFailure);

    /// <summary>
    /// The caller's isGameOver goes into the request unchanged and isn't kept here.
    /// </summary>
    public static GameAsyncCallback? RefreshMessInfo(int isGameOver, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestMessInfo { isGameOver = isGameOver }, static answer => { MessInfo = answer; OnMessInfoChanged.Raise(); }, onSuccess, onFailure);

    public static GameAsyncCallback? RefreshSkillMessInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestSkillMessInfo(), static answer => { SkillMessInfo = answer; OnMessInfoChanged.Raise(); }, onSuccess, onFailure);

    public static GameAsyncCallback? RefreshTeamBRInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestTeamBRInfo(), static answer => { TeamBRInfo = answer; OnMessInfoChanged.Raise(); }, onSuccess, onFailure);

    public static GameAsyncCallback? RefreshBioInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestBioInfo(), static answer => { BioInfo = answer; OnMessInfoChanged.Raise(); }, onSuccess, onFailure);

    public static GameAsyncCallback? RefreshGamePlayInfo(GamePlayMode mode, int specType, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGamePlayInfo { mode = (int)mode, specType = specType }, answer =>
        {
            // The answer is filed under the mode and specType that were asked for, not under
            // anything read from the answer. That is why this handler captures its arguments,
            // unlike the static ones above.
            SetGamePlayInfo(mode, specType, answer);
            OnMessInfoChanged.Raise();
        }, onSuccess, onFailure);

    public static GameAsyncCallback? RefreshGamePlayAward(GamePlayMode mode, int specType, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGamePlayAward { mode = (int)mode, specType = specType }, answer =>
        {
            SetGamePlayAward(mode, specType, answer);
            OnMessInfoChanged.Raise();
        }, onSuccess, onFailure);

    /// <summary>
    /// Both values have to match: an entry for the same mode with another specType isn't found, and
    /// the result is then null.
    /// </summary>
    static GamePlayInfo? InfoOf(GamePlayMode mode, int subMode) => GamePlayInfos.Find(x => x.mode == (int)mode && x.specType == subMode);
    static GamePlayAward? AwardOf(GamePlayMode mode, int subMode) => GamePlayAwards.Find(x => x.mode == (int)mode && x.specType == subMode);

    /// <summary>
    /// Null means that no answer for this pair is held yet, not that the mode is closed.
    /// </summary>
    public static HttpResponseGamePlayInfo? GetGamePlayInfo(GamePlayMode mode, int subMode) => InfoOf(mode, subMode)?.info;
    public static HttpResponseGamePlayAward? GetGamePlayAward(GamePlayMode mode, int subMode) => AwardOf(mode, subMode)?.info;

    public static void SetGamePlayInfo(GamePlayMode mode, int specType, HttpResponseGamePlayInfo info)
    {
        // An entry that exists is changed in place. Adding a second one for the same pair would do
        // harm, since Find returns the first match and would go on giving the old answer.
        if (InfoOf(mode, specType) is { } held) held.info = info;
        else GamePlayInfos.Add(new GamePlayInfo { mode = (int)mode, specType = specType, info = info });
    }

    public static void SetGamePlayAward(GamePlayMode mode, int specType, HttpResponseGamePlayAward info)
    {
        // Replaces or adds in the same way as SetGamePlayInfo, for the same reason.
        if (AwardOf(mode, specType) is { } held) held.info = info;
        else GamePlayAwards.Add(new GamePlayAward { mode = (int)mode, specType = specType, info = info });
    }

    // Whether a mode has an award to receive
    public static bool CheckMessAward() => HasAward(MessInfo?.awards);
    /// <summary>
    /// False also when the team answer hasn't been fetched, so a false result doesn't prove that
    /// nothing waits.
    /// </summary>
    public static bool CheckBRAward() => HasAward(TeamBRInfo?.awards);
    public static bool CheckSkillMessAward() => HasAward(SkillMessInfo?.awards);
    public static bool CheckBioAward() => HasAward(BioInfo?.awards);
    /// <summary>
    /// Reads the awards inside the answer of RefreshGamePlayInfo. What RefreshGamePlayAward stored
    /// plays no part, so refreshing only that doesn't change the result.
    /// </summary>
    public static bool CheckGamePlayAward(GamePlayMode mode, int subMode) => HasAward(GetGamePlayInfo(mode, subMode)?.awards);

    /// <summary>
    /// Only an awardType of 1 counts. With the types 0, 1, 2 the index found is 1 and the result
    /// true; with 0 and 2 the index is -1 and the result false.
    /// </summary>
    static bool HasAward(MessAwardInfo[]? awards) => ArrayUtility.FindIndex(awards, static award => award.awardType == 1) >= 0;
}
