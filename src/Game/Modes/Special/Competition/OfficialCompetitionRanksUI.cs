/*
 * Lets the player pick an edition and fits the tabs to its mode. InitUI runs once the public info
 * is there; it loads the editions, fills the dropdown and prepares the rank views. Each later
 * choice sets the tabs again and clears the views' items, which belong to the edition before.
 */
using GameMessages;

namespace Game;

/// <summary>The ranks of any edition: by points, and where it was free play also by each of its figures.</summary>
public class OfficialCompetitionRanksUI : UIEventListener, IExample
{
    public UITabButton m_ScoreButton;

    /// <summary>Kills, length, destroyed and eaten.</summary>
    public SceneObject[] m_FigureButtons;
    public UITabPage m_Tabs;

    /// <summary>The latest edition first.</summary>
    public Dropdown m_Dropdown;
    public RankPageViewUI[] m_RankPageViewUIs;

    OfficialCompetitionGameData[] m_GameData = [];

    string IExample.Event => $"{OpenModuleType.OfficialCompetition}";

    /// <summary>
    /// The options run backwards through m_GameData: of 5 editions, option 0 is index 4 and option
    /// 4 is index 0. Before the answer the index is negative, which gives null.
    /// </summary>
    GamePlayMode? SelectedMode => m_GameData.ElementAtOrDefault(m_GameData.Length - m_Dropdown.Value - 1)?.playMode;

    public override void OnEnterUI(int param)
    {
        ShowTabs();
        if (LocalPlayerDatabase.OfficialCompetitionPublicInfo != null) InitUI();
        else LocalPlayerDatabase.RefreshOfficialCompetitionPublicInfo(Opening.Guard(InitUI));
    }

    public void OnDropDownChange()
    {
        ShowTabs();
        foreach (RankPageViewUI view in m_RankPageViewUIs) view.ClearItems();
    }

    void InitUI() => Opening.Send(new HttpRequestOfficialCompetitionGameData(), answer =>
    {
        m_GameData = answer.gameData ?? [];
        // Numbered before the reversal, so the oldest edition stays number 1.
        m_Dropdown.SetOptions(m_GameData.Select(static (game, i) =>
            $"{StringUtility.Format(Localization.MatchFormat, i + 1)}({OfficialCompetitionUI.GetGameName(game.playMode, game.teamMode)})").Reverse());
        m_Dropdown.SetSilently(0);
        foreach (RankPageViewUI view in m_RankPageViewUIs) view.InitView();
        ShowTabs();
    });

    void ShowTabs()
    {
        // Goes back to the points before the figure buttons are hidden, or a tab without a button
        // could stay selected.
        if (SelectedMode == GamePlayMode.BATTLEROYALE) m_Tabs.OnTabButtonClicked(m_ScoreButton);
        foreach (SceneObject button in m_FigureButtons) button.SetActive(SelectedMode == GamePlayMode.SINGLE);
    }
}
