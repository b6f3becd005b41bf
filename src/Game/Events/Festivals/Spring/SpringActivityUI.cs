/*
 * Shows the collected words against what each set needs, and claims rewards for whole sets or for
 * the day. OnEnabled subscribes first, draws what LocalPlayerDatabase already holds, then asks for
 * fresh data, and UpdateStatus redraws on each change event. Both claims hand over Refresh as a
 * callback, so the click handlers never redraw anything themselves. Whether m_WordRows has entries
 * decides which of the two pages this is.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Both pages of the collecting of words: the one that exchanges whole sets, and the daily one, which has no sets.</summary>
public class SpringActivityUI : Component, IExample
{
    public enum Exchange { Complete, Lacking }
    public enum Daily { Open, Collected }

    /// <summary>A set of words with its reward, and its button: it can be exchanged, or not.</summary>
    [Serializable]
    public class ItemRow
    {
        public List<SpringActivityItem> items = [];
        public DropItemUI reward;
        public UIState<Exchange> button;
    }

    public Text m_Date;
    public List<ItemRow> m_WordRows = [];
    public SceneObject? m_DailyRewardContainer;
    public DropItemUI? m_DailyRewardTemplate;

    public UIState<Daily>? m_DailyButton;

    /// <summary>Sets count from 1; the button of one that isn't complete passes 0.</summary>
    public void OnExchangeWordsClicked(int setID)
    {
        // Set 1 reads index 0. A number below 1, one past the end and missing info all end in the
        // tip, and no request is sent.
        if (setID < 1 || SpringActivityInfo?.wordsRewards?.ElementAtOrDefault(setID - 1) is not { } reward)
            UILobby.Current?.ShowTips(Localization.TipsSpringWordsNotEnough);
        else this.WhileShown().Claim(new HttpRequestSpringExchangeWords { id = setID }, _ => [reward], Refresh);
    }

    public void OnCollectDailyClicked(bool collect)
    {
        // The reward shown comes from the info held at the click, not from the answer.
        if (!collect) UILobby.Current?.ShowTips(Localization.TipsSpringDailyRewardCollected);
        else if (SpringActivityInfo is { } info) this.WhileShown().Claim(new HttpRequestSpringDailyRewards(), _ => info.dailyRewards, Refresh);
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnSpringActivityInfoChanged, UpdateStatus);
        this.WhileShown().Listen(ref OverDayChecker.OnOverDay, Refresh);
        UpdateStatus();
        Refresh();
    }

    static void Refresh() => RefreshSpringActivityInfo();

    void UpdateStatus()
    {
        if (SpringActivityInfo is not { } info) return;
        // Must come before the slots are drawn, because Draw reads the names and icons that this
        // call writes into the item table.
        SpringActivityUtility.RefreshWords();
        if (SpringActivityUtility.IsReplaced) Owner.Get<SpringActivityResourceReplacer>()!.ReplaceRes();
        m_Date.Value = (Settings?.collectActivityTime).Days();
        // The first set alone decides the mark of the exchange page; a page without rows reports
        // the daily reward instead.
        if (m_WordRows is [var first, ..])
            ModuleStatusTip.Inst?.SetValue(ModuleType.POINT_COLLECT_WORD, SpringActivityUtility.CanExchangeAllWords(first.items) ? 1 : 0, 0);
        else ModuleStatusTip.Inst?.SetValue(ModuleType.DAILY_COLLECT_WORD, SpringActivityUtility.CanCollectDailyRewards() ? 1 : 0, 0);

        foreach ((int i, ItemRow row) in m_WordRows.Index())
        {
            row.items.ForEach(static slot => slot.Draw());
            row.button.State = SpringActivityUtility.CanExchangeAllWords(row.items) ? Exchange.Complete : Exchange.Lacking;
            // Rows and rewards are matched by position, so the order of m_WordRows has to be that
            // of wordsRewards, which OnExchangeWordsClicked also indexes.
            if (info.wordsRewards?.ElementAtOrDefault(i) is { } reward) row.reward.SetInfo(reward.itemID, reward.itemCount);
        }
        m_DailyButton?.State = info.isReceive ? Daily.Collected : Daily.Open;
        if (m_DailyRewardTemplate != null) m_DailyRewardContainer?.Fill(m_DailyRewardTemplate, info.dailyRewards);
    }

    IEnumerable<ExampleState> IExample.States => [new("replaced", static () => { }, "SpringActivity:2")];
}
