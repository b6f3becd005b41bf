/*
 * Shows a player's battle royale figures and ability chart, and compares them with the visitor's
 * own. RequestRoyaleInfos refreshes the own figures first, then asks for the other player's unless
 * the space is the own one. RefreshView keeps the result, fills in what does not depend on the
 * mode and ends in OnChoiceChanged, which draws the cells and charts for the chosen mode from the
 * figures already held.
 */
using System.Globalization;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A player's figures of the battle royale, in teams or alone, with a chart of five abilities. A visitor can lay the own ones over them.</summary>
public class MySpaceMessPage : MySpaceTabPage
{
    public BRGradeItem m_BRGradeItem, m_HistoryBRGradeItem;
    public Text m_RankTxt, m_TeamWinProbability, m_SingleWinProbability, m_TeamWinCount, m_SingleWinCount;
    public List<MySpaceMessCupItem> m_CupItems;

    /// <summary>Compares with the own figures.</summary>
    public Toggle m_Toggle;

    /// <summary>In teams, alone.</summary>
    public Dropdown m_Dropdown;
    public RadarChart m_FiveDimensionalGraph, m_MyFiveDimensionalGraph;

    /// <summary>The labels of the chart, which explain themselves.</summary>
    public List<UITipsDialogController> m_Axes;

    /// <summary>Tells how many matches the chart still needs.</summary>
    public Text m_ReachingConditions;

    /// <summary>Hidden until the figures are there.</summary>
    public SceneObject m_Root;

    /// <summary>
    /// The figures of the player shown, kept so that a change of mode or comparison needs no new
    /// request.
    /// </summary>
    HttpResponseSpaceRoyaleInfos? m_RoyaleInfos;

    /// <summary>Null for the figures that only teams have.</summary>
    public static string?[] Figures(HttpResponseSpaceRoyaleInfos of, bool team) => team
        ? [Average(of.teamRoyalePickingSkills), $"{of.teamRoyaleHitSkillsProbability}%", $"{of.teamRoyaleMvp}",
            Average(of.teamRoyaleKill), Average(of.teamRoyaleRank), Average(of.teamRoyaleRescue)]
        : [Average(of.singleRoyalePickingSkills), $"{of.singleRoyaleHitSkillsProbability}%", null, Average(of.singleRoyaleKill),
            Average(of.singleRoyaleRank), null];

    /// <summary>An ability of 0 keeps a speck, so that the others still make a shape; without any there is none.</summary>
    public static float[] Shares(int[] percents) =>
        Array.ConvertAll(percents, percent => Array.Exists(percents, static other => other > 0) ? Math.Max(percent / 100f, .005f) : 0);

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        m_Root.SetActive(false);
        // Set silently, because the figures held at this point are still those from before the
        // request.
        m_Toggle.SetSilently(false);
        m_Dropdown.SetSilently(0);
        this.DrawSoon(RequestRoyaleInfos);
    }

    public void OnChoiceChanged()
    {
        // The own figures are needed even without a comparison, as their chart is filled below in
        // either case. Until both are there the call does nothing.
        if (m_RoyaleInfos is not { } shown || MyRoyaleDataInfos is not { } mine) return;
        // The first entry of the dropdown is teams. In the own space nothing is compared, whatever
        // the toggle says.
        bool team = m_Dropdown.Value == 0, contrasting = m_Toggle.IsOn && !IsMine;
        string?[] figures = Figures(shown, team), own = Figures(mine, team);
        // Figures returns six entries in the order of the cells, so there must be no more than six
        // cells. For a player alone the entries 2 and 5 are null, which hides those cells.
        foreach ((int i, MySpaceMessCupItem cell) in m_CupItems.Index()) cell.Show(figures[i], contrasting ? own[i] : null);

        int[] abilities = Abilities(shown, team);
        // Axes and Abilities keep the same order, so one index picks the label, value and tips of
        // an axis.
        foreach ((int i, (string label, string tips)) in Axes(team).Index())
        {
            m_Axes[i].Owner.GetBelow<Text>()?.Value = StringUtility.Format(label, abilities[i]);
            m_Axes[i].SetTips(tips, "");
        }
        // Abilities of 0, 40, 80, 20 and 100 become .005, .4, .8, .2 and 1, while five zeros stay
        // zeros.
        m_FiveDimensionalGraph.Values = Shares(abilities);
        m_MyFiveDimensionalGraph.Values = Shares(Abilities(mine, team));
        m_MyFiveDimensionalGraph.Owner.SetActive(contrasting);

        int missing = team ? shown.teamReachingConditions : shown.singleReachingConditions;
        // The parent of the text is switched, so whatever surrounds the text goes with it when no
        // matches are missing.
        m_ReachingConditions.Owner.Parent!.SetActive(missing > 0);
        m_ReachingConditions.Value = StringUtility.Format(Localization.reachingConditions, missing);
    }

    protected override void OnEnabled() => this.DrawSoon(RequestRoyaleInfos);

    void RequestRoyaleInfos()
    {
        UIScope scope = this.RenewScope();
        // The second request goes out only from the first one's callback, so that RefreshView
        // finds the own figures to compare with.
        RefreshRoyaleDataInfos(scope.Guard(() =>
        {
            if (IsMine) RefreshView(MyRoyaleDataInfos!);
            else scope.Send(new HttpRequesSpaceRoyaleInfos { reqRoleID = PlayerID }, RefreshView);
        }), static () => Debugger.LogWarning("HttpRequesSpaceRoyaleInfos (31103) Error"));
    }

    void RefreshView(HttpResponseSpaceRoyaleInfos shown)
    {
        m_RoyaleInfos = shown;
        m_Root.SetActive(true);
        m_Toggle.Owner.SetActive(!IsMine);
        m_BRGradeItem.SetInfo(shown.battleRoyaleScores);
        m_HistoryBRGradeItem.SetInfo(shown.historyBattleRoyaleScores);
        m_RankTxt.Value = shown.rankNum < 1 ? Localization.NotInRank : $"{shown.rankNum}";
        (m_TeamWinCount.Value, m_TeamWinProbability.Value) = ($"{shown.teamRoyaleWinCount}", $"{shown.teamRoyaleWinProbability}%");
        (m_SingleWinCount.Value, m_SingleWinProbability.Value) = ($"{shown.singleRoyaleWinCount}", $"{shown.singleRoyaleWinProbability}%");
        OnChoiceChanged();
    }

    static int[] Abilities(HttpResponseSpaceRoyaleInfos of, bool team) => team
        ? [of.teamValue1, of.teamValue2, of.teamValue3, of.teamValue4, of.teamValue5]
        : [of.singleValue1, of.singleValue2, of.singleValue3, of.singleValue4, of.singleValue5];

    /// <summary>
    /// Only the first axis has other texts for teams than for a player alone; the remaining four
    /// are shared.
    /// </summary>
    static (string Label, string Tips)[] Axes(bool team) =>
    [
        team ? (Localization.FiveDimensionalItem1, Localization.FiveDimensional1) : (Localization.FiveDimensionalItem6, Localization.FiveDimensional6),
        (Localization.FiveDimensionalItem2, Localization.FiveDimensional2), (Localization.FiveDimensionalItem3, Localization.FiveDimensional3),
        (Localization.FiveDimensionalItem4, Localization.FiveDimensional4), (Localization.FiveDimensionalItem5, Localization.FiveDimensional5),
    ];

    /// <summary>The servers count these in hundredths.</summary>
    static string Average(int hundredths) => (hundredths / 100f).ToString(CultureInfo.InvariantCulture);
}
