/*
 * Fills a chat row for news without a sender: UpdateUI sets the text and derives the module to
 * open from the custom chat's type, and OpenModule later uses that choice.
 */
using GameMessages;

namespace Game;

/// <summary>News without a sender. Some of it leads to where it happened.</summary>
public class RelayChatSystemMessageItem : RelayChatMessageItem
{
    public Button m_Button;
    public SceneObject m_Arrow;

    OpenModuleType m_type;

    public void OpenModule() => JumpModuleManager.GoFromLobby(() => JumpModuleManager.Inst?.JumpModule(m_type));

    protected override void UpdateUI()
    {
        CustomChat? chat = m_MessageData.ToCustomChat();
        message?.Value = StringUtility.NoBreakingSpaceString(chat == null ? m_MessageData.text : ChatNews.OfSystem(m_MessageData, chat));
        // A message with no custom chat also lands in the default arm, so a reused row loses its
        // old target.
        m_type = chat?.chatType switch
        {
            ChatType.TURNTABLE_AWARD => OpenModuleType.Carnival,
            ChatType.UNION_MATCH => OpenModuleType.UnionMatch,
            _ => OpenModuleType.NoneType,
        };
        m_Button.Enabled = m_type != OpenModuleType.NoneType;
        m_Arrow.SetActive(m_Button.Enabled);
    }
}
