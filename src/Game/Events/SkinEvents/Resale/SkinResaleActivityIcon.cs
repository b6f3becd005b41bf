/*
 * Shows the lobby's door to the resale activity, whose red point is worked out by
 * SkinResaleActivityUI.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public class SkinResaleActivityIcon : RecordDoor
{
    protected override OpenModuleType Module => OpenModuleType.SkinResaleActivity;

    protected override (ActivityTime?, int) Gate(HttpResponseSettings settings) => (settings.skinResaleActivityTime, settings.skinResaleGrade);
    protected override bool HasNews(ModuleStatusTip states) => SkinResaleActivityUI.RedPoint;
    protected override void Request() => RefreshSkinResaleActivityInfo();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Listen(ref OnSkinResaleActivityChanged, RefreshUI);
        // The point can change without a new record, so its own event is followed too.
        this.WhileShown().Listen(ref SkinResaleActivityUI.OnRedPointChanged, RefreshUI);
    }
}
