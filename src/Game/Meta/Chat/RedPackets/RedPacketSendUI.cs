/*
 * Turns the form into an order, pays for it, and sends the packet that the server then lists as
 * usable. Prepare empties and unlocks the form, while SetInfo works out the receiver and asks for
 * a packet left unsent, which ShowUnsent locks into the fields. OnSend either sends that one
 * without payment or has the text checked and goes on to DoSend. OnCreated must come first,
 * because the chosen size is an index into m_Goods.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Fills a red packet, pays for it and drops it into the chat. One that was paid for and never went out is offered again.</summary>
public class RedPacketSendUI : UIEventListener, IExample
{
    public const string NEW_RED_PACK_KEY = "NewRedPack";

    public enum PasswordCheck { Fine, Unfit }

    const int c_WordTab = 0;

    /// <summary>With a password, ordinary.</summary>
    public UITabPage m_TabPage;
    public Dropdown m_DiamondDropdown;
    public InputField m_AmountField, m_MessageField, m_PasswordField;
    public SceneObject m_AmountPanel, m_HasUsableRedPacketTips, m_New;

    /// <summary>What else a packet for one friend has no use for.</summary>
    public SceneObject[] m_ForMany;

    public Text m_Money;
    public Sprite m_DropdownSprite;
    public Toggle m_OnlyFans;

    public UIState<PasswordCheck> m_WarngingTips;

    List<GoodsInfo> m_Goods = [];
    RedPacketType m_RedPacketType;
    uint m_ReceiverID;
    /// <summary>
    /// Zero while no number can be read from the field; otherwise from 1 to the chosen size's
    /// GiftCount.
    /// </summary>
    int m_Amount;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("ordinary", () => m_TabPage.SetSelectedTabIndex(1)),
        new("warning", () => m_PasswordField.Value = "芝麻，开门！"),
        new("sizes", m_DiamondDropdown.Open) { MadeUp = true },
        new("unsent", () => ShowUnsent(new RedPacket { goodsID = m_Goods[1].Id, number = 8, message = "新年快乐" })) { MadeUp = true },
    ];

    GoodsInfo Chosen => m_Goods[m_DiamondDropdown.Value];
    bool IsWordPacket => m_TabPage.GetSelectedTabIndex() == c_WordTab;
    string Password => TextOf(m_PasswordField);
    string Message => TextOf(m_MessageField);

    /// <summary>
    /// A receiver of 0 means that there is no friend or channel to send to, and SetReceiver then
    /// closes the page.
    /// </summary>
    public void SetInfo(RedPacketType type) => SetReceiver(type, type switch
    {
        RedPacketType.Single => GameIRCPeerManager.instance?.selectedPeerConversation?.roleID ?? 0,
        RedPacketType.Union => MaskOf(GameIRCUnionManager.instance),
        _ => MaskOf(GameIRCPublicChannelManager.instance),
    });

    public void OnDropDownChanged()
    {
        m_Money.Value = Chosen.PriceText;
        m_AmountField.Placeholder?.Value = Localization.TipsMax + Chosen.GiftCount;
        // The new size may allow fewer shares, so the amount is limited again.
        OnAmountChanged();
    }

    public void OnAmountChanged()
    {
        // With a GiftCount of 10, "25" becomes 10 and "0" becomes 1, and the field is rewritten.
        // Empty text, or a number too large for an int, gives 0 and leaves the field alone.
        m_Amount = int.TryParse(m_AmountField.Value, out int amount) ? Math.Max(Math.Min(amount, Chosen.GiftCount), 1) : 0;
        if (m_Amount > 0 && m_Amount != amount) m_AmountField.SetSilently($"{m_Amount}");
    }

    public void OnPwdInput(string value)
    {
        // The check is made on the tidied text, and an empty one passes. The warning itself blocks
        // nothing; Obstacle does that when sending.
        string tidy = RedPacketRules.Tidy(value);
        if (tidy != value) m_PasswordField.SetSilently(tidy);
        m_WarngingTips.State = RedPacketRules.CheckValid(tidy) ? PasswordCheck.Fine : PasswordCheck.Unfit;
    }

    public void OnSend()
    {
        // The amount panel is hidden for one friend, so whatever the field holds is overruled.
        if (m_RedPacketType == RedPacketType.Single) m_Amount = 1;
        // An ordinary packet has no word, and nobody would see what is wrong with it.
        if (!IsWordPacket && !RedPacketRules.CheckValid(Password)) m_PasswordField.Value = "";
        // The order matters: an unsent packet is looked for before the text check and DoSend, so
        // the player isn't charged again while one is waiting.
        if (Obstacle() is { } obstacle) UILobby.Current?.ShowTips(obstacle);
        else if (RedPacketContext.Inst?.GetUsableRedPacket(m_RedPacketType, m_ReceiverID) is { } unsent)
        {
            Close();
            RedPacketContext.Inst.SendRedPacketToChat(unsent);
        }
        else CheckText(TextType.RED_PACKET, false, IsWordPacket ? Password : Message,
            Opening.Guard<HttpResponseCheckingText>(clean => DoSend(IsWordPacket ? Message : clean.data, IsWordPacket ? clean.data : "")));
    }

    /// <summary>
    /// Gives the first reason against sending, or null when there is none.
    /// </summary>
    string? Obstacle()
    {
        if (m_Amount == 0) return Localization.TipsNeedRedPacketAmount;
        if (IsWordPacket && Password == "") return Localization.TipsNeedRedPacketToken;
        return RedPacketRules.CheckValid(Password) ? null : Localization.InputValiedWords;
    }

    public override void OnEnterUI(int param) => Prepare();

    protected void Prepare()
    {
        m_AmountField.Value = m_MessageField.Value = m_PasswordField.Value = "";
        m_DiamondDropdown.SetSilently(0);
        m_OnlyFans.IsOn = false;
        // The size was set silently, so price and limit are refreshed by hand. The amount field is
        // already empty, which brings m_Amount back to 0.
        OnDropDownChanged();
        ShowUnsent(null);
        m_New.SetActive(!GetPrefValue(NEW_RED_PACK_KEY));
    }

    protected override void OnCreated()
    {
        m_Goods = RedPacketRules.Goods;
        // Options keep the order of m_Goods, since Chosen uses the dropdown's value as an index
        // into it.
        m_DiamondDropdown.Options = m_Goods.ConvertAll(goods => new DropdownOption { Text = $"{goods.ItemCount}", Image = m_DropdownSprite });
    }

    void IExample.ShowExample() => SetReceiver(RedPacketType.Group, (uint)LocalResources.ChatAreaChannelTable[0].Id);

    /// <summary>
    /// An empty field counts as its placeholder, so the suggested text is what gets sent when
    /// nothing is typed.
    /// </summary>
    static string TextOf(InputField field) => field.Value != "" ? field.Value : field.Placeholder?.Value ?? "";
    /// <summary>
    /// A missing link or a negative mask becomes 0, the value for no receiver.
    /// </summary>
    static uint MaskOf(GameIRCChannelManager? link) => (uint)Math.Max(link?.channelMaskID ?? 0, 0);

    void SetReceiver(RedPacketType type, uint receiverID)
    {
        (m_RedPacketType, m_ReceiverID) = (type, receiverID);
        foreach (SceneObject part in (SceneObject[])[m_AmountPanel, .. m_ForMany]) part.SetActive(type != RedPacketType.Single);
        // Asks the server anew even when a list is cached. The callback uses this call's type and
        // receiver, not the fields.
        if (receiverID != 0) RedPacketContext.Inst?.ForceRefreshUsableRedPackets(Opening.Guard(() =>
            ShowUnsent(RedPacketContext.Inst.GetUsableRedPacket(type, receiverID))));
        else
        {
            UILobby.Current?.ShowTips(Localization.WaitInit);
            Close();
        }
    }

    /// <summary>Fills the page with a packet that was paid for and not sent, which can't be changed any more.</summary>
    void ShowUnsent(RedPacket? packet)
    {
        // Null only unlocks the controls and hides the tip; the fields keep their contents.
        m_HasUsableRedPacketTips.SetActive(packet != null);
        foreach (Selectable control in (Selectable[])[m_MessageField, m_PasswordField, m_DiamondDropdown, m_AmountField, m_OnlyFans])
            control.Interactable = packet == null;
        if (packet == null) return;
        // The size goes first, because the amount is limited by the GiftCount of the chosen size.
        m_DiamondDropdown.Value = m_Goods.FindIndex(goods => goods.Id == packet.goodsID);
        (m_AmountField.Value, m_MessageField.Value, m_PasswordField.Value) = ($"{packet.number}", packet.message, "");
        m_OnlyFans.IsOn = packet.IsForFans();
        m_TabPage.SetSelectedTabIndex(packet.HasPassword() ? c_WordTab : 1);
        // An unfit password stays out of the field, as Obstacle would refuse it. The packet is
        // sent with its own password either way.
        if (RedPacketRules.CheckValid(packet.password ?? "")) m_PasswordField.Value = packet.password ?? "";
        // Choosing its size has written the price there, and it is paid.
        m_Money.Value = "发出去";
    }

    void DoSend(string message, string password)
    {
        // The order is fixed before paying, so later changes to the form can't reach it.
        RedPacketPayParam order = new()
        {
            type = m_RedPacketType, receiverID = m_ReceiverID, goodsID = Chosen.Id, number = m_Amount, message = message, password = password,
            flag = m_OnlyFans.IsOn ? RedPacketParameterType.Follow : 0,
        };
        VoidCallback close = Opening.Guard(Close);
        PaymentUtility.Buy(order.goodsID, _ =>
        {
            close();
            // The paid packet has an id only in the server's list, so that list is fetched before
            // anything goes to the chat.
            RedPacketContext.Inst?.ForceRefreshUsableRedPackets(() => OnSendRedPacketToChat(order));
        }, Json.Write(order));
    }

    /// <summary>
    /// Static, and fed by the order alone, so it doesn't depend on the page, which may be closed by
    /// now. The packet is matched by type and receiver.
    /// </summary>
    static void OnSendRedPacketToChat(RedPacketPayParam order)
    {
        if (RedPacketContext.Inst?.GetUsableRedPacket(order.type, order.receiverID) is { } packet) RedPacketContext.Inst.SendRedPacketToChat(packet);
        else Debugger.LogError("OnSendRedPacketToChat RedPacket Cannot be null impossible");
    }

    void Close() => Owner.Get<UIPopup>()?.GoBack();
}

/// <summary>The same form where it is only shown and hidden, such as in a tab.</summary>
[Unused("Every channel opens the form as a popup so far.")]
public class WordRedPacketSendUI : RedPacketSendUI
{
    /// <summary>
    /// Left empty so that entering doesn't prepare the form; being enabled does, each time it is
    /// shown.
    /// </summary>
    public override void OnEnterUI(int param) { }

    protected override void OnEnabled() => Prepare();
}
