using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows one of the two contacts that the servers name, and copies it when pressed.</summary>
public class ContactText : Component
{
    public enum ContactType { Contact1, Contact2 }

    /// <summary>Holds the text; it is hidden without a contact.</summary>
    public SceneObject m_Info;
    public ContactType m_ContactType;
    public bool m_ExtractOnlyNumberWhenCopy;

    bool IsFirst => m_ContactType == ContactType.Contact1;
    string Contact => (IsFirst ? NoticeInfo?.contact1 : NoticeInfo?.contact2)?.Trim() ?? "";

    protected override void OnEnabled() => this.WhileShown().Follow(ref OnNoticeChanged, UpdateContent);

    public void UpdateContent()
    {
        m_Info.SetActive(Contact != "");
        Owner.GetBelow<Text>(inactiveToo: true)?.Value = StringUtility.Format(IsFirst ? Localization.Contact1Format : Localization.Contact2Format, Contact);
    }

    public void OnClicked()
    {
        ClipboardTool.CopyToSystemClipboard(m_ExtractOnlyNumberWhenCopy ? MathUtility.ExtractNumbers(Contact) : Contact);
        UILobby.Current?.ShowTips(IsFirst ? Localization.TipsContact1CopySuccess : Localization.TipsContact2CopySuccess);
    }
}
