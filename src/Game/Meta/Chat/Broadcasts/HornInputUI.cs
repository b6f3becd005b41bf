/*
 * Writes and sends a horn of the kind in EditHornType, a static that the shop popup reads too, so
 * both work on the same stock. Sending checks the text first, then the stock, and with none left
 * opens the shop instead. Only after success is one horn taken off, the field emptied and the page
 * left.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Where a horn is written. Who has none left is offered some.</summary>
public class HornInputUI : UIEventListener, IExample
{
    /// <summary>Set by whoever opens it.</summary>
    [PerLogin] public static HornType EditHornType = HornType.Normal;

    public InputField m_InputField;
    public SceneObject m_EmojiPanel, m_EmojiContent;
    public EmojiItem m_EmojiItem;
    public Text m_Title, m_Stock;
    public UIPopup m_HornTipsUI;

    IEnumerable<ExampleState> IExample.States =>
    [
        new("emoji", OnEmojiBtn),
        new("recruit", () =>
        {
            EditHornType = HornType.UnionRecruit;
            Draw();
        }),
    ];

    /// <summary>
    /// Counts as 0 until the player's data is there, so a press on send then leads to the shop.
    /// </summary>
    static int Stock => PlayerInfo is { } me ? Horns.Stock(me, EditHornType) : 0;

    public void OnEmojiBtn() => m_EmojiPanel.SetActive(!m_EmojiPanel.ActiveSelf);
    public void OnCloseEmojiPanel() => m_EmojiPanel.SetActive(false);
    public void OnBuyBtn() => UILobby.Current?.Popup(m_HornTipsUI);

    /// <summary>The text stays until the servers have taken it.</summary>
    public void OnSendBtn()
    {
        (string text, HornType type) = (m_InputField.Value, EditHornType);
        if (text == "") return;
        // An empty field is ignored silently; one with only blanks gets a tip.
        if (string.IsNullOrWhiteSpace(text)) UILobby.Current?.ShowTips(Localization.EmptyInfoTips);
        else if (Stock <= 0) OnBuyBtn();
        else Opening.OnceForPlayer(new HttpRequestSendHorn { hornType = type, text = text }, _ =>
        {
            // Stock returns a reference, so this lowers the player's own count. The kind was read
            // at the press, so a later change of EditHornType can't charge the other one.
            if (PlayerInfo is { } me) Horns.Stock(me, type)--;
            UILobby.Current?.ShowTips(Localization.HornSent);
            m_InputField.Value = "";
            Owner.Get<UIPopup>()?.GoBack();
        });
    }

    public override void OnEnterUI(int param)
    {
        OnCloseEmojiPanel();
        m_InputField.Focus();
        Opening.Follow(ref OnPlayerInfoChanged, Draw);
    }

    /// <summary>
    /// A purchase in the popup may have raised the stock meanwhile.
    /// </summary>
    public override void OnComeBackUI() => Draw();

    protected override void OnCreated()
    {
        m_InputField.CharacterLimit = Horns.LongestText;
        m_EmojiContent.Fill(m_EmojiItem, EmojiText.Tokens, (item, token) => item.SetData(token, () => m_InputField));
    }

    void Draw()
    {
        m_Title.Value = EditHornType == HornType.UnionRecruit ? Localization.HornRecruitTitle : Localization.HornTitle;
        m_Stock.Value = $"x{Stock}";
    }
}
