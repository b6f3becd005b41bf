using GameMessages;

namespace Game;

/// <summary>The lobby's way to the wishing trees. It says that a seed can be planted, or counts down to the next ripe tree.</summary>
public class WishingTreeButton : ActivityBaseButton
{
    public enum Tip { None, Plant, Growing, Ripe }

    public UIState<Tip> m_tips;
    public Text m_CountDown;

    public void OnClicked()
    {
        LocalPlayerDatabase.ReportClickEvent("56");
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.WishingTree);
    }

    protected override void OnCreated() => LookDaily(() =>
    {
        HttpResponseSettings? settings = LocalPlayerDatabase.Settings;
        (ActivityTime grow, ActivityTime award) = (settings?.wishingtreeTime ?? new(), settings?.wishingtreeAwardTime ?? new());
        TryShowButton(Math.Min(grow.beginDate, award.beginDate), Math.Max(grow.endDate, award.endDate), settings?.wishingtreeUnlockGrade ?? 0, 0);
    });

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, ModuleStatusChanged);

    /// <summary>The module's value is when the first tree was planted, or below 0 while there are only seeds.</summary>
    void ModuleStatusChanged()
    {
        int planted = ModuleStatusTip.Inst?.GetValue(ModuleType.WISHINGTREE, 0) ?? 0, left = planted + WishingTreeItem.HarvestTime - UtcTimeStamp.Now;
        Tip tip = planted switch { 0 => Tip.None, < 0 => Tip.Plant, _ => left < 1 ? Tip.Ripe : Tip.Growing };
        m_tips.State = tip;
        if (tip != Tip.Growing || !Owner.Active) return;
        m_CountDown.Value = UITimeText.GetShortTime(left);
        this.RenewScope().After(1, ModuleStatusChanged);
    }
}
