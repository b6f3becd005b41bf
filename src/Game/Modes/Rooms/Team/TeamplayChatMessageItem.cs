/*
 * Fills one reusable chat line with its writer's name, text and bubble, and tells the caller
 * through Create's result whether there was anything to show.
 */
using GameMessages;

namespace Game;

/// <summary>A line of a room's chat, in its writer's bubble.</summary>
public sealed class TeamplayChatMessageItem : Component
{
    public Text m_UserName, m_Message;
    public BlueDiamondIcon? m_BlueDiamondIcon;
    public BubbleImageCtrl? m_Bubble;

    /// <summary>False for an empty message.</summary>
    public bool Create(string userName, string? message, uint roleID, int bubbleID, PlayerPublicInfo? info)
    {
        // Returns before anything is changed; the chat frame then puts the line back into its
        // pool.
        if (string.IsNullOrEmpty(message)) return false;
        (m_UserName.Value, m_Message.Value) = (userName, message.Trim().ReplaceLineEndings(" "));
        m_BlueDiamondIcon?.SetRoleID(roleID);
        m_UserName.Owner.Get<ShowVipInfo>()?.SetHeadInfo(roleID, info);
        if (m_Bubble == null) return true;
        // An unknown bubble number falls back to entry 0, which also gives the text its colour.
        BubbleBoxInfo bubble = LocalResources.BubbleBoxTable.Find(bubbleID) ?? LocalResources.BubbleBoxTable.Get(0);
        m_Bubble.SetInfo(bubble);
        m_Message.Color = bubble.Color;
        return true;
    }
}
