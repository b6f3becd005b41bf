/*
 * Draws the awards for evolution levels as a ladder, once for the player's own levels and once for
 * those of all players. Each tab's RefreshUI passes its level, its condition column and the
 * received ids to ShowTrack, which works out the stages and fills the bar and the steps. A claim
 * goes the other way: the step finds the track above it and hands it its row, and the track sends
 * the request. ShowAward then shows the items and asks for new records.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Awards for levels of evolution.</summary>
public abstract class SkinEvolutionTrack : SkinEvolutionTab
{
    public Text m_Desc;
    public Image m_Fill;
    public SceneObject m_Steps;
    public SkinEvolutionAwardItem m_AwardItemPrefab;

    public abstract void OnReceiveClicked(SkinEvolutionActivitysInfo row);

    /// <param name="level">What is reached.</param>
    /// <param name="column">Which of a row's conditions it is held against.</param>
    /// <param name="received">Ids of rows.</param>
    /// <param name="bubble">Stands above the last award that is reached.</param>
    protected void ShowTrack(int level, int column, int[]? received, string bubble)
    {
        List<SkinEvolutionActivitysInfo> rows = SkinEvolutionActivityUpUI.Rows(Kind);
        // Goals, stages and rows share one index, which the steps below rely on. A row without a
        // condition in this column gets goal 0.
        List<int> goals = rows.ConvertAll(row => row.Conditions.ElementAtOrDefault(column));
        List<RewardStep.Stage> stages = [.. rows.Zip(goals, (row, goal) => LadderStep.StageOf(ArrayUtility.Contains(received, row.Id), level >= goal))];
        // Expects goals in rising order. With goals 2, 5 and 9, level 6 puts the bubble on index
        // 1; level 1 reaches none, and Max lifts the -1 to the first step. Next is the first
        // locked step, or -1 when none is left, which matches no step.
        int here = Math.Max(0, goals.FindLastIndex(goal => level >= goal)), next = stages.IndexOf(RewardStep.Stage.Locked);
        m_Desc.Value = StringUtility.Format(Localization.SkinEvolutionDescStr, Theme);
        m_Fill.FillAmount = LadderStep.Progress(goals, level);
        m_Steps.Fill(m_AwardItemPrefab, Enumerable.Range(0, rows.Count), (item, i) =>
        {
            item.SetInfo(rows[i], goals[i], stages[i], isNext: i == next, isLast: i == rows.Count - 1);
            // Written on every step, empty text included, so that the bubble doesn't linger on a
            // step filled earlier.
            item.m_Tips.Value = i == here ? bubble : "";
        });
    }
}

public class SkinEvolutionMyAwardUI : SkinEvolutionTrack
{
    protected override SkinEvolutionActivityType Kind => SkinEvolutionActivityType.MyAward;

    public override void RefreshUI()
    {
        if (SkinEvolutionActivity?.myAwardInfo is not { } info) return;
        int total = SkinEvolutionActivityUpUI.MyTotalEvolutionLevel();
        // Column 0 is the player's own share, the same condition that the red point checks.
        ShowTrack(total, 0, info.receivedID, StringUtility.Format(Localization.MyEvolution, total));
        Facts.Show(Row.RuleDesc, info.time);
    }

    public override void OnReceiveClicked(SkinEvolutionActivitysInfo row) =>
        Opening.OnceForPlayer(new HttpRequestSkinEvolutinActivityReceiveMyAward { receivedID = row.Id }, static answer =>
            SkinEvolutionActivityUpUI.ShowAward(answer.items));
}

/// <summary>What all players reach together pays only those who have done their share.</summary>
public class SkinEvolutionServerAwardUI : SkinEvolutionTrack
{
    protected override SkinEvolutionActivityType Kind => SkinEvolutionActivityType.ServerAward;

    public override void RefreshUI()
    {
        if (SkinEvolutionActivity?.serverAwardInfo is not { } info) return;
        // Column 1 holds the goals for all players, so bar and stages follow their common level;
        // the player's own total appears only in the bubble.
        ShowTrack(info.serverEvolutonLevel, 1, info.receivedID,
            StringUtility.Format(Localization.ServerEvolution, info.serverEvolutonLevel, SkinEvolutionActivityUpUI.MyTotalEvolutionLevel()));
        Facts.Show(Row.RuleDesc, info.time);
    }

    public override void OnReceiveClicked(SkinEvolutionActivitysInfo row)
    {
        // The stage on screen ignores the player's own share, so it is checked here. With a share
        // of 5 and a total of 3, 2 levels are missing and the player is offered the way to the
        // wardrobe; at 0 or below the claim is sent.
        int missing = row.Conditions.FirstOrDefault() - SkinEvolutionActivityUpUI.MyTotalEvolutionLevel();
        if (missing > 0)
            UILobby.Ask(StringUtility.Format(Localization.NeedEvolutionLevel, missing),
                SkinEvolutionActivityUpUI.JumpToEvolution, yes: Localization.GotoEvolution);
        else
            Opening.OnceForPlayer(new HttpRequestSkinEvolutinActivityReceiveServerAward { receivedID = row.Id }, static answer =>
                SkinEvolutionActivityUpUI.ShowAward(answer.items));
    }
}

public class SkinEvolutionAwardItem : LadderStep
{
    public Caption m_Tips;

    /// <summary>The button on the next goal that leads to it.</summary>
    public SceneObject m_Jump;

    /// <summary>
    /// Starts as an empty row, so it isn't null before SetInfo has run.
    /// </summary>
    SkinEvolutionActivitysInfo m_Row = new();

    /// <summary>
    /// The target is passed beside the row because the two tracks read it from different
    /// conditions. Only the row's first award and count are shown.
    /// </summary>
    public void SetInfo(SkinEvolutionActivitysInfo row, int target, RewardStep.Stage stage, bool isNext, bool isLast)
    {
        m_Row = row;
        Show(row.Awards.FirstOrDefault(), row.Counts.FirstOrDefault(), StringUtility.Format(Localization.LevelFormat2, target), stage, isLast);
        m_Jump.SetActive(isNext);
    }

    /// <summary>
    /// Looks for the track by its base class, so the same step works on both tabs; without one
    /// above it, a click does nothing.
    /// </summary>
    public void OnReceiveClicked() => Owner.GetAbove<SkinEvolutionTrack>()?.OnReceiveClicked(m_Row);
    public void OnJumpClicked() => SkinEvolutionActivityUpUI.JumpToEvolution();
}
