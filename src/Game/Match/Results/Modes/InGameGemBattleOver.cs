/*
 * Shows how a gem battle ended, from the result that GameRuntimeMP holds. ShowResult runs on
 * start, and again when an example has changed the data; it fills the title, a row for each role
 * ID, the own score, the winner's line, the buttons and the day's medals. Without a result it
 * leaves the panel as it is. The title goes by winType, while the winner's line goes by
 * PlayedMatch.WinningTeam and the gems in the players' names.
 */
using GameMessages;

namespace Game;

/// <summary>The end of a gem battle: won or lost, what each of the team did, and the ways on.</summary>
public class InGameGemBattleOver : Component
{
    public enum Outcome { Lost, Won }

    public UIState<Outcome> m_WinSt;
    public InGameOtherResultItem m_ResultItem;
    public SceneObject m_ListContainer;
    public InGameGemOverRankItem m_RankItemTemplate;
    public Text? m_AddScore;

    /// <summary>Which team has won, and with how many gems.</summary>
    public Text m_Winner;
    public SceneObject m_BackToLobby, m_BackToRoom, m_PlayAgainBtn;
    public SceneObject m_GamePlaySummaryAwardItem;

    /// <summary>Makes an <see cref="InGameSummaryMedal"/>.</summary>
    public AssetBundlePrefab m_Container;

    public void ShowResult()
    {
        if (GameRuntimeMP.GemOver is not { } result) return;
        m_WinSt.State = result.winType > 0 ? Outcome.Won : Outcome.Lost;
        m_ResultItem.SetPlayerInfo(TryGetMyNameInfo(), true);
        m_ListContainer.Fill(m_RankItemTemplate, Enumerable.Range(0, result.roleIDs.Length), (row, i) => row.SetInfo(result, i));
        // Negative for someone who isn't in the result, such as a watcher, and then the score text
        // stays empty.
        int own = Array.IndexOf(result.roleIDs, LocalDataCenter.MyRoleID);
        m_AddScore?.Value = own < 0 ? "" : GameRuntimeMP.Counts ? $"积分加+{result.marks.At(own)}"
            : $"{Localization.ThisMatchScore} {result.marks.At(own)}";
        ShowWinner();
        LogData(result);
        m_BackToRoom.SetActive(GameRuntimeMP.IsCustomRoom);
        m_PlayAgainBtn.SetActive(GameRuntimeMP.Counts);
        m_GamePlaySummaryAwardItem.SetActive(GameRuntimeMP.Counts);
        HttpResponseSettings? settings = LocalPlayerDatabase.Settings;
        // Cups follow from the first step reached, with steps running from three cups down to one:
        // with steps 10, 6, 3, a count of 7 reaches the second and gives two cups. Without
        // settings there are no steps and so no cups.
        CupMedals.Show(m_Container, new(MedalType.Gem, result.totalGems.At(own), settings?.gemCountMedal),
            new(MedalType.TotalKill, result.kills.At(own), settings?.gemKillMedal));
    }

    public void OnPlayAgainClick() => NextMatch.Start(this);

    public void OnBackToLobby() => InGameScene.Inst?.BackToLobby();

    public void OnBackToCustomRoom()
    {
        // Set before leaving, so that the way back already finds it.
        PlayedMatch.Current.ComeBackCustomRoom = true;
        OnBackToLobby();
    }

    protected override void OnStart() => ShowResult();

    /// <summary>What the teams have carried away stands in their names. Of equals the longest wins, which only the servers know.</summary>
    void ShowWinner()
    {
        // Adds up the gems by team: names with 7, 4 and 2 in one team give 13. A name without the
        // value counts as 0.
        Dictionary<int, int> gems = (GameRuntimeMP.GameOver?.allNameInfos ?? [])
            .GroupBy(static name => name.teamOrderID, static name => name.GetReservedValue((int)ParamKey.GemCount, 0))
            .ToDictionary(static team => team.Key, static team => team.Sum());
        int winner = PlayedMatch.Current.WinningTeam;
        m_Winner.Value = "";
        // The line stays blank when the winning team has no entry in the table or no player among
        // the names.
        if (LocalResources.TeamLocalTable.Find(winner) is not { } row || !gems.TryGetValue(winner, out int most)) return;
        // The winner is counted too, so a tie takes a second team with the same total: 9, 9 and 4
        // is tied if a team with 9 has won.
        bool isTied = gems.Values.Count(other => other == most) > 1;
        m_Winner.Value = isTied ? $"同为{most}颗，{row.Name}更长获胜" : $"{row.Name}以{most}颗宝石获胜";
    }

    /// <summary>
    /// Prefers the name from the running scene, then looks up the followed player when watching, or
    /// else the own ID.
    /// </summary>
    static NameInfo? TryGetMyNameInfo() => InGameSceneMP.Inst?.PlayerNameInfo
        ?? GameRuntimeMP.NameOf(GameRuntimeMP.WitnessMode ? GameRuntimeMP.FollowID : LocalDataCenter.MyRoleID);

    static void LogData(RpcGemOver result) => Debugger.Log($"InGameGemBattleOver win:{result.winType} SetList " + string.Concat(result.roleIDs.Select((id, i) =>
        $"\n role:{id}, gem:{result.gems.At(i)}, kill:{result.kills.At(i)}, score:{result.marks.At(i)}, nameInf:{GameRuntimeMP.NameOf(id)?.name}")));
}
