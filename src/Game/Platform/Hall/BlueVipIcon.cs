namespace Game;

/// <summary>The button that offers a membership, or its renewal to a member.</summary>
public class BlueVipIcon : Component
{
    public Sprite m_OpenVipIcon, m_RenewIcon;
    public Button m_Btn;

    protected override void OnStart()
    {
        if (LocalPlayerDatabase.PlayerInfo?.publicInfo?.vipInfo is { } mine)
            m_Btn.Owner.Get<Image>()?.Sprite = mine.isVip || mine.isSuperVip ? m_RenewIcon : m_OpenVipIcon;
    }
}
