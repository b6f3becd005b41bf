/*
 * Fills the player's own results page from MatchOutcome, GameRuntimeMP and the local player data.
 * OnStart copies the medals' cups into m_Cups, picks the state of the page's parts and fills in
 * the rewards and, for an official competition, its scores. Then two timed paths run side by side:
 * TryShowCups, called again and again, brings up one cup per call and tries the share button after
 * the last, while CountMedals loads the day's panel and counts the same cups there. Both read
 * m_Cups, so it must be filled before either starts.
 */
using System.Collections;
using GameMessages;
using LightUI;

namespace Game;

/// <summary>How the player did: a medal for each ranking, whose cups come up one after another, and what the match brought.</summary>
public class InGameSelfAnalysisUI : Component
{
    public enum Result { Awards, Competition, Guilds }
    public enum Award { Won, Room, Watcher }
    public enum Caption { Alone, Together, Heads }
    public enum Ranking { PlayRank, CompetitionRank, TeamRank }

    /// <summary>
    /// Seconds before the first cup and between cups. CountMedals adds them up to wait for the
    /// whole row: .2 + .16 * 4 = .84.
    /// </summary>
    const float c_FirstCup = .2f, c_NextCup = .16f;
    const int c_FirstAwardedGrade = 3, c_TopCup = 3;

    public InGameSummaryCoinItem m_CoinItem;
    public InGameExpItem m_ExpItem;

    /// <summary>Makes the panel of the day's medals.</summary>
    public AssetBundlePrefab m_Container;
    public Button? m_ShareButton;

    /// <summary>An <see cref="InGameAnalysisItem"/> for each medal of the match.</summary>
    public SceneObject m_CupsLayout;

    /// <summary>A custom room has no awards, and neither has who only watches.</summary>
    public UIState<Award> m_AwardState;
    public Text m_Title;

    public UIState<Result> m_ResultState;

    /// <summary>Names the place in the wreath.</summary>
    public UIState<Caption> m_RankState;
    public UIState<Ranking> m_Buttons;

    public Text m_OfficialCompetitionCompositeScore, m_OfficialCompetitionRank, m_OfficialCompetitionRankScore, m_OfficialCompetitionPlayedCount;
    public SceneObject m_OfficialCompetitionRankScore_Obj, m_OfficialCompetitionPlayedCount_Obj;
    public UILinkButton m_OfficialCompetitionRankButton;

    /// <summary>They open the ranking of lengths.</summary>
    public List<UILinkButton> m_PlayRankButtons = [];
    public CommonHelpPopupUI m_CommonHelpPopupUI;

    [NonSerialized] public int[] m_Cups = new int[4];
    [NonSerialized] public bool m_CanShowShareButton;

    /// <summary>The next one to come up.</summary>
    [NonSerialized] public int m_Idx;

    static PlayerPublicInfo? Player => LocalPlayerDatabase.PlayerInfo?.publicInfo;

    public void Popup(UIPopup popup) => UILobby.Current?.Popup(popup);

    /// <summary>Explains the mode that was played.</summary>
    public void ShowModeRule() => ShowRule(GameRuntimeMP.Mode.Rule);
    public void ShowRule(int ruleId) => CommonHelpPopupUI.Show(m_CommonHelpPopupUI, ruleId, true, true, null);

    /// <summary>
    /// TryShowCups calls it when the cups are up. The button appears only if some cup reached
    /// c_TopCup and the match is neither a guild's nor in a custom room, with sharing enabled.
    /// </summary>
    public void TryShowShareButton()
    {
        if (!m_CanShowShareButton || GameRuntimeMP.UnionMatchMode || GameRuntimeMP.IsCustomRoom || !GameRuntimeMP.EnableShareInGame) return;
        m_ShareButton?.Owner.SetActive(true);
        SetShareInfo();
    }

    public void SetShareInfo() => SharePreviewInfo.OfMine(SharePreviewInfo.ShareType.Cups)?.SetCups(m_Cups);

    protected override void OnStart()
    {
        bool competition = GameRuntimeMP.IsOfficialCompetition, team = GameRuntimeMP.IsPlayWithTeam;
        m_ShareButton?.Owner.SetActive(false);
        MedalCurInfo[] medals = MatchOutcome.GameOver?.medalCurInfos ?? [];
        // Bounded by both arrays: with three medals the fourth slot stays 0, which means no cup,
        // and a fifth medal would be left out.
        for (int i = 0; i < m_Cups.Length && i < medals.Length; i++) m_Cups[i] = medals[i].cup;
        m_CanShowShareButton = Array.Exists(m_Cups, static cup => cup >= c_TopCup);
        // The order of the tests decides: a guild match shows as Guilds even if it is a
        // competition too, and a watcher in a custom room gets Watcher below, not Room.
        m_ResultState.State = GameRuntimeMP.UnionMatchMode ? Result.Guilds : competition ? Result.Competition : Result.Awards;
        m_AwardState.State = GameRuntimeMP.WitnessMode ? Award.Watcher : GameRuntimeMP.IsCustomRoom ? Award.Room : Award.Won;
        if (GameRuntimeMP.WitnessMode) m_Title.Value = Localization.WatchedPlayerRecord;
        ShowRewards(MatchOutcome.Rewards);
        m_RankState.State = GameRuntimeMP.RanksBy == MedalType.DestroyLength ? Caption.Heads : team ? Caption.Together : Caption.Alone;
        m_Buttons.State = competition ? Ranking.CompetitionRank : GameRuntimeMP.TeamMode ? Ranking.TeamRank : Ranking.PlayRank;
        if (competition) ShowCompetition();
        foreach (UILinkButton button in m_PlayRankButtons) button.Args = InGameSummaryRankUI_Bind.Ask(MedalType.FinalLength);
        // Repeats until TryShowCups cancels itself, so the calls of that method must in the end
        // reach its Cancel.
        this.Every(c_FirstCup, c_NextCup, TryShowCups);
        // Who has no season pass yet wonders what the medals are for.
        m_Container.Owner.SetActive(!GameRuntimeMP.IsCustomRoom && LocalDataCenter.IsModuleOpen(OpenModuleType.PTokenPanelNew));
        // It goes on when the player turns the page.
        if (m_Container.Owner.Active) UILobby.Current?.StartRoutine(CountMedals());
    }

    void ShowRewards(HttpResponseGameRewards? rewards)
    {
        if (rewards != null) m_CoinItem.SetRewardCoins(rewards.rewardCoins);
        // Without level data the item is hidden. With it, a missing new level or one of 0 is
        // replaced by the old, so SetInfo gets the same level as start and end.
        if (Player?.levelInfo is not { } before) m_ExpItem.Owner.SetActive(false);
        else m_ExpItem.SetInfo(before, rewards?.newLevelInfo is { level: > 0 } after ? after : before, rewards?.addExp ?? 0);
    }

    void ShowCompetition()
    {
        // A watcher gets null here, which hides both reward objects; the zeros written to their
        // texts below are then not seen.
        HttpResponseGameRewards? rewards = GameRuntimeMP.WitnessMode ? null : GameRuntimeMP.GameRewards;
        m_OfficialCompetitionCompositeScore.Value = NumberText.Of(GameRuntimeMP.GameOverSelfRank?.compositeScore ?? 0);
        m_OfficialCompetitionRank.Value = NumberText.Of(GameRuntimeMP.GameOverSelfRank?.compositeRank ?? 0);
        m_OfficialCompetitionRankScore_Obj.SetActive(rewards != null);
        m_OfficialCompetitionPlayedCount_Obj.SetActive(rewards != null);
        m_OfficialCompetitionRankScore.Value = NumberText.Of(rewards?.officialScore ?? 0);
        m_OfficialCompetitionPlayedCount.Value = NumberText.Of(rewards?.officialPlayedCount ?? 0);
        m_OfficialCompetitionRankButton.Args = InGameSummaryRankUI_Bind.Ask(MedalType.OfficialCompetitionSocre);
    }

    IEnumerator CountMedals()
    {
        yield return m_Container.LoadObject();
        yield return null;
        if (m_Container.GetObject()?.Get<InGameSummaryMedal>() is not { } panel) yield break;
        if (Player?.grade == c_FirstAwardedGrade) yield break;
        // The cups come up first.
        yield return Wait.Seconds(c_FirstCup + c_NextCup * m_Cups.Length);
        yield return panel.ProcessProgress(m_Cups);
    }

    /// <summary>
    /// Slots without a cup are passed over within one call, so they cost no waiting. With cups [0,
    /// 2, 0, 1] the first call shows slot 1 and leaves m_Idx at 2; the second shows slot 3, m_Idx
    /// becomes 4, the repeating stops and the share button is tried. With no cups at all the first
    /// call already ends it.
    /// </summary>
    void TryShowCups()
    {
        while (m_Idx < m_Cups.Length && m_Cups[m_Idx] == 0) m_Idx++;
        // The layout's children must stand in the order of the medals, as one index picks both.
        if (m_Idx < m_Cups.Length && m_Idx < m_CupsLayout.Children.Count)
            m_CupsLayout.Children[m_Idx].GetBelow<InGameAnalysisItem>(inactiveToo: true)?.ShowCup();
        if (++m_Idx < m_Cups.Length) return;
        this.Cancel(TryShowCups);
        TryShowShareButton();
    }
}
