using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A great red packet rains over the chat for ten seconds, one after the other. A press catches it.</summary>
public class RedPacketRainPanel : Component
{
    const int c_Seconds = 10;

    public PlayerInfoUI m_PlayerInfoUI;

    /// <summary>From a player, or from the game itself.</summary>
    public enum Sender { PlayerInfoUI, Blessings }

    public UIState<Sender> m_State;
    public Text m_Blessings, m_Tips;

    int m_Second;

    /// <summary>Null while none falls.</summary>
    public RedPacketTipsVO? CurrRedPacket { get; private set; }

    /// <summary>One that is falling goes on to its end.</summary>
    public void TryPlayRedPacketRain()
    {
        if (CurrRedPacket != null) return;
        RedPacketTipsVO? tip = TryGetCurrRedPacketRain();
        Owner.SetActive(tip != null);
        if (tip == null || !Running) return;
        (CurrRedPacket, tip.IsPlay) = (tip, true);
        ConversationMessageData? sender = SenderOf(tip);
        m_State.State = sender == null ? Sender.Blessings : Sender.PlayerInfoUI;
        if (sender == null) m_Blessings.Value = GiftBroadcastContext.Inst?.RedPacketsBlessings;
        else m_PlayerInfoUI.UseOtherPlayerInfo(sender.playerInfo!, sender.roleID);
        ShowSecond(c_Seconds);
        this.RenewScope().Every(1, 1, UpdateSecond);
    }

    public void ClickRedPacketRain()
    {
        if (CurrRedPacket is not { } tip) return;
        Owner.SetActive(false);
        RedPacketUI.Show(SenderOf(tip)?.roleID ?? 0, SenderOf(tip)?.playerInfo, tip.VO);
    }

    /// <summary>Nothing in the chat leads to an official packet, so its tip ends with its rain.</summary>
    public void Finish()
    {
        RedPacketTipsVO? tip = CurrRedPacket;
        Owner.SetActive(false);
        if (tip?.VO.IsOfficial() == true) DelectRedPacketTips(tip.VO.id);
    }

    protected override void OnDisabled() => CurrRedPacket = null;

    static ConversationMessageData? SenderOf(RedPacketTipsVO tip) =>
        !tip.VO.IsOfficial() && tip.MessageData is { playerInfo: not null } message ? message : null;

    void UpdateSecond()
    {
        if (m_Second > 1) ShowSecond(m_Second - 1);
        else
        {
            Finish();
            TryPlayRedPacketRain();
        }
    }

    void ShowSecond(int second) => (m_Second, m_Tips.Value) = (second, $"({second}S)");
}
