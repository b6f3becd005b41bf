using GameMessages;

namespace Game;

/// <summary>The older book of memories: a cover that opens on up to eight pages of text, side by side. Sharing it brings an award.</summary>
public class Aniversary3HistoryUI : UIEventListener, IExample
{
    const int c_ToShare = 0, c_Received = 1, c_AwardWaits = 2;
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
    public UIStateItem m_ButtonSt;
    public ScreenShootLayer m_ScLayer;

    List<AniversaryHisPageUI> m_VisblePages = [];
    HttpResponseAniversaryHistory mData = new();
    int m_CurrentIndex;
    Tween m_Turn;

    static string mSavePath => Files.Place("AnniversaryCapture.png");

    string? IExample.Event => nameof(OpenModuleType.AniversaryActivities);

    public override void OnEnterUI(int param)
    {
        m_Turn.Kill();
        (m_CurrentIndex, m_VisblePages, m_Content.AnchoredPosition, mButton.Interactable) = (0, [], default, false);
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
        LocalPlayerDatabase.SetPrefValue(ModuleStatusTip.AnniversaryViewedKey, true);
    }

    public void Next() => TurnTo(m_CurrentIndex + 1);
    public void Prev() => TurnTo(m_CurrentIndex - 1);
    public void OnReViewClick() => TurnTo(0);

    public void OnShareClick() => ShareManager.Inst?.Share("《Tarnvale》三周年，蛇宝回忆录", "",
        $"{LocalPlayerDatabase.Settings?.shareInfo?.iconURL}{PlatformUtility.bundleIdentifier}.png", "", mData.shareUrl, () =>
        {
            UILobby.Current?.ShowTips(Localization.TipsShareSuccess);
            if (this.Alive() && mData.shareState == c_ToShare) m_ButtonSt.State = c_AwardWaits;
        }, static () => UILobby.Current?.ShowTips(Localization.TipsShareFail));

    public void OnRecevieClick() =>
        Opening.Claim(new HttpRequestReceiveAniversaryHisShareAward(), static answer => answer.items, () => m_ButtonSt.State = mData.shareState = c_Received);

    public void OnSaveClick()
    {
        m_ScLayer.Shine();
        AniversarySnapshotManager.Prepare(m_VisblePages, null);
        AniversarySnapshotManager.Save(mSavePath, null);
    }

    void InitPage(HttpResponseAniversaryHistory answer)
    {
        mData = answer;
        AniversaryHisData data = answer.data ?? new();
        string[] texts = AniversaryMemoirs.Write(data);
        m_VisblePages = [.. m_Pages.Where((_, i) => texts[i] != "")];
        foreach ((int i, AniversaryHisPageUI page) in m_Pages.Index())
        {
            m_PageTexts[i].Value = texts[i];
            page.Hide();
            page.Owner.SetActive(texts[i] != "");
        }
        (m_BattleSt.State, mPaySt.State) = (Math.Clamp(data.battleAppraiseType, 0, 1), Math.Clamp(data.payAppraiseType, 0, 3));
        mSocialSt.State = Math.Clamp(data.socialAppraiseType, 0, 3);
        m_ButtonSt.State = Math.Clamp(answer.shareState, c_ToShare, c_Received);
        m_ButtonSt.Owner.SetActive(!string.IsNullOrEmpty(answer.shareUrl));
        m_ShareArea.SetActive(answer.canShare);
        ShowControls();
        Opening.After(c_CoverWait, () => mButton.Interactable = true);
    }

    void TurnTo(int page)
    {
        if (m_Turn.Playing || page == m_CurrentIndex || page < 0 || page >= m_VisblePages.Count) return;
        AniversaryHisPageUI left = m_VisblePages[m_CurrentIndex];
        m_CurrentIndex = page;
        m_ScLayer.Reset();
        m_Turn = m_Content.MoveTo(new(-page * left.Owner.Size.X, 0), duration).Ease(Ease.Linear).OnComplete(() =>
        {
            left.Hide();
            ShowPage();
        });
    }

    void ShowPage()
    {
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
        AniversaryHisData data = mData.data;
        (data.maxLength, data.allKill, data.lifeGoldNum, data.continueKill, data.lifeBestTimes, data.teamPlayBestTimes) = (18_420, 5210, 640, 27, 96, 71);
        (data.singleBattleRoyaleWinTimes, data.lifeKillNpcBossNum, data.visitCount, data.mostGiftFriend) = (18, 33, 305, data.bestFriend);
        (data.receiveFlowerFriendCount, data.receiveFlowerCount, data.receiveFlowerFromOppositeSexCount) = (42, 860, 17);
        (data.sendTotalFriendCount, data.sendFlowerCount) = (25, 410);
        InitPage(mData);
        OnBook1Click();
        TurnTo(page);
    }
}
