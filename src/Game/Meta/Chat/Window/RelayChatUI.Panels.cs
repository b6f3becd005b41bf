/*
 * Opens and closes the three panels through Show, which switches on the panel it is given and the
 * others off; null closes them all. The buttons go through Toggle, so a second click closes what
 * the first opened. Channels and emotions are filled on opening, the emotions only if their tab is
 * selected. An emoji is given the current view's input field to work with, while an emotion is
 * sent at once as a custom chat.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

// What opens over the lines, one at a time: the bubbles, the channels, and emoji and emotions.
public partial class RelayChatUI
{
    const int c_EmotionTab = 1;

    public SceneObject m_BubblePanel, m_ChannelPanel, m_ChannelContent, m_EmojiPanel, m_EmojiContent;
    public ChannelItem m_ChannelItem;
    public EmojiItem m_EmojiItem;
    public UIDataScrollView m_EmotionPanel;

    /// <summary>Emoji, emotions.</summary>
    public UITabPage m_EmotionTab;

    /// <summary>The emotions that are offered now: those that the player has first.</summary>
    public static IEnumerable<EmotionInfo> Emotions => LocalResources.EmotionTable
        .Where(static row => row.OpenTime == -1 || row.OpenTime >= 0 && row.OpenTime < UtcTimeStamp.Now)
        .OrderByDescending(static row => IsOwnedEmotion(row.Id)).ThenBy(static row => row.Id);

    public void OnClickSelectBubble() => Toggle(m_BubblePanel);

    public void OnClickSelectChannel()
    {
        Toggle(m_ChannelPanel);
        // Comes after the toggle because it fills the list only if the panel is now open.
        UpdateChangeChancelPanel();
    }

    public void OnClickSelectEmoji()
    {
        Toggle(m_EmojiPanel);
        // A click that closed the panel must not mark new emotions as seen.
        if (!m_EmojiPanel.ActiveSelf) return;
        if (HasNew(ModuleType.NEW_EMOTION))
        {
            m_EmotionTab.SetSelectedTabIndex(c_EmotionTab);
            // The status is cleared in the last callback, so the mark stays until the red point
            // info has been fetched and set.
            LocalDataCenter.RefreshRedPointModuleInfo(ModuleType.NEW_EMOTION, 0, static answer => LocalDataCenter.SetRedPointModuleInfo(
                ModuleType.NEW_EMOTION, 0, answer.items ?? [], static () => ModuleStatusTip.Inst?.ClearStatus(ModuleType.NEW_EMOTION, 0)));
        }
        // Must follow the choice of tab above, since it fills nothing unless the emotions are
        // selected.
        InitEmotion();
    }

    public void InitEmotion()
    {
        if (m_EmotionTab.GetSelectedTabIndex() == c_EmotionTab)
            m_EmotionPanel.SetItems(CommonDataCollection.Rows(Emotions, row => CommonDataCollection.Of("itemid", row.Id).With("eventTarget", this)));
    }

    public void OnEmotionClick(int id)
    {
        CurrentView.SendCustomChat(ConversationMessageData.Mine(new CustomChat { chatType = ChatType.EMOTION, parameter = [id] }.ToMessageText()));
        // In a channel tab the bar may still be resting, and then the emotion isn't sent; the
        // panel closes all the same.
        ClosePanels();
    }

    public void ClosePanels() => Show(null);

    void Toggle(SceneObject panel) => Show(panel.ActiveSelf ? null : panel);

    void Show(SceneObject? panel)
    {
        foreach (SceneObject each in (ReadOnlySpan<SceneObject>)[m_BubblePanel, m_ChannelPanel, m_EmojiPanel]) each.SetActive(each == panel);
        TipsPanelShow(panel == null);
    }

    /// <summary>What sparkles on heads and bubbles rests while a panel is open.</summary>
    static void TipsPanelShow(bool show)
    {
        ShowVipInfo.OnNoticeHeadBoxShowChanged?.Invoke(show);
        BubbleImageCtrl.OnNoticeBubbleShowChanged?.Invoke(show);
        DressLevelItemUI.OnNoticeDressLevelShowChanged.Raise(show);
    }

    /// <summary>
    /// The field is passed as a function because the current view, and with it the field, changes
    /// with the tab.
    /// </summary>
    void InitEmojiPanel() => m_EmojiContent.Fill(m_EmojiItem, EmojiText.Tokens, (item, token) =>
        item.SetData(token, () => CurrentView.m_InputPane.m_InputField));

    void UpdateChangeChancelPanel()
    {
        if (m_ChannelPanel.ActiveSelf) m_ChannelContent.Fill(m_ChannelItem, ChatChannelInfos?.servers, static (item, channel) => item.SetData(channel));
    }
}
