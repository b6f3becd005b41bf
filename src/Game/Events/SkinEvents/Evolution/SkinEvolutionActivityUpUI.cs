/*
 * Runs the page of the skin evolution event: which tabs show, their red points and titles, and the
 * heading. OnEnterUI keeps the tab that was asked for, draws from the record at hand and requests
 * a new one; each change of record or tab then schedules RefreshUI. The static ShowAward and
 * JumpToEvolution serve the tabs, which call them after a claim or to send the player to the
 * wardrobe.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>In the order of the tabs.</summary>
public enum SkinEvolutionActivityType { Home, MyAward, ServerAward, DiamondGift, RMBGift, RMBDraw, LuckyToy }

/// <summary>The event around evolving the skins of one family.</summary>
[PerLogin]
public partial class SkinEvolutionActivityUpUI : EventHub, IExample
{
    const int c_MostInPopup = 6;

    public Text m_HeadingText;

    /// <summary>The tab that was asked for, until a record has come to choose by.</summary>
    int? m_ForceJump;

    public static void ShowAward(ItemInfo[]? items)
    {
        RefreshAssetsInfo();
        RefreshSkinEvolutionActivityInfo();
        if (items is { Length: > 0 }) ShowItems(items, items.Length > c_MostInPopup, null);
    }

    /// <summary>Opens the wardrobe on the last of the family's skins that can still evolve.</summary>
    public static void JumpToEvolution()
    {
        // Only owned skins with an expiredTimeStamp of -1 qualify. If none of them is below its
        // highest level, the result is 0 and no skin is preset; the tip appears only when the
        // player has no such skin at all, not when all are fully evolved.
        int target = ThemeSkins.LastOrDefault(static id => Owned(id) is { expiredTimeStamp: -1 } skin && skin.level < EvolutionData.GetSkinMaxLevel(id));
        if (target > 0) GarderobeUI.m_ForceJumpToSkin = target;
        else if (!Array.Exists(ThemeSkins, static id => Owned(id) is { expiredTimeStamp: -1 })) UILobby.Current?.ShowTips($"先拥有一款{First(SkinEvolutionActivityType.Home).Param1}，进化才算数");
        GarderobeUI.JumpToPage(GarderobeTabIndex.Evolution, 0);
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Garderobe);
    }

    public override void OnEnterUI(int param)
    {
        m_ForceJump = param;
        Opening.Listen(ref OnSkinEvolutionActivityChanged, TryRefreshUI);
        Opening.Listen(Tabs.OnTabChanged, TryRefreshUI);
        TryRefreshUI();
        RefreshSkinEvolutionActivityInfo();
        ReportClickEvent("55");
    }

    public override void OnComeBackUI() => RefreshSkinEvolutionActivityInfo();

    void TryRefreshUI() => this.DrawSoon(RefreshUI);

    void RefreshUI()
    {
        if (SkinEvolutionActivity is not { } record) return;
        (bool Runs, bool Waits)[] tabs =
        [
            (true, false),
            (IsDuringActivity(record.myAwardInfo?.time), NeedShowMyAwardRedPoint()),
            (IsDuringActivity(record.serverAwardInfo?.time), NeedShowServerAwardRedPoint()),
            (IsDuringActivity(record.diamondGift?.time), NeedShowDiamondGiftRedPoint()),
            (IsDuringActivity(record.rmbGift?.time), NeedShowRMBGiftRedPoint()),
            (record.drawInfo?.draw6_SkinIDAry != null && IsDuringActivity(record.drawInfo.time), false),
            (IsDuringActivity(record.luckyToryInfo), false),
        ];
        // The index is tab number and SkinEvolutionActivityType at once, so the array above must
        // keep the order of both.
        for (int i = 0; i < tabs.Length; i++) ShowTab(i, tabs[i].Runs, tabs[i].Waits, First((SkinEvolutionActivityType)i).Title);
        if (m_ForceJump is { } asked)
        {
            // Cleared on first use, so that later redraws don't pull the player away from a tab
            // chosen since.
            m_ForceJump = null;
            // Only tabs 1 to 4 can be asked for, and only while they run. Otherwise the first tab
            // that both runs and has a red point is taken; with none, IndexOf gives -1 and the
            // page stays where it is. Asked for 2 after its end, with something waiting only on 3,
            // it opens 3.
            int tab = asked is >= 1 and <= 4 && tabs[asked].Runs ? asked : Array.IndexOf(tabs, (true, true));
            if (tab >= 0) JumpPage(tab);
        }
        // Has to come before the heading, which is read from whichever tab is selected afterwards.
        LeaveEndedTab();
        m_HeadingText.Value = First((SkinEvolutionActivityType)Tabs.GetSelectedTabIndex()).Heading;
        OnRedPointChanged.Raise();
    }

    IEnumerable<ExampleState> IExample.States =>
        Enum.GetValues<SkinEvolutionActivityType>().Select(tab => TabExample(tab.ToString().ToLowerInvariant(), (int)tab));
}
