/*
 * Works out a tree's state from its planting time and decides what a click on it does. RefreshTree
 * must come first, as it supplies the page, the garden's owner and the tree data. ShowState then
 * stores the state and updates the picture and tip, and OnFrame repeats that when time has moved a
 * growing tree on.
 */
using GameMessages;

namespace Game;

/// <summary>One tree. Its owner plants and harvests it; others water it while it grows, and pick a little once it is ripe.</summary>
public partial class WishingTreeItem : Component
{
    public enum TreeState { Empty, Raw, HalfRaw, Ripe }

    public enum Tip { None, Plant, Help, Harvest, Steal }

    /// <summary>
    /// Planting gives 10 and each of at most four helpers adds 5, so 10 + 4 * 5 reaches the most of
    /// 30.
    /// </summary>
    public const int HarvestTime = 28800, FirstOutput = 10, HelpOutput = 5, MostOutput = 30, SparedOutput = 20, MostHelpers = 4;

    public UIState<TreeState> m_UIState;
    public UIState<Tip> tipsItem;
    public WishingTreeDetailUI m_detailUI;

    WishingTreeUI? m_wishingTreeUI;
    WishingTree m_wishingTree = new() { helpRoleIDs = [], stealRoleIDs = [] };
    uint m_roleID;
    int treeIndex;

    public TreeState State { get; private set; }
    public int Output => m_wishingTree.output;
    public int CanHelpTimes => MostHelpers - m_wishingTree.helpRoleIDs.Count;
    /// <summary>
    /// Falls to 0 or below once the tree is ripe, and means something only for a planted tree.
    /// </summary>
    public int CountDownTime => m_wishingTree.plantTime + HarvestTime - UtcTimeStamp.Now;
    public bool IsGrowing => State is TreeState.Raw or TreeState.HalfRaw;
    public bool CanHelp => WantsHelp && Info?.helpTimes > 0;
    public bool CanSteal => State == TreeState.Ripe && !IsMyTree && Info?.stealTimes > 0 && !HasStolen && Output > SparedOutput;

    HttpResponseWishingTreePlayerInfo? Info => m_wishingTreeUI?.Info;
    bool IsMyTree => m_roleID == LocalDataCenter.MyRoleID;
    bool HasStolen => m_wishingTree.stealRoleIDs.Contains(LocalDataCenter.MyRoleID);
    /// <summary>
    /// Leaves out the player's own remaining helps, unlike CanHelp. A click can thus still send the
    /// request and show the servers' refusal, while the tip stays hidden.
    /// </summary>
    bool WantsHelp => IsGrowing && !IsMyTree && CanHelpTimes > 0 && Output < MostOutput && !m_wishingTree.helpRoleIDs.Contains(LocalDataCenter.MyRoleID);

    /// <summary>
    /// With a HarvestTime of 28800, a tree is Raw while more than 14400 is left, HalfRaw from 14400
    /// down to 1, and Ripe from 0.
    /// </summary>
    TreeState StateNow => m_wishingTree.plantTime == 0 ? TreeState.Empty
        : CountDownTime switch { > HarvestTime / 2 => TreeState.Raw, > 0 => TreeState.HalfRaw, _ => TreeState.Ripe };

    public void RefreshTree(WishingTreeUI page, uint roleID, int index, WishingTree wishingTree)
    {
        EndEffect();
        m_wishingTreeUI = page;
        m_roleID = roleID;
        treeIndex = index;
        // The object is kept, not copied, so later actions change the page's data too.
        m_wishingTree = wishingTree;
        // Missing lists become empty ones, because the counts and lookups above read them without
        // a check.
        wishingTree.helpRoleIDs ??= [];
        wishingTree.stealRoleIDs ??= [];
        ShowState();
    }

    public void RefreshTips() => tipsItem.State = State switch
    {
        TreeState.Empty when IsMyTree && Info?.seed > 0 => Tip.Plant,
        TreeState.Ripe when IsMyTree => Tip.Harvest,
        _ => CanHelp ? Tip.Help : CanSteal ? Tip.Steal : Tip.None,
    };

    public void OnClick()
    {
        if (Info == null) return;
        // Has to come before IsGrowing, which is also true here and would open the details instead
        // of helping.
        if (WantsHelp) Help();
        else if (IsGrowing) m_detailUI.Show(this);
        else if (State == TreeState.Ripe && IsMyTree) Harvest();
        else if (State == TreeState.Ripe) Steal();
        else if (IsMyTree) Plant();
        else Sway();
    }

    protected override void OnFrame()
    {
        // State holds what was last shown and StateNow what the clock says. They are compared so
        // that the tree is redrawn only on a change.
        if (IsGrowing && State != StateNow) ShowState();
    }

    protected override void OnDisabled() => EndEffect();

    void ShowState()
    {
        State = StateNow;
        m_UIState.State = State;
        // The details describe a growing tree and would be out of date after a change of state.
        m_detailUI.HideDetails();
        RefreshTips();
    }
}
