/*
 * Lets the player enter, change or confirm the postal address for prizes. On opening, the stored
 * address is refreshed and ShowStored fills the fields and sets the caption, which also decides
 * what the one button does. Under Confirm a click only finishes; under Submit or Modify it checks
 * the input, sends it and keeps a local copy once the request is answered. Finish closes the popup
 * and runs the callback given to Then.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Where real prizes are sent. What is typed here must reach no log.</summary>
public class RewardAddressUI : UIEventListener
{
    const int c_PhoneLength = 11;
    const float c_TabPause = .3f;

    public enum Caption { Submit, Modify, Confirm }

    public static readonly Signal OnRewardAddressSended = new();

    public InputField m_SenderField, m_PhoneField, m_AddressField, m_PostcodeField, m_QQField;

    /// <summary>The captions of the one button: no address yet, one that was edited, the stored one.</summary>
    public UIState<Caption> m_Captions;

    /// <summary>
    /// Finish takes this out before it closes the popup, because OnExitUI clears it.
    /// </summary>
    VoidCallback? m_OnSent;
    bool m_Listening;

    /// <summary>
    /// The order counts: ShowStored pairs the fields with the stored values by position, and Tab
    /// walks through them in this order.
    /// </summary>
    InputField[] Fields => [m_SenderField, m_PhoneField, m_AddressField, m_PostcodeField, m_QQField];

    public override void OnEnterUI(int param)
    {
        m_Listening = true;
        RefreshRewardAddress(Opening.Guard(ShowStored));
    }

    /// <summary>Follows once there is an address. It is forgotten when the form is closed without one.</summary>
    public void Then(VoidCallback onSent) => m_OnSent = onSent;

    public override void OnExitUI() => m_OnSent = null;

    /// <summary>
    /// An edit ends the Confirm state, so the next click sends instead of merely finishing.
    /// </summary>
    public void OnValueChanged() => m_Captions.State = IsRewardAddressEmpty ? Caption.Submit : Caption.Modify;

    public void OnButtonClick()
    {
        if (m_Captions.State == Caption.Confirm)
        {
            Finish();
            return;
        }
        if (EmptyCheck()) return;
        HttpRequestChangeRewardAddress sent = new()
        {
            name = m_SenderField.Value, phone = m_PhoneField.Value, address = m_AddressField.Value, postcode = m_PostcodeField.Value, qq = m_QQField.Value,
        };
        // The answer is checked against the opening it was sent from, not a later one. If that has
        // ended, the address is still stored and the signal raised, but nothing is closed.
        UIScope opening = Opening;
        opening.OnceForPlayer(sent, _ =>
        {
            UILobby.Current?.ShowTips(Localization.SubmitSuccessTips);
            // Copied from the request, since the fields may have been edited while it was under
            // way.
            RewardAddress = new() { name = sent.name, phone = sent.phone, address = sent.address, postcode = sent.postcode, qq = sent.qq };
            if (!opening.Ended) Finish();
            OnRewardAddressSended.Raise();
        });
    }

    /// <summary>Whether the input is refused. Only the postcode may be left out.</summary>
    public bool EmptyCheck()
    {
        bool lacks = Array.Exists(Fields, field => field != m_PostcodeField && field.Value == "");
        // Only the length counts. An empty phone passes here because it is already lacking above,
        // so it brings one tip, not two; 10 characters are refused.
        bool badPhone = m_PhoneField.Value.Length is not (0 or c_PhoneLength);
        if (lacks) UILobby.Current?.ShowTips(Localization.InvalidInputTips);
        if (badPhone) UILobby.Current?.ShowTips(Localization.TipsInvalidPhone);
        return lacks || badPhone;
    }

    protected override void OnFrame()
    {
        if (!m_Listening || !Input.Pressed(Key.Tab)) return;
        m_Listening = false;
        Opening.After(c_TabPause, () => m_Listening = true);
        InputField[] fields = Fields;
        // With no field focused the index is -1, so (-1 + 1) % 5 picks the first; from the last,
        // (4 + 1) % 5 wraps round to it.
        fields[(Array.FindIndex(fields, static field => field.Focused) + 1) % fields.Length].Focus();
    }

    void ShowStored()
    {
        if (!IsRewardAddressEmpty && RewardAddress is { } stored)
            foreach ((InputField field, string text) in Fields.Zip([stored.name, stored.phone, stored.address, stored.postcode, stored.qq]))
                field.SetSilently(text);
        m_Captions.State = IsRewardAddressEmpty ? Caption.Submit : Caption.Confirm;
    }

    void Finish()
    {
        VoidCallback? then = m_OnSent;
        m_OnSent = null;
        Owner.Get<UIPopup>()?.GoBack();
        then?.Invoke();
    }
}
