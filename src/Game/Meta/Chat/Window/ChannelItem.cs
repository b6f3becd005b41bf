/*
 * Shows one row of the channel list: SetData fills it from a ChatChannelInfo, and ChangeChannel
 * moves the player to the mask ID kept from there. While the row is shown, it listens for channel
 * changes, so the mark on the current channel moves without a refill.
 */
using GameMessages;

namespace Game;

/// <summary>A public channel to move to, and how busy it is.</summary>
public class ChannelItem : Component
{
    public enum Traffic { Calm, Busy, Hot }

    public Text m_NameTxt;
    public UIState<Traffic> m_States;
    public SceneObject m_UsingIcon;

    ChatChannelInfo m_Info = new();

    public static string NameOf(int channelMaskID) => LocalResources.ChatAreaChannelTable.Find(channelMaskID)?.channelName ?? "...";

    public void SetData(ChatChannelInfo info)
    {
        m_Info = info;
        m_NameTxt.Value = NameOf(info.channelMaskID);
        // The type serves as the number of the state: 0 is Calm, 1 Busy, 2 Hot.
        m_States.State = (Traffic)info.type;
        UpdateUsingState();
    }

    public void UpdateUsingState() => m_UsingIcon.SetActive(GameIRCPublicChannelManager.instance?.channelMaskID == m_Info.channelMaskID);
    public void ChangeChannel() => GameIRCPublicChannelManager.instance?.ChangeChannel(m_Info.channelMaskID);

    protected override void OnEnabled() => this.WhileShown().Listen(ref LocalPlayerDatabase.OnChatChannelChanged, UpdateUsingState);
}
