/*
 * Holds the jigsaw's state and draws the page from it: the pieces, the medals left, the event's
 * dates and the last award. The answer in mJigsawResp is the one source for all of these, and the
 * unlocking steps in the other half of the class change it in place and then call Draw. On
 * enabling, the page builds its pieces if there are none, draws what it holds and asks for the
 * current state. A change of day asks again.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Two medals uncover a piece of the servers' choice. Each block of four pays, and the whole picture pays best.</summary>
public partial class NationalDayPuzzlePageUI : AniversaryActivityPageUI, IExample
{
    public enum LastAward { Drawn, Swinging }

    const int c_MedalsAPiece = 2, c_Receivable = 1, c_Received = 2;

    public PuzzleItem m_PuzzleTemplate;
    public SceneObject m_Container, m_ReceiveBtn, m_Received;
    public Button m_UnLockBtn;
    public Text m_LastRewardName, m_TimeTxt, m_MedalLeftTxt, m_AllMedalTxt;

    /// <summary>The last award as a picture, or as a pendant that swings.</summary>
    public UIStateItem m_AwardSt;
    public NationalDayActivityAwardInfoUI m_MyAwardsUI;

    List<PuzzleItem> mPuzzleList = [];
    HttpResponseNationalDayJigsaw? mJigsawResp;

    int[] Unlocked => mJigsawResp?.indexs ?? [];
    /// <summary>
    /// The last entry of awardSt belongs to the whole picture. The entries before it are looked up
    /// by block number.
    /// </summary>
    NationalDayJigsaw? FinalAward => mJigsawResp?.awardSt?.LastOrDefault();
    /// <summary>
    /// Compares a count, so indexs must hold no piece twice; OnDrawn checks this before it adds
    /// one.
    /// </summary>
    bool IsWhole => Unlocked.Length >= PuzzleItem.Count;

    public void ReceiveClick()
    {
        if (FinalAward is not { } award) return;
        // The final award is named by its position, so with entries 0 to 9 the ID sent is 9.
        this.WhileShown().Claim(new HttpRequestNationalDayJigsawReceive { awardID = mJigsawResp!.awardSt.Length - 1 }, static answer => answer.items, () =>
        {
            // Marked here, so that Draw shows it as received without asking the servers again.
            award.state = c_Received;
            Draw();
        });
    }

    public void ShowMyAwards() => NationalDayActivityAwardInfoUI.ShowWithData(m_MyAwardsUI, AwardRequestType.NationalDayPuzzle, 0, null);

    protected override void OnEnabled()
    {
        // The pieces are built once and reused when the page is enabled again.
        if (mPuzzleList.Count == 0) mPuzzleList = m_Container.Fill(m_PuzzleTemplate, Enumerable.Range(0, PuzzleItem.Count), static (piece, index) =>
            piece.Init(index));
        // Closing the page can cut the unlocking steps short before OnSettled, so the flag is
        // cleared here, and the effect below is hidden for the same reason.
        m_IsBusy = false;
        m_EffectContainer.SetActive(false);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, Request);
        Draw();
        Request();
    }

    void Request() => this.WhileShown().Send(new HttpRequestNationalDayJigsaw(), answer =>
    {
        mJigsawResp = answer;
        Draw();
    });

    /// <summary>
    /// Before the first answer, or for a block without an entry, the item ID falls back to 0.
    /// </summary>
    Sprite? AwardOf(int block) => SpriteSource.Inst.FindSprite(LocalResources.DropItemTable.Find(mJigsawResp?.awardSt?.ElementAtOrDefault(block)?.itemID
        ?? 0)?.Icon);

    void Draw()
    {
        foreach ((int index, PuzzleItem piece) in mPuzzleList.Index())
        {
            int block = PuzzleItem.BlockOf(index);
            // With three of its four pieces unlocked a block still shows its award; with the
            // fourth it gets null. The count is taken over all unlocked pieces, in whatever order
            // they came.
            piece.SetState(Unlocked.Contains(index), Unlocked.Count(other => PuzzleItem.BlockOf(other) == block) < 4 ? AwardOf(block) : null);
        }
        // The pieces give way to the full picture, so one of the two is on show at a time.
        m_Container.SetActive(!IsWhole);
        ShowFull(IsWhole ? 1 : 0);

        m_MedalLeftTxt.Value = $"{mJigsawResp?.leftNums ?? 0}";
        m_AllMedalTxt.FillIn(mJigsawResp?.medals ?? 0, mJigsawResp?.nums ?? 0);
        ActivityTime? time = EventDates.FirstSet(AniversaryData.Inst.GetActivityTime(OpenModuleType.AniversatyPuzzle), Settings?.jigsawTime,
            Settings?.NationalDayActivityTime);
        m_TimeTxt.FillIn(time.Days());
        // Also true when there is no final award yet, so the unlock button shows before the first
        // answer.
        m_UnLockBtn.Owner.SetActive(FinalAward?.state is not (c_Receivable or c_Received));
        m_ReceiveBtn.SetActive(FinalAward?.state == c_Receivable);
        m_Received.SetActive(FinalAward?.state == c_Received);

        // Without an item the name and picture stay as they were, so whatever must be redrawn
        // regardless belongs above this line.
        if (LocalResources.DropItemTable.Find(FinalAward?.itemID ?? 0) is not { } item) return;
        m_LastRewardName.Value = item.Name;
        // The state is set first because the two lines after it work on the active object. Each
        // acts only if that object has the component it looks for, so the pendant and the picture
        // need no branch.
        m_AwardSt.By<LastAward>().State = item.Type == DropItemType.HangWidget ? LastAward.Swinging : LastAward.Drawn;
        m_AwardSt.ActiveObject?.Get<SlitherPreviewUI>()?.PreviewHangWidget(item.TypeId);
        m_AwardSt.ActiveObject?.Get<Image>()?.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("whole", () =>
        {
            (mJigsawResp!.indexs, FinalAward!.state) = ([.. Enumerable.Range(0, PuzzleItem.Count)], c_Receivable);
            Draw();
        }) { MadeUp = true },
    ];
}
