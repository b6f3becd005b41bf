/*
 * Draws the competition page from the edition's public info and the player's own info, and lets
 * the player into the running game. Load fetches the player's info first, then asks for the
 * qualification, a stage result to show and the public info, which leads through TryGetResult to
 * RefrehPublicUI. RefreshGameStateUI is repeated by a timer and also ends both refreshes, so the
 * labels follow the clock as well as the answers. The shared state is the public and own info,
 * with m_CanEnter and m_ResultInfos kept here.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The official competition: its stages, the player's record, and its awards or, once it is over, its best.</summary>
public partial class OfficialCompetitionUI : UIEventListener, IExample
{
    public enum Board { Awards, Results }
    public enum Picture { Survivor, Champion }
    public enum Rules { TeamRules, RoyaleRules, FreeRules }

    const int c_FinalTab = 2;
    const string c_TimeColor = "fffa98";

    public Text m_SessionState, m_GameTypeName, m_GloryPoint;
    public UITipsDialogController m_GloryPointTips;

    public UIState<Board> m_LTState;
    public Text m_AwardsSessionNum, m_ResultSessionNum;
    public SceneObject m_AwardRows, m_ResultRows;
    public OfficialCompetitionAwardListItemTemplate m_OfficialCompetitionAwardListItemTemplate;
    public OfficialCompetitionResultListItemTemplate m_OfficialCompetitionResultListItemTemplate;
    public int RankCount = 10;

    public CommonStoreUI m_OfficialCompetitionStore;

    public UIState<Picture> m_BgState;
    public UIState<Rules> m_HelpBtnState;

    /// <summary>One for each game. The background marks the stage that runs, or none.</summary>
    public Text[] m_GameName, m_GameDate;
    public UIStateItem m_GameTimeBG;
    public Color m_GameStartColor, m_GameNormalColor;
    public int m_GameStartSize, m_GameNormalSize;

    public Text m_LastRank, m_Score, m_Rank, m_Round, m_WinRate;
    public SceneObject m_WinRate_Obj;

    /// <summary>For who may not enter, and who may.</summary>
    public UIStateItem m_ScoreUIStateItem;
    public Text m_GameState, m_GameOverText, m_TimeCountDown, m_EnterRequire;
    public SceneObject m_TimeBG;
    public Button m_EnterGame;

    /// <summary>
    /// Null means that there are no final ranks to show, and the board then lists the awards.
    /// </summary>
    RankMsgInfo[]? m_ResultInfos;
    /// <summary>
    /// The last canEnter from the servers, used directly as the state of m_ScoreUIStateItem. It
    /// only serves the display: a click on the enter button asks anew.
    /// </summary>
    int m_CanEnter;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("final", static () => { }, $"{OpenModuleType.OfficialCompetition}:3"),
        new("over", () =>
        {
            const int Week = 7 * UtcTimeStamp.DAYSECOND;
            // Changes the shared public info itself, so all that reads Games sees the edition as a
            // week older.
            foreach (CompetitionData game in Games) (game.startTimestamp, game.endTimestamp) = (game.startTimestamp - Week, game.endTimestamp - Week);
            OfficialCompetitionMyInfo!.gameOver = 1;
            TryGetResult();
        }, $"{OpenModuleType.OfficialCompetition}:3") { MadeUp = true },
    ];

    static HttpRequestOfficialCompetitionQualification Qualification => new() { targetID = LocalDataCenter.MyRoleID };

    public override void OnEnterUI(int param)
    {
        m_GloryPointTips.SetTips(PriceType.GloryPoints);
        Load();
        Opening.Every(0, 1, RefreshGameStateUI);
    }

    /// <summary>A stage's award, which may have lain over the page, brings glory points.</summary>
    public override void OnComeBackUI() => RefreshOfficialCompetitionMyInfo(Opening.Guard(RefreshMyInfoUI));

    public void OnEnterGameClicked()
    {
        if (GetCurrentGameData() is not { } game || PlayerInfo?.publicInfo is not { } player || Settings is not { } settings) return;
        // Turns away what can be told without the servers: a final that has ended, and in the
        // first stage a player below both limits. Meeting either limit is enough to go on, and
        // later stages leave the decision to the request.
        if (game.gameStage == CompetitionGameStage.JueSai && game.endTimestamp < UtcTimeStamp.Now) UILobby.Current?.ShowTips(Localization.MatchOverTips);
        else if (game.gameStage == CompetitionGameStage.HaiXuanSai && player.grade < settings.officialCompetitionEnterGrade
            && LocalDataCenter.GetParam(player,
                PublicParamType.BattleRoyaleScores) < settings.officialCompetitionEnterBRGrade) UILobby.Current?.ShowTips(GetRequireStr());
        else Opening.OnceForScreen(Qualification, answer =>
        {
            // The clock is read again, as the stage may have ended while the answer was on its
            // way. The first and the last second both count as open.
            if (answer.canEnter != 1) UILobby.Current?.ShowTips(Localization.OfficialCompetitionCanNotEnter);
            else if (GetCurrentGameData() is { } now && now.startTimestamp <= UtcTimeStamp.Now && UtcTimeStamp.Now <= now.endTimestamp)
                StartGate.Pass(GamePlayMode.NONE, Opening.Guard(Enter));
            else UILobby.Current?.ShowTips(Localization.SingleArenaJoinTimeOut);
        });
    }

    public void OnStoreClicked() =>
        UILobby.Show<CommonStoreUI>(m_OfficialCompetitionStore.Owner)?.Init(CommonStoreType.OfficialCompetition,
            OfficialCompetitionMyInfo?.gloryPoint ?? 0, -1, 1);

    void Enter()
    {
        if (OfficialCompetitionPublicInfo is not { playMode: var mode, teamMode: var teamMode }) return;
        // With teamMode 0 nobody comes along, so the invite panel is cleared before gathering.
        if (teamMode == 0) FriendInvitePanel.Inst?.ClearAll();
        GameMode.Find(mode, SpecialGameType.OFFICIAL_COMPITITION, inTeam: teamMode != 0).Gather();
    }

    /// <summary>
    /// Loads again a second after the end of a stage, also of one that ends before all answers are there: only the servers know who goes on, and who has won.
    /// </summary>
    void Load()
    {
        // Taken before the requests go out. If it is 998, a stage ends at 1000 and the answers
        // come at 1003, that stage is still found below and Load is due at 1001; a clock read at
        // 1003 would miss it.
        int asked = UtcTimeStamp.Now;
        RefreshOfficialCompetitionMyInfo(Opening.Guard(() =>
        {
            // Waits for the player's info, because RefreshMyInfoUI does nothing without it, and
            // TryGetResult further down reads gameOver from it.
            GetMyQualification();
            ModuleStatusTip.Inst?.RefreshStatus(Opening.Guard(static () => TryGetAward(null, null)));
            // What is kept may be of an earlier edition.
            RefreshOfficialCompetitionPublicInfo(Opening.Guard(() =>
            {
                TryGetResult();
                // Once all games had ended before the asking, none is found and the reloading
                // stops.
                if (Array.Find(Games, game => game.endTimestamp > asked) is { } next) Opening.At(next.endTimestamp + 1, Load);
            }));
        }));
    }

    void GetMyQualification() => Opening.Send(Qualification, answer =>
    {
        m_CanEnter = answer.canEnter;
        RefreshMyInfoUI();
    });

    void TryGetResult()
    {
        // Cleared first, so that ranks from an earlier load don't stay on the board when the
        // edition isn't over or the answer is empty.
        m_ResultInfos = null;
        // While the edition isn't over, the page is drawn at once; otherwise it waits for the
        // ranks. A RankCount of 10 asks up to endID 9.
        if (OfficialCompetitionMyInfo?.gameOver != 1) RefrehPublicUI();
        else Opening.Send(new HttpRequestNewRanks { rankType = (int)RankType.OFFICIAL_COMPETITION, tabType = c_FinalTab, endID = RankCount - 1 }, answer =>
        {
            m_ResultInfos = answer.infos is { Length: > 0 } ? answer.infos : null;
            RefrehPublicUI();
        });
    }

    void RefreshMyInfoUI()
    {
        if (OfficialCompetitionMyInfo is not { } mine) return;
        m_ScoreUIStateItem.State = m_CanEnter;
        // A rank below 1 means none: words stand for the last edition's, a dash for the current
        // one.
        m_LastRank.Value = mine.lastRank < 1 ? Localization.NotInRank : $"{mine.lastRank}";
        (m_Score.Value, m_Rank.Value, m_Round.Value) = ($"{mine.score}", mine.rank < 1 ? "-" : $"{mine.rank}", $"{mine.round}");
        (m_WinRate.Value, m_GloryPoint.Value) = ($"{mine.winRate}%", $"{mine.gloryPoint}");
        RefreshGameStateUI();
    }

    void RefrehPublicUI()
    {
        if (OfficialCompetitionPublicInfo is not { } edition) return;
        m_LTState.State = m_ResultInfos != null ? Board.Results : Board.Awards;
        // The last row of an answer is the player's own.
        if (m_ResultInfos != null)
            m_ResultRows.Fill(m_OfficialCompetitionResultListItemTemplate,
                m_ResultInfos.SkipLast(1).Take(RankCount).Where(static row => row.rank != 0).ToArray(), static (row, rank) => row.SetInfo(rank));
        else m_AwardRows.Fill(m_OfficialCompetitionAwardListItemTemplate, edition.awards ?? [], static (row, awards) => row.SetInfo(awards));

        bool royale = edition.playMode == GamePlayMode.BATTLEROYALE;
        m_BgState.State = royale ? Picture.Survivor : Picture.Champion;
        m_WinRate_Obj.SetActive(royale);
        // A mode other than these two leaves the help button in the state it had.
        if (royale) m_HelpBtnState.State = edition.teamMode == 0 ? Rules.RoyaleRules : Rules.TeamRules;
        else if (edition.playMode == GamePlayMode.SINGLE) m_HelpBtnState.State = Rules.FreeRules;
        // Stops at the shortest of the three, so a game without labels is left out and spare
        // labels keep their text.
        foreach ((CompetitionData game, Text name, Text date) in Games.Zip(m_GameName, m_GameDate))
        {
            // A promotionCount of 2 or more goes before the stage's name; 0 or 1 leaves the name
            // alone.
            name.Value = (game.promotionCount >= 2 ? StringUtility.Format(Localization.CompetitionBestOf, game.promotionCount) : "")
                + GetGameName(game.gameStage);
            // A stage of several days names the day on which it ends, too.
            bool oneDay = UtcTimeStamp.GetDayBegin(game.startTimestamp) == UtcTimeStamp.GetDayBegin(game.endTimestamp);
            string end = oneDay ? UITimeText.FormatTime(game.endTimestamp) : "\n" + UITimeText.FormatDateTime(game.endTimestamp);
            date.Value = $"{UITimeText.FormatDateTime(game.startTimestamp)}-{end}";
        }
        RefreshGameStateUI();
    }

    void RefreshGameStateUI()
    {
        // The timer can call this before the answers are there, and the labels then stay as they
        // are. Past this line Games has at least one entry, which the first and last lookups below
        // rely on.
        if (OfficialCompetitionPublicInfo is not { } edition || GetCurrentGameData() is not { } game) return;
        int now = UtcTimeStamp.Now;
        // The current game is one that hasn't ended as long as there is one, so over means that
        // the whole edition has ended. The end second itself counts as over: a game that ends at
        // 1000 still runs at 999.
        bool ahead = now < game.startTimestamp, over = now >= game.endTimestamp;
        string stage = GetGameName(game.gameStage), session = StringUtility.Format(Localization.MatchFormat, edition.sessionNumber);
        m_GameState.Value = ahead ? StringUtility.Format(Localization.WaitTime, stage) : over ? "" : stage + Localization.Playing;
        m_GameOverText.Value = over ? Localization.MatchOverTips : "";
        m_TimeCountDown.Value = ahead ? UITimeText.GetFormatTime(game.startTimestamp - now, c_TimeColor)
            : over ? "" : StringUtility.Format(Localization.TipsRemainTime, UITimeText.GetFormatTime(game.endTimestamp - now, c_TimeColor));
        m_TimeBG.SetActive(!over);
        m_EnterGame.Interactable = !over;
        // Who was in the final isn't told at its end that they may not play.
        m_ScoreUIStateItem.Owner.SetActive(!over);
        m_EnterRequire.Owner.SetActive(!over);
        // The stage's own number is the state, and 0 marks none. The loop below marks label i when
        // that number is i + 1, so the labels must stand in the order of the stages, counted from
        // 1.
        m_GameTimeBG.State = ahead || over ? 0 : (int)game.gameStage;
        foreach ((int i, (Text name, Text date)) in m_GameName.Zip(m_GameDate).Index())
        {
            bool runs = i + 1 == m_GameTimeBG.State;
            name.Color = date.Color = runs ? m_GameStartColor : m_GameNormalColor;
            name.FontSize = runs ? m_GameStartSize : m_GameNormalSize;
        }
        // Judges the edition as a whole, from the start of the first game to the end of the last.
        // Between two stages it therefore still reads as open, while m_GameState already names the
        // next stage as awaited.
        m_SessionState.Value = $"{session}·" + (now < Games[0].startTimestamp ? UITimeText.FormatDate(game.startTimestamp, true) + Localization.Start
            : now < Games[^1].endTimestamp ? Localization.FireOpening : Localization.MatchOverTips);
        m_AwardsSessionNum.Value = m_ResultSessionNum.Value = $"({session})";
        m_GameTypeName.Value = GetGameName(edition.playMode, edition.teamMode);
        m_EnterRequire.Value = GetRequireStr();
    }
}
