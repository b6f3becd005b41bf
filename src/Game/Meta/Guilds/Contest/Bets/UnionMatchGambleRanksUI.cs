using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Who is backed most, in each round that has come. The latest stands first.</summary>
public class UnionMatchGambleRanksUI : UIEventListener, IExample
{
    public UITabPage m_TabPage;
    public List<UnionMatchGambleRank> m_Pages;

    string IExample.Event => "UnionMatch:4";

    public override void OnEnterUI(int param)
    {
        UnionMatchTypeManager.RefreshMatchInfo();
        foreach ((UITabButton tab, UnionMatchGambleRank page) in m_TabPage.m_Buttons.Zip(m_Pages))
            tab.Owner.SetActive(UnionMatchTypeManager.HasCome(page.m_MatchType));
        m_TabPage.SetSelectedTabIndex(m_TabPage.FindActiveTabIndex(0) is >= 0 and var latest ? latest : m_Pages.Count - 1);
    }
}

/// <summary>The guilds of one round by their backing, above the player's own bets.</summary>
public class UnionMatchGambleRank : Component
{
    public UnionMatchType m_MatchType;
    public SceneObject m_Records, m_NoBets;
    public Text m_RecordItem;
    public UIDataScrollView m_DataScrollViewTop;

    public static void RefreshGambleRecord() => GameHttpManager.Inst?.Send(new HttpRequestUnionMatchGambleRecord(), static answer =>
    {
        UnionMatchGambleRecords = answer;
        OnUnionMatchGambleRecordChanged.Raise();
    });

    public static string Describe(UnionMatchGambleRecord bet)
    {
        (string? round, int win) = (LocalResources.GetUnionMatchInfo((UnionMatchType)bet.type)?.Name, UnionMatchGambleUI.Winnings(bet.amount, bet.odds));
        return bet.result switch
        {
            0 or 1 => Localization.UnionMatchSupport + StringUtility.Format(Localization.UnionMatchSupportTeam, bet.name, round) + "  "
                + StringUtility.Format(Localization.UnionMatchSupportResult, bet.amount, win) + ","
                    + (bet.result == 0 ? Localization.UnionMatchNotBegin : Localization.UnionMatchING2),
            2 => StringUtility.Format(Localization.UnionMatchGambleWin, bet.name, round, win),
            3 => StringUtility.Format(Localization.UnionMatchGambleLose, bet.name, round),
            _ => "",
        };
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnUnionMatchGambleRecordChanged, SetGambleRecord);
        if (UnionMatchGambleRecords == null) RefreshGambleRecord();
        else SetGambleRecord();
    }

    /// <summary>The rows' buttons depend on the bets, so they are drawn again too.</summary>
    void SetGambleRecord()
    {
        List<UnionMatchGambleRecord> bets = UnionMatchTypeManager.GetGambleRecords(m_MatchType);
        // The first round has no page of its own, and is over when this one opens.
        if (m_MatchType == UnionMatchType.Knockout27In9) bets.AddRange(UnionMatchTypeManager.GetGambleRecords(UnionMatchType.Knockout81In27));
        m_NoBets.SetActive(m_Records.Fill(m_RecordItem, bets, static (line, bet) => line.Value = Describe(bet)).Count == 0);
        this.RenewScope().Send(new HttpRequestUnionMatchGambleRank { matchType = (int)m_MatchType }, answer =>
            m_DataScrollViewTop.SetItems(CommonDataCollection.Rows(
            (answer.gambleInfos ?? []).Index(), each =>
                CommonDataCollection.Of("guild", each.Item).With("rank", each.Index).With("matchType", (int)m_MatchType))));
    }
}

/// <summary>A binder.</summary>
public class GambleRankItemTemplate
{
    public UIDataBinder m_Host;
    public UnionMatchUnionInfoItem m_Guild;
    public Button m_Button;

    public UIState<Offer> m_ButtonState;

    public enum Offer { Button, Backed, Closed }

    public void Bind(CommonDataCollection args)
    {
        (UnionMatchGambleInfo guild, var round) = (args.Get<UnionMatchGambleInfo>("guild"), (UnionMatchType)args.Get<int>("matchType"));
        m_Host.EventProxy(m_Button, nameof(OnClickGamble));
        m_Guild.SetInfo(guild.info, args.Get<int>("rank") + 1, guild.amount, 0);
        m_ButtonState.m_Widget.Owner.SetActive(round == UnionMatchTypeManager.GetMatchType() && !UnionMatchTypeManager.IsMatching());
        m_ButtonState.State = UnionMatchTypeManager.IsUnionSupported(round, guild.info.unionID) ? Offer.Backed
            : UnionMatchTypeManager.CanSupportUnion(round, guild.info.unionID) && UnionMatchGambleUI.HasBetsLeft ? Offer.Button : Offer.Closed;
    }

    public void OnClickGamble()
    {
        if (UnionMatchTypeManager.IsMatching()) UILobby.Current?.ShowTips(Localization.UnionMatchING2);
        else if (UILobby.Current?.CurrentPage()?.Owner is { } page)
            (page.Get<KnockoutBracket>() ?? page.Get<UnionMatchUI>()?.m_knockoutUI)?.Gamble(m_Guild.UnionInfo?.unionID ?? 0);
    }
}
