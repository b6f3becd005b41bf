using System.Collections;

namespace Game;

/// <summary>Carries what lies over the arena in a match, covers the arena while a match begins or ends, and plays the match's music.</summary>
public class InGameUI : Component
{
    /// <summary>The cover; it is shown while its object is active.</summary>
    public CanvasGroup m_Black;

    /// <summary>A banner and a title of two of the modes.</summary>
    public SceneObject? m_MatchTips;
    public Text? UnionMatchTitle;
    public FriendInvitePanel? m_FriendInvitePanel;

    /// <summary>Seconds that the cover takes to lift.</summary>
    public float m_FadeDuration = 0.5f;
    public float m_BGMFadeVolume = 0.1f, m_BGMFadeDuration = 0.3f;

    /// <summary>Hidden: draws all letters of the computer players' names once, so that none has to be made during the match.</summary>
    public Text? m_CacheText;

    /// <summary>What is heard under the results, and when their jingle is over.</summary>
    const string c_ResultsMusic = "music-results music-results-2 music-results-3";
    const float c_Jingle = 3.2f;

    BGMCtrl? m_BGMCtrl;
    bool m_HasBegun;

    public static InGameUI? Inst { get => field.IfAlive(); private set; }

    public void SetBlack()
    {
        Tweens.Kill(m_Black);
        m_Black.Owner.SetActive(true);
        m_Black.Alpha = 1;
    }

    /// <summary>Lifts the cover, and the loading page with it.</summary>
    public void FadeScreen()
    {
        if (!m_HasBegun && IsBlack()) this.StartRoutine(ReleaseMemory());
        LoadingGameTips.Inst?.HideAndDestroy();
        m_Black.FadeTo(0, m_FadeDuration).OnComplete(() => m_Black.Owner.SetActive(false));
    }

    /// <summary>The cover hides everything.</summary>
    public bool IsBlack() => m_Black.Owner.Active && m_Black.Alpha > 0.99f;

    /// <summary>Turns the music down to a volume, -1 for the usual one, or up again.</summary>
    public void FadeBGM(bool fade, float fadeVolume) =>
        m_BGMCtrl?.FadeTo(!fade ? 1 : fadeVolume == -1 ? m_BGMFadeVolume : fadeVolume, m_BGMFadeDuration);

    public void PlayBGM(bool play)
    {
        if (m_BGMCtrl != null && m_BGMCtrl.IsPlaying != play) m_BGMCtrl.SetPlay(play);
    }

    protected override void OnCreated()
    {
        Inst = this;
        m_BGMCtrl = Owner.Get<BGMCtrl>();
        GameSettings.Inst.OnMusicChanged.Add(UpdateSettings);
    }

    protected override void OnStart()
    {
        m_MatchTips?.SetActive(GameRuntimeMP.MatchMode);
        if (UnionMatchTitle != null && GameRuntimeMP.UnionMatchMode)
            UnionMatchTitle.Value = Localization.UnionMatch + UnionMatchMainUI.GetMatchTypeName(GameRuntimeMP.ResponseStartGame?.UMType ?? 0);
        LoadingGameTips.Inst?.HideBlack();
        SetBlack();
        PlayBGM(GameSettings.Inst.MusicEnable);
        InGameScene.Inst?.OnGameEnd.Add(PassToResults);
        if (GameRuntimeMP.WitnessMode) m_FriendInvitePanel?.StartPollingQuery();
        StatisticsReport.Inst?.LossStat("InGameUI");
        StatisticsReport.Inst?.ActiveStat("InGameUI");
        this.StartRoutine(PrepareNames());
    }

    /// <summary>The arena's music makes way for the jingle, after which a quiet piece stays until the player leaves.</summary>
    void PassToResults()
    {
        // The match may have ended while the player was still on the way into it.
        LoadingGameTips.Inst?.HideAndDestroy();
        if (m_BGMCtrl == null) return;
        FadeBGM(true, 0);
        this.After(c_Jingle, () =>
        {
            m_BGMCtrl.m_Path = c_ResultsMusic;
            if (GameSettings.Inst.MusicEnable) m_BGMCtrl.Play();
        }, real: true);
    }

    void UpdateSettings()
    {
        PlayBGM(GameSettings.Inst.MusicEnable);
        SoundManager.Enable(GameSettings.Inst.SoundEnable);
    }

    /// <summary>
    /// Gives back what only loading needed, once the arena has been drawn and while the cover is as good as closed.
    /// It would stall the game between two lives, before which the cover closes too.
    /// </summary>
    IEnumerator ReleaseMemory()
    {
        m_HasBegun = true;
        yield return Wait.EndOfFrame;
        Application.ReleaseMemory();
    }

    IEnumerator PrepareNames()
    {
        if (m_CacheText == null) yield break;
        m_CacheText.Value = string.Concat(LocalResources.RandomNameTable.SelectMany(static row => row.Name).Distinct());
        yield return Wait.Seconds(0.1f);
        m_CacheText.Owner.Destroy();
    }
}
