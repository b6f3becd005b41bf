namespace Game;

/// <summary>The mail page: the list of mails at the left, the chosen one at the right. Both draw what the model holds.</summary>
public class MailUI : UIEventListener, IExample
{
    public MailListUI m_List;

    public override void OnEnterUI(int param) => LocalPlayerDatabase.RefreshMailParcel();

    public override void OnExitUI() => GameLobbyUI.Inst?.CheckMailStatus();

    IEnumerable<ExampleState> IExample.States =>
    [
        new("gift", () => m_List.Open(m_List.Mails.First(static mail => mail.HasUnclaimedItems))),
        new("letter", () => m_List.Open(m_List.Mails.First(static mail => mail.mailType == GameMessages.MailType.Text))),
        new("claimed", () => m_List.Open(m_List.Mails.First(static mail => mail.status == GameMessages.MailStatus.ReadClaimed))),
        new("empty", () => m_List.InitializeItems([])),
    ];
}
