using LightUI;

namespace Game;

/// <summary>A row of the chat's list. It makes the look that its message needs when it first needs it, and keeps it for later ones.</summary>
public class RelayChatUIPublicMessageItem : Component
{
    /// <summary>All rows together make one look a frame, so that opening a conversation stalls none.</summary>
    [OutlivesLogin] static int s_LastMadeInFrame = -1;

    public RelayChatMessageItem itemTime, itemSys, itemPlayer, itemOther;
    public LayoutElement m_Size;

    readonly Dictionary<RelayChatMessageItem, RelayChatMessageItem> m_Items = [];
    CommonDataCollection? m_Args;

    /// <summary>What waits to be shown.</summary>
    ConversationMessageData? m_Message;
    RelayChatMessageItem? m_Shown;
    float m_TextWidth;

    public void OnBind(CommonDataCollection args)
    {
        if (args == m_Args) return;
        (m_Args, m_Message) = (args, args.Get<ConversationMessageData>("message"));
        (m_TextWidth, m_Size.PreferredHeight) = (args.Get<float>("textWidth"), args.Get<float>("height"));
        TryShow();
    }

    protected override void OnFrame() => TryShow();

    RelayChatMessageItem TemplateOf(uint roleID)
    {
        if (roleID == 0) return itemSys;
        return LocalDataCenter.IsMyRoleID(roleID) ? itemPlayer : itemOther;
    }

    void TryShow()
    {
        if (m_Message is not { } message) return;
        RelayChatMessageItem template = message.needShowTime ? itemTime : TemplateOf(message.roleID);
        if (!m_Items.TryGetValue(template, out RelayChatMessageItem? item) && s_LastMadeInFrame != Clock.FrameCount)
            (s_LastMadeInFrame, m_Items[template]) = (Clock.FrameCount, item = template.Copy(Owner));
        if (item != m_Shown) m_Shown?.Owner.SetActive(false);
        m_Shown = item;
        if (item == null) return;
        m_Message = null;
        item.Owner.SetActive(true);
        (item.m_TextWidth, item.messageData) = (m_TextWidth, message);
    }
}

public class RelayChatUI_PublicMessageItem
{
    public RelayChatUIPublicMessageItem m_PublicMessageItem;

    public void Bind(CommonDataCollection args) => m_PublicMessageItem.OnBind(args);
}
