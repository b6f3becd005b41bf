/*
 * Runs the steps that follow a press of the unlock button. UnlockClick sends the request, OnDrawn
 * books the piece and plays its entry, and without an award OnSettled ends it there. With one, the
 * reward popup comes first, then AnimateAward flies the block's award to its place, and SetFullEff
 * uncovers the picture if it is whole. m_IsBusy is set in OnDrawn and cleared in OnSettled, so
 * each path in between has to end there, or the button stays dead until the page is enabled again.
 */
using GameMessages;

namespace Game;

// From the button to the piece in its place, its block's award, and the whole picture.
public partial class NationalDayPuzzlePageUI
{
    const int c_Refused = 1;

    /// <summary>Stays hidden; its copies fly from a finished block to its place.</summary>
    public Image m_PuzzleAward;

    /// <summary>A window on the whole picture, which opens from the left.</summary>
    public SceneObject m_FullImg, m_EffectContainer;

    /// <summary>From a piece's answer until all that it brings is shown.</summary>
    bool m_IsBusy;

    public void UnlockClick()
    {
        if (mJigsawResp?.indexs == null) UILobby.Current?.ShowTips("活动未开启！");
        else if (IsWhole) UILobby.Current?.ShowTips(Localization.NationalDayPuzzCollectAll);
        else if (mJigsawResp.leftNums < c_MedalsAPiece) UILobby.Current?.ShowTips(Localization.NationalDayPuzzNoEnough);
        else if (!m_IsBusy)
        {
            UIScope shown = this.WhileShown();
            shown.OnceForPlayer(new HttpRequestNationalDayJigsawDraw(), answer =>
            {
                Presentation award = shown.Present(answer.item ?? []);
                if (!shown.Ended) OnDrawn(answer, award);
            });
        }
    }

    void OnDrawn(HttpResponseNationalDayJigsawDraw answer, Presentation award)
    {
        // A refusal means that the page's count and the servers' differ, so the state is fetched
        // again.
        if (answer.success == c_Refused)
        {
            UILobby.Current?.ShowTips(Localization.NationalDayPuzzGotoCollect);
            Request();
            return;
        }
        // An index without a piece ends here, before medals are taken off the count.
        if (mPuzzleList.ElementAtOrDefault(answer.index) is not { } piece) return;
        m_MedalLeftTxt.Value = $"{mJigsawResp!.leftNums -= c_MedalsAPiece}";
        // Must come before m_IsBusy is set, because nothing after this return would clear it.
        if (Unlocked.Contains(answer.index)) return;

        int block = PuzzleItem.BlockOf(answer.index);
        UIScope shown = this.WhileShown();
        (mJigsawResp.indexs, m_IsBusy) = ([.. Unlocked, answer.index], true);
        if (answer.item is { Length: > 0 }) LocalPlayerDatabase.RefreshAssetsInfo();
        // The piece still gets its block's award, even as the fourth of the block; AnimateAward
        // takes it away once the popup is closed.
        piece.SetState(true, AwardOf(block));
        piece.animationIn(() =>
        {
            if (shown.Ended) return;
            award.AllShown();
            ModuleStatusTip.Inst?.RefreshStatus();
            if (answer.item is not { Length: > 0 }) OnSettled();
            else CommonRewardPopupUI.Show(null, answer.item, shown.Guard(() => AnimateAward(block)));
        });
    }

    void AnimateAward(int block)
    {
        // Clears the award from the block's pieces, as the flying copy now stands for it.
        foreach ((int index, PuzzleItem piece) in mPuzzleList.Index())
            if (PuzzleItem.BlockOf(index) == block) piece.SetState(true, null);
        Image award = m_PuzzleAward.Copy(m_PuzzleAward.Owner.Parent);
        (award.Sprite, award.Owner.AnchoredPosition) = (AwardOf(block), PuzzleItem.PlaceOfBlock(block));
        award.Owner.SetActive(true);
        award.Owner.ScaleTo(.2f, .5f);
        award.Owner.MoveTo(m_PuzzleAward.Owner.AnchoredPosition, .8f).OnComplete(award.Owner.Destroy);
        // The wait is as long as the copy's flight. IsWhole already counts the new piece, since
        // OnDrawn added it before the animation.
        this.WhileShown().After(.8f, IsWhole ? SetFullEff : OnSettled);
    }

    void SetFullEff()
    {
        m_EffectContainer.SetActive(true);
        this.Animate(0, 1, 1, ShowFull).Ease(Ease.Linear).Delay(.2f);
        // Counted from the same moment as the reveal, its delay included, so a slower reveal needs
        // a longer wait here.
        this.WhileShown().After(2.7f, () =>
        {
            // Set before OnSettled, whose Draw then swaps the unlock button for the receive button
            // without a new request.
            FinalAward?.state = c_Receivable;
            m_EffectContainer.SetActive(false);
            OnSettled();
        });
    }

    void ShowFull(float fill)
    {
        // At 0 the window is hidden, at .5 it shows the left half, and at 1 the whole. Draw calls
        // this with 0 or 1 to skip the animation.
        m_FullImg.SetActive(fill > 0);
        m_FullImg.AnchorMax = new(fill, 1);
    }

    void OnSettled()
    {
        m_IsBusy = false;
        Draw();
    }
}
