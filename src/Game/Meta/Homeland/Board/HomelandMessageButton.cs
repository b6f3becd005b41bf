namespace Game;

/// <summary>Opens the board; its red point tells of new visitors and payable wishes.</summary>
public class HomelandMessageButton : Component
{
    public SceneObject m_Redpoint;

    public void RefreshUI() => m_Redpoint.SetActive(HomeLandWishListManager.Inst.HasHomeLandWishListMessage() || LocalPlayerDatabase.HomelandVisitor >= 1);

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshUI);
}
