/*
 * Puts the skin evolution event behind an icon: it gives RecordDoor the module, the time and grade
 * that open it, and the red point, and redraws when the record or the red point changes.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public class SkinEvolutionActivityIcon : RecordDoor
{
    protected override OpenModuleType Module => OpenModuleType.SkinEvolutionActivityUp;

    /// <summary>Whoever reviews the game sees it at any grade.</summary>
    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) =>
        (settings.skinEvolutionActivityTime, settings.isTexamine ? 0 : settings.openSkinEvolutionActivityGrade);

    /// <summary>
    /// Worked out from the event's own record and the seen marks; the states passed in play no
    /// part.
    /// </summary>
    protected override bool HasNews(ModuleStatusTip states) => SkinEvolutionActivityUpUI.RedPoint;
    protected override void Request() => RefreshSkinEvolutionActivityInfo();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Listen(ref OnSkinEvolutionActivityChanged, RefreshUI);
        this.WhileShown().Listen(ref SkinEvolutionActivityUpUI.OnRedPointChanged, RefreshUI);
    }
}
