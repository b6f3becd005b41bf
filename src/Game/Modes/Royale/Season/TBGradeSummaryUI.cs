/*
 * Copies the season's end from its template into the body at each entry, and goes back a page when
 * the copy reports that it is closed.
 */
namespace Game;

/// <summary>The page on which the season's end of the battle royale is played.</summary>
public class TBGradeSummaryUI : UIEventListener, IExample
{
    public TeamBattleGradeSummaryUI m_TBGradeSummaryUI;
    public SceneObject m_Body;

    TeamBattleGradeSummaryUI? m_SummaryUI;

    public override void OnEnterUI(int param)
    {
        // The copy plays from its own start, so a used one is destroyed and a new one made rather
        // than shown again.
        m_SummaryUI?.Owner.Destroy();
        m_SummaryUI = m_TBGradeSummaryUI.Copy(m_Body);
        m_SummaryUI.OnCloseOnce = () => Owner.Get<UIPage>()?.GoBack();
    }

    void IExample.ShowExample()
    {
        TeamBattleGradeSummaryUI.MakeUpSummary();
        OnEnterUI(0);
    }

    IEnumerable<ExampleState> IExample.States =>
        [new("chest", () => m_SummaryUI!.SkipTo(2)) { MadeUp = true }, new("new-season", () => m_SummaryUI!.SkipTo(3))];
}
