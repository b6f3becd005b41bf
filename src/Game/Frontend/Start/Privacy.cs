/*
 * Shows the intro at once and keeps the player's agreement in the store. OnCreated reads the
 * stored answer into m_AgreePrivacy and calls Begin whatever it was, which enables the updater and
 * the intro and hides the agreement view. Agree stores the answer and runs Begin again, while
 * Disagree quits the game.
 */
namespace Game;

/// <summary>The agreements in the first scene. They never hold up the start: the loading scene asks each player.</summary>
public class Privacy : Component
{
    /// <summary>
    /// Agree writes under this key and OnCreated reads it; under another name, agreements already
    /// stored would no longer be found.
    /// </summary>
    public const string PrivacyKey = "PrivacyAgreeKey20210603";

    /// <summary>Where the state's registry of games can be searched.</summary>
    public const string BeianMiitGov = "https://beian.miit.gov.cn/";

    public IntroUI m_IntroUI;
    public AssetBundleUpdater m_AssetBundleUpdater;
    public SceneObject? m_PrivacyView, m_IntroView, m_Info1, m_Info2;
    public Toggle? m_Toggle;
    public UIStateItem? m_PressInfo;

    [NonSerialized] public bool m_AgreePrivacy;
    [NonSerialized] public string m_Cache = "";

    protected override void OnCreated()
    {
        m_Toggle?.IsOn = false;
        m_Info1?.SetActive(false);
        m_Info2?.SetActive(false);
        m_PressInfo?.State = 0;
        m_Cache = Store.Get(PrivacyKey, "");
        // Any stored text counts as agreement, not just the "true" that Agree writes.
        m_AgreePrivacy = m_Cache != "";
        Begin();
    }

    void Begin()
    {
        m_AssetBundleUpdater.Enabled = m_IntroUI.Enabled = true;
        m_IntroView?.SetActive(true);
        m_PrivacyView?.SetActive(false);
        m_IntroUI.Owner.SetActive(true);
    }

    public void Agree()
    {
        // A scene without the toggle passes this check; one that is off shows m_Info2, and nothing
        // is stored.
        if (m_Toggle is { IsOn: false })
        {
            m_Info2?.SetActive(true);
            return;
        }
        Store.Set(PrivacyKey, "true");
        m_AgreePrivacy = true;
        Begin();
    }

    public void Disagree() => Application.Quit();

    public void ShowAgreementUrl() => Open(PrivatePolicyUI.agreement);
    public void ShowProtocolUrl() => Open(PrivatePolicyUI.protocol);
    public void ShowChildrenPrivacyUrl() => Open(PrivatePolicyUI.childrenPrivacy);
    public void BeianMiitGovOnClick() => Open(BeianMiitGov);

    /// <summary>
    /// The random number makes the address differ from call to call, so a cached copy of the page
    /// is unlikely to match.
    /// </summary>
    static void Open(string url) => PlatformUtility.OpenURL($"{url}?r={Chance.Source.Next()}");
}
