using GameMessages;

namespace Game;

/// <summary>Lets results that are shown alone be those of a mode that is played like free play.</summary>
public class FreeModeExample : Component, IExample
{
    public GamePlayMode m_Mode;
    public SpecialGameType m_Variant;

    bool m_Shown;

    IEnumerable<ExampleState> IExample.States =>
        m_Mode == GamePlayMode.SINGLEARENA ? [new("lost", Lose), new("last", ShowLastPage)] : m_Mode == GamePlayMode.SINGLE ? [new("last", ShowLastPage)] : [];

    void IExample.ShowExample()
    {
        SingleFreeExample match = new SceneObject(nameof(SingleFreeExample), Owner).Add<SingleFreeExample>();
        m_Shown = match.m_Online = true;
        match.ShowExample();
        (GameRuntimeMP.SceneInitialize!.playMode, GameRuntimeMP.GameRewards!.win) = ((int)m_Mode, true);
        GameRuntimeMP.ResponseStartGame = new() { specType = m_Variant, customRoomInfo = new() };
        GameRuntimeMP.SingleArenaInfo = new() { winCount = 8, targetCups = [3, 2] };
        MatchSummaryRankInfo[] ranks = [.. GameRuntimeMP.GameOverRanks!.lengthRanks.Select(static place =>
            new MatchSummaryRankInfo { rank = place.rank, length = place.param, beans = 115 - 15 * place.rank,
                nameInfo = GameRuntimeMP.GetNameInfo(place.id)! })];
        GameRuntimeMP.MatchGameOverSummary = new() { ranks = ranks, self = Array.Find(ranks, static place => place.nameInfo.id == LocalDataCenter.MyRoleID)! };
    }

    protected override void OnDestroyed()
    {
        if (m_Shown) (GameRuntimeMP.ResponseStartGame, GameRuntimeMP.SingleArenaInfo) = (null, null);
    }

    void Lose()
    {
        GameRuntimeMP.GameRewards!.win = false;
        Owner.GetBelow<InGameSummarySingleArenaResult>(inactiveToo: true)!.SetInfo();
    }

    void ShowLastPage()
    {
        InGameSummaryUI summary = Owner.Get<InGameSummaryUI>()!;
        summary.GotoPage(summary.m_Pages.Count - 1);
    }
}
