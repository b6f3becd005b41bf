/*
 * Offers example states of the picture book, one for each page after the cover. ShowExample writes
 * made-up figures into the reply in mData, so a reply must have arrived first, and then rebuilds
 * the book through Build.
 */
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
        data.time = 412_000;
        data.gameNum = 1386;
        data.meets = 24_918;
        data.visits = 305;
        data.resultType = 1;
        data.titleID = 1;
        data.singleGameNum = 420;
        data.teamGameNum = 613;
        data.singleBattleGameNum = 188;
        data.teamBattleGameNum = 165;
        data.resultLabels = [0, 1, 2, 4];
        data.results = ["18420", "27", "96", "512300"];
        data.careMeFriend = data.myCaredFriend = data.friend;
        Build(mData);
        // Follows Build, which starts the scroll view without a page of its own. Page 7 of a book
        // with seven visible pages becomes 6.
        m_PageScrollView.Init(isHorizontal: false, m_VisiblePages.Count, Math.Min(page, m_VisiblePages.Count - 1));
    }
}
