/*
 * Shows a closed cover that opens on a strip of text pages, which slide sideways when turned.
 * OnEnterUI resets the book and asks for the player's data; InitPage then fills the template words
 * with the figures, drops the pages left without text and unlocks the cover after a wait. From
 * then on m_CurrentIndex counts within m_VisblePages, and Next, Prev and OnReViewClick move it
 * through TurnTo. mData holds the latest reply together with the sharing state, which decides
 * whether a shared book offers an award.
 */
using GameMessages;

namespace Game;

/// <summary>The older book of memories: a cover that opens on up to eight pages of text, side by side. Sharing it brings an award.</summary>
public class Aniversary3HistoryUI : UIEventListener, IExample
{
    /// <summary>The first two are the servers' states.</summary>
    public enum Sharing { Share, ShareAgain, Receive }

    const float duration = .25f, c_CoverWait = 2, c_OpenSeconds = .2f;

    /// <summary>The closed book and the open one.</summary>
    public Button mButton;
    public SceneObject m_Book2;

    /// <summary>The strip of pages, each with its text.</summary>
    public SceneObject m_Content;
    public AniversaryHisPageUI[] m_Pages;
    public Text[] m_PageTexts;
    public Text m_PageIndexText;
    public SceneObject m_PrevBtn, m_NextBtn, m_ShareArea;
    public UIStateImage m_BattleSt, mPaySt, mSocialSt;
    public UIState<Sharing> m_ButtonSt;
    public ScreenShootLayer m_ScLayer;

    /// <summary>
    /// The templates as the texts held them at creation. InitPage overwrites the texts, so a second
    /// visit can only be filled from this copy.
    /// </summary>
    string[] m_Words;
    List<AniversaryHisPageUI> m_VisblePages = [];
    HttpResponseAniversaryHistory mData = new();
    int m_CurrentIndex;
    Tween m_Turn;

    static string mSavePath => Files.Place("AnniversaryCapture.png");

    string? IExample.Event => nameof(OpenModuleType.AniversaryActivities);

    protected override void OnCreated() => m_Words = Array.ConvertAll(m_PageTexts, static text => text.Value);

    public override void OnEnterUI(int param)
    {
        // A turn still running from the last visit would otherwise move the strip and call
        // ShowPage after this reset.
        m_Turn.Kill();
        m_CurrentIndex = 0;
        m_VisblePages = [];
        m_Content.AnchoredPosition = default;
        mButton.Interactable = false;
        mButton.Owner.SetActive(true);
        m_Book2.SetActive(false);
        Opening.Send(new HttpRequestAniversaryHistory(), InitPage);
    }

    public override void OnExitUI()
    {
        AniversarySnapshotManager.Inst?.DestroyTexture();
        m_ScLayer.Reset();
    }

    public void OnBook1Click()
    {
        mButton.Owner.SetActive(false);
        m_Book2.SetActive(true);
        m_Book2.Scale = default;
        m_Book2.ScaleTo(1, c_OpenSeconds).OnComplete(ShowPage);
        // Records that the book has been opened, under the key of the module's status tip.
        LocalPlayerDatabase.SetPrefValue(ModuleStatusTip.AnniversaryViewedKey, true);
    }

    public void Next() => TurnTo(m_CurrentIndex + 1);
    public void Prev() => TurnTo(m_CurrentIndex - 1);
    public void OnReViewClick() => TurnTo(0);

    public void OnShareClick() => ShareManager.Inst?.Share("《Tarnvale》三周年，蛇宝回忆录", "",
        $"{LocalPlayerDatabase.Settings?.shareInfo?.iconURL}{PlatformUtility.bundleIdentifier}.png", "", mData.shareUrl, () =>
        {
            UILobby.Current?.ShowTips(Localization.TipsShareSuccess);
            // The answer may come after the book is gone, hence the Alive check. The award is
            // offered only while the stored state is Share; claiming it stores ShareAgain, so
            // later shares don't offer it again.
            if (this.Alive() && mData.shareState == (int)Sharing.Share) m_ButtonSt.State = Sharing.Receive;
        }, static () => UILobby.Current?.ShowTips(Localization.TipsShareFail));

    public void OnRecevieClick() =>
        Opening.Claim(new HttpRequestReceiveAniversaryHisShareAward(), static answer => answer.items, () => ShowSharing(Sharing.ShareAgain));

    public void OnSaveClick()
    {
        m_ScLayer.Shine();
        // Prepare has to come before Save, because Save photographs the copies that Prepare makes.
        // With no code address the footer gets no code.
        AniversarySnapshotManager.Prepare(m_VisblePages, null);
        AniversarySnapshotManager.Save(mSavePath, null);
    }

    void InitPage(HttpResponseAniversaryHistory answer)
    {
        mData = answer;
        AniversaryHisData data = answer.data ?? new();
        // Words and figures are paired by position, so the order of m_PageTexts must match the
        // rows of AniversaryMemoirs.Figures, and m_Pages must not be longer than the result.
        string[] texts = [.. m_Words.Zip(AniversaryMemoirs.Figures(data), AniversaryMemoirs.Fill)];
        m_VisblePages = [.. m_Pages.Where((_, i) => texts[i] != "")];
        foreach ((int i, AniversaryHisPageUI page) in m_Pages.Index())
        {
            m_PageTexts[i].Value = texts[i];
            page.Hide();
            page.Owner.SetActive(texts[i] != "");
        }
        (m_BattleSt.State, mPaySt.State) = (Math.Clamp(data.battleAppraiseType, 0, 1), Math.Clamp(data.payAppraiseType, 0, 3));
        mSocialSt.State = Math.Clamp(data.socialAppraiseType, 0, 3);
        // Any state from the server other than 0 counts as already shared.
        ShowSharing(answer.shareState == 0 ? Sharing.Share : Sharing.ShareAgain);
        m_ButtonSt.m_Widget.Owner.SetActive(!string.IsNullOrEmpty(answer.shareUrl));
        m_ShareArea.SetActive(answer.canShare);
        ShowControls();
        Opening.After(c_CoverWait, () => mButton.Interactable = true);
    }

    void ShowSharing(Sharing state)
    {
        // Kept in mData as well as on the button, because the callback in OnShareClick reads it
        // from there.
        mData.shareState = (int)state;
        m_ButtonSt.State = state;
    }

    void TurnTo(int page)
    {
        // Ignores a press during a turn, the page already open, and pages beyond either end.
        if (m_Turn.Playing || page == m_CurrentIndex || page < 0 || page >= m_VisblePages.Count) return;
        AniversaryHisPageUI left = m_VisblePages[m_CurrentIndex];
        m_CurrentIndex = page;
        m_ScLayer.Reset();
        // The strip moves by whole page widths: with pages 900 wide, page 2 lies at -1800. The
        // page left behind is hidden only when the slide ends, and the new one then appears
        // through ShowPage.
        m_Turn = m_Content.MoveTo(new(-page * left.Owner.Size.X, 0), duration).Ease(Ease.Linear).OnComplete(() =>
        {
            left.Hide();
            ShowPage();
        });
    }

    void ShowPage()
    {
        // With no visible pages there is nothing to enter, and the lookup gives null instead of
        // throwing.
        m_VisblePages.ElementAtOrDefault(m_CurrentIndex)?.PageEnter();
        ShowControls();
    }

    void ShowControls()
    {
        m_PageIndexText.Value = $"{m_CurrentIndex + 1}";
        m_PrevBtn.SetActive(m_CurrentIndex > 0);
        m_NextBtn.SetActive(m_CurrentIndex < m_VisblePages.Count - 1);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("open", OnBook1Click), .. ((string[])["met", "records", "wins", "friends", "flowers", "looks", "end"])
            .Select((name, i) => new ExampleState(name, () => ShowExample(i + 1)) { MadeUp = true }),
    ];

    /// <summary>With the figures of a player of many years.</summary>
    void ShowExample(int page)
    {
        // Changes the reply held in mData itself, so InitPage below builds the book from these
        // figures.
        AniversaryHisData data = mData.data;
        data.maxLength = 18_420;
        data.allKill = 5210;
        data.lifeGoldNum = 640;
        data.continueKill = 27;
        data.lifeBestTimes = 96;
        data.teamPlayBestTimes = 71;
        data.singleBattleRoyaleWinTimes = 18;
        data.lifeKillNpcBossNum = 33;
        data.visitCount = 305;
        data.mostGiftFriend = data.bestFriend;
        data.receiveFlowerFriendCount = 42;
        data.receiveFlowerCount = 860;
        data.receiveFlowerFromOppositeSexCount = 17;
        data.sendTotalFriendCount = 25;
        data.sendFlowerCount = 410;
        InitPage(mData);
        OnBook1Click();
        TurnTo(page);
    }
}
