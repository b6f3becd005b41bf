using System.Collections;

namespace Game;

/// <summary>Has each player agree to the game's documents once, and again whenever they change.</summary>
[OutlivesLogin]
public class PrivatePolicyUI : Component
{
    const string c_Accepted = "PRIVATE_POLICY_SHOWED";

    /// <summary>Whose documents hold: the game's own, or those of a game hall.</summary>
    public enum Documents { OwnDocuments, HallDocuments }

    public Toggle mToggle;

    /// <summary>The text and the documents of the platform.</summary>
    public UIState<Documents>? m_PolicyTextSt, m_PoliciesItem;

    /// <summary>The player agreed.</summary>
    [NonSerialized] public bool isNext;

    /// <summary>The version that is agreed to.</summary>
    [NonSerialized] public int recordVersion = -1;

    /// <summary>The documents' current version, 0 when the version file names none.</summary>
    public static int PolicyUpdateTime;

    public static Documents PrivatePolicyPlatform;

    // The documents lie with the servers, so that they can change without an update.
    public static string agreement => Page("hide/snake_agreement.html");
    public static string protocol => Page("hide/protocol_game.html");
    public static string childrenPrivacy => Page("hide/children_privacy.html");
    public static string qqContract => Page("contract.shtml");
    public static string qqPrivacy => Page("privacy_guide.shtml");
    public static string qqChildPrivacy => Page("privacy_guide_children.shtml");

    static string Page(string path) => $"{GameServer.Address}/{path}";

    protected override void OnCreated()
    {
        mToggle.IsOn = false;
        m_PolicyTextSt?.State = PrivatePolicyPlatform;
        m_PoliciesItem?.State = PrivatePolicyPlatform;
    }

    /// <summary>Asks where that is needed, and ends once the player has agreed.</summary>
    public static IEnumerator Show(PrivatePolicyUI template)
    {
        if (AndroidSDKAdapter.Adapter.getPrivatePolicyViewed() == 1 || !Asks(out int version, out bool ticked)) yield break;
        if (UILobby.Show<PrivatePolicyUI>(template.Owner) is not { } popup) yield break;
        popup.recordVersion = version;
        popup.mToggle.IsOn = ticked;
        popup.isNext = false;
        while (!popup.isNext)
        {
            // The OK of an error box closes the screen below it too.
            if (UILobby.Current is { } screen && screen.CurrentPopup() == null) UILobby.Show<PrivatePolicyUI>(template.Owner);
            yield return null;
        }
        yield return Wait.Seconds(.25f);
    }

    /// <summary>Whether the player has still to agree, and to which version.</summary>
    static bool Asks(out int version, out bool ticked)
    {
        int accepted = LocalPlayerDatabase.GetPrefValueInt(c_Accepted, -1);
        (version, ticked) = (PolicyUpdateTime, false);
        if (accepted == -1)
        {
            if (version != 0) return true;
            _ = int.TryParse(ClientIdentity.Version.Replace(".", ""), out version);
            Debugger.Log($"PrivatePolicyUI show Application version ///////////////:{version}");
            return true;
        }
        if (PrivatePolicyPlatform != Documents.HallDocuments) return version != 0 && version != accepted;
        (version, ticked) = (0, true);
        return LocalPlayerDatabase.Settings is { duvizidPrivacyOpen: true };
    }

    /// <summary>Opens a document inside the game.</summary>
    public static void OpenPrivacy(int type)
    {
        (string title, string? url) = type switch
        {
            1 => ("许可协议", agreement),
            2 => ("隐私协议", protocol),
            3 => ("儿童隐私协议", childrenPrivacy),
            4 => ("", qqPrivacy),
            5 => ("", qqChildPrivacy),
            _ => ("", null),
        };
        // No copy that was kept on the way is shown.
        if (url != null) AndroidSDKAdapter.Instance?.ShowEmbedUrl(title, $"{url}?a={DateTime.UtcNow.Ticks}");
    }

    public void OnClick(int type) => OpenPrivacy(type);

    public void OnNext()
    {
        if (!mToggle.IsOn)
        {
            UILobby.Current?.ShowTips(Localization.PrivatePolicAgreement);
            return;
        }
        isNext = true;
        LocalPlayerDatabase.SetPrefValue(c_Accepted, recordVersion);
        Owner.Get<UIPopup>()?.GoBack();
    }
}
