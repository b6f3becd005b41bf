/*
 * Holds the event that a tab or a road's station stands for, and draws its picture, grey unless
 * the event runs. Subclasses call Show; the red point is then also redrawn whenever the module
 * states are refreshed.
 */
using GameMessages;

namespace Game;

/// <summary>Shows one of the anniversary's events by its picture and red point.</summary>
public abstract class AniversarySign : Component
{
    public Image m_Icon;
    public SceneObject m_RedPoint;

    public AniversaryActivity? Info { get; private set; }

    protected bool Runs => LocalPlayerDatabase.IsDuringActivity(Info?.time);
    protected string Caption => (Info?.name ?? "").Replace("<br>", "\n");

    protected void Show(AniversaryActivity? activity)
    {
        // Must come first: Runs and the red point both read Info.
        Info = activity;
        (m_Icon.Sprite, m_Icon.Grey) = (SpriteSource.Inst.FindSprite(activity?.image), !Runs);
        RefreshRedpoint();
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedpoint);

    void RefreshRedpoint() =>
        m_RedPoint.SetActive(Info != null && ModuleStatusTip.Inst?.GetRedPoint(ModuleType.ANIVERSARY_ENTRY_PAGE, (int)Info.type) == true);
}
