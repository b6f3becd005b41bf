/*
 * Gives each round that has come a tab with its ranking, and lets the player bet from a guild's
 * row. ShowRounds hides the tabs of later rounds and runs again whenever the contest changes.
 * GambleRankItemTemplate chooses what a row's button offers, and a click goes through the bracket
 * on the current page to the betting window of the guild's group.
 */
using GameMessages;
using LightUI;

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
        ShowRounds();
        Opening.ListenToContest(ShowRounds);
        // Needs ShowRounds to have run, since it takes the first tab left active. If there is
        // none, the last page is chosen.
        m_TabPage.SetSelectedTabIndex(m_TabPage.FindActiveTabIndex(0) is >= 0 and var latest ? latest : m_Pages.Count - 1);
    }

    void ShowRounds()
    {
        // Tabs and pages are paired by position, so both lists must be in the same order.
        foreach ((UITabButton tab, UnionMatchGambleRank page) in m_TabPage.m_Buttons.Zip(m_Pages))
            tab.Owner.SetActive(UnionMatchTypeManager.HasCome(page.m_MatchType));
    }
}

/// <summary>Binds a guild's row, with the button that bets on it.</summary>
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
        // The rank arrives as an index from 0 and is shown from 1.
        m_Guild.SetInfo(guild.info, args.Get<int>("rank") + 1, guild.amount, 0);
        m_ButtonState.m_Widget.Owner.SetActive(round == UnionMatchTypeManager.GetMatchType() && !UnionMatchTypeManager.IsMatching());
        // Backed is tested first, so a guild the player has bet on shows it even when no bets are
        // left. Closed is what remains.
        m_ButtonState.State = UnionMatchTypeManager.IsUnionSupported(round, guild.info.unionID) ? Offer.Backed
            : UnionMatchTypeManager.CanSupportUnion(round, guild.info.unionID) && UnionMatchGambleUI.HasBetsLeft ? Offer.Button : Offer.Closed;
    }

    public void OnClickGamble()
    {
        // A row may have been drawn before the matches began, so the time is checked again on the
        // click.
        if (UnionMatchTypeManager.IsMatching()) UILobby.Current?.ShowTips(Localization.UnionMatchING2);
        else if (UILobby.Current?.CurrentPage()?.Owner is { } page)
            (page.Get<KnockoutBracket>() ?? page.Get<UnionMatchUI>()?.m_knockoutUI)?.Gamble(m_Guild.UnionInfo?.unionID ?? 0);
    }
}
