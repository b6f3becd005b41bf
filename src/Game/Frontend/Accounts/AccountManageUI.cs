/*
 * Shows the player's account on a phone, with the ways to bind it or switch to another.
 * AccountPage drives it: UpdateContent runs on entering and when the remembered accounts change,
 * UpdateBoundContent at the start and when the player's data changes. The former also turns the
 * page back from the binding form to the account.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;
using PlatformID = GameMessages.PlatformID;

namespace Game;

/// <summary>The account page on a phone.</summary>
public class AccountManageUI : AccountPage
{
    /// <summary>The account, or the form that binds it to a phone.</summary>
    public enum Side { Own, Bind }

    public UIState<Side> m_States;
    public SceneObject m_BecomeButton, m_SwitchButton, m_TouristTips, m_ProfileTransform;
    public Text m_AccountID;
    public InputField m_Age;
    public UIPopup m_AccountLogin;

    /// <summary>Where the profile stands while something is shown above it.</summary>
    [NonSerialized] public float m_DefaultProfilePosY;

    /// <summary>
    /// Left empty, it is filled with the last age again by OnChangeSexOrAge.
    /// </summary>
    protected override string Age { get => m_Age.Value; set => m_Age.Value = value; }

    protected override void OnEnabled() => AndroidSDKAdapter.Adapter.SetWindowSecureFlag(true);
    protected override void OnDisabled() => AndroidSDKAdapter.Adapter.SetWindowSecureFlag(false);

    public override void UpdateBoundContent()
    {
        // The base shows nothing while there is no player data; the role id is written even then.
        base.UpdateBoundContent();
        m_AccountID.Value = LocalDataCenter.MyRoleID.ToString();
    }

    public override void UpdateContent()
    {
        base.UpdateContent();
        m_States.State = Side.Own;
        bool binds = !Disabled(AccountShowStatus.DisableAccountBindPhone), becomes = binds && IsTourist;
        bool phone = LoginPlatformID == PlatformID.Official && !Disabled(AccountShowStatus.DisablePhoneText);
        bool switches = !Disabled(AccountShowStatus.DisableSwitchAccount);
        m_BecomeButton.SetActive(becomes);
        m_TouristTips.SetActive(becomes);
        m_BoundPhoneText.Owner.SetActive(phone);
        m_SwitchButton.SetActive(switches);
        PlaceProfile(alone: !becomes && !phone && !switches);
    }

    /// <summary>
    /// Alone, the profile moves to 0 and its former height is kept: from -120 it goes to 0, and
    /// later back to -120. A second call while alone finds 0 and must not store that. A stored 0
    /// means there is nothing to restore, so the profile stays put.
    /// </summary>
    void PlaceProfile(bool alone)
    {
        Vector2 place = m_ProfileTransform.AnchoredPosition;
        if (alone && place.Y != 0) m_DefaultProfilePosY = place.Y;
        if (alone || m_DefaultProfilePosY != 0) m_ProfileTransform.AnchoredPosition = place with { Y = alone ? 0 : m_DefaultProfilePosY };
    }

    public void OnTogglePage(int i) => m_States.State = (Side)i;
    public void SwitchBindingPage() => OnTogglePage((int)Side.Bind);
    public void DelaySwitchBindingPage() => this.After(.1f, SwitchBindingPage);
    /// <summary>
    /// Bind hands the flag to CheckInput and sends nothing if that refuses the input.
    /// </summary>
    public void OnBindButtonClicked() => Bind(strong: true);

    /// <summary>A shop that can change its account asks for one, unless it has one; otherwise the game's own login does.</summary>
    public void OnSwitchSDKAccount()
    {
        if (AndroidSDKAdapter.SupportSwitchSDKAccount && !AndroidSDKAdapter.Logined) AndroidSDKAdapter.Instance?.Login(null);
        else UILobby.Current?.Popup(m_AccountLogin);
    }
}
