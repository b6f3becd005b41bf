using System.Globalization;
using GameMessages;

namespace Game;

/// <summary>What a player has collected: the dress value with its ranks, and a tab each for skins, pendants and clothes.</summary>
public class MySpaceDress : MySpaceTabPage
{
    /// <summary>The tabs stand in the order of the kinds of dress value, which count from 1.</summary>
    public UITabPage m_UITabPage;
    public List<MySpaceTabPage> m_Pages;
    public Text m_CharmValue, m_ModeCharmValueLabel, m_ModeCharmValue, m_RankValue, m_LocalRankValue;

    /// <summary>Names the region of the local rank.</summary>
    public Text m_RankName;
    public DressLevelItemUI m_DressLevelItemUI;

    string? m_LabelEnd;

    public override void UseOtherPlayerInfo(uint id, HttpResponsePlayerInfo? info)
    {
        base.UseOtherPlayerInfo(id, info);
        foreach (MySpaceTabPage page in m_Pages) page.UseOtherPlayerInfo(id, info);
        if (ShownInfo is not { publicInfo: { } player } shown) return;
        RemoteIPRegion.SetRegionText(m_RankName, player.ip, player.area, Localization.RankNum + ":");
        m_LocalRankValue.Value = Rank(shown.charmLocalRank);
        m_RankValue.Value = Rank(LocalDataCenter.GetParam(player, PublicParamType.DressRank));
        m_CharmValue.Value = Grouped(shown.charmValue);
        m_DressLevelItemUI.SetLevel(Math.Max(1, LocalDataCenter.GetParam(player, PublicParamType.DressLevel)));
        m_UITabPage.SetSelectedTabIndex(0);
        OnTabChanged();
    }

    public void OnTabChanged()
    {
        m_LabelEnd ??= m_ModeCharmValueLabel.Value;
        int tab = Math.Max(0, m_UITabPage.GetSelectedTabIndex());
        m_ModeCharmValueLabel.Value = m_UITabPage.m_Buttons[tab].m_TextNormal?.Value.Replace(" ", "") + m_LabelEnd;
        DressLevelGuidesUI.GenCharmModel(tab + 1, out int onSale, out int offSale, out _, out _, ShownInfo);
        m_ModeCharmValue.Value = Grouped(onSale + offSale);
    }

    static string Grouped(int number) => number.ToString("N0", CultureInfo.InvariantCulture);
    static string Rank(int rank) => rank < 1 ? Localization.NotInRank : Grouped(rank);
}
