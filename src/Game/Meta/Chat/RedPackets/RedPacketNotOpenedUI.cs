namespace Game;

/// <summary>A red packet that is still sealed. It may ask for its password to be typed, and for following its sender.</summary>
public class RedPacketNotOpenedUI : RedPacketHeadItem
{
    public InputField m_Input;
    public Text m_Token, m_Message;
    public Toggle m_BecomeFans;

    public enum Blessing { Message, Word }
    public enum Opening { Plain, Guess }

    public UIState<Blessing> m_WordState;
    public UIState<Opening> m_WordStateOpenText;

    public string InputString => m_Input.Value;
    public bool MustBecomeFan => m_BecomeFans.Owner.ActiveSelf && !m_BecomeFans.IsOn;

    public override void SetInfo(SentRedPacket sent)
    {
        base.SetInfo(sent);
        m_BecomeFans.Owner.SetActive(sent.Packet.IsForFans() && !sent.Packet.IsOfficial() && !sent.IsMine
            && !LocalPlayerDatabase.IsInFollowList(sent.SenderID));
        (m_Message.Value, m_Token.Value) = (sent.Packet.message, sent.Packet.password);
        m_WordState.State = sent.Packet.HasPassword() ? Blessing.Word : Blessing.Message;
        m_WordStateOpenText.State = sent.Packet.HasPassword() ? Opening.Guess : Opening.Plain;
    }

    /// <summary>Agreeing to follow one player is no agreement to follow the next.</summary>
    protected override void OnDisabled() => (m_Input.Value, m_BecomeFans.IsOn) = ("", false);
}
