namespace Game;

public partial class Aniversary4HistoryUI : IExample
{
    IEnumerable<ExampleState> IExample.States =>
        ((string[])["came", "time", "modes", "best", "people", "friends", "end"])
            .Select((name, i) => new ExampleState(name, () => ShowExample(i + 1)) { MadeUp = true });

    /// <summary>With the figures of a player of many years.</summary>
    void ShowExample(int page)
    {
        GameMessages.AniversaryHis4Data data = mData!.data;
        (data.time, data.gameNum, data.meets, data.visits, data.resultType, data.titleID) = (412_000, 1386, 24_918, 305, 1, 1);
        (data.singleGameNum, data.teamGameNum, data.singleBattleGameNum, data.teamBattleGameNum) = (420, 613, 188, 165);
        (data.resultLabels, data.results) = ([0, 1, 2, 4], ["18420", "27", "96", "512300"]);
        data.careMeFriend = data.myCaredFriend = data.friend;
        Build(mData);
        m_PageScrollView.Init(isHorizontal: false, m_VisiblePages.Count, page);
    }
}
