using GameMessages;

namespace Game;

/// <summary>The end of a biohazard match: which side won, what the player did for theirs, and the ways on.</summary>
public class InGameBioSummaryUI : GameNetBehaviour
{
    public enum Ways { ForLobby, ForRoom }

    /// <summary>The states of the title. Who is out gets a result while the match goes on, and who was infected hasn't survived with the others.</summary>
    public const byte InfectedWon = 0, SurvivorsWon = 1, Out = 2, Beaten = 3;

    public UIStateItem m_TitleState, m_MyState;

    /// <summary>What else goes by the outcome.</summary>
    public UIStateItem[] m_States = [];
    public Text m_KillSnakeCount, m_KillBossCount, m_KillMonsterCount, m_RescueCount, m_LiveTime;
    public SceneObject m_WitnessButton, m_PlayAgain;

    public UIState<Ways> m_ButtonState;

    /// <summary>From the lowest evaluation.</summary>
    public UIStateItem m_EvaluateState;
    public Text m_BaseScore, m_KillSnakeScore, m_KillBossScore, m_KillMonsterScore, m_RescueScore, m_TotalScore;

    /// <summary>Makes an <see cref="InGameSummaryMedal"/>.</summary>
    public AssetBundlePrefab m_Container;

    public void ShowResult()
    {
        if (GameRuntimeMP.BioOver is not { } result) return;
        ShowOutcome(result.winType);
        ShowLine(m_KillSnakeCount, result.killSnakeCount, m_KillSnakeScore, result.killSnakeScore);
        ShowLine(m_KillBossCount, result.killBossCount, m_KillBossScore, result.killBossScore);
        ShowLine(m_KillMonsterCount, result.killMonsterCount, m_KillMonsterScore, result.killMonsterScore);
        ShowLine(m_RescueCount, result.rescueCount, m_RescueScore, result.rescueScore);
        m_LiveTime.Value = result.liveTime < 1 ? $"0{Localization.Second}" : UITimeText.GetFormatTime(result.liveTime, "");
        ShowScore(m_BaseScore, result.baseScore);
        m_EvaluateState.State = result.evaluate;
        m_TotalScore.Value = GameRuntimeMP.Counts ? StringUtility.Format(Localization.ScoresGot, result.score)
            : $"{Localization.ThisMatchScore} {result.score}";
        m_PlayAgain.SetActive(GameRuntimeMP.Counts || GameRuntimeMP.EnterWitnessFromSummary);
        m_ButtonState.State = GameRuntimeMP.IsCustomRoom ? Ways.ForRoom : Ways.ForLobby;
        int kills = result.killSnakeCount + result.killBossCount + result.killMonsterCount;
        CupMedals.Show(m_Container, new CupMedals.Feat(MedalType.TotalKill, kills, LocalPlayerDatabase.Settings?.bioKillMedal));
    }

    /// <summary>Who was out before the end hears of it here.</summary>
    public override void OnRpcBioOver(RpcBioOver msg) => ShowOutcome(msg.winType);

    public void BackToLobdy() => InGameScene.Inst?.BackToLobby();

    public void BackToCustomRoom()
    {
        PlayedMatch.Current.ComeBackCustomRoom = true;
        BackToLobdy();
    }

    public void StartWitness()
    {
        if (EnterMainGame.Inst is not { } entry) return;
        entry.StartGame(0, JoinType.JOIN_WITNESS, mode: GamePlayMode.BIOHAZARD, customRoomID: entry.LastCustomRoomID);
        entry.Next?.EnterWitnessFromSummary = true;
    }

    public void PlayAgain() => NextMatch.Start(this);

    protected override void OnStart() => ShowResult();

    void ShowOutcome(byte winType)
    {
        // Who has played and then watched the rest gets their own result.
        NameInfo? player = GameRuntimeMP.NameOf(LocalDataCenter.MyRoleID) ?? GameRuntimeMP.NameOf(InGameSceneMP.Inst?.PlayerID ?? 0);
        int side = player?.GetReservedValue((int)ParamKey.BioState, 0) ?? 0;
        m_MyState.State = side;
        m_TitleState.State = winType == SurvivorsWon && side != (int)BioState.NORMAL ? Beaten : winType;
        foreach (UIStateItem state in m_States) state.State = winType;
        m_WitnessButton.SetActive(!GameRuntimeMP.WitnessMode && winType == Out);
    }

    static void ShowLine(Text count, int times, Text score, int points)
    {
        count.Value = NumberText.Of(times);
        ShowScore(score, points);
    }

    static void ShowScore(Text score, int points)
    {
        score.Owner.SetActive(points > 0);
        score.Value = StringUtility.Format(Localization.ScoresAdd, points);
    }
}
