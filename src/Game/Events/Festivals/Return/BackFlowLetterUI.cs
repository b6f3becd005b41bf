using GameMessages;

namespace Game;

/// <summary>The letter that greets a player who has come back, and leads to the presents.</summary>
public class BackFlowLetterUI : UIEventListener, IExample
{
    public Text m_ContentText;

    public int m_OfflineDayCount
    {
        set => m_ContentText.Value = StringUtility.Format(Localization.BackFlowLetterContent, value);
    }

    string IExample.Event => nameof(OpenModuleType.BackFlowActivity);

    public void ReceiveButtonOnClick() => LeadOn(Owner.Get<UIPopup>()!, 0);

    /// <summary>Closes a greeting for the event's page. The greetings that wait for it follow only when that page is closed.</summary>
    public static void LeadOn(UIPopup greeting, int tab)
    {
        VoidCallback? next = greeting.OnCloseOnce;
        greeting.OnCloseOnce = null;
        greeting.GoBack();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.BackFlowActivity, next, null, tab);
    }

    void IExample.ShowExample() => m_OfflineDayCount = 30;
}
