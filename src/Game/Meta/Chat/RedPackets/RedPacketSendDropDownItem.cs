namespace Game;

/// <summary>One size of red packet in the open list. Those that come as rain are marked, and new until the list has been open once.</summary>
public class RedPacketSendDropDownItem : DropdownRow
{
    public SceneObject m_Rain, m_New;

    public override void Show(DropdownOption option, bool chosen)
    {
        base.Show(option, chosen);
        bool isRain = RedPacketRules.Goods.Find(goods => $"{goods.ItemCount}" == option.Text) is { } row && RedPacketRules.IsRain(row);
        m_Rain.SetActive(isRain);
        m_New.SetActive(isRain && !LocalPlayerDatabase.GetPrefValue(RedPacketSendUI.NEW_RED_PACK_KEY));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Label is { Value.Length: > 0 }) LocalPlayerDatabase.SetPrefValue(RedPacketSendUI.NEW_RED_PACK_KEY, true);
    }
}
