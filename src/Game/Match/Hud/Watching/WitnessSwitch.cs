/*
 * Holds what the switch panels share: the name of the watched player, the list that opens and
 * closes, and the request to the server. Subclasses decide in which modes the panel appears, what
 * the list holds and what follows a death. A switch is only a request here: the watched id is read
 * from the scene, and name and list are brought up to date when the respawn signal comes.
 */
using GameMessages;

namespace Game;

/// <summary>Names the watched player on a button, which opens a list of others to watch.</summary>
public abstract class WitnessSwitch : GameNetBehaviour
{
    protected const float AutoSwitchDelay = 1;

    public InGameSwitchItem m_SwitchItemPrefab;
    public SceneObject m_ClickToClosePanel, m_SwitchPanel;
    public Text m_WitnessNameText;

    public static uint WitnessRoleID => InGameSceneMP.Inst?.PlayerID ?? 0;

    protected abstract bool FitsMode { get; }

    public void OnTriggerPanel()
    {
        // Without a scene there are no names to list, so the panel can then only close.
        bool opens = !m_SwitchPanel.ActiveSelf && InGameSceneMP.Inst != null;
        ShowList(opens);
        // Comes after showing the list, because a subclass may only pick a tab and leave the rows
        // to components that fill themselves when enabled.
        if (opens) RefreshPanel();
    }

    public void OnHideSwitchPanel() => ShowList(false);

    public void OnChoose(InGameSwitchItem item)
    {
        if (item.m_RoleID != WitnessRoleID) SwitchWitness(item.m_RoleID);
        // The list is open when a row is clicked, so this closes it, even if the choice was the
        // player already watched.
        OnTriggerPanel();
    }

    public virtual void SwitchWitness(uint roleID)
    {
        Debugger.Log($"SwitchWitness {roleID}");
        GameNetManager.Inst?.Send(new CmdSwitchWitness { followID = (int)roleID });
        // Nobody else takes the place of the one that was chosen.
        this.Cancel(OnAutoSwitchWitness);
    }

    /// <summary>A row for each of these who has a name.</summary>
    public void Fill(SceneObject list, IEnumerable<uint> players) => list.Fill(m_SwitchItemPrefab,
        players.Select(static id => InGameSceneMP.Inst?.GetNameInfo(id)).OfType<NameInfo>()
            .Where(static player => !string.IsNullOrEmpty(player.name)).ToArray(),
        static (row, player) => row.SetInfo(player.id, player.name));

    protected abstract void RefreshPanel();
    protected abstract void OnWitnessPlayerDead();
    protected abstract void OnAutoSwitchWitness();

    /// <summary>
    /// An override must call this, or the button keeps the former player's name and the list stays
    /// open.
    /// </summary>
    protected virtual void OnWitnessPlayerRespawn()
    {
        m_WitnessNameText.Value = InGameSceneMP.Inst?.PlayerNameInfo?.name;
        OnHideSwitchPanel();
    }

    protected override void OnStart()
    {
        Owner.SetActive(GameRuntimeMP.WitnessMode && FitsMode);
        // A panel that doesn't fit the match never subscribes to the player signals, so it starts
        // no automatic switches.
        if (!Owner.ActiveSelf) return;
        // Called once by hand, to show the name of the player who is watched from the start.
        OnWitnessPlayerRespawn();
        PlayerController.OnPlayerRespawn.Add(OnWitnessPlayerRespawn, this);
        PlayerController.OnPlayerDead.Add(OnWitnessPlayerDead, this);
    }

    void ShowList(bool shown)
    {
        m_SwitchPanel.SetActive(shown);
        m_ClickToClosePanel.SetActive(shown);
    }
}

/// <summary>A player whom a spectator can switch to.</summary>
public class InGameSwitchItem : Component
{
    public Text m_NameText;

    /// <summary>Marks the one who is watched now.</summary>
    public SceneObject m_Watched;

    [NonSerialized] public uint m_RoleID;

    public void SetInfo(uint roleID, string name)
    {
        (m_RoleID, m_NameText.Value) = (roleID, name);
        // The mark is set only when the row is filled; it does not follow a later switch by
        // itself.
        m_Watched.SetActive(roleID == WitnessSwitch.WitnessRoleID);
    }

    public void OnClick() => Owner.GetAbove<WitnessSwitch>()?.OnChoose(this);
}
