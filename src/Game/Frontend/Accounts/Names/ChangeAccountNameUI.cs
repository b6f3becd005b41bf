/*
 * Lets the player type a name and has it changed once it passes the checks. OnEnterUI fetches the
 * terms, which are the free changes left and the price, and shows them as a tip. OnConfirmClicked
 * checks diamonds and name here first, then CheckText hands on the allowed text for
 * ChangeAccountName; OnChanged books the price and closes the popup.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Changes the player's name: for nothing at first, later for diamonds.</summary>
public class ChangeAccountNameUI : UIEventListener
{
    public InputField m_NewAccount;
    public Text m_TipsTxt;

    public override void OnEnterUI(int param)
    {
        m_NewAccount.Value = m_TipsTxt.Value = "";
        m_NewAccount.Focus();
        OnGetChangeAccountNameInfo(Opening.Guard(ShowChangeAccountNameInfo));
    }

    public void ShowChangeAccountNameInfo()
    {
        if (ChangeAccountNameInfo is not { } info) return;
        m_TipsTxt.Value = info.freeCount < 1
            ? StringUtility.Format(Localization.ChargeChangeNameTips, info.diamonds) : StringUtility.Format(Localization.FreeChangeNameTips, info.freeCount);
    }

    public void NameTextCheck() => GameSettings.LimitName(m_NewAccount);

    public void OnConfirmClicked()
    {
        if (ChangeAccountNameInfo is not { } info || info.freeCount < 1 && !ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, info.diamonds)) return;
        string name = m_NewAccount.Value.Trim();
        if (!GameSettings.ValidateName(name)) return;
        // Taken now, so OnChanged books the terms under which the player confirmed. With 1 free
        // change left it is 0; with none left and a price of 100 it is 100.
        int price = info.freeCount < 1 ? info.diamonds : 0;
        Opening.Once(() => CheckText(TextType.NAME, false, name, allowed => ChangeAccountName(allowed.data, () => OnChanged(price))));
    }

    void OnChanged(int price)
    {
        UILobby.Current?.ShowTips(Localization.TipsAccountNameChanged);
        if (price > 0)
        {
            PlayerInfo?.diamonds -= price;
            OnPlayerInfoChanged.Raise();
            DataAnalytics.Buy("ChangeName", 1, price);
        }
        Owner.Get<UIPopup>()?.GoBack();
    }
}
