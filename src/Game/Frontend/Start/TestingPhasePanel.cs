namespace Game;

/// <summary>Lets a tester be another tourist on the same device.</summary>
public class TestingPhasePanel : Component
{
    /// <summary>The key of the tourist's name that is used in place of the device's.</summary>
    public const string StoredID = "TestingPhase";

    public string m_LoadingScene = LoadingUI.SceneName;

    /// <summary>This device's own name.</summary>
    public Text m_Text;
    public InputField m_InputField;

    protected override void OnEnabled()
    {
        m_Text.Value = VirtualUniqueDeviceID.ID;
        m_InputField.Value = LocalPlayerDatabase.TestingPhaseTouristID ?? "";
    }

    public void OnChangeTouristID()
    {
        string id = m_InputField.Value.Trim();
        if (id == "")
        {
            UILobby.Current?.ShowTips(Localization.InvalidInputTips);
            return;
        }
        Store.Set(StoredID, id);
        Reload();
    }

    public void Copy()
    {
        ClipboardTool.CopyToSystemClipboard(m_Text.Value);
        UILobby.Current?.ShowTips(Localization.CopySuccess);
    }

    public void Reduction()
    {
        Store.Set(StoredID, VirtualUniqueDeviceID.ID);
        Reload();
    }

    public void Reload() => LocalPlayerDatabase.TouristLogin(() =>
    {
        UILobby.Current?.ShowTips(Localization.MsgBoxTouristLogin);
        UILobby.Current?.ShowWait(false);
        this.After(.5f, DoReLoad);
    });

    public void DoReLoad() => Scenes.Load(m_LoadingScene);
}
