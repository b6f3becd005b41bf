/*
 * Runs a book of full-height pages on a vertical scroll view, from the cover to a last page with
 * saving, sharing and a gift. OnSelected shows the cover alone and sends the request; Build hands
 * the reply to the pages, keeps those that have something to tell and lays them out. StartClick
 * leaves the cover and switches the music, and OnPageChanged then drives the buttons and the
 * entering and hiding of pages. PutAway undoes what StartClick changed, and runs on selection, on
 * return to the cover and on exit.
 */
using GameMessages;

namespace Game;

/// <summary>The player's own story as a picture book that is read downwards, with music of its own. At its end it can be saved and shared.</summary>
public partial class Aniversary4HistoryUI : AniversaryActivityPageUI
{
    const string bgmPath = "BGM/aniversary4HistoryBg";

    public enum Music { Playing, Paused }
    public enum Gift { Receive, Received }

    /// <summary>The first is the cover.</summary>
    public AniversaryHisPageUI[] m_Pages;
    public PageScrollView m_PageScrollView;
    public SceneObject m_StartButton, m_PrevButton, m_NextButton, m_ToTopButton, m_CloseButton, m_SaveBtn;

    /// <summary>Back to the cover, where a hub has its tabs.</summary>
    public SceneObject m_CoverButton;
    public UIState<Music> m_VolumeSt;
    public UIState<Gift> m_ReceiveBtnSt;

    List<AniversaryHisPageUI> m_VisiblePages = [];
    HttpResponseAniversaryHistory4? mData;

    /// <summary>What played before the book's own music; null while that doesn't.</summary>
    string? lobbyBgmPath;

    static string mSavePath => Files.Place("AnniversaryCapture.jpg");
    static AniversaryConfigData? Config => AniversaryData.Inst.AniversaryConfigs;

    public override void OnEnterUI(int param)
    {
        // With a page event handler the book waits for OnSelected to be called; without one it
        // selects itself here.
        if (mPageEventHandler != null) return;
        m_ActTimeTxt?.Value = (AniversaryData.Inst.KnownTime(m_OpenModuleType) ?? LocalPlayerDatabase.Settings?.AniversaryHistoryTime).Days();
        OnSelected();
    }

    public override void OnSelected()
    {
        PutAway();
        // While this list is empty OnPageChanged returns at once, so the start button stays hidden
        // until Build has filled the book.
        m_VisiblePages = [];
        ShowButtons(-1);
        Arrange([m_Pages[0]]);
        m_Pages[0].PageEnter();
        Opening.Send(new HttpRequestAniversaryHistory4 { testId = "--id--" }, Build);
    }

    public override void OnExitUI()
    {
        PutAway();
        AniversarySnapshotManager.Inst?.DestroyTexture();
    }

    public void StartClick()
    {
        m_StartButton.SetActive(false);
        // The hub's tabs stay hidden until PutAway shows them again.
        mPageEventHandler?.ToggleTabVisible(false);
        ((AniversaryHisFirstPage)m_Pages[0]).DoPageOut(Opening.Guard(() =>
        {
            m_PageScrollView.CanDrag = true;
            m_PageScrollView.SetPage(1);
            if (BGMCtrl.Inst is not { } music) return;
            // An empty path is stored as "", because null means that the book's music isn't on. A
            // path already remembered is kept, so the book's own path can't take its place.
            lobbyBgmPath ??= music.m_Path ?? "";
            music.m_Path = bgmPath;
            m_VolumeSt.State = Music.Playing;
            music.Play();
            // Its own switch can still bring it back.
            if (!GameSettings.Inst.MusicEnable) OnVolumeClick((int)Music.Playing);
        }));
    }

    public void PrevClick() => m_PageScrollView.SetPage(m_PageScrollView.currentPage - 1);
    public void NextClick() => m_PageScrollView.SetPage(m_PageScrollView.currentPage + 1);
    public void GoToFristClick() => m_PageScrollView.SetPage(0);
    public void GoToTopClick() => m_PageScrollView.SetPage(1);
    public void ClosePage() => UILobby.Current?.GoBack();

    /// <summary>With the state that the switch was pressed in.</summary>
    public void OnVolumeClick(int type)
    {
        m_VolumeSt.State = type == (int)Music.Playing ? Music.Paused : Music.Playing;
        BGMCtrl.Inst?.Pause(m_VolumeSt.State == Music.Paused);
    }

    /// <summary>
    /// Sharing waits for the save to succeed, because OnShare passes on the file at mSavePath.
    /// </summary>
    public void OnSaveClick() => AniversarySnapshotManager.Save(mSavePath, Opening.Guard(() =>
    {
        if (mData is { canShare: true }) OnShare();
    }));

    public void OnShare() => ShareManager.Inst?.Share(Config?.shareTitle, Config?.shareDesc, null, mSavePath, Config?.shareUrl,
        static () => UILobby.Current?.ShowTips(Localization.TipsShareSuccess), static () => UILobby.Current?.ShowTips(Localization.TipsShareFail));

    public void OnRecevieClick() => Opening.Claim(new HttpRequestReceiveAniversaryHisShareAward(), static answer => answer.items, () =>
        m_ReceiveBtnSt.State = Gift.Received);

    protected override void OnCreated() => m_PageScrollView.OnPageChanged = OnPageChanged;

    void Build(HttpResponseAniversaryHistory4 answer)
    {
        mData = answer;
        m_ReceiveBtnSt.State = answer.giftState == 0 ? Gift.Receive : Gift.Received;
        // The cover is skipped: OnSelected has already shown it, and it takes no data.
        foreach (AniversaryHisPageUI page in m_Pages.Skip(1))
        {
            page.Hide();
            page.SetData(answer.data ?? new());
        }
        // Asked only after SetData, because a page may judge by its data: AniversaryHisPage7UI
        // hides itself when it has no friends.
        m_VisiblePages = [.. m_Pages.Where(static page => page.IsPageVisiable())];
        Arrange(m_VisiblePages);
    }

    /// <summary>Each page is as high as the screen, whatever its shape.</summary>
    void Arrange(List<AniversaryHisPageUI> pages)
    {
        foreach (AniversaryHisPageUI page in m_Pages) page.Owner.SetActive(pages.Contains(page));
        // Shares the strip out from the top down. With four pages, page 0 spans .75 to 1 and page
        // 1 spans .5 to .75.
        foreach ((int i, AniversaryHisPageUI page) in pages.Index())
            (page.Owner.AnchorMin, page.Owner.AnchorMax) = (new(0, 1 - (i + 1f) / pages.Count), new(1, 1 - (float)i / pages.Count));
        // The strip's lower anchor goes down by one parent height for each further page: with four
        // pages it is -3. Together with the shares above, this gives each page one full height.
        SceneObject strip = m_PageScrollView.Owner;
        (strip.AnchorMin, strip.AnchoredPosition) = (new(0, 1 - pages.Count), default);
        (m_PageScrollView.m_ScrollSpeed, m_PageScrollView.CanDrag) = (Config?.scrollSpeed ?? 1, false);
        m_PageScrollView.Init(isHorizontal: false, pages.Count);
    }

    void OnPageChanged(int page, int lastPage)
    {
        if (page >= m_VisiblePages.Count) return;
        ShowButtons(page);
        if (page == 0) PutAway();
        // A report of the same page has refreshed the buttons by now, but must not hide and
        // re-enter the page.
        if (page == lastPage) return;
        m_VisiblePages[lastPage].Hide();
        m_VisiblePages[page].PageEnter();
        // The copies are made on reaching the last page, where ShowButtons offers the save button,
        // so that OnSaveClick has pages to photograph.
        if (page == m_VisiblePages.Count - 1)
            AniversarySnapshotManager.Prepare(m_VisiblePages, $"{Config?.iconBaseURL}QrCode/{PlatformUtility.bundleIdentifier}/QRCode.png");
    }

    /// <summary>With -1 none.</summary>
    void ShowButtons(int page)
    {
        // A book that has only its cover has no last page in this sense, so its cover shows the
        // start button and not those for saving.
        bool isLast = page > 0 && page == m_VisiblePages.Count - 1;
        m_StartButton.SetActive(page == 0);
        m_NextButton.SetActive(page > 0 && !isLast);
        foreach (SceneObject button in (SceneObject[])[m_PrevButton, m_CoverButton, m_CloseButton, m_VolumeSt.m_Widget.Owner]) button.SetActive(page > 0);
        m_ToTopButton.SetActive(isLast);
        m_SaveBtn.SetActive(isLast);
        m_ReceiveBtnSt.m_Widget.Owner.SetActive(isLast);
    }

    /// <summary>Gives the hub its tabs back, and the lobby its music.</summary>
    void PutAway()
    {
        m_PageScrollView.CanDrag = false;
        mPageEventHandler?.ToggleTabVisible(true);
        // True only between StartClick and the next PutAway, so repeated calls leave the lobby's
        // music alone.
        if (lobbyBgmPath != null && BGMCtrl.Inst is { } music)
        {
            music.m_Path = lobbyBgmPath;
            music.SetPlay(GameSettings.Inst.MusicEnable);
        }
        lobbyBgmPath = null;
    }
}
