/*
 * Holds the base of the event's tabs and its plainer pages. SkinEvolutionTab ties a tab to the
 * event's change callback and finds its table row through Kind, so a subclass only names its Kind
 * and draws itself. The home and lucky toy tabs do just that. The draw tab builds on
 * SkinDrawActivityUI instead, and redirects its callback, its request and its data to this event.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public abstract class SkinEvolutionTab : RecordTab
{
    protected abstract SkinEvolutionActivityType Kind { get; }

    /// <summary>
    /// Returned by reference because delegates are immutable: adding a listener has to replace the
    /// static field itself.
    /// </summary>
    protected override ref VoidCallback? Changed => ref OnSkinEvolutionActivityChanged;

    protected SkinEvolutionActivitysInfo Row => SkinEvolutionActivityUpUI.First(Kind);
    protected static string Theme => SkinEvolutionActivityUpUI.First(SkinEvolutionActivityType.Home).Param1;
}

/// <summary>Shows either the family with the levels that the player has, or how evolving works.</summary>
public class SkinEvolutionHomeUI : SkinEvolutionTab
{
    public enum Look { Skins, How }

    public Text m_Title;
    public UIState<Look> m_ShowState;

    /// <summary>Leads to the other look.</summary>
    public UIState<Look> m_ButtonState;
    public SceneObject m_Skins;
    public DropItemUI m_Tile;

    protected override SkinEvolutionActivityType Kind => SkinEvolutionActivityType.Home;

    /// <summary>
    /// The present look is read before either state is written, and both get the same new value:
    /// from Skins, page and button go to How together.
    /// </summary>
    public void OnChangeStateClicked() => m_ButtonState.State = m_ShowState.State = m_ShowState.State == Look.How ? Look.Skins : Look.How;

    public override void RefreshUI()
    {
        m_Title.Value = Theme;
        // The time comes from the settings, not from the event's record, so this tab can draw
        // before a record has arrived.
        Facts.Show(Row.RuleDesc, Settings?.skinEvolutionActivityTime);
        m_Skins.Fill(m_Tile, SkinEvolutionActivityUpUI.ThemeSkins, static (tile, id) =>
        {
            tile.SetInfo(SkinItems.ForGood(id), 1);
            // An owned skin shows its level in place of the amount; one that isn't owned keeps
            // what SetInfo drew. It must follow SetInfo, which fills the same tile.
            if (SkinEvolutionActivityUpUI.Owned(id) is { } skin) tile.m_Amount?.Value = StringUtility.Format(Localization.LevelFormat2, skin.level);
        });
    }
}

public class SkinEvolutionLuckyToyUI : SkinEvolutionTab
{
    protected override SkinEvolutionActivityType Kind => SkinEvolutionActivityType.LuckyToy;

    public void OnOpenLuckyToy() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.LuckyToy, subModule: 1);
    public override void RefreshUI() => Facts.Show(Row.RuleDesc, SkinEvolutionActivity?.luckyToryInfo);
}

/// <summary>The skin event's draw, with this event's skins.</summary>
public class SkinEvolutionDrawActivityUI : SkinDrawActivityUI
{
    protected override ref VoidCallback? Changed => ref OnSkinEvolutionActivityChanged;

    public override void RefreshUI()
    {
        // Draws nothing until the record has its draw part; the change callback brings the next
        // try.
        if (SkinEvolutionActivity?.drawInfo is { } draw)
            ShowDraw(draw.draw6_SkinIDAry, draw.draw6_SkinID, SkinEvolutionActivityUpUI.First(SkinEvolutionActivityType.RMBDraw).RuleDesc, draw.time);
    }

    protected override void RequestRecord() => RefreshSkinEvolutionActivityInfo();
    /// <summary>
    /// Empty so that the base page's own note of a visit isn't made for this event.
    /// </summary>
    protected override void NoteVisit() { }
}
