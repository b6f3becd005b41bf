using GameMessages;

namespace Game;

/// <summary>
/// The page of the matchmaking for free play. It lists the players while the server gathers them, by how well they are dressed. Once
/// all are there it shows the own place, then the best dressed, and enters the match.
/// </summary>
public partial class GameMatchUI : UIEventListener, IExample
{
    /// <summary>Seconds: from the opening to the clock, from a full match to the own place and to the best player, and the last countdown.</summary>
    const float c_ClockDelay = 3, c_OwnRankDelay = 3, c_NextPageDelay = 6, c_Countdown = 6;
    const float c_FadeSeconds = 0.5f, c_TitleRise = 25;

    /// <summary>For looking at the page: it never enters a match.</summary>
    public bool noEnterGame;
    public SceneObject m_Close, m_MyRankGroup;

    /// <summary>Skips the countdown. Other players would come late to a match that began without them, so it is only for who has none.</summary>
    public CanvasGroup m_StartNow;
    public CanvasGroup m_MatchTitle, m_MatchTimeGroup, m_MatchPanel;
    public UINumberGrow m_PlayerNumber;
    public Text m_MatchTotalTxt, m_MatchTimeTxt, m_MyRankText, m_CountDownTxt;
    public GameMatchLayer m_GameMatchLayer;
    public GameMatchEnterPanel m_EnterPanel;
    public float titleFadeTime = 0.5f;

    Vector2? originPos;
    Tween animationTween, matchSequence, enterGameTween;
    int m_MatchStartTime;

    IEnumerable<ExampleState> IExample.States => [new("full", () => Rehearse(ShowMyRank)), new("best", () => Rehearse(ShowBestPlayer))];

    void IExample.ShowExample() => noEnterGame = true;

    public override void OnEnterUI(int param)
    {
        StopAll();
        m_MatchStartTime = UtcTimeStamp.Now;
        ShowOpening();
        StartMatching();
        MarqueeManager.Instance?.m_NormalChannel?.BackgroundActive(false);
        BroadcastPanel.Inst?.HideAll();
    }

    /// <summary>Also by the escape key. A popup that opens above it does not end the matching.</summary>
    public override void OnExitUI()
    {
        Withdraw();
        StopAll();
    }

    public void OnClose()
    {
        if (noEnterGame) GoBack();
        else if (m_IsRequesting) m_ReadyCancel = true;
        else RequestCancelMatch(manual: true);
    }

    public void OnStartNow()
    {
        StopAll();
        EnterGame();
    }

    void ShowOpening()
    {
        (m_MatchTimeGroup.Alpha, m_MatchPanel.Alpha, m_MatchTitle.Alpha) = (0, 1, 0);
        m_StartNow.Alpha = 1;
        m_MatchPanel.Owner.SetActive(true);
        foreach (SceneObject hidden in (SceneObject[])[m_EnterPanel.Owner, m_Close, m_MyRankGroup, m_StartNow.Owner]) hidden.SetActive(false);
        m_GameMatchLayer.Clear();
        m_PlayerNumber.SetNumberPure(0);
        m_MatchTotalTxt.Value = "";
        m_MatchTitle.Owner.AnchoredPosition = originPos ??= m_MatchTitle.Owner.AnchoredPosition;
        UpdateTitle();
        Opening.Every(1, 1, UpdateTitle);
        animationTween = Tween.Sequence(this).Append(m_MatchTitle.FadeTo(1, 0.1f))
            .Insert(c_ClockDelay, m_MatchTitle.FadeTo(0, titleFadeTime))
            .Insert(c_ClockDelay, m_MatchTitle.Owner.MoveTo(originPos.Value + Vector2.UnitY * c_TitleRise, titleFadeTime))
            .Insert(c_ClockDelay + titleFadeTime / 2, m_MatchTimeGroup.FadeTo(1, titleFadeTime))
            .Call(() => m_Close.SetActive(!m_MatchSuccess));
    }

    void UpdateTitle() => m_MatchTimeTxt.Value = $"匹配时间：{UITimeText.MinutesAndSeconds(UtcTimeStamp.Now - m_MatchStartTime)}";

    void OnMatchFull()
    {
        m_MatchSuccess = true;
        m_Close.SetActive(false);
        m_StartNow.Owner.SetActive(m_Players.TrueForAll(static player => player.IsOwn || player.isNPC));
        matchSequence = Tween.Sequence(this).Wait(c_OwnRankDelay).Call(ShowMyRank).Wait(c_NextPageDelay - c_OwnRankDelay).Call(ShowNextPage);
    }

    void ShowMyRank()
    {
        if (m_Players.Find(static player => player.IsOwn) is not { } own) return;
        m_MyRankText.Value = NumberText.Of(own.rank);
        m_MyRankGroup.SetActive(true);
        m_MyRankGroup.Scale = Vector3.Zero;
        m_MyRankGroup.ScaleTo(1, c_FadeSeconds).Ease(Ease.InCubic);
    }

    void ShowNextPage()
    {
        animationTween.Complete();
        animationTween = Tween.Sequence(this).Append(m_MatchPanel.FadeTo(0, c_FadeSeconds)).Insert(0, m_StartNow.FadeTo(0, c_FadeSeconds))
            .Call(ShowBestPlayer).Append(m_StartNow.FadeTo(1, c_FadeSeconds));
        enterGameTween = this.Animate(c_Countdown, 0, c_Countdown, ShowCountdown).Ease(Ease.Linear).OnComplete(EnterGame);
    }

    void ShowCountdown(float seconds) => m_CountDownTxt.Value = $"即将进入战斗...({(int)seconds}s)";

    void ShowBestPlayer()
    {
        m_MyRankGroup.SetActive(false);
        m_MatchPanel.Owner.SetActive(false);
        m_EnterPanel.Owner.SetActive(true);
        if (m_Players.Count > 0) m_EnterPanel.Show(m_Players[0]);
    }

    void EnterGame()
    {
        m_StartNow.Owner.SetActive(false);
        m_MyRankGroup.SetActive(false);
        if (noEnterGame) m_Close.SetActive(true);
        else EnterMainGame.Inst?.StartGame(GamePlayMode.SINGLE, GoBack);
    }

    /// <summary>For the page shown alone: a later step, without the wait for it.</summary>
    void Rehearse(Action step)
    {
        Withdraw();
        StopAll();
        (m_MatchTitle.Alpha, m_MatchTimeGroup.Alpha) = (0, 1);
        ShowCountdown(c_Countdown - 1);
        m_StartNow.Owner.SetActive(true);
        Opening.SendNoWait(new HttpRequestNewRanks { rankType = (int)RankType.SKIN_RANK, startID = 1, endID = 29 }, best =>
        {
            GameMatchInfo[] heads = [.. best.infos.Select(static row => new GameMatchInfo { headInfo = row.headInfo })];
            ShowPlayers(new HttpResponseSingleMatchStatus { heads = heads, matched = heads.Length, total = heads.Length });
            step();
        });
    }

    void GoBack()
    {
        StopAll();
        Owner.Get<UIPopup>()?.GoBackFromBelow();
    }

    void StopAll()
    {
        foreach (Tween tween in (Tween[])[animationTween, matchSequence, enterGameTween]) tween.Kill();
        m_sentFlowerList.Clear();
    }
}
