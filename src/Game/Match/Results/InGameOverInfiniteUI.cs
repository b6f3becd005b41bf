/*
 * Ends an endless run by comparing its score with the stored best and reporting it. OnStart reads
 * the old best, lets Show write the texts and set m_Score, then stores, reports and logs from that
 * field, and has the match stopped two seconds later. Without a player it only hides the record
 * badge. The again button stops the match at once and starts the next, while the examples go
 * through Show and neither store nor report.
 */
using GameMessages;

namespace Game;

/// <summary>The end of the endless mode: the score, the best one before it, and another try.</summary>
public class InGameOverInfiniteUI : Component, IExample
{
    /// <summary>The best score is kept on this device, where the lobby reads it too.</summary>
    public const string HistoryKey = "InfiniteMode_HistroyScore";

    const float c_BestDelay = .5f, c_StopDelay = 2;

    public Text m_ScoreText;
    public Text? m_TotalKillCount;
    public Text m_HistoryScoreText;
    public SceneObject m_Best;
    public Button? m_ShareButton;

    [NonSerialized] public int m_Score;

    public void OnAgainClicked()
    {
        StopScene();
        EnterMainGame.Inst?.StartInfinite(GameRuntimeMP.PlayerName ?? "");
    }

    public void StopScene()
    {
        // Reached from the delay in OnStart and from the again button, so it has to do nothing
        // when either instance is missing.
        if (InGameSceneSP.Inst != null && ILGameRuntimeSP.Inst != null) ILGameRuntimeSP.Stop();
    }

    public void ShowBest() => m_Best.SetActive(true);

    public void SetShareInfo() => SharePreviewInfo.OfMine(SharePreviewInfo.ShareType.Infinite)?.SetInfiniteScore(m_Score);

    protected override void OnStart()
    {
        m_Best.SetActive(false);
        if (InGameScene.Inst?.PlayerInfo is not { } player) return;
        int best = Store.Get(HistoryKey, 0), kills = player.totalKillCount;
        // Boosting takes length, but not a record that was celebrated.
        float score = Math.Max(player.score, PlayedMatch.Current.Local.BestLength);
        // Has to come before the store and the report, which read m_Score. It also draws the best
        // from before this run, so a record of 3420 stands beside the old 2980.
        Show((int)score, kills, best);
        if (score > best)
        {
            Store.Set(HistoryKey, m_Score);
            Store.Flush();
            this.After(c_BestDelay, ShowBest);
        }
        float time = InGameSceneSP.Inst?.TimeElapsed ?? 0;
        GameHttpManager.Inst?.SendNoWait(new HttpRequestReportInfiniteMode { kill = kills, score = m_Score, time = time });
        Debugger.Log(StringUtility.Format("InGameOverInfinite:time={0}, score={1}, kill={2}", time, m_Score, kills));
        this.After(c_StopDelay, StopScene);
    }

    /// <summary>
    /// ShowExample may have left ShowBest waiting; without the cancel the badge would pop up over
    /// 1260, which is below 2980.
    /// </summary>
    IEnumerable<ExampleState> IExample.States => [new("usual", () => { this.Cancel(ShowBest); m_Best.SetActive(false); Show(1260, 2, 2980); })];

    void IExample.ShowExample()
    {
        Show(3420, 5, 2980);
        this.After(c_BestDelay, ShowBest);
    }

    void Show(int score, int kills, int best)
    {
        m_Score = score;
        UINumberEffect.Write(m_ScoreText, score);
        m_HistoryScoreText.Value = NumberText.Grouped(best);
        m_TotalKillCount?.Value = NumberText.Of(kills);
        m_ShareButton?.Owner.SetActive(LocalPlayerDatabase.EnableSharing);
        // Reads m_Score, so it has to follow the assignment above.
        if (LocalPlayerDatabase.EnableSharing) SetShareInfo();
    }
}
